namespace Ardo.Wire;

/// <summary>What the war of two guilds brings: whoever was likely to lose gets more.</summary>
public static class GuildWarRating
{
    /// <summary>How likely somebody wins against somebody else; so many points more make ten to one.</summary>
    public static double Chance(int rating, int other, int scale) => 1 / (Math.Pow(10, (other - rating) / (double)Math.Max(1, scale)) + 1);

    /// <param name="usual">What everybody on that side gets.</param>
    /// <param name="more">What an unlikely result brings beside it, at most.</param>
    /// <param name="chance">How likely they were to win.</param>
    public static int Of(int usual, int more, double chance) => (int)Math.Ceiling(((1 - chance) * more) + usual);
}
