using Ardo.Net;
using Ardo.Quests;
using Ardo.Ui;
using Ardo.World;
using unit_meta;

namespace Ardo.Auto;

// What takes the character to another place: a gate, a journey of the player's, and a fall.
public sealed partial class AutoPlayManager
{
    /// <summary>Seconds after which a gate has led nowhere.</summary>
    const float GATE_TIME = 10;

    /// <summary>Seconds that a fallen player has to choose for himself.</summary>
    const float CHOICE_TIME = 12;

    const int BY_THE_ARROW = 84969, STAYS = 84971;

    static readonly Func<bool> s_isThere = static () => Instance.m_journey.IsOver;

    readonly AutoTravel m_journey = new();
    readonly AutoQuestDelay m_delay = new();

    double m_dGate;
    float m_fDown;

    /// <summary>It is asked what it gives up for its way, and still wants to get there.</summary>
    bool m_bLeaves;

    bool m_bFell, m_bArrived;

    /// <summary>The next plan after a journey is that for what has broken out.</summary>
    public bool AutoStartOutbreak { get; set; }

    /// <summary>The next plan after a journey is a fight.</summary>
    public bool ForceAutoBattle { get; set; }

    /// <summary>In a run that he plays, the player is on his way to somewhere outside; that waits for its end.</summary>
    bool IsForElsewhere => !World.IsFieldOrTown && m_plan?.Doing is { } run && LeadsAway(run);

    /// <summary>The player has asked to be taken elsewhere. Once he is there, only the round arrow leads on.</summary>
    public void BeginTravel()
    {
        m_journey.Begin();
        WaitForPlayer(s_isThere);
    }

    /// <summary>The same, to a travel point.</summary>
    public void BeginTravel(int point, int zoneMetaId)
    {
        m_journey.Begin(point, zoneMetaId);
        WaitForPlayer(s_isThere);
        NetworkManager.Instance?.cq_move_warppoint(point, zoneMetaId);
    }

    /// <summary>The character enters the zone that was just noted: what leads on from there is kept.</summary>
    public void StopAutoSave()
    {
        // A line that was mended, or another channel, leads to the same place.
        bool stays = World.BeforeZoneMetaId == World.ZoneMetaID;
        // To somebody elsewhere the player travels, too.
        if (!stays && m_plan?.Interruption is ApproachContollerData { TargetObject: null }) m_journey.Begin();
        if (!stays)
        {
            Arrive();
            m_journey.OnZoneChanged();
        }
        Halt();
        IsNoneAutoSkill = false;
        if (m_plan is not { } plan) return;
        bool isOpen = World.IsFieldOrTown, held = IsHeld;
        AutoPlan left = new(isOpen ? plan.Aim : eAUTO_GOAL.Once, (isOpen || !held) && Keeps(plan.Run, stays) ? plan.Run : null)
        {
            Chosen = plan.Chosen,
            // Whoever stood before the character is another one now, and the travel point lies behind him.
            Interruption = plan.Interruption is ApproachContollerData { TargetObject: null } approach ? approach with { warpId = 0 } : null,
        };
        if (left is { Doing: null, Continues: false })
        {
            StopQuest();
            return;
        }
        (m_plan, m_wait) = (left, held && left.HasOwn ? eAUTO_WAIT.Hands : eAUTO_WAIT.None);
        Wait(eAUTO_WAIT.Gate);
    }

    /// <summary>The character stands in its new place.</summary>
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
        else if (m_wait == eAUTO_WAIT.Gate)
        {
            m_dGate = 0;
            if (m_plan?.Doing is not null && UnitManager.Instance?.PC is { } pc && pc.p_UnitState.IsMoveAble()) GoOn(pc);
        }
    }

    void IZoneEntry.OnZoneLoaded()
    {
        SleepModeUI.GoOn();
        if (m_journey.TakePendingGoal() is var (point, zone))
        {
            BeginTravel();
            NetworkManager.Instance?.cq_move_warppoint(point, zone);
        }
        // He can read it once the place stands.
        if (m_bArrived) Tell(BY_THE_ARROW);
        m_bArrived = false;
    }

    /// <summary>Whoever has lost the line where no zone loads anew goes on from where he stands.</summary>
    void IReconnected.OnReconnectComplete()
    {
        ForceAutoBattle = false;
        if (GameManager.Instance is { p_LoadedState: GameManager.LOAD_STATE.LOAD_COMPLETE }) RestartAuto();
    }

    /// <summary>The character is somewhere else at once; whoever wanted that stays there.</summary>
    internal void Arrive()
    {
        if (!m_journey.Arrive()) return;
        m_bArrived = IsHeld;
        if (!IsHeld) return;
        if (m_plan!.Interruption is not { } errand)
        {
            StopQuest();
            return;
        }
        (m_plan, m_wait) = (new(eAUTO_GOAL.Once) { Interruption = errand }, eAUTO_WAIT.None);
        m_listHands.Clear();
    }

    /// <summary>Takes the character to a travel point, after asking what the player gives up for that.</summary>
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

    /// <summary>Whoever says no to what the plan asks doesn't want the plan, or what he has put in between.</summary>
    void Decline()
    {
        if (m_plan is { Interruption: not null, HasOwn: true }) EndRun();
        else StopQuest();
        InGameNoticeUI.ShowFeedbackMessage(Data.LocalizeText.Translation(STAYS));
    }

    /// <summary>Whether a run that began in the zone before goes on here.</summary>
    static bool Keeps(IAutoControllerData? run, bool stays) => run switch
    {
        null => false,
        _ when stays => true,
        QuestControllerData or ApproachContollerData { TargetObject: null } => World.IsFieldOrTown,
        // Whoever has left the zone of the goal would be led to and fro.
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

    /// <summary>The character lies there. Without a word from the player it gets up where that costs nothing.</summary>
    void Lie()
    {
        if (!m_bFell) Fall();
        if (m_wait != eAUTO_WAIT.Fall || !World.IsFieldOrTown || !IdleWindowCloser.IsOpen(eUI_TYPE.MsgBoxRevival)) return;
        m_fDown += Clock.RealDelta;
        bool now = UIHide.AutoMachine.Instance.GetAuto(UIHide.AutoMachineType.Revival);
        UIManager.Instance?.Get<Combat.MsgBoxUI_Revival>(eUI_TYPE.MsgBoxRevival)?.ShowLeft((int)MathF.Ceiling(CHOICE_TIME - m_fDown));
        if (m_fDown < (now ? 0 : CHOICE_TIME)) return;
        m_fDown = 0;
        NetworkManager.Instance?.cq_zone_revival(ardo_msg_area.ReviveType_e.Point, 0, answer: 0);
    }

    void Fall()
    {
        (m_bFell, m_fDown) = (true, 0);
        unit_data? foe = UnitManager.Instance?.PC?.p_TargetProcessor.p_Target?.p_UnitData.UnitMetaData;
        Halt();
        EndDefence();
        Wait(eAUTO_WAIT.Fall);
        // What he had begun himself has ended with that.
        m_listHands.Clear();
        if (m_plan is { } plan && m_delay.CountDeath(AutoQuestMetaId, foe?.UnitType == UnitType_e.Monster ? foe.Level : 0))
        {
            // What has broken out doesn't wait until he has grown.
            bool goesOn = plan.Aim is eAUTO_GOAL.Quests or eAUTO_GOAL.Growth;
            m_plan = plan with { Aim = goesOn ? plan.Aim : eAUTO_GOAL.Once, Run = null, Interruption = null };
            if (!goesOn) InGameNoticeUI.ShowFeedbackMessage(Data.LocalizeText.Translation(NEEDS_PLAYER));
        }
        SendChanged();
    }
}
