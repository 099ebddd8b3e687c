using Ardo.Realm.Bots;
using ardo_msg_define;
using ardo_msg_timespace;
using character_meta;

namespace Ardo.Realm.Dungeons;

/// <summary>
/// The waiting rooms of the time-space garden. If the leader leaves, another member takes over. The run starts when all members are ready; bots take the free
/// places.
/// </summary>
public sealed class TimeSpaceRooms(GameServer server) : IFeature
{
    static readonly TimeSpan s_patience = TimeSpan.FromSeconds(20), s_look = TimeSpan.FromSeconds(2), s_call = TimeSpan.FromSeconds(10),
        s_absence = TimeSpan.FromMinutes(1), s_thought = TimeSpan.FromSeconds(3);

    readonly RollbackList<TimeSpaceRoom> m_rooms = [];

    /// <summary>Characters who were offline for so long that they have lost their place in a room, but whose clients haven't been told yet.</summary>
    readonly RollbackSet<long> m_lost = [];
    long m_lastId;

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_room_list>((player, request) => player.Send(new sa_room_list
        {
            Zone_meta_id = request.Zone_meta_id, Difficulty = request.Difficulty,
            Rooms = List(room => room.Place.Zone.Meta_id == request.Zone_meta_id && room.Id > request.End_room_id),
        }));
        handlers.On<cq_room_list_all>((player, _) => player.Send(new sa_room_list_all { Rooms = List(_ => true) }));
        handlers.On<cq_make_room>((player, request) => Make(player, request.Zone_meta_id));
        handlers.On<cq_find_room>((player, request) =>
            Enter(player,
                m_rooms.Find(room => room.Place.Zone.Meta_id == request.Zone_meta_id && room.IsPublic
                    && room.Members.Exists(timeSpaceRoomMember => timeSpaceRoomMember.Character.Name == request.Friend_name)),
                    ResultCode_e.LOBBYROOM_NOT_FOUND_MEMBER));
        handlers.On<cq_join_room>((player, request) =>
            Enter(player, m_rooms.Find(room => room.Id == request.Room_id && room.IsOpenTo(player.Session!.Character!))));
        handlers.On<cq_quickjoin_room>((player, request) =>
        {
            if (m_rooms.Find(room => room.Place.Zone.Meta_id == request.Zone_meta_id && room is { IsPublic: true, IsFull: false }) is { } room)
                Enter(player, room);
            else
                Make(player, request.Zone_meta_id);
        });
        handlers.On<cq_leave_room>((player, _) =>
        {
            if (RoomOf(player) is { } room)
                Leave(room, room.Find(player.Session!.Character!.Id)!, false);
        });
        handlers.On<cq_kick_room>(SendAway);
        handlers.On<cq_setting_room>(Set);
        handlers.On<cq_change_role>((player, request) =>
            Change(player,
                (timeSpaceRoomMember, row) => timeSpaceRoomMember.IsReady || (row?.Role1 != request.Role && row?.Role2 != request.Role)
                    ? ResultCode_e.INVALID_PARAMETER : Do(() => timeSpaceRoomMember.Role = request.Role)));
        handlers.On<cq_ready_room>((player, request) =>
            Change(player, (timeSpaceRoomMember, _) => Do(() => SetReady(player, timeSpaceRoomMember, request.Is_ready))));
        handlers.On<cq_hide_room>((player, request) =>
            Change(player, (timeSpaceRoomMember, _) =>
                Do(() => (timeSpaceRoomMember.IsHidden, timeSpaceRoomMember.IsReady) = (request.Is_hide, timeSpaceRoomMember.IsReady && !request.Is_hide))));
        handlers.On<cq_notify_entrance>(Call);
        handlers.On<cq_list_timespace_record>(TellRecords);
        server.WentOffline += Expect;
        server.LeftWorld += player =>
        {
            Leave(player.Session!.Character!, false);
            m_lost.Remove(player.Session.Character!.Id);
        };
        server.Arrived += Remind;
        server.Get<Runs.RunRegistry>().Admitted += character => Leave(character, false);
        server.Scheduler.Every(s_look, Look);
    }

    static ResultCode_e? Do(Action action)
    {
        action();
        return null;
    }

    /// <summary>Returns the room in which a character is; null if there is none.</summary>
    internal TimeSpaceRoom? Of(Character? character) => character is null ? null : m_rooms.Find(room => room.Find(character.Id) is not null);

    /// <summary>
    /// Returns the player's room; null if it no longer exists. In that case the client is told that the room is gone, instead of getting an error.
    /// </summary>
    TimeSpaceRoom? RoomOf(Player player)
    {
        TimeSpaceRoom? room = Of(player.Session!.Character);
        if (room is null)
            player.Send(new sa_leave_room { Pc_db_id = player.Session.Character!.Id });
        return room;
    }

    /// <summary>Returns the players in the character's room, the character's own player included; none if the character is in no room.</summary>
    internal IEnumerable<Player> With(Character character) =>
        Of(character)?.Members.Select(timeSpaceRoomMember => server.PlayerOf(timeSpaceRoomMember.Character)).OfType<Player>() ?? [];

    List<roomlist_info> List(Func<TimeSpaceRoom, bool> which) =>
        [.. m_rooms.Where(room => room is { IsPublic: true, IsFull: false } && which(room)).Select(room => room.ListInfo(server.Data))];

    void Make(Player player, int zone)
    {
        DungeonStep? place = DungeonStep.Of(zone, server.Data);
        if (place is not { Kind.IsGarden: true })
        {
            player.Refuse<sa_room_info>(ResultCode_e.NOT_DUNGEON);
            return;
        }
        TimeSpaceRoom room = new(++m_lastId, place, (sbyte)place.Dungeon.Step_meta_ids!.IndexOf(place.Step.Meta_id), server.Now);
        m_rooms.Add(room);
        if (Enter(player, room) is not null)
            m_rooms.Remove(room);
    }

    /// <summary>Adds a player to a room and notifies the members. Returns why this isn't possible; null for success.</summary>
    ResultCode_e? Enter(Player player, TimeSpaceRoom? room, ResultCode_e unknown = ResultCode_e.LOBBYROOM_NOT_FOUND, bool leavesOwn = false)
    {
        Character character = player.Session!.Character!;
        ResultCode_e? problem = room is null ? unknown : Of(character) is not null && !leavesOwn ? ResultCode_e.LOBBYROOM_ALREADY_IN_LOBBY
            : room.IsFull ? ResultCode_e.LOBBYROOM_IS_FULL
            : !Dungeons.IsFree(player) ? ResultCode_e.LOBBYROOM_ALREADY_PLAYING_DUNGEON : server.Get<Dungeons>().Entry.Problem(character, room.Place);
        if (player.Refuse<sa_room_info>(problem))
            return problem;
        if (leavesOwn)
            Leave(character, false);
        Add(room!, NewGuest(character, false));
        player.Send(new sa_room_info { Room_info = room!.Info(server.Data, server.Now) });
        return null;
    }

    /// <summary>Sets whether a player is ready. A player who is ready also takes on the combat role that was chosen in the room.</summary>
    void SetReady(Player player, TimeSpaceRoomMember timeSpaceRoomMember, bool isReady)
    {
        timeSpaceRoomMember.IsReady = isReady;
        if (isReady && timeSpaceRoomMember.Role != 0 && timeSpaceRoomMember.Character.Get<Skills.SkillState>().Role != timeSpaceRoomMember.Role)
            server.Get<Skills.SkillRequests>().TakeRole(player, timeSpaceRoomMember.Role);
    }

    TimeSpaceRoomMember NewGuest(Character character, bool isNeighbour) =>
        new(character, Skills.SkillState.RoleOf(character, server.Data), isNeighbour)
        {
            Rating = server.Get<Rankings.Rankings>().GradeOf(character, rank_meta.rank_type_e.wyrmhold, rank_meta.rank_second_type_e.RANK_POINT),
            Guild = server.Get<Guilds.GuildTags>().Of(character).Name,
        };

    /// <summary>Adds a member to a room. If all places are taken, a bot leaves, if possible one that wasn't invited.</summary>
    void Add(TimeSpaceRoom room, TimeSpaceRoomMember timeSpaceRoomMember)
    {
        if (room.Members.Count >= room.Place.Step.Max_player_count)
            Leave(room, room.Members.FindLast(other => other.IsBot && !room.Asked.Contains(other.Character.Id)) ?? room.Members.FindLast(other => other.IsBot)!,
                false);
        room.Members.Add(timeSpaceRoomMember);
        room.Changed = server.Now;
        Tell(room, timeSpaceRoomMember);
    }

    void Tell(TimeSpaceRoom room, TimeSpaceRoomMember about)
    {
        sn_update_room_member message = new() { Member_info = room.Info(about, server.Data) };
        foreach (TimeSpaceRoomMember timeSpaceRoomMember in room.Members.Where(timeSpaceRoomMember => timeSpaceRoomMember != about
            || about.Character.Id == timeSpaceRoomMember.Character.Id))
            server.PlayerOf(timeSpaceRoomMember.Character)?.Send(message);
    }

    /// <summary>Sends a player's room again after a zone change, because the client forgets it. The member has to declare being ready again.</summary>
    void Remind(Avatar avatar)
    {
        if (avatar.Zone.Run is not null)
            return;
        if (m_lost.Remove(avatar.Character.Id))
        {
            avatar.Player.Send(new sa_leave_room { Pc_db_id = avatar.Character.Id });
            avatar.Player.Refuse<sa_room_error_result>(ResultCode_e.LOBBYROOM_NOT_FOUND);
        }
        if (Of(avatar.Character) is not { } room)
        {
            // The player may have left the room just before the connection was lost, and the answer may have been lost with it.
            if (avatar.Player.HasReconnected)
                avatar.Player.Send(new sa_leave_room { Pc_db_id = avatar.Character.Id });
            return;
        }
        TimeSpaceRoomMember timeSpaceRoomMember = room.Find(avatar.Character.Id)!;
        (timeSpaceRoomMember.IsHidden, timeSpaceRoomMember.IsReady) = (true, false);
        avatar.Player.Send(new sa_room_info { Room_info = room.Info(server.Data, server.Now) });
        Tell(room, timeSpaceRoomMember);
    }

    /// <summary>Keeps a disconnected player's place in the waiting room for a while.</summary>
    void Expect(Character character)
    {
        if (Of(character) is not { } room)
            return;
        TimeSpaceRoomMember timeSpaceRoomMember = room.Find(character.Id)!;
        (timeSpaceRoomMember.IsHidden, timeSpaceRoomMember.IsReady) = (true, false);
        Tell(room, timeSpaceRoomMember);
        server.Scheduler.After(s_absence, () =>
        {
            if (server.PlayerOf(character) is not null || Of(character) != room)
                return;
            Leave(character, false);
            m_lost.Add(character.Id);
        });
    }

    void Leave(Character character, bool isSentAway)
    {
        if (Of(character) is not { } room)
            return;
        Leave(room, room.Find(character.Id)!, isSentAway);
    }

    /// <summary>Removes a member from this room. The room can't be looked up by the member, because bots can be in several rooms at once.</summary>
    void Leave(TimeSpaceRoom room, TimeSpaceRoomMember who, bool isSentAway)
    {
        bool led = room.Leader == who;
        sa_leave_room message = new() { Is_kick = isSentAway, Pc_db_id = who.Character.Id };
        foreach (TimeSpaceRoomMember timeSpaceRoomMember in room.Members)
            server.PlayerOf(timeSpaceRoomMember.Character)?.Send(message);
        room.Members.Remove(who);
        if (isSentAway)
            room.SentAway.Add(who.Character.Id);
        room.Changed = server.Now;
        if (room.Leader is not { } next)
            m_rooms.Remove(room);
        else if (led)
            Tell(room, next);
        // The other members may all be ready and have waited only for the member who has left, so the run may start now.
        server.Scheduler.After(TimeSpan.Zero, () => Begin(room));
    }

    void SendAway(Player player, cq_kick_room request)
    {
        if (RoomOf(player) is not { } room)
            return;
        TimeSpaceRoomMember? timeSpaceRoomMember = room.Find(request.Kick_pc_db_id);
        if (!player.Refuse<sa_room_error_result>(room.Leader!.Character != player.Session!.Character ? ResultCode_e.LOBBYROOM_NOT_MASTER
            : timeSpaceRoomMember is null ? ResultCode_e.LOBBYROOM_NOT_FOUND_MEMBER : null))
            Leave(room, timeSpaceRoomMember!, true);
    }

    void Set(Player player, cq_setting_room request)
    {
        if (RoomOf(player) is not { } room
            || player.Refuse<sa_room_error_result>(room.Leader!.Character != player.Session!.Character ? ResultCode_e.LOBBYROOM_NOT_MASTER : null))
            return;
        room.IsPublic = request.Is_public;
        foreach (TimeSpaceRoomMember timeSpaceRoomMember in room.Members)
            server.PlayerOf(timeSpaceRoomMember.Character)?.Send(new sa_setting_room { Is_public = request.Is_public, Is_quick = request.Is_public });
    }

    void Change(Player player, Func<TimeSpaceRoomMember, character_data?, ResultCode_e?> change)
    {
        Character character = player.Session!.Character!;
        if (RoomOf(player) is not { } room
            || player.Refuse<sa_room_error_result>(change(room.Find(character.Id)!, server.Data.Find<character_data>(character.MetaId))))
            return;
        Tell(room, room.Find(character.Id)!);
        Begin(room);
    }

    /// <summary>Asks a member who has closed the window to come back. Limited by a cool-down.</summary>
    void Call(Player player, cq_notify_entrance request)
    {
        TimeSpaceRoom? room = Of(player.Session!.Character);
        if (room?.Find(request.Db_id) is not { } sleeper || server.Now < room.NextCall)
            return;
        room.NextCall = server.Now + s_call;
        foreach (TimeSpaceRoomMember timeSpaceRoomMember in room.Members)
            server.PlayerOf(timeSpaceRoomMember.Character)?.Send(new sn_notify_entrance { Db_id = sleeper.Character.Id,
                Cooltime = (int)s_call.TotalMilliseconds });
    }

    /// <summary>Adds bots one by one to rooms that have waited for some time; each is ready a little later.</summary>
    void Look()
    {
        foreach (TimeSpaceRoom room in m_rooms.Where(room => server.Now - room.Changed > s_patience
            || room.Members.Exists(timeSpaceRoomMember => timeSpaceRoomMember.IsBot)).ToArray())
        {
            if (room.Members.Find(timeSpaceRoomMember => timeSpaceRoomMember is { IsBot: true, IsReady: false }) is { } late)
            {
                late.IsReady = true;
                Tell(room, late);
                Begin(room);
            }
            else if (room is { IsPublic: true, HasPlaceForBot: true } && AvailableFor(room).FirstOrDefault() is { } neighbour)
                Add(room, NewGuest(neighbour, true));
        }
    }

    /// <summary>Returns the bots that can still come to the room or to its run.</summary>
    IEnumerable<Character> AvailableFor(TimeSpaceRoom room) =>
        server.Get<BotSpawner>().AvailableFor(room.Place.Step.LimitLevel, room.Members.Select(timeSpaceRoomMember => timeSpaceRoomMember.Character))
            .Where(neighbour => !room.SentAway.Contains(neighbour.Id));

    void Begin(TimeSpaceRoom room)
    {
        if (!m_rooms.Contains(room) || !room.Members.TrueForAll(timeSpaceRoomMember => timeSpaceRoomMember.IsReady))
            return;
        Character[] people = [.. room.Members.Where(timeSpaceRoomMember => !timeSpaceRoomMember.IsBot)
            .Select(timeSpaceRoomMember => timeSpaceRoomMember.Character)];
        // Checks the members again: one may have spent the energy for the entry since joining, or the dungeon may have closed.
        if (Array.Find(people, character => ProblemOf(character, room) is not null) is { } missing)
        {
            TimeSpaceRoomMember timeSpaceRoomMember = room.Find(missing.Id)!;
            timeSpaceRoomMember.IsReady = false;
            Tell(room, timeSpaceRoomMember);
            // The member who can't enter gets the reason; the others only learn that somebody can't enter.
            foreach (Character character in people)
                server.PlayerOf(character)?.Refuse<sa_room_error_result>(character == missing
                    ? ProblemOf(missing, room) : ResultCode_e.DUNGEON_NOT_ENOUGH_TARGET_ENERGY);
            return;
        }
        m_rooms.Remove(room);
        // The bots in the room take part in the run; other bots take the places that are still free.
        IEnumerable<Character> neighbours = room.Members.Where(timeSpaceRoomMember => timeSpaceRoomMember.IsBot)
            .Select(timeSpaceRoomMember => timeSpaceRoomMember.Character).Concat(AvailableFor(room));
        DungeonRun run = server.Get<Dungeons>().Open(room.Place.Zone.Meta_id, people, neighbours);
        foreach (Character character in people)
            server.PlayerOf(character)?.Send(new sn_timespace_start { Zone_meta_id = room.Place.Zone.Meta_id, Zonechannel_id = run.Zone.Channel });
    }

    ResultCode_e? ProblemOf(Character guest, TimeSpaceRoom room) =>
        server.PlayerOf(guest) is not { } player || !Dungeons.IsFree(player)
            ? ResultCode_e.LOBBYROOM_ALREADY_PLAYING_DUNGEON : server.Get<Dungeons>().Entry.Problem(guest, room.Place);

    /// <summary>
    /// Lets a player who accepts an invitation enter the room. If the player is in another room with nobody but bots, leaves that room first. Returns null on
    /// success, otherwise why the player can't enter.
    /// </summary>
    internal ResultCode_e? Follow(Player guest, TimeSpaceRoom room)
    {
        Character character = guest.Session!.Character!;
        bool isAlone = Of(character) is { } own && own != room && own.Members.TrueForAll(other => other.IsBot || other.Character == character);
        return Enter(guest, room.IsOpenTo(character) ? room : null, leavesOwn: isAlone);
    }

    /// <summary>Remembers that a character was invited, and lets it come if it is a bot.</summary>
    internal void Ask(TimeSpaceRoom room, Character whom)
    {
        room.Asked.Add(whom.Id);
        if (BotCharacters.IsBot(whom))
            server.Scheduler.After(s_thought, () => TakeIn(room, whom));
    }

    /// <summary>Lets an invited bot enter the room, with the level that the dungeon needs.</summary>
    void TakeIn(TimeSpaceRoom room, Character neighbour)
    {
        if (m_rooms.Contains(room) && !room.IsFull && room.Find(neighbour.Id) is null)
            Add(room, NewGuest(server.Get<BotCharacters>().AtLevel(neighbour, room.Place.Step.LimitLevel), true));
    }

    void TellRecords(Player player, cq_list_timespace_record request)
    {
        Dictionary<int, TimeSpaceRecord> records = player.Session!.Character!.Get<TimeSpaceState>().Steps;
        player.Send(new sa_list_timespace_record
        {
            Infos =
                [
                    .. records.Where(entry => DungeonStep.Of(entry.Key, server.Data)?.Dungeon.Type is { } type
                        && TimeSpaceState.Is(type, request.Is_hardcore, request.Is_light)).Select(entry => new timespace_record_info
                    {
                        Zone_meta_id = entry.Key, Point = entry.Value.Points, Challenge_count = entry.Value.Tries, Success_count = entry.Value.Wins,
                    }),
                ],
        });
    }
}
