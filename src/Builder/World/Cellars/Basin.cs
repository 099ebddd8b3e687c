/*
 * Builds a ring of separate kerb stones for each number in "radii", and then a flat star of eight
 * rays if the line has "star". Everything lies round the origin, with the floor at height 0. The
 * kerbs are smoothed before the star is added, because the star gets its normals by hand.
 */
namespace Ardo.Builder.World;

/// <summary>
/// A round basin in a dungeon floor with a kerb at each given radius, and optionally a star in the middle that marks a position in a boss fight.
/// </summary>
public static class Basin
{
    public static void Build(MeshBuilder mesh, ContentLine line)
    {
        var dress = CellarColors.Read(line);
        var seededRandom = new SeededRandom(4);
        foreach (float radius in line.Numbers("radii"))
        {
            // Each stone takes about two units of the ring: a radius of 4 gives (int)12.4 = 12
            // stones, and one below about .32 gives none.
            int count = (int)(radius * 3.1f);
            for (int i = 0; i < count; i++)
            {
                var color = i % 6 == 0 ? dress.Metal : dress.Stone(.75f + seededRandom.Range(-.12f, .18f));
                Vector3[] End(float degrees)
                {
                    // The profile runs from the inner foot over the top to the outer foot. It
                    // needs no underside, since its feet lie .5 below the floor.
                    var d = Direction(degrees, 0);
                    return [d * (radius - .62f) - new Vector3(0, .5f, 0), d * (radius - .56f) + new Vector3(0, .10f, 0),
                        d * (radius + .56f) + new Vector3(0, .10f, 0), d * (radius + .62f) - new Vector3(0, .5f, 0)];
                }
                // Leaves 4% of each stone's share open as a joint.
                var (a, b) = (End((i + .02f) * 360 / count), End((i + .98f) * 360 / count));
                int part = mesh.VertexCount;
                for (int k = 0; k < 3; k++)
                    mesh.Quad(a[k], b[k], b[k + 1], a[k + 1], color * (k == 1 ? 1.05f : .7f));
                var middle = Average([.. a, .. b]) - new Vector3(0, .6f, 0);
                mesh.FaceTowards(part, p => p - middle);
            }
        }
        mesh.Smooth(0, 24);
        if (!line.Has("star"))
            return;
        // The star is a diamond-shaped inlay of metal.
        int star = mesh.VertexCount;
        float reach = line.Number("star");
        for (int i = 0; i < 8; i++)
        {
            float far = i % 2 == 0 ? reach : reach * .62f;
            // With a reach of 2, long rays end at 2, short ones at 1.24 and the notches between
            // them at .52.
            var (tip, left, right) = (Direction(i * 45, 0) * far, Direction(i * 45 - 22.5f, 0) * reach * .26f, Direction(i * 45 + 22.5f, 0) * reach * .26f);
            var up = new Vector3(0, .035f, 0);
            var color = Mix(i % 2 == 0 ? Gold : Coral, dress.Stone(.5f), .35f);
            mesh.Triangle(up, left + up, tip + up, color * .82f);
            mesh.Triangle(up, tip + up, right + up, color);
        }
        mesh.FaceTowards(star, Vector3.UnitY);
        mesh.Each(star, (ref Vertex v) => v.Normal = Vector3.UnitY);
    }
}
