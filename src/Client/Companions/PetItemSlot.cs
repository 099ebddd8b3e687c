using Ardo.Data;
using Ardo.Items;
using item_meta;

namespace Ardo.Companions;

/// <summary>One of the two pets in the windows that ask whether pets may mate or play together.</summary>
public sealed class PetItemSlot : Component
{
    public ItemSlotUI m_slot = null!;
    public Label m_lbName = null!, m_lbLevel = null!;

    /// <summary>Shows a pet with its name. For a pet without a name, shows the name of its kind.</summary>
    public void SetData(int nItemMetaId, string? strName, int nLevel = 0)
    {
        item_data? row = MetaTable.Instance.Get<item_data>(nItemMetaId);
        if (row is not null) m_slot.Set(row.Meta_id, row.Grade, 0, 1);
        m_lbName.Text = strName is { Length: > 0 } ? Label.Escape(strName) : row?.ItemName ?? "";
        m_lbLevel.Text = nLevel > 0 ? $"Lv.{nLevel}" : "";
    }

    /// <summary>Shows the player's equipped pet.</summary>
    public void SetOwn(bool bLevel)
    {
        if (ItemManager.GetElement(PetManager.OwnPetDbId, out Item.Element pet)) SetData(pet.MetaId, pet.ItemSubName, bLevel ? pet.Level : 0);
    }
}
