using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using Ardo.World;
using item_meta;
using seafishing_meta;

namespace Ardo.Content;

/// <summary>The baits for a fishing point, and the fish that the selected bait attracts.</summary>
public sealed class FishingBaitInfoLayer : Component
{
    public RowPool<item_data> m_BaitGrid = null!;
    public RowPool<InGameInfoFishingRewardItem.Fish> m_FishGrid = null!;

    seafishing_data? m_point;

    /// <summary>Raised when the player selects another bait, or the number of his baits changes.</summary>
    public Signal Chosen { get; } = new();

    /// <summary>How many of the selected bait the player has.</summary>
    public int Count => m_BaitGrid.HasChosen ? ItemManager.GetItemTotalCount(m_BaitGrid.ChosenData!.Meta_id) : 0;

    public long DbId => DataManager.Instance.Access<Inventory>().GetItemDbIdsFromItemMetaId(m_BaitGrid.ChosenData?.Meta_id ?? 0).FirstOrDefault();

    /// <summary>Shows the baits for a fishing point. Keeps the selected bait if it is available there.</summary>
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

    /// <summary>Lists the fish with stars for rarity. Equally frequent fish have the same number of stars.</summary>
    void LoadFishes()
    {
        int reward = m_point?.Sea_fish_bait_reward_infos?.Find(bait => bait.Bait_item_meta_id == m_BaitGrid.ChosenData?.Meta_id)?.Reward_meta_id ?? 0;
        (item_data Fish, int Weight)[] fish = [.. SeaFishingPoint.FishOf(reward)];
        m_FishGrid.Fill(fish.Select(one => new InGameInfoFishingRewardItem.Fish(one.Fish, 1 + fish.Count(other => other.Weight > one.Weight))));
        Chosen.Invoke();
    }
}
