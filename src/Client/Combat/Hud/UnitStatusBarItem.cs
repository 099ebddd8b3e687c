/*
 * Fills and updates the bar over one unit. Set binds the bar to a unit, copies its health and
 * shield and refreshes texts, sprites and status; later SetHelth, SetShield and SetMobState bring
 * single changes. The stored health and shield serve to notice a change, which UpdateHelthBar
 * takes as a reason to show the bars. OnUpdate can still hide the whole bar in a frame, and
 * UpdateDepth orders the widgets.
 */
using Ardo.Data;
using Ardo.World;
using ardo_msg_area;
using buff_meta;

namespace Ardo.Combat;

/// <summary>Name, guild, title, health and what there is to do with one unit, over its head.</summary>
public sealed partial class UnitStatusBarItem : UnitHudItem
{
    const float SHOW_AGGRO_TIME = 0.5f;
    const string DEFAULT_HP_BAR_NAME = "profile_hp_progressbar_front", PROLOGE_HP_BAR_NAME = "quest_fg";

    public Label m_lbName = null!;
    public Label m_lbGuildName = null!;
    public Label m_lbTitleName = null!;
    public Bar m_progressHpBar = null!;
    public Bar m_progressShieldBar = null!;

    /// <summary>What there is to do: a talk, a quest, a shop.</summary>
    public Sprite m_sprIcon = null!;

    public Sprite m_sprAggro = null!;
    public Sprite m_sprWarning = null!;
    public Sprite m_sprFieldPkWantedIcon = null!;
    public NotifyBuffState m_buffNotifyObject = null!;

    /// <summary>Lie above each other in this order.</summary>
    public List<Widget> m_arrDrawWidget = [];

    float m_fUnitHelth, m_fUnitShield, m_fShowAggroTime;
    bool m_bActiveHelth, m_bAlwaysHelth, m_bHelthChanged, m_bOn = true;
    /// <summary>
    /// Starts at a value that no ordinary depth equals, so the first UpdateDepth call goes through.
    /// </summary>
    int m_nDepth = int.MinValue;

    bool IsPlayer => Unit?.GetControllerType() == UnitController.eControllerType.PLAYER;

    public void Set(int nUnitInstantId, bool bActiveName, bool bActiveHelth, bool bAlwaysHelth, bool On = true)
    {
        if (!InitUnit(nUnitInstantId))
        {
            // A bar whose unit can't be bound is removed at once, so nothing below runs without a
            // unit.
            RemoveItem();
            return;
        }
        UnitData data = Unit!.p_UnitData;
        (m_bActiveHelth, m_bAlwaysHelth, m_bHelthChanged) = (bActiveHelth, bAlwaysHelth, false);
        (m_fUnitHelth, m_fUnitShield) = (data.Health, data.Shield);
        // In the story before the game nobody has a name yet.
        m_lbName.Active = bActiveName && !(IsPlayer && DataManager.Instance.Access<Data.World>().ZoneMetaData?.Prologue == true);
        m_sprAggro.Active = m_buffNotifyObject.Node.Active = false;
        SetApproach(Unit);
        UpdateName();
        UpdateGuild();
        UpdateTitle();
        UpdateWanted();
        m_progressHpBar.FillSprite = UnitNameColor.IsAlly(data) ? PROLOGE_HP_BAR_NAME : DEFAULT_HP_BAR_NAME;
        m_progressHpBar.SetValue(data.HealthPercent, notify: false);
        m_progressShieldBar.SetValue(data.ShieldPercent, notify: false);
        ChangeStatus(IsPlayer && Unit.p_UnitState.IsDead() ? UnitStatusUI.eSTATUS_TYPE.Dead : GetStatusType());
        CheckCombatPower();
        // The switch counts for players alone here: with On false, a monster's bar still starts
        // switched on.
        OnStatusBar(On || !IsPlayer);
    }

    /// <summary>Shows or hides the whole bar while it goes on working.</summary>
    public void OnStatusBar(bool On) => m_bOn = On;

    /// <summary>Warns of whoever is too strong for the player.</summary>
    public void CheckCombatPower() =>
        m_sprWarning.Active = Unit is { } unit && UnitManager.Instance?.PC?.p_UnitData[Wire.SyncVar.PC_COMBAT_POWER] < unit.p_UnitData.UnitMetaData.Combat_power;

    /// <summary>Health that has changed once stays in sight.</summary>
    public void SetHelth(float fHealth, float fHealthPer)
    {
        // Only a value that differs from the stored one sets the flag: 100 after 100 leaves it, 80
        // after 100 stores 80 and sets it until the next Set.
        if (fHealth != m_fUnitHelth) (m_fUnitHelth, m_bHelthChanged) = (fHealth, true);
        m_progressHpBar.Value = fHealthPer;
        UpdateHelthBar();
    }

    /// <summary>A shield that is broken doesn't come back.</summary>
    public void SetShield(float fShield, float fShieldPer)
    {
        // Zero is final until Set reads the shield anew: going from 30 to 0 stores 0 and hides the
        // bar, and a later 50 returns here.
        if (m_fUnitShield == 0) return;
        if (fShield != m_fUnitShield) (m_fUnitShield, m_bHelthChanged) = (fShield, true);
        m_progressShieldBar.Value = fShieldPer;
        UpdateHelthBar();
    }

    /// <summary>A monster that turns to fight flashes.</summary>
    public void SetMobState(MobPlayState_e eMobState)
    {
        m_sprAggro.Active = eMobState != MobPlayState_e.Normal;
        m_fShowAggroTime = 0;
    }

    public void NotifyBuffInfo(string strName, BuffResultType eType)
    {
        if (eType is BuffResultType.Buff or BuffResultType.Buff_Unique) m_buffNotifyObject.Set(strName, ConfigData.UIColor.COLOR_INCREASE);
        else if (eType is BuffResultType.Debuff or BuffResultType.Debuff_Unique) m_buffNotifyObject.Set(strName, ConfigData.UIColor.COLOR_DECREASE);
    }

    public override void OnUpdate(Camera camera)
    {
        base.OnUpdate(camera);
        // Follows the base call so that a bar switched off ends up hidden, whatever the base did
        // to the node.
        if (!m_bOn && UnitInstantId != 0) Node.Active = false;
        if (Node.Active) UpdateApproachIcon(camera);
        if (!m_sprAggro.Active) return;
        // With frames of 0.25 seconds the sprite stays after the first, at 0.25, and goes after
        // the second, as 0.5 is no longer below the limit.
        m_fShowAggroTime += Clock.Delta;
        m_sprAggro.Active = m_fShowAggroTime < SHOW_AGGRO_TIME;
    }

    public override void UpdateDepth(int nDepth)
    {
        if (nDepth == m_nDepth) return;
        m_nDepth = nDepth;
        // Depth 100 with 8 widgets gives them 100 to 107, and 108 to m_objClick above them. A
        // widget added to the list later waits until nDepth changes.
        for (int i = 0; i < m_arrDrawWidget.Count; i++) m_arrDrawWidget[i].Depth = nDepth + i;
        m_objClick.Depth = nDepth + m_arrDrawWidget.Count;
    }

    void UpdateHelthBar()
    {
        // m_bActiveHelth is a precondition; beyond it, one of three reasons is enough. The shield
        // bar never shows without the health bar.
        m_progressHpBar.Active = m_bActiveHelth && (m_bAlwaysHelth || m_bHelthChanged || m_eStatusType == UnitStatusUI.eSTATUS_TYPE.QuestCondition);
        m_progressShieldBar.Active = m_progressHpBar.Active && m_fUnitShield > 0;
    }
}
