using ardo_msg_quest;
using quest_meta;

namespace Ardo.Realm.Quests;

/// <summary>Whoever goes too far from a quest's place is told, and has a moment to come back.</summary>
sealed class QuestAreaTimeout(GameServer server)
{
    static readonly TimeSpan s_patience = TimeSpan.FromSeconds(10);

    DateTime? m_since;

    /// <summary>Looks whether the player is away now; true when it has been too long.</summary>
    public bool IsTooLong(Avatar avatar, quest_data row, bool away)
    {
        if (away && m_since is null)
            avatar.Player.Send(new sn_quest_leave_warning { QuestId = row.Meta_id });
        else if (!away && m_since is not null)
            server.Get<QuestTracker>().Update(avatar, row);
        m_since = away ? m_since ?? server.Now : null;
        return server.Now >= m_since + s_patience;
    }
}
