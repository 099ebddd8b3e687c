using Ardo.Data;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Ui;
using Ardo.World;
using activate_meta;
using ardo_define;
using ardo_msg_area;

namespace Ardo.Auto;

/// <summary>Manages automatic play. There is at most one plan, one reason for the plan to wait, and one method that ends the wait. See README.md.</summary>
public sealed partial class AutoPlayManager : Singleton<AutoPlayManager>, IDestroyable, IZoneEntry, IReconnected
{
    const int NO_QUEST_HERE = 52596, NO_BATTLE_HERE = 52597, NOTHING_HERE = 52598, STAND_UP = 53304;

    readonly IdleWindowCloser m_windows = new();
    readonly HashSet<int> m_told = [];

    /// <summary>The current plan, also while it waits; null while automatic play is off.</summary>
    AutoPlan? m_plan;

    Dictionary<eAUTO_TYPE, AutoBaseController> m_dicController = Controllers();
    bool m_bStates;
    Node? m_autoObject;
    AutoBaseController? m_currentController;

    /// <summary>Whether the character is acting automatically at the moment.</summary>
    public bool IsAuto => Current is not null;

    /// <summary>Whether the character is walking to a unit.</summary>
    public bool IsApproach => IsAutoType(eAUTO_TYPE.Approach);

    /// <summary>The unit to which the character is walking or has just begun to talk; null if there is none.</summary>
    public UnitController? ApproachedUnit => (Current as AutoApproachController)?.ApproachUnit;

    /// <summary>The quest that automatic play follows, also while it waits; 0 for none.</summary>
    public int AutoQuestMetaId => m_plan?.Run is QuestControllerData quest ? quest.QuestMetaID : 0;

    public AutoActivateInfo? GetAutoActivateInfo { get; private set; }

    /// <summary>Whether automatic play uses only normal attacks, no skills.</summary>
    public bool IsNoneAutoSkill { get; set; }

    /// <summary>Selects the targets of automatic play.</summary>
    public AutoTargets Targets { get; } = new();

    internal IReadOnlyList<Vector3>? Way => Current?.Way;

    /// <summary>
    /// Whether nobody seems to be at the computer: there was no input for a while, or sleep mode is on. False without automatic play, since then nothing has
    /// to go on.
    /// </summary>
    internal bool IsPlayerAway => m_plan is not null
        && (IdleWindowCloser.SecondsAway > IdleWindowCloser.LEFT_TIME || IdleWindowCloser.IsOpen(eUI_TYPE.SleepMode));

    AutoBaseController? Current => m_currentController is { IsAuto: true } running ? running : null;

    static Data.World World => DataManager.Instance.Access<Data.World>();

    static bool IsDuel => DataManager.Instance.Access<FieldPvp>().IsPvpPC;

    /// <summary>Returns the kind of the current activity.</summary>
    public eAUTO_TYPE GetAutoType() => Current?.AutoData?.GetAutoType() ?? eAUTO_TYPE.None;

    public bool IsAutoType(eAUTO_TYPE eType) => IsAuto && GetAutoType() == eType;

    /// <summary>Whether automatic play follows quests. True during dialogues, but false while the player does something by hand.</summary>
    public bool IsAutoQuest() => m_plan is { Continues: true } && !IsWaitingForPlayer;

    /// <summary>Whether automatic play controls the character, follows quests, or goes on as soon as the player has finished what he does by hand.</summary>
    public bool IsOn => IsAuto || IsAutoQuest() || IsWaitingForPlayer;

    /// <summary>Whether automatic play follows this quest.</summary>
    public bool IsAutoQuest(int nQuestMetaId) => nQuestMetaId != 0 && AutoQuestMetaId == nQuestMetaId;

    /// <summary>Returns the destination in this zone if the plan is of the given kind, also while it waits; zero if there is none.</summary>
    public Vector3 GetGoalPosition(eAUTO_TYPE eType) => m_plan?.Run is not { } run || run.GetAutoType() != eType ? default
        : Current is { } running && running.AutoData == run ? running.GetGoalPosition : run switch
        {
            IWalkData walk when IsHere(walk.GoalZone) => walk.GoalPosition,
            RepeatBattleControllerData fight when IsHere(fight.ZoneMetaId) => fight.GoalPosition,
            QuestControllerData quest => QuestManager.GetAutoQuestLocation(quest.QuestMetaID).AsVector3(),
            _ => default,
        };

    /// <summary>Returns the spawn point to which a plan of the given kind leads, also while it waits; null if there is none.</summary>
    public spawner_meta.spawner_data? GetSpawner(eAUTO_TYPE eType) => m_plan?.Run switch
    {
        SpawnerMoveControllerData walk when eType == eAUTO_TYPE.SpawnerMove => walk.SpawnerData,
        RepeatBattleControllerData fight when eType == eAUTO_TYPE.RepeatBattle => fight.SpawnerData,
        _ => null,
    };

    /// <summary>Switches between the two implementations of automatic play, controllers and state machines, and ends the current plan.</summary>
    public void ChangeManager()
    {
        StopQuest();
        m_bStates = !m_bStates;
        m_dicController = Controllers();
        if (!m_bStates) return;
        foreach (eAUTO_TYPE type in m_dicController.Keys.ToArray()) m_dicController[type] = new AutoStateManager();
    }

    /// <summary>
    /// Starts automatic play. Walking to a unit, and everything in a duel, only interrupts the current plan. Returns whether the activity has started.
    /// </summary>
    public bool PlayAuto(IAutoControllerData pAutoData, bool bForceStart = false)
    {
        if (UnitManager.Instance?.PC is not { } pc || !CanPlay(pc, pAutoData, bForceStart)) return false;
        if (pAutoData is QuestControllerData) m_delay.QuestRequests++;
        if (pAutoData is not ApproachContollerData) IsNoneAutoSkill = false;
        if (pAutoData is ApproachContollerData || IsDuel)
        {
            WaitForPlayer();
            return Play(pc, (m_plan ?? new(eAUTO_GOAL.Once)) with { Interruption = pAutoData });
        }
        // A plan that follows quests continues after a walk to an NPC with an errand. If the destination can't be reached, the previous plan continues.
        bool follows = m_plan is { Follows: true };
        AutoPlan plan = pAutoData is NpcQuestControllerData && follows ? new(eAUTO_GOAL.Quests, pAutoData) { Chosen = Chosen }
            : new(AimOf(pAutoData), pAutoData)
            {
                Chosen = pAutoData is QuestControllerData quest ? quest.QuestMetaID : 0,
                Followed = follows && pAutoData is IWalkData,
            };
        return Play(pc, plan);
    }

    /// <summary>Ends automatic play and forgets the plan.</summary>
    public void StopQuest()
    {
        (m_plan, m_bLeaves) = (null, false);
        Halt();
        SendChanged();
    }

    /// <summary>Ends automatic play of any kind.</summary>
    public void EndAuto() => StopQuest();

    /// <summary>Ends the current activity. With <paramref name="bSave"/> it continues at the next <see cref="RestartAuto"/>.</summary>
    public void StopAuto(bool bSave)
    {
        IsNoneAutoSkill = false;
        // The character is about to be moved to another place, so its fights end.
        if (bSave) EndDefence();
        if (Current is null || m_plan is not { } plan) return;
        if (bSave || m_bLeaves) Wait(eAUTO_WAIT.Teleport);
        // An activity also ends when its quest is completed. A plan that follows quests then continues with the next one.
        else if (plan is { Interruption: not null } or { Run: ApproachContollerData } || IsOver(AutoQuestMetaId)) m_plan = plan.Next;
        else m_plan = null;
        Halt();
        SendChanged();
    }

    /// <summary>Called when the player moves the character while it walks to a unit.</summary>
    public void StopApproachUnit()
    {
        if (m_plan is { Interruption: ApproachContollerData }) StopAuto(bSave: false);
    }

    public void FindAutoTarget()
    {
        if (UnitManager.Instance?.PC is { } pc) Current?.FindTarget(pc);
    }

    /// <summary>Selects a touched object as the target if the followed quest is about such objects.</summary>
    public void SetPropTarget(UnitController pUnit)
    {
        quest_meta.quest_data? row = IsAutoType(eAUTO_TYPE.Quest) ? MetaTable.Instance.Get<quest_meta.quest_data>(AutoQuestMetaId) : null;
        int prop = pUnit.p_UnitData.UnitMetaData.Meta_id;
        if (prop == row?.Objective_meta_id1 || prop == row?.Objective_meta_id2) AutoQuestController.SetPropTarget(pUnit);
    }

    public void SetActivateInfo(sn_activate_move activateInfo) => GetAutoActivateInfo = new(
        MetaTable.Instance.Get<activate_data>(activateInfo.Meta_id),
        new((float)activateInfo.X, (float)activateInfo.Y, (float)activateInfo.Z),
        activateInfo.Type);

    /// <summary>Forgets the data of the previous zone.</summary>
    public void Clear()
    {
        GetAutoActivateInfo = null;
        Targets.Clear();
    }

    /// <summary>Resets everything when another character is selected.</summary>
    public void Destroy()
    {
        StopQuest();
        (AutoStartOutbreak, ForceAutoBattle, m_bFell, m_bArrived, m_bFollowed) = (false, false, false, false, false);
        m_nAsked = 0;
        m_journey.End();
        m_delay.Clear();
        m_told.Clear();
        SleepModeUI.Forget();
        m_autoObject.Live()?.Destroy();
        m_autoObject = null;
    }

    /// <summary>Updates automatic play every frame.</summary>
    public void Update()
    {
        if (UnitManager.Instance?.PC is not { } pc) return;
        m_windows.Update(isSent: m_plan is { Interruption: ApproachContollerData });
        FollowAgain(pc);
        if (pc.p_UnitState.IsDead())
        {
            Lie();
            return;
        }
        m_bFell = false;
        FetchReward(pc);
        // The character stands still during a dialogue.
        if (IdleWindowCloser.IsOpen(eUI_TYPE.Dialog)) SetAutoPause();
        if (Current is { } running && !IsPause)
        {
            running.Update(pc);
            if (!running.IsAuto && m_currentController == running)
            {
                bool watched = IsWatchedOnMap;
                NpcQuestControllerData? offer = m_plan?.Doing as NpcQuestControllerData?;
                EndRun();
                // An empty plan lets the character defend itself while the player still looks at the map.
                if (watched) m_plan ??= new(eAUTO_GOAL.Once) { Wait = eAUTO_WAIT.PlayerControl };
                // The player wants to talk to the NPC to whom the character has walked.
                if (offer is { QuestMetaID: var quest }) WaitForPlayer(() => QuestManager.IsProgress(quest) || IsPlayerAway);
            }
        }
        WatchHands();
        HelpOut();
        CheckPotions(pc);
        if (Current is null && m_plan is not null) GoOnInTime(pc);
        else if (m_plan is { Aim: eAUTO_GOAL.Growth } && (m_fIdle += Clock.Delta) > GO_ON) EndGrowing(pc);
    }

    /// <summary>Whether the quest is completed or doesn't exist any more.</summary>
    static bool IsOver(int quest) =>
        quest != 0 && (QuestManager.IsReward(quest) || DataManager.Instance.Access<Quest>().GetQuestInfo(quest) is null or { IsComplete: true });

    static bool IsHere(int zone) => zone == 0 || zone == World.ZoneMetaID;

    static eAUTO_GOAL AimOf(IAutoControllerData run) => run is not QuestControllerData quest ? eAUTO_GOAL.Once
        : MetaTable.Instance.Get<quest_meta.quest_data>(quest.QuestMetaID)?.Type == QuestType_e.Outbreak ? eAUTO_GOAL.Outbreak : eAUTO_GOAL.Quests;

    static Node MakeObject()
    {
        Node node = new("AutoPlayUpdater");
        node.Keep();
        node.Add<AutoPlayUpdater>();
        return node;
    }

    static Dictionary<eAUTO_TYPE, AutoBaseController> Controllers()
    {
        AutoMoveController walk = new();
        return new()
        {
            [eAUTO_TYPE.Battle] = new AutoBattleController(),
            [eAUTO_TYPE.Move] = walk,
            [eAUTO_TYPE.Quest] = new AutoQuestController(),
            [eAUTO_TYPE.Approach] = new AutoApproachController(),
            [eAUTO_TYPE.Dungeon] = new AutoDungeonController(),
            [eAUTO_TYPE.NpcQuestShortCut] = walk,
            [eAUTO_TYPE.SpawnerMove] = walk,
            [eAUTO_TYPE.RepeatBattle] = new AutoRepeatBattleController(),
        };
    }

    static bool IsAllowed(eAUTO_TYPE type)
    {
        // Only fighting is allowed in a duel, since leaving would lose the duel.
        if (IsDuel ? type == eAUTO_TYPE.Battle : !AutoRules.IsAutoPlayImpossible()) return true;
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(type switch
        {
            eAUTO_TYPE.Quest => NO_QUEST_HERE,
            eAUTO_TYPE.Battle => NO_BATTLE_HERE,
            _ => NOTHING_HERE,
        }));
        return false;
    }

    /// <summary>
    /// Returns a local quest that lies on the way to the given quest and should be visited first; 0 if there is none, or if the character has already passed
    /// its place. Local quests don't begin in an instanced part of the story.
    /// </summary>
    static int QuestByTheWay(int quest) => !QuestManager.IsPhaseQuest && QuestManager.Instance.GetTargetWaypoint(quest) is var next && next != quest
        && MetaTable.Instance.Get<quest_meta.quest_data>(next)?.Type == QuestType_e.Local && QuestHandler.IsPossibleQuest(next) ? next : 0;

    bool CanPlay(PCController pc, IAutoControllerData run, bool force = false)
    {
        eAUTO_TYPE type = run.GetAutoType();
        UnitState state = pc.p_UnitState;
        if (state.IsDead() || !m_dicController.ContainsKey(type)) return false;
        if (!force && type != eAUTO_TYPE.Dungeon && IdleWindowCloser.IsOpen(eUI_TYPE.TutorialGuide)) return false;
        if (state.IsChairSit())
        {
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(STAND_UP));
            return false;
        }
        if (!IsAuto && !state.IsSit() && !state.IsFishing() && World.ZoneType == AreaType_e.Town && !state.IsMoveAble()) return false;
        if (run is ApproachContollerData) return !IdleWindowCloser.IsOpen(eUI_TYPE.Dialog);
        return IsAllowed(type) && (run is not QuestControllerData quest || CheckAutoQuest(quest.QuestMetaID));
    }

    /// <summary>Returns whether the quest can be followed by walking. For quests that are done in a window, opens that window instead.</summary>
    bool CheckAutoQuest(int nQuestMetaID)
    {
        if (DataManager.Instance.Access<Quest>().GetQuestInfo(nQuestMetaID) is not { WaitLevelUp: false } quest) return false;
        if (!QuestFunc.ExcuteShortcut(quest)) return true;
        StopAuto(bSave: false);
        m_nAsked = nQuestMetaID;
        return false;
    }

    /// <summary>Starts the current activity of a plan. If that fails, returns false and keeps the previous plan.</summary>
    bool Play(PCController pc, AutoPlan plan)
    {
        AutoPlan? before = m_plan;
        m_bLeaves = false;
        if (plan is { Interruption: null, Run: QuestControllerData { ViaQuestMetaID: 0 } way })
            plan = plan with { Run = way with { ViaQuestMetaID = QuestByTheWay(way.QuestMetaID) } };
        if (pc.p_UnitState.IsSit() || pc.p_UnitState.IsFishing()) pc.StandUp();
        Halt();
        m_plan = plan;
        m_autoObject ??= MakeObject();
        m_currentController = m_dicController[plan.Doing!.GetAutoType()];
        bool begun = m_currentController.StartAuto(pc, plan.Doing);
        if (!begun) m_plan = before;
        SendChanged();
        return begun;
    }

    /// <summary>Stops all activities, but keeps the plan.</summary>
    void Halt()
    {
        Current?.EndAuto();
        m_currentController = null;
        m_defence.ChangeAction(null);
        (m_dPause, m_fIdle) = (0, 0);
    }

    /// <summary>
    /// Ends the current activity. If nothing is left to do, the plan ends, too, unless the character followed quests before. The player may only have watched
    /// the character, so he counts as away only some time from now.
    /// </summary>
    void EndRun()
    {
        (m_plan, m_bLeaves) = (m_plan?.Next, false);
        Halt();
        if (m_plan is { IsEmpty: true }) WaitForChoice(IdleWindowCloser.LEFT_TIME);
        SendChanged();
    }

    /// <summary>Updates the displays that show what automatic play does.</summary>
    void SendChanged()
    {
        MessageSender.Instance.GameUpdateAutoInfo(IsAuto);
        MessageSender.Instance.AutoQuestEnable(IsAutoQuest());
    }

    /// <summary>Shows a message, but only the first time.</summary>
    void ShowMessageOnce(int text)
    {
        if (m_told.Add(text)) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(text));
    }
}
