using Ardo.World;

namespace Ardo.Quests;

/// <summary>Holds quest events back while a zone loads, a cut-scene plays or the screen is faded out.</summary>
public sealed class QuestEventQueue : Component
{
    readonly Queue<QuestEvent> m_qParamInfo = [];

    public void Add(QuestEvent happened) => m_qParamInfo.Enqueue(happened);

    /// <summary>Delivers all waiting events in one frame, also those that are added while this loop runs.</summary>
    protected override void Update()
    {
        if (m_qParamInfo.Count == 0 || !PlayerAttention.SeesZone) return;
        while (m_qParamInfo.TryDequeue(out QuestEvent happened)) QuestManager.Instance.GetQuestHandler.GetProcessor(happened.Row.Type)?.ExcutEvent(happened);
    }
}
