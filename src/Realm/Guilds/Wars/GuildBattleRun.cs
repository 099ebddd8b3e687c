using Ardo.Realm.Bots;
using Ardo.Realm.Runs;
using Ardo.Wire;
using ardo_define_guild;
using ardo_msg_area;
using ardo_msg_guild;
using guildwar_meta;
using zone_meta;

namespace Ardo.Realm.Guilds;

/// <summary>A battle between guilds. Bots take the free places on each side.</summary>
abstract class GuildBattleRun(GameServer server, guildwar_data row, zone_data zone, List<long> guilds) : Run(server, zone, [])
{
    /// <summary>Distance in metres from a side's start position within which bots don't attack.</summary>
    const double PeaceRadius = 14;

    static readonly TimeSpan s_farewell = TimeSpan.FromMinutes(1), s_second = TimeSpan.FromSeconds(1), s_peace = TimeSpan.FromSeconds(5);

    /// <summary>The minimum presence that counts as participation for quests.</summary>
    static readonly TimeSpan s_part = TimeSpan.FromSeconds(30);

    // The guild for which each character fights, by character id.
    readonly RollbackDictionary<long, long> m_guilds = [];

    // The time until which each character who has just respawned can't be attacked.
    readonly RollbackDictionary<long, DateTime> m_spared = [];
    DateTime m_next;

    // The winning guild after the end of the battle, 0 for none; null before.
    long? m_winner;

    readonly RollbackValue<bool> m_hasCompany = new(false);

    // Whether any player has fought. Kept here as well, because the final hit may end the battle before SavedBattle is updated.
    bool m_isFought;

    // Changes of the score that couldn't be saved yet.
    Action? m_owed;

    protected override bool FollowsClock => true;

    protected guildwar_data Row { get; } = row;

    protected RollbackList<long> Guilds { get; } = [.. guilds];

    protected abstract GuildBattle SavedBattle { get; }

    /// <summary>How long the battle had lasted before the server was restarted.</summary>
    protected TimeSpan Before { get; private set; }

    /// <summary>Returns the side with this number, starting at 1.</summary>
    protected static long SideAt(int number) => TeamId.Side(number);

    /// <summary>Returns the guild's number in the list of participants, starting at 1; 0 for other guilds.</summary>
    protected int NumberOf(long guild) => Guilds.IndexOf(guild) + 1;

    protected virtual long SideOf(long guild) => SideAt(NumberOf(guild));

    protected long GuildOf(Avatar avatar) => GuildOf(avatar.Character);

    long GuildOf(Character character) => m_guilds.GetValueOrDefault(character.Id);

    internal int CountOf(long guild) => Zone.Avatars.Count(avatar => GuildOf(avatar) == guild);

    /// <summary>Lets a character join the battle for a guild. Returns false if that side is full.</summary>
    internal bool Take(Character character, long guild)
    {
        if (People.Contains(character))
            return true;
        // A character can't change sides during a battle, even after a change of guild.
        if (SavedBattle.Served.GetValueOrDefault(character.Id) is { Guild: not 0 } served)
            guild = served.Guild;
        if (People.Count(other => GuildOf(other) == guild) >= Row.Match_max_player_count && !MakeRoom(other => GuildOf(other) == guild))
            return false;
        // Remove a bot if the side is full.
        BotSpawner botSpawner = Server.Get<BotSpawner>();
        if (CountOf(guild) >= Row.Match_max_player_count
            && Zone.Avatars.FirstOrDefault(avatar => avatar.Player.IsBot && GuildOf(avatar) == guild) is { } stand && botSpawner.Of(stand) is { } bot)
            botSpawner.Despawn(bot);
        m_guilds[character.Id] = guild;
        Admit(character);
        return true;
    }

    protected override TimeSpan TimeOf(Event_Zone_Step_e step) => step switch
    {
        Event_Zone_Step_e.Wait => TimeSpan.FromMilliseconds(Row.Time_wait),
        Event_Zone_Step_e.CountDown => TimeSpan.FromMilliseconds(Row.Time_countdown),
        Event_Zone_Step_e.Started => TimeSpan.FromMilliseconds(Row.Time_play),
        _ => s_farewell,
    };

    // More players can join at any time, and the zone stays open without players.
    protected override bool IsComplete => false;

    protected override bool ClosesWhenEmpty => Step >= Event_Zone_Step_e.Ended;

    /// <summary>Cancels the battle and sends all players home.</summary>
    internal void CallOff() => Close();

    protected override Position StartOf(Character character) => StartOf(NumberOf(GuildOf(character)));

    Position StartOf(int side)
    {
        if (Row.Team_position_infos?.ElementAtOrDefault(side - 1) is not { } place)
            return StartPosition.Of(Zone.Row);
        return new(place.Team_x, Zone.Ground?.HeightAt(place.Team_x, place.Team_z, place.Team_y) ?? place.Team_y, place.Team_z, place.Team_angle);
    }

    /// <summary>Returns the middle between the start positions of two sides.</summary>
    protected Position Between(int one, int other)
    {
        (Position start, Position end) = (StartOf(one), StartOf(other));
        (double x, double z) = ((start.X + end.X) / 2, (start.Z + end.Z) / 2);
        return start with { X = x, Y = Zone.Ground?.HeightAt(x, z, start.Y) ?? start.Y, Z = z };
    }

    protected internal override void FillEnterAnswer(Avatar avatar, sa_zone_enter answer)
    {
        avatar.Side = SideOf(GuildOf(avatar));
        answer.My_team_id = avatar.TeamId;
    }

    /// <summary>
    /// Adds bots to all sides as soon as the battle has started and the first player is present. Bots that are members of one of the guilds fight for their own
    /// guild if possible.
    /// </summary>
    protected void Fill()
    {
        if (m_hasCompany.Value)
            return;
        Avatar[] players = [.. Present.Where(avatar => !avatar.Player.IsBot)];
        if (players.Length == 0)
            return;
        m_hasCompany.Value = true;
        BotSpawner botSpawner = Server.Get<BotSpawner>();
        int level = (int)players.Average(avatar => avatar.Character.Level);
        Guild[] all = [.. Guilds.Select(Server.Get<GuildRegistry>().Find).OfType<Guild>()];
        foreach (long id in Guilds.Where(guild => guild != 0))
        {
            List<Character> company = [.. botSpawner.AvailableFor(level, Zone.Avatars.Select(avatar => avatar.Character))
                .OrderBy(who => Array.Find(all, guild => guild.Find(who.Id) is not null) is not { } home ? 1 : home.Id == id ? 0 : 2)];
            foreach (Character who in company.Take(Math.Max(0, Row.Match_max_player_count - CountOf(id))))
            {
                m_guilds[who.Id] = id;
                Bot bot = botSpawner.Spawn(who, Zone, StartOf(NumberOf(id)), SideOf(id), new GuildBattleAI(Server, Goal, IsAtPeace));
                Server.Get<GuildTags>().Prepare(bot.Avatar, id);
            }
        }
    }

    /// <summary>Returns where a bot goes when no opponent is near; null if it stays where it is.</summary>
    protected abstract Position? Goal(Avatar avatar);

    /// <summary>Whether bots leave this unit alone: shortly after its respawn, or while it stands near its start position without fighting.</summary>
    protected bool IsAtPeace(Unit unit) => unit is Avatar avatar
        && (IsSpared(avatar) || (StartOf(avatar.Character).DistanceTo(avatar.Position) < PeaceRadius && Server.Now - avatar.LastFightAt > s_peace));

    bool IsSpared(Avatar avatar) => m_spared.TryGetValue(avatar.Character.Id, out DateTime until) && Server.Now < until;

    /// <summary>Records that a player has fought. A battle in which no player has fought has no winner.</summary>
    protected void RecordFight()
    {
        m_isFought = true;
        // Saved in a transaction of its own, so that a failure to save doesn't undo the hit itself.
        if (!SavedBattle.IsFought)
            Server.Post(() => SavedBattle.IsFought = true);
    }

    /// <summary>Changes the score. If saving fails, the change is repeated before the next change, and at the latest before the winner is determined.</summary>
    protected void Credit(Action? deed = null)
    {
        if (m_owed + deed is not { } all)
            return;
        m_owed = null;
        Server.OnUndo(() => m_owed = all + m_owed);
        all();
    }

    /// <summary>
    /// Nobody can be hit before and after the battle. Characters who have just respawned can't be attacked until they attack, since their client may still be
    /// loading.
    /// </summary>
    protected internal override bool AllowsHit(Avatar by, Unit unit) => !IsPaused && (unit is not Avatar avatar || !IsSpared(avatar));

    protected internal override void OnSkillCast(Avatar by, SkillCast skillCast) => m_spared.Remove(by.Character.Id);

    protected override void Begin()
    {
        Before = SavedBattle.Fought;
        foreach (Avatar avatar in Present)
            Enlist(avatar);
        Fill();
    }

    /// <summary>Registers a character as a participant.</summary>
    BattleContribution Enlist(Avatar avatar)
    {
        SavedBattle.Fighters.Add(avatar.Character.Id);
        BattleContribution battleContribution = SavedBattle.Of(avatar.Character.Id);
        battleContribution.Guild = GuildOf(avatar);
        return battleContribution;
    }

    protected sealed override void OnTick()
    {
        if (Server.Now < m_next)
            return;
        m_next = Server.Now + s_second;
        Credit();
        foreach (Avatar avatar in Present.Where(avatar => !avatar.Player.IsBot))
            Enlist(avatar).There += s_second;
        Fill();
        if (Step == Event_Zone_Step_e.Started)
            SavedBattle.Fought = Before + Passed;
        OnSecond();
    }

    /// <summary>Called once a second during the battle.</summary>
    protected abstract void OnSecond();

    protected internal override void OnDamaged(Unit unit, Unit by, int harm)
    {
        if (by is Avatar { Player.IsBot: false } && Step is >= Event_Zone_Step_e.Started and < Event_Zone_Step_e.Ended)
            RecordFight();
    }

    protected internal override void OnKilled(Unit unit, Unit? by)
    {
        if (unit is Avatar fallen)
            ReviveAfter(TimeSpan.FromMilliseconds(Row.Respawn_delay_time), fallen.Character, Respawn);
    }

    /// <summary>Ends the battle: determines the winner, counts it for the participants' quests and sends the result.</summary>
    protected sealed override void Finish()
    {
        Credit();
        SavedBattle.IsFought |= m_isFought;
        m_winner = Settle();
        if (m_winner != 0)
        {
            foreach (Character character in People.Where(character => SavedBattle.Served.GetValueOrDefault(character.Id)?.There >= s_part))
                Server.ReportDeed(character, CountsAs.Kind, CountsAs.Id, 1);
        }
        foreach (Avatar avatar in Present)
            TellEnding(avatar);
    }

    /// <summary>Determines the winner and hands out the rewards. Returns 0 if there is no winner.</summary>
    protected abstract long Settle();

    /// <summary>The quest objective that the battle counts for.</summary>
    protected abstract (QuestCategory_e Kind, int Id) CountsAs { get; }

    /// <summary>Returns the two guilds that the result window shows to a player; 0 for none.</summary>
    protected abstract (long Blue, long Red) ShownTo(Avatar avatar);

    /// <summary>Sends the result and the player's rewards. Players who are offline get the result when they return.</summary>
    void TellEnding(Avatar avatar)
    {
        GuildRegistry book = Server.Get<GuildRegistry>();
        if (m_winner is not { } winner || !book.Known.ContainsKey(GuildOf(avatar)))
            return;
        (long blue, long red) = ShownTo(avatar);
        BattleContribution battleContribution = SavedBattle.Served.GetValueOrDefault(avatar.Character.Id) ?? new();
        avatar.Player.Send(new sn_guildwar_freeforall_gameend
        {
            Win_guild_db_id = winner, Zone_meta_id = Zone.Row.Meta_id, Blue_guild_info = InfoOf(blue), Red_guild_info = InfoOf(red),
            Own_guild_db_id = GuildOf(avatar), Guild_point = battleContribution.Points, Guild_contribution = battleContribution.Contribution,
            Reward_meta_id = winner != 0 && SavedBattle.HasAll(battleContribution) ? GuildBattleRewards.ThingsFor(Row, GuildOf(avatar) == winner) : 0,
        });

        GuildInfoMinimal InfoOf(long guild) => book.Known.TryGetValue(guild, out GuildInfoMinimal? known) ? book.Ranked(known) : new();
    }

    protected override void OnArrived(Avatar avatar)
    {
        if (Step is >= Event_Zone_Step_e.Started and < Event_Zone_Step_e.Ended && !avatar.Player.IsBot)
        {
            Enlist(avatar);
            Fill();
        }
        TellEnding(avatar);
    }

    /// <summary>Revival isn't possible, because dead characters respawn automatically.</summary>
    protected internal override bool AllowsRevival(Avatar avatar, ReviveType_e way) => false;

    void Respawn(Avatar avatar)
    {
        m_spared[avatar.Character.Id] = Server.Now + s_peace;
        Revival.Restore(avatar, StartOf(avatar.Character));
        Position position = avatar.Position;
        Zone.Broadcast(avatar, new sn_guild_respawn
        {
            Dest_instant_id = avatar.Id, Hp = avatar.Hp, MaxHp = avatar.MaxHp,
            Respawn_position_x = position.X, Respawn_position_y = position.Y, Respawn_position_z = position.Z, Respawn_position_angle = position.Angle,
        }, true);
    }
}
