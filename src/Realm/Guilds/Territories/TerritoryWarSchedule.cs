namespace Ardo.Realm.Guilds;

/// <summary>The times of a round of territory wars. Rounds start at every even hour of the server's local time.</summary>
readonly record struct TerritoryWarSchedule(DateTime Bids)
{
    static readonly TimeSpan s_round = TimeSpan.FromHours(2);

    public DateTime BidsEnd => Bids.AddMinutes(40);

    public DateTime Begins => Bids.AddMinutes(45);

    public DateTime Ends => Bids.AddMinutes(60);

    /// <summary>Returns the current round, or the next one if its war is over.</summary>
    public static TerritoryWarSchedule At(DateTime now, Calendar calendar)
    {
        DateTime begin = calendar.HourOf(now, s_round);
        return new(begin.AddHours(1) > now ? begin : begin + s_round);
    }
}
