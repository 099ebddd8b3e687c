/*
 * Checks that simplified versions of buildings still look whole from a distance. Both tests take a
 * thing from the project's real content, let PropBuilder make its model and examine the versions
 * of the first mesh, of which number 0 is the most detailed. One compares the area of the window
 * panes, the other shoots rays to find holes.
 */
using System.Numerics;
using Ardo.Builder.World;
using Xunit;

namespace Ardo.Builder.Tests.World;

public sealed class HouseTests
{
    [Fact]
    public void Windows_stay_whole_from_afar()
    {
        var line = ContentLine.Read(Path.Combine(ProjectFolder.Find("content"), "world", "things.txt")).Single(l => l.Word(1) == "house_teal");
        var versions = new PropBuilder().Make(line).ToModel().Meshes[0].Versions;
        for (int detail = 1; detail < versions.Length; detail++)
        {
            // The house built at the same detail, but not simplified, is the measure: the version
            // must have less than 70% of its vertices and yet the same area of glass.
            var built = new MeshBuilder(detail);
            House.Build(built, line, new Palette());
            Assert.True(versions[detail].Vertices.Count < built.Vertices.Count * .7f);
            Assert.Equal(Panes(built), Panes(versions[detail]), .01f);
        }

        // Panes are recognized by their glow of exactly .5. Half the length of the cross product
        // is the area of a triangle: sides of 1 and 2 at a right angle give 2 / 2 = 1.
        static float Panes(MeshBuilder mesh) => mesh.Vertices.Chunk(3).Where(t => t[0].Glow == .5f)
            .Sum(t => Vector3.Cross(t[1].Position - t[0].Position, t[2].Position - t[0].Position).Length() / 2);
    }

    [Theory]
    [InlineData("rampart")]
    [InlineData("bastion")]
    [InlineData("great_lantern")]
    public void Nobody_sees_through_walls_roofs_and_panes_from_afar(string thing)
    {
        var line = ContentLine.Read(Path.Combine(ProjectFolder.Find("content"), "world", "things.txt")).Single(l => l.Word(1) == thing);
        var versions = new PropBuilder().Make(line).ToModel().Meshes[0].Versions;
        RayTree[] trees = [.. versions.Select(version => new RayTree(version.Vertices))];
        Vector3[] places = [.. versions[0].Vertices.Select(v => v.Position)];
        var (least, most) = (places.Aggregate(Vector3.Min), places.Aggregate(Vector3.Max));
        // Spreads 50 by 50 rays over the front of the bounding box, through the middle of each
        // cell: i = 51 is column 1, row 1, at 3% of width and height. Only rays that hit the
        // detailed version are kept, as the others pass beside the thing or through real openings.
        Vector3[] seen = [.. Enumerable.Range(0, 2500)
            .Select(i => new Vector3(ShapeMath.Lerp(least.X, most.X, (i % 50 + .5f) / 50), ShapeMath.Lerp(least.Y, most.Y, (i / 50 + .5f) / 50), most.Z + 1))
            .Where(from => trees[0].Hit(from, -Vector3.UnitZ, 100, false) >= 0)];
        // A negative result is a miss. Fewer than 8% of the rays may find a hole, and if none had
        // hit the detailed version the test would fail too.
        Assert.All(trees[1..], tree => Assert.True(seen.Count(from => tree.Hit(from, -Vector3.UnitZ, 100, false) < 0) < seen.Length * .08f));
    }
}
