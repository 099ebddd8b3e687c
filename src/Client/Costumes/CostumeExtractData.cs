using Ardo.Data;
using Ardo.Items;
using ability_meta;
using ardo_msg_inventory;

namespace Ardo.Costumes;

/// <summary>The stat that an equipment slot has from costume extraction, or a text if it has none.</summary>
public sealed class CostumeExtractData : Component
{
    const int NOTHING_YET = 80085;

    public Sprite m_spriteGrade = null!;
    public Label m_labelStatName = null!, m_labelStatValue = null!;

    public void Set(costume_extraction_info? info)
    {
        ability_data? ability = MetaTable.Instance.Get<ability_data>(info?.Ability_meta_id ?? 0);
        m_spriteGrade.SpriteName = GameDataFunc.GetCostumeExtractionIconGrade(GameDataFunc.GetExtractionGrade(info));
        StatLine? line = ability is null ? null : new(ability.AbilityType01, "", ability.Value01);
        (m_labelStatName.Text, m_labelStatValue.Text) = (line?.Title ?? LocalizeText.Translation(NOTHING_YET), line is { } shown ? "+" + shown.Text : "");
    }
}
