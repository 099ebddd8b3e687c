using System.Numerics;
using Ardo.Builder.World;
using Xunit;

namespace Ardo.Builder.Tests.World;

public sealed class GroundTests
{
    [Fact]
    public void Pieces_get_simpler_with_distance_and_meet_without_gaps()
    {
        const int SIZE = 64, PIECE = SIZE / 2;
        string file = Path.GetTempFileName();
        File.WriteAllText(file,
            "place hills size=64\n  swell high=1 scale=.07 seed=3\n  hills from=10 to=40 high=6 rough=10 seed=8\n  path line=-30,-34,-3,-4,20,30 wide=3\n");
        var cloth = new GroundCloth(new Land(RecipeLine.Read(file)[0]), PIECE);
        File.Delete(file);
        for (int i = 0; i < 4; i++)
        {
            var versions = cloth.Piece(i % 2 * PIECE - PIECE, i / 2 * PIECE - PIECE);
            Assert.True(versions[^1].Vertices.Count < versions[0].Vertices.Count * .8);
            Assert.All(versions[1..], version => Assert.Equal(Edge(versions[0]), Edge(version)));
        }

        static HashSet<Vector3> Edge(MeshBuilder mesh) => [.. mesh.Vertices.Select(v => v.Position).Where(p => p.X % PIECE == 0 || p.Z % PIECE == 0)];
    }
}
