using Ardo.Data;
using ardo_msg_inventory;
using costume_meta;

namespace Ardo.Costumes;

/// <summary>The costume slots of a character.</summary>
public sealed class CostumeView : Component
{
    public List<CostumeSlot> m_Slots = [];

    /// <summary>Called when the player clicks a costume.</summary>
    public Action<costume_data>? Pressed { get; set; }

    /// <summary>Shows the costumes of an outfit, by slot.</summary>
    /// <param name="costumes">Costume ids by slot.</param>
    /// <param name="chosen">Id of the selected costume; 0 for none.</param>
    /// <param name="close">Takes a costume off. Adds a button for this to each slot; null for none.</param>
    public void Set(IReadOnlyDictionary<int, int> costumes, int chosen = 0, Action<costume_data>? close = null)
    {
        costume_type_e whole = MetaTable.Instance.Get<costume_data>(costumes.GetValueOrDefault((int)costume_equip_index_e.COSTUME_ARMOUR_INDEX))?.Type
            ?? costume_type_e.part;
        foreach (CostumeSlot slot in m_Slots)
        {
            costume_data? worn = MetaTable.Instance.Get<costume_data>(costumes.GetValueOrDefault((int)slot.m_eType));
            slot.Set(worn, CostumeLookups.IsLimitCostume(whole, slot.m_eType), worn is not null && worn.Meta_id == chosen, Pressed, close);
        }
    }

    /// <summary>Shows the prices of single costumes, by slot. An outfit has one price for all of its costumes.</summary>
    public void ShowPrices(Func<int, CostumeData?> at)
    {
        foreach (CostumeSlot slot in m_Slots)
            if (at((int)slot.m_eType) is { Costumes.Count: 1, Price: > 0 } data) slot.SetPrice(data.MoneyType, data.Price);
    }

    /// <summary>Shows one costume in all slots that it uses.</summary>
    public void Set(int nCostumeMetaID)
    {
        if (MetaTable.Instance.Get<costume_data>(nCostumeMetaID) is not { } row) return;
        Set(m_Slots.Where(slot => CostumeLookups.GetCostumeItemMetaId(row, slot.m_eType) != 0).ToDictionary(slot => (int)slot.m_eType, _ => nCostumeMetaID));
    }
}
