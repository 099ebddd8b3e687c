namespace Ardo.Wire;

/// <summary>Calculates the chances and rewards of a guild war. The side that was less likely to win gets more.</summary>
public static class GuildWarRating
{
    /// <summary>
    /// Returns the chance of winning against another rating. With <paramref name="scale"/> points more, a win is ten times as likely as a defeat.
    /// </summary>
    public static double Chance(int rating, int other, int scale) => 1 / (Math.Pow(10, (other - rating) / (double)Math.Max(1, scale)) + 1);

    /// <summary>Returns the reward: <paramref name="usual"/>, plus a part of <paramref name="more"/> that grows with the unlikelihood of a win.</summary>
    public static int Of(int usual, int more, double chance) => (int)Math.Ceiling(((1 - chance) * more) + usual);
}
