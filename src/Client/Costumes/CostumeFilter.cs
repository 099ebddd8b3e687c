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

    static readonly costume_equip_index_e[] s_category =
    [
        costume_equip_index_e.COSTUME_MAIN_WEAPON_INDEX_1, costume_equip_index_e.COSTUME_MAIN_WEAPON_INDEX_2,
        costume_equip_index_e.COSTUME_HELMET_INDEX, costume_equip_index_e.COSTUME_ARMOUR_INDEX, costume_equip_index_e.COSTUME_SHOES_INDEX,
        costume_equip_index_e.COSTUME_WING_INDEX, costume_equip_index_e.COSTUME_CHAIR_INDEX,
    ];

    public Signal Changed { get; } = new();

    public bool Passes(CostumeData data)
    {
        int place = Array.IndexOf(s_category, CostumeLookups.GetCostumeTypeFromCostumeMeta(data.First)), grade = data.Grade - ItemGrade_e.Magic;
        return m_checkBoxCategory.ElementAtOrDefault(place)?.Value != false && m_checkBoxGrade.ElementAtOrDefault(grade)?.Value == true;
    }

    /// <summary>Checks the boxes for grades, except those above <paramref name="best"/>.</summary>
    public void ResetGrades(ItemGrade_e best = ItemGrade_e.Legend)
    {
        foreach ((int i, Toggle box) in m_checkBoxGrade.Index()) box.Set(ItemGrade_e.Magic + i <= best, notify: false);
    }

    protected override void OnCreated()
    {
        foreach (Toggle box in m_checkBoxCategory) box.Set(true, notify: false);
        m_checkBoxCategory[^1].Active = CostumeUI.IsOpenChair();
        foreach (Toggle box in m_checkBoxCategory.Concat(m_checkBoxGrade)) box.Changed.Add(Changed.Invoke);
    }
}
