using ardo_msg_quest;
using questextension_meta;
using quest_meta;

namespace Ardo.Realm.Quests;

/// <summary>Quests in which an NPC expects a gesture. When the player talks to the NPC, the client is told which gesture is expected.</summary>
public sealed class QuestGestures(GameServer server) : IFeature
{
    /// <summary>Tells the player which gesture the NPC expects. Returns false if no quest needs one.</summary>
    internal bool AskFor(Avatar avatar, Creature npc)
    {
        if (Wish(avatar, npc.Row.Meta_id) is not ({ } row, { } gesture))
            return false;
        avatar.Player.Send(new sn_quest_gesture_dialog { Quest_meta_id = row.Meta_id, Npc_meta_id = npc.Row.Meta_id, Gesture_meta_id = gesture });
        return true;
    }

    /// <summary>Whether the gesture is the one that the unit expects for a quest. Also true if the unit expects no particular gesture.</summary>
    internal bool IsExpected(Avatar avatar, int unit, int gesture) => Wish(avatar, unit).Gesture is not { } wanted || wanted == gesture;

    (quest_data? Row, int? Gesture) Wish(Avatar avatar, int unit) =>
        server.Get<QuestTracker>().PlayableQuests(avatar.Character)
            .Where(quest => quest.Row.Objective_type1 == QuestCategory_e.Gesture && quest.Row.Objective_meta_id1 == unit)
            .Select(quest => ((quest_data?)quest.Row, GestureFor(avatar, quest.Row, quest.Record.Counts[0]))).FirstOrDefault();

    /// <summary>Returns the ID of the next gesture that the quest expects; null if any gesture counts.</summary>
    int? GestureFor(Avatar avatar, quest_data row, int done) =>
        Wire.GestureOrder.Next(server.Data.Find<questextension_data>(row.Questextension_meta_id), avatar.Character.MetaId, done);
}
