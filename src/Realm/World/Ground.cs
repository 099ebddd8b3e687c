using System.Numerics;
using Ardo.Wire;

namespace Ardo.Realm.World;

/// <summary>The walkable surface of a zone with its heights. The client uses the same data.</summary>
public sealed class Ground
{
    const double StepLength = 0.5, Hand = 0.1;
    const int MostCorners = 256;

    static readonly (double X, double Z)[] s_edges = [(0, 0), (Hand, 0), (-Hand, 0), (0, Hand), (0, -Hand)];

    readonly NavMesh m_mesh = new();

    Ground() { }

    public static Ground Read(ReadOnlySpan<byte> bytes)
    {
        Ground ground = new();
        return ground.m_mesh.Load(bytes) ? ground : throw new InvalidDataException("The file is no sound navigation mesh.");
    }

    /// <summary>
    /// Returns the height of the ground; null where nobody can stand. If there are several floors, the one nearest to the height <paramref name="near"/>
    /// counts.
    /// </summary>
    public double? HeightAt(double x, double z, double near = 0) => m_mesh.HeightAt(x, z, near);

    /// <summary>Returns the position on the ground, moved by up to 10 cm if it lies on an edge; null where nobody can stand.</summary>
    public Position? Snap(Position position)
    {
        foreach ((double x, double z) in s_edges)
        {
            if (HeightAt(position.X + x, position.Z + z, position.Y) is { } height)
                return position with { X = position.X + x, Y = height, Z = position.Z + z };
        }
        return null;
    }

    /// <summary>
    /// Whether the straight line between two positions is walkable. It is checked only every half metre, since the positions from clients aren't exact.
    /// </summary>
    public bool IsClear(Position from, Position to)
    {
        double length = from.DistanceTo(to), height = from.Y;
        for (double at = 0; at < length; at += StepLength)
        {
            Position step = from.Towards(to, at);
            if (HeightAt(step.X, step.Z, height) is not { } next)
                return false;
            height = next;
        }
        return HeightAt(to.X, to.Z, height) is not null;
    }

    /// <summary>
    /// Returns the corners of the shortest path, including start and end. Empty if there is no path, or if the path is much longer than <paramref
    /// name="longest"/>.
    /// </summary>
    public Position[] PathTo(Position from, Position to, double longest = double.PositiveInfinity)
    {
        Span<Vector3> corners = stackalloc Vector3[MostCorners];
        // A search stores temporary data in the mesh, and several servers in one process may share a mesh.
        lock (m_mesh)
            corners = corners[..m_mesh.Path(Point(from), Point(to), corners, (float)longest)];
        Position[] way = new Position[corners.Length];
        for (int i = 0; i < way.Length; i++)
            way[i] = new(corners[i].X, corners[i].Y, corners[i].Z);
        return way;
    }

    static Vector3 Point(Position position) => new((float)position.X, (float)position.Y, (float)position.Z);
}
