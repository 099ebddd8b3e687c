using Ardo.Combat;
using Ardo.Data;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_msg_area;

namespace Ardo.Auto;

// Runs that end before their time, and begin again: behind a gate, and after a fall.
public sealed partial class AutoPlayManager
{
    /// <summary>Seconds that a fallen player has to choose for himself.</summary>
    const float CHOICE_TIME = 12;

    /// <summary>Whoever falls so often for one quest has to grow first. After so many seconds a fall counts no longer.</summary>
    const int MOST_FALLS = 3, FORGOTTEN = 900;

    readonly Dictionary<int, (int Times, double Last)> m_dicFalls = [];

    IAutoControllerData? m_pControllerData;
    float m_fDown;
    (int Quest, int Level) m_nTooHard;

    /// <summary>The character lies there, and goes on once it stands again.</summary>
    bool m_bDown, m_bFell;

    /// <summary>The next run after a journey is that for what has broken out.</summary>
    public bool AutoStartOutbreak { get; set; }

    /// <summary>The next run after a journey is a fight.</summary>
    public bool ForceAutoBattle { get; set; }

    /// <summary>A stopped run waits to begin again.</summary>
    public bool IsAutoData() => m_pControllerData is not null;

    /// <summary>Ends the run; with <paramref name="bSave"/> <see cref="RestartAuto"/> begins it again.</summary>
    public void StopAuto(bool bSave)
    {
        IsNoneAutoSkill = false;
        if (Current is { } running)
        {
            m_pControllerData = bSave ? running.AutoData : null;
            // Whoever presents the end of a quest stops the run too, and the next quest is still wanted.
            m_bFollows &= bSave || IsOver(AutoQuestMetaId);
        }
        Current?.EndAuto();
        m_currentController = null;
    }

    /// <summary>Ends the run because somebody has something to say. Whoever followed his quests still does afterwards, also after a fall.</summary>
    public void StopToListen()
    {
        bool follows = m_bFollows;
        StopAuto(bSave: false);
        m_bFollows = follows;
        SendChanged();
    }

    /// <summary>Ends the run for good: what a fall has broken off isn't taken up either.</summary>
    public void EndAuto()
    {
        Forget();
        StopAuto(bSave: false);
        m_pControllerData = null;
    }

    /// <summary>The character enters the zone that was just noted: what leads on from there is kept.</summary>
    public void StopAutoSave()
    {
        // A line that was mended, or another channel, leads to the same place.
        bool stays = World.BeforeZoneMetaId == World.ZoneMetaID;
        // To somebody elsewhere the player travels, too.
        if (!stays && Current?.AutoData is ApproachContollerData { TargetObject: null }) m_dTravels = Clock.RealTime + JOURNEY;
        IAutoControllerData? run = Current?.AutoData ?? m_pControllerData;
        if (!stays) Cross();
        bool follows = m_bFollows;
        StopAuto(bSave: false);
        m_pControllerData = run switch
        {
            // Whoever stood before the character is another one now.
            ApproachContollerData { TargetObject: not null } => null,
            // The travel point lies behind him.
            ApproachContollerData approach => approach with { warpId = 0 },
            _ => Keeps(run, stays) ? run : null,
        };
        if (!World.IsFieldOrTown) Forget();
        else if (m_held is { } held && !Keeps(held.Run, stays)) m_held = held with { Run = null };
        // No quest goes on in a run.
        m_bFollows = World.IsFieldOrTown && follows;
    }

    /// <summary>Whether a run that began in the zone before goes on here.</summary>
    static bool Keeps(IAutoControllerData? run, bool stays) => run switch
    {
        null => false,
        _ when stays => true,
        QuestControllerData => World.IsFieldOrTown,
        // Whoever has left the zone of the goal would be led to and fro.
        IWalkData walk => walk.GoalZone == World.ZoneMetaID || walk.GoalZone != World.BeforeZoneMetaId,
        RepeatBattleControllerData fight => fight.ZoneMetaId != World.BeforeZoneMetaId,
        _ => false,
    };

    /// <summary>Takes the character to a travel point. Whoever gives up an attempt for that stops all that he did, and still wants to get there.</summary>
    internal void Travel(int point, int zoneMetaId, Action<bool> onAnswer)
    {
        (IAutoControllerData? run, bool follows, bool grows) = (Current?.AutoData, m_bFollows, m_bGrows);
        QuestManager.CheckExitQuestAsk(() =>
        {
            if (Current is null) (m_pControllerData, m_bFollows, m_bGrows) = (run, follows, grows);
            NetworkManager.Instance?.cq_move_warppoint(point, zoneMetaId);
            onAnswer(true);
        }, () => onAnswer(false));
    }

    /// <summary>Whoever has lost the line where no zone loads anew goes on from where he stands.</summary>
    void IReconnected.OnReconnectComplete()
    {
        ForceAutoBattle = false;
        if (IsAutoData() && GameManager.Instance is { p_LoadedState: GameManager.LOAD_STATE.LOAD_COMPLETE }) RestartAuto();
    }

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
        else if (m_pControllerData is { } kept && (World.IsFieldOrTown || !LeadsAway(kept)))
        {
            (bool follows, bool grows) = (m_bFollows, m_bGrows);
            m_pControllerData = null;
            if (PlayAuto(kept)) (m_bFollows, m_bGrows) = (follows, grows);
        }
    }

    /// <summary>Whoever was called to a run on his way somewhere goes on when he is back.</summary>
    static bool LeadsAway(IAutoControllerData run) => run switch
    {
        IWalkData walk => walk.GoalZone,
        ApproachContollerData approach => approach.zoneMetaId,
        RepeatBattleControllerData fight => fight.ZoneMetaId,
        _ => 0,
    } is not 0 and var zone && zone != World.ZoneMetaID;

    /// <summary>The character lies there. Without a word from the player it gets up where that costs nothing.</summary>
    void Fall()
    {
        if (!m_bDown) BreakOff();
        if (!m_bFell || !World.IsFieldOrTown || !IsOpen(eUI_TYPE.MsgBoxRevival)) return;
        m_fDown += Clock.RealDelta;
        bool now = UIHide.AutoMachine.Instance.GetAuto(UIHide.AutoMachineType.Revival);
        UIManager.Instance?.Get<MsgBoxUI_Revival>(eUI_TYPE.MsgBoxRevival)?.ShowLeft((int)MathF.Ceiling(CHOICE_TIME - m_fDown));
        if (m_fDown < (now ? 0 : CHOICE_TIME)) return;
        m_fDown = 0;
        NetworkManager.Instance?.cq_zone_revival(ReviveType_e.Point, 0, answer: 0);
    }

    void BreakOff()
    {
        int quest = AutoQuestMetaId;
        // What he had begun himself has ended with that.
        if (m_held is var (_, followed, grew)) (m_bFollows, m_bGrows) = (followed, grew);
        Forget();
        (int falls, double last) = m_dicFalls.GetValueOrDefault(quest);
        falls = Clock.RealTime - last > FORGOTTEN ? 1 : falls + 1;
        m_dicFalls[quest] = (falls, Clock.RealTime);
        (m_bDown, m_fDown) = (true, 0);
        m_bFell = Current is not null || m_bFollows;
        bool again = falls < MOST_FALLS;
        if (!again)
        {
            m_nTooHard = (quest, DataManager.Instance.Player?.Level ?? 0);
            m_dicFalls.Remove(quest);
            if (m_bFell && !m_bFollows) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NEEDS_PLAYER));
        }
        if (Current is null || !again) m_pControllerData = null;
        bool follows = m_bFollows;
        StopAuto(bSave: again);
        m_bFollows = follows;
    }

    /// <summary>It has thrown the character down too often, at a level that it still has.</summary>
    internal bool IsTooHard(int quest) => quest == m_nTooHard.Quest && DataManager.Instance.Player?.Level <= m_nTooHard.Level;

    /// <summary>Takes up what a fall has broken off; whether there is something to take up.</summary>
    bool Rise(PCController pc)
    {
        m_bDown = false;
        // Whoever speaks already is heard first: nobody moves before the talk is over.
        if (!m_bFell || IsOpen(eUI_TYPE.Dialog)) return false;
        m_fDown = SeeksHelp() ? 0 : m_fDown + Clock.Delta;
        if (m_fDown < GO_ON || !pc.p_UnitState.IsMoveAble()) return true;
        m_bFell = false;
        RestartAuto();
        return true;
    }
}
