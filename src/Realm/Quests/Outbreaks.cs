using Ardo.Realm.Social;
using Ardo.Wire;
using ardo_msg_define;
using ardo_msg_event;
using ardo_msg_quest;
using outbreak_meta;
using quest_meta;
using questextension_meta;
using spawner_meta;

namespace Ardo.Realm.Quests;

/// <summary>
/// Outbreaks: once a day for each account, everybody in a certain zone gets the same quest. All players' progress is added up, and all who have helped are
/// rewarded, also once a day.
/// </summary>
public sealed class Outbreaks(GameServer server) : IFeature
{
    /// <summary>ID of the mail template for rewards of players who have left early.</summary>
    const int LeftEarlyForm = 4;

    const int RankingSize = 5, MonstersAtOnce = 24;

    /// <summary>The number of players for whom large objectives are meant, and how many actions are expected from each.</summary>
    const int ExpectedPlayers = 4, DeedsPerPlayer = 25;

    /// <summary>In metres: how far from its place the monsters of an outbreak appear.</summary>
    const double SpawnRadius = 16;

    static readonly TimeSpan s_warning = TimeSpan.FromMinutes(2), s_look = TimeSpan.FromSeconds(3), s_usual = TimeSpan.FromMinutes(10);

    /// <summary>The quests with which an outbreak can begin, without the quests for second parts.</summary>
    readonly IReadOnlyList<quest_data> m_rows = [.. server.Data.Rows<quest_data>().Values
        .Where(row => row is { Type: QuestType_e.Outbreak, Quest_meta_prior: 0 } && row.Milestone < Milestone.M999)];
    readonly RollbackList<Outbreak> m_running = [];

    /// <summary>For each zone with outbreaks of its own, the earliest time of the next one.</summary>
    readonly RollbackDictionary<int, DateTime> m_rests = [];

    QuestTracker Book => server.Get<QuestTracker>();

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_outbreak_join>((player, request) =>
        {
            if (player.Avatar is { IsDead: false } avatar && In(avatar.Zone) is { HasBegun: true } outbreak && outbreak.Row.Meta_id == request.Quest_meta_id)
                GoThere(avatar, outbreak);
        });
        handlers.On<cq_outbreak_return>((player, _) =>
        {
            if (player.Avatar is { IsDead: false, ReturnPosition: { } position } avatar)
            {
                avatar.ReturnPosition = null;
                avatar.Warp(position);
            }
        });
        if (m_rows.Count == 0)
            return;
        server.Arrived += Greet;
        server.DeedReported += Count;
        server.Scheduler.Every(s_look, Look);
    }

    Outbreak? In(Zone zone) => m_running.Find(outbreak => outbreak.Zone == zone);

    void Look()
    {
        foreach (Outbreak outbreak in m_running.ToArray())
        {
            if (server.Now >= outbreak.Ends)
                End(outbreak, false);
            else if (!outbreak.HasBegun && server.Now >= outbreak.Begins)
                Begin(outbreak);
            else if (outbreak.HasBegun)
            {
                SpawnCrowd(outbreak);
                ClearAway(outbreak);
                Dictionary<long, outbreak_contribute_info> places = Places(outbreak);
                Tell(outbreak, avatar => avatar.Player.Send(Ranking(outbreak, places, avatar)));
                outbreak.Told = places;
            }
        }
        if (m_running.Count > 0)
            return;
        if ((OfZone() ?? OfDay()) is not (var row, var zone))
            return;
        Outbreak begun = new(row, zone, server.Now + s_warning, server.Now + s_warning + LengthOf(row));
        m_running.Add(begun);
        Tell(begun, Greet);
    }

    /// <summary>
    /// Chooses an outbreak for a zone with a row of its own in the table "outbreak": one of the row's quests that suits the number of players there. Returns
    /// null if none can begin.
    /// </summary>
    (quest_data Row, Zone Zone)? OfZone()
    {
        foreach (Zone zone in server.Avatars.Where(avatar => avatar.IsReady).Select(avatar => avatar.Zone).Distinct())
        {
            if (server.Data.Find<outbreak_data>(zone.Row.Outbreak_meta_id) is not { } plan || server.Now < m_rests.GetValueOrDefault(zone.Row.Meta_id))
                continue;
            int people = zone.Avatars.Count();
            foreach (quest_info choice in plan.Quests ?? [])
            {
                if (people < choice.Person_min || (choice.Person_max > 0 && people > choice.Person_max)
                    || server.Random.Next(100) >= choice.Conditions_probability || server.Data.Find<quest_data>(choice.Quest_meta_id) is not { } row)
                    continue;
                m_rests[zone.Row.Meta_id] = server.Now + s_warning + LengthOf(row)
                    + TimeSpan.FromMinutes(server.Random.Next(plan.Cooltime_min, Math.Max(plan.Cooltime_min, plan.Cooltime_max) + 1));
                return (row, zone);
            }
        }
        return null;
    }

    /// <summary>
    /// Returns the outbreak of the day if it can begin, otherwise null. It needs a player in its zone who has the level and hasn't had it yet. Players who
    /// stand still for long don't count, since they may have left the computer.
    /// </summary>
    (quest_data Row, Zone Zone)? OfDay()
    {
        DateTime today = server.Calendar.Today;
        quest_data row = m_rows[(int)(today.Ticks / TimeSpan.TicksPerDay % m_rows.Count)];
        return server.Avatars.FirstOrDefault(avatar => avatar.IsReady && avatar.Zone.Row is { Outbreak_meta_id: 0 } zone && zone.Meta_id == row.Zone_meta_id
            && avatar.Character.Level >= row.Min_level && avatar.StoodStillFor(server.Now) < s_warning && StateOf(avatar.Character).Last < today) is { } first
            ? (row, first.Zone) : null;
    }

    /// <summary>Spawns far more monsters of the quest than usual. They stay until the outbreak is over.</summary>
    void SpawnCrowd(Outbreak outbreak)
    {
        if (outbreak.Objective.Kind != QuestCategory_e.Hunt || PlaceOf(outbreak) is not { } position)
            return;
        outbreak.Crowd.RemoveAll(creature => creature.IsDead || outbreak.Zone.Find(creature.Id) is null);
        while (outbreak.Crowd.Count < MonstersAtOnce)
            outbreak.Crowd.Add(outbreak.Zone.SpawnNear(outbreak.Objective.Target, position, SpawnRadius));
    }

    /// <summary>Removes opened chests, which would be in the way of players who look for the next one.</summary>
    static void ClearAway(Outbreak outbreak)
    {
        foreach (Creature chest in outbreak.Crowd.Where(thing => thing.Variables.GetValueOrDefault(SyncVar.GIMMICK_OBJECT_STATE) == (int)ObjectStateType_e.Open)
            .ToArray())
        {
            outbreak.Crowd.Remove(chest);
            outbreak.Zone.Remove(chest, RemoveType_e.Fade);
        }
    }

    static void Tell(Outbreak outbreak, Action<Avatar> tell)
    {
        foreach (Avatar avatar in outbreak.Zone.Avatars.Where(avatar => avatar.IsReady).ToArray())
            tell(avatar);
    }

    void Begin(Outbreak outbreak)
    {
        outbreak.HasBegun = true;
        Tell(outbreak, Greet);
    }

    /// <summary>Tells a player who arrives in the zone about the outbreak there.</summary>
    void Greet(Avatar avatar)
    {
        if (In(avatar.Zone) is not { } outbreak)
            return;
        if (!outbreak.HasBegun)
        {
            avatar.Player.Send(new sn_outbreak_standby());
            avatar.Player.Send(new sn_outbreak_countdown { Remain_time = Left(outbreak.Begins) });
            return;
        }
        avatar.Player.Send(new sn_outbreak_outbreak { Quest_meta_id = outbreak.Row.Meta_id, Remain_time = Left(outbreak.Ends) });
    }

    /// <summary>Returns the outbreak in which the character takes part, for the list of quests; empty if there is none.</summary>
    internal IEnumerable<QuestInfo> QuestOf(Avatar avatar) =>
        In(avatar.Zone) is { } outbreak && outbreak.Helpers.ContainsKey(avatar.Character.Id) ? [Info(outbreak)] : [];

    int Left(DateTime end) => (int)Math.Max(0, (end - server.Now).TotalMilliseconds);

    void GoThere(Avatar avatar, Outbreak outbreak)
    {
        Join(avatar, outbreak);
        if (PlaceOf(outbreak) is not { } position)
            return;
        Position there = position with { Angle = avatar.Position.Angle };
        avatar.TeleportToFight(avatar.Zone.Ground?.Snap(there) ?? there);
    }

    /// <summary>
    /// Adds a participant and notifies the other players. <paramref name="isNew"/> is false for players who took part in the outbreak's first part; the others
    /// aren't notified of them again.
    /// </summary>
    void Join(Avatar avatar, Outbreak outbreak, bool isNew = true)
    {
        if (outbreak.Helpers.ContainsKey(avatar.Character.Id))
            return;
        // If the player has already taken part with another character, that character's contribution is moved to this one.
        Helper? before = outbreak.Helpers.Values.FirstOrDefault(helper =>
            CharacterDirectory.PersonOf(helper.Character) == CharacterDirectory.PersonOf(avatar.Character));
        if (before is not null)
            outbreak.Helpers.Remove(before.Character.Id);
        if (before is null && isNew)
            Tell(outbreak, other =>
            {
                if (outbreak.Helpers.ContainsKey(other.Character.Id))
                    other.Player.Send(new sn_join_wave_quest { Pc_name = avatar.Character.Name });
            });
        outbreak.Helpers[avatar.Character.Id] = new(avatar.Character, before?.Count ?? 0);
        avatar.Player.Send(new sn_quest_start { QuestId = outbreak.Row.Meta_id, QuestInfo = Info(outbreak) });
    }

    QuestInfo Info(Outbreak outbreak) => new()
    {
        QuestId = outbreak.Row.Meta_id, Type = outbreak.Row.Type, RemainderTime = Left(outbreak.Ends),
        Objectives = [new() { Type2 = outbreak.Objective.Kind, Id = outbreak.Objective.Target, Count = outbreak.Done, Max_count = outbreak.Objective.Needs }],
    };

    /// <summary>Counts an action towards the outbreak's objective. This also makes the character a participant.</summary>
    void Count(Avatar avatar, QuestCategory_e deed, int id, int count)
    {
        if (In(avatar.Zone) is not { HasBegun: true } outbreak || !outbreak.Objective.IsMetBy(deed, id))
            return;
        Join(avatar, outbreak);
        int added = outbreak.Objective.Add(outbreak.Done, deed, id, count * WeightOf(outbreak)) - outbreak.Done;
        outbreak.Done += added;
        Helper helper = outbreak.Helpers[avatar.Character.Id];
        outbreak.Helpers[avatar.Character.Id] = helper with { Count = helper.Count + added };
        Tell(outbreak, other =>
        {
            if (outbreak.Helpers.ContainsKey(other.Character.Id))
                other.Player.Send(new sn_quest_update { QuestInfo = Info(outbreak), Contribute_info = new() { Unit_instant_id = avatar.Id, Count = added } });
        });
        // Shows everybody in the zone the common progress at the object that was used.
        if (outbreak.Objective.Kind == QuestCategory_e.MultipleActive
            && outbreak.Zone.Creatures.Where(thing => thing.Row.Meta_id == id).MinBy(thing => thing.Position.DistanceTo(avatar.Position)) is { } thing)
            Tell(outbreak, other => other.Player.Send(new sn_outbreak_progress { Instant_id = thing.Id, Curr_count = outbreak.Done }));
        if (outbreak.Objective.IsDone(outbreak.Done))
            End(outbreak, true);
    }

    /// <summary>
    /// Returns how much one action counts. Large objectives are meant for several players, so each action counts more if fewer players take part.
    /// </summary>
    static int WeightOf(Outbreak outbreak)
    {
        int people = outbreak.Zone.Avatars.Count(avatar => !avatar.Player.IsBot && outbreak.Helpers.ContainsKey(avatar.Character.Id));
        return Math.Clamp(outbreak.Objective.Needs / DeedsPerPlayer, 1, Math.Max(1, ExpectedPlayers / Math.Max(1, people)));
    }

    void End(Outbreak outbreak, bool complete)
    {
        m_running.Remove(outbreak);
        SaveDates(outbreak);
        // The monsters are removed once the end of the outbreak is saved.
        server.Scheduler.After(TimeSpan.Zero, () =>
        {
            foreach (Creature creature in outbreak.Crowd.Where(creature => !creature.IsDead || !creature.IsMonster))
                outbreak.Zone.Remove(creature, RemoveType_e.Fade);
        });
        Dictionary<long, outbreak_contribute_info> places = Places(outbreak);
        HashSet<long> paid = [];
        Tell(outbreak, avatar =>
        {
            sn_outbreak_ranking ranking = Ranking(outbreak, places, avatar);
            int reward = outbreak.HasHelped(avatar.Character)
                ? RewardOf(outbreak, avatar.Character, ranking.Mine?.Ranking ?? places.Count + 1, complete) : 0;
            avatar.Player.Send(new sn_outbreak_result
            {
                Quest_meta_id = outbreak.Row.Meta_id, Is_complete = complete, Total_contribute = ranking.Total_contribute,
                Rankings = ranking.Rankings, Mine = ranking.Mine,
                Reward_group = reward != 0 ? RewardPreview.Of(server.Data, reward) : new() { Items = [] },
            });
            if (reward == 0)
                return;
            paid.Add(avatar.Character.Id);
            Rewards.Give(avatar, reward, server, GetItemPlace_e.GetItemPlace_Outbreak);
            if (complete)
                server.ReportDeed(avatar, QuestCategory_e.OutbreakClear, outbreak.Row.Meta_id, 1);
        });
        // Players who have helped, but have left or lost the connection, get their reward by mail. Helping counts for quests even without a reward.
        foreach (Helper away in outbreak.Helpers.Values.Where(helper => helper.Count > 0 && !paid.Contains(helper.Character.Id)))
        {
            if (RewardOf(outbreak, away.Character, places[away.Character.Id].Ranking, complete) is not 0 and var reward)
                RolledReward.Roll(away.Character, server, reward).Send(away.Character, server, LeftEarlyForm);
            if (complete)
                server.ReportDeed(away.Character, QuestCategory_e.OutbreakClear, outbreak.Row.Meta_id, 1);
        }
        if (complete && Book.RowOf(outbreak.Row.Quest_meta_next) is { } next)
            GoOn(outbreak, next);
    }

    /// <summary>
    /// Saves who has had the outbreak. This happens only at its end, so that it starts again if the realm is shut down in the middle of it. It also starts
    /// again for players who haven't helped because they were elsewhere, haven't moved, or the computer was asleep.
    /// </summary>
    void SaveDates(Outbreak outbreak)
    {
        foreach (Avatar avatar in outbreak.Zone.Avatars)
        {
            if (!server.HasJustWoken && !avatar.Player.IsBot && avatar.StoodStillFor(server.Now) < server.Now - outbreak.Begins)
                StateOf(avatar.Character).Last = outbreak.Begins;
        }
        foreach (Helper helper in outbreak.Helpers.Values.Where(helper => helper.Count > 0))
        {
            OutbreakState state = StateOf(helper.Character);
            state.Last = outbreak.Begins;
            if (state.Paid < server.Calendar.Today)
                state.Paid = outbreak.Begins;
        }
    }

    static OutbreakState StateOf(Character character) => character.Account!.Get<OutbreakState>();

    /// <summary>Starts the outbreak's second part at once, with everybody who has helped in the first.</summary>
    void GoOn(Outbreak first, quest_data row)
    {
        Outbreak second = new(row, first.Zone, first.Begins, server.Now + LengthOf(row), first) { HasBegun = true };
        m_running.Add(second);
        if (second.Objective.Kind == QuestCategory_e.TreasureBox && PlaceOf(second) is { } position)
            server.Scheduler.After(TimeSpan.Zero, () =>
            {
                for (int i = 0; i < second.Objective.Needs; i++)
                    second.Crowd.Add(second.Zone.SpawnNear(row.Objective_list1[i % row.Objective_list1.Count].Objective_meta_id, position, SpawnRadius));
            });
        Tell(second, avatar =>
        {
            avatar.Player.Send(new sn_outbreak_chain { Quest_meta_id = row.Meta_id });
            Greet(avatar);
            if (first.Helpers.ContainsKey(avatar.Character.Id))
                Join(avatar, second, isNew: false);
        });
    }

    static TimeSpan LengthOf(quest_data row) => row.Time_limit > 0 ? TimeSpan.FromMilliseconds(row.Time_limit) : s_usual;

    Position? PlaceOf(Outbreak outbreak) =>
        server.Data.Find<questextension_data>(outbreak.Row.Questextension_meta_id)?.Position is { } at ? new(at.X, at.Y, at.Z, 0) : null;

    /// <summary>
    /// Returns a helper's reward for a place in the ranking. Failed outbreaks give a reward, too. Returns 0 if the player has had a reward for another outbreak
    /// today.
    /// </summary>
    int RewardOf(Outbreak outbreak, Character character, int place, bool complete)
    {
        if (StateOf(character).Paid != outbreak.Begins)
            return 0;
        int rewards = server.Data.Rows<outbreak_data>().Values.SelectMany(row => row.Quests ?? [])
            .FirstOrDefault(quest => quest.Quest_meta_id == outbreak.Row.Meta_id)?.Outbreakreward_meta_id ?? 0;
        if (server.Data.Find<outbreakreward_meta.outbreakreward_data>(rewards)?.Rewards is { } places
            && places.Find(entry => place >= entry.Ranking_Min && place <= entry.Ranking_Max) is { } found)
            return complete ? found.Completion_Reward : found.Failure_Reward;
        return complete ? outbreak.Row.Reward_meta_id_basic : 0;
    }

    /// <summary>Returns the contributions by character ID, the largest first.</summary>
    static Dictionary<long, outbreak_contribute_info> Places(Outbreak outbreak) =>
        outbreak.Helpers.Values.OrderByDescending(helper => helper.Count).Select((helper, i) => (helper, Place: i + 1))
        .ToDictionary(entry => entry.helper.Character.Id, entry => new outbreak_contribute_info
        {
            Name = entry.helper.Character.Name, Ranking = entry.Place, Prev_ranking = outbreak.Told.GetValueOrDefault(entry.helper.Character.Id)?.Ranking ?? 0,
            Contribute = entry.helper.Count,
        });

    static sn_outbreak_ranking Ranking(Outbreak outbreak, Dictionary<long, outbreak_contribute_info> places, Avatar avatar) => new()
    {
        Quest_meta_id = outbreak.Row.Meta_id, Total_contribute = outbreak.Done, Rankings = [.. places.Values.OrderBy(who => who.Ranking).Take(RankingSize)],
        Mine = places.GetValueOrDefault(avatar.Character.Id),
    };

    sealed record Helper(Character Character, int Count);

    sealed class Outbreak(quest_data row, Zone zone, DateTime begins, DateTime ends, Outbreak? first = null)
    {
        readonly RollbackObject<Work> m_work = new();

        public quest_data Row => row;
        public Zone Zone => zone;

        /// <summary>When the outbreak begins. Its second part has the same date, since both together are the outbreak of the day.</summary>
        public DateTime Begins => begins;
        public DateTime Ends => ends;
        public Objective Objective { get; } = Objective.Of(row)[0];
        public bool HasBegun { get; set; }

        /// <summary>Progress of all participants together.</summary>
        public int Done { get => m_work.Value.Done; set => m_work.Value.Done = value; }
        public RollbackDictionary<long, Helper> Helpers { get; } = [];
        public List<Creature> Crowd { get; } = [];

        /// <summary>The last ranking that the players were sent.</summary>
        public Dictionary<long, outbreak_contribute_info> Told { get; set; } = [];

        /// <summary>
        /// Whether the character has contributed to this part or to the first. The first is enough, since the second has too few chests for everybody.
        /// </summary>
        public bool HasHelped(Character character) => Helpers.GetValueOrDefault(character.Id)?.Count > 0 || first?.HasHelped(character) == true;
    }

    sealed class Work
    {
        public int Done { get; set; }
    }
}
