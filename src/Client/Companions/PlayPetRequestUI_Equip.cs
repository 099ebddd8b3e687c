/*
 * Displays one toy with the number held against the number needed. PetToyBox_Request calls SetData
 * at the start and after each change of the selected toy.
 */
using Ardo.Data;
using Ardo.Items;
using item_meta;

namespace Ardo.Companions;

/// <summary>The selected toy, and whether the player has enough of it.</summary>
public sealed class PlayPetRequestUI_Equip : Component
{
    const int NO_TOY = 54313;

    public ItemSlotUI m_slot = null!;
    public Label m_lbName = null!, m_lbCount = null!;

    /// <summary>Covers a toy that the player doesn't have.</summary>
    public Node m_objBlock = null!;

    /// <summary>
    /// An id without an item row, such as when no toy is selected, shows the text for no toy and an
    /// empty slot. With 1 held and 2 needed, the count gets the disabled colour but the toy stays
    /// uncovered; only 0 held covers it.
    /// </summary>
    public void SetData(int nItemMetaId)
    {
        item_data? toy = MetaTable.Instance.Get<item_data>(nItemMetaId);
        m_lbName.Text = toy?.ItemName ?? LocalizeText.Translation(NO_TOY);
        m_lbCount.Active = toy is not null;
        m_objBlock.Active = toy is not null && ItemManager.GetItemTotalCount(nItemMetaId) == 0;
        if (toy is null)
        {
            m_slot.SetEmpty();
            return;
        }
        (int held, int needed) = (ItemManager.GetItemTotalCount(nItemMetaId), PetManager.GetNeedPetPlayItem(nItemMetaId));
        m_slot.Set(toy, toy.Grade, 0, 0);
        m_lbCount.Text = UiFormat.Price(held, needed);
        m_lbCount.Color = held < needed ? ConfigData.UIColor.PRICE_DISABLE : ConfigData.UIColor.PRICE_ABLE;
    }
}
