using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using item_meta;

namespace Ardo.Companions;

/// <summary>A toy, and how many of it the player has.</summary>
public sealed class PetToySlot : Row<int>
{
    public ItemSlotUI m_slot = null!;
    public Node m_objBlock = null!, m_objSelect = null!;

    /// <summary>Shows the toy as if the player had one, because the NPC of the tutorial provides it.</summary>
    public void Lend() => Show(Data, 1);

    protected override void Show(int nItemMetaId) => Show(nItemMetaId, ItemManager.GetItemTotalCount(nItemMetaId));

    protected override void ShowChosen(bool chosen) => m_objSelect.Active = chosen;

    protected override void OnCreated() => m_slot.m_tooltip?.Enabled = false;

    void Show(int nItemMetaId, int count)
    {
        if (MetaTable.Instance.Get<item_data>(nItemMetaId) is { } toy) m_slot.Set(toy, toy.Grade, 0, count);
        m_objBlock.Active = count == 0;
    }
}
