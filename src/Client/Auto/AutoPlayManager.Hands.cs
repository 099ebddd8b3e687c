using Ardo.Net;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Auto;

// What the player has begun, opened or touched is his until he ends it. The game waits meanwhile, and goes on where it was.
public sealed partial class AutoPlayManager
{
    /// <summary>Seconds that the server gets to take the player where he wants to go.</summary>
    const float JOURNEY = 10;

    const double AGAIN = double.MaxValue;

    const int WAITS = 84967, BY_THE_ARROW = 84969;

    static readonly Func<bool> s_isDone = static () => true, s_isLost = static () => Clock.RealTime > Instance.m_dTravels;

    /// <summary>Each says whether something that the player has begun is over.</summary>
    readonly List<Func<bool>> m_listHands = [];

    /// <summary>What goes on afterwards.</summary>
    (IAutoControllerData? Run, bool Follows, bool Grows)? m_held;

    double m_dTravels;

    /// <summary>To which travel point he wants to go; 0 when the server knows the place.</summary>
    (int Point, int Zone) m_goal;

    bool m_bArrived;

    /// <summary>The player does something himself, and the game waits for its end.</summary>
    public bool IsHeld => m_held is not null;

    /// <summary>
    /// The player begins something himself. Until it is over, and a moment longer, everybody takes him for one who plays by hand.
    /// </summary>
    /// <param name="isOver">Whether the game may go on. What shows in a window, or in how the character stands, needs none.</param>
    public void Hold(Func<bool>? isOver = null)
    {
        // What he was up to himself just before is nothing to go back to.
        IAutoControllerData? run = IsApproach ? null : Current?.AutoData ?? m_pControllerData;
        if (m_held is null && (run is not null || m_bFollows))
        {
            m_held = (run, m_bFollows, m_bGrows);
            Tell(WAITS);
        }
        StopAuto(bSave: false);
        (m_pControllerData, m_bFollows, m_bGrows, m_fIdle) = (null, false, false, 0);
        m_defence.ChangeAction(null);
        if (m_held is null) return;
        if (!m_listHands.Contains(isOver ?? s_isDone)) m_listHands.Add(isOver ?? s_isDone);
        SendChanged();
    }

    /// <summary>The player has asked to be taken elsewhere. Once he is there, only the round arrow leads on.</summary>
    public void SetOut()
    {
        (m_dTravels, m_goal) = (Clock.RealTime + JOURNEY, default);
        Hold(s_isLost);
    }

    /// <summary>The same, to a travel point.</summary>
    public void SetOut(int point, int zoneMetaId)
    {
        SetOut();
        m_goal = (point, zoneMetaId);
        NetworkManager.Instance?.cq_move_warppoint(point, zoneMetaId);
    }

    /// <summary>The character is somewhere else at once; whoever wanted that stays there.</summary>
    internal void Arrive()
    {
        if (s_isLost() || (m_goal.Point != 0 && m_goal.Zone != World.ZoneMetaID)) return;
        (m_dTravels, m_goal) = (0, default);
        m_bArrived = IsHeld;
        Forget();
        SendChanged();
    }

    /// <summary>Another zone begins. Nobody has heard a wish for a third one while he was on his way here: he asks again once this one stands.</summary>
    void Cross()
    {
        Arrive();
        if (m_goal.Point != 0 && !s_isLost() && World.IsFieldOrTown) m_dTravels = AGAIN;
        else (m_dTravels, m_goal) = (0, default);
    }

    void AskAgain()
    {
        if (m_dTravels != AGAIN) return;
        (int point, int zone) = m_goal;
        SetOut();
        NetworkManager.Instance?.cq_move_warppoint(point, zone);
    }

    /// <summary>He can read it once the place stands.</summary>
    void TellArrived()
    {
        if (m_bArrived) Tell(BY_THE_ARROW);
        m_bArrived = false;
    }

    /// <summary>The player wants something else of the game.</summary>
    void Forget()
    {
        m_held = null;
        m_listHands.Clear();
    }

    /// <summary>A window that he has opened, or touches, is his, and so is what he writes. In a run the character fights on behind it.</summary>
    void WatchHands(PCController pc)
    {
        if (m_held is null)
        {
            if (m_fAway < JUST_NOW && !IsApproach && (Current is not null || m_bFollows) && World.IsFieldOrTown && IsOpened()) Hold();
        }
        else if (m_fAway < JUST_NOW || IsApproach || IsBusy() || Input.Writing || IsSettled(pc) || !m_listHands.TrueForAll(static isOver => isOver()))
            m_fIdle = 0;
        else if ((m_fIdle += Clock.Delta) > GO_ON) LetGo();
    }

    /// <summary>It goes on where it was.</summary>
    internal void LetGo()
    {
        if (m_held is not var (run, follows, grows)) return;
        Forget();
        m_fIdle = 0;
        if (run is not null) PlayAuto(run);
        (m_bFollows, m_bGrows) = (follows, grows);
        SendChanged();
    }

    /// <summary>The character sits, fishes, works or shows something, as the player wanted.</summary>
    static bool IsSettled(PCController pc) => pc.p_UnitState is var state
        && (state.IsSit() || state.IsChairSit() || state.IsFishing() || state.IsGather() || state.IsSkill());

    /// <summary>Talks, rewards and the story's question turn their own pages.</summary>
    static bool IsOpened() => UIManager.Instance is { } ui && (ui.IsOpenMenu() || ui.IsOpenPopup() || Input.Writing) && !IsOpen(eUI_TYPE.Dialog)
        && !IsOpen(eUI_TYPE.NpcQuestDialog) && !IsOpen(eUI_TYPE.QuestReward) && !IsOpen(eUI_TYPE.QuestMainAsk) && !IsOpen(eUI_TYPE.SleepMode);
}
