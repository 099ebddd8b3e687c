using Ardo.Data;
using Ardo.Quests;
using quest_meta;
using result_code;
using zone_meta;

namespace Ardo.World;

/// <summary>Explains why an exit is locked: it names the zone behind it and the main quest that unlocks it.</summary>
static class LockedExits
{
    const int OPENS_LATER = 73903;

    /// <summary>Tolerance in metres, because the client's position may differ a little from that on the server.</summary>
    const float STEP = 1.5f;

    /// <summary>Returns the explanation for an error message of the server; null for other messages, or if no locked exit is near.</summary>
    public static string? TextOf(int nMessage)
    {
        if (nMessage != (int)ResultCode_e.ZONE_ENTER_PRIOR_QUEST_UNCLEAR || UnitManager.Instance?.PC is not { } pc) return null;
        Data.World world = DataManager.Instance.Access<Data.World>();
        return world.GetExits(world.ZoneMetaID)
            .Where(exit => Vector3.Distance(pc.p_Transform.Position, exit.Position.AsVector3()) < exit.Position.W + STEP)
            .Select(exit => MetaTable.Instance.Get<zone_data>(exit.ZoneMetaId)).OfType<zone_data>()
            .Where(zone => zone.Restraint_quest_id != 0 && !QuestManager.IsComplete(zone.Restraint_quest_id))
            .Select(zone => LocalizeText.Translation(OPENS_LATER, zone.ZoneName ?? "",
                MetaTable.Instance.Get<quest_data>(zone.Restraint_quest_id)?.Meta_name ?? ""))
            .FirstOrDefault();
    }
}
