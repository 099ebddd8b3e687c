using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Ui;
using Ardo.World;
using ardo_define;

namespace Ardo.Auto;

// One quest after the other, until the player wants something else.
public sealed partial class AutoPlayManager
{
    /// <summary>Seconds between two looks at the draughts.</summary>
    const float DRAUGHT_TIME = 10;

    /// <summary>A quest that ends so often without a step forward needs the player.</summary>
    const int MOST_AGAIN = 3;

    /// <summary>So many draughts may a hunt cost on one level: the others are for great foes.</summary>
    const int MOST_DRAUGHTS = 10;

    const int NEEDS_PLAYER = 84940, NO_ROOM = 84970;

    readonly AutoDialogue m_reader = new();

    float m_fDraught;
    int m_nAgain, m_nAsked;

    (int Quest, int Done) m_last;

    /// <summary>How many draughts he had drunk when the hunt, or his level, began.</summary>
    (int Level, int Draughts) m_hunt;

    /// <summary>The quest that the player has chosen himself, as long as there is something to do for it; else 0.</summary>
    int Chosen => m_plan is { Chosen: var quest } && !IsOver(quest) ? quest : 0;

    static bool StoryWaits => QuestHandler.MainQuestInfo is { } story && (story.WaitLevelUp || Instance.m_delay.IsDelayed(story.MetaId));

    /// <summary>
    /// Follows the first quest on the board for which the character can do something by itself; while the story waits for a level, it fights until then.
    /// False without either, and in a run.
    /// </summary>
    public bool PlayQuest()
    {
        if (!World.IsFieldOrTown || IsDuel) return false;
        m_delay.QuestRequests++;
        return NextQuest() is { } next ? Follow(next.MetaId, chosen: 0)
            : QuestHandler.MainQuestInfo is { WaitLevelUp: true } && UnitManager.Instance?.PC is { } pc && Grow(pc);
    }

    /// <summary>The story, or somebody on the way, leads on. What the player has chosen himself goes on before that, and after what a place asks.</summary>
    public void ContinueQuests(int nQuestMetaId)
    {
        bool isOfPlace = MetaTable.Instance.Get<quest_meta.quest_data>(nQuestMetaId)?.Type == QuestType_e.Local;
        if (!isOfPlace && (Chosen != 0 || m_delay.IsDelayed(nQuestMetaId))) nQuestMetaId = NextQuest()?.MetaId ?? 0;
        // Whoever has nothing to follow yet grows.
        if (nQuestMetaId != 0 && HasLeftPart()) Follow(nQuestMetaId, Chosen);
    }

    /// <summary>Fights whoever is a match for the character, until the next quest can begin. Whoever would leave a great part for that is asked.</summary>
    public void Hunt()
    {
        if (QuestManager.IsPhaseQuest) QuestManager.CheckExitQuestAsk(Begin);
        else Begin();

        void Begin()
        {
            if (UnitManager.Instance?.PC is { } pc) Grow(pc);
        }
    }

    /// <summary>What is left to do wants the player's own hands.</summary>
    internal void LeaveToPlayer()
    {
        StopQuest();
        (m_nAgain, m_last) = (0, default);
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NEEDS_PLAYER));
    }

    /// <summary>
    /// Whether the character begins a part of the story that asks for it. What is too hard, comes too early or finds no room has to wait, and it
    /// hunts on.
    /// </summary>
    internal bool AcceptsQuest(MainQuestAskUI ask)
    {
        if (!IsAutoQuest() || (Chosen != 0 && Chosen != ask.MetaId) || m_delay.IsDelayed(ask.MetaId)) return false;
        if (ask.m_btnAccept is not { Active: true, DisabledReason: "" }) m_delay.DelayUntilStronger(ask.MetaId);
        else if (InventoryManager.Instance.IsInventoryFull())
        {
            m_delay.Delay(ask.MetaId, static () => !InventoryManager.Instance.IsInventoryFull());
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NO_ROOM));
        }
        else
        {
            // Each attempt counts for itself; falls are counted elsewhere.
            (m_nAgain, m_last) = (0, default);
            return true;
        }
        return false;
    }

    /// <summary>The player begins a part of the story, also one that had to wait: he wants no other walk, fight or errand any more.</summary>
    public void BeginStory(int nQuestMetaId)
    {
        m_delay.End(nQuestMetaId);
        if (m_plan is { Continues: false }) StopQuest();
        else if (m_plan is { } plan) m_plan = plan with { Chosen = 0 };
    }

    /// <summary>The player wants to be stronger for this part of the story: it waits until he is, or wants it all the same.</summary>
    internal void LevelUpFor(int nQuestMetaId) => m_delay.DelayUntilStronger(nQuestMetaId);

    /// <summary>The player doesn't want to begin this part of the story for now. A plan that is for something else goes on.</summary>
    internal void DeclineQuest(int nQuestMetaId)
    {
        if (m_plan is { Aim: eAUTO_GOAL.Quests } && (Chosen == 0 || Chosen == nQuestMetaId)) Decline();
        else LevelUpFor(nQuestMetaId);
    }

    /// <summary>What the game begins to follow isn't the player's wish.</summary>
    bool Follow(int quest, int chosen)
    {
        int wishes = m_delay.QuestRequests;
        bool begun = PlayAuto(new QuestControllerData(quest));
        if (begun && m_plan is { } plan) m_plan = plan with { Chosen = chosen };
        m_delay.QuestRequests = wishes;
        return begun;
    }

    /// <summary>What a place asks of whoever comes by ends for him who goes on, so it is done first; then comes what the player has chosen.</summary>
    Quest.QuestElement? NextQuest(eAUTO_GOAL aim = eAUTO_GOAL.Quests)
    {
        bool passesBy = DataManager.Instance.Access<SystemOption>().IsLocalQuestSkip || QuestManager.IsDefending(0);
        return GameBoardQuest.GetQuests()
            .OrderByDescending(quest => quest.QuestType == QuestType_e.Local && !passesBy)
            .ThenByDescending(quest => quest.MetaId == m_plan?.Chosen)
            .FirstOrDefault(quest => quest is { StartQuest: true, WaitLevelUp: false }
                && (aim != eAUTO_GOAL.Outbreak || quest.QuestType == QuestType_e.Outbreak)
                && !m_delay.IsDelayed(quest.MetaId)
                && (IsRewardToFetch(quest.MetaId) || (!quest.IsComplete
                    && AutoQuestController.GetPossibleState(quest) is { } state && AutoQuestController.IsAbleTo(state.Category))));
    }

    /// <summary>The reward of an evening waits for the player in Maribel's window; all other rewards come to the player.</summary>
    internal static bool IsRewardToFetch(int quest) =>
        MetaTable.Instance.Get<quest_meta.quest_data>(quest)?.Type == QuestType_e.Maribel && QuestManager.IsReward(quest);

    /// <summary>Reads and tidies up for who only looks on.</summary>
    void HelpOut(PCController pc)
    {
        if (m_wait == eAUTO_WAIT.Fall && !IdleWindowCloser.IsOpen(eUI_TYPE.Dialog))
        {
            if (IdleWindowCloser.IsHelpOpen) m_windows.CloseAbandoned(areHis: false);
            return;
        }
        bool follows = IsAutoQuest(), looksOn = follows || IdleWindowCloser.IsOpen(eUI_TYPE.SleepMode);
        bool waits = m_wait is eAUTO_WAIT.Hands or eAUTO_WAIT.Talk;
        // Nor would he listen when he has gone while the game waited for him.
        if (looksOn || (waits && SecondsAway > IdleWindowCloser.HIS_TIME)) m_reader.Update();
        // The story's question has come unasked, also to whoever only walks by.
        bool areHis = waits && !follows && !IdleWindowCloser.IsOpen(eUI_TYPE.QuestMainAsk);
        if ((looksOn || waits) && m_windows.CloseAbandoned(areHis) && m_bLeaves)
        {
            // Nor has he said that he wants to leave.
            m_bLeaves = false;
            EndRun();
        }
        if (!follows || (m_fDraught += Clock.Delta) < DRAUGHT_TIME) return;
        // Whoever has grown drinks something stronger, as soon as the bag holds it.
        m_fDraught = 0;
        InventoryManager.LayBestDraught(pc.p_UnitData.Level);
        SpareDraughts(pc);
    }

    /// <summary>Whoever hunts to grow, and lives on draughts, looks for weaker foes.</summary>
    void SpareDraughts(PCController pc)
    {
        if (m_wait != eAUTO_WAIT.None || m_plan is not { Aim: eAUTO_GOAL.Growth, Run: RepeatBattleControllerData hunt }) return;
        int level = pc.p_UnitData.Level, drunk = InventoryManager.Instance.DraughtsDrunk;
        if (m_hunt.Level != level) m_hunt = (level, drunk);
        if (drunk - m_hunt.Draughts < MOST_DRAUGHTS) return;
        m_delay.LowerMonsterLevel(MetaTable.Instance.Get<unit_meta.unit_data>(hunt.TargetMetaId)?.Level ?? level);
        Grow(pc);
    }

    /// <summary>
    /// Whoever gives up a great part of the story leaves it first, whatever he does next: nobody else is there, and each way out would ask about it.
    /// False until the server has answered.
    /// </summary>
    static bool HasLeftPart()
    {
        if (!StoryWaits || !QuestManager.IsPhaseQuest) return true;
        if (!QuestManager.Instance.IsWaitGiveUpPackget) NetworkManager.Instance?.cq_quest_giveup(QuestHandler.MainQuestInfo!.MetaId);
        return false;
    }

    /// <summary>
    /// Leads to the person who holds the reward of the evening that the character has followed, once the fight is over. The player takes it in her
    /// window, and the next quest follows.
    /// </summary>
    void FetchReward(PCController pc)
    {
        if (m_plan is not { Interruption: null, Run: QuestControllerData { QuestMetaID: var quest } } plan || Current is null || IsPause || pc.IsBattle) return;
        if (!IsRewardToFetch(quest) || MetaTable.Instance.Get<quest_meta.quest_data>(quest) is not { } row) return;
        // A player who leaves the reward there is led to it again only when he asks for quests.
        int wishes = m_delay.QuestRequests;
        m_delay.Delay(quest, () => m_delay.QuestRequests > wishes || !QuestManager.IsReward(quest));
        Play(pc, plan with { Run = new ApproachContollerData(row.Unit_meta_id, row.StartZone, eAPPROACH_TYPE.MaribelMove, quest) });
    }

    void ChooseNext(PCController pc, AutoPlan plan)
    {
        if (!HasLeftPart()) return;
        Quest.QuestElement? story = QuestHandler.MainQuestInfo, next = NextQuest(plan.Aim);
        // It has several parts, and chests at its end.
        if (next is null && plan.Aim == eAUTO_GOAL.Outbreak)
        {
            if (!QuestManager.IsOutBreakQuset) StopQuest();
            return;
        }
        if (next is null && StoryWaits && Grow(pc)) return;
        (int Quest, int Done) now = next is null ? default : (next.MetaId, next.StateCollect.Sum(state => state.Count));
        m_nAgain = now == m_last ? m_nAgain + 1 : 0;
        m_last = now;
        if (next is not null && m_nAgain < MOST_AGAIN && new QuestControllerData(next.MetaId) is var run && CanPlay(pc, run)
            && Play(pc, plan with { Aim = plan.Aim == eAUTO_GOAL.Outbreak ? plan.Aim : eAUTO_GOAL.Quests, Run = run })) return;
        // What has a window is begun there by the player, and goes on once he has closed it.
        if (next is null && story is not null && m_nAsked != story.MetaId && QuestFunc.ExcuteShortcut(story))
        {
            m_nAsked = story.MetaId;
            return;
        }
        if ((next ?? story) is not null) LeaveToPlayer();
        else StopQuest();
    }

    /// <summary>The story waits for a stronger character, which meanwhile fights whoever is as strong as it is.</summary>
    bool Grow(PCController pc)
    {
        if (AutoHuntingGrounds.ForLevel(m_delay.MaxMonsterLevel) is not var (zone, spawner)) return false;
        Vector3 place = new((float)spawner.X, (float)spawner.Y, (float)spawner.Z);
        RepeatBattleControllerData hunt = new(zone, place, spawner.Unit_meta_id, spawner, (float)spawner.Radius);
        if (!CanPlay(pc, hunt)) return false;
        m_wait = eAUTO_WAIT.None;
        m_listHands.Clear();
        // Whoever has grown tries anew.
        (m_nAgain, m_last, m_hunt) = (0, default, default);
        return Play(pc, new(StoryWaits ? eAUTO_GOAL.Growth : eAUTO_GOAL.Once, hunt) { Chosen = m_plan?.Chosen ?? 0 });
    }

    /// <summary>Nobody would tell the next part to who seeks one fight after the other.</summary>
    void EndGrowing()
    {
        m_fIdle = 0;
        if (!StoryWaits || NextQuest() is not null) EndRun();
    }
}
