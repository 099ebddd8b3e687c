using Ardo.Host;
using Xunit;

namespace Ardo.Engine.Tests;

public sealed class FigureShadowTests : TestHost
{
    /// <summary>
    /// Characters with the same outfit share one shadow mesh, whatever the order of its parts. An outfit can contain a mesh twice, as with two daggers.
    /// </summary>
    [Fact]
    public void EveryOutfitHasOneShapeForAllWhoWearIt()
    {
        Mesh coat = Piece("coat"), dagger = Piece("dagger"), wing = Piece("wing");
        Mesh[] daggers = [coat, dagger, dagger], wings = [coat, wing, wing];
        (Mesh first, Mesh second) = (ShadowOf(daggers), ShadowOf(wings));

        Assert.NotSame(first, second);
        Assert.Same(first, ShadowOf([dagger, coat, dagger]));
        Assert.Same(second, ShadowOf(wings));
        Assert.Same(first, ShadowOf(daggers));
        Assert.Equal(9, first.Vertices.Length);
    }

    static Mesh Piece(string name) => new()
    {
        Name = name, Vertices = [new(-1, 0, 0), new(0, 1, 0), new(1, 0, 0)], Triangles = [0, 1, 2], BindPoses = [Matrix4x4.Identity],
    };

    static Mesh ShadowOf(Mesh[] parts)
    {
        CharacterShadow shadow = new();
        Node bone = new("bone");
        foreach (Mesh part in parts)
        {
            SkinnedRenderer renderer = new Node("part").Add<SkinnedRenderer>();
            (renderer.Mesh, renderer.Bones) = (part, [bone]);
            Assert.True(shadow.Take(renderer, part));
        }
        return shadow.Finish();
    }
}
