namespace Ardo.Realm.Rankings;

/// <summary>Simulated points of bots in a season, so that the rankings aren't empty. Each bot plays about half an hour a day.</summary>
static class BotRankPoints
{
    /// <summary>Returns a bot's points so far: about <paramref name="aDay"/> for each day; 0 below the level <paramref name="opens"/>.</summary>
    public static long PointsOf(Character neighbour, Season season, int opens, double aDay) =>
        neighbour.Level < opens ? 0 : (long)(aDay * season.Days * (0.6 + (neighbour.Id % 5 * 0.2)));
}
