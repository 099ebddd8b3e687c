using Ardo.Data;
using Ardo.Quests;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Auto;

/// <summary>
/// One kind of automatic play: ten times a second it decides what the character does next. When it has to wait, <see cref="AutoPlayManager"/> knows.
/// </summary>
public abstract class AutoBaseController
{
    const float BEGIN_TIME = 0.05f, UPDATE_TIME = 0.1f;

    /// <summary>Whoever hangs somewhere tries again from there, but not for ever.</summary>
    const int MOST_TRIES = 3;

    const int NO_WAY = 71107;

    AutoActionMove? m_walk;
    AutoActionWarp? m_warp;
    int m_nFailed;
    float m_fUpdateTime;

    /// <summary>What the present run began with.</summary>
    public IAutoControllerData? AutoData { get; private set; }

    public bool IsAuto => AutoData is not null;

    public IReadOnlyList<Vector3> Way => Actions.Way;

    /// <summary>Where it leads in this zone; zero when to no place.</summary>
    public virtual Vector3 GetGoalPosition => default;

    protected AutoUnitAction Actions { get; } = new();

    protected static AutoTargets Targets => AutoPlayManager.Instance.Targets;

    protected static Data.World World => Data.DataManager.Instance.Access<Data.World>();

    /// <summary>False when the run can't begin.</summary>
    public bool StartAuto(PCController pc, IAutoControllerData pAutoData)
    {
        (AutoData, m_fUpdateTime) = (pAutoData, BEGIN_TIME);
        (m_walk, m_warp, m_nFailed) = (null, null, 0);
        if (OnBegin(pc, pAutoData)) return true;
        AutoData = null;
        Actions.ChangeAction(null);
        return false;
    }

    public void EndAuto()
    {
        if (!IsAuto) return;
        AutoData = null;
        Actions.ChangeAction(null);
        OnEnd();
    }

    /// <summary>The character stands, and decides anew afterwards.</summary>
    public void Rest() => Actions.ChangeAction(null);

    /// <summary>One frame.</summary>
    public void Update(PCController pc)
    {
        Actions.Update(pc);
        m_fUpdateTime -= Clock.Delta;
        if (!IsAuto || m_fUpdateTime > 0) return;
        m_fUpdateTime = UPDATE_TIME;
        if (!OnUpdate(pc)) EndAuto();
    }

    /// <summary>Whom it would aim at when the player strikes.</summary>
    public virtual void FindTarget(PCController pc) => Targets.Find(pc);

    protected abstract bool OnBegin(PCController pc, IAutoControllerData pAutoData);

    /// <summary>One decision; false ends the run.</summary>
    protected abstract bool OnUpdate(PCController pc);

    protected virtual void OnEnd()
    {
    }

    /// <summary>Goes on with a fight, or begins one with whoever is near; whether there is one.</summary>
    protected bool Fight(PCController pc, IReadOnlyCollection<int>? kinds = null, float distance = AutoTargets.SEARCH_DISTANCE)
    {
        if (Actions.GetCurrentState<AutoActionBattle>() is not null) return true;
        if (World.IsTown || !Targets.Find(pc, kinds, distance)) return false;
        Actions.ChangeAction(new AutoActionBattle());
        return true;
    }

    /// <summary>Whoever is bitten bites back.</summary>
    protected bool Defend(PCController pc) =>
        Actions.GetCurrentState<AutoActionBattle>() is not null || (pc.p_TargetProcessor.CheckAttackMonsterID() && Fight(pc));

    /// <summary>Whoever has done something for somebody ends his fights, and seeks no new one before he has been thanked.</summary>
    protected bool Listen(PCController pc)
    {
        if (!QuestManager.Instance.GetQuestHandler.HasPendingDialog()) return false;
        if (Actions.GetCurrentState<AutoActionMove>() is not null) Actions.ChangeAction(null);
        Defend(pc);
        return true;
    }

    /// <summary>Sets out for a place, unless the character is there or on its way; false when it can't get there.</summary>
    protected bool SetMoveState(PCController pc, Vector3 vDestPosition, float fDestRadius, bool bAutoVehicle = true)
    {
        if (WalkPath.Distance(pc.p_Transform.Position, vDestPosition) <= fDestRadius) return true;
        if (Actions.GetCurrentState<AutoActionMove>() is { } walk && walk.Destination == vDestPosition) return true;
        m_nFailed = m_walk is { Failed: true } && m_walk.Destination == vDestPosition ? m_nFailed + 1 : 0;
        m_walk = new(vDestPosition, fDestRadius, bAutoVehicle);
        if (m_nFailed > MOST_TRIES || !m_walk.Plan(pc)) return false;
        Actions.ChangeAction(m_walk);
        MessageSender.Instance.MenuAutoDir(AutoData!.GetAutoType(), vDestPosition);
        return true;
    }

    /// <summary>Brings the character nearer to another zone; false when no way leads there.</summary>
    protected bool ProcessWarp(int zoneMetaId) => ProcessWarp(zoneMetaId, GetGoalPosition);

    /// <summary>Of its travel points it takes the one that is nearest to the goal; where none is open the player is told so.</summary>
    protected bool ProcessWarp(int zoneMetaId, Vector3 vGoal)
    {
        if (Actions.GetCurrentState<AutoActionWarp>() is not null) return true;
        if (m_warp is { Failed: true }) return false;
        if (!AutoActionWarp.IsOpen(zoneMetaId)) return SayNoWay(World.MayTravel ? NO_WAY : QuestManager.NOT_FROM_HERE);
        Actions.ChangeAction(m_warp = new(zoneMetaId, vGoal, AutoData!.GetAutoType()));
        return true;
    }

    internal static bool SayNoWay(int text = NO_WAY)
    {
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(text));
        return false;
    }
}
