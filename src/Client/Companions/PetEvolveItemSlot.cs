using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using item_meta;
using petbaby_meta;

namespace Ardo.Companions;

/// <summary>A pet that a baby pet can evolve into. The number of stars shows how rare it is.</summary>
public sealed class PetEvolveItemSlot : Row<upgrade_pet_list>
{
    public ItemSlotUI m_slot = null!;
    public List<Node> m_listRare = [];

    protected override void Show(upgrade_pet_list outcome)
    {
        if (MetaTable.Instance.Get<item_data>(outcome.Result_item_meta_id) is { } pet) m_slot.Set(pet.Meta_id, pet.Grade, 0, 1);
        for (int i = 0; i < m_listRare.Count; i++) m_listRare[i].Active = i < outcome.Rate_display;
    }
}
