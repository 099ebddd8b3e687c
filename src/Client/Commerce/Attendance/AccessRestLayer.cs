using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using ardo_define;
using timeContactBreakTime_meta;

namespace Ardo.Commerce;

/// <summary>The tab for the experience that the player gets for the time offline.</summary>
public sealed class AccessRestLayer : AccessBaseLayer
{
    public Label m_lbValue = null!;
    public Node m_objComplete = null!, m_objRewardEffect = null!;
    public Node? m_objEffectSelect;
    public RewardItem m_rewardItem = null!;

    List<WidgetTween> m_arrCompleteTween = [];
    int m_nValue;
    bool m_bFirstConnect;

    public override void Initialize()
    {
        (IsUpdateInfo, m_nValue) = (false, 0);
        m_arrCompleteTween = m_objComplete.GetAll<WidgetTween>();
        m_objRewardEffect.Active = false;
        m_rewardItem.Set(RewardItem.RewardTypeData.GetRewardType(RewardType_e.exp, 1));
        m_rewardItem.SetCount(0, bItem: false);
    }

    /// <summary>
    /// Updates the available experience. 0 normally means that the reward was received, but at a character's first login it means that there is none yet.
    /// </summary>
    public void Set(int nValue, bool bFirstConnect)
    {
        bool taken = m_nValue > 0 && nValue == 0;
        (IsUpdateInfo, m_nValue, m_bFirstConnect) = (true, nValue, bFirstConnect);
        m_lbValue.Text = UiFormat.Ratio(nValue, ResetMaxExp());
        m_objComplete.Active = nValue == 0 && !bFirstConnect;
        m_objRewardEffect.Active = taken;
        m_arrCompleteTween.PlayStamp(taken);
        m_objEffectSelect?.Active = nValue > 0;
    }

    /// <summary>Returns the maximum offline experience at the player's level.</summary>
    public static int ResetMaxExp() => MetaTable.Instance.All<timeContactBreakTime_data>()
        .FirstOrDefault(row => row.Level >= (DataManager.Instance.Player?.Level ?? 0))?.BreakTimeExpMax ?? 0;

    public override void Refresh() => Set(m_nValue, m_bFirstConnect);

    public override void UpdateGetList() => DataManager.Instance.Access<AccessReward>().RequestNotConnectTimeRewardInfo();

    public override void RewardGet() => NetworkManager.Instance?.cq_not_connected_time_reward_receive();

    public override bool IsReward() => m_nValue > 0;
}
