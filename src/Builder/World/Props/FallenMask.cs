/*
 * Builds one landmark into the mesh it is given. The mask and a stone body behind it come first,
 * and one pass from vertex 0 then recolours them together, so the mesh is expected to be empty at
 * the start. Leaves, hanging strands and horns are added after that pass and so keep their own
 * colours.
 */
namespace Ardo.Builder.World;

/// <summary>A landmark of the first field: a huge horned mask, half sunk into the ground, overgrown and glowing.</summary>
public static class FallenMask
{
    public static void Build(MeshBuilder mesh)
    {
        new Mask
        {
            Center = new(0, 3, 0), Size = new(2.7f, 4.1f, 1.7f), Marks = Hex(0x3F8F8A), Fire = Hex(0xFFB84A),
            Chin = .42f, Brow = 1, EyeHeight = .10f, EyeSize = 1.05f, Tilt = -14, Angry = false,
        }.Carve(mesh);
        // The mask has no back, so there is a stone body behind it.
        mesh.Push(Matrix4x4.CreateRotationX(-14 * Degree) * Matrix4x4.CreateTranslation(0, 3, 0));
        int stone = mesh.VertexCount;
        // These values are in the mask's own frame: the transform pushed above repeats its tilt of
        // -14 and its centre (0, 3, 0), so both places must change together.
        mesh.Ball(new(0, .25f, -.3f), new(2.72f, 3.9f, 1.2f), 3, Mask.Pale * .7f);
        mesh.Smooth(stone, 50);
        mesh.Pop();
        mesh.Each(0, (ref Vertex v) =>
        {
            float patch = Noise.At(v.Position.X * .8f, v.Position.Y * .8f, 4);
            v.Color = Mix(v.Color, Hex(0xB9AFA2), .30f + .25f * patch);
            // Glowing vertices stay free of moss. The weight adds up to .7 for faces that look up
            // and up to .55 near the ground; the second step has its edges reversed, so it grows
            // from height 1.4 down to -.2.
            if (v.Glow < .3f)
                v.Color = Mix(v.Color, Hex(0x7A9C4A), SmoothStep(.35f, .95f, v.Normal.Y) * .7f + SmoothStep(1.4f, -.2f, v.Position.Y) * .55f);
        });
        var seededRandom = new SeededRandom(4);
        Foliage.Grow(
            mesh, seededRandom,
            [
                (new(-1.7f, 5.9f, -1.1f), 1), (new(-.5f, 6.5f, -1.3f), 1.15f), (new(.9f, 6.3f, -1.3f), .9f),
                (new(2.2f, 4.6f, -.9f), .7f), (new(-2.5f, 1.4f, -.3f), .85f), (new(2.5f, .6f, .1f), .9f),
            ],
            LeafColors.Green, .36f, 46, .02f);
        for (int i = 0; i < 9; i++)
        {
            float x = -1.9f + i * .44f;
            float length = seededRandom.Range(.9f, 2.4f);
            // This is 0 for the middle strand and 4 for the outermost ones, so the third point
            // lies at z .9 in the middle but at .5 on the edge.
            float aside = MathF.Abs(i - 4);
            HairLock.Add(mesh,
                [
                    new(x, 6.2f, -.4f), new(x + .05f, 5.7f, .55f - .06f * aside), new(x + .02f, 5.7f - length * .5f, .9f - .10f * aside),
                    new(x, 5.7f - length, .95f - .12f * aside),
                ],
                .10f, .04f, Hex(0x5E8F3E), Hex(0xB9CE58), Vector3.UnitZ);
        }
        foreach (int side in MeshBuilder.Signs)
        {
            HairLock.Add(
                mesh, [new(side * 1.9f, 6.1f, -.5f), new(side * 3.2f, 7.3f, -.7f), new(side * 3.5f, 8.8f, -.5f), new(side * 2.7f, 10, -.2f)],
                .45f, .34f, Hex(0x9C8A7C), Hex(0xEADCC0), new(side, 0, 0));
        }
    }
}
