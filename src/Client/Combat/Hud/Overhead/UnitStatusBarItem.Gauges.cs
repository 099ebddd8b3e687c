using Ardo.World;

namespace Ardo.Combat;

// The health and shield bars.
public sealed partial class UnitStatusBarItem
{
    const float SHOW_HEALTH_MAXTIME = 5;
    const string DEFAULT_HP_BAR_NAME = "profile_hp_progressbar_front", PROLOGE_HP_BAR_NAME = "quest_fg";

    public Bar m_progressHpBar = null!, m_progressShieldBar = null!;

    float m_fUnitHelth, m_fUnitShield, m_fCurrentHp = 1, m_fCurrentShield = 1;

    // Above 0 once the unit's health has changed. The value never counts down, so the bar stays visible from then on.
    float m_fShowHelthTime;
    bool m_bActiveHelth, m_bAlwaysHelth, m_bHpBarMotion, m_bShieldBarMotion;

    public void SetHelth(float fHealth, float fHealthPer)
    {
        if (!m_bActiveHelth) return;
        if (fHealth != m_fUnitHelth) (m_fUnitHelth, m_fShowHelthTime) = (fHealth, SHOW_HEALTH_MAXTIME);
        (m_fCurrentHp, m_bHpBarMotion) = (fHealthPer, true);
        UpdateHelthBar();
    }

    /// <summary>Updates the shield bar. Ignored once the shield is at 0, because a broken shield doesn't come back.</summary>
    public void SetShield(float fShield, float fShieldPer)
    {
        if (!m_bActiveHelth || m_fUnitShield == 0) return;
        if (fShield != m_fUnitShield) (m_fUnitShield, m_fShowHelthTime) = (fShield, SHOW_HEALTH_MAXTIME);
        (m_fCurrentShield, m_bShieldBarMotion) = (fShieldPer, true);
        UpdateHelthBar();
    }

    public void UpdateHelthBar()
    {
        bool wanted = m_bAlwaysHelth || m_fShowHelthTime > 0 || m_eStatusType == UnitStatusUI.eSTATUS_TYPE.QuestCondition;
        m_progressHpBar.Active = m_bActiveHelth && wanted;
        m_progressShieldBar.Active = m_progressHpBar.Active && m_fUnitShield != 0;
    }

    /// <summary>Uses a green bar for allies.</summary>
    public void SetHPColor() =>
        m_progressHpBar.FillSprite = Unit is { } unit && UnitNameColor.IsAlly(unit.p_UnitData) ? PROLOGE_HP_BAR_NAME : DEFAULT_HP_BAR_NAME;

    void SetUpGauges(UnitData data, bool bActiveHelth, bool bAlwaysHelth)
    {
        (m_bActiveHelth, m_bAlwaysHelth, m_fShowHelthTime) = (bActiveHelth, bAlwaysHelth, 0);
        (m_fUnitHelth, m_fUnitShield) = (data.Health, data.Shield);
        m_bHpBarMotion = m_bShieldBarMotion = false;
        m_progressHpBar.Value = m_fCurrentHp = data.HealthPercent;
        m_progressShieldBar.Value = m_fCurrentShield = data.ShieldPercent;
        SetHPColor();
    }

    void UpdateGauges()
    {
        if (m_bHpBarMotion) m_bHpBarMotion = GaugeSmoothing.Step(m_progressHpBar, m_fCurrentHp);
        if (m_bShieldBarMotion) m_bShieldBarMotion = GaugeSmoothing.Step(m_progressShieldBar, m_fCurrentShield);
    }
}
