using Ardo.Data;
using Ardo.Items;
using reward_meta;
using timeContactKeep_meta;

namespace Ardo.Commerce;

/// <summary>A reward for a certain play time on one day.</summary>
public sealed class AccessTimeSlot : Component
{
    const int MINUTES = 20138;

    public Label m_lbTime = null!;
    public RewardItem m_rewardItem = null!;

    /// <summary>
    /// The stamp on a received reward, then the effects for an available reward, for a reward that was just received, and for the last reward of the day.
    /// </summary>
    public Node m_objComplete = null!, m_objEffectSelect = null!, m_objRewardEffect = null!, m_objRewardAura = null!;

    List<WidgetTween> m_arrCompleteTween = [];
    bool m_bSelect;
    int m_nTime;

    /// <summary>Whether the reward is available.</summary>
    public bool IsSelect => m_bSelect;

    public int Time => m_nTime;

    public void Initialize()
    {
        m_arrCompleteTween = m_objComplete.GetAll<WidgetTween>();
        m_objRewardEffect.Active = m_objRewardAura.Active = false;
    }

    public void Release() => m_rewardItem.SetTexture(null);

    public void Set(timeContactKeep_data step, bool bAura)
    {
        m_nTime = step.Time;
        m_lbTime.Text = Minutes(m_nTime);
        m_objRewardAura.Active = bAura;
        if (MetaTable.Instance.Get<reward_data>(step.Reward_meta_id) is not { } reward) return;
        m_rewardItem.Set(RewardItem.CreateRewardTypeData(reward));
        SetComplete(bReceived: false, bEffect: false);
        SetSelect(false);
    }

    /// <summary>Returns a play time as text in minutes, also if it is longer than an hour.</summary>
    public static string Minutes(int nTime) => $"{nTime} {LocalizeText.Translation(MINUTES)}";

    public void SetSelect(bool bSelect) => m_objEffectSelect.Active = m_bSelect = bSelect;

    public void SetComplete(bool bReceived, bool bEffect)
    {
        m_objComplete.Active = bReceived;
        m_objRewardEffect.Active = bEffect;
        m_arrCompleteTween.PlayStamp(bEffect);
    }
}
