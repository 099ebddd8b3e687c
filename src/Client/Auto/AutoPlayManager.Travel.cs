using Ardo.Net;
using Ardo.Quests;
using Ardo.Ui;
using Ardo.World;
using unit_meta;

namespace Ardo.Auto;

// Handles everything that moves the character to another place: exits, journeys of the player, and deaths.
public sealed partial class AutoPlayManager
{
    /// <summary>Seconds after which the plan continues even if the expected zone change hasn't happened.</summary>
    const float GATE_TIME = 10;

    /// <summary>Seconds until a dead character is revived automatically. Until then the player can choose where to be revived.</summary>
    const float CHOICE_TIME = 12;

    const int BY_THE_ARROW = 84969, STAYS = 84971;

    static readonly Func<bool> s_isThere = static () => Instance.m_journey.IsOver;

    readonly AutoTravel m_journey = new();
    readonly AutoQuestDelay m_delay = new();

    double m_dGate;
    float m_fDown;

    /// <summary>Whether the player is being asked whether to leave the current quest for a journey that the plan requires.</summary>
    bool m_bLeaves;

    bool m_bFell;

    /// <summary>Whether the player still has to be told that automatic play has ended with his journey.</summary>
    bool m_bArrived;

    /// <summary>Whether the character followed quests before the player's last journey by hand, and hasn't played automatically since.</summary>
    bool m_bFollowed;

    /// <summary>Whether to follow the outbreak quest after the next zone change.</summary>
    public bool AutoStartOutbreak { get; set; }

    /// <summary>Whether to start fighting automatically after the next zone change.</summary>
    public bool ForceAutoBattle { get; set; }

    /// <summary>Whether the plan leads to another zone while the player is in a dungeon. The plan then waits until the dungeon is over.</summary>
    bool IsForElsewhere => !World.IsFieldOrTown && m_plan?.Doing is { } run && LeadsAway(run);

    /// <summary>Called when the player travels somewhere by hand. After the arrival, automatic play goes on only if he presses its button or is gone.</summary>
    public void BeginTravel()
    {
        m_journey.Begin();
        WaitForPlayer(s_isThere);
    }

    /// <summary>Travels to a travel point at the player's request. After the arrival, automatic play goes on as after <see cref="BeginTravel()"/>.</summary>
    public void BeginTravel(int point, int zoneMetaId)
    {
        m_journey.Begin(point, zoneMetaId);
        WaitForPlayer(s_isThere);
        NetworkManager.Instance?.cq_move_warppoint(point, zoneMetaId);
    }

    /// <summary>Called when the character enters another zone, after World has been updated. Keeps those parts of the plan that can continue there.</summary>
    public void StopAutoSave()
    {
        // A reconnect or a change of the channel leads to the same zone.
        bool stays = World.BeforeZoneMetaId == World.ZoneMetaID;
        // Walking to a unit in another zone at the player's request is a journey, too.
        if (!stays && m_plan?.Interruption is ApproachContollerData { TargetObject: null }) m_journey.Begin();
        if (!stays)
        {
            Arrive();
            m_journey.OnZoneChanged();
        }
        Halt();
        IsNoneAutoSkill = false;
        if (m_plan is not { } plan) return;
        bool isOpen = World.IsFieldOrTown, held = IsWaitingForPlayer;
        AutoPlan left = plan with
        {
            Aim = isOpen ? plan.Aim : eAUTO_GOAL.Once,
            Followed = isOpen && plan.Followed,
            Run = (isOpen || stays || !held) && Keeps(plan.Run, stays) ? plan.Run : null,
            // Only a unit given by its id can still be found in the new zone. The travel point to it has been used, so it is cleared.
            Interruption = plan.Interruption is ApproachContollerData { TargetObject: null } approach ? approach with { warpId = 0 } : null,
        };
        m_plan = left with { Wait = held && left.HasOwn ? eAUTO_WAIT.PlayerControl : eAUTO_WAIT.None };
        if (left.IsEmpty) EndRun();
        else Wait(eAUTO_WAIT.Teleport);
    }

    /// <summary>Continues the plan when the character can move in the new place.</summary>
    public void RestartAuto()
    {
        if (AutoStartOutbreak && QuestManager.IsOutBreakQuset)
        {
            AutoStartOutbreak = false;
            PlayAuto(new QuestControllerData(QuestManager.OutBreakQuestMetaId));
            MessageSender.Instance.QuestGameBoardRefresh();
        }
        else if (ForceAutoBattle)
        {
            ForceAutoBattle = false;
            PlayAuto(new BattleControllerData());
        }
        else if (m_plan is { Wait: eAUTO_WAIT.Teleport } plan)
        {
            m_dGate = 0;
            if (plan.Doing is not null && UnitManager.Instance?.PC is { } pc && pc.p_UnitState.IsMoveAble()) GoOn(pc);
        }
    }

    /// <summary>Forgets targets and orders from the previous zone. An old order could hold the character at one place in the next dungeon.</summary>
    void IZoneEntry.OnZoneEnter() => Clear();

    void IZoneEntry.OnZoneLoaded()
    {
        SleepModeUI.GoOn();
        if (m_journey.TakePendingGoal() is var (point, zone))
        {
            BeginTravel();
            NetworkManager.Instance?.cq_move_warppoint(point, zone);
        }
    }

    /// <summary>If the reconnect doesn't reload the zone, the plan continues at once.</summary>
    void IReconnected.OnReconnectComplete()
    {
        ForceAutoBattle = false;
        if (GameManager.Instance is { p_LoadedState: GameManager.LOAD_STATE.LOAD_COMPLETE }) RestartAuto();
    }

    /// <summary>
    /// Called when the character has been moved to another place. If the player had begun this journey by hand, the plan that waited for it ends. Only an
    /// activity that the player has started, such as walking to an NPC, continues.
    /// </summary>
    internal void Arrive()
    {
        if (!m_journey.Arrive()) return;
        if (!IsWaitingForPlayer) return;
        m_bFollowed = m_bArrived = m_plan!.Follows;
        if (m_plan.Interruption is { } errand) m_plan = new(eAUTO_GOAL.Once) { Interruption = errand };
        else StopQuest();
    }

    /// <summary>
    /// If the player has travelled here by hand and has started nothing else since, tells him how to go back to his quests. If he is gone, the character
    /// follows them again.
    /// </summary>
    void FollowAgain(PCController pc)
    {
        if (m_plan is { HasOwn: true }) m_bFollowed = false;
        if (!m_bFollowed || m_plan is not null || !World.IsFieldOrTown) return;
        if (m_bArrived) TellArrival();
        if (!IdleWindowCloser.IsPlayerGone) return;
        m_plan = new(eAUTO_GOAL.Quests) { Wait = pc.p_UnitState.IsDead() ? eAUTO_WAIT.Death : eAUTO_WAIT.PlayerControl, AwaitsChoice = true };
        SendChanged();
    }

    /// <summary>Shows the message about the arrival once the player sees the zone, and no dialogue or window follows at once.</summary>
    void TellArrival()
    {
        m_fIdle = IsGameBusy ? 0 : m_fIdle + Clock.Delta;
        if (m_fIdle < GO_ON) return;
        m_bArrived = false;
        InGameNoticeUI.ShowFeedbackMessage(Data.LocalizeText.Translation(BY_THE_ARROW));
    }

    /// <summary>
    /// Travels to a travel point. If that means leaving the current quest, the player is asked first. "onAnswer" receives whether the character travels.
    /// </summary>
    internal void Travel(int point, int zoneMetaId, Action<bool> onAnswer)
    {
        m_bLeaves = true;
        QuestManager.CheckExitQuestAsk(() => Answer(leaves: true), () => Answer(leaves: false));

        void Answer(bool leaves)
        {
            m_bLeaves = false;
            if (leaves) NetworkManager.Instance?.cq_move_warppoint(point, zoneMetaId);
            else Decline();
            onAnswer(leaves);
        }
    }

    /// <summary>Ends the plan's interruption, or else automatic play, because the player has declined a journey or quest that it needs.</summary>
    void Decline()
    {
        if (m_plan is { Interruption: not null, HasOwn: true }) EndRun();
        else StopQuest();
        InGameNoticeUI.ShowFeedbackMessage(Data.LocalizeText.Translation(STAYS));
    }

    /// <summary>Whether an activity continues after a zone has loaded. "stays" says that it is the same zone as before, as after a reconnect.</summary>
    static bool Keeps(IAutoControllerData? run, bool stays) => run switch
    {
        null => false,
        _ when stays => true,
        QuestControllerData or ApproachContollerData { TargetObject: null } => World.IsFieldOrTown,
        // Activities in the zone that the character has just left end, since they would lead it back and forth.
        IWalkData walk => walk.GoalZone == World.ZoneMetaID || walk.GoalZone != World.BeforeZoneMetaId,
        RepeatBattleControllerData fight => fight.ZoneMetaId != World.BeforeZoneMetaId,
        _ => false,
    };

    static bool LeadsAway(IAutoControllerData run) => run switch
    {
        IWalkData walk => walk.GoalZone,
        ApproachContollerData approach => approach.zoneMetaId,
        RepeatBattleControllerData fight => fight.ZoneMetaId,
        _ => 0,
    } is not 0 and var zone && zone != World.ZoneMetaID;

    /// <summary>
    /// Handles the death of the character. If the player doesn't choose in time, the character accepts another player's help, or is revived at the place that
    /// is free of charge. In sleep mode the player isn't asked. In a dungeon only help is accepted, because the free revival would leave the dungeon.
    /// </summary>
    void Lie()
    {
        if (!m_bFell) OnPlayerDied();
        Combat.MsgBoxUI_Revival? question = UIManager.Instance?.Get<Combat.MsgBoxUI_Revival>(eUI_TYPE.MsgBoxRevival);
        bool mayAnswer = World.IsFieldOrTown ? question is not null || IdleWindowCloser.IsOpen(eUI_TYPE.SleepMode)
            : World.IsDungeon && question?.OffersHelp == true;
        bool now = UIHide.AutoMachine.Instance.GetAuto(UIHide.AutoMachineType.Revival);
        if ((m_plan is not { Wait: eAUTO_WAIT.Death } && !now) || !mayAnswer) return;
        m_fDown += Clock.RealDelta;
        question?.ShowLeft((int)MathF.Ceiling(CHOICE_TIME - m_fDown));
        if (m_fDown < (now ? 0 : CHOICE_TIME)) return;
        m_fDown = 0;
        if (question?.AcceptHelp() != true) NetworkManager.Instance?.cq_zone_revival(ardo_msg_area.ReviveType_e.Point, 0, answer: 0);
    }

    void OnPlayerDied()
    {
        (m_bFell, m_fDown) = (true, 0);
        PCController? pc = UnitManager.Instance?.PC;
        unit_data? foe = pc?.p_TargetProcessor.p_Target?.p_UnitData.UnitMetaData;
        // A lost duel doesn't mean that the quest is too difficult. Dungeons limit the revivals themselves.
        bool counts = World.IsFieldOrTown && pc?.p_UnitState.CurrentState != UnitState.eSTATE.DeadPvp;
        Halt();
        EndDefence();
        Wait(eAUTO_WAIT.Death);
        // A quest's boss has to be fought in any case, so its level doesn't influence which monsters are hunted.
        int foes = foe is { UnitType: UnitType_e.Monster } || (foe is { UnitType: UnitType_e.Boss } && AutoQuestMetaId == 0) ? foe.Level : 0;
        if (m_plan is { } plan && counts && m_delay.CountDeath(AutoQuestMetaId, foes))
        {
            // The outbreak quest doesn't wait until the character is stronger, so that plan ends. If the player is away, other quests follow.
            bool goesOn = plan.Continues && (plan.Aim != eAUTO_GOAL.Outbreak || IsPlayerAway);
            // If the player is away, a character that was only fighting continues with weaker monsters.
            bool hunts = plan is { Aim: eAUTO_GOAL.Once, Run: BattleControllerData or RepeatBattleControllerData } && IsPlayerAway;
            m_plan = plan with { Aim = goesOn ? eAUTO_GOAL.Quests : eAUTO_GOAL.Once, Run = hunts ? FindHunt() : null, Interruption = null };
            if (!goesOn && m_plan.Run is null) InGameNoticeUI.ShowFeedbackMessage(Data.LocalizeText.Translation(NEEDS_PLAYER));
        }
        SendChanged();
    }
}
