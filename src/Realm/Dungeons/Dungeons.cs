/*
 * Answers the client's dungeon requests: opening times, entering, voting, giving up, resetting
 * visits, instant completion and weekly team rewards. Handlers that can fail look up the rows,
 * work out a result code and let Refuse answer with it; only then do they change the character's
 * DungeonLog and send the reply. Entry holds the rules for visits and is shared with the code that
 * opens runs from elsewhere, while the RunRegistry tells which run a player is in. Entering goes
 * either through matchmaking or straight to a new run whose class depends on the dungeon's type.
 * Register connects all this, including the server events that lead to the first key.
 */
using Ardo.Realm.Quests;
using ardo_msg_area;
using ardo_msg_dungeon;
using dungeon_meta;
using rewardstep_meta;

namespace Ardo.Realm.Dungeons;

/// <summary>Handles requests to enter dungeons and creates their runs.</summary>
public sealed class Dungeons(GameServer server) : IFeature
{
    /// <summary>Id of the mail template for rewards that weren't collected.</summary>
    internal const int UncollectedMailForm = 27;

    const int KeyForm = 28;

    /// <summary>
    /// Read once when the feature is created. The order matters to GiveFirstKey, which takes the
    /// first Nest row it meets.
    /// </summary>
    readonly IReadOnlyList<dungeon_data> m_rows = [.. server.Data.Rows<dungeon_data>().Values];

    internal DungeonEntry Entry { get; } = new(server);

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_dungeon_select_info>((player, request) => TellDoors(player, request));
        handlers.On<cq_dungeon_select>(Select);
        handlers.On<cq_dungeon_use_count_reset>(Reset);
        handlers.On<cq_dungeon_instant_complete>(CompleteAtOnce);
        handlers.On<cq_dungeon_time_info>((player, request) =>
        {
            dungeon_data? row = server.Data.Find<dungeon_data>(request.Dungeon_meta_id);
            if (!player.Refuse<sa_dungeon_time_info>(row is null ? ResultCode_e.NOT_DUNGEON : null))
                player.Send(new sa_dungeon_time_info { Info = Opening(row!, row!.Meta_id) });
        });
        // Two events lead to the same check: arriving covers characters that already have the
        // level, and the level-up deed covers those that reach it while playing. DungeonLog.HasKey
        // keeps the second one from sending another key.
        server.Arrived += GiveFirstKey;
        server.DeedReported += (avatar, deed, _, _) =>
        {
            if (deed == QuestCategory_e.LevelUp)
                GiveFirstKey(avatar);
        };
        // RunOf gives null when the player is in no dungeon run, and the request is then ignored
        // without an answer. The vote below works the same way.
        handlers.On<cn_dungeon_cancel>((player, _) => RunOf(player)?.GiveUp(player.Session!.Character!));
        server.Get<ConductRewards>().Others[ConductReward_e.DungeonList] = PayTeams;
        // A visit is taken back when its run is reported as lost, so the character doesn't use up
        // an entry for it.
        server.Get<Runs.RunRegistry>().Lost += Entry.UncountVisit;
        handlers.On<cq_dungeon_vote>((player, request) => RunOf(player)?.Vote(player.Session!.Character!, request.Instantid));
    }

    /// <summary>Returns why the character can't enter a zone; null if it can.</summary>
    public ResultCode_e? Problem(Character character, int zone) =>
        DungeonStep.Of(zone, server.Data) is { } place ? Entry.Problem(character, place) : ResultCode_e.NOT_DUNGEON;

    /// <summary>Creates a run for these characters. Bots take the free places.</summary>
    public DungeonRun Open(int zone, IEnumerable<Character> people, IEnumerable<Character>? neighbours = null) =>
        Open(DungeonStep.Of(zone, server.Data) ?? throw new ArgumentException($"Zone {zone} is no step of a dungeon.", nameof(zone)), people, neighbours);

    /// <summary>
    /// The type of the dungeon picks the class that holds its rules; types without a class of their
    /// own get the plain DungeonRun. Neighbours are passed on only to the plain run and the special
    /// Wyrmhold run, so for the other two the argument has no effect.
    /// </summary>
    DungeonRun Open(DungeonStep place, IEnumerable<Character> people, IEnumerable<Character>? neighbours = null) => place.Dungeon.Type switch
    {
        DungeonType_e.DarkLair => new DarkLairRun(server, place, people),
        DungeonType_e.SpecialDungeon => new SpecialDungeonRun(server, place, people),
        DungeonType_e.SpecialWyrmhold => new SpecialWyrmholdRun(server, place, people, neighbours),
        _ => new DungeonRun(server, place, people, neighbours),
    };

    /// <summary>
    /// The registry also knows runs that aren't dungeons; the cast turns those into null, so
    /// callers need only one check.
    /// </summary>
    DungeonRun? RunOf(Player player) => server.Get<Runs.RunRegistry>().Of(player.Session!.Character!) as DungeonRun;

    /// <summary>Sends a character its first key by mail as soon as its level allows it to enter a Nest dungeon.</summary>
    void GiveFirstKey(Avatar avatar)
    {
        // The key is the entry item of the first step of the first Nest dungeon. A missing row, an
        // empty step list, an unknown step or too low a level all end in 0, which means that there
        // is nothing to send yet.
        int key = m_rows.FirstOrDefault(row => row.Type == DungeonType_e.Nest)?.Step_meta_ids is [var first, ..]
            && server.Data.Find<dungeon_step_meta.dungeon_step_data>(first) is { } step && avatar.Character.Level >= step.LimitLevel
            ? step.Need_item_meta_id : 0;
        if (avatar.Player.IsBot || key == 0 || avatar.Character.Get<DungeonLog>().HasKey)
            return;
        // Set only when a key is really sent. A character below the level limit stays unmarked and
        // is checked again at the next level-up or arrival.
        avatar.Character.Get<DungeonLog>().HasKey = true;
        server.Mail.Send(avatar.Character, new Social.Letter { FormId = KeyForm, Items = [new Item { Id = server.Accounts.NextId(), MetaId = key }] });
    }

    /// <summary>
    /// Returns the current or next opening time of a dungeon. The client identifies garden dungeons by the dungeon's id, all others by that of the zone.
    /// </summary>
    active_info Opening(dungeon_data row, int id) => Info(row, id, OpeningHours.Of(row.Type, server.Now));

    /// <summary>
    /// Times are sent as ticks. The two ids can differ: the first is the one by which the client
    /// looks up the entry, the second is always the dungeon's own.
    /// </summary>
    static active_info Info(dungeon_data row, int id, (DateTime Open, DateTime Close) hours) =>
        new() { Event_zone_meta_id = id, Zone_ex_meta_id = row.Meta_id, Open_time = hours.Open.Ticks, Close_time = hours.Close.Ticks };

    /// <summary>Returns the next opening time of each step. For the first step, returns all announced times, since all steps open together.</summary>
    IEnumerable<active_info> Openings(dungeon_data row) => row.Step_meta_ids!.SelectMany((step, place) =>
        OpeningHours.Of(row.Type, server.Now, place == 0 ? MiniGames.MiniGameSchedule.Announced : 1)
            .Select(hours => Info(row, server.Data.Find<dungeon_step_meta.dungeon_step_data>(step)?.Zone_meta_id ?? 0, hours)));

    void TellDoors(Player player, cq_dungeon_select_info request)
    {
        List<active_info> OpeningsOf(AreaType_e type) => [.. server.Get<Matching.Matchmaking>().Contents.SelectMany(place => place.OpeningsOf(type))];
        // The Colosseum list comes from matchmaking alone, so this request is answered before the
        // dungeon log is needed.
        if (request.Type == AreaType_e.Colosseum)
        {
            player.Send(new sa_dungeon_select_info { Colosseum_info = OpeningsOf(request.Type) });
            return;
        }
        Character character = player.Session!.Character!;
        DungeonLog log = Entry.LogOf(character);
        player.Send(new sa_dungeon_select_info
        {
            Dungeon_info = new()
            {
                Active_list = [.. m_rows.Where(row => OpeningHours.Has(row.Type)).SelectMany(Openings)],
                Dungeon_count_info = [.. m_rows.Select(row => Entry.CountOf(character, row))],
                Abyss_reset_count = log.Resets.GetValueOrDefault(DungeonType_e.Abyss),
                Special_reset_count = log.Resets.GetValueOrDefault(DungeonType_e.SpecialDungeon),
                Darklair_reset_count = log.Resets.GetValueOrDefault(DungeonType_e.DarkLair),
                Darklair_step = log.Floor,
            },
            // The client shows special Wyrmhold dungeons and mini-games in the same list.
            Minigame_info = OpeningsOf(AreaType_e.MiniGame),
        });
    }

    void Select(Player player, cq_dungeon_select request)
    {
        Character character = player.Session!.Character!;
        DungeonStep? place = DungeonStep.Of(request.Zone_meta_id, server.Data);
        // The client also uses this request for matches and mini-games.
        if (place is null && server.Get<Matching.Matchmaking>().Handles(request.Zone_meta_id))
        {
            server.Get<Matching.Matchmaking>().Begin(player, request.Zone_meta_id);
            return;
        }
        // Garden dungeons and guild raids are entered by other requests.
        bool isElsewhere = place is { Kind.IsGarden: true } or { Dungeon.Type: DungeonType_e.GuildDungeonRaid };
        // The order of the conditions matters: a zone that is no dungeon step is caught first, so
        // that Entry.Problem is only asked about an existing place. The step id must also belong
        // to the requested zone. After this check place can't be null.
        if (player.Refuse<sa_dungeon_select>(place is null || isElsewhere || place.Step.Meta_id != request.Dungeon_step_meta_id || !IsFree(player)
            ? ResultCode_e.NOT_DUNGEON : Entry.Problem(character, place)))
            return;
        // Dungeons that are played with others don't get a run here. Matchmaking takes over, and
        // this method sends no reply of its own.
        if (server.Get<DungeonMatchmaking>().Handles(place!.Zone))
        {
            server.Get<Matching.Matchmaking>().Begin(player, request.Zone_meta_id);
            return;
        }
        DungeonRun run = Open(place, [character]);
        // The channel is known only once the run has its zone, so the run must be opened before
        // the reply is built.
        player.Send(new sa_dungeon_select { Type = StartDungeonType_e.ZoneEnter, Zone_meta_id = request.Zone_meta_id, Zonechannel_id = run.Zone.Channel });
    }

    /// <summary>Whether the player can enter a dungeon: outside of any run, or in one that has ended.</summary>
    internal static bool IsFree(Player player) =>
        player.Avatar is { } avatar && (avatar.Zone.Run is { } run ? run.Step == Event_Zone_Step_e.Ended : !avatar.IsDead);

    void Reset(Player player, cq_dungeon_use_count_reset request)
    {
        Character character = player.Session!.Character!;
        DungeonLog log = Entry.LogOf(character);
        // The client sends the number of resets it knows of, and it must match this one. With one
        // reset done, a request with 1 raises the count to 2; the same request sent again is
        // refused, so it can't be paid for twice.
        int before = log.Resets.GetValueOrDefault(request.Type);
        (int Most, Price Price) rule = server.Data.Config.initialization.Of(request.Type);
        // Progress in the Dark Lair is measured by the floor reached, in the other types by the
        // dungeons with used visits.
        bool hasUsed = request.Type == DungeonType_e.DarkLair ? log.Floor > 0 : Entry.Used(log, request.Type).Any();
        // Paying stands last because Pay takes the money as it checks. It is reached only when
        // nothing else speaks against the reset. A limit of 0 means that the type can't be reset
        // at all.
        ResultCode_e? problem = rule.Most == 0 ? ResultCode_e.DUNGEON_RESET_TYPE
            : before >= rule.Most || request.Reset_count != before ? ResultCode_e.DUNGEON_RESET_MAX
            : !hasUsed ? ResultCode_e.DUNGEON_RESET_NO_USE
            : !server.Wallet.Pay(character, rule.Price) ? ResultCode_e.NOT_ENOUGH_MONEY : null;
        if (player.Refuse<sa_dungeon_use_count_reset>(problem))
            return;
        log.Resets[request.Type] = before + 1;
        // The ids are copied to an array first, because the loop removes entries from the log they
        // are read from.
        foreach (int dungeon in Entry.Used(log, request.Type).ToArray())
            log.Entries.Remove(dungeon);
        if (request.Type == DungeonType_e.DarkLair)
        {
            // The record of floor rewards must be cleared together with the floor, so that both
            // start over. With floor 0, another reset is refused until the character has made
            // progress again.
            log.Floor = 0;
            character.Get<DarkLairRewardState>().Floors.Clear();
        }
        player.Send(new sa_dungeon_use_count_reset { Type = request.Type, Reset_count = before + 1 });
    }

    /// <summary>Hands out the weekly rewards for dungeons completed in full teams. All Nest and Hell dungeons count together.</summary>
    void PayTeams(Player player, cq_conduct_reward request)
    {
        Character character = player.Session!.Character!;
        DungeonLog log = Entry.LogOf(character);
        // An unknown dungeon leads to row 0 and, without such a row, to an empty step list.
        // Nothing is reached then, and the request is refused below.
        int row = server.Data.Find<dungeon_data>(request.Conduct_meta_id)?.Rewardstep_meta_id ?? 0;
        List<step_info> steps = server.Data.Find<rewardstep_data>(row)?.Step_list ?? [];
        // Counting stops at the first step that isn't reached, so the steps must be sorted by
        // Complete_count. With steps at 3, 6 and 10 and 7 full teams, reached is 2; if TeamsPaid
        // is 1, only the second step is paid.
        int reached = steps.TakeWhile(step => log.FullTeams >= step.Complete_count).Count();
        if (player.Refuse<sa_conduct_reward>(player.Avatar is null || reached <= log.TeamsPaid ? ResultCode_e.QUEST_REWARD_NOT_FOUND : null))
            return;
        foreach (step_info step in steps.Take(reached).Skip(log.TeamsPaid))
            Rewards.Give(player.Avatar!, step.Reward_meta_id, server, ardo_msg_define.GetItemPlace_e.GetItemPlace_Conduct);
        log.TeamsPaid = reached;
        List<(ConductReward_e Kind, int Id, int Step)> taken = character.Get<ConductRewardState>().Steps;
        // The old entries are replaced by one for each dungeon that shares this reward row, all
        // with the same step, since the progress is common to them.
        taken.RemoveAll(one => one.Kind == ConductReward_e.DungeonList);
        taken.AddRange(m_rows.Where(dungeon => dungeon.Rewardstep_meta_id == row).Select(dungeon => (ConductReward_e.DungeonList, dungeon.Meta_id, reached)));
        player.Send(new sa_conduct_reward { Conduct_meta_id = request.Conduct_meta_id, Conduct_type = ConductReward_e.DungeonList, Step = reached });
    }

    /// <summary>Completes a dungeon instantly in exchange for a card.</summary>
    void CompleteAtOnce(Player player, cq_dungeon_instant_complete request)
    {
        Character character = player.Session!.Character!;
        DungeonStep? place = DungeonStep.Of(request.Zone_meta_id, server.Data);
        // An unknown zone fails the comparison with Abyss, so place isn't null in the later
        // checks. The character must be in a zone without a run. CanPay only looks; unlike in
        // Reset, the price is taken after all checks have passed.
        ResultCode_e? problem = place?.Dungeon.Type != DungeonType_e.Abyss || player.Avatar is not { Zone.Run: null }
            || character.Level < DungeonEntry.InstantCompleteLevel
            ? ResultCode_e.NOT_DUNGEON
            : Entry.Problem(character, place) ?? (Stats.Power(character, server.Data) < place.Step.Recommended_cp ? ResultCode_e.LEVEL_ERROR
            : !Wallet.CanPay(character, DungeonEntry.InstantCompletePrice(place)) ? ResultCode_e.NOT_ENOUGH_MONEY : null);
        if (player.Refuse<sa_dungeon_instant_complete>(problem))
            return;
        server.Wallet.Pay(character, DungeonEntry.InstantCompletePrice(place!));
        Entry.Pay(character, place!);
        // The reward is rolled once and used twice, so that the client is shown exactly what the
        // character receives below.
        RolledReward rolledReward = Entry.Finish(new(character), place!);
        player.Send(new sa_dungeon_instant_complete
        {
            Zone_meta_id = request.Zone_meta_id, Reward = new() { Items = rolledReward.ItemInfos, Asset_rewards = rolledReward.AssetInfos },
        });
        rolledReward.Give(player.Avatar!, server, ardo_msg_define.GetItemPlace_e.GetItemPlace_Dungeon);
        // Quests can count this kind of dungeon or any dungeon, so the completion is reported as
        // both deeds.
        foreach (QuestCategory_e deed in (QuestCategory_e[])[place!.Kind.Deed, QuestCategory_e.DungeonComplete])
            server.ReportDeed(player.Avatar!, deed, place.Dungeon.Meta_id, 1);
    }
}
