using Ardo.Data;
using Ardo.Quests;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using quest_meta;

namespace Ardo.Combat;

/// <summary>Shows the health of the boss that the player meets, and warns once when such a boss is near.</summary>
public sealed class BossHpUI : UIBase2D, IUIParam<BossHpUI.Param>
{
    const int IS_NEAR = 50193;

    /// <summary>Y position of the gauge where a timer takes the top of the screen: in dungeons and open PK zones.</summary>
    const float BELOW_CLOCK = -112;

    /// <summary>Height by which the notices move down when the gauge is lowered.</summary>
    const float TAKES = 100;

    /// <summary>Distance from the middle of the gauge to the middle of the first line below its buffs.</summary>
    const float HEIGHT = 94;

    public Node m_objBossHpRoot = null!, m_objPlace = null!;
    public UIBossHPComponent m_bossHP = null!;
    public BossAttackTarget m_attackTarget = null!;

    readonly MessageSubscriptions m_messages = new();

    int m_nUnitTargetInstanceID;

    /// <summary>Whether the gauge is hidden only because of the progress bar of an outbreak's gimmick.</summary>
    bool m_bGivesWay;

    /// <summary>Y position of the first free line below the gauge, relative to the gauge's normal position; 0 while the gauge is hidden.</summary>
    public float Below => m_objBossHpRoot.ActiveInTree ? m_objPlace.LocalPosition.Y - HEIGHT : 0;

    /// <summary>The boss to show. With isSetCallback, onCloseCallback runs when the gauge closes; otherwise this window closes.</summary>
    public sealed record Param(int targetInstanceId, bool isSetCallback = false, Action? onCloseCallback = null, bool isInit = false);

    public int GetUnitInstanceID => m_bossHP.GetUnitInstanceID;

    /// <summary>Instance id of the boss whose attack target is shown; 0 when there is none.</summary>
    public int GetUnitTargetInstanceID => m_nUnitTargetInstanceID;

    public override eUI_TYPE GetUIType() => eUI_TYPE.BossHp;

    public override void Initialize()
    {
        m_attackTarget.Set(null);
        m_messages
            .On<Message.GameChangeBossAttackTarget>(_ => OnGameChangeBossAttackTarget())
            .On<Message.GameUpdateUnitBossCombatPower>(_ => OnGameUpdateUnitBossCombatPower());
        m_bossHP.Initialize(SelfClose);
    }

    public override void Destroy()
    {
        m_messages.Release();
        m_attackTarget.Destroy();
        m_nUnitTargetInstanceID = 0;
    }

    public void Set(Param param)
    {
        if (param.isSetCallback) m_bossHP.Initialize(param.onCloseCallback);
        m_bossHP.SetBossHPLine(UIBossHPComponent.DEFAULT_BOSS_HP_LINE);
        m_bossHP.SetBoss(param.targetInstanceId, param.isInit);
        SetTarget(param.targetInstanceId);
    }

    public void SetHP(int nInstanceId)
    {
        m_bossHP.SetBoss(nInstanceId, isInit: false);
        SetTarget(nInstanceId);
    }

    public void SetTarget(int nInstanceId)
    {
        MonsterController? boss = UnitManager.Instance?.GetUnit(nInstanceId) as MonsterController;
        if (nInstanceId != m_nUnitTargetInstanceID) ShowAttackTarget(boss?.AttackTarget);
        m_nUnitTargetInstanceID = nInstanceId;
        if (boss is not { IsAnnounced: false, p_UnitData.UnitMetaData: { Notice_boss: true } row }) return;
        boss.IsAnnounced = true;
        InGameNoticeUI.ShowNotice(
            new() { NoticeType = InGameNoticeUI.eNOTICE_TYPE.BossWarning, Notice1 = LocalizeText.Translation(IS_NEAR, row.Meta_name) });
    }

    public override eBACK_TYPE Back() => eBACK_TYPE.SKIP;

    protected override void OnHide(bool bHide)
    {
        base.OnHide(bHide);
        m_objBossHpRoot.Active = !bHide;
        m_bGivesWay = false;
        if (bHide || !IsWorkingInOutbreak) return;
        Hide(true);
        m_bGivesWay = true;
    }

    protected override void Update()
    {
        if (m_bGivesWay && !IsWorkingInOutbreak) Hide(false);
    }

    static bool HasClock => DataManager.Instance.Access<Data.World>().IsDungeon || DataManager.Instance.Access<FieldPvpSchedule>().IsOpenHere;

    protected override void OnOpen()
    {
        base.OnOpen();
        m_objPlace.LocalPosition = new(0, HasClock ? BELOW_CLOCK : 0, 0);
        MakeRoom(HasClock ? TAKES : 0);
        m_bossHP.Reset();
    }

    protected override void OnClose()
    {
        base.OnClose();
        m_bossHP.Reset();
        MakeRoom(0);
    }

    static void MakeRoom(float taken)
    {
        if (UIManager.Instance?.Get<InGameNoticeUI>(eUI_TYPE.InGameNotice) is { } notices) notices.Taken = taken;
    }

    /// <summary>Whether the player works on a gimmick of an outbreak quest, whose progress bar takes the place of the boss gauge.</summary>
    static bool IsWorkingInOutbreak => UnitManager.Instance?.PC?.p_UnitState.IsGather() == true
        && MetaTable.Instance.Get<quest_data>(QuestManager.OutBreakQuestMetaId)
            is { Objective_type1: QuestCategory_e.MultipleActive } or { Objective_type2: QuestCategory_e.MultipleActive };

    /// <summary>Updates the attack target of the displayed boss. The message arrives when any monster changes its target.</summary>
    void OnGameChangeBossAttackTarget() => ShowAttackTarget((UnitManager.Instance?.GetUnit(m_nUnitTargetInstanceID) as MonsterController)?.AttackTarget);

    void OnGameUpdateUnitBossCombatPower() => m_bossHP.CheckCombatPower();

    /// <summary>Shows the boss's attack target, but only in the time-space garden, where several players fight one boss.</summary>
    void ShowAttackTarget(UnitController? unit) => m_attackTarget.Set(DataManager.Instance.Access<Dungeon>().IsTimeSpace ? unit : null);
}
