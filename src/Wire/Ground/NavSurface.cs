using System.Buffers.Binary;
using System.Numerics;

namespace Ardo.Wire;

/// <summary>The triangles of a walkable surface with their neighbours.</summary>
/// <remarks>File format "NAV1", little-endian: number of corners, number of triangles, three floats for each corner, three corner indexes for each
/// triangle.</remarks>
sealed class NavSurface
{
    const float CellSize = 2;
    const int HeaderSize = 12;

    readonly Dictionary<(int X, int Z), List<int>> m_cells = [];

    NavSurface(Vector3[] points, int[] corners)
    {
        (Points, Corners) = (points, corners);
        Neighbors = FindNeighbors(corners);
        for (int i = 0; i < Count; i++)
            Enter(i);
    }

    public int Count => Corners.Length / 3;

    public Vector3[] Points { get; }

    /// <summary>Corner indexes, three for each triangle.</summary>
    public int[] Corners { get; }

    /// <summary>The triangle on the other side of each edge; −1 if there is none. An edge has the index of the corner at which it begins.</summary>
    public int[] Neighbors { get; }

    public static NavSurface? Read(ReadOnlySpan<byte> bytes)
    {
        if (bytes.Length < HeaderSize || !bytes.StartsWith("NAV1"u8))
            return null;
        int points = BinaryPrimitives.ReadInt32LittleEndian(bytes[4..]), triangles = BinaryPrimitives.ReadInt32LittleEndian(bytes[8..]);
        if (points < 0 || triangles < 0 || HeaderSize + 12L * points + 12L * triangles != bytes.Length)
            return null;
        Vector3[] places = new Vector3[points];
        for (int i = 0; i < points; i++)
        {
            ReadOnlySpan<byte> place = bytes[(HeaderSize + i * 12)..];
            places[i] = new(BinaryPrimitives.ReadSingleLittleEndian(place), BinaryPrimitives.ReadSingleLittleEndian(place[4..]),
                BinaryPrimitives.ReadSingleLittleEndian(place[8..]));
            if (!float.IsFinite(places[i].X + places[i].Y + places[i].Z))
                return null;
        }
        int[] corners = new int[triangles * 3];
        for (int i = 0; i < corners.Length; i++)
        {
            corners[i] = BinaryPrimitives.ReadInt32LittleEndian(bytes[(HeaderSize + points * 12 + i * 4)..]);
            if (corners[i] < 0 || corners[i] >= points)
                return null;
        }
        return new(places, corners);
    }

    public (Vector3 A, Vector3 B, Vector3 C) At(int triangle) =>
        (Points[Corners[triangle * 3]], Points[Corners[triangle * 3 + 1]], Points[Corners[triangle * 3 + 2]]);

    public Vector3 Center(int triangle)
    {
        (Vector3 a, Vector3 b, Vector3 c) = At(triangle);
        return (a + b + c) / 3;
    }

    /// <summary>
    /// Returns the triangle with the point nearest to <paramref name="p"/>; −1 if none is within <paramref name="reach"/> metres horizontally.
    /// </summary>
    /// <remarks>Most positions are on the surface, and then only one cell has to be searched.</remarks>
    public int Nearest(Vector3 p, float reach, ref Vector3 point) =>
        Within(p, 0, ref point) is >= 0 and int below ? below : Within(p, reach, ref point);

    /// <summary>
    /// Returns the height of the surface at a position; null outside it. If there are several floors, the one nearest to <paramref name="near"/> counts.
    /// </summary>
    public double? HeightAt(double x, double z, double near)
    {
        if (!m_cells.TryGetValue((Cell(x), Cell(z)), out List<int>? cell))
            return null;
        double? best = null;
        foreach (int triangle in cell)
            if (Height(triangle, x, z) is { } height && (best is null || Math.Abs(height - near) < Math.Abs(best.Value - near)))
                best = height;
        return best;
    }

    int Within(Vector3 p, float reach, ref Vector3 point)
    {
        int best = -1;
        (float bestAside, float bestHeight, Vector3 bestPoint) = (reach * reach, float.PositiveInfinity, default);
        (int minX, int minZ, int maxX, int maxZ) = (Cell(p.X - reach), Cell(p.Z - reach), Cell(p.X + reach), Cell(p.Z + reach));
        for (int x = minX; x <= maxX; x++)
            for (int z = minZ; z <= maxZ; z++)
                if (m_cells.TryGetValue((x, z), out List<int>? cell))
                    foreach (int triangle in cell)
                    {
                        Vector3 near = NearestIn(triangle, p);
                        float aside = Aside(near, p), height = MathF.Abs(near.Y - p.Y);
                        // Positions directly above or below a triangle have no horizontal distance. Among several floors the nearest height wins.
                        if (aside > bestAside + 1e-6f || (aside > bestAside - 1e-6f && height >= bestHeight))
                            continue;
                        (best, bestAside, bestHeight, bestPoint) = (triangle, aside, height, near);
                    }
        if (best >= 0)
            point = bestPoint;
        return best;
    }

    /// <summary>Walks in a straight line from triangle to triangle. Returns false if the surface ends before the goal.</summary>
    public bool Walk(int triangle, Vector3 from, Vector3 to, out Vector3 end)
    {
        Vector2 start = Flat(from), goal = Flat(to);
        int before = -1;
        for (int steps = 0; steps <= Count; steps++)
        {
            (int next, float leave, bool inside) = (-1, float.PositiveInfinity, true);
            for (int side = 0; side < 3; side++)
            {
                Vector2 a = Flat(Points[Corners[triangle * 3 + side]]), b = Flat(Points[Corners[triangle * 3 + (side + 1) % 3]]);
                Vector2 c = Flat(Points[Corners[triangle * 3 + (side + 2) % 3]]);
                float turn = MathF.Sign(Cross(b - a, c - a));
                float goalSide = Cross(b - a, goal - a) * turn;
                if (goalSide >= -1e-5f)
                    continue;
                inside = false;
                int neighbor = Neighbors[triangle * 3 + side];
                if (neighbor >= 0 && neighbor == before)
                    continue;
                float startSide = Cross(b - a, start - a) * turn, at = Math.Clamp(startSide / (startSide - goalSide), 0, 1);
                // If the line goes exactly through a corner, continue over the edge that has a triangle on its other side.
                if (at < leave - 1e-5f || (at < leave + 1e-5f && neighbor >= 0 && Neighbors[triangle * 3 + next] < 0))
                    (leave, next) = (at, side);
            }
            if (inside)
            {
                end = to with { Y = NearestIn(triangle, to).Y };
                return true;
            }
            if (next < 0 || Neighbors[triangle * 3 + next] < 0)
            {
                float at = float.IsFinite(leave) ? leave : 0;
                Vector3 place = Vector3.Lerp(from, to, at);
                end = place with { Y = NearestIn(triangle, place).Y };
                return false;
            }
            (before, triangle) = (triangle, Neighbors[triangle * 3 + next]);
        }
        end = from;
        return false;
    }

    public static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    public static Vector2 Flat(Vector3 p) => new(p.X, p.Z);

    static int Cell(double place) => (int)Math.Floor(Math.Clamp(place / CellSize, -1e6, 1e6));

    static int[] FindNeighbors(int[] corners)
    {
        int[] neighbors = new int[corners.Length];
        Array.Fill(neighbors, -1);
        Dictionary<(int, int), int> open = [];
        for (int i = 0; i < corners.Length; i++)
        {
            int a = corners[i], b = corners[i % 3 == 2 ? i - 2 : i + 1];
            (int, int) side = (Math.Min(a, b), Math.Max(a, b));
            if (open.Remove(side, out int other))
                (neighbors[i], neighbors[other]) = (other / 3, i / 3);
            else
                open[side] = i;
        }
        return neighbors;
    }

    // Returns the point of a triangle with the smallest horizontal distance: the one directly above or below, if there is one.
    Vector3 NearestIn(int triangle, Vector3 p)
    {
        if (Height(triangle, p.X, p.Z) is { } height)
            return p with { Y = (float)height };
        (Vector3 a, Vector3 b, Vector3 c) = At(triangle);
        (Vector3 ab, Vector3 bc, Vector3 ca) = (NearestOn(a, b, p), NearestOn(b, c, p), NearestOn(c, a, p));
        Vector3 best = Aside(ab, p) <= Aside(bc, p) ? ab : bc;
        return Aside(best, p) <= Aside(ca, p) ? best : ca;
    }

    /// <summary>
    /// Returns the height of the surface in a triangle; null outside the triangle. The small tolerance prevents gaps at the edges between triangles.
    /// </summary>
    double? Height(int triangle, double x, double z)
    {
        const double Slack = -1e-6;
        (Vector3 a, Vector3 b, Vector3 c) = At(triangle);
        double bx = (double)b.X - a.X, bz = (double)b.Z - a.Z, cx = (double)c.X - a.X, cz = (double)c.Z - a.Z, px = x - a.X, pz = z - a.Z;
        double area = (bx * cz) - (cx * bz);
        if (area == 0)
            return null;
        double toB = ((px * cz) - (cx * pz)) / area, toC = ((bx * pz) - (px * bz)) / area;
        return toB < Slack || toC < Slack || 1 - toB - toC < Slack ? null : a.Y + (toB * ((double)b.Y - a.Y)) + (toC * ((double)c.Y - a.Y));
    }

    /// <summary>Returns the point of an edge that is nearest to a position, seen from above.</summary>
    static Vector3 NearestOn(Vector3 a, Vector3 b, Vector3 p)
    {
        Vector2 side = Flat(b - a);
        return Vector3.Lerp(a, b, Math.Clamp(Vector2.Dot(side, Flat(p - a)) / MathF.Max(side.LengthSquared(), 1e-9f), 0, 1));
    }

    static float Aside(Vector3 a, Vector3 b) => Vector2.DistanceSquared(Flat(a), Flat(b));

    void Enter(int triangle)
    {
        (Vector3 a, Vector3 b, Vector3 c) = At(triangle);
        Vector3 min = Vector3.Min(a, Vector3.Min(b, c)), max = Vector3.Max(a, Vector3.Max(b, c));
        for (int x = Cell(min.X); x <= Cell(max.X); x++)
            for (int z = Cell(min.Z); z <= Cell(max.Z); z++)
            {
                if (!m_cells.TryGetValue((x, z), out List<int>? cell))
                    m_cells[(x, z)] = cell = [];
                cell.Add(triangle);
            }
    }
}
