using ardo_msg_area;
using quest_meta;

namespace Ardo.Realm.Quests;

/// <summary>
/// Great parts of the story are played alone: the same place, but its other players and its wild things are gone, and the great foe is there for one.
/// </summary>
static class ZonePhases
{
    /// <summary>Takes the character into the phase of its story, or back into the world of all, as its quests stand now.</summary>
    public static void Update(Avatar avatar, IEnumerable<(ActiveQuest Record, quest_data Row)> running)
    {
        (ActiveQuest? record, quest_data? row) =
            running.FirstOrDefault(quest => !quest.Record.Failed && quest.Row.Use_phase && quest.Row.Zone_meta_id == avatar.Zone.Row.Meta_id);
        long phase = row is null ? 0 : avatar.Character.Id;
        if (avatar.Phase != phase)
        {
            avatar.Zone.ChangePhase(avatar, phase);
            avatar.Player.Send(new sn_zone_phase { Enter_phase = phase != 0 });
        }
        // Whoever has won only hears the end of it. A victory that couldn't be saved is none, and the foe comes back.
        if (record is { Rewardable: false } && !avatar.Zone.Creatures.Any(foe => foe.Phase == phase && foe.Row.Meta_id == row!.Objective_meta_id1))
            avatar.Zone.SpawnInPhase(row!.Objective_meta_id1, phase);
    }
}
