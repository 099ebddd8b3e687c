/*
 * Turns content lines into harbour and race objects: a stone quay, a sailing ship, a goal arch and
 * a bend sign. The public methods write into the mesh they are given, with sizes and options read
 * from the line. Most parts follow one order: note VertexCount, add shapes, then pass that index
 * to Smooth or FaceTowards, so that the call starts at the new vertices and leaves earlier parts
 * alone. Cutter also moves the mesh's transform while it works, and leaves its sails to Sail.
 */
namespace Ardo.Builder.World;

/// <summary>Objects of the harbour, and of the race that runs through it.</summary>
public static class Harbour
{
    /// <summary>Builds a quay of large stones with bollards and a ladder. Its top is at y = 0, its front faces the water (+z).</summary>
    public static void Quay(MeshBuilder mesh, ContentLine line)
    {
        // One sequence feeds the random choices of the whole quay, so an added or reordered draw
        // changes the stones after it, even with the same seed.
        var seededRandom = new SeededRandom((int)line.Number("seed", 1));
        float half = line.Number("long", 8) / 2;
        float[] rows = [-3.4f, -2.2f, -1.45f, -.75f, -.16f];
        for (int row = 0; row + 1 < rows.Length; row++)
        {
            // Lays one course from -x to +x. A stone gets a random width, but takes the rest of
            // the row if less than .7 would remain: with 2.5 left and a draw of 1.9, only .6 would
            // follow, so the stone becomes 2.5 wide. The tolerance of .1 keeps rounding in the
            // summed widths from adding a sliver.
            for (float x = -half; x < half - .1f;)
            {
                float wide = MathF.Min(seededRandom.Range(1.1f, 2.1f), half - x);
                if (half - x - wide < .7f)
                    wide = half - x;
                var color = (row < 2 ? Mix(Hex(0x4C6A62), StoneDark, row * .5f)
                    : Mix(Stone, Plaster, seededRandom.Range(.1f, .5f))) * seededRandom.Range(.9f, 1.06f);
                mesh.Box(new(x + wide / 2, (rows[row] + rows[row + 1]) / 2, -.45f + seededRandom.Range(-.03f, .03f)),
                    new(wide / 2 - .02f, (rows[row + 1] - rows[row]) / 2 - .015f, .5f), 1, 1, color * .88f, color);
                x += wide;
            }
        }
        for (int i = 0; i < 5; i++)
        {
            // Half the width of a capping stone. For a quay 8 long it is .8, which puts the
            // centres at -3.2, -1.6, 0, 1.6 and 3.2. The caps reach down to y = -.18 and so meet
            // the upper course, which ends at -.175.
            float wide = half / 5;
            mesh.Box(new(-half + (2 * i + 1) * wide, -.06f, -.4f), new(wide - .02f, .12f, .58f), 1, .97f, Plaster * .88f,
                Mix(Plaster, Ivory, seededRandom.Range(.1f, .5f)));
        }
        foreach (int side in MeshBuilder.Signs)
        {
            Vector3[] Round(float y, float r) => Ring(new(side * half * .62f, y, -.35f), r, r, 8);
            mesh.Loft([Round(.0f, .2f), Round(.3f, .15f), Round(.36f, .23f), Round(.48f, .23f), Round(.54f, .1f)],
                [Navy * .7f, Navy, Coral, Coral, CoralLight]);
        }
        // The rungs hang at z = .16, clear of the stones, whose uneven fronts reach z = .08 at
        // most. Their ends at x = .28 run into the rails at .3.
        for (int i = 0; i < 7; i++)
            mesh.Beam(new(-.28f, -.3f - i * .42f, .16f), new(.28f, -.3f - i * .42f, .16f), .03f, .03f, Vector3.UnitY, WoodLight);
        foreach (int side in MeshBuilder.Signs)
            mesh.Beam(new(side * .3f, -3.2f, .14f), new(side * .3f, .25f, .14f), .045f, .045f, Vector3.UnitZ, WoodDark, Wood);
        mesh.Smooth(0, 25);
    }

    /// <summary>Builds a small sailing ship with a striped sail. The water surface is at y = 0.</summary>
    public static void Cutter(MeshBuilder mesh, ContentLine line, Palette palette)
    {
        var (color, sail) = (palette.Color(line, "color", "teal"), palette.Color(line, "sail", "coral"));
        // Raises what follows by 1.05, so the water lies at local y = -1.05 until the Pop at the
        // end, which must stay paired with this call.
        mesh.Push(Matrix4x4.CreateTranslation(0, 1.05f, 0));
        new Hull { HalfLength = 5.2f, HalfWidth = 1.75f, Deep = 1.5f, Sheer = .95f, Lifted = .25f, Color = color, Stripe = Ivory }.Build(mesh, false, 3);
        int part = mesh.VertexCount;
        for (int i = 0; i < 17; i++)
        {
            float z = -4 + i * .5f;
            // Narrows the deck planks towards bow and stern: 1.66 amidships, about .94 at z = 4 or
            // -4. The 5.2 repeats the hull's HalfLength, so change both together. A plank beyond
            // that length would raise a negative number to a fractional power and get NaN as its
            // width.
            float half = 1.66f * MathF.Pow(1 - MathF.Pow(MathF.Abs(z) / 5.2f, 2.3f), .72f);
            mesh.Beam(new(-half, -.32f, z), new(half, -.32f, z), .24f, .03f, Vector3.UnitY, Mix(Wood, WoodLight, Noise.Cell(i, 5)));
        }
        mesh.Box(new(0, .15f, -2.2f), new(.95f, .48f, 1), .92f, .92f, Ivory * .9f, Ivory);
        mesh.Box(new(0, .70f, -2.2f), new(1.05f, .09f, 1.12f), .96f, .96f, sail * .8f, sail);
        mesh.Tube([new(0, -.3f, .7f), new(0, 4.6f, .62f), new(0, 9.2f, .45f)], [.17f, .14f, .07f], 8, [WoodDark, Wood, WoodLight]);
        mesh.Tube([new(0, .5f, 4.7f), new(0, 1.35f, 7)], [.11f, .05f], 6, [Wood, WoodLight]);
        mesh.Rod(new(0, 1.15f, .6f), new(0, 1.5f, -4.4f), .075f, 6, Wood);
        foreach (var (a, b) in new[]
        {
            (new Vector3(0, 9, .45f), new Vector3(0, 1.3f, 6.9f)), (new(0, 9, .45f), new(0, .8f, -5.1f)), (new(0, 7.4f, .5f), new(1.6f, .1f, .2f)),
            (new(0, 7.4f, .5f), new(-1.6f, .1f, .2f)),
        })
            mesh.Rod(a, b, .02f, 3, WoodDark, false);
        mesh.Smooth(part, 40);
        // A furled ship gets one roll of cloth lying on the boom in place of both sails. Masts,
        // boom and ropes stay the same.
        if (line.Has("furled"))
        {
            int roll = mesh.VertexCount;
            mesh.Tube([new(0, 1.38f, .3f), new(0, 1.55f, -1.2f), new(0, 1.62f, -2.6f), new(0, 1.68f, -4.2f)], [.1f, .24f, .22f, .08f], 7,
                [Ivory, sail, Ivory, sail]);
            mesh.Smooth(roll, 50);
        }
        else
        {
            Sail(mesh, new(0, 8.4f, .42f), new(0, 1.35f, .35f), new(0, 1.62f, -4.2f), .75f, sail);
            Sail(mesh, new(0, 8.2f, .75f), new(0, 1.7f, 1.3f), new(0, 1.65f, 6.3f), .55f, Ivory);
        }
        int flag = mesh.VertexCount;
        // Adds the same triangle twice. The flip starts three vertices later, at the second one,
        // so the flag has a face for each side.
        for (int k = 0; k < 2; k++)
            mesh.Triangle(new(0, 9.2f, .45f), new(0, 8.7f, .45f), new(.3f, 8.95f, -1.1f), sail);
        mesh.FlipTriangles(flag + 3);
        mesh.Smooth(flag, 10);
        Trim.Lantern(mesh, new(0, 1.75f, -4.9f), 1.3f);
        mesh.Pop();
    }

    /// <summary>Adds a triangular sail in broad stripes, bulging in the wind.</summary>
    static void Sail(MeshBuilder mesh, Vector3 head, Vector3 tack, Vector3 clew, float belly, Vector3 color)
    {
        const int Rows = 7;
        // Maps u (tack to clew) and v (foot to head) to a point on the cloth. The bulge is zero at
        // u = 0 and u = 1, so both side edges stay straight. The foot already bulges by about .37
        // of "belly", because v is shifted by .12. From v = .88 the clamp holds the sine at zero;
        // without it the top would bend the other way.
        Vector3 At(float u, float v)
        {
            var p = Vector3.Lerp(Vector3.Lerp(tack, clew, u), head, v);
            return p with { X = p.X + belly * MathF.Sin(u * MathF.PI) * MathF.Sin(Clamp01(v + .12f) * MathF.PI) };
        }
        foreach (int side in MeshBuilder.Signs)
        {
            int part = mesh.VertexCount;
            for (int row = 0; row < Rows; row++)
            {
                var paint = (row % 2 == 0 ? Ivory : color) * (side > 0 ? 1 : .86f);
                for (int i = 0; i < 4; i++)
                    mesh.Quad(At(i / 4f, row / (float)Rows), At((i + 1) / 4f, row / (float)Rows), At((i + 1) / 4f, (row + 1f) / Rows),
                        At(i / 4f, (row + 1f) / Rows), paint);
            }
            // The pattern "is var d" matches every time and only names the vector. TransformNormal
            // turns the direction with the mesh but ignores shifts, so the translation pushed by
            // Cutter doesn't affect it.
            mesh.FaceTowards(part, new Vector3(side, 0, 0) is var d ? Vector3.TransformNormal(d, mesh.Transform) : d);
            mesh.Smooth(part, 50);
        }
    }

    /// <summary>
    /// Builds the start and finish of the race: two masts with a banner between them, and three lanterns that go out one by one before the start.
    /// </summary>
    public static void GoalArch(MeshBuilder mesh, ContentLine line)
    {
        float half = line.Number("wide", 9) / 2;
        int part = mesh.VertexCount;
        foreach (int side in MeshBuilder.Signs)
        {
            float x = side * half;
            mesh.Loft([RoundedRect(new(x, -.4f, 0), .62f, .62f, .12f, 1), RoundedRect(new(x, .55f, 0), .5f, .5f, .12f, 1),
                RoundedRect(new(x, .62f, 0), .56f, .56f, .12f, 1), RoundedRect(new(x, .74f, 0), .56f, .56f, .12f, 1)],
                [StoneDark, Plaster * .95f, Ivory, Ivory]);
            mesh.Tube([new(x, .6f, 0), new(x * 1.02f, 3.4f, 0), new(x * .99f, 6.6f, 0), new(x * .95f, 8.4f, 0)], [.24f, .2f, .16f, .09f], 8,
                [Coral * .8f, Coral, Ivory, Coral]);
            for (int i = 0; i < 3; i++)
                mesh.Tube([new(x * 1.01f, 1.5f + i * 1.5f, 0), new(x * 1.01f, 1.75f + i * 1.5f, 0)], [.26f, .26f], 8, [Gold, Gold * 1.1f]);
        }
        // The beam rises as half a sine wave, from y = 6.3 at the masts to 7.05 in the middle. The
        // banner's top edge and the posts of the three lanterns repeat this curve in their own
        // formulas, so a change here must be carried over to them.
        mesh.Tube([.. Enumerable.Range(0, 11).Select(i => new Vector3(Lerp(-half, half, i / 10f), 6.3f + .75f * MathF.Sin(i / 10f * MathF.PI), 0))],
            [.. Enumerable.Range(0, 11).Select(_ => .13f)], 7, [.. Enumerable.Range(0, 11).Select(i => i % 2 == 0 ? Wood : WoodLight)]);
        mesh.Smooth(part, 45);
        foreach (int side in MeshBuilder.Signs)
            mesh.Gem(new(side * half * .95f, 8.75f, 0), new(.2f, .42f, .2f), Gold, Gold * 1.15f, Gold);
        const int Columns = 14, Rows = 4;
        float wide = half - .35f;
        // Here u runs across the banner and v down it. The cloth is 1.35 long in the middle and
        // 1.7 at the ends, so its lower edge goes from y = 5.52 down to 4.45. The z term adds
        // waves.
        Vector3 Cloth(float u, float v) => new(Lerp(-wide, wide, u),
            6.15f + .72f * MathF.Sin(u * MathF.PI) - v * (1.35f + .35f * MathF.Pow(MathF.Abs(u * 2 - 1), 2)), .12f * MathF.Sin(u * 9 + v * 2));
        foreach (int side in MeshBuilder.Signs)
        {
            int cloth = mesh.VertexCount;
            for (int i = 0; i < Columns; i++)
            {
                for (int k = 0; k < Rows; k++)
                {
                    var color = ((i + k) % 2 == 0 ? Ivory : Navy * .9f) * (side > 0 ? 1.02f : .9f);
                    mesh.Quad(Cloth(i / (float)Columns, k / (float)Rows), Cloth((i + 1f) / Columns, k / (float)Rows),
                        Cloth((i + 1f) / Columns, (k + 1f) / Rows), Cloth(i / (float)Columns, (k + 1f) / Rows), color);
                }
                mesh.Triangle(Cloth(i / (float)Columns, 1), Cloth((i + 1f) / Columns, 1),
                    (Cloth(i / (float)Columns, 1) + Cloth((i + 1f) / Columns, 1)) / 2 - new Vector3(0, .32f, 0), Coral * (side > 0 ? 1 : .88f));
            }
            // Passing this copy's own start index matters: with an earlier one, the second pass
            // would also turn the copy made for the other side.
            mesh.FaceTowards(cloth, new Vector3(0, 0, side));
            mesh.Smooth(cloth, 30);
        }
        foreach (float x in new[] { -1.8f, 0, 1.8f })
        {
            // Finds the beam's height at x by turning x back into a position from 0 to 1. With
            // half = 4.5, x = 1.8 gives .7 and a height of about 6.91. The posts only meet the
            // beam while x lies within half, so "wide" must be at least 3.6.
            float beam = 6.3f + (.75f * MathF.Sin(((x / half) + 1) / 2 * MathF.PI));
            int post = mesh.VertexCount;
            mesh.Rod(new(x, beam, 0), new(x, beam + .5f, 0), .07f, 6, Gold);
            mesh.Smooth(post, 50);
            Trim.Lantern(mesh, new(x, beam + .85f, 0), 1.9f);
        }
        foreach (int side in MeshBuilder.Signs)
            Trim.Lantern(mesh, new(side * (half - .55f), 2.9f, 0), 1.8f);
        int cords = mesh.VertexCount;
        foreach (int side in MeshBuilder.Signs)
            mesh.Beam(new(side * half, 3.6f, 0), new(side * (half - .6f), 3.5f, 0), .05f, .05f, Vector3.UnitY, Wood);
        mesh.Smooth(cords, 30);
    }

    /// <summary>Builds a sign at the outer edge of a bend, whose arrows point along the road: towards +x, or towards -x with the setting "left".</summary>
    public static void BendSign(MeshBuilder mesh, ContentLine line)
    {
        int way = line.Has("left") ? -1 : 1;
        int part = mesh.VertexCount;
        foreach (int side in MeshBuilder.Signs)
            mesh.Beam(new(side * 1.25f, -.3f, -.08f), new(side * 1.2f, 1.75f, -.08f), .07f, .06f, Vector3.UnitZ, WoodDark, Wood);
        for (int i = 0; i < 3; i++)
        {
            float x = (i - 1) * .92f;
            // Corners run from the lower tail over the tip (2) to the upper tail (4) and end at
            // the notch (5). "way" mirrors them in x. An arrow is .89 long and the step is .92,
            // which leaves a gap of .03.
            Vector3[] Chevron(float grow) => [new(x - way * .42f, .62f - grow, 0), new(x + way * .05f, .62f - grow, 0), new(x + way * .47f, 1.12f, 0),
                new(x + way * .05f, 1.62f + grow, 0), new(x - way * .42f, 1.62f + grow, 0), new(x, 1.12f, 0)];
            var c = Chevron(0);
            var color = i % 2 == 0 ? Coral : Ivory;
            // The notch makes the arrow concave, so it is cut along the line from notch to tip
            // into two convex, four-cornered halves.
            foreach (var half in new[] { new[] { c[0], c[1], c[2], c[5] }, [c[5], c[2], c[3], c[4]] })
            {
                Trim.Slab(mesh, half, Vector3.UnitZ, .07f, color * 1.03f, color * .7f);
                Trim.Slab(mesh, half, -Vector3.UnitZ, .01f, color * .8f);
            }
        }
        mesh.Smooth(part, 20);
    }
}
