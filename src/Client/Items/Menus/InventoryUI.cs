namespace Ardo.Items;

/// <summary>The page that the bag opens with.</summary>
public static class InventoryUI
{
    public enum ePHASE
    {
        _None = -1,
        Item,
        _Max,
    }
}
