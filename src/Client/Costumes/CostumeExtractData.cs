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

    /// <summary>The icon of the grade, and that of the equipment slot.</summary>
    public Sprite m_spriteGrade = null!, m_spriteType = null!;

    /// <summary>A glow in the grade's colour; shown while a costume in the slot makes the stat active.</summary>
    public Sprite m_particleEquip = null!;

    public Label m_labelStatName = null!, m_labelStatValue = null!;

    /// <param name="slot">The equipment slot.</param>
    /// <param name="info">The slot's stat; null for none.</param>
    public void Set(costume_equip_index_e slot, costume_extraction_info? info)
    {
        m_spriteType.SpriteName = GameDataFunc.GetIconExchangeName(slot, DataManager.Instance.Player?.JobType ?? 0);
        ability_data? ability = MetaTable.Instance.Get<ability_data>(info?.Ability_meta_id ?? 0);
        ItemGrade_e grade = GameDataFunc.GetExtractionGrade(info);
        m_spriteGrade.SpriteName = GameDataFunc.GetCostumeExtractionIconGrade(grade);
        m_particleEquip.Active = info is not null && DataManager.Instance.Access<Equip>().GetCostume((int)slot) != 0;
        m_particleEquip.Color = GameDataFunc.GetExtractionGlow(grade);
        StatLine? line = ability is null ? null : new(ability.AbilityType01, "", ability.Value01);
        (m_labelStatName.Text, m_labelStatValue.Text) = (line?.Title ?? LocalizeText.Translation(NOTHING_YET), line is { } shown ? "+" + shown.Text : "");
    }
}
