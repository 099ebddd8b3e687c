namespace Ardo.Realm.Rankings;

/// <summary>
/// What the people of the coast have done in a season, so that nobody is alone on its boards: each plays half an hour a day, some more gladly than others.
/// </summary>
static class BotRankPoints
{
    /// <param name="neighbour">Who.</param>
    /// <param name="season">Its days so far count.</param>
    /// <param name="opens">The level from which on one does such things.</param>
    /// <param name="aDay">What half an hour brings.</param>
    public static long PointsOf(Character neighbour, Season season, int opens, double aDay) =>
        neighbour.Level < opens ? 0 : (long)(aDay * season.Days * (0.6 + (neighbour.Id % 5 * 0.2)));
}
