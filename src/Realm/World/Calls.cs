/*
 * Brings helpers into a creature's fight and takes them away again. Answer marks each helper with
 * its caller's ID in CREATURE_SUMMONER_INSTANT_ID, and CalledBy finds them by that mark alone, as
 * no list is kept here. A helper goes when s_stay is over or when Dismiss is called for its
 * caller.
 */
using Ardo.Wire;
using spawner_meta;

namespace Ardo.Realm.World;

/// <summary>Whom a foe's skill calls: they fight beside it, nobody earns anything by them, and they go with it.</summary>
internal static class Calls
{
    private const int MostAtOnce = 2;
    private const double Around = 3;

    private static readonly TimeSpan s_stay = TimeSpan.FromSeconds(45);

    public static bool IsCalled(Creature creature) => creature.Variables.GetValueOrDefault(SyncVar.CREATURE_SUMMONER_INSTANT_ID) != 0;

    public static void Answer(Zone zone, Creature caller, Avatar enemy, int spawner, GameData data)
    {
        // Only living helpers count, so a fallen one makes room for another.
        if (data.Find<spawner_data>(spawner) is not { } row || CalledBy(zone, caller).Count() >= MostAtOnce)
            return;
        Creature helper = zone.Put(row.Unit_meta_id, caller.Place, Around);
        helper.Variables[SyncVar.CREATURE_SUMMONER_INSTANT_ID] = caller.Id;
        helper.Phase = caller.Phase;
        zone.Brain.Provoke(helper, enemy, zone.Now);
        zone.After(s_stay, () => Leave(zone, helper));
    }

    /// <summary>Their caller has fallen.</summary>
    public static void Dismiss(Zone zone, Creature caller)
    {
        // Copied first, because Leave removes creatures from the zone that CalledBy is still
        // reading.
        foreach (Creature helper in CalledBy(zone, caller).ToArray())
            Leave(zone, helper);
    }

    private static IEnumerable<Creature> CalledBy(Zone zone, Creature caller) =>
        zone.Creatures.Where(creature => !creature.IsDead && creature.Variables.GetValueOrDefault(SyncVar.CREATURE_SUMMONER_INSTANT_ID) == caller.Id);

    private static void Leave(Zone zone, Creature helper)
    {
        // The timer also fires for helpers that have died or been dismissed before.
        if (!helper.IsDead && zone.Find(helper.Id) == helper)
            zone.Remove(helper, RemoveType_e.Fade);
    }
}
