using Ardo.Auto;
using Ardo.Data;
using Ardo.Items;
using Ardo.Menus;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_msg_quest;
using questInfo_meta;
using quest_meta;
using zone_meta;

namespace Ardo.Quests;

/// <summary>The list of active quests on the game screen: the main quest first, then local and NPC quests.</summary>
public sealed class GameBoardQuest : Component
{
    const int MARGIN = 24, BUSY = 30186, NO_ROAD = 50268, TRAVEL = 50269;
    const float SCROLL = 13;

    public ScrollView m_scrollView = null!;
    public Grid m_grid = null!;
    public GameBoardQuestItem m_originQuestItem = null!;
    public Sprite m_sprGround = null!;

    MapPool<GameBoardQuestItem>? m_listQuestItem;
    List<Quest.QuestElement> m_listShown = [];

    /// <summary>The quest to scroll to, and the frame in which the list was filled; the frame is 0 once the list has scrolled.</summary>
    int m_nSought, m_nFilled;

    /// <summary>The daily quests that this zone offers.</summary>
    /// <param name="Left">The quests that aren't completed today. The journal selects the first one when it opens.</param>
    /// <param name="MaxCount">Number of all daily quests.</param>
    public readonly record struct GameBoardDailyQuestInfo(int ZoneMetaId, int[] Left, int MaxCount);

    /// <summary>Whether the developer switch for quests is on. The character then follows the main quests without a player.</summary>
    static bool IsUnattended => UIHide.AutoMachine.Instance.GetAuto(UIHide.AutoMachineType.Quest);

    static Quest Book => DataManager.Instance.Access<Quest>();

    /// <param name="nQuestMetaId">The quest to scroll to, unless auto-play follows another quest; 0 keeps the scroll position.</param>
    public void Refresh(int nQuestMetaId = 0)
    {
        List<Quest.QuestElement> quests = GetQuests();
        // A finished quest stays in the list until its reward has been taken, also after a new login.
        quests.InsertRange(0, m_listShown.Where(quest => Book.IsReward(quest.MetaId))
            .Concat(QuestTypes.Told.Where(type => type.PaysByItself).SelectMany(Book.GetRewardIter).Select(reward => Done(reward.MetaId)))
            .DistinctBy(quest => quest.MetaId).Where(quest => !quests.Exists(other => other.MetaId == quest.MetaId)).ToArray());
        m_listShown = quests;
        m_listQuestItem ??= new(m_originQuestItem);
        m_listQuestItem.Items.ForEach(static item => item.Clear());
        m_listQuestItem.Begin();
        // The entry for the zone's daily quests comes before the errands.
        int first = quests.FindLastIndex(quest => !quest.QuestType.IsErrand) + 1;
        foreach (Quest.QuestElement quest in quests.Take(first)) m_listQuestItem.Take().Set(quest);
        if (GetDailyInfo() is { } daily) m_listQuestItem.Take().Set(daily);
        foreach (Quest.QuestElement quest in quests.Skip(first)) m_listQuestItem.Take().Set(quest);
        m_listQuestItem.End();
        int height = Reposition();
        int room = (int)m_scrollView.panel.ClipRegion.Height;
        m_sprGround.Height = Math.Min(height, room) + MARGIN;
        // The area below a short list is invisible, so a press there is meant for the world behind it.
        m_scrollView.Node.Get<Engine.TouchArea>()?.Enabled = height > room;
        m_sprGround.Node.Active = height > 0;
        (m_nSought, m_nFilled) = (nQuestMetaId != 0 ? nQuestMetaId : m_nSought, Clock.Frame);
    }

    /// <summary>For developers: while <see cref="IsUnattended"/> is true, starts auto-play for the main quest whenever it follows no quest.</summary>
    void FollowStory()
    {
        if (!IsUnattended || AutoPlayManager.Instance.IsAutoQuest() || PlayerAttention.IsWindowOpen || UnitManager.Instance?.PC?.p_UnitState.IsDead() != false
            || QuestHandler.MainQuestInfo is not { WaitLevelUp: false } story) return;
        OnSelectQuest(story);
        MessageSender.Instance.AutoQuestEnable(true);
    }

    public void Destroy()
    {
        foreach (GameBoardQuestItem item in m_grid.Node.GetAll<GameBoardQuestItem>(below: true, inactive: true)) item.Clear();
    }

    public static List<Quest.QuestElement> GetQuests()
    {
        QuestHandler quests = QuestManager.Instance.GetQuestHandler;
        return
        [
            .. Of(QuestType_e.Main).Take(1), .. Of(QuestType_e.Outbreak).Take(1), .. Of(QuestType_e.Local).Where(quest => quest.StartQuest).Take(1),
            .. new[] { QuestType_e.Npc, QuestType_e.Maribel, QuestType_e.DailyRandom }.SelectMany(quests.GetQuestProgress).Select(Book.GetQuestInfo)
                .OfType<Quest.QuestElement>(),
        ];
    }

    /// <summary>
    /// Returns the daily quests of this zone while the main quest waits for a higher level. Null if there are none, or if a daily quest is in progress.
    /// </summary>
    public static GameBoardDailyQuestInfo? GetDailyInfo()
    {
        if (QuestHandler.MainQuestInfo is not { WaitLevelUp: true }
            || QuestManager.Instance.GetQuestHandler.GetQuestProgress(QuestType_e.DailyRandom).Count > 0) return null;
        int here = DataManager.Instance.Access<Data.World>().ZoneMetaID;
        int[] all = [.. MetaTable.Instance.All<questInfo_data>().Where(row => row.Zone_type == zonetype_e.DailyRandom && row.Milestone.IsReached())
            .SelectMany(row => row.Quest_lists ?? []).Select(entry => entry.Quest_meta_id)
            .Where(quest => MetaTable.Instance.Get<quest_data>(quest) is { } row && row.Zone_meta_id == here && row.Milestone.IsReached()
                && QuestHandler.IsPlayableLevel(quest))];
        // Party quests are offered last, and only to players in a party.
        int[] left = [.. all.Where(quest => !QuestManager.IsComplete(quest) && !QuestManager.IsReward(quest)).OrderBy(TakesParty)];
        if (left is not [var first, ..] || (TakesParty(first) && !DataManager.Instance.Access<Party>().IsParty)) return null;
        return new(here, left, all.Length);

        static bool TakesParty(int quest) => MetaTable.Instance.Get<quest_data>(quest)?.Party_play == true;
    }

    /// <summary>Called when the player selects a quest here or in the journal: sends the character there, or shows what prevents that.</summary>
    public static void OnSelectQuest(Quest.QuestElement quest)
    {
        if (quest.MetaData is not { Objective_type1: not QuestCategory_e.Impossible, Objective_type2: not QuestCategory_e.Impossible }) return;
        if (quest.WaitLevelUp && UIManager.Instance?.HasWindow(eUI_TYPE.GuideLevelUp) == true)
        {
            UIManager.Instance.Open(eUI_TYPE.GuideLevelUp, new GuideLevelUpParam(quest.MetaId));
            return;
        }
        if (quest.QuestType.IsErrand
            && (QuestManager.IsPhaseQuest || QuestManager.IsPhase(quest.ZoneMetaId)))
        {
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(BUSY, QuestHandler.MainQuestInfo?.MetaData?.Meta_name ?? ""));
            return;
        }
        if (QuestFunc.ExcuteShortcut(quest))
        {
            // When the window is closed, auto-play goes on. The quest has to wait for the player, also while something is in the making.
            AutoPlayManager.Instance.LevelUpFor(quest.MetaId);
            return;
        }
        if (AutoPlayManager.Instance.AutoQuestMetaId != quest.MetaId && AskForRoom()) return;
        if (!AskToTravel(quest)) Follow(quest.MetaId);
    }

    /// <summary>Returns whether the inventory is full. If so, also asks whether to open it before the character sets out.</summary>
    public static bool AskForRoom()
    {
        if (!InventoryManager.Instance.IsInventoryFull()) return false;
        MenuManager.OfferInventory();
        return true;
    }

    static void Follow(int quest) => AutoPlayManager.Instance.PlayAuto(new QuestControllerData(quest), bForceStart: false);

    /// <summary>Asks before the character teleports to a quest whose zone can't be reached on foot. Returns false if the zone can be reached.</summary>
    static bool AskToTravel(Quest.QuestElement quest)
    {
        int goal = QuestManager.GoalZoneOf(quest);
        if (goal == 0 || goal == DataManager.Instance.Access<Data.World>().ZoneMetaID || ZoneRoute.To(goal).Gates > 0) return false;
        if (!DataManager.Instance.Access<Data.World>().MayTravel)
        {
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(QuestManager.NOT_FROM_HERE));
            return true;
        }
        if (IsUnattended) Travel();
        else MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(NO_ROAD),
            LocalizeText.Translation(TRAVEL, MetaTable.Instance.Get<zone_data>(goal)?.ZoneName ?? ""), Travel, null);
        return true;

        void Travel()
        {
            if (QuestManager.GetWarpZone(goal, default) != 0) Follow(quest.MetaId);
            else InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(QuestManager.NO_POINT));
        }
    }

    protected override void OnCreated() => Every(1, FollowStory);

    /// <summary>Scrolls one frame after the list was filled, because the heights of the entries aren't known earlier.</summary>
    protected override void Update()
    {
        if (m_nFilled == 0 || m_nFilled == Clock.Frame) return;
        int quest = AutoPlayManager.Instance.AutoQuestMetaId is > 0 and var followed ? followed : m_nSought;
        (m_nSought, m_nFilled) = (0, 0);
        FocusQuestItem(quest);
    }

    static List<Quest.QuestElement> Of(QuestType_e type) => Book.GetTryQuestListByType(type, out List<Quest.QuestElement> quests) ? quests : [];

    /// <summary>Returns a list entry for a finished quest, with all its counts at their maximum.</summary>
    static Quest.QuestElement Done(int quest)
    {
        quest_data row = MetaTable.Instance.Get<quest_data>(quest)!;
        List<Quest.StateInfo> states = QuestHandler.GetQuestStateList(row);
        return new(Quest.eDATA.Quest, new()
        {
            QuestId = quest, Type = row.Type,
            Objectives = [.. states.Select(state =>
                new StateCount { Type2 = state.Category, Id = state.ObjectMetaId, Count = state.ObjectCount, Max_count = state.ObjectCount })],
        }, row.Zone_meta_id, states);
    }

    /// <summary>Places the entries one below the other and returns their total height.</summary>
    int Reposition()
    {
        m_grid.Reposition();
        int count = 0, more = 0;
        foreach (Node cell in m_grid.Cells())
        {
            cell.LocalPosition -= new Vector3(0, more, 0);
            more += cell.Get<GameBoardQuestItem>()!.MoreHeight;
            count++;
        }
        return (count * m_grid.CellHeight) + more;
    }

    void FocusQuestItem(int quest)
    {
        m_scrollView.RestrictWithinBounds(instant: true);
        if (quest == 0 || m_grid.Cells().Select(cell => cell.Get<GameBoardQuestItem>()!).FirstOrDefault(shown => shown.QuestMetaId == quest) is not { } item)
            return;
        Rect seen = m_scrollView.panel.Area;
        float top = item.Node.LocalPosition.Y + (m_grid.CellHeight / 2), bottom = top - m_grid.CellHeight - item.MoreHeight;
        float way = top > seen.Top ? seen.Top - top : Math.Max(0, seen.Y - bottom);
        if (way != 0) m_scrollView.SpringTo(m_scrollView.Node.LocalPosition + new Vector3(0, way, 0), SCROLL);
    }
}
