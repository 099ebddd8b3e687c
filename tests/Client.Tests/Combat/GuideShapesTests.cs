/*
 * Checks the meshes of the skill guides by their counts of vertices and triangles, their outer
 * angles and the side they face.
 */
namespace Ardo.Combat;

public class GuideShapesTests
{
    [Fact]
    public void ShapesCloseAndReachTheirEdges()
    {
        Mesh disc = SkillGuideMeshes.Disc(3, 36);
        // One centre and 37 rim points, because the first rim point is repeated at the end to
        // close the circle.
        Assert.Equal((38, 36 * 3), (disc.Vertices.Length, disc.Triangles.Length));
        Assert.Equal(0, Vector3.Distance(disc.Vertices[1], disc.Vertices[^1]), 0.001f);
        Mesh ring = SkillGuideMeshes.Doughnut(24, 1, 2);
        // Two circles of 24 + 1 points, and two triangles for each of the 24 segments.
        Assert.Equal((50, 48 * 3), (ring.Vertices.Length, ring.Triangles.Length));
    }

    /// <summary>
    /// `rim` follows from steps of at most five degrees: 30 to 102 spans 72, so 15 steps and 16
    /// points. From 350 to 10 the sector passes zero and spans 20, so 5 points.
    /// </summary>
    [Theory]
    [InlineData(0, 90, 19)]
    [InlineData(30, 102, 16)]
    [InlineData(350, 10, 5)]
    public void ASectorEndsExactlyAtItsAngle(float start, float end, int rim)
    {
        Mesh sector = SkillGuideMeshes.Sector(start, end, 2);
        Assert.Equal(rim + 1, sector.Vertices.Length);
        float last = float.RadiansToDegrees(MathF.Atan2(sector.Vertices[^1].X, sector.Vertices[^1].Z));
        Assert.Equal(end, last, 0.01f);
        // All triangles face upwards.
        for (int i = 0; i < sector.Triangles.Length; i += 3)
        {
            Vector3[] corners = [.. sector.Triangles.Skip(i).Take(3).Select(corner => sector.Vertices[corner])];
            Assert.True(Vector3.Cross(corners[1] - corners[0], corners[2] - corners[0]).Y > 0);
        }
    }
}
