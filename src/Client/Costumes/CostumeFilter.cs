using Ardo.Data;
using ardo_define;
using ardo_msg_inventory;

namespace Ardo.Costumes;

/// <summary>Checkboxes for equipment slots and grades. A list shows the costumes that match a checked slot and a checked grade.</summary>
public sealed class CostumeFilter : Component
{
    /// <summary>The checkboxes for slots: weapons, helmet, armour, shoes, wings, chair.</summary>
    public List<Toggle> m_checkBoxCategory = [];

    /// <summary>The checkboxes for grades. They begin with Magic, because gachas contain no lower grade.</summary>
    public List<Toggle> m_checkBoxGrade = [];

    /// <summary>The slots, in the order of their checkboxes.</summary>
    internal static readonly costume_equip_index_e[] AllSlots =
    [
        costume_equip_index_e.COSTUME_MAIN_WEAPON_INDEX_1, costume_equip_index_e.COSTUME_MAIN_WEAPON_INDEX_2,
        costume_equip_index_e.COSTUME_HELMET_INDEX, costume_equip_index_e.COSTUME_ARMOUR_INDEX, costume_equip_index_e.COSTUME_SHOES_INDEX,
        costume_equip_index_e.COSTUME_WING_INDEX, costume_equip_index_e.COSTUME_CHAIR_INDEX,
    ];

    public Signal Changed { get; } = new();

    /// <summary>The checked slots.</summary>
    public IEnumerable<costume_equip_index_e> Slots => AllSlots.Where((_, i) => m_checkBoxCategory[i].Value);

    /// <summary>The checked grades.</summary>
    public IEnumerable<ItemGrade_e> Grades => m_checkBoxGrade.Index().Where(box => box.Item.Value).Select(box => ItemGrade_e.Magic + box.Index);

    public bool Passes(CostumeData data)
    {
        int place = Array.IndexOf(AllSlots, CostumeLookups.GetCostumeTypeFromCostumeMeta(data.First)), grade = data.Grade - ItemGrade_e.Magic;
        return m_checkBoxCategory.ElementAtOrDefault(place)?.Value != false && m_checkBoxGrade.ElementAtOrDefault(grade)?.Value == true;
    }

    /// <summary>Checks all boxes for grades.</summary>
    public void ResetGrades()
    {
        foreach (Toggle box in m_checkBoxGrade) box.Set(true, notify: false);
    }

    /// <summary>Checks the boxes of these slots and grades only.</summary>
    public void Set(IReadOnlyCollection<costume_equip_index_e> slots, IReadOnlyCollection<ItemGrade_e> grades)
    {
        foreach ((int i, Toggle box) in m_checkBoxCategory.Index()) box.Set(slots.Contains(AllSlots[i]), notify: false);
        foreach ((int i, Toggle box) in m_checkBoxGrade.Index()) box.Set(grades.Contains(ItemGrade_e.Magic + i), notify: false);
    }

    protected override void OnCreated()
    {
        foreach (Toggle box in m_checkBoxCategory) box.Set(true, notify: false);
        m_checkBoxCategory[^1].Active = CostumeUI.IsOpenChair();
        foreach (Toggle box in m_checkBoxCategory.Concat(m_checkBoxGrade)) box.Changed.Add(Changed.Invoke);
    }
}
