/*
 * Holds the schedule of one war and tells which status a given moment has. Create builds it from
 * the server's schedule, whose values are ticks.
 */
using ardo_define_guild;

namespace Ardo.Guilds;

/// <summary>Times of bidding, preparation and battle in one territory war, in server time.</summary>
public sealed record TerritoryWarTimeInfo(DateTime biddingBeginTime, DateTime biddingEndTime, DateTime warReadyTime, DateTime warBeginTime, DateTime warEndTime)
{
    public enum TerritoryWarStatus
    {
        None = -1,
        Bidding = 0,
        RemainTime = 1,
        Progress = 2,
    }

    public static TerritoryWarTimeInfo Create(territorywar_schedule_info schedule) =>
        new(new(schedule.Bid_begin), new(schedule.Bid_end), new(schedule.War_ready), new(schedule.War_begin), new(schedule.War_end));

    /// <summary>
    /// The first match wins and upper limits are inclusive: exactly at biddingEndTime it is still
    /// Bidding. RemainTime has two meanings, before bidding and before the battle, which callers
    /// must tell apart by the times.
    /// </summary>
    public TerritoryWarStatus CheckState(DateTime now) =>
        now <= biddingBeginTime ? TerritoryWarStatus.RemainTime
        : now <= biddingEndTime ? TerritoryWarStatus.Bidding
        : warReadyTime <= now && now <= warBeginTime ? TerritoryWarStatus.RemainTime
        : now <= warEndTime ? TerritoryWarStatus.Progress
        : TerritoryWarStatus.None;
}
