using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using ardo_define;
using reward_meta;
using rewardgroup_meta;

namespace Ardo.Content;

/// <summary>Something that may be found in a dungeon, and on demand how often it is.</summary>
public sealed class DungeonUI_InfoRewardItem : Row<DungeonUI_InfoRewardItem.Chance>
{
    public RewardItem rewardItem = null!;
    public Label m_lbRate = null!;

    protected override void Show(Chance chance)
    {
        rewardItem.Set(RewardItem.RewardTypeData.GetRewardType(chance.Value));
        rewardgroup_data? group = chance is { UseRate: true, Value.Type: RewardType_e.rewardgroup_meta_id }
            ? MetaTable.Instance.Get<rewardgroup_data>(chance.Value.Value) : null;
        m_lbRate.Text = group is null ? "" : $"{group.Make_rate * 0.01f:0.##}%";
    }

    public readonly record struct Chance(reward_type_value Value, bool UseRate)
    {
        /// <summary>All that a row of rewards may bring.</summary>
        public static IEnumerable<Chance> Of(int nRewardMetaID, bool useRate) =>
            (MetaTable.Instance.Get<reward_data>(nRewardMetaID)?.Reward_type_value_list ?? []).Select(value => new Chance(value, useRate));
    }
}
