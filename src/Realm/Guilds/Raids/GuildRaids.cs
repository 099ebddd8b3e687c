using Ardo.Realm.Bots;
using Ardo.Realm.Dungeons;
using ardo_msg_guild;
using ardo_msg_territory;
using dungeon_meta;
using guild_meta;

namespace Ardo.Realm.Guilds;

/// <summary>
/// Guild raids and the dungeons of territories. Officers open a raid for all members with the guild's keys. The dungeons of a territory can be entered once a
/// day by each member of the guild that holds it.
/// </summary>
public sealed class GuildRaids(GameServer server) : IFeature
{
    readonly RollbackDictionary<(long Guild, int Zone), GuildRaidRun> m_runs = [];

    GuildRegistry Guilds => server.Get<GuildRegistry>();

    IEnumerable<dungeon_data> Rows(DungeonType_e type) => server.Data.Rows<dungeon_data>().Values.Where(row => row.Type == type);

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_guild_raid_list>((player, _) => player.Send(List(Guilds.Of(player.Session!.Character!))));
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

    /// <summary>
    /// Returns why a character can't enter a guild raid or a territory's dungeon; null if nothing prevents it. Always null for other types of dungeon.
    /// </summary>
    internal ResultCode_e? Problem(Character character, DungeonStep place) => place.Dungeon.Type switch
    {
        DungeonType_e.GuildDungeonRaid => Guilds.Of(character) is { } guild && Find(guild, place)?.IsOpen(server.Now) == true
            ? null : ResultCode_e.GUILD_RAID_INVALID_STATE,
        DungeonType_e.GuildDungeon => WeeksOf(character, place.Dungeon) >= place.Dungeon.Step_meta_ids!.IndexOf(place.Step.Meta_id)
            ? null : ResultCode_e.TERRITORY_CANT_USE,
        _ => null,
    };

    /// <summary>Returns for how many weeks the character's guild has held the territory of a dungeon; -1 if it doesn't hold it.</summary>
    int WeeksOf(Character character, dungeon_data dungeon)
    {
        Territories territories = server.Get<Territories>();
        return Guilds.Of(character) is { } guild && territories.Rows.FirstOrDefault(row => row.Dungeons?.Contains(dungeon.Meta_id) == true) is { } row
            && territories.Of(row.Meta_id) is { } territory && territory.Holder == guild.Id
            ? (server.Now - territory.Since).Days / 7 : -1;
    }

    /// <summary>Whether any raid of the guild is open.</summary>
    internal bool IsOpen(Guild guild) => Guilds.Get<GuildRaidState>(guild).Rooms.Values.Any(room => room.IsOpen(server.Now));

    OpenGuildRaid? Find(Guild guild, DungeonStep place) => Guilds.Get<GuildRaidState>(guild).Rooms.GetValueOrDefault(place.Zone.Meta_id);

    sa_guild_raid_list List(Guild? guild)
    {
        GuildRaidState cellar = guild is null ? new() : Guilds.Get<GuildRaidState>(guild);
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

    /// <summary>Notifies the guild when the raid's time runs out.</summary>
    void Expect(long id, int zone, DateTime end) => server.Scheduler.At(end, () =>
    {
        if (Guilds.Find(id) is { } guild && Guilds.Get<GuildRaidState>(guild).Rooms.GetValueOrDefault(zone) is { IsCleared: false } room && room.Until == end)
            Tell(guild, zone, room);
    });

    void Tell(Guild guild, int zone, OpenGuildRaid room) => Guilds.Tell(guild, new sn_guild_raid_update { Raid_room_info = Info(guild, zone, room) });

    void Enter(Player player, cq_guild_raid_enter request)
    {
        Character character = player.Session!.Character!;
        (Guild? guild, GuildMember? self) = Guilds.MembershipOf(player);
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

    /// <summary>Opens a raid and takes the price from the guild. Returns an error code, or null for success.</summary>
    internal ResultCode_e? Open(Guild guild, GuildMember officer, DungeonStep place)
    {
        GuildRaidState cellar = Guilds.Get<GuildRaidState>(guild);
        int step = place.Dungeon.Step_meta_ids!.IndexOf(place.Step.Meta_id);
        ResultCode_e? problem = !GuildGrades.IsOfficer(officer.Grade) ? ResultCode_e.GUILD_PERMISSION
            : !Guilds.Has(guild, GuildUnlockType_e.Nest, place.Dungeon.Meta_id) ? ResultCode_e.GUILD_NOT_ENOUGH_LEVEL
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

    /// <summary>Adds a character to the guild's current run of a raid, or starts a new run. Returns false if the run is full.</summary>
    bool Join(Character character, Guild guild, DungeonStep place)
    {
        (long, int) key = (guild.Id, place.Zone.Meta_id);
        if (m_runs.GetValueOrDefault(key) is { Step: not Event_Zone_Step_e.Ended, People.Count: > 0 } run)
            return run.People.Contains(character) || (run.HasRoom() && run.TryJoin(character));
        // Bots that belong to the guild are preferred.
        IEnumerable<Character> company = server.Get<BotSpawner>().AvailableFor(place.Step.LimitLevel, [character])
            .OrderByDescending(who => guild.Find(who.Id) is not null);
        m_runs[key] = new(server, place, guild.Id, Find(guild, place)!, character, company);
        return true;
    }

    /// <summary>Marks a raid as cleared. Looks the raid up again, since its object from the start of the run may have been replaced.</summary>
    internal void Clear(long id, DungeonStep place)
    {
        if (Guilds.Find(id) is not { } guild || Find(guild, place) is not { } room)
            return;
        room.IsCleared = true;
        Dictionary<int, int> cleared = Guilds.Get<GuildRaidState>(guild).Cleared;
        cleared[place.Dungeon.Meta_id] = Math.Max(cleared.GetValueOrDefault(place.Dungeon.Meta_id), place.Dungeon.Step_meta_ids!.IndexOf(place.Step.Meta_id));
        Tell(guild, place.Zone.Meta_id, room);
    }
}
