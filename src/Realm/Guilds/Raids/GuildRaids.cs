using Ardo.Realm.Dungeons;
using ardo_msg_guild;
using ardo_msg_territory;
using dungeon_meta;
using guild_meta;

namespace Ardo.Realm.Guilds;

/// <summary>
/// What lies below a guild's house and below the beacons that it holds. Officers open a room of the first for all, with the guild's keys; each of
/// its people may look after the others once a day.
/// </summary>
public sealed class GuildRaids(GameServer server) : IFeature
{
    readonly RollbackDictionary<(long Guild, int Zone), GuildRaidRun> m_runs = [];

    GuildRegistry Book => server.Get<GuildRegistry>();

    IEnumerable<dungeon_data> Rows(DungeonType_e type) => server.Data.Rows<dungeon_data>().Values.Where(row => row.Type == type);

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_guild_raid_list>((player, _) => player.Send(List(Book.Of(player.Session!.Character!))));
        handlers.On<cq_guild_raid_enter>(Enter);
        server.Scheduler.After(TimeSpan.Zero, () =>
        {
            foreach (long guild in server.Accounts.OwnersOf<GuildRaidState>())
            {
                foreach ((int zone, OpenGuildRaid room) in server.Accounts.Entity(guild).Get<GuildRaidState>()
                    .Rooms.Where(room => room.Value.IsOpen(server.Now)))
                    Expect(guild, zone, room.Until);
            }
        });
        handlers.On<cq_territory_dungeon_list>((player, _) => player.Send(new sa_territory_dungeon_list
        {
            Infos = [.. Rows(DungeonType_e.GuildDungeon)
                .Select(row => new territory_dungeon_info
                {
                    Dungeon_meta_id = row.Meta_id, Occupation_cycle = (short)WeeksOf(player.Session!.Character!, row),
                })],
        }));
    }

    /// <summary>What the guild's side says to somebody who wants to go into one of these; nothing for all others.</summary>
    internal ResultCode_e? Problem(Character character, DungeonStep place) => place.Dungeon.Type switch
    {
        DungeonType_e.GuildDungeonRaid => Book.Of(character) is { } guild && Find(guild, place)?.IsOpen(server.Now) == true
            ? null : ResultCode_e.GUILD_RAID_INVALID_STATE,
        DungeonType_e.GuildDungeon => WeeksOf(character, place.Dungeon) >= place.Dungeon.Step_meta_ids!.IndexOf(place.Step.Meta_id)
            ? null : ResultCode_e.TERRITORY_CANT_USE,
        _ => null,
    };

    /// <summary>For how many weeks somebody's guild has held the beacon above a dungeon; less than 0 if it doesn't.</summary>
    int WeeksOf(Character character, dungeon_data dungeon)
    {
        Territories territories = server.Get<Territories>();
        return Book.Of(character) is { } guild && territories.Rows.FirstOrDefault(row => row.Dungeons?.Contains(dungeon.Meta_id) == true) is { } row
            && territories.Of(row.Meta_id) is { } territory && territory.Holder == guild.Id
            ? (server.Now - territory.Since).Days / 7 : -1;
    }

    /// <summary>Whether everybody may go into one of its rooms now.</summary>
    internal bool IsOpen(Guild guild) => Book.Get<GuildRaidState>(guild).Rooms.Values.Any(room => room.IsOpen(server.Now));

    OpenGuildRaid? Find(Guild guild, DungeonStep place) => Book.Get<GuildRaidState>(guild).Rooms.GetValueOrDefault(place.Zone.Meta_id);

    sa_guild_raid_list List(Guild? guild)
    {
        GuildRaidState cellar = guild is null ? new() : Book.Get<GuildRaidState>(guild);
        return new() { Raid_clear_infos = new(cellar.Cleared), Raid_room_infos = [.. cellar.Rooms.Select(room => Info(guild!, room.Key, room.Value))] };
    }

    guild_raid_room_info Info(Guild guild, int zone, OpenGuildRaid room)
    {
        GuildRaidRun? run = m_runs.GetValueOrDefault((guild.Id, zone));
        return new()
        {
            Zone_meta_id = zone, Zonechannel_id = run?.Zone.Channel ?? 0, Guild_raid_player_count = run?.People.Count ?? 0, Start_time = room.Since.Ticks,
            Play_count = room.Times,
            Guild_raid_state = room.IsCleared ? guild_raid_state_e.CLEAR : room.IsOpen(server.Now) ? guild_raid_state_e.OPEN : guild_raid_state_e.CLOSE,
        };
    }

    /// <summary>When the time of a room is over, its guild sees that it is closed.</summary>
    void Expect(long id, int zone, DateTime end) => server.Scheduler.At(end, () =>
    {
        if (Book.Find(id) is { } guild && Book.Get<GuildRaidState>(guild).Rooms.GetValueOrDefault(zone) is { IsCleared: false } room && room.Until == end)
            Tell(guild, zone, room);
    });

    void Tell(Guild guild, int zone, OpenGuildRaid room) => Book.Tell(guild, new sn_guild_raid_update { Raid_room_info = Info(guild, zone, room) });

    void Enter(Player player, cq_guild_raid_enter request)
    {
        Character character = player.Session!.Character!;
        (Guild? guild, GuildMember? self) = Book.MembershipOf(player);
        DungeonStep? place = DungeonStep.Of(request.Zone_meta_id, server.Data);
        ResultCode_e? problem = self is null ? ResultCode_e.GUILD_NOT_MEMBER
            : server.Get<GuildMembers>().IsInWaitingPeriod(character) ? ResultCode_e.GUILD_LEAVE_PENALTY
            : place?.Dungeon.Type != DungeonType_e.GuildDungeonRaid || place.Step.Meta_id != request.Dungeon_step_meta_id || !Dungeons.Dungeons.IsFree(player)
                ? ResultCode_e.NOT_DUNGEON
            : character.Level < place.Step.LimitLevel ? ResultCode_e.LEVEL_ERROR
            : Find(guild!, place)?.IsOpen(server.Now) == true ? null
            : Open(guild!, self, place);
        if (problem is null && !Join(character, guild!, place!))
            problem = ResultCode_e.MAKE_GUILDRAID_ZONE;
        if (!player.Refuse<sa_guild_raid_enter>(problem))
            player.Send(new sa_guild_raid_enter { Zone_meta_id = request.Zone_meta_id, Dungeon_step_meta_id = request.Dungeon_step_meta_id });
    }

    /// <summary>Opens a room with the guild's keys, or says what speaks against it.</summary>
    internal ResultCode_e? Open(Guild guild, GuildMember officer, DungeonStep place)
    {
        GuildRaidState cellar = Book.Get<GuildRaidState>(guild);
        int step = place.Dungeon.Step_meta_ids!.IndexOf(place.Step.Meta_id);
        ResultCode_e? problem = !GuildGrades.IsOfficer(officer.Grade) ? ResultCode_e.GUILD_PERMISSION
            : !Book.Has(guild, GuildUnlockType_e.Nest, place.Dungeon.Meta_id) ? ResultCode_e.GUILD_NOT_ENOUGH_LEVEL
            : step > cellar.Cleared.GetValueOrDefault(place.Dungeon.Meta_id, -1) + 1 ? ResultCode_e.GUILD_RAID_INVALID_STATE
            : !server.Get<GuildTreasury>().Pay(guild, 0, place.Step.Need_money_count) ? ResultCode_e.GUILD_NOT_ENOUGH_MONEY
            : null;
        if (problem is not null)
            return problem;
        OpenGuildRaid room = new()
        {
            Since = server.Now, Until = server.Now.AddMilliseconds(place.Dungeon.Time_play), Times = (Find(guild, place)?.Times ?? 0) + 1,
        };
        cellar.Rooms[place.Zone.Meta_id] = room;
        Expect(guild.Id, place.Zone.Meta_id, room.Until);
        Tell(guild, place.Zone.Meta_id, room);
        return null;
    }

    /// <summary>Takes him along to the others, or begins once more; false when they are enough.</summary>
    bool Join(Character character, Guild guild, DungeonStep place)
    {
        (long, int) key = (guild.Id, place.Zone.Meta_id);
        if (m_runs.GetValueOrDefault(key) is { Step: not Event_Zone_Step_e.Ended, People.Count: > 0 } run)
            return run.People.Contains(character) || (run.HasRoom() && run.TryJoin(character));
        // The guild's own guests come first.
        IEnumerable<Character> company = server.Get<Ardo.Realm.Bots.BotSpawner>().AvailableFor(place.Step.LimitLevel, [character])
            .OrderByDescending(who => guild.Find(who.Id) is not null);
        m_runs[key] = new(server, place, guild.Id, Find(guild, place)!, character, company);
        return true;
    }

    /// <summary>Asks for the room anew: a run outlives what the realm holds in memory.</summary>
    internal void Clear(long id, DungeonStep place)
    {
        if (Book.Find(id) is not { } guild || Find(guild, place) is not { } room)
            return;
        room.IsCleared = true;
        Dictionary<int, int> cleared = Book.Get<GuildRaidState>(guild).Cleared;
        cleared[place.Dungeon.Meta_id] = Math.Max(cleared.GetValueOrDefault(place.Dungeon.Meta_id), place.Dungeon.Step_meta_ids!.IndexOf(place.Step.Meta_id));
        Tell(guild, place.Zone.Meta_id, room);
    }
}
