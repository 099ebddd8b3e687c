using System.Numerics;
using Ardo.Builder.World;
using Xunit;

namespace Ardo.Builder.Tests.World;

public sealed class HouseTests
{
    [Fact]
    public void Windows_stay_whole_from_afar()
    {
        var line = RecipeLine.Read(Path.Combine(ProjectFolder.Find("content"), "world", "things.txt")).Single(l => l.Word(1) == "house_teal");
        var versions = new Workshop().Make(line).ToModel().Meshes[0].Versions;
        for (int detail = 1; detail < versions.Length; detail++)
        {
            var built = new MeshBuilder(detail);
            House.Build(built, line, new Palette());
            Assert.True(versions[detail].Vertices.Count < built.Vertices.Count * .7f);
            Assert.Equal(Panes(built), Panes(versions[detail]), .01f);
        }

        static float Panes(MeshBuilder mesh) => mesh.Vertices.Chunk(3).Where(t => t[0].Glow == .5f)
            .Sum(t => Vector3.Cross(t[1].Position - t[0].Position, t[2].Position - t[0].Position).Length() / 2);
    }
}
