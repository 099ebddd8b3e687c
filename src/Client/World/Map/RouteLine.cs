namespace Ardo.World;

/// <summary>The way that the character still has to go, as dots on a map, and a mark at its end.</summary>
public sealed class RouteLine(Sprite dot, Node goal, float redrawTime)
{
    const int GAP = 8;

    readonly MapPool<Sprite> m_pool = new(dot);

    float m_fUpdateLineTime;
    bool m_bShown;

    /// <summary>Called in each frame; the map may be of another zone than the character's.</summary>
    public void UpdateLine(MapProjection? map, float scale)
    {
        MapWalk? walk = UnitManager.Instance?.PC is { } pc && map is not null ? pc.Node.Get<MapWalk>() : null;
        if (walk?.Goal is null)
        {
            Clear();
            return;
        }
        m_fUpdateLineTime -= Clock.Delta;
        if (m_bShown && m_fUpdateLineTime > 0) return;
        (m_bShown, m_fUpdateLineTime) = (true, redrawTime);
        goal.Active = true;
        goal.LocalPosition = new(map!.Value.ToMap(walk.Goal.Value) * scale, 0);
        m_pool.Begin();
        foreach (Vector2 point in Dots([.. walk.Way.Select(place => map.Value.ToMap(place) * scale)])) m_pool.Take().Node.LocalPosition = new(point, 0);
        m_pool.End();
    }

    public void Clear()
    {
        if (!m_bShown && !goal.Active) return;
        m_bShown = goal.Active = false;
        m_pool.Begin();
        m_pool.End();
    }

    /// <summary>Points at equal distances along a way, from its end, so that they stand still while the character comes nearer.</summary>
    public static IEnumerable<Vector2> Dots(IReadOnlyList<Vector2> way)
    {
        float next = 0;
        for (int i = way.Count - 1; i > 0; i--)
        {
            float length = Vector2.Distance(way[i], way[i - 1]);
            for (; next < length; next += GAP) yield return Vector2.Round(Vector2.Lerp(way[i], way[i - 1], next / length));
            next -= length;
        }
    }
}
