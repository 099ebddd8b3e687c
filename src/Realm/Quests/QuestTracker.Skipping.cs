using quest_meta;
using questInfo_meta;

namespace Ardo.Realm.Quests;

// Whoever leaps ahead has done what others do on the way.
public sealed partial class QuestTracker
{
    /// <summary>Ends the story up to a quest and pays for it, without telling each part.</summary>
    internal void SkipTo(Avatar avatar, int quest)
    {
        if (RowOf(quest) is not { Type: QuestType_e.Main } last)
            return;
        QuestLog log = LogOf(avatar.Character);
        foreach (quest_data row in m_story.Where(row => row.Order <= last.Order && !log.Done.ContainsKey(row.Meta_id)))
        {
            log.Running.RemoveAll(record => record.Id == row.Meta_id);
            log.Done[row.Meta_id] = new(1, m_server.Now);
            Rewards.Give(avatar, row.Reward_meta_id_basic, m_server);
            if (m_chapters.TryGetValue(row.Meta_id, out questInfo_data? chapter))
                Rewards.Give(avatar, chapter.End_quest_reward_meta_id, m_server);
        }
    }
}
