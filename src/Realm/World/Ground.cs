using System.Buffers.Binary;

namespace Ardo.Realm.World;

/// <summary>Where one can stand in a zone, and how high it is there: the zone's navigation mesh.</summary>
public sealed class Ground
{
    const double CellSize = 4;
    const double StepLength = 0.5;
    const double Hand = 0.1;

    static readonly (double X, double Z)[] s_edges = [(0, 0), (Hand, 0), (-Hand, 0), (0, Hand), (0, -Hand)];

    readonly float[] m_points;
    readonly int[] m_corners;
    readonly Dictionary<(int, int), List<int>> m_cells = [];

    Ground(float[] points, int[] corners)
    {
        m_points = points;
        m_corners = corners;
        for (int t = 0; t < corners.Length; t += 3)
        {
            (double minX, double maxX, double minZ, double maxZ) = Bounds(t);
            for (int x = Cell(minX); x <= Cell(maxX); x++)
            {
                for (int z = Cell(minZ); z <= Cell(maxZ); z++)
                {
                    if (!m_cells.TryGetValue((x, z), out List<int>? cell))
                        m_cells[(x, z)] = cell = [];
                    cell.Add(t);
                }
            }
        }
    }

    /// <summary>Reads "NAV1", the counts of points and triangles, the points and the triangles' corners.</summary>
    public static Ground Read(byte[] bytes)
    {
        ReadOnlySpan<byte> data = bytes;
        if (!data.StartsWith("NAV1"u8))
            throw new InvalidDataException("The file is no navigation mesh.");
        int points = BinaryPrimitives.ReadInt32LittleEndian(data[4..]), triangles = BinaryPrimitives.ReadInt32LittleEndian(data[8..]);
        if (points < 0 || triangles < 0 || 12 + (12L * points) + (12L * triangles) != data.Length)
            throw new InvalidDataException("The navigation mesh has a wrong length.");
        float[] coordinates = new float[points * 3];
        int[] corners = new int[triangles * 3];
        for (int i = 0; i < coordinates.Length; i++)
            coordinates[i] = BinaryPrimitives.ReadSingleLittleEndian(data[(12 + (i * 4))..]);
        for (int i = 0; i < corners.Length; i++)
        {
            corners[i] = BinaryPrimitives.ReadInt32LittleEndian(data[(12 + (12 * points) + (i * 4))..]);
            if ((uint)corners[i] >= (uint)points)
                throw new InvalidDataException("The navigation mesh names a point that it does not have.");
        }
        return new(coordinates, corners);
    }

    /// <summary>The ground's height; null where nobody can stand. Of several floors the one nearest to the height counts.</summary>
    public double? HeightAt(double x, double z, double near = 0)
    {
        if (!m_cells.TryGetValue((Cell(x), Cell(z)), out List<int>? cell))
            return null;
        double? best = null;
        foreach (int t in cell)
        {
            if (Height(t, x, z) is { } height && (best is null || Math.Abs(height - near) < Math.Abs(best.Value - near)))
                best = height;
        }
        return best;
    }

    /// <summary>The place on the ground, or a hand's breadth beside it when it lies on an edge; null where nobody can stand.</summary>
    public Place? Stand(Place place)
    {
        foreach ((double x, double z) in s_edges)
        {
            if (HeightAt(place.X + x, place.Z + z, place.Y) is { } height)
                return place with { X = place.X + x, Y = height, Z = place.Z + z };
        }
        return null;
    }

    /// <summary>True when one can walk there in a straight line.</summary>
    public bool IsClear(Place from, Place to)
    {
        double length = from.DistanceTo(to), height = from.Y;
        for (double at = 0; at < length; at += StepLength)
        {
            Place step = from.Towards(to, at);
            if (HeightAt(step.X, step.Z, height) is not { } next)
                return false;
            height = next;
        }
        return HeightAt(to.X, to.Z, height) is not null;
    }

    static int Cell(double value) => (int)Math.Floor(value / CellSize);

    double X(int corner) => m_points[m_corners[corner] * 3];

    double Y(int corner) => m_points[(m_corners[corner] * 3) + 1];

    double Z(int corner) => m_points[(m_corners[corner] * 3) + 2];

    (double, double, double, double) Bounds(int t) => (
        Math.Min(X(t), Math.Min(X(t + 1), X(t + 2))), Math.Max(X(t), Math.Max(X(t + 1), X(t + 2))),
        Math.Min(Z(t), Math.Min(Z(t + 1), Z(t + 2))), Math.Max(Z(t), Math.Max(Z(t + 1), Z(t + 2))));

    // By barycentric coordinates, with a little slack on the edges so that no gap opens between neighbours.
    double? Height(int t, double x, double z)
    {
        const double Slack = -1e-6;
        double ax = X(t), az = Z(t), bx = X(t + 1) - ax, bz = Z(t + 1) - az, cx = X(t + 2) - ax, cz = Z(t + 2) - az;
        double area = (bx * cz) - (cx * bz);
        if (area == 0)
            return null;
        double b = (((x - ax) * cz) - (cx * (z - az))) / area, c = ((bx * (z - az)) - ((x - ax) * bz)) / area;
        return b < Slack || c < Slack || 1 - b - c < Slack ? null : Y(t) + (b * (Y(t + 1) - Y(t))) + (c * (Y(t + 2) - Y(t)));
    }
}
