using Ardo.Data;
using Ardo.Wire;
using Ardo.World;
using ardo_msg_area;
using buff_meta;
using minigame_meta;
using static Ardo.Combat.UnitStatusUI;

namespace Ardo.Combat;

/// <summary>The status bar above one unit: name, guild, title, health, and an icon for what the player can do with it.</summary>
public sealed partial class UnitStatusBarItem : UnitHudItem
{
    const float SHOW_AGGRO_TIME = 0.5f;

    /// <summary>Sizes of the bar's parts in UI units.</summary>
    const float GAUGE = 76, GAUGE_LOW = 14, NAME_HIGH = 22, GUILD_HIGH = 42, GAP = 8;

    /// <summary>Parent of everything that the bar shows.</summary>
    public Node m_OnBar = null!;

    public Sprite m_sprAggro = null!, m_sprWarning = null!;

    /// <summary>The templates for notices about new buffs and debuffs.</summary>
    public NotifyBuffState m_buffNotifyObject = null!, m_debuffNotifyObject = null!;

    readonly List<NotifyBuffState> m_buffNotifyUIList = [];

    float m_fShowAggroTime;

    /// <summary>The space for the name, the health bar below it, and the icon, title or guild above it.</summary>
    public override (float Wide, float Below, float Above) Room => (
        Math.Max(m_lbName.Active && m_lbName.Enabled ? m_lbName.TextSize.X : 0, GAUGE) + GAP,
        m_progressHpBar.Active ? GAUGE_LOW : 0,
        m_sprIcon.Active ? m_sprIcon.Node.LocalPosition.Y + (m_sprIcon.Height / 2f) : m_objTitle.Active ? m_sprTitle.Node.LocalPosition.Y + GAP
            : m_objGuild.Active ? GUILD_HIGH : NAME_HIGH);

    /// <summary>Hides the bars of gathered gimmicks. While the player fights a boss in the field, hides the bars of all gimmicks.</summary>
    protected override bool GivesWay => Unit is GimmickController { IsGathered: true }
        || m_eStatusType is eSTATUS_TYPE.GImmick or eSTATUS_TYPE.Prop or eSTATUS_TYPE.Crop && World.IsFieldOrTown && BossHpTrigger.IsFighting;

    /// <summary>
    /// In the delivery mini game, players look for the doors that want their cakes, so the doors are landmarks. The game's points list only the cake trays.
    /// </summary>
    protected override bool IsLandmark => World.IsMiniGame && MiniGameType == minigame_type.pet && Unit is GimmickController { p_GimmickMetaData: { } thing }
        && IsDoor(thing.Meta_id);

    static Data.World World => DataManager.Instance.Access<Data.World>();

    static minigame_type? MiniGameType => DataManager.Instance.Access<MiniGame>().MiniGameMeta?.Type;

    bool IsPlayer => Unit?.GetControllerType() == UnitController.eControllerType.PLAYER;

    public void Set(int nUnitInstantId, bool bActiveName, bool bActiveHelth, bool bAlwaysHelth, bool bApply, bool On)
    {
        if (!InitUnit(nUnitInstantId))
        {
            RemoveItem();
            return;
        }
        UnitController unit = Unit!;
        m_bApply = bApply;
        m_sprIcon.Active = m_sprAggro.Active = m_objNpcGimmickCasting.Active = false;
        SetUpGauges(unit.p_UnitData, bActiveHelth, bAlwaysHelth);
        SetUpNames(bActiveName);
        ChangeStatus(IsPlayer && unit.p_UnitState.IsDead() ? eSTATUS_TYPE.Dead : GetStatusType(nUnitInstantId));
        SetUpApproach(unit);
        CheckActiveCastingNpcIcon(unit.p_UnitData.UnitMetaData);
        CheckCombatPower();
        OnStatusBar(On || !IsPlayer);
    }

    public override void Reset()
    {
        base.Reset();
        ClearBuffNotify();
        (m_pStateInfo, m_eStatusType) = (null, eSTATUS_TYPE.None);
        (m_eProgress, m_dtComplete) = (CropController.ePROGRESS.None, null);
        m_bActiveHelth = m_bAlwaysHelth = m_bHpBarMotion = m_bShieldBarMotion = false;
        m_pApproachClick01.Remove();
        m_pApproachClick02.Remove();
        m_pHelp.Remove();
    }

    /// <summary>Shows or hides the whole bar. A hidden bar is still updated.</summary>
    public void OnStatusBar(bool On) => m_OnBar.Active = On;

    /// <summary>Shows a warning on units with more combat power than the player.</summary>
    public void CheckCombatPower() =>
        m_sprWarning.Active = UnitManager.Instance?.PC?.p_UnitData[SyncVar.PC_COMBAT_POWER] < UnitMetaData?.Combat_power;

    /// <summary>Shows the aggro icon briefly when a monster enters battle.</summary>
    public void SetMobState(MobPlayState_e eMobState) => (m_sprAggro.Active, m_fShowAggroTime) = (eMobState != MobPlayState_e.Normal, 0);

    /// <summary>Shows the name of a new buff above the unit, in place of the previous buff's name.</summary>
    public void NotifyBuffInfo(string buffName, BuffResultType eType)
    {
        if (eType is BuffResultType._BEGIN or BuffResultType._END) return;
        ClearBuffNotify();
        if (eType is BuffResultType.Buff or BuffResultType.Buff_Unique) ShowBuffNotify(m_buffNotifyObject, buffName);
        else if (eType is BuffResultType.Debuff or BuffResultType.Debuff_Unique) ShowBuffNotify(m_debuffNotifyObject, buffName);
        if (eType == BuffResultType.Debuff && World.IsMiniGame && MiniGameType == minigame_type.pet)
            ChangeStatus(eSTATUS_TYPE.WonderfulFaint);
    }

    public override void OnUpdate(Node camera)
    {
        base.OnUpdate(camera);
        if (UnitInstantId == 0) return;
        if (m_buffNotifyUIList.Count > 0 && m_buffNotifyUIList.TrueForAll(static notice => notice.IsEnd())) ClearBuffNotify();
        if (m_bApproachUnit && Node.Active) UpdateApproachIcon(camera);
        if (m_sprAggro.Active) m_sprAggro.Active = (m_fShowAggroTime += Clock.Delta) < SHOW_AGGRO_TIME;
        if (m_bActiveCastingIcon && m_objNpcGimmickCasting.Active && !Unit!.p_UnitState.IsGather()) ActiveGatherIcon(false);
        if (m_dtComplete is not null) UpdateCropTime();
        UpdateGauges();
    }

    /// <summary>A method of its own, since a lambda in IsLandmark would allocate its closure in each frame, in all zones.</summary>
    static bool IsDoor(int gimmick) => DataManager.Instance.Access<MiniGame>().MiniGameMeta?.Points?.Exists(point => point.Value == gimmick) == false;

    void ShowBuffNotify(NotifyBuffState template, string buffName)
    {
        if (!m_OnBar.ActiveInTree) return;
        NotifyBuffState notice = template.Node.Copy(template.Node.Parent).Get<NotifyBuffState>()!;
        notice.Node.Active = true;
        notice.Set(buffName);
        m_buffNotifyUIList.Add(notice);
    }

    void ClearBuffNotify()
    {
        foreach (NotifyBuffState notice in m_buffNotifyUIList) notice.Node.Destroy(now: true);
        m_buffNotifyUIList.Clear();
    }
}
