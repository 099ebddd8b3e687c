using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using dungeon_step_meta;
using reward_meta;

namespace Ardo.Content;

/// <summary>A row of reward cards for a floor of the dark lair, face up or face down, of which one can be turned.</summary>
public sealed class DungeonDarklairResultGroup : Component
{
    public RowPool<DungeonDarklairResultCard.Card> m_trGrid = null!;

    /// <summary>Shows a card for each of the step's reward groups: its preview face up, or one of its rewards face down.</summary>
    public void ShowReward(dungeon_step_data? step, bool preview)
    {
        if (step is null)
        {
            Debug.LogError("DungeonDarklairResultGroup::ShowReward // step == null");
            return;
        }
        m_trGrid.Fill((step.Choice_reward_group ?? []).Select(group => Draw(group, preview)).OfType<reward_data>()
            .Where(row => row.Reward_type_value_list is { Count: > 0 }).Select(RewardItem.CreateRewardTypeData).OfType<RewardItem.IRewardData>()
            .Select(data => new DungeonDarklairResultCard.Card(data, preview)));
    }

    /// <summary>Turns a card face up with the reward that the player got.</summary>
    public void SetChoiceReward(int index, RewardItem.IRewardData data)
    {
        if (index < 0 || index >= m_trGrid.Data.Count) Debug.LogError($"DungeonDarklairResultGroup::SetChoiceReward // no card {index}");
        else m_trGrid.Fill([.. m_trGrid.Data.Select((card, place) => place == index ? new(data, IsOpen: true) : card)]);
    }

    static reward_data? Draw(choice_reward_infos group, bool preview) => MetaTable.Instance.Get<reward_data>(
        preview ? group.Preview_choice_reward_meta_id : group.Infos is { Count: > 0 } infos ? infos[App.Random.Next(infos.Count)].Reward_meta_id : 0);
}
