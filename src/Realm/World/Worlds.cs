/*
 * Leads players into, between and out of zones, and drives the zones with each tick of the server.
 * Register hooks everything up; after that, client messages and server events do the calling. A
 * change of zone takes two steps: Send withdraws the avatar, stores the target in its Character
 * and tells the client, and the next cq_zone_enter lets Enter build a new avatar from that
 * Character. The Character thus carries place and HP from one avatar to the next, and Keep must
 * have written them before Enter reads them. Zones, channels and exit lists are created at first
 * use and then kept.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Net;
using Ardo.Realm.Rules;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_event;
using character_meta;
using result_code;
using unit_meta;
using warppoint_meta;
using zone_meta;

namespace Ardo.Realm.World;

/// <summary>All zones with their channels, and the ways in, out and between them.</summary>
public sealed class Worlds
{
    private const double ArrivalDistance = 3;

    private static readonly TimeSpan s_saveInterval = TimeSpan.FromMinutes(1);

    private readonly GameServer m_server;
    private readonly Weather m_weather;
    /// <summary>
    /// By zone ID. Channels are only appended, so the channel at index i has the number i + 1.
    /// </summary>
    private readonly Dictionary<int, List<Zone>> m_zones = [];
    private readonly Dictionary<int, List<Exit>> m_exits = [];
    /// <summary>
    /// Avatars and the zones' own units draw from this one counter, through the delegate given to
    /// each Zone, so an ID isn't used twice among them.
    /// </summary>
    private int m_lastUnitId;
    private DateTime m_lastTick;
    /// <summary>
    /// Starts at the lowest DateTime, so the first tick already saves.
    /// </summary>
    private DateTime m_nextSave;

    public Worlds(GameServer server)
    {
        m_server = server;
        m_lastTick = server.Now;
        m_weather = new(server);
    }

    private GameData Data => m_server.Data;

    /// <summary>
    /// Call this once: a second call would subscribe Tick again, and each tick would then run
    /// twice.
    /// </summary>
    public void Register(Handlers handlers)
    {
        handlers.On<cq_zone_enter>(Stage.Lobby, Id_e.cq_zone_enter, Enter);
        handlers.On<cq_zone_character_info>(Stage.World, Id_e.cq_zone_character_info, (player, _) => SendCharacter(player));
        handlers.On<cq_zone_loading_complete>(Stage.World, Id_e.cq_zone_loading_complete, (player, _) =>
        {
            player.Send(Id_e.sa_zone_loading_complete, new sa_zone_loading_complete());
            if (player.Avatar is not { } avatar)
                return;
            // Until this is set, Tick skips the avatar: it neither rests nor burns spirit, and no
            // exit takes it away while its client is still loading.
            avatar.IsReady = true;
            m_server.Arrive(avatar);
        });
        handlers.On<cq_move_warppoint>(Stage.World, Id_e.cq_move_warppoint, MoveToWarpPoint);
        handlers.On<cq_local_channel_list>(Stage.World, Id_e.cq_local_channel_list, (player, _) =>
            player.Send(Id_e.sa_local_channel_list, new sa_local_channel_list { Channels = [.. OtherChannels(player)] }));
        handlers.On<cq_local_channel_enter>(Stage.World, Id_e.cq_local_channel_enter, ChangeChannel);
        new Movement(m_server).Register(handlers);
        new Talk(m_server).Register(handlers);
        new Outfit(m_server).Register(handlers);
        new Combat(m_server).Register(handlers);
        new Bag(m_server).Register(handlers);
        new Relay(m_server).Register(handlers);
        new Riding(m_server).Register(handlers);
        m_server.Ticked += Tick;
        m_server.Left += Withdraw;
        m_server.LeftWorld += Withdraw;
    }

    private void Enter(Player player, cq_zone_enter request)
    {
        Session session = player.Session!;
        // ID 0 stands for the character already chosen in this session. Any other ID is looked up
        // only in the session's own account, so a character of another account counts as not
        // found.
        Character? character = request.Character_db_id == 0 ? session.Character : session.Account.Characters.Find(c => c.Id == request.Character_db_id);
        if (character is null || character.DeleteRequestDate > 0)
        {
            player.Refuse(Id_e.sa_zone_enter, character is null ? ResultCode_e.CHARACTER_NOT_FOUND : ResultCode_e.FRONT_DELETE_WAITING);
            return;
        }
        if (session.Character is not null && session.Character != character)
            m_server.LeaveWorld(player);
        // Has to come before the character's zone and place are read, because it writes the old
        // avatar's place and HP into the character. It also frees the old seat before Choose
        // counts heads.
        Withdraw(player);
        if (Data.Find<zone_data>(character.ZoneId) is null && !FirstPlace.Put(character, Data))
        {
            player.Refuse(Id_e.sa_zone_enter, ResultCode_e.FRONT_NOT_FOUND_ZONE);
            return;
        }
        // Which zone it is, is the realm's own knowledge; the client may choose among its channels only.
        Zone? zone = Choose(character.ZoneId, request.Zonechannel_id != 0 ? request.Zonechannel_id : session.Channel);
        // The wish is good for one entry, even if that entry is refused below.
        session.Channel = 0;
        if (zone is null)
        {
            player.Refuse(Id_e.sa_zone_enter, ResultCode_e.FRONT_CREATE_CHANNEL);
            return;
        }
        session.Character = character;
        character_data? kind = Data.Find<character_data>(character.MetaId);
        if (Data.Find<unit_data>(kind?.Unit_meta_id ?? 0) is not { } row)
        {
            player.Refuse(Id_e.sa_zone_enter, ResultCode_e.CHARACTER_INFO);
            return;
        }
        // Classes learn new things while a character sleeps.
        StartingKit.Teach(character, kind!, Data);
        player.Avatar = new(++m_lastUnitId, row, new(character.X, character.Y, character.Z, character.Angle), player, character, zone)
        {
            Strength = Stats.Of(character, Data),
            Spirit = new(Data.Limits.Spirit),
            MaxHp = Stats.MaxHp(character, Data),
        };
        // Somebody who was withdrawn dead was kept with 0 HP, and so comes back with full HP.
        // MaxHp has to be set before.
        player.Avatar.Hp = character.Hp > 0 ? character.Hp : player.Avatar.MaxHp;
        player.Avatar.Variables[Wire.SyncVar.PC_COMBAT_POWER] = Stats.Power(character, Data);
        player.Avatar.Variables[Wire.SyncVar.PC_ROLE] = (int)(kind?.Role1 ?? 0);
        Riding.Prepare(player.Avatar, Data);
        zone.Enter(player.Avatar);
        player.Send(Id_e.sa_zone_enter, new sa_zone_enter
        {
            Zone_meta_id = zone.Row.Meta_id,
            Zone_channel_id = zone.Channel,
            Daily_quest_level = 1,
            My_team_id = player.Avatar.TeamId,
        });
        m_weather.Tell(player);
        player.Send(Id_e.sa_zone_worldmap_list, new sa_zone_worldmap_list { World_meta_id = zone.Row.World_meta_id, Activate_zone_ids = [.. Data.Rows<zone_data>().Keys] });
    }

    private static void SendCharacter(Player player)
    {
        if (player.Avatar is { } avatar)
            player.Send(Id_e.sa_zone_character_info2, new sa_zone_character_info2 { CharacterInfo = Snapshot.Of(avatar), Team_id = avatar.TeamId });
        else
            player.Refuse(Id_e.sa_zone_character_info2, ResultCode_e.CHARACTER_INFO);
    }

    /// <summary>
    /// The ID must exist in the data, which callers have to ensure; an unknown one would give the
    /// first channel a null row.
    /// </summary>
    private List<Zone> ZonesOf(int id)
    {
        if (!m_zones.TryGetValue(id, out List<Zone>? zones))
            m_zones[id] = zones = [new(Data.Find<zone_data>(id)!, 1, Data, () => ++m_lastUnitId)];
        return zones;
    }

    /// <summary>The wished channel if it has room, else the first one that is not crowded, else a new one.</summary>
    private Zone? Choose(int id, long wish)
    {
        List<Zone> zones = ZonesOf(id);
        // The hard limit applies to the wished channel, the soft limit to the rest. With limits of
        // 50 and 80, a channel with 60 avatars still takes somebody who wishes for it, but nobody
        // else. A wish of 0 matches no channel, since numbers start at 1.
        Zone? zone = zones.Find(z => z.Channel == wish && z.Avatars.Count < z.Row.Hard_limit_usercount) ?? zones.Find(z => z.Avatars.Count < z.Row.Soft_limit_usercount);
        // With a soft limit of 0 no channel is added and the search above finds none, so only a
        // wished channel can be entered; otherwise the result is null and Enter refuses.
        return zone ?? (zones[0].Row.Soft_limit_usercount > 0 ? AddChannel(zones) : null);
    }

    private Zone AddChannel(List<Zone> zones)
    {
        Zone zone = new(zones[0].Row, zones.Count + 1, Data, () => ++m_lastUnitId);
        zones.Add(zone);
        return zone;
    }

    /// <summary>Where else in this zone the player can go on; there is always one in which nobody is.</summary>
    private IEnumerable<int> OtherChannels(Player player)
    {
        List<Zone> zones = ZonesOf(player.Session!.Character!.ZoneId);
        IEnumerable<int> others = zones.Where(z => z != player.Avatar?.Zone).Select(z => z.Channel);
        // The number after the last one stands for a channel that doesn't exist yet; ChangeChannel
        // creates it when it is picked. With channels 1 and 2 both occupied, a player in 1 is
        // offered 2 and 3; if 2 is empty, only 2.
        return zones[0].Row.Soft_limit_usercount > 0 && zones.TrueForAll(z => z.Avatars.Count > 0) ? others.Append(zones.Count + 1) : others;
    }

    /// <summary>The choice holds for the next entry into the zone, which the game asks for at once.</summary>
    private void ChangeChannel(Player player, cq_local_channel_enter request)
    {
        List<Zone> zones = ZonesOf(player.Session!.Character!.ZoneId);
        // Only an offered number gets past the first test. If no channel has it, it is Count + 1,
        // which is just the number that AddChannel gives. A request for channel 99 therefore
        // creates nothing.
        Zone? zone = !OtherChannels(player).Contains(request.Dest) ? null : zones.Find(z => z.Channel == request.Dest) ?? AddChannel(zones);
        if (zone is null || zone.Avatars.Count >= zone.Row.Hard_limit_usercount)
        {
            player.Refuse(Id_e.sa_local_channel_enter, ResultCode_e.LOCAL_CHANNEL_ENTER);
            return;
        }
        // No seat is reserved. If the channel fills up before the entry, Choose falls back to
        // another one.
        player.Session.Channel = request.Dest;
        player.Send(Id_e.sa_local_channel_enter, new sa_local_channel_enter());
    }

    private void MoveToWarpPoint(Player player, cq_move_warppoint request)
    {
        warppoint_data? point = Data.Find<warppoint_data>(request.Warppoint_meta_id);
        // The zone is checked here because Send writes its ID into the character, and the next
        // entry relies on it.
        if (player.Avatar is { IsDead: false } avatar && point?.Position is { } position && Data.Find<zone_data>(point.Zone_meta_id) is not null)
            Send(avatar, point.Zone_meta_id, new(position.X, position.Y, position.Z, position._angle));
    }

    /// <summary>Takes somebody to another place, in this zone or another one.</summary>
    private void Send(Avatar avatar, int zone, Place place)
    {
        // Within the zone the avatar and its channel stay the same, and no new entry is needed.
        if (zone == avatar.Zone.Row.Meta_id)
        {
            avatar.Warp(place);
            return;
        }
        Player player = avatar.Player;
        // Must precede MoveTo: Withdraw stores the old zone and place in the character, and would
        // overwrite the target if it came later.
        Withdraw(player);
        avatar.Character.MoveTo(zone, place);
        player.Send(Id_e.sn_event_zone_change, new sn_event_zone_change
        {
            Zone_meta_id = zone, Pos_x = place.X, Pos_y = place.Y, Pos_z = place.Z, Pos_angle = place.Angle,
        });
    }

    /// <summary>Takes a player's unit out of its zone and keeps where it stood.</summary>
    private static void Withdraw(Player player)
    {
        if (player.Avatar is not { } avatar)
            return;
        // Cleared first, so that a further call finds no avatar and does nothing. Enter, Send and
        // both server events may call this for the same player.
        player.Avatar = null;
        avatar.Zone.Leave(avatar);
        Keep(avatar);
    }

    /// <summary>
    /// Changes the character in memory only; writing the accounts is up to Save.
    /// </summary>
    private static void Keep(Avatar avatar)
    {
        avatar.Character.Hp = avatar.Hp;
        avatar.Character.MoveTo(avatar.Zone.Row.Meta_id, avatar.Place);
    }

    private void Tick()
    {
        DateTime now = m_server.Now;
        // After a pause of the whole machine the world goes on where it was.
        double seconds = Math.Clamp((now - m_lastTick).TotalSeconds, 0, 1);
        // Set to the real time even when the step was cut, so lost time isn't made up later: after
        // a pause of 30 seconds the zones advance by 1. If the clock is set back, the step is 0.
        m_lastTick = now;
        // Twenty times a second beside a game that draws: nothing here may leave garbage behind.
        foreach (List<Zone> channels in m_zones.Values)
        {
            // Nothing called in these loops may add a zone or a channel, since that would break
            // the enumeration. Exits respect this: they only withdraw the avatar, and the target
            // zone is created at the next entry.
            foreach (Zone zone in channels)
            {
                zone.Tick(now, seconds);
                // From the end, because who goes through an exit leaves the list.
                for (int i = zone.Avatars.Count - 1; i >= 0; i--)
                {
                    Avatar avatar = zone.Avatars[i];
                    if (!avatar.IsReady)
                        continue;
                    avatar.Rest(now, avatar.Strength.Hpregen);
                    avatar.Spirit.Burn(avatar, seconds);
                    // Comes last, because afterwards the avatar may no longer be in this zone.
                    CheckExits(avatar);
                }
            }
        }
        m_weather.Follow();
        if (now >= m_nextSave)
            Save(now);
    }

    // So that a crash costs a minute at most.
    private void Save(DateTime now)
    {
        m_nextSave = now + s_saveInterval;
        // Players without an avatar are left out; Withdraw has already stored their place.
        List<Avatar> avatars = [.. m_server.Players.Select(p => p.Avatar).OfType<Avatar>()];
        avatars.ForEach(Keep);
        if (avatars.Count > 0)
            m_server.Accounts.Save();
    }

    private void CheckExits(Avatar avatar)
    {
        Exit? exit = null;
        // A plain loop, since a lambda that captures the avatar would allocate on each tick. Where
        // exits overlap, the last one in the list wins.
        foreach (Exit candidate in ExitsOf(avatar.Zone.Row.Meta_id))
        {
            if (candidate.Holds(avatar.Place))
                exit = candidate;
        }
        // Who arrives on an exit has to step off it first.
        if (exit is null)
            avatar.MayExit = true;
        else if (avatar.MayExit && !avatar.IsDead && Data.Find<zone_data>(exit.Target) is { } target)
            Send(avatar, exit.Target, Arrival(exit, avatar.Zone.Row.Meta_id, target));
    }

    private List<Exit> ExitsOf(int zone)
    {
        // Read once per zone and shared by its channels, so that ticks don't build the list again.
        if (!m_exits.TryGetValue(zone, out List<Exit>? exits))
            m_exits[zone] = exits = Exit.Of(zone, Data);
        return exits;
    }

    /// <summary>Where the way says, else before the door that leads back, else the zone's start.</summary>
    private Place Arrival(Exit exit, int from, zone_data target)
    {
        // Only X and Z both being 0 means that no place is given; X = 0 with Z = 12 is a valid
        // one.
        if (exit.Way.Warp_x != 0 || exit.Way.Warp_z != 0)
            return new(exit.Way.Warp_x, exit.Way.Warp_y, exit.Way.Warp_z, exit.Way.Warp_angle);
        Place start = FirstPlace.Of(target);
        if (ExitsOf(target.Meta_id).Find(e => e.Target == from) is not { } door)
            return start;
        // The door's radius is added so that the arrival is meant to lie outside the door: with a
        // radius of 5, Towards gets a distance of 8.
        Place place = door.Centre.Towards(start, door.Row.Radius + ArrivalDistance);
        Ground? ground = Data.FindGround(target.Navmesh_name);
        // Without a ground the place keeps its height. With one, it takes the ground's height
        // there, and where the ground has none, nobody could stand, so the zone's start is used.
        return ground is null ? place : ground.HeightAt(place.X, place.Z, place.Y) is { } height ? place with { Y = height } : start;
    }
}
