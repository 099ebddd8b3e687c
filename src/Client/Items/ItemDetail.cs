using Ardo.Ui;

namespace Ardo.Items;

/// <summary>Opens what there is to know about a thing.</summary>
public static class ItemDetail
{
    /// <summary>Only to look at: its window has no buttons.</summary>
    public static void Look(long id)
    {
        if (id > 0 && UIManager.Instance is { } windows && windows.HasWindow(eUI_TYPE.ItemDetail_Equip)) windows.Open(eUI_TYPE.ItemDetail_Equip);
    }
}
