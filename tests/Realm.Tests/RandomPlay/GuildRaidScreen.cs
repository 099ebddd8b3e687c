/*
 * Mirrors the guild's raid rooms and the steps it has cleared, and offers deeds that open or enter
 * a raid. The list answer replaces both dictionaries, and a later update changes one room and, if
 * that was cleared, the raid's progress. That progress in turn decides which steps Raid may
 * choose.
 */
using Ardo.Realm.Guilds;
using Ardo.Realm.World;
using ardo_msg_guild;
using dungeon_meta;
using dungeon_step_meta;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>The guild's raids.</summary>
sealed class GuildRaidScreen(RandomPlayer player) : GuildPage(player)
{
    Dictionary<int, guild_raid_room_info> m_rooms = [];
    /// <summary>
    /// From a raid's Meta_id to the index of its highest cleared step, counted from 0. A raid
    /// without an entry is read as -1, meaning that nothing is cleared.
    /// </summary>
    Dictionary<int, int> m_cleared = [];

    public override IEnumerable<Deed> Deeds => Own.Id == 0 ? [] : [new(2, Raid), new(1, () => new cq_guild_raid_list())];

    public override void Join(long guild) => Player.Send(new cq_guild_raid_list());

    public override void Forget() => (m_rooms, m_cleared) = ([], []);

    public override void Take(Record message)
    {
        switch (message)
        {
            case sa_guild_raid_list answer:
                (m_rooms, m_cleared) = ((answer.Raid_room_infos ?? []).ToDictionary(room => room.Zone_meta_id), answer.Raid_clear_infos ?? []);
                break;
            case sa_guild_raid_enter:
                Player.MustEnter = true;
                break;
            case sn_guild_raid_update { Raid_room_info: { } room }:
                m_rooms[room.Zone_meta_id] = room;
                // The update is read for its room alone, so the progress has to be derived from
                // the room's zone.
                if (room.Guild_raid_state == guild_raid_state_e.CLEAR)
                    MarkCleared(room.Zone_meta_id);
                break;
        }
    }

    protected override IEnumerable<Fact> Compare(Guild guild, GuildMember self, Avatar avatar)
    {
        // The server's room holds no such state, so it is derived: cleared comes before open, and
        // open depends on the current game time.
        GuildRaidState raids = Play.Game.Get<GuildRegistry>().Get<GuildRaidState>(guild);
        yield return new("raids", Fact.Set(m_rooms.Values.Select(room => (room.Zone_meta_id, room.Play_count, room.Guild_raid_state))),
            Fact.Set(raids.Rooms.Select(room => (room.Key, room.Value.Times, room.Value.IsCleared ? guild_raid_state_e.CLEAR
                : room.Value.IsOpen(Play.Game.Now) ? guild_raid_state_e.OPEN : guild_raid_state_e.CLOSE))));
        yield return new("cleared raids", Fact.Set(m_cleared), Fact.Set(raids.Cleared));
    }

    IEnumerable<dungeon_data> Raids() =>
        Play.Game.Data.Rows<dungeon_data>().Values.Where(row => row.Type == DungeonType_e.GuildDungeonRaid).OrderBy(row => row.Meta_id);

    /// <summary>Opens or enters one of the steps that the client offers.</summary>
    cq_guild_raid_enter Raid()
    {
        dungeon_data raid = Log.Pick(Raids())!;
        // Offers the cleared steps and the one after them. With nothing cleared, -1 + 2 takes just
        // the first step; with index 2 cleared, it takes four, indexes 0 to 3.
        int step = Log.Pick(raid.Step_meta_ids.Take(m_cleared.GetValueOrDefault(raid.Meta_id, -1) + 2));
        return new() { Zone_meta_id = Play.Game.Data.Find<dungeon_step_data>(step)!.Zone_meta_id, Dungeon_step_meta_id = step };
    }

    void MarkCleared(int zone)
    {
        foreach (dungeon_data raid in Raids())
        {
            // The index is -1 for a raid that doesn't contain the zone, which is never greater
            // than the recorded value, so such a raid stays untouched. Clearing step 1 again when
            // 3 is recorded changes nothing either.
            int step = raid.Step_meta_ids.FindIndex(id => Play.Game.Data.Find<dungeon_step_data>(id)?.Zone_meta_id == zone);
            if (step > m_cleared.GetValueOrDefault(raid.Meta_id, -1))
                m_cleared[raid.Meta_id] = step;
        }
    }
}
