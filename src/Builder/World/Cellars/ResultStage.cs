/*
 * Builds the stage from stacked rings around one centre, then a plate at each of the Places, the
 * arch with its hanging lanterns, and two lanterns on posts in front. Places is the shared layout:
 * the floor height and the plates have to agree with it. Arch computes points on the pipe with one
 * local function and uses it for both the tube and the hooks, so the lanterns follow a change to
 * the curve.
 */
namespace Ardo.Builder.World;

/// <summary>
/// The stage on which up to four players stand when a dungeon is completed, facing a camera that looks along -z. Each player has a place on the stage, and a
/// lamp above it in an arch of pipe.
/// </summary>
public static class ResultStage
{
    /// <summary>
    /// The height .42 equals the last ring of the stage in Build, so both must change together. The
    /// outer two places lie .45 further back than the inner two.
    /// </summary>
    public static readonly Vector3[] Places = [new(-.75f, .42f, .25f), new(.75f, .42f, .25f), new(-2.15f, .42f, -.2f), new(2.15f, .42f, -.2f)];

    public static void Build(MeshBuilder mesh, ContentLine line)
    {
        var dress = CellarColors.Read(line);
        static Vector3[] Round(float y, float grow) => Ring(new(0, y, -.2f), 3.5f + grow, 1.9f + grow, 24, 2.6f);
        mesh.Crisp = true;
        // The second and third ring share the height .2 and differ only in size, which makes a
        // flat ledge around the raised floor.
        mesh.Loft([Round(-.3f, .45f), Round(.2f, .42f), Round(.2f, .05f), Round(.38f, 0), Round(.42f, -.08f)],
            [dress.Stone(.3f), dress.Stone(.75f), dress.Metal, dress.MetalLight, dress.Stone(.7f)]);
        mesh.Crisp = false;
        mesh.Smooth(0, 30);
        foreach (var at in Places)
        {
            int part = mesh.VertexCount;
            mesh.Loft([Ring(at + new Vector3(0, -.02f, 0), .56f, .56f, 14), Ring(at + new Vector3(0, .025f, 0), .52f, .52f, 14)],
                [dress.MetalDark, dress.MetalLight]);
            // The inner disc ends .032 above the floor and the outer one .025, so the accent
            // colour is not hidden. Both start at or below floor height, which leaves no gap
            // underneath.
            mesh.Loft([Ring(at + new Vector3(0, .0f, 0), .42f, .42f, 14), Ring(at + new Vector3(0, .032f, 0), .40f, .40f, 14)], [dress.Accent, dress.Accent]);
            mesh.Smooth(part, 30);
        }
        Arch(mesh, dress);
        // Lamps in front of the stage that light the players.
        foreach (int side in MeshBuilder.Signs)
        {
            int post = mesh.VertexCount;
            mesh.Tube([new(side * 3.2f, .1f, 1.75f), new(side * 3.2f, .62f, 1.75f)], [.14f, .09f], 6, [dress.MetalDark, dress.MetalLight]);
            mesh.Smooth(post, 40);
            Trim.Lantern(mesh, new(side * 3.2f, .86f, 1.75f), 1.5f);
        }
        // Adds a light without a lantern model, in front of the players.
        mesh.Lamps.Add((new(0, 2.2f, 2.2f), 1.5f));
    }

    static void Arch(MeshBuilder mesh, CellarColors dress)
    {
        // Gives a point on the half ellipse, from the right foot at 0 degrees over the top, at y
        // 4.4, to the left foot at 180. The maximum keeps rounding at 180 degrees from putting
        // that foot below .3.
        Vector3 At(float degrees) => new(MathF.Cos(degrees * Degree) * 3.55f, .3f + MathF.Max(0, MathF.Sin(degrees * Degree)) * 4.1f, -1.5f);
        Vector3[] path = [.. Enumerable.Range(0, 13).Select(i => At(i * 15))];
        int part = mesh.VertexCount;
        mesh.Tube(path, [.. path.Select(_ => .26f)], 8, [.. path.Select((_, i) => i % 4 == 2 ? dress.MetalDark * 1.2f : dress.Metal)]);
        mesh.Smooth(part, 50);
        // Stops at 11 because the direction needs the next point, and the path ends at index 12.
        for (int i = 1; i < 12; i += 2)
            Plumbing.Flange(mesh, dress, path[i], Unit(path[i + 1] - path[i]), .26f);
        // The angles mirror each other around 90 degrees, which keeps the lanterns symmetrical.
        foreach (float degrees in new[] { 38f, 68, 112, 142 })
        {
            // The hook is about .22 from the centre line, within the pipe's radius of .26, so the
            // cord starts inside the pipe.
            var hook = At(degrees) + new Vector3(0, -.2f, .1f);
            int cord = mesh.VertexCount;
            mesh.Rod(hook, hook - new Vector3(0, .35f, 0), .02f, 4, dress.MetalDark);
            mesh.Smooth(cord, 50);
            Trim.Lantern(mesh, hook - new Vector3(0, .72f, 0), 1.25f);
        }
        // An ornament of metal at the top of the arch.
        int crown = mesh.VertexCount;
        Trim.Slab(mesh, [new(-.62f, 4.7f, -1.3f), new(0, 3.95f, -1.3f), new(.62f, 4.7f, -1.3f), new(0, 5.45f, -1.3f)], Vector3.UnitZ, .12f,
            dress.MetalLight, dress.Metal);
        // The smaller slab lies .1 further forward, so it shows in front of the larger one.
        Trim.Slab(mesh, [new(-.4f, 4.7f, -1.2f), new(0, 4.2f, -1.2f), new(.4f, 4.7f, -1.2f), new(0, 5.2f, -1.2f)], Vector3.UnitZ, .06f, dress.Accent);
        mesh.Smooth(crown, 20);
    }
}
