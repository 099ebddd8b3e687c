namespace Ardo.Engine;

public static class Pivots
{
    /// <summary>Returns the pivot's position as shares of width and height from the lower left: 0, 0.5 or 1.</summary>
    public static Vector2 Offset(this Pivot pivot) => new((int)pivot % 3 * 0.5f, 1 - (int)pivot / 3 * 0.5f);
}
