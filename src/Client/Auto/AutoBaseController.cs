using Ardo.Data;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using zone_meta;

namespace Ardo.Auto;

/// <summary>
/// Base class for the kinds of automatic play. A controller decides ten times a second what the character does next. It doesn't run while <see
/// cref="AutoPlayManager"/> waits for something.
/// </summary>
public abstract class AutoBaseController
{
    const float BEGIN_TIME = 0.05f;

    /// <summary>How often the character tries again to reach a destination after it has failed, for example because it got stuck.</summary>
    const int MOST_TRIES = 3;

    /// <summary>Distance in metres from a guarded position within which the character fights.</summary>
    const float AT_POST = 8;

    const int NO_WAY = 71107, NOT_DOWN_HERE = 60004;

    AutoActionMove? m_walk;
    AutoActionWarp? m_warp;
    int m_nFailed;
    float m_fUpdateTime;

    /// <summary>The parameters with which the controller was started; null while it isn't running.</summary>
    public IAutoControllerData? AutoData { get; private set; }

    public bool IsAuto => AutoData is not null;

    public IReadOnlyList<Vector3> Way => Actions.Way;

    /// <summary>The destination in the current zone; zero if there is none.</summary>
    public virtual Vector3 GetGoalPosition => default;

    protected AutoUnitAction Actions { get; } = new();

    /// <summary>Seconds between two decisions.</summary>
    protected virtual float UpdateTime => 0.1f;

    protected static AutoTargets Targets => AutoPlayManager.Instance.Targets;

    protected static Data.World World => Data.DataManager.Instance.Access<Data.World>();

    /// <summary>Starts the controller. Returns false if that isn't possible.</summary>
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

    /// <summary>Stops the current action. The controller chooses a new one when it continues.</summary>
    public virtual void Rest() => Actions.ChangeAction(null);

    /// <summary>Updates the current action every frame, and decides about the next one ten times a second.</summary>
    public void Update(PCController pc)
    {
        Actions.Update(pc);
        m_fUpdateTime -= Clock.Delta;
        if (!IsAuto || m_fUpdateTime > 0) return;
        m_fUpdateTime = UpdateTime;
        if (!OnUpdate(pc)) EndAuto();
    }

    /// <summary>Selects the target that automatic play would attack, for a player who attacks by hand.</summary>
    public virtual void FindTarget(PCController pc) => Targets.Find(pc);

    protected abstract bool OnBegin(PCController pc, IAutoControllerData pAutoData);

    /// <summary>Decides what to do next. Returns false to end the controller.</summary>
    protected abstract bool OnUpdate(PCController pc);

    protected virtual void OnEnd()
    {
    }

    /// <summary>
    /// Continues a fight, or starts one with a target in range. "kinds" limits the targets to these unit ids. Returns whether there is a fight.
    /// </summary>
    protected bool Fight(PCController pc, IReadOnlyCollection<int>? kinds = null, float distance = AutoTargets.SEARCH_DISTANCE)
    {
        if (Actions.GetCurrentState<AutoActionBattle>() is not null) return true;
        if (World.IsTown || !Targets.Find(pc, kinds, distance)) return false;
        Actions.ChangeAction(new AutoActionBattle());
        return true;
    }

    /// <summary>
    /// Fights only near a guarded position, since the quest fails or starts over if the character is away for too long. Returns false if there is nobody to
    /// fight, or if the character has to go back first.
    /// </summary>
    protected bool FightAt(PCController pc, Vector4 post, IReadOnlyCollection<int>? kinds = null) =>
        (post == default || WalkPath.Distance(pc.p_Transform.Position, post.AsVector3()) <= AT_POST) && Fight(pc, kinds, AT_POST);

    /// <summary>Fights back if the character is attacked. Returns whether there is a fight.</summary>
    protected bool Defend(PCController pc) =>
        Actions.GetCurrentState<AutoActionBattle>() is not null || (pc.p_TargetProcessor.CheckAttackMonsterID() && Fight(pc));

    /// <summary>
    /// Whether an NPC wants to talk to the character. If so, the character stops walking and only fights attackers until the dialogue is over.
    /// </summary>
    protected bool Listen(PCController pc)
    {
        if (!AutoPlayManager.Instance.IsListening) return false;
        if (Actions.GetCurrentState<AutoActionMove>() is not null) Actions.ChangeAction(null);
        Defend(pc);
        return true;
    }

    /// <summary>Walks to a position. Returns true if the character is already there or on its way, and false if no path leads there.</summary>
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

    /// <summary>Goes to a place to hunt there. A short way is covered on foot, because monsters would soon make the character dismount.</summary>
    protected bool GoHunting(PCController pc, Vector3 place, float radius) =>
        SetMoveState(pc, place, radius, bAutoVehicle: WalkPath.Distance(pc.p_Transform.Position, place) > AutoTargets.SEARCH_DISTANCE);

    /// <summary>Moves the character towards another zone. Returns false if that is impossible.</summary>
    protected bool ProcessWarp(int zoneMetaId) => ProcessWarp(zoneMetaId, GetGoalPosition);

    /// <summary>
    /// Moves the character towards another zone, by the travel point that is closest to "vGoal". If no way leads there, a message tells the player so, or in
    /// unattended play the server takes the character there.
    /// </summary>
    protected bool ProcessWarp(int zoneMetaId, Vector3 vGoal)
    {
        if (Actions.GetCurrentState<AutoActionWarp>() is not null) return true;
        if (m_warp is { Failed: true }) return false;
        if (World.ZoneType == AreaType_e.TownUnder) return ShowNoPathMessage(NOT_DOWN_HERE);
        if (!AutoActionWarp.IsOpen(zoneMetaId))
            return IsTaken(zoneMetaId) || ShowNoPathMessage(World.MayTravel ? QuestManager.NO_POINT : QuestManager.NOT_FROM_HERE);
        Actions.ChangeAction(m_warp = new(zoneMetaId, vGoal, AutoData!.GetAutoType()));
        return true;
    }

    /// <summary>In unattended play, asks the server to take the character to another zone. The plan continues there. Returns false otherwise.</summary>
    static bool IsTaken(int zoneMetaId)
    {
        if (!UIHide.AutoMachine.Instance.GetAuto(UIHide.AutoMachineType.Quest) || !World.IsFieldOrTown) return false;
        if (MetaTable.Instance.Get<zone_data>(zoneMetaId)?.WarpPointLists is [var point, ..]) NetworkManager.Instance?.cq_move_warppoint(point, zoneMetaId);
        else NetworkManager.Instance?.cq_zone_enter(0, 0, 0);
        AutoPlayManager.Instance.StopAuto(bSave: true);
        return true;
    }

    internal static bool ShowNoPathMessage(int text = NO_WAY)
    {
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(text));
        return false;
    }
}
