using Ardo.Realm.Bots;
using Ardo.Realm.Runs;
using ardo_msg_area;
using ardo_msg_minigame;
using minigame_meta;
using zone_meta;

namespace Ardo.Realm.MiniGames;

/// <summary>
/// Base class of the mini games: all players start together, collect points or race for a place, and get one reward at the end. Bots fill the free places.
/// </summary>
public abstract class MiniGame : Run
{
    /// <summary>ID of the mail form that delivers the reward to a player who isn't present at the end.</summary>
    const int UncollectedMailForm = 29;

    static readonly TimeSpan s_loading = TimeSpan.FromSeconds(45), s_stay = TimeSpan.FromMinutes(2);

    readonly RollbackList<MiniGamePlayer> m_miniGamePlayers = [];
    readonly IReadOnlyList<Character> m_neighbours;
    readonly RollbackValue<bool> m_isFull = new(false);
    bool m_isCounted;

    /// <summary>
    /// Creates the game. <paramref name="neighbours"/> are the bots that matchmaking has chosen; more bots fill the places that are still free.
    /// </summary>
    protected MiniGame(GameServer server, zone_data zone, IReadOnlyList<Character> people, IReadOnlyList<Character> neighbours) : base(server, zone, people)
    {
        Row = server.Data.Find<minigame_data>(zone.Zone_ex_meta_id) ?? throw new InvalidDataException($"Nothing is played in zone {zone.Meta_id}.");
        m_neighbours = neighbours;
        foreach (Character character in people)
            m_miniGamePlayers.Add(new(character, m_miniGamePlayers.Count));
    }

    public minigame_data Row { get; }

    /// <summary>Play time so far; after the end the total play time.</summary>
    protected TimeSpan Played { get; private set; }

    /// <summary>All players and bots in the game, in starting order. Those who leave are removed.</summary>
    public IReadOnlyList<MiniGamePlayer> Entrants => m_miniGamePlayers;

    /// <summary>All players and bots, the best first.</summary>
    protected virtual IEnumerable<MiniGamePlayer> Ranking =>
        m_miniGamePlayers.OrderByDescending(miniGamePlayer => miniGamePlayer.Points).ThenBy(miniGamePlayer => miniGamePlayer.Number);

    protected override TimeSpan TimeOf(Event_Zone_Step_e step) => step switch
    {
        Event_Zone_Step_e.Wait => s_loading,
        Event_Zone_Step_e.CountDown => TimeSpan.FromMilliseconds(Row.Time_countdown),
        Event_Zone_Step_e.Started => TimeSpan.FromMilliseconds(Row.Time_play),
        _ => s_stay,
    };

    /// <summary>Creates the AI of a bot in this game.</summary>
    protected abstract IBotAI CreateAI(MiniGamePlayer neighbour);

    /// <summary>Prepares a player's avatar before any client shows it.</summary>
    protected virtual void Equip(MiniGamePlayer miniGamePlayer) { }

    /// <summary>
    /// Returns the final rank of a player who is at <paramref name="place"/> in the ranking. Players with equal points share a rank. Some games have other
    /// rules, for example if the player didn't finish, or if all players of the winning side are first.
    /// </summary>
    protected virtual int PlaceOf(MiniGamePlayer miniGamePlayer, int place) => 1 + m_miniGamePlayers.Count(other => other.Points > miniGamePlayer.Points);

    /// <summary>Returns the row ID of the reward that the player has earned; 0 for none.</summary>
    protected virtual int RewardOf(MiniGamePlayer miniGamePlayer) =>
        Row.Rewards?.Find(reward => (reward.Reward_type == MiniRewardType_e.point ? miniGamePlayer.Points : miniGamePlayer.Rank) is var value
            && value >= reward.Min_value
            && value <= reward.Max_value)?.Reward_meta_id ?? 0;

    public MiniGamePlayer? Of(Unit? unit) => unit is null ? null : m_miniGamePlayers.Find(miniGamePlayer => miniGamePlayer.Avatar == unit);

    /// <summary>Adds points, which may be negative, and sends everybody the ranking.</summary>
    protected void Score(MiniGamePlayer miniGamePlayer, int points)
    {
        miniGamePlayer.Points = Math.Max(0, miniGamePlayer.Points + points);
        TellRanks();
    }

    protected void TellRanks() => Broadcast(new sn_minigame_rank_infos { Rank_infos = Rank() });

    protected void Broadcast(Record message)
    {
        foreach (Avatar avatar in Present)
            avatar.Player.Send(message);
    }

    protected override Position StartOf(Character character) =>
        StartOf(m_miniGamePlayers.Find(miniGamePlayer => miniGamePlayer.Character == character)?.Number ?? 0);

    protected virtual Position StartOf(int number)
    {
        Position position = Row.Positions is { Count: > 0 } places ? Position.Of(places[number % places.Count]) : StartPosition.Of(Zone.Row);
        return Zone.Ground?.Snap(position) ?? position;
    }

    protected internal override void FillEnterAnswer(Avatar avatar, sa_zone_enter answer)
    {
        if (m_miniGamePlayers.Find(miniGamePlayer => miniGamePlayer.Character == avatar.Character) is { } own)
        {
            own.Avatar = avatar;
            Equip(own);
        }
        Fill();
    }

    protected override void OnArrived(Avatar avatar)
    {
        Of(avatar)?.IsKnown = true;
        Broadcast(Members());
        if (Step == Event_Zone_Step_e.Started)
            avatar.Player.Send(new sn_minigame_rank_infos { Rank_infos = Rank() });
    }

    /// <summary>Returns the state of the game that is sent to the players.</summary>
    protected virtual sn_minigame_state State() => new() { State = (int)Step, Play_time_ms = (int)Passed.TotalMilliseconds };

    protected override void Tell(IEnumerable<Avatar> whom)
    {
        sn_minigame_state state = State();
        foreach (Avatar avatar in whom)
        {
            avatar.Player.Send(state);
            // A player who reconnects after the end needs the result, too.
            if (m_isCounted)
                avatar.Player.Send(Result());
        }
    }

    /// <summary>A player who leaves gets no reward. The other players play on.</summary>
    protected override void OnLeft(Character character)
    {
        if (m_miniGamePlayers.RemoveAll(miniGamePlayer => miniGamePlayer.Character == character) > 0 && Step < Event_Zone_Step_e.Ended)
            Broadcast(Members());
    }

    protected override void Finish()
    {
        Rank();
        m_isCounted = true;
        Broadcast(Result());
        // Players who never arrived, or took part only briefly, get no reward.
        foreach (MiniGamePlayer miniGamePlayer in m_miniGamePlayers.Where(miniGamePlayer => miniGamePlayer is { Bot: null, IsKnown: true }
            && HasShare(miniGamePlayer.Character)))
        {
            Pay(miniGamePlayer);
            Server.ReportDeed(miniGamePlayer.Character, QuestCategory_e.EventDungeon, Row.Meta_id, 1);
        }
    }

    protected override void OnTick() => Played = Passed;

    protected override bool IsAgainstOthers => true;

    protected internal override bool ShowsAll => true;

    /// <summary>Players can't hurt each other in mini games.</summary>
    protected internal override bool AllowsHit(Avatar by, Unit unit) => false;

    sn_minigame_complete Result() => new() { Rank_infos = Standing(), Play_time_ms = (int)Played.TotalMilliseconds, Success = true };

    sn_minigame_member_infos Members() => new()
    {
        Member_infos =
        [
            .. m_miniGamePlayers.Where(miniGamePlayer => miniGamePlayer.IsKnown).Select(miniGamePlayer => new minigame_member_info
            {
                Unit_id = miniGamePlayer.UnitId, Unit_meta_id = miniGamePlayer.Avatar!.Row.Meta_id,
                Pos = new() { X = miniGamePlayer.Avatar.Position.X, Y = miniGamePlayer.Avatar.Position.Y, Z = miniGamePlayer.Avatar.Position.Z,
                    _angle = miniGamePlayer.Avatar.Position.Angle },
            }),
        ],
    };

    List<minigame_player_rank_info> Rank()
    {
        int rank = 0;
        foreach (MiniGamePlayer miniGamePlayer in Ranking.ToArray())
            miniGamePlayer.Rank = PlaceOf(miniGamePlayer, ++rank);
        return Standing();
    }

    /// <summary>Returns the latest ranking with the players' current unit IDs.</summary>
    List<minigame_player_rank_info> Standing() =>
    [
        .. Ranking.OrderBy(miniGamePlayer => miniGamePlayer.Rank).Select(miniGamePlayer => new minigame_player_rank_info
        {
            Unit_id = miniGamePlayer.UnitId, Unit_meta_id = miniGamePlayer.Avatar?.Row.Meta_id ?? 0, Point = miniGamePlayer.Points, Rank = miniGamePlayer.Rank,
        }),
    ];

    void Fill()
    {
        if (m_isFull.Value)
            return;
        m_isFull.Value = true;
        BotSpawner botSpawner = Server.Get<BotSpawner>();
        int level = (int)m_miniGamePlayers.Average(miniGamePlayer => miniGamePlayer.Character.Level);
        foreach (Character who in m_neighbours.Concat(botSpawner.AvailableFor(level, People.Concat(m_neighbours)))
            .Take(Row.Match_player_count - m_miniGamePlayers.Count).ToArray())
        {
            MiniGamePlayer miniGamePlayer = new(who, m_miniGamePlayers.Count);
            m_miniGamePlayers.Add(miniGamePlayer);
            miniGamePlayer.Bot = botSpawner.Spawn(who, Zone, StartOf(miniGamePlayer.Number), botAI: CreateAI(miniGamePlayer));
            (miniGamePlayer.Avatar, miniGamePlayer.IsKnown) = (miniGamePlayer.Bot.Avatar, true);
            Equip(miniGamePlayer);
        }
    }

    void Pay(MiniGamePlayer miniGamePlayer)
    {
        int reward = RewardOf(miniGamePlayer);
        if (reward == 0)
            return;
        RolledReward rolledReward = RolledReward.Roll(miniGamePlayer.Character, Server, reward);
        if (miniGamePlayer.IsHere)
            rolledReward.Give(miniGamePlayer.Avatar!, Server, ardo_msg_define.GetItemPlace_e.GetItemPlace_Event_Dungeon);
        else
            rolledReward.Send(miniGamePlayer.Character, Server, UncollectedMailForm);
    }
}
