/*
 * Runs one round on the pond and keeps its two shared records: the crumbs that can still be eaten,
 * and when each duck last lost points to a peck. Begin hands out duck shapes and throws the first
 * crumbs. From then on OnTick throws handfuls, lets ducks eat what is within reach and reports a
 * changed crumb count, while Land settles pecks. CrazyDuckAI reads the same crumbs and the same
 * peck rule, so bots and players are judged alike.
 */
using action_meta;
using Ardo.Realm.Bots;
using Ardo.Wire;
using ardo_msg_minigame;
using minigame_meta;
using spawner_meta;
using zone_meta;

namespace Ardo.Realm.MiniGames;

/// <summary>
/// The duck mini game: players swim on a pond and collect crumbs. Pecking a player with more points makes that player drop crumbs. Golden crumbs appear in the
/// last minute.
/// </summary>
public sealed class CrazyDuck(GameServer server, zone_data zone, IReadOnlyList<Character> people, IReadOnlyList<Character> neighbours)
    : TransformationGame(server, zone, people, neighbours)
{
    // Row IDs of units.
    const int Crumb = 30911, GoldenCrumb = 30912;

    const int CrumbsAtStart = 24, CrumbsInHandful = 9, MostCrumbs = 40;

    // In metres. Later crumbs are thrown in handfuls, each to another spot.
    const double EatingDistance = 0.85, StartRadius = 15, SpotRadius = 11, HandfulRadius = 2.2;

    /// <summary>s_reels: how long a pecked duck can't eat. s_shaken: how long further pecks don't make it drop crumbs.</summary>
    static readonly TimeSpan s_reels = TimeSpan.FromSeconds(1), s_shaken = TimeSpan.FromSeconds(3);

    static readonly TimeSpan s_handful = TimeSpan.FromSeconds(4), s_lastMinute = TimeSpan.FromMinutes(1),
        s_gone = TimeSpan.FromSeconds(0.3), s_clock = TimeSpan.FromSeconds(1);

    /// <summary>Centre of the pond.</summary>
    static readonly Position s_middle = new(0, 0, 0);

    readonly RollbackList<Creature> m_crumbs = [];
    /// <summary>
    /// One time stamp serves both delays: a duck pecked at 0 s eats again after 1 s and can lose
    /// points again after 3 s. A duck without an entry counts as pecked at the earliest DateTime,
    /// so neither delay holds it back.
    /// </summary>
    readonly RollbackDictionary<MiniGamePlayer, DateTime> m_pecked = [];
    DateTime m_nextHandful, m_nextClock;
    /// <summary>
    /// Crumb count in the state built last; State sets it and OnTick compares against it.
    /// </summary>
    int m_told;

    public IReadOnlyList<Creature> Crumbs => m_crumbs;

    bool IsLastMinute => Passed > TimeOf(Event_Zone_Step_e.Started) - s_lastMinute;

    public static bool IsGolden(Creature crumb) => crumb.Row.Meta_id == GoldenCrumb;

    /// <summary>Whether <paramref name="duck"/> drops crumbs if <paramref name="by"/> pecks it now.</summary>
    public bool IsWorthAPeck(MiniGamePlayer duck, MiniGamePlayer by) => duck != by && duck.IsHere && duck.Points > by.Points && Since(duck) > s_shaken;

    TimeSpan Since(MiniGamePlayer duck) => Now - m_pecked.GetValueOrDefault(duck);

    protected override IBotAI CreateAI(MiniGamePlayer neighbour) => new CrazyDuckAI(this, neighbour, Server);

    /// <summary>Puts each player on a side of their own, since everybody plays against everybody.</summary>
    protected override void Equip(MiniGamePlayer miniGamePlayer)
    {
        base.Equip(miniGamePlayer);
        miniGamePlayer.Avatar!.Side = TeamId.Side(miniGamePlayer.Number + 1);
    }

    protected override void Begin()
    {
        List<minitransformation> ducks = Row.Transformations ?? [];
        // The filter keeps the modulo below from dividing by zero when the row lists no shapes.
        // With three shapes, numbers 0 and 3 get the same one.
        foreach (MiniGamePlayer miniGamePlayer in Entrants.Where(_ => ducks.Count > 0))
            Transform(miniGamePlayer, ducks[miniGamePlayer.Number % ducks.Count].Transformation_unit_meta_id);
        Throw(Crumb, s_middle, StartRadius, CrumbsAtStart);
        m_nextHandful = Now + s_handful;
    }

    protected override sn_minigame_state State()
    {
        sn_minigame_state state = base.State();
        state.Curr_gimmick_count = m_told = m_crumbs.Count;
        return state;
    }

    protected override void OnTick()
    {
        base.OnTick();
        DateTime now = Now;
        if (now >= m_nextHandful)
        {
            m_nextHandful = now + s_handful;
            Position at = Spot(SpotRadius);
            // With 36 crumbs out, only 4 are thrown. The golden crumb below ignores the limit, so
            // the difference can fall to -1, for which Throw spawns nothing.
            Throw(Crumb, at, HandfulRadius, Math.Min(CrumbsInHandful, MostCrumbs - m_crumbs.Count));
            if (IsLastMinute)
                Throw(GoldenCrumb, Spot(SpotRadius), HandfulRadius, 1);
        }
        foreach (MiniGamePlayer duck in Entrants.Where(miniGamePlayer => miniGamePlayer.IsHere && Since(miniGamePlayer) > s_reels))
        {
            // Copied first, because Eat removes from m_crumbs. A crumb within reach of two ducks
            // goes to the one that comes first in Entrants.
            foreach (Creature crumb in m_crumbs.Where(crumb => crumb.Position.DistanceTo(duck.Avatar!.Position) < EatingDistance).ToArray())
                Eat(duck, crumb);
        }
        if (now < m_nextClock || m_told == m_crumbs.Count)
            return;
        m_nextClock = now + s_clock;
        Tell(Present);
    }

    protected override void Land(MiniGamePlayer by, SkillCast skillCast, timeline_event blow, IReadOnlyList<MiniGamePlayer> met)
    {
        Push(by, skillCast, blow, met);
        // The filter runs lazily, so each victim is compared with the points the pecker has after
        // the previous victim.
        foreach (MiniGamePlayer victim in met.Where(duck => IsWorthAPeck(duck, by)))
        {
            m_pecked[victim] = Now;
            victim.Points = Math.Max(0, victim.Points - PointsOf(MiniPointType_e.loser));
            Score(by, PointsOf(MiniPointType_e.kill));
        }
    }

    int PointsOf(MiniPointType_e deed) => Row.Points?.Find(point => point.Point_type == deed)?.Value ?? 0;

    Position Spot(double radius)
    {
        (double sin, double cos) = Math.SinCos(Server.Random.NextDouble() * Math.Tau);
        // The square root spreads spots evenly over the area: a draw of 0.25 gives half the
        // radius, and that inner circle holds a quarter of the pond.
        double away = radius * Math.Sqrt(Server.Random.NextDouble());
        return s_middle with { X = sin * away, Z = cos * away };
    }

    void Throw(int what, Position at, double radius, int count)
    {
        for (int i = 0; i < count; i++)
            m_crumbs.Add(Zone.SpawnNear(what, at, radius));
    }

    void Eat(MiniGamePlayer duck, Creature crumb)
    {
        // Leaves the list at once, so nobody eats it again during the 0.3 s it remains in the
        // zone.
        m_crumbs.Remove(crumb);
        Zone.SetVariables(crumb, (SyncVar.GIMMICK_OBJECT_STATE, (int)ObjectStateType_e.Open));
        Zone.After(s_gone, () => Zone.Remove(crumb, RemoveType_e.Fade));
        // In these rows Value names the kind of crumb and Point_num its worth, whereas PointsOf
        // reads the worth from Value. A crumb without a row is worth 1.
        Score(duck, Row.Points?.Find(point => point.Point_type == MiniPointType_e.gimmick_meta_id && point.Value == crumb.Row.Unit_ex_meta_id)?.Point_num ?? 1);
    }
}
