using Ardo.Realm.Bots;
using Ardo.Realm.Runs;
using Ardo.Realm.Social;
using Ardo.Wire;
using abilitygroup_meta;
using ardo_define_guild;
using ardo_msg_area;
using ardo_msg_define;
using ardo_msg_dungeon;
using ardo_msg_pvp;
using character_meta;
using guildwar_meta;
using money_meta;
using skill_meta;
using zone_meta;

namespace Ardo.Realm.Pvp;

/// <summary>
/// A match in the colosseum, between two teams or free-for-all. All characters of a class have the same stats there, but they keep their own skills.
/// </summary>
sealed class ColosseumRun : Run
{
    const int Level = 30, MostFalls = 20;

    static readonly TimeSpan s_farewell = TimeSpan.FromMinutes(1), s_rest = TimeSpan.FromSeconds(5), s_overtime = TimeSpan.FromMinutes(2);

    readonly guildwar_data m_row;
    readonly RollbackList<ColosseumScore> m_scores = [];
    readonly RollbackDictionary<long, int> m_sides = [];

    /// <summary>All participants, including those who haven't arrived yet.</summary>
    readonly RollbackList<Character> m_fighters = [];
    readonly IReadOnlyList<Character> m_neighbours;
    readonly RollbackDictionary<long, Record> m_endings = [];

    /// <summary>Scores of the characters who have left during the match.</summary>
    readonly RollbackList<ColosseumScore> m_left = [];
    readonly RollbackValue<bool> m_isFull = new(false);
    bool m_isDecided;

    /// <summary>Creates the match. Players of the same party fight on the same side; bots fill the free places.</summary>
    public ColosseumRun(GameServer server, zone_data zone, IReadOnlyList<Character> people, IReadOnlyList<Character> neighbours) : base(server, zone, people)
    {
        m_neighbours = neighbours;
        m_row = server.Data.Find<guildwar_data>(zone.Zone_ex_meta_id) ?? throw new InvalidDataException($"Nobody fights in zone {zone.Meta_id}.");
        // Assign the largest parties first, while one side still has room for all their members.
        Parties parties = server.Get<Parties>();
        foreach (Character character in people.OrderByDescending(one => people.Count(other => parties.AreTogether(one, other))))
            SideFor(character);
    }

    public GuildWarType_e Kind => m_row.Guild_war_type;

    bool IsFighting => Step is Event_Zone_Step_e.Started or Event_Zone_Step_e.SuddenDeath;

    bool IsEven => KillsOf(1) == KillsOf(2);

    bool IsForAll => Kind == GuildWarType_e.ColosseumFreeForAll;

    /// <summary>
    /// Puts a character on the side of its party. Without a party, or if that side is full, the character goes to the side with the fewest characters. Returns
    /// the side.
    /// </summary>
    int SideFor(Character who)
    {
        Parties parties = Server.Get<Parties>();
        int[] free = [.. Enumerable.Range(1, Sides).Where(side => m_sides.Values.Count(taken => taken == side) < Size / Sides)
            .OrderBy(side => m_sides.Values.Count(taken => taken == side))];
        int side = free.FirstOrDefault(side => m_fighters.Exists(other => m_sides[other.Id] == side && parties.AreTogether(who, other)),
            free.FirstOrDefault(1));
        m_fighters.Add(who);
        return m_sides[who.Id] = side;
    }

    int Sides => IsForAll ? Size : 2;

    /// <summary>The energy that the players get back: a team match whose other side never came or has left costs nothing.</summary>
    int Refund => Kind == GuildWarType_e.TeamDeathmatch && Deserted() > 0 ? m_row.NeedEnergyPoint : 0;

    /// <summary>Number of participants. The table holds the size of one team.</summary>
    int Size => IsForAll ? m_row.Match_max_player_count : 2 * m_row.Match_max_player_count;

    IEnumerable<ColosseumScore> Alive => m_scores.Where(score => score.Avatar.Player.Avatar == score.Avatar);

    protected override TimeSpan TimeOf(Event_Zone_Step_e step) => step switch
    {
        Event_Zone_Step_e.Wait => TimeSpan.FromMilliseconds(m_row.Time_wait),
        Event_Zone_Step_e.CountDown => TimeSpan.FromMilliseconds(m_row.Time_countdown),
        Event_Zone_Step_e.Started => TimeSpan.FromMilliseconds(m_row.Time_play),
        Event_Zone_Step_e.SuddenDeath => s_overtime,
        _ => s_farewell,
    };

    /// <summary>Returns where a character starts. The match's table row has positions for single characters, or else one for each team.</summary>
    protected override Position StartOf(Character character)
    {
        int side = m_sides.GetValueOrDefault(character.Id, 1), number = m_fighters.Where(other => m_sides[other.Id] == side)
            .TakeWhile(other => other.Id != character.Id).Count();
        Position position = m_row.Team_position_infos is { Count: > 0 } places && places[(((side - 1) * Size / Sides) + number) % places.Count] is { } own
            ? new(own.Team_x, own.Team_y, own.Team_z, own.Team_angle)
            : side == 1 ? new(m_row.Blue_team_x, m_row.Blue_team_y, m_row.Blue_team_z, m_row.Blue_team_angle)
            : new(m_row.Red_team_x, m_row.Red_team_y, m_row.Red_team_z, m_row.Red_team_angle);
        return position with { Y = Zone.Ground?.HeightAt(position.X, position.Z, position.Y) ?? position.Y };
    }

    protected internal override void FillEnterAnswer(Avatar avatar, sa_zone_enter answer)
    {
        Equip(avatar, m_sides[avatar.Character.Id]);
        Fill();
        (int own, _) = SidesFor(avatar);
        answer.My_team_id = avatar.TeamId;
        answer.Blue_team_members = [.. m_fighters.Where(who => IsForAll || m_sides[who.Id] == own).Select(About)];
        answer.Red_team_members = [.. m_fighters.Where(who => !IsForAll && m_sides[who.Id] != own).Select(About)];
    }

    /// <summary>
    /// Returns the sides that a player's client shows as blue and red. The player's own side is always blue, since allies have blue names and opponents red
    /// ones.
    /// </summary>
    (int Blue, int Red) SidesFor(Avatar avatar)
    {
        int own = m_sides.GetValueOrDefault(avatar.Character.Id, 1);
        return (own, 3 - own);
    }

    /// <summary>
    /// Sets the character's side, and the stats that all characters of its class have in the colosseum. After a reconnect the character keeps its current
    /// health.
    /// </summary>
    void Equip(Avatar avatar, int side)
    {
        int? health = HealthOf(avatar.Character);
        avatar.Side = TeamId.Side(side);
        avatar.EqualizedStats = Server.Data.Find<abilitygroup_data>(Server.Data.Config.Fair.Of(JobOf(avatar)).Measure);
        Stats.Recalculate(avatar, Server.Data);
        avatar.Hp = Math.Min(health ?? avatar.MaxHp, avatar.MaxHp);
        if (m_scores.Find(score => score.Avatar.Character.Id == avatar.Character.Id) is { } known)
            known.Avatar = avatar;
        else
            m_scores.Add(new(avatar, side, Server.Get<Colosseum>().RecordOf(avatar.Character, Kind).Points));
    }

    /// <summary>Fills the free places with the bots from matchmaking, then with random ones.</summary>
    void Fill()
    {
        if (m_isFull.Value)
            return;
        m_isFull.Value = true;
        BotSpawner botSpawner = Server.Get<BotSpawner>();
        Character[] known = [.. m_neighbours, .. m_scores.Select(score => score.Avatar.Character)];
        // In matches without teams, bots of the players' own parties are left out, since they would be opponents.
        IEnumerable<Character> others = botSpawner.AvailableFor(Level, People.Concat(known))
            .Where(who => Kind == GuildWarType_e.TeamDeathmatch || !People.Any(one => Server.Get<Parties>().AreTogether(one, who)))
            .OrderBy(_ => Server.Random.Next());
        foreach (Character who in m_neighbours.Where(who => !m_sides.ContainsKey(who.Id)).Concat(others).Take(Size - m_sides.Count).ToArray())
        {
            int side = SideFor(who);
            Avatar bot = botSpawner.Spawn(who, Zone, StartOf(who)).Avatar;
            Equip(bot, side);
            // Special skills begin the match with their cool-down. For players, the client takes care of that.
            foreach (skill_data skill in who.Skills.Select(skill => Server.Data.Find<skill_data>(skill.MetaId)).OfType<skill_data>()
                .Where(skill => skill.SkillType == SkillType_e.Special))
                bot.Ready[skill.Meta_id] = Server.Now.AddMilliseconds(skill.CoolTime);
        }
    }

    JobType_e JobOf(Avatar avatar) => JobOf(avatar.Character);

    JobType_e JobOf(Character character) => Server.Data.Find<character_data>(character.MetaId)?.JobType ?? 0;

    match_member_info About(Character character)
    {
        ColosseumRecord record = Server.Get<Colosseum>().RecordOf(character, Kind);
        Guilds.GuildTag guild = Server.Get<Guilds.GuildTags>().Of(character);
        return new()
        {
            Pc_db_id = character.Id, Character_meta_id = character.MetaId, Name = character.Name, Level = Level, Job = (int)JobOf(character),
            Is_bot = Bots.BotCharacters.IsBot(character),
            Team_id = TeamOf(m_sides[character.Id]),
            Win_rate = record.Matches == 0 ? 0 : 100.0 * record.Wins / record.Matches, Win_count = record.Wins, Ranking_point = (int)record.Points,
            Matching_point = (int)record.Points,
            Role = Skills.SkillState.RoleOf(character, Server.Data), Guild_db_id = guild.Id, Guild_name = guild.Name, Guild_emblem = guild.Emblem,
        };
    }

    protected override void OnArrived(Avatar avatar)
    {
        avatar.Player.Send(IsForAll
            ? new sn_colosseum_free_for_all_enter
            {
                Guildwar_type = (int)Kind, Guildwar_step = (int)Step, Play_time = Milliseconds, Start_time = Server.Now.Ticks,
            }
            : new sn_colosseum_team_deathmatch_enter
            {
                Play_time = Milliseconds,
                Game_info = new()
                {
                    Guildwar_type = (int)Kind, Guildwar_step = (int)Step, Start_time = Server.Now.Ticks, Blue_team_id = TeamOf(SidesFor(avatar).Blue),
                    Red_team_id = TeamOf(SidesFor(avatar).Red),
                },
            });
        if (Kind == GuildWarType_e.TeamDeathmatch)
            TellSides();
        // Delayed, since the other clients have to load the unit first.
        if (Step == Event_Zone_Step_e.Wait)
            Server.Scheduler.After(TimeSpan.FromSeconds(1), () => Announce(avatar));
        // A player who reconnects after the end still needs the result.
        if (!m_endings.TryGetValue(avatar.Character.Id, out Record? ending))
            return;
        if (ending is sn_colosseum_free_for_all_gameend places)
            places.Team_score_infos = Scores();
        avatar.Player.Send(ending);
    }

    /// <summary>Tells the other waiting players that this player has arrived.</summary>
    void Announce(Avatar avatar)
    {
        foreach (Avatar other in Present.Where(other => other != avatar && avatar.Player.Avatar == avatar))
            other.Player.Send(new sn_pvp_unit_spawn { Unit_instant_id = avatar.Id });
    }

    /// <summary>Removes the players who haven't arrived by the start. Bots take their places.</summary>
    protected override void Begin()
    {
        foreach (Character late in People.Where(character => !m_scores.Exists(score => score.Avatar.Character == character)).ToArray())
        {
            // The player hasn't taken part, so the price is refunded.
            List<Price> paid = late.Get<Runs.RunRegistry.RunPaymentState>().Prices;
            Leave(late);
            Server.Wallet.GiveBack(late, paid);
        }
    }

    /// <summary>Sends the state of the match again.</summary>
    internal void Repeat(Avatar avatar) => Tell([avatar]);

    int Milliseconds => (int)Passed.TotalMilliseconds;

    static long TeamOf(int side) => Avatar.TeamOf(TeamId.Side(side));

    /// <summary>Sends each client the members of its own team, which it lists on the screen.</summary>
    void TellSides()
    {
        foreach (Avatar avatar in Present)
        {
            IEnumerable<Avatar> side = Present.Where(other => other.Side == avatar.Side);
            avatar.Player.Send(new sn_dungeon_member_infos
            {
                Member_infos = [.. side.Select(other => new dungeon_member_info { UnitInstantId = other.Id, UnitMetaId = other.Row.Meta_id })],
            });
        }
    }

    protected override void Tell(IEnumerable<Avatar> whom)
    {
        if (Step == Event_Zone_Step_e.Ended)
            return;
        foreach (Avatar avatar in whom)
        {
            avatar.Player.Send(IsForAll
                ? new sn_colosseum_free_for_all_update { Team_score_infos = Scores(), Step = (int)Step, Play_time = Milliseconds }
                : new sn_colosseum_team_deathmatch_update
                {
                    Blue_team_kill_count = KillsOf(SidesFor(avatar).Blue), Red_team_kill_count = KillsOf(SidesFor(avatar).Red), Step = (int)Step,
                    Play_time = Milliseconds,
                });
        }
    }

    int KillsOf(int side) => m_scores.Concat(m_left).Where(score => score.Side == side).Sum(score => score.Kills);

    /// <summary>Returns the average rating of a side's opponents, including those who have left.</summary>
    double PointsAgainst(int side) => m_scores.Concat(m_left).Where(score => score.Side != side).Select(score => score.Points)
        .DefaultIfEmpty(ColosseumRecord.Beginning).Average();

    List<ColosseumScore> Ranked => [.. m_scores.OrderByDescending(score => score.Kills).ThenBy(score => score.Deaths).ThenByDescending(score => score.Damage)];

    List<team_score_info> Scores() => [.. Ranked.Select((score, i) => new team_score_info
    {
        Team_id = score.Avatar.TeamId, Unit_instant_id = score.Avatar.Id, Unit_name = score.Avatar.Name,
        Count_kill = score.Kills, Count_death = score.Deaths, Count_assist = score.Assists, Rank = i + 1,
    })];

    protected internal override bool ShowsAll => true;

    protected override bool IsAgainstOthers => true;

    // Characters can be hurt only while the match is running.
    protected internal override bool AllowsHit(Avatar by, Unit unit) => IsFighting;

    protected internal override void OnDamaged(Unit unit, Unit by, int harm)
    {
        if (ScoreOf(unit) is not { } struck || ScoreOf(by) is not { } striker || struck == striker)
            return;
        striker.Damage += harm;
        long id = striker.Avatar.Character.Id;
        struck.DamageBy[id] = struck.DamageBy.GetValueOrDefault(id) + harm;
    }

    ColosseumScore? ScoreOf(Unit? unit) => m_scores.Find(score => score.Avatar == unit);

    protected internal override void OnKilled(Unit unit, Unit? by)
    {
        if (ScoreOf(unit) is not { } fallen)
            return;
        fallen.Deaths++;
        fallen.KillStreak = 0;
        Server.ReportDeed(fallen.Avatar.Character, QuestCategory_e.ColosseumDeath, m_row.Meta_id, 1);
        if (ScoreOf(by) is { } striker && striker != fallen)
        {
            striker.Kills++;
            striker.KillStreak++;
            ColosseumScore[] helpers = [.. m_scores.Where(score => score != striker && fallen.DamageBy.ContainsKey(score.Avatar.Character.Id))];
            foreach (ColosseumScore helper in helpers)
                helper.Assists++;
            Position position = unit.Position;
            sn_colosseum_team_deathmatch_player_kill message = new()
            {
                Attacker_team_id = by!.TeamId, Attacker_unit_instant_id = by.Id, Attacker_nickname = by.Name, Target_team_id = unit.TeamId,
                Target_unit_instant_id = unit.Id, Target_nickname = unit.Name,
                Kill_position_x = position.X, Kill_position_y = position.Y, Kill_position_z = position.Z, Chain_kill_count = striker.KillStreak,
                Assist_infos = [.. fallen.DamageBy.Select(wound => new assist_info
                {
                    Unit_instant_id = m_scores.Find(score => score.Avatar.Character.Id == wound.Key)?.Avatar.Id ?? 0, Damage = wound.Value,
                })],
            };
            foreach (Avatar avatar in Present)
                avatar.Player.Send(message);
        }
        fallen.DamageBy.Clear();
        Tell(Present);
        if (m_row.Respawn_delay_time > 0)
            ReviveAfter(TimeSpan.FromMilliseconds(m_row.Respawn_delay_time), fallen.Avatar.Character, _ => Revive(fallen));
        // A duel ends with the first kill. A team match ends after MostFalls kills, or with the next kill in overtime. The match is ended a moment later, so
        // that players see the last kill before the result.
        if (m_isDecided || !(Kind is GuildWarType_e.Dualmatch or GuildWarType_e.Bot_Dualmatch
            || (!IsForAll && Math.Max(KillsOf(1), KillsOf(2)) >= MostFalls) || (Step == Event_Zone_Step_e.SuddenDeath && !IsEven)))
            return;
        // If the result can't be saved, Conclude is tried again after a few seconds.
        Server.Post(Conclude, () => Server.Scheduler.After(s_rest, Conclude));
    }

    void Conclude()
    {
        // In overtime, two fighters may kill each other at the same time. Then the match goes on.
        if (m_isDecided || !IsFighting || (Step == Event_Zone_Step_e.SuddenDeath && IsEven))
            return;
        Decide();
        Server.Scheduler.After(TimeSpan.FromSeconds(1), End);
    }

    // Characters revive automatically.
    protected internal override bool AllowsRevival(Avatar avatar, ReviveType_e way) => false;

    // A duel can be decided by the remaining health.
    protected internal override bool AllowsRecovery => Kind is not (GuildWarType_e.Dualmatch or GuildWarType_e.Bot_Dualmatch);

    void Revive(ColosseumScore score)
    {
        if (IsFighting && score.Avatar.IsDead && score.Avatar.Player.Avatar == score.Avatar)
            Revival.ReviveAt(score.Avatar, StartOf(score.Avatar.Character));
    }

    /// <summary>A player who leaves during the match has lost, and the others fight on. If the match hasn't started yet, a bot takes the free place.</summary>
    protected override void OnLeft(Character character)
    {
        ColosseumScore? score = m_scores.Find(score => score.Avatar.Character.Id == character.Id);
        if (Step < Event_Zone_Step_e.Started || (IsFighting && score is null))
        {
            m_scores.Remove(score!);
            m_fighters.RemoveAll(who => who.Id == character.Id);
            m_sides.Remove(character.Id);
            m_isFull.Value = false;
            if (People.Count > 0)
                Fill();
            return;
        }
        if (!IsFighting || m_isDecided)
            return;
        Server.Get<Colosseum>().CountLeaver(character, m_row, PointsAgainst(score!.Side));
        m_scores.Remove(score);
        m_left.Add(score);
        EndWhenDeserted();
    }

    /// <summary>Ends the match if no player is left, or if only one side is left and at least one of its characters is present.</summary>
    void EndWhenDeserted()
    {
        if (People.Count == 0 || (m_scores.Select(other => other.Side).Distinct().Count() < 2 && Alive.Any()))
            End();
    }

    protected override void OnTick()
    {
        EndWhenDeserted();
        if (Kind == GuildWarType_e.TeamDeathmatch && Step == Event_Zone_Step_e.Started && !m_isDecided && IsEven && Passed >= TimeOf(Step))
            Go(Event_Zone_Step_e.SuddenDeath);
    }

    protected override void Finish()
    {
        if (!m_isDecided)
            Decide();
        foreach (Avatar avatar in Present.Where(avatar => m_endings.ContainsKey(avatar.Character.Id)))
            avatar.Player.Send(m_endings[avatar.Character.Id]);
    }

    /// <summary>Determines the result. Players who leave afterwards don't change it.</summary>
    void Decide()
    {
        m_isDecided = true;
        Server.OnUndo(() => m_isDecided = false);
        List<ColosseumScore> ranked = Ranked;
        int winner = IsForAll ? ranked.FirstOrDefault()?.Side ?? 0 : Deserted() is > 0 and var left ? 3 - left
            : IsEven ? ByHealth() : KillsOf(1) > KillsOf(2) ? 1 : 2;
        List<team_score_info> scores = Scores();
        foreach (ColosseumScore score in ranked)
        {
            if (score.Avatar.Player.IsBot || !People.Contains(score.Avatar.Character))
                continue;
            ColosseumResult result = Server.Get<Colosseum>().Count(score.Avatar.Character, m_row, score.Side == winner, ranked.IndexOf(score) + 1,
                PointsAgainst(score.Side), m_scores.Where(other => other.Side != score.Side).Select(other => JobOf(other.Avatar)), winner == 0,
                (IsForAll ? ranked[0] == score : PlaceOnSide(score) == 1) ? ColosseumRewards.Best : 0);
            Server.Wallet.Earn(score.Avatar.Character, money_type_e.energy, Refund);
            m_endings[score.Avatar.Character.Id] = Ending(score, result, winner, scores);
        }
    }

    /// <summary>Returns the side that has no characters left. It has lost regardless of its kills. Returns 0 if both sides have characters.</summary>
    int Deserted() => Array.Find([1, 2], side => !m_scores.Exists(score => score.Side == side));

    /// <summary>
    /// Returns the side with more health left, which decides matches with equal kills; 0 for a draw. Team matches are never decided by health.
    /// </summary>
    int ByHealth()
    {
        double[] shares =
            [.. ((int[])[1, 2]).Select(side => Alive.Where(score => score.Side == side).Sum(score => (double)score.Avatar.Hp / score.Avatar.MaxHp))];
        return Kind == GuildWarType_e.TeamDeathmatch || shares[0] == shares[1] ? 0 : shares[0] > shares[1] ? 1 : 2;
    }

    /// <summary>Returns a character's rank in its team by damage dealt. Returns 0 if it has dealt none, or if the match has no teams.</summary>
    int PlaceOnSide(ColosseumScore score) => Kind != GuildWarType_e.TeamDeathmatch || score.Damage == 0 ? 0
        : 1 + m_scores.Count(other => other.Side == score.Side && other.Damage > score.Damage);

    Record Ending(ColosseumScore score, ColosseumResult result, int winner, List<team_score_info> scores)
    {
        long all = Math.Max(1, m_scores.Where(other => other.Side == score.Side).Sum(other => other.Damage));
        return Kind switch
        {
            GuildWarType_e.ColosseumFreeForAll => new sn_colosseum_free_for_all_gameend
            {
                Team_score_infos = scores, Zone_meta_id = Zone.Row.Meta_id, Old_rank = result.OldRank, New_rank = result.NewRank,
                Old_rank_point_64 = result.OldPoints, New_rank_point_64 = result.NewPoints, Reward_item_db_ids = result.Items, Colosseum_point = result.Pennies,
            },
            GuildWarType_e.TeamDeathmatch => new sn_colosseum_team_deathmatch_gameend
            {
                Win_team_id = winner == 0 ? 0 : TeamOf(winner), Zone_meta_id = Zone.Row.Meta_id, Old_rank = result.OldRank, New_rank = result.NewRank,
                Old_rank_point_64 = result.OldPoints, New_rank_point_64 = result.NewPoints, Reward_item_db_ids = result.Items, Colosseum_point = result.Pennies,
                Count_kill = score.Kills, Count_death = score.Deaths, Count_assist = score.Assists, Damage_point = (int)Math.Min(score.Damage, int.MaxValue),
                Contribution = 100.0 * score.Damage / all,
                Contribution_rank = PlaceOnSide(score), Refunds_energy_point = Refund,
            },
            _ => new sn_colosseum_dualmatch_gameend
            {
                Win_team_id = winner == 0 ? 0 : TeamOf(winner), Zone_meta_id = Zone.Row.Meta_id, Old_rank = result.OldRank, New_rank = result.NewRank,
                Old_rank_point_64 = result.OldPoints, New_rank_point_64 = result.NewPoints, Reward_item_db_ids = result.Items, Colosseum_point = result.Pennies,
                Change_rank_point_value = (int)(result.NewPoints - result.OldPoints),
            },
        };
    }
}
