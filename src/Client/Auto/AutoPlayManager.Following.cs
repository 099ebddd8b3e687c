using Ardo.Data;
using Ardo.Items;
using Ardo.Quests;
using Ardo.Ui;
using Ardo.World;
using ardo_define;

namespace Ardo.Auto;

// One quest after the other, until the player wants something else.
public sealed partial class AutoPlayManager
{
    /// <summary>Seconds without anything to see or hear, after which the next thing begins.</summary>
    const float GO_ON = 1;

    /// <summary>Seconds after which a window that nobody touches is closed, and a question that came unasked. What the player has touched is his.</summary>
    const float LEFT_TIME = 45, ASKED_TIME = 12, HIS_TIME = 300;

    /// <summary>Whatever opens this soon after a touch or a key was opened by the player.</summary>
    const float JUST_NOW = 0.5f;

    /// <summary>Seconds between two looks at the draughts.</summary>
    const float DRAUGHT_TIME = 10;

    /// <summary>A quest that ends so often without a step forward needs the player.</summary>
    const int MOST_AGAIN = 3;

    const int NEEDS_PLAYER = 84940, GOES_ON = 84966;

    readonly AutoReader m_reader = new();

    /// <summary>Nobody speaks to who is being bitten, so that comes to an end first.</summary>
    readonly AutoUnitAction m_defence = new();

    bool m_bFollows;

    /// <summary>It only fights until the next quest can begin.</summary>
    bool m_bGrows;

    /// <summary>It takes part in what has broken out, and in nothing else.</summary>
    bool m_bBrokeOut;

    /// <summary>What the player has read about it already.</summary>
    readonly HashSet<int> m_told = [];

    float m_fIdle, m_fLeft, m_fLook, m_fDraught, m_fAway;
    int m_nAgain, m_nAsked;
    (int Quest, int Done) m_last;

    /// <summary>Since the player has touched anything.</summary>
    internal float SecondsAway => m_fAway;

    static QuestHandler Quests => QuestManager.Instance.GetQuestHandler;

    /// <summary>Quests are followed, though somebody may be talking just now.</summary>
    public bool IsAutoQuest() => m_bFollows;

    /// <summary>The quest controller follows this one.</summary>
    public bool IsAutoQuest(int nQuestMetaId) => nQuestMetaId != 0 && AutoQuestMetaId == nQuestMetaId;

    /// <summary>
    /// Follows the first quest on the board for which the character can do something by itself; while the story waits for a level, it fights until then.
    /// False without either, and in a run.
    /// </summary>
    public bool PlayQuest()
    {
        if (!World.IsFieldOrTown || DataManager.Instance.Access<FieldPvp>().IsPvpPC) return false;
        m_bBrokeOut = false;
        return NextQuest() is { } next ? PlayAuto(new QuestControllerData(next.MetaId))
            : QuestHandler.MainQuestInfo is { WaitLevelUp: true } && UnitManager.Instance?.PC is { } pc && Grow(pc);
    }

    /// <summary>The player wants no more of it.</summary>
    public void StopQuest()
    {
        Forget();
        StopAuto(bSave: false);
        (m_bFollows, m_pControllerData) = (false, null);
        SendChanged();
    }

    /// <summary>The player leads the character for a moment. The first time he reads that it goes on by itself, and how that ends.</summary>
    public void GiveWay()
    {
        if (IsAuto && !IsApproach) Tell(GOES_ON);
        SetAutoPause();
    }

    /// <summary>What is left to do wants the player's own hands.</summary>
    internal void LeaveToPlayer()
    {
        StopQuest();
        (m_nAgain, m_last) = (0, default);
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NEEDS_PLAYER));
    }

    void Tell(int text)
    {
        if (m_told.Add(text)) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(text));
    }

    /// <summary>Fights whoever is a match for the character, until the next quest can begin.</summary>
    public void Hunt()
    {
        if (UnitManager.Instance?.PC is { } pc) Grow(pc);
    }

    static bool IsOutbreak(int quest) => MetaTable.Instance.Get<quest_meta.quest_data>(quest)?.Type == QuestType_e.Outbreak;

    static bool IsOver(int quest) =>
        quest != 0 && (QuestManager.IsReward(quest) || DataManager.Instance.Access<Quest>().GetQuestInfo(quest) is null or { IsComplete: true });

    /// <summary>What a place asks of whoever comes by ends for him who goes on, so it is done first.</summary>
    Quest.QuestElement? NextQuest() =>
        GameBoardQuest.GetQuests()
            .OrderByDescending(quest => quest.QuestType == QuestType_e.Local && !DataManager.Instance.Access<SystemOption>().IsLocalQuestSkip)
            .FirstOrDefault(quest => quest is { StartQuest: true, WaitLevelUp: false, IsComplete: false }
        && (!m_bBrokeOut || quest.QuestType == QuestType_e.Outbreak)
        && !IsTooHard(quest.MetaId)
        && AutoQuestController.GetPossibleState(quest) is { } aim && AutoQuestController.IsAbleTo(aim.Category));

    /// <summary>Something is shown, said or loaded.</summary>
    static bool IsBusy() =>
        UIManager.Instance is not { } ui || ui.IsOpenMenu() || ui.IsOpenPopup() || IsOpen(eUI_TYPE.Dialog) || IsOpen(eUI_TYPE.NpcQuestDialog)
        || IsOpen(eUI_TYPE.QuestReward) || IsOpen(eUI_TYPE.FadeScreen) || CameraHandler.Instance is { IsNpcTalkState: true } or { isPlayCutScene: true }
        || GameManager.Instance is { p_LoadedState: not GameManager.LOAD_STATE.LOAD_COMPLETE }
        || Quests.IsTold();

    /// <summary>The player has asked what would make the character stronger, and looks at it.</summary>
    static bool SeeksHelp() => IsOpen(eUI_TYPE.GuideGrowUp) || UIManager.Instance?.IsOpenMenu() == true;

    void Follow(PCController pc)
    {
        if (m_bFell && SeeksHelp()) CloseLeft();
        m_fAway = Input.Touches.Count > 0 || Input.AnyKey ? 0 : m_fAway + Clock.RealDelta;
        bool rises = Rise(pc);
        if (!rises) WatchHands(pc);
        // Under the resting screen nobody else would listen, either, nor when he has gone while the game waited for him.
        if (!rises && (m_bFollows || IsOpen(eUI_TYPE.SleepMode) || (IsHeld && m_fAway > HIS_TIME))) m_reader.Update();
        if (!rises && (m_bFollows || IsHeld || IsOpen(eUI_TYPE.SleepMode))) CloseLeft();
        // Whoever only looks at something is no easy prey.
        if (IsHeld && IsOpened()) Defend(pc);
        else if (rises || !m_bFollows) m_defence.ChangeAction(null);
        if (rises || !m_bFollows) return;
        LayBestDraught(pc);
        if (m_bGrows && Current is not null && (m_fLook += Clock.Delta) > GO_ON) EndGrowing();
        if (Defend(pc) || (Current is not null && !m_bGrows) || IsBusy()) m_fIdle = 0;
        else if ((m_fIdle += Clock.Delta) > GO_ON) GoOn(pc);
    }

    /// <summary>Whoever has grown drinks something stronger, as soon as the bag holds it.</summary>
    void LayBestDraught(PCController pc)
    {
        if ((m_fDraught += Clock.Delta) < DRAUGHT_TIME) return;
        m_fDraught = 0;
        InventoryManager.LayBestDraught(pc.p_UnitData.Level);
    }

    /// <summary>
    /// A window that nobody touches any more would hold everything up. Talks turn their own pages, and whoever waits for an answer says how long.
    /// </summary>
    void CloseLeft()
    {
        if (UIManager.Instance is not { } ui) return;
        bool menu = ui.IsOpenMenu(), open = (menu || ui.IsOpenPopup()) && !IsOpen(eUI_TYPE.Dialog) && !IsOpen(eUI_TYPE.NpcQuestDialog)
            && !IsOpen(eUI_TYPE.DungeonReady);
        m_fLeft = open && m_fAway > 0 ? m_fLeft + Clock.RealDelta : 0;
        if (m_fLeft < (IsHeld ? HIS_TIME : menu || IsOpen(eUI_TYPE.GuideGrowUp) ? LEFT_TIME : ASKED_TIME)) return;
        m_fLeft = 0;
        if (menu) ui.UICloseAllMenu();
        else ui.UIBackMenu();
    }

    bool Defend(PCController pc)
    {
        if (Current is not null || IsOpen(eUI_TYPE.Dialog) || InputManager.Instance?.canInputMoveStop() == false) m_defence.ChangeAction(null);
        else if (m_defence.IsAction(eACTION.None) && pc.p_TargetProcessor.CheckAttackMonsterID()) m_defence.ChangeAction(new AutoActionBattle());
        m_defence.Update(pc);
        return !m_defence.IsAction(eACTION.None);
    }

    void GoOn(PCController pc)
    {
        m_fIdle = 0;
        Quest.QuestElement? story = QuestHandler.MainQuestInfo, next = NextQuest();
        // It has several parts, and chests at its end.
        if (next is null && m_bBrokeOut)
        {
            if (!QuestManager.IsOutBreakQuset) StopQuest();
            return;
        }
        if (next is null && story is not null && (story.WaitLevelUp || IsTooHard(story.MetaId)) && ((m_bGrows && Current is not null) || Grow(pc))) return;
        (int Quest, int Done) now = next is null ? default : (next.MetaId, next.StateCollect.Sum(state => state.Count));
        m_nAgain = now == m_last ? m_nAgain + 1 : 0;
        m_last = now;
        if (next is not null && m_nAgain < MOST_AGAIN && PlayAuto(new QuestControllerData(next.MetaId))) return;
        // What has a window is begun there by the player, and goes on once he has closed it.
        if (next is null && story is not null && m_nAsked != story.MetaId && QuestFunc.ExcuteShortcut(story))
        {
            m_nAsked = story.MetaId;
            return;
        }
        if ((next ?? story) is not null) LeaveToPlayer();
        else StopQuest();
    }

    /// <summary>Nobody would tell the next part to who seeks one fight after the other.</summary>
    void EndGrowing()
    {
        m_fLook = 0;
        if (NextQuest() is null) return;
        m_bGrows = false;
        Current?.EndAuto();
    }

    /// <summary>The story waits for a stronger character, which meanwhile fights whoever is as strong as it is.</summary>
    bool Grow(PCController pc)
    {
        if (AutoHaunts.ForLevel(pc.p_UnitData.Level) is not var (zone, spawner)) return false;
        Vector3 place = new((float)spawner.X, (float)spawner.Y, (float)spawner.Z);
        return m_bFollows = m_bGrows = PlayAuto(new RepeatBattleControllerData(zone, place, spawner.Unit_meta_id, spawner, (float)spawner.Radius));
    }
}
