/*
 * Shows up to five play time steps and marks each as received, available or not yet reached.
 * Initialize copies the slots and gives them their table rows, and Set then compares each slot's
 * time with the play time and with the last received step. Steps are received in order of time, so
 * one id is enough to describe all that were taken.
 */
using Ardo.Data;
using Ardo.Net;
using timeContactKeep_meta;

namespace Ardo.Commerce;

/// <summary>Rewards for today's play time.</summary>
public sealed class AccessTimeLayer : AccessBaseLayer
{
    const int MAKE_COUNT = 5;

    public Label m_lbAccessTime = null!;
    public Grid m_grid = null!;

    /// <summary>The template that the slots are copied from.</summary>
    public AccessTimeSlot m_accessTimeSlot = null!;

    readonly List<AccessTimeSlot> m_listAccessTimeSlot = [];
    /// <summary>
    /// The last values given to Set, kept so that Refresh can repeat it. The first is the id of a
    /// table row, not a time.
    /// </summary>
    int m_nReceiveMetaId, m_nAccessTime;

    public override void Initialize()
    {
        (IsUpdateInfo, m_nReceiveMetaId, m_nAccessTime) = (false, 0, 0);
        MakeItems();
        InitInfo();
    }

    public override void Release() => m_accessTimeSlot.Release();

    public void Set(int nReceiveMetaId, int nAccessTime)
    {
        (int taken, int before) = (TimeOf(nReceiveMetaId), TimeOf(m_nReceiveMetaId));
        // The stamp animation plays only for rewards that the player receives while this tab is open.
        bool knew = IsUpdateInfo;
        (IsUpdateInfo, m_nReceiveMetaId, m_nAccessTime) = (true, nReceiveMetaId, nAccessTime);
        foreach (AccessTimeSlot slot in m_listAccessTimeSlot)
        {
            // With a received step of 30 and a play time of 70, a slot at 60 is available, one at
            // 30 is already complete and one at 120 isn't reached.
            slot.SetSelect(taken < slot.Time && slot.Time <= nAccessTime);
            // Only slots between the previous and the new received step are animated. On the first
            // data nothing is, because those rewards were taken earlier.
            slot.SetComplete(slot.Time <= taken, knew && before < slot.Time && slot.Time <= taken);
        }
        m_lbAccessTime.Text = AccessTimeSlot.Minutes(nAccessTime);
    }

    /// <summary>
    /// Repeating the same values leaves no slot between the old and the new step, so no stamp is
    /// animated again.
    /// </summary>
    public override void Refresh() => Set(m_nReceiveMetaId, m_nAccessTime);

    public override void UpdateGetList() => AccessReward.RequestPlayTimeRewardInfo();

    public override void RewardGet() => NetworkManager.Instance?.cq_play_time_reward_receive();

    /// <summary>
    /// Relies on the selection made by Set.
    /// </summary>
    public override bool IsReward() => m_listAccessTimeSlot.Exists(slot => slot.IsSelect);

    /// <summary>
    /// An unknown id, such as the initial 0, gives 0, so that no slot with a positive time counts
    /// as received.
    /// </summary>
    static int TimeOf(int step) => MetaTable.Instance.Get<timeContactKeep_data>(step)?.Time ?? 0;

    void MakeItems()
    {
        m_accessTimeSlot.Node.Active = false;
        // Counts existing slots, so calling Initialize again adds no duplicates.
        while (m_listAccessTimeSlot.Count < MAKE_COUNT)
        {
            AccessTimeSlot slot = m_accessTimeSlot.Node.Copy(m_grid.Node).Get<AccessTimeSlot>()!;
            slot.Initialize();
            m_listAccessTimeSlot.Add(slot);
        }
    }

    /// <summary>Assigns a table row to each slot. Surplus rows or slots aren't shown.</summary>
    void InitInfo()
    {
        timeContactKeep_data[] steps = [.. MetaTable.Instance.All<timeContactKeep_data>()];
        foreach ((int i, AccessTimeSlot slot) in m_listAccessTimeSlot.Index())
        {
            slot.Node.Active = i < steps.Length;
            if (i < steps.Length) slot.Set(steps[i], i == m_listAccessTimeSlot.Count - 1);
        }
        m_grid.Reposition();
    }
}
