/*
 * Fills both halves when the window opens: slots 1 to 5 count for equipment, 6 to 10 for
 * accessories, each with its own most frequent prefix.
 */
using Ardo.Ui;

namespace Ardo.Items;

/// <summary>Shows the prefix effects of armour and accessories.</summary>
public sealed class PopUpPrefixSet : UIBase2D
{
    public PopUpPrefixSetInfo m_equip = null!, m_accessory = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.PopUpPrefixSet;

    protected override void OnOpen()
    {
        base.OnOpen();
        m_equip.Set(InventoryManager.ePREFIX_TYPE.EQUIPMENT);
        m_accessory.Set(InventoryManager.ePREFIX_TYPE.ACCESSORY);
    }
}
