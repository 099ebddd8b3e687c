using ardo_msg_quest;
using quest_meta;

namespace Ardo.Realm.Quests;

/// <summary>Warns a player who leaves the area of a quest, and measures how long the player stays away.</summary>
sealed class QuestAreaTimeout(GameServer server)
{
    static readonly TimeSpan s_patience = TimeSpan.FromSeconds(10);

    DateTime? m_since;

    /// <summary>Checks whether the player is outside the area now. Returns true after ten seconds outside.</summary>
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
