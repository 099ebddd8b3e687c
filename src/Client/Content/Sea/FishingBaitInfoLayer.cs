using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using Ardo.World;
using item_meta;
using seafishing_meta;

namespace Ardo.Content;

/// <summary>Which baits a place of the sea takes, and which fish take the chosen one.</summary>
public sealed class FishingBaitInfoLayer : Component
{
    public RowPool<item_data> m_BaitGrid = null!;
    public RowPool<InGameInfoFishingRewardItem.Fish> m_FishGrid = null!;

    seafishing_data? m_point;

    /// <summary>The player chose another bait, or has more or less of it.</summary>
    public Signal Chosen { get; } = new();

    /// <summary>How many he has of the chosen one.</summary>
    public int Count => m_BaitGrid.HasChosen ? ItemManager.GetItemTotalCount(m_BaitGrid.ChosenData!.Meta_id) : 0;

    public long DbId => DataManager.Instance.Access<Inventory>().GetItemDbIdsFromItemMetaId(m_BaitGrid.ChosenData?.Meta_id ?? 0).FirstOrDefault();

    /// <summary>The bait chosen before stays, if this place takes it, too.</summary>
    public void LoadBait(seafishing_data point)
    {
        m_point = point;
        m_BaitGrid.Fill((point.Sea_fish_bait_reward_infos ?? []).Select(bait => MetaTable.Instance.Get<item_data>(bait.Bait_item_meta_id)).OfType<item_data>());
        if (!m_BaitGrid.HasChosen) m_BaitGrid.Choose(_ => true);
        LoadFishes();
    }

    public void Refresh()
    {
        m_BaitGrid.Refresh();
        Chosen.Invoke();
    }

    protected override void OnCreated() => m_BaitGrid.Chosen.Add(_ => LoadFishes());

    /// <summary>The more stars, the rarer; equally frequent ones share theirs.</summary>
    void LoadFishes()
    {
        int reward = m_point?.Sea_fish_bait_reward_infos?.Find(bait => bait.Bait_item_meta_id == m_BaitGrid.ChosenData?.Meta_id)?.Reward_meta_id ?? 0;
        (item_data Fish, int Weight)[] fish = [.. SeaFishingPoint.FishOf(reward)];
        m_FishGrid.Fill(fish.Select(one => new InGameInfoFishingRewardItem.Fish(one.Fish, 1 + fish.Count(other => other.Weight > one.Weight))));
        Chosen.Invoke();
    }
}
