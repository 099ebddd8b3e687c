/*
 * Keeps one player's picture of a garden room as a table of member ids and ready flags, filled
 * only by the messages that reach Take. Compare holds that table against the members
 * TimeSpaceRooms has for the character. Requests in Deeds don't change the table; it changes when
 * the realm's messages arrive. SearchScreen reads IsOpen when a party asks about a dungeon.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Dungeons;
using Ardo.Realm.World;
using ardo_define;
using ardo_msg_timespace;
using zone_meta;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>The rooms in which players gather for the time-space garden.</summary>
sealed class RoomScreen(RandomPlayer player) : ScreenPart(player)
{
    /// <summary>
    /// Null means no room; an empty table would still count as an open one.
    /// </summary>
    Dictionary<long, bool>? m_members;

    public bool IsOpen => m_members is not null;

    /// <summary>
    /// The kick picks from sorted ids, so the choice doesn't depend on the dictionary's order.
    /// Without a room it picks from an empty sequence.
    /// </summary>
    public override IEnumerable<Deed> Deeds =>
    [
        new(1, () => new cq_make_room { Zone_meta_id = Garden() }),
        new(1, () => new cq_quickjoin_room { Zone_meta_id = Garden() }),
        new(1, () => new cq_find_room { Zone_meta_id = Garden(), Friend_name = Play.AnyPlayer().User }),
        new(2, () => new cq_ready_room { Is_ready = !Log.OneIn(4) }),
        new(1, () => new cq_change_role { Role = (Role_e)Log.Random.Next(1, 4) }),
        new(1, () => new cq_hide_room { Is_hide = Log.OneIn(2) }),
        new(1, () => Log.OneIn(2) ? new cq_leave_room() : new cq_kick_room { Kick_pc_db_id = Log.Pick((m_members?.Keys ?? Enumerable.Empty<long>()).Order()) }),
        new(1, () => new cq_setting_room { Is_public = Log.OneIn(2) }),
        new(1, () => Log.OneIn(2) ? new cq_room_list_all() : new cq_room_list { Zone_meta_id = Garden() }),
        new(1, () => Log.OneIn(2) ? new cq_notify_entrance { Db_id = Play.AnyPlayer().Id } : new cq_list_timespace_record()),
    ];

    public override void Leave() => m_members = null;

    public override void Take(Record message)
    {
        switch (message)
        {
            case sa_room_info answer:
                m_members = answer.Room_info.Members.ToDictionary(member => member.Pc_db_id, member => member.Is_ready);
                break;
            // An unknown id is added as a new member; without a room the update is dropped.
            case sn_update_room_member { Member_info: { } member }:
                m_members?[member.Pc_db_id] = member.Is_ready;
                break;
            // Must stand before the general case, which would only remove the player's own entry
            // and leave the room open.
            case sa_leave_room gone when gone.Pc_db_id == Player.Id:
                m_members = null;
                break;
            case sa_leave_room gone:
                m_members?.Remove(gone.Pc_db_id);
                break;
            case sn_timespace_start:
                m_members = null;
                Player.MustEnter = true;
                break;
        }
    }

    /// <summary>
    /// Nothing is compared during a run. Otherwise a null table has to match a character without a
    /// room.
    /// </summary>
    public override IEnumerable<Fact> Compare(Character character, Avatar avatar) => avatar.Zone.Run is not null ? [] :
    [
        new("room", Fact.Set(m_members), Fact.Set(Play.Game.Get<TimeSpaceRooms>().Of(character)?.Members
            .Select(member => KeyValuePair.Create(member.Character.Id, member.IsReady))), Seconds: 14),
    ];

    /// <summary>Returns one of two gardens, so that the players meet.</summary>
    int Garden() => Log.Pick(Play.Game.Data.Rows<zone_data>().Keys.Order()
        .Where(zone => DungeonStep.Of(zone, Play.Game.Data) is { Kind.IsGarden: true }).Take(2));
}
