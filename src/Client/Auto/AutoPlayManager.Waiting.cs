using Ardo.Net;
using Ardo.Quests;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Auto;

// Manages the reason for which automatic play waits. Interruptions only set the reason; only GoOn continues the plan.
public sealed partial class AutoPlayManager
{
    /// <summary>Seconds without a dialogue, an open window or loading after which the plan continues.</summary>
    const float GO_ON = 1;

    /// <summary>
    /// Seconds after which the plan continues if a story quest may still start. Equals the time limit of requests, so that a broken connection is noticed
    /// first.
    /// </summary>
    const float STORY_GOES_ON = PendingRequests.LIMIT_SECONDS;

    /// <summary>Seconds after which automatic play continues when the player has moved the character.</summary>
    const float PAUSE_TIME = 0.2f;

    const int GOES_ON = 84966, WAITS = 84967;

    readonly AutoUnitAction m_defence = new();

    eAUTO_WAIT m_pauses;
    double m_dPause;
    float m_fIdle;

    /// <summary>Whether the character waits for a quest's dialogue, or listens to it. After a long dialogue it goes on for a while first.</summary>
    internal bool IsListening => QuestManager.Instance.GetQuestHandler.HasPendingDialog() && !m_reader.IsLong;

    /// <summary>The reason for which automatic play waits; None if it doesn't.</summary>
    public eAUTO_WAIT WaitReason => m_plan is not { Wait: var wait } ? eAUTO_WAIT.None : IsPause && m_pauses > wait ? m_pauses : wait;

    /// <summary>
    /// Seconds without any event after which the plan continues. Before the next quest is chosen, the server may still start a story quest, so the time is
    /// longer. If there is a quest to follow after a dialogue, the character sets out almost at once.
    /// </summary>
    float Patience => m_plan is not { Doing: null, Continues: true } plan ? GO_ON : QuestHandler.IsStoryDue ? STORY_GOES_ON
        : plan.Wait == eAUTO_WAIT.Dialogue && NextQuest(plan.Aim) is not null ? PAUSE_TIME : GO_ON;

    /// <summary>Whether the current activity is only paused, for a moment or a dialogue, and continues unchanged.</summary>
    public bool IsPause => Current is not null && Clock.RealTime < m_dPause;

    /// <summary>
    /// Whether automatic play waits until the player has finished an activity of his own, such as talking to an NPC. False if nothing would continue then.
    /// </summary>
    public bool IsWaitingForPlayer => m_plan is { Wait: eAUTO_WAIT.PlayerControl, IsEmpty: false };

    /// <summary>Whether an activity waits to be continued after a zone change or a death.</summary>
    public bool IsAutoData() => m_plan is { Doing: not null, Wait: eAUTO_WAIT.Teleport or eAUTO_WAIT.Death };

    /// <summary>Pauses automatic play for a dialogue: for a moment with "bTimer", otherwise until this method is called with "bPause" false.</summary>
    public void SetAutoPause(bool bPause = true, bool bTimer = true) => Pause(eAUTO_WAIT.Dialogue, !bPause ? 0 : bTimer ? PAUSE_TIME : double.MaxValue);

    /// <summary>
    /// Pauses automatic play while the player moves the character. The first time, a message tells the player how to stop automatic play completely.
    /// </summary>
    public void PauseForPlayer()
    {
        if (IsAuto && !IsApproach) ShowMessageOnce(GOES_ON);
        Pause(eAUTO_WAIT.PlayerControl, PAUSE_TIME);
    }

    /// <summary>Called when the player starts an activity by hand. Automatic play waits until that is over.</summary>
    /// <param name="isOver">Whether the activity is over. Null for activities that are recognised by an open window or by the character's state, such as
    /// sitting.</param>
    public void WaitForPlayer(Func<bool>? isOver = null)
    {
        Halt();
        // A previous interruption by the player is not continued.
        m_plan = m_plan is { HasOwn: true } plan ? plan with { Interruption = null } : null;
        // The character is alive again, so the wait for its revival is over.
        if (!m_bFell && m_plan is { Wait: eAUTO_WAIT.Death }) m_plan = m_plan with { Wait = eAUTO_WAIT.None };
        Wait(eAUTO_WAIT.PlayerControl);
        if (IsWaitingForPlayer)
        {
            ShowMessageOnce(WAITS);
            if (isOver is not null) m_plan = m_plan! with { Until = m_plan.Until.Add(isOver) };
        }
        SendChanged();
    }

    /// <summary>
    /// Called when an NPC wants to talk to the character. The current activity ends; if the plan follows quests, the next one is chosen after the dialogue.
    /// </summary>
    public void StopToListen()
    {
        Halt();
        if (m_plan is not { Continues: false, Interruption: null }) m_plan = m_plan?.Next;
        // The interruption by a dialogue doesn't count as an attempt without progress.
        if (m_plan is { } plan) m_plan = plan with { Last = default };
        Wait(eAUTO_WAIT.Dialogue);
        SendChanged();
    }

    /// <summary>Ends the wait at the player's request.</summary>
    internal void Resume()
    {
        if (UnitManager.Instance?.PC is { } pc) GoOn(pc);
    }

    void Pause(eAUTO_WAIT why, double seconds)
    {
        if (Current is not { } running) return;
        (m_pauses, m_dPause) = (why, Clock.RealTime + seconds);
        if (seconds > 0) running.Rest();
    }

    /// <summary>
    /// Sets the reason for waiting, unless there is one with a higher priority. The order is death, activities of the player, zone changes, dialogues. A death
    /// also ends what the player was doing by hand.
    /// </summary>
    void Wait(eAUTO_WAIT why)
    {
        if (m_plan is { } plan && why > plan.Wait) m_plan = plan with { Wait = why, Until = [], AwaitsChoice = false };
        m_dGate = Clock.RealTime + GATE_TIME;
    }

    /// <summary>
    /// Makes automatic play wait as soon as the player uses a window or types, except in dungeons and while the character fights everything nearby.
    /// </summary>
    void WatchHands()
    {
        // While the player chooses on the map, his input doesn't end automatic play yet.
        if (IdleWindowCloser.IsTouched && m_plan is { AwaitsChoice: true } && !IdleWindowCloser.IsOpen(eUI_TYPE.WorldMap)) StopQuest();
        // Answering a question that automatic play has caused doesn't count as an activity of the player.
        if (m_bLeaves || m_plan is null or { Doing: BattleControllerData } or { Wait: >= eAUTO_WAIT.Teleport } || IsApproach) return;
        if (IdleWindowCloser.IsTouched && World.IsFieldOrTown && IdleWindowCloser.IsPlayerBusy && !IsWatchedOnMap) WaitForPlayer();
    }

    /// <summary>
    /// Whether the player watches on the world map how the character walks to a place or to a boss. The map can still be open from choosing the destination.
    /// </summary>
    internal bool IsWatchedOnMap => m_plan is { Doing: IWalkData or RepeatBattleControllerData { Roams: false } }
        && UIManager.Instance?.IsUppermost(eUI_TYPE.WorldMap) == true;

    /// <summary>Defends the character during a wait, and continues the plan when the reason for waiting is gone.</summary>
    void GoOnInTime(PCController pc)
    {
        if (IsWaitingForPlayer && IdleWindowCloser.IsQuestDialogOpen && AreHandsFree(pc)) Listen();
        // After a revival in a dungeon the plan continues at once: it includes fighting, and the server's orders may lead out of danger.
        if (m_plan is { Wait: eAUTO_WAIT.Death, Doing: DungeonControllerData } && MayGoOn(pc)) GoOn(pc);
        // The character has arrived while the player looked at the map, and has only waited there to defend itself.
        else if (m_plan is { Wait: eAUTO_WAIT.PlayerControl, IsEmpty: true } && !IdleWindowCloser.IsOpen(eUI_TYPE.WorldMap)
            && m_defence.IsAction(eACTION.None)) StopQuest();
        else if (Defend(pc) || !MayGoOn(pc)) m_fIdle = 0;
        else if ((m_fIdle += Clock.Delta) > Patience) GoOn(pc);
    }

    /// <summary>Whether a window, a dialogue, a cut-scene or a loading screen is active, or a quest's dialogue is about to begin.</summary>
    bool IsGameBusy => !PlayerAttention.IsFree || IsListening;

    /// <summary>Whether the reason for waiting is gone.</summary>
    bool MayGoOn(PCController pc) => m_plan?.Wait switch
    {
        eAUTO_WAIT.Death => pc.p_UnitState.IsMoveAble() && !IdleWindowCloser.IsHelpOpen && !IdleWindowCloser.IsOpen(eUI_TYPE.Dialog),
        eAUTO_WAIT.PlayerControl => AreHandsFree(pc) && !IsGameBusy,
        eAUTO_WAIT.Teleport => Clock.RealTime > m_dGate && !IsForElsewhere && !IsGameBusy,
        _ => !IsGameBusy,
    };

    /// <summary>
    /// Whether all activities of the player are over. Unfinished text in an input field only counts as an activity for a limited time. It isn't deleted.
    /// </summary>
    bool AreHandsFree(PCController pc) => !IdleWindowCloser.IsTouched && (!Input.Writing || IdleWindowCloser.IsPlayerGone) && !IsSettled(pc)
        && (m_plan is not { AwaitsChoice: true } || IsPlayerAway) && m_plan?.Until.All(static isOver => isOver()) != false;

    /// <summary>Handles a dialogue that had to wait until the player was free, as if it had begun during automatic play.</summary>
    void Listen()
    {
        m_plan = m_plan! with { Wait = eAUTO_WAIT.None };
        StopToListen();
    }

    /// <summary>Continues the plan. Every wait ends here.</summary>
    void GoOn(PCController pc)
    {
        m_fIdle = 0;
        if (m_plan is not { } plan) return;
        // A plan that leads to another zone waits until the player has left the dungeon.
        bool away = IsForElsewhere;
        eAUTO_WAIT wait = away ? eAUTO_WAIT.Teleport : plan is { Interruption: not null, HasOwn: true } ? eAUTO_WAIT.PlayerControl : eAUTO_WAIT.None;
        m_plan = plan = plan with { Wait = wait, Until = [], AwaitsChoice = false };
        if (away) return;
        if (plan.Doing is { } run)
        {
            if (!CanPlay(pc, run) || !Play(pc, plan)) EndRun();
        }
        else if (!plan.Continues) EndRun();
        // After a death a dialogue may be open, which comes first.
        else if (!IsGameBusy) ChooseNext(pc, plan);
    }

    /// <summary>
    /// Fights back if the character is attacked during a wait. Doesn't fight during a dialogue, when no attacks are possible, or while the player controls the
    /// character. Returns whether there is a fight.
    /// </summary>
    bool Defend(PCController pc)
    {
        bool byHand = IsDuel || IsForElsewhere || InputManager.Instance?.canInputMoveStop() == false
            || (IdleWindowCloser.IsTouched && !IdleWindowCloser.IsPlayerBusy);
        if (byHand || IdleWindowCloser.IsOpen(eUI_TYPE.Dialog) || IdleWindowCloser.IsOpen(eUI_TYPE.FadeScreen)) m_defence.ChangeAction(null);
        else if (m_defence.IsAction(eACTION.None) && pc.p_TargetProcessor.CheckAttackMonsterID())
        {
            pc.StandUp();
            m_defence.ChangeAction(new AutoActionBattle());
        }
        m_defence.Update(pc);
        return !m_defence.IsAction(eACTION.None);
    }

    /// <summary>Ends the defence after a death or a zone change, so that the character doesn't return to the attackers.</summary>
    void EndDefence()
    {
        if (m_plan is null) return;
        m_defence.ChangeAction(null);
        UnitManager.Instance?.PC?.p_TargetProcessor.ClearTarget();
    }

    /// <summary>Whether the character is in a state that the player has chosen, such as sitting, fishing or gathering.</summary>
    static bool IsSettled(PCController pc) => pc.p_UnitState is var state
        && (state.IsSit() || state.IsChairSit() || state.IsFishing() || state.IsGather() || state.IsSkill());
}
