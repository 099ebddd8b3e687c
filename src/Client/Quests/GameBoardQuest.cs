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

/// <summary>The quests that go on: the main one first, then those of the place and of people.</summary>
public sealed class GameBoardQuest : Component
{
    const int MARGIN = 24, NO_ROOM = 23542, MAKE_ROOM = 23543, BUSY = 30186, NO_ROAD = 50268, TRAVEL = 50269;
    const float SCROLL = 13;

    /// <summary>For these somebody comes to say thanks.</summary>
    static readonly QuestType_e[] s_Thanked = [QuestType_e.Main, QuestType_e.Local, QuestType_e.Npc, QuestType_e.DailyRandom];

    public ScrollView m_scrollView = null!;
    public Grid m_grid = null!;
    public GameBoardQuestItem m_originQuestItem = null!;
    public Sprite m_sprGround = null!;

    MapPool<GameBoardQuestItem>? m_listQuestItem;
    List<Quest.QuestElement> m_listShown = [];

    /// <summary>The quest to bring into sight, and the frame in which the list was filled; 0 when that is done.</summary>
    int m_nSought, m_nFilled;

    /// <summary>What the day has to offer here.</summary>
    /// <param name="QuestMetaId">The one that the journal shows first.</param>
    public readonly record struct GameBoardDailyQuestInfo(int ZoneMetaId, int CurrentCount, int MaxCount, int QuestMetaId);

    static Quest Book => DataManager.Instance.Access<Quest>();

    /// <param name="nQuestMetaId">It is brought into sight, unless the character follows another one; 0 leaves the list where it is.</param>
    public void Refresh(int nQuestMetaId = 0)
    {
        List<Quest.QuestElement> quests = GetQuests();
        // What is done stays until somebody has given thanks for it, also for who has left the game meanwhile.
        quests.InsertRange(0, m_listShown.Where(quest => Book.IsReward(quest.MetaId))
            .Concat(s_Thanked.SelectMany(Book.GetRewardIter).Select(reward => Done(reward.MetaId))).DistinctBy(quest => quest.MetaId)
            .Where(quest => !quests.Exists(other => other.MetaId == quest.MetaId)).ToArray());
        m_listShown = quests;
        m_listQuestItem ??= new(m_originQuestItem);
        m_listQuestItem.Begin();
        foreach (Quest.QuestElement quest in quests) m_listQuestItem.Take().Set(quest);
        if (GetDailyInfo() is { } daily) m_listQuestItem.Take().Set(daily);
        m_listQuestItem.End();
        int height = Reposition();
        m_sprGround.Height = Math.Min(height, (int)m_scrollView.panel.ClipRegion.Height) + MARGIN;
        m_sprGround.Node.Active = height > 0;
        (m_nSought, m_nFilled) = (nQuestMetaId != 0 ? nQuestMetaId : m_nSought, Clock.Frame);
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

    /// <summary>While the story waits for a level, the day's jobs of this place bring one nearer. None once one of them goes on.</summary>
    public static GameBoardDailyQuestInfo? GetDailyInfo()
    {
        if (QuestHandler.MainQuestInfo is not { WaitLevelUp: true }
            || QuestManager.Instance.GetQuestHandler.GetQuestProgress(QuestType_e.DailyRandom).Count > 0) return null;
        int here = DataManager.Instance.Access<Data.World>().ZoneMetaID;
        int[] all = [.. MetaTable.Instance.All<questInfo_data>().Where(row => row.Zone_type == zonetype_e.DailyRandom && row.Milestone.IsReached())
            .SelectMany(row => row.Quest_lists ?? []).Select(entry => entry.Quest_meta_id)
            .Where(quest => MetaTable.Instance.Get<quest_data>(quest)?.Zone_meta_id == here && QuestHandler.IsPlayableLevel(quest))];
        // What takes a party is the last that is proposed, and to nobody who is alone.
        int[] left = [.. all.Where(quest => !QuestManager.IsComplete(quest)).OrderBy(TakesParty)];
        if (left is not [var first, ..] || (TakesParty(first) && !DataManager.Instance.Access<Party>().IsParty)) return null;
        return new(here, left.Length, all.Length, first);

        static bool TakesParty(int quest) => MetaTable.Instance.Get<quest_data>(quest)?.Party_play == true;
    }

    /// <summary>The player has picked a quest, here or in the journal: the character sets out for it, or what is in its way shows.</summary>
    public static void OnSelectQuest(Quest.QuestElement quest)
    {
        if (quest.MetaData is not { Objective_type1: not QuestCategory_e.Impossible, Objective_type2: not QuestCategory_e.Impossible }) return;
        if (quest.WaitLevelUp && UIManager.Instance?.HasWindow(eUI_TYPE.GuideLevelUp) == true)
        {
            UIManager.Instance.Open(eUI_TYPE.GuideLevelUp, new GuideLevelUpParam(quest.MetaId));
            return;
        }
        if (quest.QuestType is QuestType_e.Npc or QuestType_e.DailyRandom or QuestType_e.Maribel && QuestManager.IsPhaseQuest)
        {
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(BUSY));
            return;
        }
        if (QuestFunc.ExcuteShortcut(quest)) return;
        if (AutoPlayManager.Instance.AutoQuestMetaId != quest.MetaId && AskForRoom()) return;
        if (!AskToTravel(quest)) Follow(quest.MetaId);
    }

    /// <summary>Whoever wants to set out with a full bag may make room first. False when there is some.</summary>
    public static bool AskForRoom(Action? goesAllTheSame = null)
    {
        if (!InventoryManager.Instance.IsInventoryFull()) return false;
        MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(NO_ROOM), LocalizeText.Translation(MAKE_ROOM),
            () => MenuManager.MenuOpen(DisplayUIType_e.Inventory), goesAllTheSame);
        return true;
    }

    static void Follow(int quest) => AutoPlayManager.Instance.PlayAuto(new QuestControllerData(quest), bForceStart: false);

    /// <summary>Where no road leads, one gets by lantern only, and that isn't done unasked. False when there is a road.</summary>
    static bool AskToTravel(Quest.QuestElement quest)
    {
        int goal = quest is { Fail: true, MetaData.Quest_meta_prior: var prior } && MetaTable.Instance.Get<quest_data>(prior) is { } before
            ? before.Zone_meta_id : quest.ZoneMetaId;
        if (goal == 0 || goal == DataManager.Instance.Access<Data.World>().ZoneMetaID || ZoneRoute.To(goal).Gates > 0) return false;
        if (!DataManager.Instance.Access<Data.World>().MayTravel)
        {
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(QuestManager.NOT_FROM_HERE));
            return true;
        }
        MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(NO_ROAD),
            LocalizeText.Translation(TRAVEL, MetaTable.Instance.Get<zone_data>(goal)?.ZoneName ?? ""), () =>
        {
            if (QuestManager.GetWarpZone(goal, default) != 0) Follow(quest.MetaId);
            else InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(QuestManager.NO_POINT));
        }, null);
        return true;
    }

    /// <summary>How far the entries reach is known in the next frame, and a talk may hide the board meanwhile.</summary>
    protected override void Update()
    {
        if (m_nFilled == 0 || m_nFilled == Clock.Frame) return;
        int quest = AutoPlayManager.Instance.AutoQuestMetaId is > 0 and var followed ? followed : m_nSought;
        (m_nSought, m_nFilled) = (0, 0);
        FocusQuestItem(quest);
    }

    static List<Quest.QuestElement> Of(QuestType_e type) => Book.GetTryQuestListByType(type, out List<Quest.QuestElement> quests) ? quests : [];

    /// <summary>A quest for which there is nothing left to do.</summary>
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

    /// <summary>One below the other; the height of all.</summary>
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
        int place = m_listShown.FindIndex(shown => shown.MetaId == quest);
        if (place < 0 || m_grid.Cells()[place].Get<GameBoardQuestItem>() is not { } item) return;
        Rect seen = m_scrollView.panel.Area;
        float top = item.Node.LocalPosition.Y + (m_grid.CellHeight / 2), bottom = top - m_grid.CellHeight - item.MoreHeight;
        float way = top > seen.Top ? seen.Top - top : Math.Max(0, seen.Y - bottom);
        if (way != 0) m_scrollView.SpringTo(m_scrollView.Node.LocalPosition + new Vector3(0, way, 0), SCROLL);
    }
}
