/*
 * Checks loading, path finding, nearest points and straight moves on a small walkable mesh. File
 * turns squares into the bytes that NavMesh.Load reads, and the constructor loads the U-shaped
 * mesh afresh for each test, since xUnit creates a new instance every time. The expected points
 * follow from the coordinates in s_points, so a change there also changes the results below.
 */
using System.Numerics;
using Ardo.Wire;
using Xunit;

namespace Ardo.Tests;

public sealed class NavMeshTests
{
    // Seen from above: a U of squares that are 10 wide, open at the back, with a bridge at height 20 above its left arm.
    // The first four points lie along x at z = 0, the next four at z = 10, the next four at z = 30.
    static readonly Vector3[] s_points =
    [
        new(0, 0, 0), new(10, 0, 0), new(20, 0, 0), new(30, 0, 0),
        new(0, 0, 10), new(10, 0, 10), new(20, 0, 10), new(30, 0, 10),
        new(0, 0, 30), new(10, 0, 30), new(20, 3, 30), new(30, 3, 30),
        new(0, 20, 12), new(10, 20, 12), new(10, 20, 20), new(0, 20, 20),
    ];

    /// <summary>
    /// Four point indexes for each square, in order around its edge, because File cuts each one
    /// along the diagonal from its first to its third corner. The last four are the bridge.
    /// </summary>
    static readonly int[] s_squares = [0, 1, 5, 4, 1, 2, 6, 5, 2, 3, 7, 6, 4, 5, 9, 8, 6, 7, 11, 10, 12, 13, 14, 15];

    readonly NavMesh m_mesh = new();

    public NavMeshTests() => Assert.True(m_mesh.Load(File()));

    [Fact]
    public void PathsGoRoundCorners()
    {
        Span<Vector3> points = stackalloc Vector3[256];
        int count = m_mesh.Path(new(5, 1, 25), new(25, 9, 25), points);
        // Both ends are put onto the ground. The right arm rises from 0 at z = 10 to 3 at z = 30,
        // so at z = 25 its height is 3 × 15 / 20 = 2.25.
        Assert.Equal([new(5, 0, 25), new(10, 0, 10), new(20, 0, 10), new(25, 2.25f, 25)], points[..count].ToArray());
        Assert.Equal(2, m_mesh.Path(new(1, 0, 1), new(29, 0, 9), points));
        Assert.Equal(2, m_mesh.Path(new(1, 0, 1), new(1, 0, 1), points));
        Assert.Equal(0, m_mesh.Path(new(5, 0, 25), new(5, 20, 15), points)); // nothing leads up to the bridge
        // The path needs four points. A span with room for three gives 0, not a shortened path.
        Assert.Equal(0, m_mesh.Path(new(5, 1, 25), new(25, 9, 25), points[..3]));
    }

    [Fact]
    public void PathsOverManySmallSquaresHaveOnlyTheCornersThatTheyNeed()
    {
        // 30 × 30 squares. Between x = 14 and x = 16 there is a wall from the front up to z = 20.
        Vector3[] places = [.. Enumerable.Range(0, 31 * 31).Select(i => new Vector3(i % 31, 0, i / 31))];
        // Point i lies at x = i % 31, z = i / 31, so the offsets 0, 1, 32, 31 go round one square
        // in the order that File expects.
        int[] squares = [.. from z in Enumerable.Range(0, 30)
                            from x in Enumerable.Range(0, 30)
                            where x is not (14 or 15) || z >= 20
                            from corner in new[] { 0, 1, 32, 31 }
                            select z * 31 + x + corner];
        Assert.True(m_mesh.Load(File(places, squares)));
        Span<Vector3> points = stackalloc Vector3[256];
        int count = m_mesh.Path(new(2.3f, 0, 1.6f), new(27.5f, 0, 4.2f), points);
        Assert.Equal([new(2.3f, 0, 1.6f), new(14, 0, 20), new(16, 0, 20), new(27.5f, 0, 4.2f)], points[..count].ToArray());
    }

    [Fact]
    public void NearestPointsCountSidewaysAtAnyHeight()
    {
        Vector3 found = new(7, 7, 7);
        // 4.5 beside the mesh is out of reach and leaves the point untouched, while 3 is within
        // reach even from a height of 100.
        Assert.False(m_mesh.Nearest(new(-4.5f, 0, 5), ref found));
        Assert.Equal(new(7, 7, 7), found);
        Assert.True(m_mesh.Nearest(new(-3, 100, 5), ref found));
        Assert.Equal(new(0, 0, 5), found);
        // Both the left arm and the bridge lie at this spot. The bridge wins, being 5 away in
        // height against 15.
        Assert.True(m_mesh.Nearest(new(5, 15, 15), ref found));
        Assert.Equal(new(5, 20, 15), found);
    }

    [Fact]
    public void StraightMovesStopAtTheEdge()
    {
        Vector3 stop = new(7, 7, 7);
        // Cast returns true when an edge stops the move. This line stays within the front row, so
        // stop keeps its old value.
        Assert.False(m_mesh.Cast(new(1, 0, 1), new(29, 0, 9), ref stop));
        Assert.Equal(new(7, 7, 7), stop);
        Assert.True(m_mesh.Cast(new(5, 0, 20), new(25, 0, 20), ref stop));
        Assert.True(Vector3.Distance(new(10, 0, 20), stop) < 1e-3f);
        Assert.False(m_mesh.Cast(new(5, 0, 5), new(5, 0, 25), ref stop)); // exactly through a corner that several triangles share
        // Runs along the diagonal that both triangles of the first square share, from corner to
        // corner.
        Assert.False(m_mesh.Cast(new(0, 0, 0), new(10, 0, 10), ref stop));
    }

    [Fact]
    public void UnsoundFilesAreRefusedAndTheOldMeshStays()
    {
        byte[] sound = File();
        Assert.False(m_mesh.Load([]));
        Assert.False(m_mesh.Load(sound[..^4]));
        byte[] badCorner = [.. sound];
        // The last byte is the highest one of the last corner index, which becomes far larger than
        // the number of points.
        badCorner[^1] = 0x7F;
        Assert.False(m_mesh.Load(badCorner));
        byte[] notFinite = [.. sound];
        // Offset 12 is the x of the first point, after the four letters and two counts of 4 bytes
        // each.
        BitConverter.TryWriteBytes(notFinite.AsSpan(12), float.NaN);
        Assert.False(m_mesh.Load(notFinite));
        Vector3 found = default;
        Assert.True(m_mesh.Nearest(new(5, 0, 5), ref found));
    }

    static byte[] File() => File(s_points, s_squares);

    internal static byte[] File(Vector3[] points, int[] squares)
    {
        using MemoryStream stream = new();
        using BinaryWriter file = new(stream);
        // The layout is the mark, the number of points, the number of triangles, the points, and
        // then three indexes for each triangle. Six squares give 24 / 4 × 2 = 12 triangles.
        file.Write("NAV1"u8);
        file.Write(points.Length);
        file.Write(squares.Length / 4 * 2);
        foreach (Vector3 p in points)
        {
            file.Write(p.X);
            file.Write(p.Y);
            file.Write(p.Z);
        }
        for (int i = 0; i < squares.Length; i += 4)
            foreach (int corner in (int[])[0, 1, 2, 0, 2, 3])
                file.Write(squares[i + corner]);
        return stream.ToArray();
    }
}
