/*
 * Draws a set in one of three states: incomplete, complete with its reward waiting, or received.
 * Show derives everything from bComplete and bReceived, and a click only sends a request. The slot
 * changes after CollectionBookReceiver has updated the model and CollectionBookUI has refreshed.
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using collectionbook_meta;

namespace Ardo.Items;

/// <summary>Shows a set with its items, its progress and its reward.</summary>
public sealed class CollectionBookSetSlot : Row<CollectionBook.SetData>
{
    const int MISSES = 4021;

    /// <summary>
    /// Color channels range from 0 to 1, hence the division by 255.
    /// </summary>
    static readonly Color s_whole = new(1, 243 / 255f, 214 / 255f), s_part = new(166 / 255f, 148 / 255f, 104 / 255f);

    public RowPool<CollectionBook.FoundItem> m_setItems = null!;
    public RowPool<RewardItem.IRewardData> m_setReward = null!;
    public Label m_lbName = null!, m_lbCount = null!;
    public Button m_btnReceive = null!;
    public Node m_objReceived = null!;

    /// <summary>The reward, which is dimmed until the set is complete, and the badge that it has until the player takes it.</summary>
    public Widget m_objReward = null!;

    public Node m_objBadge = null!;

    const float DIMMED = 0.45f;

    protected override void Show(CollectionBook.SetData set)
    {
        if (MetaTable.Instance.Get<collectionbook_data>(set.nCollectionId) is not { } row) return;
        m_lbName.Text = row.SetName;
        m_lbCount.Text = $"({set.setList.Count(item => item.bAdded)}/{set.setList.Count})";
        m_lbName.Color = m_lbCount.Color = set.bComplete ? s_whole : s_part;
        m_setItems.Fill(set.setList);
        m_setReward.Fill(RewardItem.RewardTypeData.Of(row.Reward_meta_id));
        // The button stays visible for an incomplete set, with the MISSES text as its reason, and
        // disappears once the reward is received.
        m_btnReceive.Active = !set.bReceived;
        m_btnReceive.DisabledReason = set is { bComplete: true, bReceived: false } ? "" : LocalizeText.Translation(MISSES);
        m_objReceived.Active = set.bReceived;
        m_objReward.Alpha = set.bComplete ? 1 : DIMMED;
        // The badge needs both conditions, so it disappears on receipt while the reward keeps full
        // opacity.
        m_objBadge.Active = set is { bComplete: true, bReceived: false };
    }

    [Bound]
    void OnClickReceive() => NetworkManager.Instance?.cq_collectionbook_recv_reward(Data.nCollectionId);
}
