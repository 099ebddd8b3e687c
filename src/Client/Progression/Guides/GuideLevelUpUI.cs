/*
 * Tells the player which level a quest needs and lists ways to gain the experience. Set fills the
 * texts and the bar from the quest, then the grid from Ways, which yields its entries in a fixed
 * order: errands, daily quests, dungeon, hunting. GuideLevelUpDungeon rebuilds only the grid,
 * because the dungeon entry depends on counts kept by DungeonManager.
 */
using Ardo.Content;
using Ardo.Data;
using Ardo.Quests;
using Ardo.Ui;
using ardo_define;
using dungeon_meta;
using quest_meta;

namespace Ardo.Progression;

/// <summary>Lists ways to gain experience when the next main quest needs a higher level, or when all main quests are completed.</summary>
public sealed class GuideLevelUpUI : UIBase2D, IUIParam<GuideLevelUpParam>
{
    const int QUEST = 85050, LEVEL = 85051, ERRANDS = 85052, DAILY = 85053, HUNT = 85054, LEFT = 85055, ALWAYS = 85056;

    public Label m_lbQuest = null!, m_lbLevel = null!;
    public Bar m_pbExp = null!;
    public RowPool<ExperienceSource> m_grid = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.GuideLevelUp;

    public void Set(GuideLevelUpParam param)
    {
        if (MetaTable.Instance.Get<quest_data>(param.nQuestId) is not { } quest) return;
        // A quest with the Impossible objective stands for the end of the main quests, so its own
        // name and objective text replace the required level.
        bool last = quest.Objective_type1 == QuestCategory_e.Impossible;
        m_lbQuest.Text = last ? quest.Meta_name : LocalizeText.Translation(QUEST, quest.Meta_name);
        m_lbLevel.Text = last ? quest.Objective_string1 : LocalizeText.Translation(LEVEL, DataManager.Instance.Player?.Level ?? 0, quest.Min_level);
        m_pbExp.Value = World.UnitManager.Instance?.PC?.p_UnitData is not { } unit ? 0
            : last ? unit.GetExpPercent() : MetaFunc.CalculateExpRate(unit.Level, unit.Experience, quest.Min_level);
        m_grid.Fill(Ways());
    }

    public override void Initialize() => On<Message.GuideLevelUpDungeon>(() => m_grid.Fill(Ways()));

    protected override void OnClose()
    {
        base.OnClose();
        UIManager.Instance?.Refresh(eUI_TYPE.QuestMainAsk);
    }

    /// <summary>Returns the quests of townspeople, the daily quests, the dungeon for experience and hunting.</summary>
    static IEnumerable<ExperienceSource> Ways()
    {
        // With daily groups from levels 15 and 20, a level 10 player is too early, and the daily
        // count becomes 0. Without groups, DefaultIfEmpty keeps Min from throwing and gives 0.
        bool isTooEarly = DataManager.Instance.Player?.Level < QuestHandler.GetDailyQuestList.Select(group => group.Min_level).DefaultIfEmpty().Min();
        int errands = Left(QuestJournalUI.eTAB.NPC), daily = isTooEarly ? 0 : Left(QuestJournalUI.eTAB.Daily);
        if (errands > 0) yield return new("sign_book", LocalizeText.Translation(ERRANDS), LocalizeText.Translation(LEFT, errands), QuestType_e.Npc);
        if (daily > 0) yield return new("mark_time", LocalizeText.Translation(DAILY), LocalizeText.Translation(LEFT, daily), QuestType_e.DailyRandom);
        // The dungeon is listed only if it can be entered at its current step and entries remain.
        // With 1 of 3 used, the note shows 2.
        if (DungeonManager.GetDungeonMetaFromType(DungeonType_e.SpecialDungeon, DungeonSecondType_e.Exp) is { } room
            && DungeonManager.CanEnterDungeon(room, DungeonManager.GetStep(room))
            && DungeonManager.Instance.GetDungeonCountInfoFromType(room.Type, room.Second_type) is { } count && count.Use_count < count.Max_count)
            yield return new("sign_stairs", room.Title ?? "", LocalizeText.Translation(LEFT, count.Max_count - count.Use_count), 0, room);
        // Hunting has no condition, so the list has at least this entry. Journal 0 without a
        // dungeon is what makes ExperienceSourceRow start the hunt.
        yield return new("sign_sword", LocalizeText.Translation(HUNT), LocalizeText.Translation(ALWAYS), 0);
    }

    /// <summary>Returns the number of quests on a journal tab that are in progress or can be accepted.</summary>
    static int Left(QuestJournalUI.eTAB tab) =>
        JournalList.Of(tab).Count(entry => entry is { IsQuest: true, State: QuestJournalUI.eQuestState.InProgress or QuestJournalUI.eQuestState.Acceptable });
}
