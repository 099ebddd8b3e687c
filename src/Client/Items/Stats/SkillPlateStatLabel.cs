/*
 * Writes the plate's buff name and, one per line, its abilities in the usual stat order into the
 * inherited labels.
 */
using Ardo.Data;
using buff_meta;

namespace Ardo.Items;

/// <summary>Shows the buff of a skill plate with all its stats.</summary>
public sealed class SkillPlateStatLabel : TStatLabel<long>
{
    public Item.Element SkillPlateItemData { get; set; }

    public override void Refresh()
    {
        if (!Verification()) return;
        Stat stats = DataManager.Instance.Access<Stat>();
        m_valueNameLabel!.Text = MetaTable.Instance.Get<buff_data>(SkillPlateItemData.Meta.Extra_value)?.BuffName ?? "";
        m_valueLabel!.Text = string.Join('\n', ItemManager.GetPlateAbilityList(SkillPlateItemData.AbilityMeta)
            .OrderBy(line => stats.GetStatOrder(line.eStatType)).Select(line => $"{line.StatName} {line.StatValue}"));
        // The number of lines may have changed the height, so the next read of Size must measure
        // again.
        m_sizeCalculated = false;
    }
}
