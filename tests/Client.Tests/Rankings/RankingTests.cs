/*
 * Checks the text keys of ranking boards and the earlier rank that a present one is compared with.
 * RankingManager reads a key into two enum values and writes it back, and both ways must agree.
 * For the comparison the test sets the server time through Now and alternates GetLastRank with
 * Save.
 */
using Ardo.Data;
using rank_meta;

namespace Ardo.Rankings;

public sealed class RankingTests : GameHost
{
    static long Now { set => DataManager.Instance.Access<ServerTime>().p_ServerTime = value; }

    [Theory]
    [InlineData("power:JOB:ALL", rank_type_e.power, rank_second_type_e.JOB_ALL)]
    [InlineData("level:LEVEL", rank_type_e.level, rank_second_type_e.LEVEL)]
    [InlineData("fieldpvp:COUNT:WIN", rank_type_e.fieldpvp, rank_second_type_e.COUNT_WIN)]
    [InlineData("colosseum:RANK:POINT_3", null, null)]
    [InlineData("POWER:JOB:ALL", null, null)]
    [InlineData("100:1", null, null)]
    [InlineData("", null, null)]
    public void A_board_is_known_by_its_name(string key, rank_type_e? type, rank_second_type_e? second)
    {
        Assert.Equal(type is not null, RankingManager.GetRankTypeFromString(key, out rank_type_e readType, out rank_second_type_e readSecond));
        // A key that can't be read, such as one in the wrong case, must leave both out values at
        // 0.
        Assert.Equal((type ?? 0, second ?? 0), (readType, readSecond));
        if (type is { } known) Assert.Equal(key, RankingManager.Instance.GetKey(known, second!.Value));
    }

    [Fact]
    public void A_place_is_held_against_the_one_that_was_seen_an_hour_before()
    {
        long start = TimeSpan.TicksPerDay;
        Now = start;
        Assert.Equal((12, 5000), See(12, 5000));
        RankingCommon.Save();
        Now = start + TimeSpan.FromMinutes(59).Ticks;
        Assert.Equal((10, 5200), See(10, 5200));
        // This save comes only 59 minutes after the first and must not replace it: at two hours
        // the answer is still (12, 5000).
        RankingCommon.Save();
        Now = start + TimeSpan.FromHours(2).Ticks;
        Assert.Equal((12, 5000), See(10, 5_000_000_000));
        // Asking again returns the same earlier rank, until the client saves the present one.
        Assert.Equal((12, 5000), See(10, 5_000_000_000));
        RankingCommon.Save();
        Now = start + TimeSpan.FromHours(4).Ticks;
        Assert.Equal((10, 5_000_000_000), See(9, 1));
        // Without a present rank there is nothing to compare, so the saved one isn't returned.
        Assert.Equal((0, 0), See(0, 0));

        static (int, long) See(int rank, long point) =>
            RankingCommon.GetLastRank(rank_type_e.power, rank_second_type_e.JOB_ALL, new() { My_rank = rank, My_rank_point_64 = point });
    }
}
