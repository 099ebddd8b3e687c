namespace Ardo.Realm.Bots;

/// <summary>A computer-controlled player: an avatar without a client that follows the same rules as players.</summary>
public sealed class Bot(Avatar avatar, BotDifficulty botDifficulty, IBotAI botAI)
{
    const int LongestTrail = 60;
    const double TrailStep = 2;

    readonly List<Position> m_trail = [];
    Avatar? m_leader;

    /// <summary>The last destination, and the position that the bot walks to next on the way there.</summary>
    (Position Goal, Position Step) m_way;

    public Avatar Avatar { get; } = avatar;
    public BotDifficulty Difficulty { get; } = botDifficulty;
    public IBotAI AI { get; set; } = botAI;

    /// <summary>
    /// The avatar that the bot follows; null if it acts on its own. If the leader has left a dungeon or match, another player there replaces the leader. In an
    /// open zone, this is null until the leader is back.
    /// </summary>
    public Avatar? Leader
    {
        get => m_leader is null || m_leader.Player.Avatar == m_leader ? m_leader : Follow(m_leader.Character);
        set => m_leader = value;
    }

    internal DateTime NextThought { get; set; }

    public double DistanceTo(Unit unit) => Avatar.Position.DistanceTo(unit.Position);

    /// <summary>Walks to a position. If an obstacle is in the way, follows the path that the leader has taken.</summary>
    /// <param name="speed">The speed on this way; null for the bot's running speed.</param>
    public void WalkTo(Position goal, double? speed = null)
    {
        Zone zone = Avatar.Zone;
        if (Avatar.IsStunned || (Avatar.Goal == m_way.Step && m_way.Goal == goal))
            return;
        Position step = Pathfinding.NextStep(zone.Ground, Avatar.Position, goal)
            ?? (m_trail.FindLast(position => zone.Ground!.IsClear(Avatar.Position, position)) is { IsFinite: true } known && known != default ? known : goal);
        m_way = (goal, step with { Angle = Avatar.Position.AngleTo(step) });
        if (Avatar.Goal?.DistanceTo(step) is not < 0.5)
            zone.Walk(Avatar, m_way.Step, speed ?? Avatar.Row.Run_speed);
    }

    public void Stand()
    {
        if (Avatar.Goal is not null)
            Avatar.Zone.Stop(Avatar, Avatar.Position);
    }

    Avatar? Follow(Character leader)
    {
        IEnumerable<Avatar> people = Avatar.Zone.Avatars.Where(other => other.IsReady && !other.Player.IsBot);
        Avatar? next = people.FirstOrDefault(other => other.Character == leader)
            ?? (Avatar.Zone.Run is null ? null : people.FirstOrDefault(other => !Avatar.IsEnemy(other)));
        if (next is not null)
            m_leader = next;
        return next;
    }

    /// <summary>Records the leader's path.</summary>
    internal void TrackLeader()
    {
        if (Leader is not { } leader || (m_trail.Count > 0 && m_trail[^1].DistanceTo(leader.Position) < TrailStep))
            return;
        m_trail.Add(leader.Position);
        if (m_trail.Count > LongestTrail)
            m_trail.RemoveAt(0);
    }
}
