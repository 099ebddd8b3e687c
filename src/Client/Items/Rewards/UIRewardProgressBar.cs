/*
 * Shows progress towards a list of steps and places a reward widget at each step's count. SetData
 * is the entry point: it resets the widgets, then applies the taken rewards, the current count,
 * the icons and the positions. SetTakeReward and SetCount can later update a bar that already has
 * its steps. The widgets hold the reward states, while the bar keeps the step counts, which its
 * methods match to the widgets by index.
 */
using Ardo.Data;
using reward_meta;
using rewardstep_meta;

namespace Ardo.Items;

/// <summary>A progress bar with rewards; clicking a reached one takes it.</summary>
public sealed class UIRewardProgressBar : Component
{
    public Bar m_pbBar = null!;

    /// <summary>The range in which the rewards are placed.</summary>
    public Widget m_pSize = null!;

    public Label? m_lbCount;
    public List<UIRewardProgressItem> m_rewardItems = [];

    IReadOnlyList<int> m_listCount = [];
    Action? m_onClickReward;
    int m_nCount;
    int m_nTotalCount;
    float m_fXMinPosition, m_fXMaxPosition;
    int m_nTakeReward;

    /// <summary>State of a reward: not reached, available or taken.</summary>
    public enum E_StateReward
    {
        None = 0,
        Complete = 1,
        TakeReward = 2,
    }

    public bool IsRewardAble => m_rewardItems.Exists(item => item.IsRewardAble);

    /// <summary>
    /// Must run before SetData, which hands this callback to the widgets; a later call reaches only
    /// OnClickReward.
    /// </summary>
    public void Initialize(Action? onClickReward) => m_onClickReward = onClickReward;

    public void Release() => m_listCount = [];

    public void SetData(int nRewardStepMetaID, int nTakeReward, int nCount)
    {
        // An unknown step id leaves the bar as it was.
        if (MetaTable.Instance.Get<rewardstep_data>(nRewardStepMetaID)?.Step_list is { } steps)
            SetData([.. steps.Select(step => step.Complete_count)], nTakeReward, nCount, [.. steps.Select(step => step.Reward_meta_id)]);
    }

    /// <summary>Sets the steps and their rewards. Surplus reward widgets are hidden.</summary>
    public void SetData(IReadOnlyList<int> listCount, int nTakeReward, int nCount, IReadOnlyList<int>? listRewardMetaId)
    {
        (m_listCount, m_nTotalCount) = (listCount, listCount.LastOrDefault());
        // Each used widget goes back to None first, because SetTakeReward and SetCount only move
        // states forward. The last step's count is the bar's total, so the steps must be in
        // ascending order.
        for (int i = 0; i < m_rewardItems.Count; i++)
        {
            UIRewardProgressItem item = m_rewardItems[i];
            item.Node.Active = i < listCount.Count;
            if (i >= listCount.Count) continue;
            item.SetCount(listCount[i]);
            item.StateReward(E_StateReward.None, bPlayTween: false);
            item.SetClickEvent(m_onClickReward);
        }
        // Taken rewards are marked before SetCount, which would otherwise make them available.
        SetTakeReward(nTakeReward, bPlayTween: false);
        SetCount(nCount);
        SetRewardInfo(listRewardMetaId);
        Reposition();
    }

    public void SetTakeReward(int nTakeReward, bool bPlayTween)
    {
        m_nTakeReward = nTakeReward;
        // Rewards count as taken from the first one on: 2 marks the widgets at index 0 and 1.
        foreach (UIRewardProgressItem item in m_rewardItems.Take(nTakeReward)) item.StateReward(E_StateReward.TakeReward, bPlayTween);
    }

    public void SetCount(int nCount)
    {
        m_nCount = nCount;
        // A lower count doesn't turn an available reward back to None; that takes SetData.
        foreach (UIRewardProgressItem item in m_rewardItems.Take(m_listCount.Count))
            if (item.GetCount() <= nCount && !item.IsTakeReward) item.StateReward(E_StateReward.Complete, bPlayTween: false);
        m_lbCount?.Text = $"{nCount}/{m_nTotalCount}";
        // With steps 10, 20 and 50, a count of 30 gives 0.6. Math.Max avoids dividing by zero when
        // there are no steps.
        m_pbBar.Value = nCount / (float)Math.Max(1, m_nTotalCount);
    }

    public void SetRewardInfo(IReadOnlyList<int>? listRewardMetaId)
    {
        foreach ((UIRewardProgressItem item, int id) in m_rewardItems.Zip(listRewardMetaId ?? []))
        {
            // Only the first value of a reward is shown; without one, the widget keeps its
            // previous content.
            if (MetaTable.Instance.Get<reward_data>(id)?.Reward_type_value_list is not [var value, ..]) continue;
            // For items, the value is the item's id, so the count is shown instead.
            item.SetValue(value.Type == ardo_define.RewardType_e.item_meta_id ? value.Count : value.Value);
            item.SetImage(RewardItem.GetIconPath(value));
            item.SetToolTip(value);
        }
    }

    public void Reposition()
    {
        m_fXMinPosition = m_pSize.Node.LocalPosition.X + m_pSize.Area.X;
        m_fXMaxPosition = m_fXMinPosition + m_pSize.Width;
        // Width per unit of count, not per step: with a width of 500 from -250 and steps 10, 20
        // and 50, it is 10, so the widgets stand at -150, -50 and 250.
        float each = (m_fXMaxPosition - m_fXMinPosition) / Math.Max(1, m_nTotalCount);
        foreach ((UIRewardProgressItem item, int count) in m_rewardItems.Zip(m_listCount))
            item.Node.LocalPosition = new(m_fXMinPosition + (each * count), item.Node.LocalPosition.Y, 0);
    }

    public int GetTakenReward() => m_nTakeReward;

    public int GetCount() => m_nCount;

    [Bound]
    public void OnClickReward()
    {
        if (IsRewardAble) m_onClickReward?.Invoke();
    }

    protected override void Start()
    {
        // The anchors come first, since Reposition reads the area's position and width.
        m_pSize.UpdateAnchors();
        Reposition();
    }
}
