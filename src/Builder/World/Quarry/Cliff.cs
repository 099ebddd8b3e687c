/*
 * Builds a quarry wall of six rows of blocks from the bottom up, then adds an optional door,
 * crystals on a ledge and optional roof slabs. Build carries two running values through the rows:
 * y, the height reached, and back, the distance the wall has receded, and Roof continues from
 * where both end. One generator, seeded from the content line, is passed through the methods, so
 * the order of calls and draws decides how a given seed looks. Door draws nothing from it, so
 * switching the door on leaves the rest of the cliff unchanged.
 */
namespace Ardo.Builder.World;

/// <summary>
/// A piece of the quarry's wall with its front towards +z: sawn blocks of stone, and above them broken slabs of the former roof with grass on them.
/// </summary>
public static class Cliff
{
    const float HalfWidth = 9;

    /// <summary>
    /// Expects an empty mesh, since the first Smooth starts at vertex 0. A roof of 0 or less leaves
    /// out the slabs.
    /// </summary>
    public static void Build(MeshBuilder mesh, ContentLine line)
    {
        var seededRandom = new SeededRandom((int)line.Number("seed", 1));
        float roof = line.Number("roof", 5);
        float y = -1.5f;
        float back = 0;
        var ledges = new List<Vector3>();
        for (int row = 0; row < 6; row++)
        {
            // The first row starts at -1.5 and has a fixed height, so it ends at 2.7 for any seed.
            float high = row == 0 ? 4.2f : seededRandom.Range(2.7f, 4.3f);
            for (float x = -HalfWidth; x < HalfWidth - .6f;)
            {
                float wide = MathF.Min(seededRandom.Range(2.3f, 5.2f), HalfWidth - x);
                // Widens a block when less than 1.2 would remain beside it, so no narrow sliver
                // ends the row. At x = 5 a width of 3 would leave 1, so the block becomes 4 wide.
                // The row then ends at HalfWidth, and the margin of .6 in the loop's condition
                // absorbs rounding.
                if (HalfWidth - x - wide < 1.2f)
                    wide = HalfWidth - x;
                Block(mesh, seededRandom, x, y, wide, high, seededRandom.Range(-.45f, .6f) - back);
                x += wide;
            }
            y += high;
            // two of the rows recede further and form ledges
            if (row is 1 or 3)
                ledges.Add(new(0, y, -back));
            // Rows stand back by 0, .25, 1.75, 2, 3.5 and 3.75, and the value ends at 4. The
            // deepest front is therefore at -3.75 - .45 = -4.2, still ahead of the box below,
            // which starts at -4.6.
            back += row is 1 or 3 ? 1.5f : .25f;
        }
        // A box behind the blocks, so that no light shows through their joints.
        mesh.Box(new(0, y / 2 - 1, -6.2f), new(HalfWidth, y / 2 + .8f, 1.6f), 1, 1, QuarryColors.StoneLow * .8f);
        mesh.Smooth(0, 20);
        if (line.Has("door"))
            Door(mesh);
        Crystals(mesh, seededRandom, seededRandom.Pick(ledges));
        if (roof > 0)
            Roof(mesh, seededRandom, y, back, roof);
    }

    /// <summary>
    /// Here front is the z of the front face, and x and y are the lower left corner.
    /// </summary>
    static void Block(MeshBuilder mesh, SeededRandom seededRandom, float x, float y, float wide, float high, float front)
    {
        const float Deep = 5;
        // Higher blocks are lighter. At y = 10 without the random part the tone is .6: the first
        // mix has fully reached StoneMiddle, and the second adds about 16% of StoneHigh.
        float tone = Clamp01((y + 2) / 20 + seededRandom.Range(-.16f, .16f));
        var color = Mix(Mix(QuarryColors.StoneLow, QuarryColors.StoneMiddle, SmoothStep(0, .45f, tone)), QuarryColors.StoneHigh, SmoothStep(.45f, 1.05f, tone))
            * seededRandom.Range(.92f, 1.08f);
        // Taking .03 off the half sizes leaves joints of .06 between neighbours.
        mesh.Box(
            new(x + wide / 2, y + high / 2, front - Deep / 2), new(wide / 2 - .03f, high / 2 - .03f, Deep / 2), 1, seededRandom.Range(.93f, 1),
            color * .90f, color * 1.06f);
        // some blocks have a green streak of copper
        if (seededRandom.Next() > .17f)
            return;
        int vein = mesh.VertexCount;
        float at = x + wide * seededRandom.Range(.25f, .75f);
        float half = seededRandom.Range(.18f, .4f);
        float top = y + high * .92f;
        float foot = y + high * seededRandom.Range(.05f, .35f);
        // The streak lies .02 to .03 in front of the block so that the two surfaces don't
        // coincide, and it narrows to a slanted foot.
        mesh.Quad(new(at - half, top, front + .02f), new(at + half, top, front + .02f), new(at + half * .3f, foot, front + .03f),
            new(at - half * .1f, foot - .3f, front + .03f),
            QuarryColors.Green, QuarryColors.Green, QuarryColors.GreenDark, QuarryColors.GreenDark);
        mesh.FaceTowards(vein, Vector3.UnitZ);
    }

    /// <summary>Adds a door with a doormat and a lamp, high above the ground.</summary>
    static void Door(MeshBuilder mesh)
    {
        const float Foot = 8.8f, Front = 1.1f;
        int part = mesh.VertexCount;
        // The front of this porch is at Front, and its rear at -2.9 runs into the wall, whose
        // fronts at the height of the threshold lie between -2.45 and -1.15.
        mesh.Box(new(0, Foot + 1.7f, Front - 2), new(1.9f, 1.75f, 2), .96f, .98f, QuarryColors.StoneMiddle * .95f, QuarryColors.StoneHigh);
        mesh.Box(new(0, Foot - .3f, Front - .9f), new(2.3f, .3f, 2), 1.03f, 1.02f, QuarryColors.StoneMiddle, QuarryColors.StoneHigh);
        mesh.Box(new(-.2f, Foot + .03f, Front + .62f), new(.6f, .03f, .3f), 1, 1, Coral * .9f, Coral);
        mesh.Smooth(part, 20);
        mesh.CastsNoShade = true;
        DoorsAndWindows.Door(mesh, new(-.2f, Foot, Front), Vector3.UnitZ, 1.25f, 2.3f, QuarryColors.Green);
        mesh.CastsNoShade = false;
        Trim.Lantern(mesh, new(1.2f, Foot + 1.9f, Front + .35f), 1.3f);
        int ladder = mesh.VertexCount;
        foreach (int side in MeshBuilder.Signs)
            mesh.Beam(new(-.2f + side * .36f, -.5f, 2.6f), new(-.2f + side * .3f, 5.6f, .75f), .055f, .05f, Vector3.UnitZ, Wood, WoodLight);
        for (int i = 0; i < 11; i++)
        {
            // Rungs use the same two end heights and depths as the rails, so they stay on them.
            // They run from about 10% to 92% of the length.
            float t = (i + 1.2f) / 12.2f;
            mesh.Beam(new(-.56f, Lerp(-.5f, 5.6f, t), Lerp(2.6f, .75f, t)), new(.16f, Lerp(-.5f, 5.6f, t), Lerp(2.6f, .75f, t)), .035f, .035f,
                Vector3.UnitY, WoodLight);
        }
        mesh.Smooth(ladder, 30);
    }

    /// <summary>Adds blue salt crystals on a ledge.</summary>
    static void Crystals(MeshBuilder mesh, SeededRandom seededRandom, Vector3 ledge)
    {
        float x = seededRandom.Range(-6, 6);
        for (int k = 0; k < 5; k++)
        {
            float half = Lerp(.52f, .18f, k / 4f);
            // The sign alternates while the distance grows, giving offsets of 0, .36, -.72, 1.08
            // and -1.44, so the largest cube is in the middle and smaller ones lie to both sides.
            QuarryColors.SaltCube(mesh, seededRandom, ledge + new Vector3(x + (k % 2 * 2 - 1) * k * .36f, half * .8f, seededRandom.Range(-.6f, -.1f)), half);
        }
    }

    /// <summary>Adds broken slabs of the roof, which stand out over the street and have grass on top.</summary>
    static void Roof(MeshBuilder mesh, SeededRandom seededRandom, float y, float back, float reach)
    {
        int count = 3;
        for (int i = 0; i < count; i++)
        {
            float x = Lerp(-HalfWidth, HalfWidth, (i + .5f) / count) + seededRandom.Range(-.5f, .5f);
            float half = HalfWidth / count * seededRandom.Range(1.05f, 1.3f);
            // With a reach of 5 and back at 4, the front edge lands between -1.25 and 2.
            float far = reach * seededRandom.Range(.55f, 1.2f) - back;
            float thick = seededRandom.Range(1.8f, 2.9f);
            float foot = y - .5f + seededRandom.Range(-.3f, .5f);
            Slab(mesh, seededRandom, x, half, far, -back - 5, foot, thick);
        }
    }

    /// <summary>
    /// Here back is the z of the rear edge, not a distance as in Roof. The parameter grow scales
    /// the width and the front edge but leaves the rear edge in place, so the narrower bottom ring
    /// makes the slab overhang.
    /// </summary>
    static void Slab(MeshBuilder mesh, SeededRandom seededRandom, float x, float half, float far, float back, float y, float thick)
    {
        float skew = seededRandom.Range(-.5f, .5f);
        Vector3[] Outline(float up, float grow) =>
        [
            new(x + half * grow, up, back), new(x + half * .95f * grow, up, far * .55f), new(x + half * (.35f + skew * .4f) * grow, up, far * grow),
            new(x - half * (.45f - skew * .4f) * grow, up, far * .86f * grow), new(x - half * grow, up, far * .4f), new(x - half * grow, up, back),
        ];
        int part = mesh.VertexCount;
        var (low, high) = (QuarryColors.StoneLow * .95f, QuarryColors.StoneHigh * .95f);
        mesh.Loft([Outline(y, .82f), Outline(y + thick * .55f, 1), Outline(y + thick, .97f)], [low, Mix(low, high, .6f), high]);
        // Side faces turn away from the slab's centre. For the top and bottom the reference point
        // is moved 50 below or above, which makes the direction almost vertical even far from the
        // centre.
        mesh.FaceTowards(part,
            p =>
                p - new Vector3(x, y + thick / 2, (far + back) / 2) with { Y = p.Y > y + thick * .98f ? p.Y - 50 : p.Y < y + .02f ? p.Y + 50 : y + thick / 2 });
        mesh.Smooth(part, 20);
        Sod.Lay(mesh, seededRandom, Outline(y + thick, .99f));
    }
}
