/*
 * Checks the order of guild members by donations, where the column that isn't chosen breaks ties.
 */
using Ardo.Guilds.Storage;

namespace Ardo.Guilds;

public class GuildStoreTests
{
    /// <summary>Donations of the three members, this week and in total: 5 and 10, 5 and 20, 3 and 30.</summary>
    [Theory]
    [InlineData(false, false, false, 20, 10, 30)]
    [InlineData(true, false, true, 10, 20, 30)]
    [InlineData(true, false, false, 30, 20, 10)]
    [InlineData(false, true, false, 30, 20, 10)]
    public void The_last_column_sorts_first(bool byTotal, bool nowRises, bool totalRises, params int[] totals)
    {
        // Members 1 and 2 tie at 5 this week, so their totals decide: with both columns falling,
        // the result is 20, 10, 30.
        GuildStorage_MemberItem.Member[] members = [new(1, "", 5, 10, false), new(2, "", 5, 20, false), new(3, "", 3, 30, false)];
        Assert.Equal(totals, GuildStorage_ItemDetail.Sort(members, byTotal, nowRises, totalRises).Select(member => member.Total));
    }
}
