using System.Runtime.CompilerServices;

namespace Ardo.Realm.World;

/// <summary>Finds the way from one place of a ground to another, for those who have no game to walk for them.</summary>
public sealed class WayMap
{
    const double Size = 2, Climb = 1.5, Corner = 8;
    const int Reach = 60, Ahead = 6, MostGoals = 40;

    static readonly ConditionalWeakTable<Ground, WayMap> s_known = [];
    static readonly (int X, int Z)[] s_steps = [(1, 0), (-1, 0), (0, 1), (0, -1), (1, 1), (1, -1), (-1, 1), (-1, -1)];

    readonly Ground m_ground;
    readonly Dictionary<(int X, int Z), double> m_heights = [];

    // For each goal, the next step from everywhere.
    readonly Dictionary<(int X, int Z), Dictionary<(int X, int Z), (int X, int Z)>> m_leads = [];

    WayMap(Ground ground)
    {
        m_ground = ground;
        for (int x = -Reach; x <= Reach; x++)
        {
            for (int z = -Reach; z <= Reach; z++)
            {
                if (ground.HeightAt(x * Size, z * Size) is { } height)
                    m_heights[(x, z)] = height;
            }
        }
    }

    public static WayMap Of(Ground ground) => s_known.GetValue(ground, one => new(one));

    /// <summary>Where to walk next, in a straight line; the goal itself when no way leads there.</summary>
    public Place Next(Place from, Place goal)
    {
        if (m_ground.IsClear(from, goal) || Cell(goal) is not { } end || Cell(from) is not { } here)
            return goal;
        if (!m_leads.TryGetValue(end, out Dictionary<(int X, int Z), (int X, int Z)>? leads))
        {
            if (m_leads.Count == MostGoals)
                m_leads.Clear();
            m_leads[end] = leads = Lead(end);
        }
        // Out of a corner that the ways don't reach, to the nearest place that they do.
        if (here != end && !leads.ContainsKey(here))
            return leads.Keys.Select(At).Where(place => place.DistanceTo(from) < Corner).OrderBy(place => place.DistanceTo(from)).Cast<Place?>()
                .FirstOrDefault() ?? goal;
        Place? best = null;
        for (int i = 0; i < Ahead && leads.TryGetValue(here, out (int X, int Z) next); i++)
        {
            here = next;
            Place place = At(here);
            if (best is null || m_ground.IsClear(from, place))
                best = place;
        }
        return best ?? goal;
    }

    Place At((int X, int Z) cell) => new(cell.X * Size, m_heights[cell], cell.Z * Size);

    (int X, int Z)? Cell(Place place)
    {
        (int x, int z) = ((int)Math.Round(place.X / Size), (int)Math.Round(place.Z / Size));
        return m_heights.ContainsKey((x, z)) ? (x, z)
            : s_steps.Select(step => (X: x + step.X, Z: z + step.Z)).Where(m_heights.ContainsKey).Cast<(int, int)?>().FirstOrDefault();
    }

    Dictionary<(int X, int Z), (int X, int Z)> Lead((int X, int Z) goal)
    {
        Dictionary<(int X, int Z), (int X, int Z)> leads = [];
        Queue<(int X, int Z)> open = new([goal]);
        while (open.TryDequeue(out (int X, int Z) here))
        {
            foreach ((int x, int z) in s_steps)
            {
                (int X, int Z) next = (here.X + x, here.Z + z);
                // Across a corner only where both sides are free.
                if (next == goal || leads.ContainsKey(next) || !Joined(here, next)
                    || (x != 0 && z != 0 && !(Joined(here, (next.X, here.Z)) && Joined(here, (here.X, next.Z)))))
                    continue;
                leads[next] = here;
                open.Enqueue(next);
            }
        }
        return leads;
    }

    bool Joined((int X, int Z) one, (int X, int Z) other) =>
        m_heights.TryGetValue(other, out double height) && Math.Abs(height - m_heights[one]) < Climb;
}
