using Ardo.Net;
using Ardo.Quests;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Auto;

// Why the character waits with its plan, and what ends that. Whoever interrupts it only says so; GoOn alone takes the plan up again.
public sealed partial class AutoPlayManager
{
    /// <summary>Seconds without anything to see or hear, after which the plan goes on.</summary>
    const float GO_ON = 1;

    /// <summary>The same between two parts of the story: longer than a line may be silent, so that a broken one is noticed first.</summary>
    const float STORY_GOES_ON = PendingRequests.LIMIT_SECONDS;

    /// <summary>Seconds after which the character goes on when the player has led it for a moment.</summary>
    const float PAUSE_TIME = 0.2f;

    const int GOES_ON = 84966, WAITS = 84967;

    static readonly Func<bool> s_isDone = static () => true;

    /// <summary>Each says whether something that the player has begun is over.</summary>
    readonly List<Func<bool>> m_listHands = [];

    readonly AutoUnitAction m_defence = new();

    eAUTO_WAIT m_wait, m_pauses;
    double m_dPause;
    float m_fIdle;

    /// <summary>Why the character doesn't go on with its plan just now.</summary>
    public eAUTO_WAIT WaitReason => m_plan is null ? eAUTO_WAIT.None : IsPause && m_pauses > m_wait ? m_pauses : m_wait;

    /// <summary>Seconds of quiet after which the plan goes on. Whoever chooses the next quest hears first what the server has to say.</summary>
    float Patience => m_plan is { Doing: null, Continues: true } && QuestHandler.IsStoryDue ? STORY_GOES_ON : GO_ON;

    /// <summary>It only stands still for a moment, or for a talk, and then goes on in the middle of what it did.</summary>
    public bool IsPause => Current is not null && Clock.RealTime < m_dPause;

    /// <summary>The player does something himself, such as talking to somebody, and the game waits for its end.</summary>
    public bool IsHeld => m_plan is not null && m_wait == eAUTO_WAIT.Hands;

    /// <summary>A run waits to begin again, behind a gate or after a fall.</summary>
    public bool IsAutoData() => m_plan?.Doing is not null && m_wait is eAUTO_WAIT.Gate or eAUTO_WAIT.Fall;

    /// <summary>Somebody talks: for a moment with the timer, else until it is released.</summary>
    public void SetAutoPause(bool bPause = true, bool bTimer = true) => Pause(eAUTO_WAIT.Talk, !bPause ? 0 : bTimer ? PAUSE_TIME : double.MaxValue);

    /// <summary>The player leads the character for a moment. The first time he reads that it goes on by itself, and how that ends.</summary>
    public void PauseForPlayer()
    {
        if (IsAuto && !IsApproach) Tell(GOES_ON);
        Pause(eAUTO_WAIT.Hands, PAUSE_TIME);
    }

    /// <summary>
    /// The player begins something himself. Until it is over, and a moment longer, everybody takes him for one who plays by hand.
    /// </summary>
    /// <param name="isOver">Whether the game may go on. What shows in a window, or in how the character stands, needs none.</param>
    public void WaitForPlayer(Func<bool>? isOver = null)
    {
        Halt();
        // What he was up to himself just before is nothing to go back to.
        m_plan = m_plan is { HasOwn: true } plan ? plan with { Interruption = null } : null;
        // Whoever stands again may do so at once.
        if (!m_bFell && m_wait == eAUTO_WAIT.Fall) m_wait = eAUTO_WAIT.None;
        Wait(eAUTO_WAIT.Hands);
        if (IsHeld) Tell(WAITS);
        if (IsHeld && !m_listHands.Contains(isOver ?? s_isDone)) m_listHands.Add(isOver ?? s_isDone);
        SendChanged();
    }

    /// <summary>Somebody has something to say. Whoever follows his quests then chooses the next one.</summary>
    public void StopToListen()
    {
        Halt();
        m_plan = m_plan is { Continues: false, Interruption: null } ? m_plan : m_plan?.Next;
        // To be thanked on the way is no failed attempt.
        (m_nAgain, m_last) = (0, default);
        Wait(eAUTO_WAIT.Talk);
        SendChanged();
    }

    /// <summary>The player doesn't want to wait any longer.</summary>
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

    /// <summary>The player's hands go before talks and gates, and a fall before all.</summary>
    void Wait(eAUTO_WAIT why)
    {
        if (m_plan is null) m_wait = eAUTO_WAIT.None;
        else if (why > m_wait) m_wait = why;
        m_dGate = Clock.RealTime + GATE_TIME;
    }

    /// <summary>A window that he has opened, or touches, is his, and so is what he writes. In a run the character fights on behind it.</summary>
    void WatchHands()
    {
        // To answer what the plan itself asks is nothing of his own.
        if (m_bLeaves || m_plan is null || m_wait >= eAUTO_WAIT.Gate || IsApproach) return;
        if (m_windows.IsTouched && World.IsFieldOrTown && IdleWindowCloser.IsPlayerBusy) WaitForPlayer();
    }

    /// <summary>Defends the character while it waits, and goes on when nothing keeps it any more.</summary>
    void GoOnInTime(PCController pc)
    {
        if (m_plan is null || (Current is not null && m_plan.Aim != eAUTO_GOAL.Growth)) return;
        if (IsHeld && Current is null && IdleWindowCloser.IsQuestDialogOpen && AreHandsFree(pc)) Listen();
        if (Current is null && (Defend(pc) || !MayGoOn(pc))) m_fIdle = 0;
        else if ((m_fIdle += Clock.Delta) <= Patience) return;
        else if (Current is null) GoOn(pc);
        else EndGrowing();
    }

    /// <summary>What keeps it is over.</summary>
    bool MayGoOn(PCController pc) => m_wait switch
    {
        eAUTO_WAIT.Fall => pc.p_UnitState.IsMoveAble() && !IdleWindowCloser.IsHelpOpen && !IdleWindowCloser.IsOpen(eUI_TYPE.Dialog),
        eAUTO_WAIT.Hands => AreHandsFree(pc) && !IdleWindowCloser.IsGameBusy,
        eAUTO_WAIT.Gate => Clock.RealTime > m_dGate && !IsForElsewhere && !IdleWindowCloser.IsGameBusy,
        _ => !IdleWindowCloser.IsGameBusy,
    };

    /// <summary>What he has begun himself is over. Half a line holds nobody longer than a window does; it stays in its field.</summary>
    bool AreHandsFree(PCController pc) => !m_windows.IsTouched && !(Input.Writing && SecondsAway < IdleWindowCloser.HIS_TIME) && !IsSettled(pc)
        && m_listHands.TrueForAll(static isOver => isOver());

    /// <summary>Somebody speaks who had waited until the player was done with something: he listens as he does on his way.</summary>
    void Listen()
    {
        m_wait = eAUTO_WAIT.Talk;
        m_listHands.Clear();
        StopToListen();
    }

    /// <summary>The one end of all waiting: the plan goes on where it was.</summary>
    void GoOn(PCController pc)
    {
        m_fIdle = 0;
        if (m_plan is not { } plan) return;
        // Whoever was called to a run on his way somewhere goes on when he is back.
        bool away = IsForElsewhere;
        m_wait = away ? eAUTO_WAIT.Gate : plan is { Interruption: not null, HasOwn: true } ? eAUTO_WAIT.Hands : eAUTO_WAIT.None;
        m_listHands.Clear();
        if (away) return;
        if (plan.Doing is { } run)
        {
            if (!CanPlay(pc, run) || !Play(pc, plan)) EndRun();
        }
        else if (!plan.Continues) StopQuest();
        // After a fall somebody may have something to say first.
        else if (!IdleWindowCloser.IsGameBusy) ChooseNext(pc, plan);
    }

    /// <summary>
    /// Whoever waits defends himself, for whatever reason, with or without a window. Nobody can strike him while he listens; and when he leads the
    /// character, fights a duel, or plays a run to whose end his plan waits, he does that himself.
    /// </summary>
    bool Defend(PCController pc)
    {
        bool byHand = IsDuel || IsForElsewhere || InputManager.Instance?.canInputMoveStop() == false || (m_windows.IsTouched && !IdleWindowCloser.IsPlayerBusy);
        if (byHand || IdleWindowCloser.IsOpen(eUI_TYPE.Dialog) || IdleWindowCloser.IsOpen(eUI_TYPE.FadeScreen)) m_defence.ChangeAction(null);
        else if (m_defence.IsAction(eACTION.None) && pc.p_TargetProcessor.CheckAttackMonsterID())
        {
            pc.StandUp();
            m_defence.ChangeAction(new AutoActionBattle());
        }
        m_defence.Update(pc);
        return !m_defence.IsAction(eACTION.None);
    }

    /// <summary>A fall, or another place, ends it: nobody goes back for revenge.</summary>
    void EndDefence()
    {
        if (m_plan is null) return;
        m_defence.ChangeAction(null);
        UnitManager.Instance?.PC?.p_TargetProcessor.ClearTarget();
    }

    /// <summary>The character sits, fishes, works or shows something, as the player wanted.</summary>
    static bool IsSettled(PCController pc) => pc.p_UnitState is var state
        && (state.IsSit() || state.IsChairSit() || state.IsFishing() || state.IsGather() || state.IsSkill());
}
