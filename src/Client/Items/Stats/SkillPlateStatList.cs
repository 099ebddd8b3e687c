/*
 * Collects the worn plates' ids in slot order and creates labels for those ids that resolve to an
 * item.
 */
using Ardo.Data;

namespace Ardo.Items;

/// <summary>Lists the worn skill plates. The list's keys are the ids of the plates.</summary>
public sealed class SkillPlateStatList : TStatList<long>
{
    public override void RecollectClassifications() =>
        m_classifications = [.. DataManager.Instance.Access<Equip>().GetAllPlate().OrderBy(slot => slot.Key).Select(slot => slot.Value)];

    public override void Refresh()
    {
        RecollectClassifications();
        GenLabels();
    }

    protected override SkillPlateStatLabel? CreateStatLabel(long type)
    {
        // Looks the plate up before copying, so that an id without an item leaves no unused label
        // behind.
        if (!ItemManager.GetElement(type, out Item.Element plate) || CopyLabel<SkillPlateStatLabel>() is not { } label) return null;
        (label.StatClassification, label.SkillPlateItemData) = (type, plate);
        return label;
    }
}
