namespace Ardo.Engine;

public static class Pivots
{
    /// <summary>The shares of width and height that lie left of and below the pivot: 0, 0.5 or 1.</summary>
    public static Vector2 Offset(this Pivot pivot) => new((int)pivot % 3 * 0.5f, 1 - (int)pivot / 3 * 0.5f);
}
