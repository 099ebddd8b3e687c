using Ardo.Data;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Combat;

/// <summary>Shows the boss that the player meets, and tells once that it is near.</summary>
public sealed class BossHpUI : UIBase2D, IUIParam<BossHpUI.Param>
{
    const int IS_NEAR = 50193;

    public Node m_objBossHpRoot = null!;
    public UIBossHPComponent m_bossHP = null!;
    public BossAttackTarget m_attackTarget = null!;

    readonly HashSet<int> m_noticeBossWarning = [];
    readonly HudMessages m_messages = new();

    /// <summary>Which boss, and what its end closes; without an action that is this window.</summary>
    public sealed record Param(int targetInstanceId, bool isSetCallback = false, Action? onCloseCallback = null, bool isInit = false);

    public int GetUnitInstanceID => m_bossHP.GetUnitInstanceID;

    /// <summary>0 when there is none.</summary>
    public int GetUnitTargetInstanceID { get; private set; }

    public override eUI_TYPE GetUIType() => eUI_TYPE.BossHp;

    public override void Initialize()
    {
        m_attackTarget.Set(null);
        m_messages
            .On<Message.GameChangeBossAttackTarget>(message => ShowAttackTarget(message.AttackTarget))
            .On<Message.GameUpdateUnitBossCombatPower>(_ => m_bossHP.CheckCombatPower());
        m_bossHP.Initialize(SelfClose);
    }

    public override void Destroy()
    {
        m_messages.Release();
        m_attackTarget.Destroy();
        m_noticeBossWarning.Clear();
        GetUnitTargetInstanceID = 0;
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
        if (nInstanceId != GetUnitTargetInstanceID) ShowAttackTarget((UnitManager.Instance?.GetUnit(nInstanceId) as MonsterController)?.AttackTarget);
        GetUnitTargetInstanceID = nInstanceId;
        if (UnitManager.Instance?.GetUnit(nInstanceId)?.p_UnitData.UnitMetaData is not { Notice_boss: true } row || !m_noticeBossWarning.Add(nInstanceId)) return;
        UIManager.Instance?.Open<InGameNoticeUI, InGameNoticeUI.NoticeParam>(
            eUI_TYPE.InGameNotice, new() { NoticeType = InGameNoticeUI.eNOTICE_TYPE.BossWarning, Notice1 = LocalizeText.Translation(IS_NEAR, row.Meta_name) });
    }

    public override eBACK_TYPE Back() => eBACK_TYPE.SKIP;

    protected override void OnHide(bool bHide)
    {
        base.OnHide(bHide);
        m_objBossHpRoot.Active = !bHide;
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        m_bossHP.Reset();
    }

    protected override void OnClose()
    {
        base.OnClose();
        m_bossHP.Reset();
    }

    /// <summary>Only where several fight one boss for its time.</summary>
    void ShowAttackTarget(UnitController? unit) => m_attackTarget.Set(DataManager.Instance.Access<Dungeon>().IsTimeSpace ? unit : null);
}
