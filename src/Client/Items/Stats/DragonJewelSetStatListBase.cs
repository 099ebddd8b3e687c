using ability_meta;
using Ardo.Data;
using buff_meta;
using itemset_meta;

namespace Ardo.Items;

/// <summary>Lists the effects of a socket item set by their steps. The list's keys are the ability ids of the steps.</summary>
public class DragonJewelSetStatListBase : TStatList<int>
{
    public itemset_data? ItemSetData { get; set; }

    /// <summary>The step that the player has reached.</summary>
    public int SetLevel { get; set; }

    public override bool IsActive() => base.IsActive() && ItemSetData is not null;

    public override void RecollectClassifications() => m_classifications =
    [
        .. (ItemSetData?.Itemset_buff_ids ?? []).Take(SocketItems.StepCount(ItemSetData))
            .Select(buff => MetaTable.Instance.Get<buff_data>(buff)?.Level_data_list?.FirstOrDefault()?.Ability_meta_id ?? 0),
    ];

    public override void Refresh()
    {
        if (ItemSetData is null) return;
        RecollectClassifications();
        GenLabels();
    }

    protected override DragonJewelSetStatLabel? CreateStatLabel(int type)
    {
        if (CopyLabel<DragonJewelSetStatLabel>() is not { } label) return null;
        label.SetLevel = Labels.Count + 1;
        label.IsActiveStat = label.SetLevel <= SetLevel;
        if (MetaTable.Instance.Get<ability_data>(type) is { } row)
            (label.StatClassification, label.StatValue) = (row.AbilityType01, row.Value01);
        return label;
    }
}
