using ardo_msg_area;
using quest_meta;

namespace Ardo.Realm.Quests;

/// <summary>
/// Some story quests are played alone in a private phase of the zone. The character sees no other players or ordinary monsters there, only the quest's boss.
/// </summary>
static class ZonePhases
{
    /// <summary>Moves the character into the private phase of an active quest, or back into the shared zone.</summary>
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
        // After a victory only the closing dialogue is left, so no boss is needed. If the victory couldn't be saved, the boss is spawned again.
        if (record is { Rewardable: false } && !avatar.Zone.Creatures.Any(foe => foe.Phase == phase && foe.Row.Meta_id == row!.Objective_meta_id1))
            avatar.Zone.SpawnInPhase(row!.Objective_meta_id1, phase);
    }
}
