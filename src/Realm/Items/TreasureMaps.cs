/*
 * Shows treasure chests to players who search with an open map, and takes the map once the chest
 * is opened. Watch runs every second, collects the places that are being sought, spawns missing
 * chests and hides those that nobody seeks any more. Empty reacts to the deed of using a chest.
 * Both share m_found, which holds one chest for each zone and spawner, so players with the same
 * map see the same chest.
 */
using ardo_msg_inventory;
using item_meta;
using spawner_meta;

namespace Ardo.Realm.Items;

/// <summary>Spawns the chest of a treasure map while a player who has that map open is near the chest's place.</summary>
public sealed class TreasureMaps(GameServer server) : IFeature
{
    const double Near = 25;

    static readonly TimeSpan s_looksAgain = TimeSpan.FromSeconds(1), s_emptyTime = TimeSpan.FromSeconds(4);

    readonly RollbackDictionary<(Zone Zone, int Spawner), Creature> m_found = [];

    public void Register(RequestHandlers handlers)
    {
        server.Scheduler.Every(s_looksAgain, Watch);
        server.DeedReported += (avatar, deed, id, _) =>
        {
            if (deed == QuestCategory_e.Active)
                Empty(avatar, id);
        };
    }

    internal static void Fold(Player player, Item map, bool unfold)
    {
        // Watch reads this flag, so the chest appears or goes with its next pass.
        map.IsActivated = unfold;
        player.Send(new sn_item_activated { Item_dbid = map.Id, Is_activated = unfold });
    }

    void Watch()
    {
        HashSet<(Zone, int)> sought = [];
        foreach (Avatar avatar in server.Avatars.Where(avatar => avatar.IsReady))
        {
            foreach (Item map in avatar.Character.Items.Where(item => item.IsActivated))
            {
                // The map's row names the zone in Extra_value2 and the spawner in Extra_value;
                // both must fit.
                if (server.Data.Find<item_data>(map.MetaId) is { } row && row.Extra_value2 == avatar.Zone.Row.Meta_id
                    && Spawner.Of(server.Data.Find<spawner_data>(row.Extra_value), server.Data) is { } place && place.Centre.DistanceTo(avatar.Position) < Near)
                {
                    sought.Add((avatar.Zone, row.Extra_value));
                    if (!m_found.ContainsKey((avatar.Zone, row.Extra_value)))
                        m_found[(avatar.Zone, row.Extra_value)] = avatar.Zone.Spawn(place, -1);
                }
            }
        }
        // The copy is needed because Hide removes entries from m_found during the loop.
        foreach ((Zone Zone, int Spawner) place in m_found.Keys.Where(place => !sought.Contains(place)).ToList())
            Hide(place);
    }

    /// <summary>Consumes the treasure map of a player who has opened its chest.</summary>
    void Empty(Avatar avatar, int unit)
    {
        foreach ((Zone Zone, int Spawner) place in m_found.Where(found => found.Key.Zone == avatar.Zone && found.Value.Row.Meta_id == unit)
            .Select(found => found.Key).ToList())
        {
            // True sorts above false, so an open map is used up before a folded one.
            if (avatar.Character.Items
                .Where(item => server.Data.Find<item_data>(item.MetaId) is { Item_type: ItemType_e.Find } row && row.Extra_value == place.Spawner)
                .MaxBy(item => item.IsActivated) is { } map)
            {
                server.Inventory.Take(avatar.Character, map, 1);
                server.ReportDeed(avatar, QuestCategory_e.TreasureHunt, map.MetaId, 1);
            }
            // Watch may have hidden the chest by then; Hide does nothing if the entry is gone.
            place.Zone.After(s_emptyTime, () => Hide(place));
        }
    }

    void Hide((Zone Zone, int Spawner) place)
    {
        if (m_found.Remove(place, out Creature? chest))
            place.Zone.Remove(chest, RemoveType_e.Fade);
    }
}
