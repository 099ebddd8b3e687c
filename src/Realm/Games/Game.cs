using Ardo.Realm.Mates;
using Ardo.Realm.Runs;
using ardo_msg_area;
using ardo_msg_minigame;
using minigame_meta;
using zone_meta;

namespace Ardo.Realm.Games;

/// <summary>
/// A small game: everybody begins at once, gathers points or a place, and is paid for it once. Neighbours take the places that
/// players leave free. What is to be done in it, each game says itself.
/// </summary>
public abstract class Game : Run
{
    /// <summary>The letter that brings what somebody wasn't there to take.</summary>
    const int LateForm = 29;

    static readonly TimeSpan s_loading = TimeSpan.FromSeconds(45), s_stay = TimeSpan.FromMinutes(2);

    readonly StepList<Entrant> m_entrants = [];
    readonly IReadOnlyList<Character> m_neighbours;
    readonly StepValue<bool> m_isFull = new(false);
    bool m_isCounted;

    /// <param name="server">Where.</param>
    /// <param name="zone">Its ground; its row is the one that the zone names.</param>
    /// <param name="people">The players.</param>
    /// <param name="neighbours">Who of the coast comes along; others of them take the places that are left.</param>
    protected Game(GameServer server, zone_data zone, IReadOnlyList<Character> people, IReadOnlyList<Character> neighbours) : base(server, zone, people)
    {
        Row = server.Data.Find<minigame_data>(zone.Zone_ex_meta_id) ?? throw new InvalidDataException($"Nothing is played in zone {zone.Meta_id}.");
        m_neighbours = neighbours;
        foreach (Character character in people)
            m_entrants.Add(new(character, m_entrants.Count));
    }

    public minigame_data Row { get; }

    /// <summary>How long it has been played, or was.</summary>
    protected TimeSpan Played { get; private set; }

    /// <summary>Everybody who plays, in the order of the start. Whoever leaves is no longer among them.</summary>
    public IReadOnlyList<Entrant> Entrants => m_entrants;

    /// <summary>The best first.</summary>
    protected virtual IEnumerable<Entrant> Ranking => m_entrants.OrderByDescending(entrant => entrant.Points).ThenBy(entrant => entrant.Number);

    protected override TimeSpan TimeOf(Event_Zone_Step_e step) => step switch
    {
        Event_Zone_Step_e.Wait => s_loading,
        Event_Zone_Step_e.CountDown => TimeSpan.FromMilliseconds(Row.Time_countdown),
        Event_Zone_Step_e.Started => TimeSpan.FromMilliseconds(Row.Time_play),
        _ => s_stay,
    };

    /// <summary>What a neighbour does in it.</summary>
    protected abstract IMind MindOf(Entrant neighbour);

    /// <summary>Somebody gets a body in it, before any game shows him.</summary>
    protected virtual void Equip(Entrant entrant) { }

    /// <summary>The place that counts for him; whoever hasn't reached a goal may have none, and where sides win several are first.</summary>
    protected virtual int PlaceOf(Entrant entrant, int place) => place;

    /// <summary>The row of the reward that somebody has earned; 0 for none.</summary>
    protected virtual int RewardOf(Entrant entrant) =>
        Row.Rewards?.Find(reward => (reward.Reward_type == MiniRewardType_e.point ? entrant.Points : entrant.Rank) is var value && value >= reward.Min_value
            && value <= reward.Max_value)?.Reward_meta_id ?? 0;

    public Entrant? Of(Unit? unit) => unit is null ? null : m_entrants.Find(entrant => entrant.Avatar == unit);

    /// <summary>Adds points, or takes some, and says how everybody stands.</summary>
    protected void Score(Entrant entrant, int points)
    {
        entrant.Points = Math.Max(0, entrant.Points + points);
        TellRanks();
    }

    protected void TellRanks() => Say(new sn_minigame_rank_infos { Rank_infos = Rank() });

    protected void Say(Record message)
    {
        foreach (Avatar avatar in Present)
            avatar.Player.Send(message);
    }

    protected override Place StartOf(Character character) => StartOf(m_entrants.Find(entrant => entrant.Character == character)?.Number ?? 0);

    protected virtual Place StartOf(int number)
    {
        Place place = Row.Positions is { Count: > 0 } places ? Place.Of(places[number % places.Count]) : FirstPlace.Of(Zone.Row);
        return Zone.Ground?.Stand(place) ?? place;
    }

    protected internal override void Introduce(Avatar avatar, sa_zone_enter answer)
    {
        if (m_entrants.Find(entrant => entrant.Character == avatar.Character) is { } own)
        {
            own.Avatar = avatar;
            Equip(own);
        }
        Fill();
    }

    protected override void Arrive(Avatar avatar)
    {
        Of(avatar)?.IsKnown = true;
        Say(Members());
        if (Step == Event_Zone_Step_e.Started)
            avatar.Player.Send(new sn_minigame_rank_infos { Rank_infos = Rank() });
    }

    /// <summary>What everybody is told of how far it is.</summary>
    protected virtual sn_minigame_state State() => new() { State = (int)Step, Play_time_ms = (int)Passed.TotalMilliseconds };

    protected override void Tell(IEnumerable<Avatar> whom)
    {
        sn_minigame_state state = State();
        foreach (Avatar avatar in whom)
        {
            avatar.Player.Send(state);
            // Whoever comes back after the end would stay in the dark without it.
            if (m_isCounted)
                avatar.Player.Send(Result());
        }
    }

    /// <summary>Whoever leaves gets nothing, and the others go on.</summary>
    protected override void Depart(Character character)
    {
        if (m_entrants.RemoveAll(entrant => entrant.Character == character) > 0 && Step < Event_Zone_Step_e.Ended)
            Say(Members());
    }

    protected override void Finish()
    {
        Rank();
        m_isCounted = true;
        Say(Result());
        // Whoever never came, or was hardly there, has played nothing.
        foreach (Entrant entrant in m_entrants.Where(entrant => entrant is { Mate: null, IsKnown: true } && HasShare(entrant.Character)))
        {
            Pay(entrant);
            Server.Achieve(entrant.Character, QuestCategory_e.EventDungeon, Row.Meta_id, 1);
        }
    }

    protected override void Pass() => Played = Passed;

    protected override bool IsAgainstOthers => true;

    protected internal override bool ShowsAll => true;

    /// <summary>Nobody is hurt in a game.</summary>
    protected internal override bool MayStrike(Avatar by, Unit unit) => false;

    sn_minigame_complete Result() => new() { Rank_infos = Standing(), Play_time_ms = (int)Played.TotalMilliseconds, Success = true };

    sn_minigame_member_infos Members() => new()
    {
        Member_infos =
        [
            .. m_entrants.Where(entrant => entrant.IsKnown).Select(entrant => new minigame_member_info
            {
                Unit_id = entrant.UnitId, Unit_meta_id = entrant.Avatar!.Row.Meta_id,
                Pos = new() { X = entrant.Avatar.Place.X, Y = entrant.Avatar.Place.Y, Z = entrant.Avatar.Place.Z, _angle = entrant.Avatar.Place.Angle },
            }),
        ],
    };

    List<minigame_player_rank_info> Rank()
    {
        int rank = 0;
        foreach (Entrant entrant in Ranking.ToArray())
            entrant.Rank = PlaceOf(entrant, ++rank);
        return Standing();
    }

    /// <summary>How everybody was placed when it was last counted, by the units that they have now.</summary>
    List<minigame_player_rank_info> Standing() =>
    [
        .. Ranking.OrderBy(entrant => entrant.Rank).Select(entrant => new minigame_player_rank_info
        {
            Unit_id = entrant.UnitId, Unit_meta_id = entrant.Avatar?.Row.Meta_id ?? 0, Point = entrant.Points, Rank = entrant.Rank,
        }),
    ];

    void Fill()
    {
        if (m_isFull.Value)
            return;
        m_isFull.Value = true;
        Mates.Mates mates = Server.Get<Mates.Mates>();
        int level = (int)m_entrants.Average(entrant => entrant.Character.Level);
        foreach (Character who in m_neighbours.Concat(mates.WhoComes(level, People.Concat(m_neighbours)))
            .Take(Row.Match_player_count - m_entrants.Count).ToArray())
        {
            Entrant entrant = new(who, m_entrants.Count);
            m_entrants.Add(entrant);
            entrant.Mate = mates.Join(who, Zone, StartOf(entrant.Number), mind: MindOf(entrant));
            (entrant.Avatar, entrant.IsKnown) = (entrant.Mate.Avatar, true);
            Equip(entrant);
        }
    }

    void Pay(Entrant entrant)
    {
        int reward = RewardOf(entrant);
        if (reward == 0)
            return;
        Prize prize = Prize.Roll(entrant.Character, Server.Data, reward);
        if (entrant.IsHere)
            prize.Give(entrant.Avatar!, Server);
        else
            prize.Send(entrant.Character, Server, LateForm);
    }
}
