/*
 * Adds a chair and a matching footrest to the caller's mesh, under whatever Bind the caller has
 * set. Build works in coordinates local to the chair by pushing a translation, which has to be
 * popped at the end, while Stool adds the place to its boxes directly. The backrest is a loft
 * through seven upright sections.
 */
namespace Ardo.Builder.World;

/// <summary>A wing chair with a footrest that is strapped to a vehicle. Its cushion is 0.17 m above the given position.</summary>
public static class Armchair
{
    static readonly Vector3 Cloth = Hex(0x7C4A80), Seat = Hex(0xA06AA0);

    public static void Build(MeshBuilder mesh, Vector3 place)
    {
        mesh.Push(Matrix4x4.CreateTranslation(place));
        int part = mesh.VertexCount;
        mesh.Box(new(0, .03f, 0), new(.30f, .06f, .27f), 1, 1, Cloth * .7f, Cloth * .85f);
        mesh.Box(new(0, .13f, .03f), new(.225f, .045f, .25f), .93f, .94f, Seat * .9f, Seat);
        Back(mesh);
        // Smooths the base, the cushion and the back together before the arms are added, since
        // those use an angle of 50 instead.
        mesh.Smooth(part, 40);
        foreach (int side in MeshBuilder.Signs)
        {
            int arm = mesh.VertexCount;
            mesh.Box(new(side * .275f, .17f, .01f), new(.045f, .12f, .25f), 1, 1, Cloth * .85f, Cloth);
            mesh.Tube([new(side * .285f, .30f, -.24f), new(side * .285f, .30f, .27f)], [.068f, .068f], 9, [Cloth, Cloth * 1.1f]);
            mesh.Smooth(arm, 50);
            AnimalFaces.Button(mesh, new(side * .285f, .30f, .275f), Vector3.UnitZ, .045f, Gold);
        }
        for (int i = -1; i <= 1; i++)
            mesh.Gem(new(i * .12f, .58f - MathF.Abs(i) * .08f, -.195f), new(.022f, .022f, .014f), Gold, Gold * 1.1f, Gold);
        // The player's camera sees the back of the chair, so that is where the ornament is.
        Trim.Diamonds(mesh, new(-.22f, .30f, -.462f), new(.22f, .30f, -.462f), -Vector3.UnitZ, .16f, Gold, Ivory, 4);
        mesh.Pop();
    }

    /// <summary>Adds the backrest, with a round top and sides that come forward.</summary>
    static void Back(MeshBuilder mesh)
    {
        (float X, float Top, float Front, float Rear)[] columns =
            [(-.335f, .60f, .02f, -.14f), (-.29f, .70f, -.12f, -.38f), (-.16f, .82f, -.20f, -.42f), (0, .86f, -.21f, -.43f), (.16f, .82f, -.20f, -.42f),
                (.29f, .70f, -.12f, -.38f), (.335f, .60f, .02f, -.14f)];
        // Runs from the front edge over the top to the rear edge. For the middle column the top is
        // at y = .86, z = -.35 and the rearmost point at z = -.46, so the diamonds that Build puts
        // at -.462 stay just clear of the cloth.
        Vector3[] Section((float X, float Top, float Front, float Rear) c) =>
            [new(c.X, .08f, c.Front), new(c.X, c.Top - .03f, c.Front - .03f), new(c.X, c.Top, (c.Front + c.Rear) / 2 - .03f),
                new(c.X, c.Top - .03f, c.Rear - .03f), new(c.X, .02f, c.Rear)];
        // Taller columns are slightly lighter: a top of .60 gives a factor of 1.0, a top of .86
        // about 1.03.
        mesh.Loft([.. columns.Select(Section)], [.. columns.Select(c => Cloth * (.94f + .1f * c.Top))]);
    }

    public static void Stool(MeshBuilder mesh, Vector3 place)
    {
        int part = mesh.VertexCount;
        mesh.Box(place + new Vector3(0, .0f, 0), new(.33f, .060f, .20f), 1, 1, Cloth * .7f, Cloth);
        mesh.Box(place + new Vector3(0, .085f, .01f), new(.32f, .030f, .19f), .92f, .92f, Seat * .9f, Seat);
        mesh.Smooth(part, 40);
    }
}
