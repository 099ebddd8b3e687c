using ardo_msg_area;
using character_meta;
using unit_meta;
using zone_meta;

namespace Ardo.Realm.World;

/// <summary>Lets characters enter and leave zones, and updates all zones.</summary>
public sealed class ZoneManager
{
    static readonly TimeSpan s_saveInterval = TimeSpan.FromMinutes(1);

    readonly GameServer m_server;
    readonly Weather m_weather;
    readonly Channels m_channels;
    readonly Travel m_travel;
    readonly RespawnPoints m_respawnPoints;
    DateTime m_lastTick;
    int m_lastUnitId;

    public ZoneManager(GameServer server)
    {
        m_server = server;
        m_lastTick = server.Now;
        m_weather = new(server);
        m_channels = new(server);
        m_travel = new(server);
        m_respawnPoints = new(server);
    }

    /// <summary>All channels of all zones that anybody has entered, and the zones of all runs.</summary>
    internal IEnumerable<Zone> Zones => m_channels.All;

    GameData Data => m_server.Data;

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_zone_enter>(Stage.Lobby, Enter);
        handlers.On<cq_zone_character_info>((player, _) => SendCharacter(player));
        handlers.On<cq_zone_loading_complete>((player, request) =>
        {
            player.Send(new sa_zone_loading_complete());
            if (player.Avatar is not { } avatar)
                return;
            avatar.WantsDoubleReward = request.Dungeon_reward_double;
            avatar.IsReady = true;
            m_server.Arrive(avatar);
        });
        m_channels.Register(handlers);
        m_travel.Register(handlers);
        m_respawnPoints.Register(handlers);
        m_server.Ticked += Tick;
        m_server.Scheduler.Every(s_saveInterval, Save);
        m_server.Disconnected += Withdraw;
        m_server.LeftWorld += Withdraw;
    }

    /// <summary>Returns a unit ID that is unique in the realm.</summary>
    internal int NextUnitId() => ++m_lastUnitId;

    /// <summary>Opens a private copy of a zone for a run. It exists until <see cref="Close"/> is called.</summary>
    internal Zone Open(zone_data row, Runs.Run run) => m_channels.Open(row, run);

    /// <summary>Removes the zone of a run. Avatars that are still in it are in no zone afterwards.</summary>
    internal void Close(Zone zone) => m_channels.Close(zone);

    void Enter(Player player, cq_zone_enter request)
    {
        Session session = player.Session!;
        Character? character = request.Character_db_id == 0 ? session.Character : session.Account.Characters.Find(c => c.Id == request.Character_db_id);
        if (character is null || character.DeleteRequestDate > 0)
        {
            player.Refuse<sa_zone_enter>(character is null ? ResultCode_e.CHARACTER_NOT_FOUND : ResultCode_e.FRONT_DELETE_WAITING);
            return;
        }
        if (session.Character is not null && session.Character != character)
            m_server.LeaveWorld(player);
        // After a reconnect or a restart of the client, a member of a run returns to the run if it is still going on. A player who enters with another
        // character gives up the run.
        Runs.RunRegistry runRegistry = m_server.Get<Runs.RunRegistry>();
        foreach (Character other in session.Account.Characters.Where(other => other != character))
            runRegistry.Of(other)?.Leave(other);
        Runs.Run? run = runRegistry.Of(character);
        bool leaves = run is null && player.Avatar is { IsReady: true, IsDead: false } && request is { Character_db_id: 0, Zonechannel_id: 0 }
            && session.Channel == 0;
        Withdraw(player);
        if (leaves)
            m_travel.SwitchTownAndField(character);
        if (Data.Find<zone_data>(character.ZoneId) is null && !StartPosition.Put(character, Data))
        {
            player.Refuse<sa_zone_enter>(ResultCode_e.FRONT_NOT_FOUND_ZONE);
            return;
        }
        // The realm decides which zone the character enters; the client can only choose one of the zone's channels.
        Zone? zone = run?.Zone ?? m_channels.Choose(character.ZoneId, request.Zonechannel_id != 0 ? request.Zonechannel_id : Channels.ChoiceOf(character));
        session.Channel = 0;
        if (zone is null)
        {
            player.Refuse<sa_zone_enter>(ResultCode_e.FRONT_CREATE_CHANNEL);
            return;
        }
        session.Character = character;
        character_data? kind = Data.Find<character_data>(character.MetaId);
        if (Data.Find<unit_data>(kind?.Unit_meta_id ?? 0) is not { } row)
        {
            player.Refuse<sa_zone_enter>(ResultCode_e.CHARACTER_INFO);
            return;
        }
        PutIn(player, character, kind!, row, zone, run);
    }

    void PutIn(Player player, Character character, character_data kind, unit_data row, Zone zone, Runs.Run? run)
    {
        // An update may have added skills to the class since the character was last played.
        StartingKit.Renew(character, kind, Data, m_server.Accounts.NextId);
        // If the server hasn't noticed yet that the old connection is lost, the character is still in the zone.
        if (zone.Avatars.FirstOrDefault(other => other.Character == character) is { } before)
            Withdraw(before.Player);
        Avatar avatar = player.Avatar = NewAvatar(player, character, row, zone,
            run?.PlaceOf(character) ?? new(character.X, character.Y, character.Z, character.Angle));
        if (run is not null)
            avatar.Hp = run.HealthOf(character) ?? avatar.MaxHp;
        avatar.RestoreFromLastAvatar(m_server.Get<SkillBuffs>());
        avatar.Limits.Arrive(zone.Row.Meta_id, m_server.Now);
        Skills.SkillState.Show(character, kind, avatar.Variables);
        zone.Enter(avatar);
        m_server.OnUndo(() =>
        {
            player.Avatar = null;
            zone.Leave(avatar);
        });
        sa_zone_enter answer = new() { Zone_meta_id = zone.Row.Meta_id, Zone_channel_id = zone.Channel, Daily_quest_level = 1, My_team_id = avatar.TeamId };
        run?.FillEnterAnswer(avatar, answer);
        player.Send(answer);
        m_weather.Tell(player);
        player.Send(new sa_zone_worldmap_list { World_meta_id = zone.Row.World_meta_id, Activate_zone_ids = [.. Data.Rows<zone_data>().Keys] });
    }

    /// <summary>Puts a bot's character into a zone.</summary>
    internal Avatar Join(Player nobody, Zone zone, Position position)
    {
        Character character = nobody.Session!.Character!;
        unit_data row = Data.Find<unit_data>(Data.Find<character_data>(character.MetaId)?.Unit_meta_id ?? 0)
            ?? throw new InvalidDataException($"{character.Name} has no body.");
        nobody.Avatar = NewAvatar(nobody, character, row, zone, position);
        nobody.Avatar.Hp = nobody.Avatar.MaxHp;
        nobody.Avatar.IsReady = true;
        zone.Enter(nobody.Avatar);
        return nobody.Avatar;
    }

    Avatar NewAvatar(Player player, Character character, unit_data row, Zone zone, Position position)
    {
        Avatar avatar = new(zone.Run?.UnitOf(character, NextUnitId) ?? NextUnitId(), row, zone, position, player, character)
        {
            CombatStats = Stats.Of(character, Data),
            Spirit = new(Data.Config.spirit),
            MaxHp = Stats.MaxHp(character, Data),
        };
        avatar.Hp = character.Hp > 0 ? character.Hp : avatar.MaxHp;
        Stats.Recalculate(avatar, Data);
        m_server.Get<Commerce.Auction.AuctionHouse>().Prepare(avatar);
        Riding.Prepare(avatar, Data);
        m_server.Get<Guilds.GuildTags>().Prepare(avatar);
        Companions.Pets.Prepare(avatar, Data);
        m_server.Get<Ardo.Realm.Pvp.PkZones>().Prepare(avatar);
        return avatar;
    }

    void SendCharacter(Player player)
    {
        if (player.Avatar is not { } avatar)
        {
            player.Refuse<sa_zone_character_info2>(ResultCode_e.CHARACTER_INFO);
            return;
        }
        // At this point the client shows no units. VisibleUnits may contain some if the client has reported the end of an earlier, interrupted loading.
        avatar.VisibleUnits.Clear();
        ardo_msg_area.CharacterInfo2 info = CharacterInfoBuilder.Of(avatar);
        info.Last_quest_meta_id = avatar.Character.Get<Quests.QuestLog>().Running
            .FindLast(quest => Data.Find<quest_meta.quest_data>(quest.Id)?.Type is QuestType_e.Main or QuestType_e.Local)?.Id ?? 0;
        info.Maribel_quality_open = m_server.Get<Quests.MaribelQuests>().IsPremium(avatar.Character);
        player.Send(new sa_zone_character_info2 { CharacterInfo = info, Team_id = avatar.TeamId });
    }

    /// <summary>Removes a player's avatar from its zone, and saves its position.</summary>
    internal static void Withdraw(Player player)
    {
        if (player.Avatar is not { } avatar)
            return;
        player.Avatar = null;
        if (!player.IsBot)
            avatar.SaveForNextAvatar();
        avatar.Zone.Leave(avatar);
        avatar.Character.Store?.Changes.OnUndo(() => StayThere(player, avatar));
        if (avatar.Zone.Run is { } run)
            run.OnAvatarRemoved(avatar);
        else
            Keep(avatar);
    }

    /// <summary>
    /// Puts a character back into its old zone, because the change of zones couldn't be saved, for example on a full disk. The player is notified.
    /// </summary>
    static void StayThere(Player player, Avatar avatar)
    {
        player.Avatar = avatar;
        avatar.MayExit = false;
        avatar.Zone.Enter(avatar);
        player.Send(new ardo_msg_area.sn_showmessage { Type = activate_meta.ActiveType_e.ShowMessage, Msg_meta_id = (int)ResultCode_e.DB_ERROR });
    }

    /// <summary>Takes a character out of a run, back to where it was before the run.</summary>
    /// <param name="reason">ID of a text that the player reads there; 0 for none.</param>
    internal static void LeaveRun(Player player, int reason)
    {
        Withdraw(player);
        if (player.IsBot || player.Session?.Character is not { } character)
            return;
        player.Send(new ardo_msg_event.sn_event_zone_change
        {
            Zone_meta_id = character.ZoneId, Pos_x = character.X, Pos_y = character.Y, Pos_z = character.Z, Pos_angle = character.Angle,
            Msg_meta_id = reason,
        });
    }

    /// <summary>Saves an avatar's health and position. A dead character is saved as revived at its respawn point.</summary>
    static void Keep(Avatar avatar)
    {
        avatar.Character.Hp = avatar.IsDead ? avatar.MaxHp : avatar.Hp;
        avatar.Character.MoveTo(avatar.Zone.Row.Meta_id, avatar.IsDead ? RespawnPoints.Of(avatar) : avatar.Position);
    }

    void Tick()
    {
        DateTime now = m_server.Now;
        // If the computer was asleep, the zones continue where they were instead of catching up.
        double seconds = Math.Clamp((now - m_lastTick).TotalSeconds, 0, 1);
        m_lastTick = now;
        // This runs 20 times a second on a computer that also renders the game, so it must not allocate memory.
        for (int z = m_channels.All.Count - 1; z >= 0; z--)
        {
            // A tick may close zones of runs, so the list can become shorter.
            if (z >= m_channels.All.Count)
                continue;
            Zone zone = m_channels.All[z];
            zone.Tick(now, seconds);
            // Counts backwards, since a character who goes through an exit is removed from the list.
            for (int i = zone.Avatars.Count - 1; i >= 0; i--)
            {
                Avatar avatar = zone.Avatars[i];
                if (!avatar.IsReady)
                    continue;
                avatar.Recover(now, avatar.CombatStats.Hpregen);
                avatar.Spirit.Burn(avatar, seconds);
                if (avatar.Player.IsBot)
                    continue;
                m_respawnPoints.Check(avatar);
                m_travel.CheckExits(avatar);
            }
        }
        m_weather.Follow();
    }

    // Called once a minute, so that after a crash of the realm the characters' positions and health are one minute old at most.
    void Save()
    {
        foreach (Avatar avatar in m_server.Avatars.Where(avatar => avatar.Zone.Run is null))
            Keep(avatar);
    }
}
