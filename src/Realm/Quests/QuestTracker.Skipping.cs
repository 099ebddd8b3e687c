using quest_meta;
using questInfo_meta;

namespace Ardo.Realm.Quests;

// Completes the story for characters who jump ahead to a higher level.
public sealed partial class QuestTracker
{
    /// <summary>Completes the story up to a quest and gives all its rewards, without notifying the client of each quest.</summary>
    internal void SkipTo(Avatar avatar, int quest)
    {
        if (RowOf(quest) is not { Type: QuestType_e.Main } last)
            return;
        QuestLog log = LogOf(avatar.Character);
        foreach (quest_data row in m_story.Where(row => row.Order <= last.Order && !log.Done.ContainsKey(row.Meta_id)))
        {
            log.Running.RemoveAll(record => record.Id == row.Meta_id);
            log.Done[row.Meta_id] = new(1, m_server.Now);
            Rewards.Give(avatar, row.Reward_meta_id_basic, m_server, ardo_msg_define.GetItemPlace_e.GetItemPlace_Quest);
            if (m_chapters.TryGetValue(row.Meta_id, out questInfo_data? chapter))
                Rewards.Give(avatar, chapter.End_quest_reward_meta_id, m_server, ardo_msg_define.GetItemPlace_e.GetItemPlace_Quest);
        }
    }
}
