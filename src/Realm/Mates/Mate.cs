namespace Ardo.Realm.Mates;

/// <summary>A neighbour who takes part like a player: an avatar whom no game shows, and who acts by the same rules.</summary>
public sealed class Mate(Avatar avatar, Wit wit, IMind mind)
{
    const int LongestTrail = 60;
    const double TrailStep = 2;

    readonly List<Place> m_trail = [];
    Avatar? m_leader;

    /// <summary>Where he was last bound for, and what he walks straight to meanwhile.</summary>
    (Place Goal, Place Step) m_way;

    public Avatar Avatar { get; } = avatar;
    public Wit Wit { get; } = wit;
    public IMind Mind { get; set; } = mind;

    /// <summary>
    /// Whom he goes along with; none if he has ideas of his own. When that one has gone, it is another one of the same run, or nobody until he is back.
    /// </summary>
    public Avatar? Leader
    {
        get => m_leader is null || m_leader.Player.Avatar == m_leader ? m_leader : Follow(m_leader.Character);
        set => m_leader = value;
    }

    internal DateTime NextThought { get; set; }

    public double DistanceTo(Unit unit) => Avatar.Place.DistanceTo(unit.Place);

    /// <summary>Walks there, or by the way that his leader took when something stands between.</summary>
    public void WalkTo(Place goal)
    {
        Zone zone = Avatar.Zone;
        if (Avatar.IsHeld || (Avatar.Goal == m_way.Step && m_way.Goal == goal))
            return;
        Place step = Way.First(zone.Ground, Avatar.Place, goal)
            ?? (m_trail.FindLast(place => zone.Ground!.IsClear(Avatar.Place, place)) is { IsFinite: true } known && known != default ? known : goal);
        m_way = (goal, step with { Angle = Avatar.Place.AngleTo(step) });
        if (Avatar.Goal?.DistanceTo(step) is not < 0.5)
            zone.Walk(Avatar, m_way.Step, Avatar.Speed);
    }

    public void Stand()
    {
        if (Avatar.Goal is not null)
            Avatar.Zone.Stop(Avatar, Avatar.Place);
    }

    Avatar? Follow(Character leader)
    {
        IEnumerable<Avatar> people = Avatar.Zone.Avatars.Where(other => other.IsReady && !other.Player.IsNobody);
        Avatar? next = people.FirstOrDefault(other => other.Character == leader)
            ?? (Avatar.Zone.Run is null ? null : people.FirstOrDefault(other => !Avatar.IsEnemy(other)));
        if (next is not null)
            m_leader = next;
        return next;
    }

    /// <summary>Remembers where his leader went.</summary>
    internal void Watch()
    {
        if (Leader is not { } leader || (m_trail.Count > 0 && m_trail[^1].DistanceTo(leader.Place) < TrailStep))
            return;
        m_trail.Add(leader.Place);
        if (m_trail.Count > LongestTrail)
            m_trail.RemoveAt(0);
    }
}
