/*
 * Assembles the desk, paper, lamp and chair in one mesh, with the desk top's surface at height
 * 1.03. Each group stores the vertex count before it starts, so that its own smoothing angle
 * applies from there on. The chair is modelled around the origin and placed by a pushed matrix,
 * which has to be popped again.
 */
namespace Ardo.Builder.World;

/// <summary>A reading desk with a lamp, an open book, loose sheets, and a chair that was pushed back.</summary>
public static class Desk
{
    public static void Build(MeshBuilder mesh, ContentLine line)
    {
        var seededRandom = new SeededRandom((int)line.Number("seed", 1));
        foreach (int side in MeshBuilder.Signs)
            mesh.Box(new(side * .95f, .45f, 0), new(.12f, .45f, .42f), 1.1f, 1.05f, Wood * .8f, Wood);
        mesh.Box(new(0, .96f, 0), new(1.35f, .07f, .62f), 1, 1, Wood, WoodLight);
        mesh.Smooth(0, 25);
        Trim.Diamonds(mesh, new(-1.3f, .96f, .62f), new(1.3f, .96f, .62f), Vector3.UnitZ, .11f, Gold, Ivory);
        int pages = mesh.VertexCount;
        // The two pages rise from 1.05 at the spine to 1.09 at their outer edges.
        foreach (int side in MeshBuilder.Signs)
            mesh.Quad(new(0, 1.05f, .28f), new(0, 1.05f, -.18f), new(side * .36f, 1.09f, -.18f), new(side * .36f, 1.09f, .28f), Ivory * .9f,
                Ivory * .9f, Ivory, Ivory);
        // The sheets lie .035 apart, from 1.04 up to 1.32. Each draws x, z and brightness in this
        // order, so an extra draw would change the later sheets of the same seed.
        for (int i = 0; i < 9; i++)
        {
            var at = new Vector3(-.85f + seededRandom.Range(-.07f, .07f), 1.04f + i * .035f, seededRandom.Range(-.08f, .08f));
            mesh.Quad(at + new Vector3(-.2f, 0, -.28f), at + new Vector3(-.2f, 0, .28f), at + new Vector3(.2f, 0, .28f), at + new Vector3(.2f, 0, -.28f),
                Ivory * seededRandom.Range(.88f, 1));
        }
        // Quads on the left and right page have opposite winding, so all paper is turned upwards
        // afterwards.
        mesh.FaceTowards(pages, Vector3.UnitY);
        mesh.Smooth(pages, 10);
        int lamp = mesh.VertexCount;
        mesh.Tube([new(.85f, 1.02f, -.1f), new(.85f, 1.5f, -.16f), new(.85f, 1.62f, .1f)], [.05f, .035f, .03f], 5, [Gold, Gold, Gold]);
        mesh.Loft([Ring(new(.85f, 1.5f, .12f), .30f, .30f, 9), Ring(new(.85f, 1.74f, .12f), .12f, .12f, 9)], [Teal, Teal * 1.25f]);
        mesh.Smooth(lamp, 40);
        // Only the bulb glows; the lamp entry just below its centre supplies the light.
        mesh.Glow = 1;
        mesh.Ball(new(.85f, 1.46f, .12f), new(.13f), 1, Hex(0xFFE0A0));
        mesh.Glow = 0;
        mesh.Lamps.Add((new(.85f, 1.4f, .12f), 1.7f));
        int chair = mesh.VertexCount;
        // With row vectors the left matrix applies first: the chair turns by .5 radians about its
        // own middle and then moves behind the desk. The reverse order would swing it around the
        // desk's origin.
        mesh.Push(Matrix4x4.CreateRotationY(.5f) * Matrix4x4.CreateTranslation(.2f, 0, -1.25f));
        mesh.Box(new(0, .52f, 0), new(.3f, .05f, .3f), 1, 1, WoodLight, WoodLight);
        mesh.Box(new(0, .98f, -.27f), new(.29f, .42f, .04f), .9f, 1, Wood, WoodLight);
        // The side panels reach up to .52, into the seat that starts at .47, so no gap shows.
        foreach (int side in MeshBuilder.Signs)
            mesh.Box(new(side * .24f, .26f, 0), new(.04f, .26f, .26f), 1, 1, Wood * .8f, Wood);
        mesh.Pop();
        mesh.Smooth(chair, 25);
    }
}
