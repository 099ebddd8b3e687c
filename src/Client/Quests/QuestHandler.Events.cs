using Ardo.Data;
using ardo_define;

namespace Ardo.Quests;

// Quest events wait in a queue until the screen is free; then the processor of the quest's type presents them.
public sealed partial class QuestHandler
{
    static readonly Dictionary<QuestType_e, Func<Node, QuestProcessor>> s_Processors = new()
    {
        [QuestType_e.Main] = root => root.Add<MainQuestProcessor>(),
        [QuestType_e.Local] = root => root.Add<DynamicQuestProcessor>(),
        [QuestType_e.Npc] = root => root.Add<NPCQuestProcessor>(),
        [QuestType_e.DailyRandom] = root => root.Add<NPCQuestProcessor>(),
        [QuestType_e.Maribel] = root => root.Add<MaribelQuestProcessor>(),
        [QuestType_e.TermMission] = root => root.Add<PeriodQuestProcessor>(),
        [QuestType_e.Achievement] = root => root.Add<PeriodQuestProcessor>(),
        [QuestType_e.Guide] = root => root.Add<GuideQuestProcessor>(),
        [QuestType_e.Outbreak] = root => root.Add<OutBreakQuestProcessor>(),
    };

    readonly Dictionary<QuestType_e, QuestProcessor> m_dicRegister = [];
    QuestEventQueue? m_Queue;

    /// <summary>Returns the processor of a quest type; null for types that present nothing.</summary>
    public QuestProcessor? GetProcessor(QuestType_e eType) => m_dicRegister.GetValueOrDefault(eType);

    /// <summary>
    /// Whether a quest dialogue is running or waiting. False while the player defends a place or an NPC, since dialogues wait until the defence has ended.
    /// </summary>
    public bool HasPendingDialog() => QuestTypes.Told.Any(type => GetProcessor(type)?.IsRunProcessor == true) && !QuestManager.IsDefending(0);

    /// <summary>Stops all presentations when the player has changed zones.</summary>
    public void ResetRunProcessor()
    {
        foreach (QuestProcessor processor in m_dicRegister.Values) processor.ResetRunProcessor();
    }

    /// <summary>Presents a reward at the player's own request.</summary>
    public void RequestReward(int nQuestMetaId)
    {
        if (RowOf(nQuestMetaId) is { } row && QuestManager.IsReward(nQuestMetaId)) AddEventQueue(new(eEVENT.RequestReward, row));
    }

    public void Release()
    {
        m_Queue.Live()?.Node.Destroy();
        m_Queue = null;
        m_dicRegister.Clear();
    }

    void AddEventQueue(QuestEvent happened)
    {
        if (m_Queue.Live() is null)
        {
            Node root = new("QuestRoot");
            root.Keep();
            foreach ((QuestType_e type, Func<Node, QuestProcessor> make) in s_Processors) m_dicRegister[type] = make(root);
            m_Queue = root.Add<QuestEventQueue>();
            root.Add<QuestRetry>();
            root.Add<QuestAreaWatch>();
        }
        m_Queue!.Add(happened);
    }
}
