using Ardo.Wire;

namespace Ardo.Guilds;

public sealed class TerritoryBattleTests : GameHost
{
    const int HERE = 7, ELSEWHERE = 8;

    /// <summary>A player who leaves the guild during a territory battle goes on fighting for its team, and still sees the names of the guilds.</summary>
    [Fact]
    public void The_battle_goes_on_without_the_guild()
    {
        GuildManager guilds = GuildManager.Instance;
        guilds.GuildInfo = new() { Db_id = 5 };
        guilds.EnterTerritoryBattle(new() { Zone_meta_id = HERE });
        foreach (int zone in new[] { ELSEWHERE, HERE })
            guilds.TerritoryBattleSlots.Add(new() { Zone_meta_id = zone, Defend_guild_info = new() { Guild_info = new() { Db_id = 5 } } });
        guilds.SetTerritoryTeamInfos(
            [new() { Guild_db_id = 4, Team_no = 1, Team_id = TeamId.Side(1) }, new() { Guild_db_id = 5, Team_no = 2, Team_id = TeamId.Side(2) }]);
        GuildManager.Model.OwnTeamID = TeamId.Side(2);
        guilds.GuildEventCompleteNotice(new() { Type = ardo_define_guild.GuildEvent_e.LEFT, Guild_db_id = 5 });
        Assert.Equal((null, 2), (guilds.GuildInfo, guilds.MyTerritoryTeamNumber));
        Assert.Equal([HERE], guilds.TerritoryBattleSlots.Select(slot => slot.Zone_meta_id));
        Assert.NotNull(guilds.GetTerritoryGuildInfoFromDbId(5));
    }
}
