/*
 * Builds two boats out of a Hull and simple beams, rods and tubes. Both methods first push a
 * translation that lifts the boat, then add the hull and its fittings in the boat's own
 * coordinates, and finally pop the translation. Push and Pop must stay paired, or later shapes in
 * the same mesh would be moved as well.
 */
namespace Ardo.Builder.World;

/// <summary>The boats of the fen zone. The water surface is at y = 0.</summary>
public static class Boats
{
    /// <summary>Builds a small rowing boat with two benches and oars.</summary>
    public static void Rowing(MeshBuilder mesh, ContentLine line, Palette palette)
    {
        // In the boat's own coordinates the water surface is therefore at y = -.34.
        mesh.Push(Matrix4x4.CreateTranslation(0, .34f, 0));
        new Hull
        {
            HalfLength = 1.75f, HalfWidth = .66f, Deep = .5f, Sheer = .26f, Lifted = .12f, Color = palette.Color(line, "color", "teal"),
            Stripe = palette.Color(line, "stripe", "ivory"),
        }.Build(mesh, false);
        int part = mesh.VertexCount;
        for (int i = 0; i < 5; i++)
        {
            float z = -.84f + i * .42f;
            // Narrows the floor planks towards bow and stern: .47 in the middle, about .41 at z =
            // .84. The 1.75 repeats HalfLength and has to change with it; a plank beyond that
            // length would take a power of a negative number and give NaN.
            float half = .47f * MathF.Pow(1 - MathF.Pow(MathF.Abs(z) / 1.75f, 2.3f), .72f);
            mesh.Beam(new(-half, -.26f, z), new(half, -.26f, z), .2f, .02f, Vector3.UnitY, Mix(Wood, WoodLight, Noise.Cell(i, 8)));
        }
        foreach (float z in new[] { -.6f, .55f })
            mesh.Beam(new(-.58f, -.06f, z), new(.58f, -.06f, z), .13f, .03f, Vector3.UnitY, WoodLight);
        foreach (int side in MeshBuilder.Signs)
        {
            mesh.Rod(new(side * .26f, .01f, -1.05f), new(side * .17f, .03f, .7f), .025f, 5, Wood);
            // The blade starts at z = .66, before the shaft ends at .7, so the two overlap.
            mesh.Beam(new(side * .17f, .03f, .66f), new(side * .14f, .035f, 1.15f), .075f, .015f, Vector3.UnitY, WoodLight);
        }
        mesh.Smooth(part, 40);
        mesh.Pop();
    }

    /// <summary>Builds the ferry: a broad, flat boat with a lantern on its curled prow, a bench for passengers, and a bell.</summary>
    public static void Ferry(MeshBuilder mesh)
    {
        mesh.Push(Matrix4x4.CreateTranslation(0, .46f, 0));
        new Hull
        {
            HalfLength = 3.9f, HalfWidth = 1.25f, Deep = .72f, Sheer = .75f, Lifted = .15f, Color = Hex(0x35606E), Stripe = CoralLight,
        }.Build(mesh, false, 4);
        int part = mesh.VertexCount;
        for (int i = 0; i < 13; i++)
        {
            float z = -2.55f + i * .42f;
            // The same taper as in the rowing boat, here with the ferry's half length of 3.9, for
            // 13 planks from z = -2.55 to 2.49.
            float half = 1.16f * MathF.Pow(1 - MathF.Pow(MathF.Abs(z) / 3.9f, 2.3f), .72f);
            mesh.Beam(new(-half, -.12f, z), new(half, -.12f, z), .19f, .03f, Vector3.UnitY, Mix(Wood, WoodLight, Noise.Cell(i, 3)));
        }
        // the prow and the stern post
        mesh.Tube(
            [new(0, .5f, 3.7f), new(0, 1.15f, 4.15f), new(0, 2.0f, 4.2f), new(0, 2.65f, 3.85f), new(0, 2.82f, 3.35f), new(0, 2.62f, 3.02f)],
            [.12f, .11f, .09f, .075f, .055f, .03f], 7, [Hex(0x35606E), Hex(0x35606E), Hex(0x4B8088), Hex(0x4B8088), Gold, Gold]);
        mesh.Tube([new(0, .5f, -3.7f), new(0, .95f, -4.05f), new(0, 1.35f, -4.0f)], [.11f, .09f, .04f], 7, [Hex(0x35606E), Hex(0x4B8088), Gold]);
        // the passengers' bench with its back
        foreach (float z in new[] { -.5f })
        {
            mesh.Beam(new(-.85f, .3f, z), new(.85f, .3f, z), .2f, .04f, Vector3.UnitY, WoodLight);
            mesh.Beam(new(-.85f, .78f, z - .24f), new(.85f, .78f, z - .24f), .03f, .16f, Vector3.UnitY, WoodLight * .95f);
            foreach (int side in MeshBuilder.Signs)
            {
                // The rear posts reach up to .95 to hold the backrest and lean back by .06; the
                // front posts end at the seat.
                mesh.Beam(new(side * .75f, -.1f, z - .2f), new(side * .75f, .95f, z - .26f), .05f, .05f, Vector3.UnitZ, Wood);
                mesh.Beam(new(side * .75f, -.1f, z + .14f), new(side * .75f, .3f, z + .14f), .05f, .05f, Vector3.UnitZ, Wood);
            }
        }
        // bell and pole
        mesh.Rod(new(0, -.1f, -2.4f), new(0, 1.75f, -2.4f), .05f, 6, Wood);
        mesh.Beam(new(0, 1.72f, -2.42f), new(0, 1.72f, -2.0f), .035f, .035f, Vector3.UnitY, Wood);
        // Rings of growing radius, stacked downwards from y = 1.62, form the bell below its arm at
        // 1.72.
        Vector3[] Bell(float y, float r) => Ring(new(0, 1.62f + y, -2.08f), r, r, 8);
        mesh.Loft([Bell(0, .03f), Bell(-.05f, .08f), Bell(-.2f, .11f), Bell(-.27f, .16f)], [Gold, Gold * 1.1f, Gold, Gold * .8f]);
        mesh.Rod(new(.95f, -.05f, -3.1f), new(1.25f, .95f, 3.2f), .03f, 5, WoodLight);
        mesh.Smooth(part, 45);
        foreach (int side in MeshBuilder.Signs)
            Trim.Diamonds(mesh, new(side * 1.19f, -.12f, -1.2f), new(side * 1.19f, -.12f, 1.2f), new(side, 0, 0), .26f, Gold, Ivory, 8);
        // Hangs .34 below the end of the curled prow, at the same z of 3.02; both have to move
        // together.
        Trim.Lantern(mesh, new(0, 2.28f, 3.02f), 1.5f);
        mesh.Pop();
    }
}
