using ardo_define;
using Ardo.Data;
using Ardo.World;

namespace Ardo.Quests;

/// <summary>The quests that go on: the main one first, then those of the place and of people.</summary>
public sealed class GameBoardQuest : Component
{
    const int MARGIN = 24, MAX_SHOW_COUNT = 4;

    public ScrollView m_scrollView = null!;
    public Grid m_grid = null!;
    public GameBoardQuestItem m_originQuestItem = null!;
    public Sprite m_sprGround = null!;

    MapPool<GameBoardQuestItem>? m_listQuestItem;
    List<Quest.QuestElement> m_listShown = [];

    static Quest Book => DataManager.Instance.Access<Quest>();

    public void Refresh()
    {
        List<Quest.QuestElement> quests = GetQuests();
        // What is done stays until somebody has given thanks for it.
        quests.InsertRange(0, m_listShown.Where(quest => Book.IsReward(quest.MetaId) && !quests.Exists(other => other.MetaId == quest.MetaId)).ToArray());
        m_listShown = quests;
        m_listQuestItem ??= new(m_originQuestItem);
        m_listQuestItem.Begin();
        foreach (Quest.QuestElement quest in quests) m_listQuestItem.Take().Set(quest);
        m_listQuestItem.End();
        m_grid.Reposition();
        m_scrollView.ResetPosition();
        m_sprGround.Height = (Math.Min(quests.Count, MAX_SHOW_COUNT) * m_grid.CellHeight) + MARGIN;
        m_sprGround.Node.Active = quests.Count > 0;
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
            .. new[] { QuestType_e.Npc, QuestType_e.Maribel, QuestType_e.DailyRandom }.SelectMany(quests.GetQuestProgress).Select(Book.GetQuestInfo).OfType<Quest.QuestElement>(),
        ];
    }

    static List<Quest.QuestElement> Of(QuestType_e type) => Book.GetTryQuestListByType(type, out List<Quest.QuestElement> quests) ? quests : [];
}
