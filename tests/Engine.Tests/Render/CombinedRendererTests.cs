/*
 * Checks that merging is invisible: the merged mesh stands in for the trees while both are at
 * their farthest level, and otherwise each is drawn by itself. Every test starts with both trees
 * combined and moves the camera or takes a tree out, then reads the meshes from a fresh view.
 */
using Ardo.Host;
using Xunit;

namespace Ardo.Engine.Tests;

/// <summary>Two trees with three levels of detail each, far in front of the camera, merged into one mesh.</summary>
public sealed class CombinedRendererTests : TestHost
{
    readonly Camera m_camera = new Node("camera").Add<Camera>();
    readonly CombinedRenderer m_both = new Node("both").Add<CombinedRenderer>();
    readonly MeshRenderer[] m_trees = [Tree(new(-5, 0, 100)), Tree(new(5, 0, 120))];

    public CombinedRendererTests() => Assert.True(m_both.Combine("merged", m_trees));

    [Theory]
    [InlineData(0, 0, "merged")]
    [InlineData(0, 80, "middle far")]
    [InlineData(5, 115, "near")]
    [InlineData(0, 200, "")]
    public void MergingNeverChangesWhatIsDrawn(float x, float z, string drawn)
    {
        m_camera.Node.Position = new(x, 0, z);
        Assert.Equal(drawn, string.Join(' ', Drawn().Select(mesh => mesh.Name)));
    }

    [Fact]
    public void TheMergedMeshHoldsEachAtItsPlaceUntilOneLeaves()
    {
        var merged = Assert.Single(Drawn());
        // Each tree has three vertices, the first at its origin, so vertices 0 and 3 show the two
        // places.
        Assert.Equal([new(-5, 0, 100), new(5, 0, 120)], new[] { merged.Vertices[0], merged.Vertices[3] });
        Assert.Equal([0, 1, 2, 3, 4, 5], merged.Triangles);
        m_both.Remove(m_trees[0]);
        Assert.Equal("far", Assert.Single(Drawn()).Name);
    }

    Mesh[] Drawn()
    {
        var view = new CameraView(m_camera);
        view.Fill(App.System<RenderScene>());
        return [.. view.Items.ToArray().Select(item => item.Mesh!)];
    }

    static MeshRenderer Tree(Vector3 place)
    {
        static Mesh Version(string name) => new() { Name = name, Vertices = [Vector3.Zero, Vector3.UnitY, Vector3.UnitX], Triangles = [0, 1, 2] };
        // The renderer is switched off below, which leaves its drawing to the CombinedRenderer.
        var tree = new Node("tree") { Position = place }.Add<MeshRenderer>();
        (tree.Mesh, tree.LodMeshes, tree.Enabled) = (Version("near"), [Version("middle"), Version("far")], false);
        return tree;
    }
}
