namespace Ardo.Realm.Mates;

/// <summary>A neighbour who takes part like a player: an avatar whom no game shows, and who acts by the same rules.</summary>
public sealed class Mate(Avatar avatar, Wit wit, IMind mind)
{
    private const int LongestTrail = 60;
    private const double TrailStep = 2;

    private readonly List<Place> m_trail = [];

    public Avatar Avatar { get; } = avatar;
    public Wit Wit { get; } = wit;
    public IMind Mind { get; set; } = mind;

    /// <summary>Whom he goes along with; none if he has ideas of his own.</summary>
    public Avatar? Leader { get; set; }

    internal DateTime NextThought { get; set; }

    public double DistanceTo(Unit unit) => Avatar.Place.DistanceTo(unit.Place);

    /// <summary>Walks there, or by the way that his leader took when something stands between.</summary>
    public void WalkTo(Place goal)
    {
        Zone zone = Avatar.Zone;
        if (Avatar.IsHeld)
            return;
        Place step = Way.First(zone.Ground, Avatar.Place, goal) ?? (m_trail.FindLast(place => zone.Ground!.IsClear(Avatar.Place, place)) is { IsFinite: true } known && known != default ? known : goal);
        if (Avatar.Goal?.DistanceTo(step) is not < 0.5)
            zone.Walk(Avatar, step with { Angle = Avatar.Place.AngleTo(step) }, Avatar.Speed);
    }

    public void Stand()
    {
        if (Avatar.Goal is not null)
            Avatar.Zone.Stop(Avatar, Avatar.Place);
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
