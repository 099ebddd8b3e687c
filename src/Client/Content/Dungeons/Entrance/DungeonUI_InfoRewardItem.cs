/*
 * Shows one reward with its icon data and, where asked for, its drop chance; Chance.Of turns a row
 * of the reward table into the entries for these rows.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using ardo_define;
using reward_meta;
using rewardgroup_meta;

namespace Ardo.Content;

/// <summary>A possible reward of a dungeon, optionally with its chance.</summary>
public sealed class DungeonUI_InfoRewardItem : Row<DungeonUI_InfoRewardItem.Chance>
{
    public RewardItem rewardItem = null!;
    public Label m_lbRate = null!;

    protected override void Show(Chance chance)
    {
        rewardItem.Set(RewardItem.RewardTypeData.GetRewardType(chance.Value));
        // Only a reward group has a rate to show; for other reward types the label stays empty.
        rewardgroup_data? group = chance is { UseRate: true, Value.Type: RewardType_e.rewardgroup_meta_id }
            ? MetaTable.Instance.Get<rewardgroup_data>(chance.Value.Value) : null;
        // The rate is stored in hundredths of a percent: 1250 becomes "12.5%", and 5 becomes
        // "0.05%".
        m_lbRate.Text = group is null ? "" : $"{group.Make_rate * 0.01f:0.##}%";
    }

    public readonly record struct Chance(reward_type_value Value, bool UseRate)
    {
        /// <summary>Returns all possible rewards in a row of the reward table.</summary>
        public static IEnumerable<Chance> Of(int nRewardMetaID, bool useRate) =>
            (MetaTable.Instance.Get<reward_data>(nRewardMetaID)?.Reward_type_value_list ?? []).Select(value => new Chance(value, useRate));
    }
}
