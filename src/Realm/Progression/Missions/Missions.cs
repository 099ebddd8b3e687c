/*
 * Counts reported deeds towards missions and hands out their rewards step by step. Deeds arrive
 * through the server's DeedReported event; Count adds them up and Tell notifies the player once
 * per completed step. A reward request then advances Step, the value from which MissionBonus
 * derives the stats. The count is never reset between steps, so each step's required count is a
 * total since the first one.
 */
using Ardo.Realm.Quests;
using ardo_msg_quest;
using mission_meta;

namespace Ardo.Realm.Progression;

/// <summary>Missions have several steps, for which a character's actions are counted. Each rewarded step raises a stat permanently.</summary>
public sealed class Missions(GameServer server) : IFeature
{
    /// <summary>
    /// Missions without steps are left out, which the code below relies on when it reads the last
    /// step.
    /// </summary>
    readonly mission_data[] m_all = [.. server.Data.Rows<mission_data>().Values.Where(row => row.Steps is { Count: > 0 }).OrderBy(row => row.Meta_id)];

    public void Register(RequestHandlers handlers)
    {
        server.DeedReported += Count;
        handlers.On<cq_mission_info>((player, _) => player.Send(new sa_mission_info
        {
            Quests = [.. m_all.Select(row => Info(player.Session!.Character!, row))],
        }));
        handlers.On<cq_mission_reward>(Reward);
    }

    /// <summary>
    /// Creates and stores an empty progress on first use, so callers can change the returned object
    /// and the change is kept.
    /// </summary>
    static MissionProgress Of(Character character, mission_data row)
    {
        Dictionary<int, MissionProgress> all = character.Get<MissionState>().All;
        return all.TryGetValue(row.Meta_id, out MissionProgress? own) ? own : all[row.Meta_id] = new();
    }

    /// <summary>Whether the current step is complete and the character has the level for its reward.</summary>
    static bool IsDone(Character character, mission_data row, MissionProgress own) =>
        row.Steps.ElementAtOrDefault(own.Step) is { } step && own.Count >= step.Condition_count && character.Level >= step.Limited_level;

    static QuestStepInfo Info(Character character, mission_data row)
    {
        MissionProgress own = Of(character, row);
        // After the last reward, Step equals the number of steps. With 3 steps it is then 3, but
        // the client gets 2, the last valid index, along with the state Complete.
        return new()
        {
            Meta_id = row.Meta_id, Type = QuestType_e.Mission, Count = own.Count, Step = Math.Min(own.Step, row.Steps.Count - 1),
            States = own.Step >= row.Steps.Count ? QuestStates_e.Complete : IsDone(character, row, own) ? QuestStates_e.Rewardable : QuestStates_e.Progress,
        };
    }

    void Count(Avatar avatar, QuestCategory_e deed, int id, int count)
    {
        foreach (mission_data row in m_all)
        {
            MissionProgress own = Of(avatar.Character, row);
            // The goal is the count of the last step, not of the current one, so that deeds go on
            // counting while a reward waits to be taken.
            Objective objective = new((QuestCategory_e)row.Condition_type, 0, row.Steps[^1].Condition_count, null);
            if (objective.IsMetBy(deed, id))
                own.Count = objective.Add(own.Count, deed, id, count);
            // This is called even if the deed didn't count for the mission, because the character
            // may have reached the required level since the last deed.
            Tell(avatar, row, own);
        }
    }

    static void Tell(Avatar avatar, mission_data row, MissionProgress own)
    {
        if (own.Told || !IsDone(avatar.Character, row, own))
            return;
        own.Told = true;
        avatar.Player.Send(new sn_mission_rewardable { Meta_id = row.Meta_id, Step = own.Step });
    }

    void Reward(Player player, cq_mission_reward request)
    {
        // The order matters: the progress is looked up only once avatar and mission are known. The
        // "is var own" part always matches and serves to name the progress for the lines below.
        if (player.Avatar is not { } avatar || Array.Find(m_all, row => row.Meta_id == request.Meta_id) is not { } row
            || Of(avatar.Character, row) is var own && !IsDone(avatar.Character, row, own))
        {
            player.Refuse<sa_mission_reward>(ResultCode_e.QUEST_REWARD_NOT_FOUND);
            return;
        }
        (own.Step, own.Told) = (own.Step + 1, false);
        player.Send(new sa_mission_reward { Quest_info = Info(avatar.Character, row) });
        // The stats must be updated after Step has grown, or the bonus of the step just rewarded
        // would be missing.
        Stats.Update(avatar, server.Data);
        // The count may already be high enough for the next step.
        Tell(avatar, row, own);
    }
}
