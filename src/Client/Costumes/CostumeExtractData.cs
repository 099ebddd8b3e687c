using Ardo.Data;
using Ardo.Items;
using ability_meta;
using ardo_define;
using ardo_msg_inventory;

namespace Ardo.Costumes;

/// <summary>The stat that an equipment slot has from costume extraction, or a text if it has none.</summary>
public sealed class CostumeExtractData : Component
{
    const int NOTHING_YET = 80085;

    public Sprite m_spriteGrade = null!;

    /// <summary>A glow in the grade's colour; shown while a costume in the slot makes the stat active.</summary>
    public Sprite m_particleEquip = null!;

    public Label m_labelStatName = null!, m_labelStatValue = null!;

    public void Set(costume_extraction_info? info)
    {
        ability_data? ability = MetaTable.Instance.Get<ability_data>(info?.Ability_meta_id ?? 0);
        ItemGrade_e grade = GameDataFunc.GetExtractionGrade(info);
        m_spriteGrade.SpriteName = GameDataFunc.GetCostumeExtractionIconGrade(grade);
        m_particleEquip.Active = info is not null && DataManager.Instance.Access<Equip>().GetCostume((int)info.Slot_idx) != 0;
        m_particleEquip.Color = GameDataFunc.GetItemGradeColor(grade);
        StatLine? line = ability is null ? null : new(ability.AbilityType01, "", ability.Value01);
        (m_labelStatName.Text, m_labelStatValue.Text) = (line?.Title ?? LocalizeText.Translation(NOTHING_YET), line is { } shown ? "+" + shown.Text : "");
    }
}
