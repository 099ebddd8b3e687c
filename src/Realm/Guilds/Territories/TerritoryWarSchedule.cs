namespace Ardo.Realm.Guilds;

/// <summary>When guilds bid for beacons and fight for them: in every even hour, where the realm stands.</summary>
readonly record struct TerritoryWarSchedule(DateTime Bids)
{
    static readonly TimeSpan s_round = TimeSpan.FromHours(2);

    public DateTime BidsEnd => Bids.AddMinutes(40);

    public DateTime Begins => Bids.AddMinutes(45);

    public DateTime Ends => Bids.AddMinutes(60);

    /// <summary>The present round, or the next one when this is over.</summary>
    public static TerritoryWarSchedule At(DateTime now, Calendar calendar)
    {
        DateTime begin = calendar.HourOf(now, s_round);
        return new(begin.AddHours(1) > now ? begin : begin + s_round);
    }
}
