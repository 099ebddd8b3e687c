using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Ui;
using Ardo.World;
using ardo_define;

namespace Ardo.Auto;

// Follows one quest after the other until the player does something else.
public sealed partial class AutoPlayManager
{
    /// <summary>Seconds between two checks of the equipped potion.</summary>
    const float POTION_CHECK_SECONDS = 10;

    /// <summary>Number of attempts without progress after which a quest is left to the player.</summary>
    const int MAX_QUEST_RETRIES = 3;

    /// <summary>Seconds for which a quest is delayed if it can't be continued while the player is away.</summary>
    const float TRIES_AGAIN = 300;

    const int NEEDS_PLAYER = 84940, NO_ROOM = 84970;

    readonly AutoDialogue m_reader = new();

    float m_fDraught;

    /// <summary>The last quest whose window automatic play has opened while the player was there.</summary>
    int m_nAsked;

    /// <summary>The quest that the player has chosen; 0 if there is none, or nothing is left to do for it.</summary>
    int Chosen => m_plan is { Chosen: var quest } && !IsOver(quest) ? quest : 0;

    static bool StoryWaits => QuestHandler.MainQuestInfo is { } story && (story.WaitLevelUp || Instance.m_delay.IsDelayed(story.MetaId));

    /// <summary>Whether the story has to wait or is over. Without another quest to follow, the character then hunts monsters.</summary>
    static bool IsStoryPaused => StoryWaits || QuestHandler.IsEnd(QuestHandler.GetFirstQuestByType(QuestType_e.Main)?.MetaData);

    /// <summary>
    /// Follows the first quest in the list for which automatic play can do something. If the story has to wait or is over, the character hunts monsters
    /// instead. If the story continues in a window, opens that window first. Returns false if nothing of this is possible, or in a dungeon.
    /// </summary>
    public bool PlayQuest()
    {
        if (!World.IsFieldOrTown || IsDuel) return false;
        m_delay.QuestRequests++;
        if (UnitManager.Instance?.PC is not { } pc) return false;
        if (NextQuest() is { } next) return Follow(pc, new(eAUTO_GOAL.Quests), next.MetaId);
        // In an instanced part of the story there are no monsters to hunt.
        if (IsStoryPaused) return !QuestManager.IsPhaseQuest && Grow(pc);
        bool isInWindow = QuestHandler.MainQuestInfo is { } story && QuestFunc.GoesOnInWindow(story);
        if (!isInWindow && !QuestManager.Instance.GetQuestHandler.HasPendingDialog()) return false;
        // The next quest is chosen after the NPC's thanks, or when the player has closed the window in which the story continues.
        (m_plan, m_nAsked) = (new(eAUTO_GOAL.Quests), 0);
        // Without an activity yet, the plan has to be updated all the same.
        m_autoObject ??= MakeObject();
        GoOn(pc);
        SendChanged();
        return true;
    }

    /// <summary>Follows a local quest that has just started, before the character leaves its area. Afterwards the plan continues.</summary>
    public void FollowLocalQuest(int nQuestMetaId)
    {
        if (m_plan is { } plan && UnitManager.Instance?.PC is { } pc) Follow(pc, new(plan.Aim) { Chosen = Chosen }, nQuestMetaId);
    }

    /// <summary>
    /// Hunts monsters of the character's level until the next story quest is available. If the player is in an instanced part of the story, asks first whether
    /// to leave it.
    /// </summary>
    public void Hunt()
    {
        if (QuestManager.IsPhaseQuest) QuestManager.CheckExitQuestAsk(Begin);
        else Begin();

        void Begin()
        {
            if (UnitManager.Instance?.PC is { } pc) Grow(pc);
        }
    }

    /// <summary>
    /// Leaves a quest to the player, because what is left to do has to be done by hand. Automatic play ends with his next input; if he is away, it continues
    /// with other quests.
    /// </summary>
    internal void LeaveToPlayer()
    {
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NEEDS_PLAYER));
        (int quest, int wishes) = (AutoQuestMetaId, m_delay.QuestRequests);
        if (quest != 0) m_delay.Delay(quest, () => m_delay.QuestRequests > wishes);
        if (m_plan is { Continues: true } && !(quest == 0 && IsPlayerAway)) WaitForChoice();
        else StopQuest();
    }

    /// <summary>Ends the current activity and lets the player choose what comes next. If he is away, other quests follow.</summary>
    /// <param name="atLeast">Seconds until other quests follow, even if the last input is longer ago.</param>
    void WaitForChoice(float atLeast = 0)
    {
        Halt();
        Wait(eAUTO_WAIT.PlayerControl);
        double earliest = Clock.RealTime + atLeast;
        m_plan = m_plan! with
        {
            Aim = eAUTO_GOAL.Quests, Run = null, Interruption = null, Chosen = 0, Followed = false, Until = [() => Clock.RealTime > earliest],
            AwaitsChoice = true,
        };
        SendChanged();
    }

    /// <summary>
    /// Whether automatic play accepts a story quest. Quests that are too difficult, not available yet, or blocked by a full inventory are delayed, and the
    /// character continues hunting.
    /// </summary>
    internal bool AcceptsQuest(MainQuestAskUI ask)
    {
        if (!IsAutoQuest() || (Chosen != 0 && Chosen != ask.MetaId) || m_delay.IsDelayed(ask.MetaId)) return false;
        if (!ask.CanAccept) m_delay.DelayUntilStronger(ask.MetaId);
        else if (InventoryManager.Instance.IsInventoryFull()) DelayUntilRoom(ask.MetaId);
        else return true;
        return false;
    }

    /// <summary>Delays a quest until there is room in the inventory.</summary>
    internal void DelayUntilRoom(int nQuestMetaId)
    {
        m_delay.Delay(nQuestMetaId, static () => !InventoryManager.Instance.IsInventoryFull());
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NO_ROOM));
    }

    /// <summary>
    /// Called when the player starts a story quest by hand. Ends the quest's delay, and ends automatic play unless it continues with other quests.
    /// </summary>
    public void BeginStory(int nQuestMetaId)
    {
        m_delay.End(nQuestMetaId);
        if (m_plan is { Continues: false }) StopQuest();
        else if (m_plan is { } plan) m_plan = plan with { Chosen = 0 };
    }

    /// <summary>Called when an outbreak is over. If the player has chosen its quest, he also chooses what comes next; otherwise other quests follow.</summary>
    internal void EndOutbreak(int nQuestMetaId)
    {
        if (!IsAutoQuest(nQuestMetaId)) return;
        if (m_plan is { Aim: eAUTO_GOAL.Quests }) EndRun();
        else WaitForChoice();
    }

    /// <summary>Delays a story quest until the character is stronger or the player asks for it again.</summary>
    internal void LevelUpFor(int nQuestMetaId) => m_delay.DelayUntilStronger(nQuestMetaId);

    /// <summary>
    /// Called when the player declines a story quest. Ends the current activity if the plan would have continued with this quest; otherwise only delays the
    /// quest.
    /// </summary>
    internal void DeclineQuest(int nQuestMetaId)
    {
        if (m_plan is { Aim: eAUTO_GOAL.Quests } && (Chosen == 0 || Chosen == nQuestMetaId)) Decline();
        else LevelUpFor(nQuestMetaId);
    }

    /// <summary>Follows a quest as the next activity of a plan.</summary>
    bool Follow(PCController pc, AutoPlan plan, int quest)
    {
        QuestControllerData run = new(quest);
        if (!CanPlay(pc, run)) return false;
        IsNoneAutoSkill = false;
        return Play(pc, plan with { Aim = plan.Aim == eAUTO_GOAL.Outbreak ? plan.Aim : eAUTO_GOAL.Quests, Run = run });
    }

    /// <summary>
    /// Returns the next quest to follow: local quests first, since they end when the player leaves the area, then the one that the player has chosen.
    /// </summary>
    Quest.QuestElement? NextQuest(eAUTO_GOAL aim = eAUTO_GOAL.Quests)
    {
        bool passesBy = DataManager.Instance.Access<SystemOption>().IsLocalQuestSkip || QuestManager.IsDefending(0);
        return GameBoardQuest.GetQuests()
            .OrderByDescending(quest => quest.QuestType == QuestType_e.Local && !passesBy)
            .ThenByDescending(quest => quest.MetaId == m_plan?.Chosen)
            .ThenBy(DistanceOf)
            .FirstOrDefault(quest => (aim != eAUTO_GOAL.Outbreak || quest.QuestType == QuestType_e.Outbreak)
                && !m_delay.IsDelayed(quest.MetaId) && IsToDo(quest, isChosen: quest.MetaId == m_plan?.Chosen));
    }

    /// <summary>
    /// Returns how far away an errand is, so that the nearest one is done first. Quests of other types come before all errands, and those of other zones last.
    /// </summary>
    static float DistanceOf(Quest.QuestElement quest) => !quest.QuestType.IsErrand ? -1
        : IsHere(QuestManager.GoalZoneOf(quest)) && UnitManager.Instance?.PC is { } pc
            ? WalkPath.Distance(pc.p_Transform.Position, QuestManager.GetAutoQuestLocation(quest.MetaId).AsVector3()) : float.MaxValue;

    /// <summary>Whether automatic play can do something for a quest. Some quests are only followed if the player has chosen them.</summary>
    static bool IsToDo(Quest.QuestElement quest, bool isChosen)
    {
        if (quest is not { StartQuest: true, WaitLevelUp: false }) return false;
        if (!isChosen && quest.QuestType == QuestType_e.Local && DataManager.Instance.Access<SystemOption>().IsLocalQuestSkip) return false;
        // Only the player can restart a failed quest without a retry type.
        if (!isChosen && quest is { Fail: true, MetaData.Retry_type: 0 }) return false;
        if (IsRewardToFetch(quest.MetaId)) return true;
        if (quest.IsComplete || QuestAims.GetPossibleState(quest) is not { } state || !AutoQuestController.IsAbleTo(state.Category)) return false;
        // Automatic play can't fish, so only a quest that the player has chosen leads to the water.
        return isChosen || !QuestAims.IsWater(QuestAims.WantedNow(quest, state).FirstOrDefault());
    }

    /// <summary>Whether the reward of a quest has to be taken in Maribel's window. All other rewards are given automatically.</summary>
    internal static bool IsRewardToFetch(int quest) =>
        MetaTable.Instance.Get<quest_meta.quest_data>(quest)?.Type == QuestType_e.Maribel && QuestManager.IsReward(quest);

    /// <summary>Turns the pages of dialogues and closes forgotten windows for a player who is only watching.</summary>
    void HelpOut()
    {
        if (m_plan is { Wait: eAUTO_WAIT.Death } && !IdleWindowCloser.IsOpen(eUI_TYPE.Dialog))
        {
            if (IdleWindowCloser.IsHelpOpen) m_windows.CloseAbandoned();
            return;
        }
        bool looksOn = IsAutoQuest() || IdleWindowCloser.IsOpen(eUI_TYPE.SleepMode);
        bool waits = m_plan is { Wait: eAUTO_WAIT.PlayerControl or eAUTO_WAIT.Dialogue };
        // Dialogues also continue if the player has left the computer while the game was waiting, or while the character only fought.
        if (looksOn || ((waits || (IsAuto && IdleWindowCloser.IsOpen(eUI_TYPE.Dialog))) && m_windows.AreLeft)) m_reader.Update();
        // Without a plan, as is possible in sleep mode, an open window doesn't stop anything, so it stays open.
        if (m_plan is not { } plan || !(looksOn || waits || plan.Followed) || !m_windows.CloseAbandoned()) return;
        // The closed window may have been the question whether to leave a quest for a journey. Without an answer the journey is cancelled.
        if (m_bLeaves) EndRun();
        // It may also have been the window in which the story goes on. Nobody has seen it, so it opens again when the player is back.
        else if (plan.Doing is null && IsPlayerAway) m_nAsked = 0;
    }

    /// <summary>
    /// Equips better potions, and hunts weaker monsters if the hunt uses up too many while the story waits for a higher level. After the story there is no
    /// limit: a level takes hours, and the monsters would get weaker and weaker.
    /// </summary>
    void CheckPotions(PCController pc)
    {
        // Without a quest to follow, the character uses the potions that the player has chosen, and others only when these have run out.
        if (!IsAutoQuest() && !(IsAuto && DataManager.Instance.Access<QuickSlot>().RanOut)) return;
        if ((m_fDraught += Clock.Delta) < POTION_CHECK_SECONDS) return;
        m_fDraught = 0;
        // After a level-up the character can use stronger potions, as soon as the inventory contains them.
        InventoryManager.EquipBestPotion(pc.p_UnitData.Level);
        if (StoryWaits && m_plan is { Aim: eAUTO_GOAL.Growth, Wait: eAUTO_WAIT.None, Run: RepeatBattleControllerData hunt }
            && m_delay.CountPotions(hunt.TargetMetaId)) Grow(pc);
    }

    /// <summary>
    /// If the story has to wait, leaves its instanced part, where there are no monsters to hunt. Gives up the quest for this, because every exit would ask for
    /// a confirmation. Returns false until the server has answered.
    /// </summary>
    static bool HasLeftPart()
    {
        if (!StoryWaits || !QuestManager.IsPhaseQuest) return true;
        if (!QuestManager.Instance.IsWaitGiveUpPackget) NetworkManager.Instance?.cq_quest_giveup(QuestHandler.MainQuestInfo!.MetaId);
        return false;
    }

    /// <summary>
    /// Walks to the NPC Maribel when one of her quests is done and the fight is over, since the reward of her quests has to be taken in her window. The next
    /// quest follows afterwards.
    /// </summary>
    void FetchReward(PCController pc)
    {
        if (m_plan is not { Interruption: null, Run: QuestControllerData { QuestMetaID: var quest } } plan || Current is null || IsPause || pc.IsBattle) return;
        if (!IsRewardToFetch(quest) || MetaTable.Instance.Get<quest_meta.quest_data>(quest) is not { } row) return;
        // If the player doesn't take the reward from Maribel, the character only walks to her again when the player asks for quests.
        int wishes = m_delay.QuestRequests;
        m_delay.Delay(quest, () => m_delay.QuestRequests > wishes || !QuestManager.IsReward(quest));
        Play(pc, plan with { Run = new ApproachContollerData(row.Unit_meta_id, row.StartZone, eAPPROACH_TYPE.MaribelMove, quest) });
    }

    /// <summary>
    /// Whether a quest outside of the story is over and has no reward left to fetch. If the player had chosen it, automatic play waits for the player's next
    /// choice.
    /// </summary>
    bool IsErrandDone(int quest) => IsOver(quest) && !(IsRewardToFetch(quest) && !m_delay.IsDelayed(quest))
        && MetaTable.Instance.Get<quest_meta.quest_data>(quest)?.Type.IsErrand == true;

    /// <summary>Starts what follows in the plan: the next quest, or else a hunt.</summary>
    void ChooseNext(PCController pc, AutoPlan plan)
    {
        if (IsErrandDone(plan.Chosen))
        {
            if (!IsPlayerAway)
            {
                WaitForChoice();
                return;
            }
            m_plan = plan = plan with { Chosen = 0 };
        }
        if (!HasLeftPart()) return;
        Quest.QuestElement? next = NextQuest(plan.Aim), story = QuestHandler.MainQuestInfo;
        if (next is null && plan.Aim == eAUTO_GOAL.Outbreak)
        {
            // An outbreak has several parts, and treasure chests at its end, so the plan continues even while there is no quest to follow.
            if (!QuestManager.IsOutBreakQuset) WaitForChoice();
            return;
        }
        // Only local quests, outbreaks and the player's own choice come before the story.
        bool isStorysTurn = next is null or { QuestType: not (QuestType_e.Main or QuestType_e.Local or QuestType_e.Outbreak) } && next?.MetaId != plan.Chosen;
        if (isStorysTurn && OpenStoryWindow()) return;
        if (next is not null)
        {
            TryQuest(pc, plan, next);
            return;
        }
        // The story continues in a window that opens later. Until then, the character hunts.
        if (story is not null && story.MetaId != m_nAsked && QuestFunc.GoesOnInWindow(story) && WindowWaits(story))
            m_delay.Delay(story.MetaId, () => !WindowWaits(story));
        // The player has already seen the window, or the story continues somewhere else by hand, and nobody is there.
        else if (story is not null && (QuestFunc.GoesOnInWindow(story) || (IsPlayerAway && !QuestManager.IsPhaseQuest))) LevelUpFor(story.MetaId);
        if (IsStoryPaused && Grow(pc)) return;
        if (story is null) StopQuest();
        else LeaveToPlayer();
    }

    /// <summary>Opens the window in which the current story quest is done, but only once. Automatic play continues when the window has been closed.</summary>
    bool OpenStoryWindow()
    {
        if (StoryWaits || QuestHandler.MainQuestInfo is not { } story || story.MetaId == m_nAsked || WindowWaits(story)
            || !QuestFunc.ExcuteShortcut(story)) return false;
        m_nAsked = story.MetaId;
        return true;
    }

    /// <summary>Whether it is too early to open the window of a story quest: the player is away, or what the quest asks for is still being made.</summary>
    bool WindowWaits(Quest.QuestElement story) => IsPlayerAway || QuestFunc.IsInTheMaking(story);

    /// <summary>Follows a quest. If something is in the way, leaves the quest to the player, or tries again later if nobody is there to help.</summary>
    void TryQuest(PCController pc, AutoPlan plan, Quest.QuestElement quest)
    {
        int done = quest.StateCollect.Sum(state => state.Count);
        int again = (plan.Last.Quest, plan.Last.Done) == (quest.MetaId, done) ? plan.Last.Again + 1 : 0;
        m_plan = plan = plan with { Last = (quest.MetaId, done, again) };
        if (again < MAX_QUEST_RETRIES && Follow(pc, plan, quest.MetaId)) return;
        if (!IsPlayerAway)
        {
            LeaveToPlayer();
            return;
        }
        double later = Clock.RealTime + TRIES_AGAIN;
        m_delay.Delay(quest.MetaId, () => Clock.RealTime > later);
        m_plan = plan with { Last = default };
    }

    /// <summary>Returns a hunt for monsters of the character's strength; null if there is no suitable place.</summary>
    RepeatBattleControllerData? FindHunt() => AutoHuntingGrounds.ForLevel(m_delay.MaxMonsterLevel) is not var (zone, spawner) ? null
        : new(zone, spawner.Place, spawner.Unit_meta_id, spawner, (float)spawner.Radius);

    /// <summary>Hunts monsters of the character's strength until there is a quest to follow. Returns false if there is no suitable place.</summary>
    bool Grow(PCController pc)
    {
        if (FindHunt() is not { } hunt || !CanPlay(pc, hunt)) return false;
        IsNoneAutoSkill = false;
        m_delay.BeginHunt();
        return Play(pc, new(IsStoryPaused ? eAUTO_GOAL.Growth : eAUTO_GOAL.Once, hunt) { Chosen = m_plan?.Chosen ?? 0 });
    }

    /// <summary>
    /// Ends the hunt when the story can continue or another quest has begun. The controller itself would hunt forever. Quests that this zone offers come before
    /// the hunt.
    /// </summary>
    void EndGrowing(PCController pc)
    {
        m_fIdle = 0;
        if (!IsStoryPaused || NextQuest() is not null) EndRun();
        else if (m_plan is { Run: RepeatBattleControllerData } plan && FindOffer() is { } offer) BeginOffer(pc, plan, offer);
    }

    /// <summary>Returns a local or daily quest that begins in this zone and that automatic play can do alone; null if there is none.</summary>
    quest_meta.quest_data? FindOffer()
    {
        DataManager.Instance.Access<Quest>().GetTryProvideQuestList(QuestType_e.Local, out List<Quest.ProvideInfo> places);
        if (DataManager.Instance.Access<SystemOption>().IsLocalQuestSkip) places = [];
        return places.Select(place => place.MetaId).Concat(GameBoardQuest.GetDailyInfo()?.Left ?? []).Select(MetaTable.Instance.Get<quest_meta.quest_data>)
            .FirstOrDefault(row => row is { Party_play: false } && AutoQuestController.IsAbleTo(row.Objective_type1) && !m_delay.IsDelayed(row.Meta_id)
                && QuestHandler.IsPossibleQuest(row.Meta_id));
    }

    /// <summary>Walks to the place where a local quest begins, or accepts a daily quest, which begins during the hunt.</summary>
    void BeginOffer(PCController pc, AutoPlan plan, quest_meta.quest_data offer)
    {
        double later = Clock.RealTime + TRIES_AGAIN;
        m_delay.Delay(offer.Meta_id, () => QuestManager.IsProgress(offer.Meta_id) || Clock.RealTime > later);
        if (offer.Type != QuestType_e.Local) NetworkManager.Instance?.cq_start_quest_at_menu(0, offer.Meta_id);
        else Play(pc, plan with { Run = new MoveControllerData(new(offer.StartPos_X, offer.StartPos_Y, offer.StartPos_Z), offer.StartZone) });
    }
}
