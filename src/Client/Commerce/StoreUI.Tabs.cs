namespace Ardo.Commerce;

public static partial class StoreUI
{
    /// <summary>The tabs of the shop, by their index.</summary>
    public enum eTAB
    {
        PACKAGE = 1,
        MONEY,
        SUPPLIES,
    }
}
