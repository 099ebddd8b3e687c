/*
 * Builds armour and back pieces on a shared model of the torso. Trunk gives the size of the body
 * at a height; Over and On turn that into rings and points, and Bend gives matching bone weights,
 * so plates, scales and ribs follow body shape and movement alike. Shoulder pieces are instead
 * placed relative to the rest position of an upper arm, and capes and wings take their weights
 * from HangCape. Methods that set mesh.Glow or mesh.Crisp clear it again, because the mesh keeps
 * such state for whatever is added next.
 */
namespace Ardo.Builder.World;

// Parts of the armour that drops in the zones Greywater and Copperdeep.
public sealed partial class ClothesBuilder
{
    /// <summary>Returns half the width, half the depth and the forward offset of the torso at a height.</summary>
    (float X, float Z, float Forward) Trunk(float y)
    {
        // The ring at .97 lies between waist and chest, so its width uses the average of both.
        float middle = (body.Waist + body.Chest) / 2;
        // The rings must be in strictly ascending order of height, as the search and the division
        // below depend on it. Bust adds .016 to the depth and .012 to the offset at 1.055, so
        // nearly all of the growth appears at the front: .028 there, and only .004 at the back.
        ReadOnlySpan<(float Y, float X, float Z, float Forward)> rings =
        [
            (.725f, .118f * body.Hips, .098f * body.Hips, 0), (.80f, .142f * body.Hips, .108f * body.Hips, 0),
            (.885f, .122f * body.Waist, .092f * body.Waist, .002f), (.97f, .136f * middle, .102f * body.Chest, .004f),
            (1.055f, .160f * body.Chest, .112f * body.Chest + body.Bust * .016f, .004f + body.Bust * .012f),
            (1.125f, .168f * body.Shoulders, .104f * body.Chest + body.Bust * .006f, 0), (1.175f, .148f * body.Shoulders, .088f, -.004f),
            (1.205f, .100f, .074f, -.006f), (1.222f, .062f, .060f, -.006f),
        ];
        // This finds the first ring at or above y, but never leaves the table. For y = 1.0 it
        // stops at 1.055, and t is (1.0 - .97) / .085 = .35.
        int next = 1;
        while (next < rings.Length - 1 && rings[next].Y < y)
            next++;
        var (a, b) = (rings[next - 1], rings[next]);
        // Clamping means that heights outside the table get the size of the lowest or highest
        // ring.
        float t = Clamp01((y - a.Y) / (b.Y - a.Y));
        return (Lerp(a.X, b.X, t), Lerp(a.Z, b.Z, t), Lerp(a.Forward, b.Forward, t));
    }

    /// <summary>Returns a ring around the torso, at the distance "lift" from its surface.</summary>
    Vector3[] Over(float y, float lift)
    {
        var (x, z, forward) = Trunk(y);
        // The lift is added to both half axes, so the distance is exact at the front, back and
        // sides and approximate between them.
        return BodyRing(y, x + lift, z + lift, forward, 2.25f);
    }

    /// <summary>Returns a point on the torso: 0 degrees is the front, 90 the right side.</summary>
    Vector3 On(float degrees, float y, float lift)
    {
        var (x, z, forward) = Trunk(y);
        var (sin, cos) = MathF.SinCos(degrees * Degree);
        // Makes the outline fuller than an ellipse: at 45 degrees it gives .73 instead of .71. The
        // exponent is about 2 / 2.25 and fits the 2.25 in Over, so change both together. The sign
        // is handled apart because a fractional power of a negative number is NaN.
        static float Full(float s) => MathF.Sign(s) * MathF.Pow(MathF.Abs(s), .89f);
        return new(Full(sin) * (x + lift), y, forward + Full(cos) * (z + lift));
    }

    /// <summary>Returns the bone weights of clothes on the torso, which bend with it.</summary>
    static BoneWeights Bend(float y) => y switch
    {
        < .93f => new(Skeleton.Hips, Skeleton.Spine, 1 - SmoothStep(.81f, .93f, y)),
        _ => new(Skeleton.Spine, Skeleton.Chest, 1 - SmoothStep(.93f, 1.05f, y)),
    };

    /// <summary>Adds rows of diamond-shaped scales whose tips stand out.</summary>
    void Scales(ContentLine r)
    {
        var (top, bottom, lift) = (r.Number("top", 1.185f), r.Number("bottom", .85f), r.Number("lift", .006f));
        var (rows, count) = ((int)r.Number("rows", 6), (int)r.Number("count", 12));
        var (color, tip) = (Color(r), Color(r, "tip"));
        // Each row starts this much lower than the one above; with the defaults it is .335 / 6 =
        // .056.
        float high = (top - bottom) / rows;
        int part = mesh.VertexCount;
        for (int row = 0; row < rows; row++)
        {
            for (int i = 0; i < count; i++)
            {
                // Odd rows are shifted by half a scale, so that their scales cover the gaps of the
                // row above.
                float a = (i + row % 2 * .5f) * 360 / count;
                // The extra 12 percent makes neighbours overlap. With 12 scales, each spans 33.6
                // degrees at a spacing of 30.
                float half = 180f / count * 1.12f;
                float y = top - high * row;
                var light = (i + row) % 3 == 0 ? 1.08f : 1;
                // The tip reaches 1.75 rows down and stands out by .016 against .002 at the head,
                // so it lies over the next row. It never goes below .76.
                var (head, end) = (On(a, y, lift + .002f), On(a, MathF.Max(y - high * 1.75f, .76f), lift + .016f));
                var (left, right) = (On(a - half, y - high * .75f, lift + .001f), On(a + half, y - high * .75f, lift + .001f));
                mesh.Triangle(head, left, end, color * .8f * light, color * light, tip * light);
                // The right half is a little darker, which makes the middle line look like a
                // ridge.
                mesh.Triangle(head, end, right, color * .72f * light, tip * .92f * light, color * .92f * light);
            }
        }
        mesh.FaceTowards(part, p => new(p.X, 0, p.Z));
        mesh.Smooth(part, 20);
        mesh.Each(part, (ref Vertex v) => v.Bind = Bend(v.Position.Y));
    }

    /// <summary>Adds a ring of long leaves, feathers or petals: on the shoulders, or with the setting "hang" around a skirt.</summary>
    void Feathers(ContentLine r)
    {
        var (inner, outer) = (r.Numbers("inner", 2), r.Numbers("outer", 2));
        var (top, bottom) = (r.Number("top"), r.Number("bottom"));
        // Only leaves on the shoulders are scaled to the wearer's shoulders; around a skirt the
        // widths are used as given.
        float wide = r.Has("hang") ? 1 : body.Shoulders;
        int part = mesh.VertexCount;
        LeafRow(top, bottom, new(inner[0] * wide, inner[1]), new(outer[0] * wide, outer[1]), (int)r.Number("count"), r.Number("shift", 0),
            Color(r), Color(r, "tip"));
        if (!r.Has("hang"))
        {
            // Up to .12 from the middle the leaves follow only the chest. The arm's part then
            // grows and reaches 62 percent at .25, so the outer leaves rise with the arm but never
            // leave the chest entirely.
            mesh.Each(part, (ref Vertex v) => v.Bind = new(
                Skeleton.Chest, v.Position.X > 0 ? Skeleton.RightUpperArm : Skeleton.LeftUpperArm, 1 - .62f * SmoothStep(.12f, .25f, MathF.Abs(v.Position.X))));
            return;
        }
        const int Corners = 18; // vertices of a leaf; all of them follow the same part of the skirt, so that the leaf stays flat
        var (skirtTop, hem) = (r.Number("from", .86f), r.Number("to", bottom));
        // This relies on LeafRow adding exactly 18 vertices for each leaf and nothing else.
        // Otherwise the groups would mix vertices of different leaves, and GetRange would fail on
        // an incomplete last group.
        for (int i = part; i < mesh.Vertices.Count; i += Corners)
        {
            // The mean position stands for the whole leaf. Its x and z are used for each vertex
            // together with that vertex's own height; only leaves whose middle is below .4 use
            // their true positions.
            var middle = Average([.. mesh.Vertices.GetRange(i, Corners).Select(v => v.Position)]);
            for (int k = i; k < i + Corners; k++)
                mesh.Vertices[k] = mesh.Vertices[k] with
                {
                    Bind = Hang(middle.Y < .4f ? mesh.Vertices[k].Position : middle with { Y = mesh.Vertices[k].Position.Y }, skirtTop, hem),
                };
        }
    }

    /// <summary>Adds two layers of reeds or long feathers on a cape.</summary>
    void Strips(ContentLine r)
    {
        var (top, hem) = (r.Number("top", 1.18f), r.Number("hem"));
        var (upper, lower) = (r.Number("shoulders"), r.Number("wide"));
        // At least 2 are needed, since the strips are spaced over count - 1 steps.
        int count = (int)r.Number("count", 9);
        var (color, tip) = (Color(r), Color(r, "tip"));
        int part = mesh.VertexCount;
        // The second layer has one strip fewer and is shifted by half a step, so it covers the
        // joints of the first. With 9 strips, u runs from -1 to 1 in the first layer and from
        // -.875 to .875 in the second.
        for (int layer = 0; layer < 2; layer++)
        {
            for (int i = 0; i < count - layer; i++)
            {
                float u = (i + layer * .5f) / (count - 1) * 2 - 1;
                // The upper layer ends 42 percent of the way from hem to top. The remainder adds
                // 0, .015, .030 or .045 in turn, which makes the lower edge ragged.
                float end = Lerp(hem, top, layer * .42f) + .045f * ((i * 5 + layer * 2) % 4 / 3f);
                float light = 1 - .10f * ((i + layer) % 3) + layer * .06f;
                Vector3 At(float t, float side)
                {
                    float y = Lerp(top, end, t);
                    // s measures the way down the full cape and not the single strip, so short and
                    // long strips lie on the same surface.
                    float s = (top - y) / (top - hem);
                    // Half the spacing is 1 / (count - 1), so the factor 1.15 makes neighbouring
                    // strips overlap.
                    float x = (u + side * 1.15f / (count - 1)) * Lerp(upper, lower, MathF.Pow(s, .8f));
                    // The cape moves away from the back towards the hem, and its sides curve
                    // forwards with u * u. The middle line of a strip is .010 further out than its
                    // edges, which gives it a ridge.
                    return new(x, y, Lerp(-.115f, -.26f, s) + u * u * .07f * (1 - s * .3f) - .020f - .012f * layer - (side == 0 ? .010f : 0));
                }
                (float T, float Half)[] rows = [(0, .8f), (.45f, 1), (.82f, .8f), (1, 0)];
                for (int row = 0; row < 3; row++)
                {
                    // Three sections form a strip; the last has a half width of 0 at its end, so
                    // it runs to a point.
                    var ((t0, h0), (t1, h1)) = (rows[row], rows[row + 1]);
                    var (k0, k1) = (Mix(color, tip, t0) * light, Mix(color, tip, t1) * light);
                    foreach (int side in MeshBuilder.Signs)
                        mesh.Quad(At(t0, 0), At(t0, side * h0), At(t1, side * h1), At(t1, 0), k0 * 1.05f, k0 * .9f, k1 * .9f, k1 * 1.05f);
                }
            }
        }
        mesh.FaceTowards(part, -Vector3.UnitZ);
        mesh.Smooth(part, 20);
        mesh.Each(part, (ref Vertex v) => v.Bind = HangCape(v.Position.Y, top));
    }

    /// <summary>Adds a breastplate that encloses the chest, made of overlapping horizontal plates.</summary>
    void Cuirass(ContentLine r)
    {
        var (top, bottom, lift) = (r.Number("top", 1.195f), r.Number("bottom", .925f), r.Number("lift", .012f));
        int strakes = (int)r.Number("strakes", 2);
        var (color, low, trim) = (Color(r), Color(r, "low", r.Setting("color")), Color(r, "trim", "gold"));
        // The first two rings make the lower rim, which starts closer to the body and then steps
        // outwards. Rings and colours must be added in pairs, as the loft reads both lists.
        var rings = new List<Vector3[]> { Over(bottom - .006f, lift - .006f), Over(bottom, lift + .010f) };
        var colors = new List<Vector3> { trim * .8f, trim };
        for (int i = 0; i < strakes; i++)
        {
            // A single plate gets the factor 0 and so the colour "low", which is the main colour
            // unless the line sets it.
            var paint = Mix(low, color, i / MathF.Max(1, strakes - 1)) * (i % 2 == 0 ? 1 : .93f);
            // Each plate starts .009 further out than the top of the plate below it, and this step
            // makes them look overlapped. With the defaults, the plates start at .943 and 1.069.
            rings.Add(Over(Lerp(bottom + .018f, top, i / (float)strakes), lift + .009f));
            colors.Add(paint);
            int between = strakes switch { 1 => 3, < 4 => 1, _ => 0 }; // a smooth plate needs more rings to follow the body
            // With four or more plates "between" is 0, so this loop doesn't run and nothing is
            // divided by it.
            for (int k = 1; k <= between; k++)
            {
                rings.Add(Over(Lerp(bottom + .018f, top, (i + k / (between + 1f)) / strakes), lift + .010f));
                colors.Add(paint * (1 + .05f * k / between));
            }
            // The plate ends slightly below the start of the next, here 1.057 before 1.069, so the
            // rings keep rising. Its dark colour looks like the shadow under the plate above.
            rings.Add(Over(Lerp(bottom + .018f, top, (i + 1f) / strakes) - (strakes < 4 ? .012f : .004f), lift));
            colors.Add(paint * .62f);
        }
        rings.Add(Over(top + .012f, lift + .002f));
        colors.Add(trim);
        int part = mesh.VertexCount;
        mesh.Crisp = true;
        mesh.Loft(rings, colors, false, false);
        mesh.Crisp = false;
        mesh.Smooth(part, 50);
        mesh.Each(part, (ref Vertex v) => v.Bind = Bend(v.Position.Y));
    }

    /// <summary>Adds ribs around the chest, which start from a ridge at the front.</summary>
    void Ribs(ContentLine r)
    {
        var (color, trim) = (Color(r), Color(r, "trim", "gold"));
        int part = mesh.VertexCount;
        foreach (float a in (ReadOnlySpan<float>)[38, 82, 126, -38, -82, -126])
        {
            // A rib climbs from .925 to 1.18 at almost the same angle, drawing only 2 percent per
            // step towards the front: from 126 to about 118 degrees.
            Vector3[] path = [.. Enumerable.Range(0, 4).Select(i => On(a * (1 - .02f * i), .925f + i * .085f, .022f))];
            mesh.Tube(path, [.015f, .016f, .016f, .013f], 4, [color, color * 1.1f, color * 1.1f, color], false, false);
        }
        // The ridge stands out further than the ribs, .026 to .034 against .022.
        mesh.Tube([On(0, .915f, .026f), On(0, 1.0f, .030f), On(0, 1.10f, .032f), On(0, 1.185f, .034f)], [.018f, .022f, .022f, .016f], 4,
            [trim * .9f, trim, trim, trim * 1.1f]);
        mesh.Smooth(part, 40);
        mesh.Each(part, (ref Vertex v) => v.Bind = Bend(v.Position.Y));
    }

    /// <summary>Adds a shoulder piece in the shape of a fish with the arm in its mouth.</summary>
    void FishShoulder(ContentLine r)
    {
        int side = r.Has("left") ? -1 : 1;
        int arm = side > 0 ? Skeleton.RightUpperArm : Skeleton.LeftUpperArm;
        var (color, belly, fin) = (Color(r), Color(r, "low"), Color(r, "fin"));
        // Positions are relative to the start of the upper arm. A positive x points away from the
        // body on either side, so one set of numbers serves both shoulders.
        Vector3 At(float x, float y, float z = 0) => Skeleton.Rest(arm) + new Vector3(side * x, y, z);
        // The arm has the larger share, so the fish turns with it while the chest holds it back.
        mesh.Bind = new(arm, Skeleton.Chest, .62f);
        int part = mesh.VertexCount;
        mesh.Crisp = true;
        // The body runs from the tail near the neck to the mouth around the arm. The last ring
        // goes back up inside with a smaller radius and a dark colour, which makes the mouth
        // hollow.
        mesh.Tube(
            [
                At(-.085f, .095f), At(-.055f, .085f), At(-.010f, .060f), At(.020f, .010f), At(.042f, -.060f), At(.056f, -.120f), At(.060f, -.135f),
                At(.050f, -.09f),
            ],
            [.020f, .070f, .116f, .132f, .124f, .112f, .098f, .070f], 10,
            [color * .8f, color * .9f, color, color * 1.1f, Mix(color, belly, .55f), belly, fin * .5f, fin * .3f], true, false, Vector3.UnitZ);
        mesh.Crisp = false;
        mesh.Smooth(part, 50);
        // Here the sign chooses the front or back of the fish. The pupil is centred further out
        // than the eyeball, so it shows on its surface.
        foreach (int z in MeshBuilder.Signs)
        {
            int eye = mesh.VertexCount;
            mesh.Ball(At(.040f, .012f, z * .112f), new(.034f, .034f, .026f), 1, Ivory);
            mesh.Ball(At(.046f, .010f, z * .130f), new(.018f, .020f, .014f), 0, Hex(0x2A2430));
            mesh.Smooth(eye, 80);
        }
        for (int i = 0; i < 4; i++) // the dorsal fin
        {
            float t = i / 3f;
            var root = At(Lerp(-.03f, .125f, t), Lerp(.13f, -.02f, t));
            // The spikes fan out from nearly upright at the tail to nearly sideways at the head,
            // and shrink from .13 to .075.
            Spike(root, Unit(new(side * Lerp(-.1f, .95f, t), Lerp(1, .42f, t), 0)) * Lerp(.13f, .075f, t), .036f, fin * .85f, fin * 1.15f);
        }
        for (int i = 0; i < 7; i++)
        {
            float a = (i + .5f) * MathF.Tau / 7;
            // The teeth stand in a circle of radius .100 around the mouth; the cosine in the
            // height tilts that circle, with its outer side higher.
            var p = At(.058f + MathF.Cos(a) * .100f, -.118f + .02f * MathF.Cos(a), MathF.Sin(a) * .100f);
            mesh.Gem(p, new(.012f, .028f, .012f), Ivory, Ivory, Ivory * .95f);
        }
    }

    /// <summary>
    /// Adds a flat, pointed blade of four triangles with a ridge on both faces. "way" holds
    /// direction and length, and "width" is half the width at the root. The bones are those that
    /// the caller has set in mesh.Bind.
    /// </summary>
    void Spike(Vector3 root, Vector3 way, float width, Vector3 color, Vector3 tip)
    {
        int part = mesh.VertexCount;
        var (end, z) = (root + way, new Vector3(0, 0, .016f));
        // The blade is spread at right angles to Z, so "way" must not be parallel to Z; the cross
        // product would have no length.
        var side = Unit(Vector3.Cross(way, Vector3.UnitZ)) * width;
        foreach (int facing in MeshBuilder.Signs)
        {
            int face = mesh.VertexCount;
            mesh.Triangle(root - side, root + z * facing, end, color, color, tip);
            mesh.Triangle(root + side, root + z * facing, end, color, color, tip);
            mesh.FaceTowards(face, new Vector3(0, 0, facing));
        }
        mesh.Smooth(part, 20);
    }

    /// <summary>Adds a stove door on the chest: an arch with bars, and fire behind them.</summary>
    void StoveDoor(ContentLine r)
    {
        var (trim, fire) = (Color(r), Color(r, "fire", "FFB04A"));
        // The depth is taken once, at the middle of the chest, so the door is flat and doesn't
        // follow the body.
        float z = On(0, 1.075f, .026f).Z;
        mesh.Bind = BoneWeights.To(Skeleton.Chest);
        int part = mesh.VertexCount;
        const int Steps = 8;
        // Points 0 and 8 are the lower corners, and 1 to 7 form a half circle between them in
        // steps of 30 degrees. Point 4 is the top, at 1.144 for size 1.
        static Vector3 Arch(int i, float size, float z) => i switch
        {
            0 => new(-.068f * size, 1.070f - .074f * size, z),
            Steps => new(.068f * size, 1.070f - .074f * size, z),
            _ => new(-MathF.Cos((i - 1) * MathF.PI / (Steps - 2)) * .068f * size, 1.070f + MathF.Sin((i - 1) * MathF.PI / (Steps - 2)) * .074f * size, z),
        };
        for (int i = 0; i <= Steps; i++)
        {
            // There are nine points, so the remainder joins the last to the first and closes the
            // frame along the bottom.
            int j = (i + 1) % (Steps + 1);
            mesh.Quad(Arch(i, 1.28f, z - .020f), Arch(j, 1.28f, z - .020f), Arch(j, 1.12f, z + .016f), Arch(i, 1.12f, z + .016f), trim * .85f, trim * .85f,
                trim * 1.1f, trim * 1.1f);
            mesh.Quad(Arch(i, 1.12f, z + .016f), Arch(j, 1.12f, z + .016f), Arch(j, .9f, z + .004f), Arch(i, .9f, z + .004f), trim * 1.1f, trim * 1.1f,
                trim * .6f, trim * .6f);
        }
        mesh.Glow = 1;
        // The fire is a fan around a brighter centre. Its size of .92 is slightly larger than the
        // opening of .9, so no gap shows at the frame.
        for (int i = 0; i <= Steps; i++)
            mesh.Triangle(new(0, 1.06f, z + .006f), Arch(i, .92f, z + .004f), Arch((i + 1) % (Steps + 1), .92f, z + .004f), Mix(fire, Ivory, .5f), fire, fire);
        mesh.Glow = 0;
        mesh.FaceTowards(part, Vector3.UnitZ);
        mesh.Smooth(part, 25);
        int bars = mesh.VertexCount;
        // The bars lie between the fire and the front of the frame. The outer ones are shorter by
        // .6 * .031, about .019, to stay under the arch.
        foreach (float x in (ReadOnlySpan<float>)[-.031f, 0, .031f])
            mesh.Beam(new(x, 1.002f, z + .010f), new(x, 1.140f - MathF.Abs(x) * .6f, z + .010f), .006f, .006f, Vector3.UnitZ, trim * .5f);
        mesh.Smooth(bars, 30);
    }

    /// <summary>Adds a bent stove pipe with a cover on one shoulder.</summary>
    void StovePipe(ContentLine r)
    {
        int side = r.Has("left") ? -1 : 1;
        int arm = side > 0 ? Skeleton.RightUpperArm : Skeleton.LeftUpperArm;
        var (color, trim) = (Color(r), Color(r, "trim"));
        Vector3 At(float x, float y) => Skeleton.Rest(arm) + new Vector3(side * x, y, -.01f);
        mesh.Bind = new(arm, Skeleton.Chest, .55f);
        int part = mesh.VertexCount;
        mesh.Crisp = true;
        // The pipe leans outwards first and then goes straight up. The jump in radius from .034 to
        // .046 makes a collar, and the last colour is dark like an open end.
        mesh.Tube(
            [At(.045f, .08f), At(.085f, .15f), At(.088f, .20f), At(.088f, .215f), At(.088f, .25f)], [.036f, .036f, .034f, .046f, .046f], 8,
            [color * .8f, color, trim, color * 1.05f, color * .3f]);
        mesh.Tube([At(.088f, .268f), At(.088f, .275f), At(.088f, .325f)], [.058f, .070f, .006f], 8, [trim * .6f, trim, trim * 1.1f]);
        mesh.Crisp = false;
        // The cover starts .018 above the end of the pipe; this rod bridges the gap, so that it
        // doesn't float.
        mesh.Rod(At(.088f, .24f), At(.088f, .29f), .010f, 4, trim);
        mesh.Smooth(part, 45);
    }

    /// <summary>Adds long quills behind one or both shoulders.</summary>
    void Quills(ContentLine r)
    {
        var (color, tip) = (Color(r), Color(r, "tip"));
        foreach (int side in MeshBuilder.Signs)
        {
            // "left" or "right" keeps only that shoulder, and without either word both get quills.
            if (side > 0 ? r.Has("left") : r.Has("right"))
                continue;
            int arm = side > 0 ? Skeleton.RightUpperArm : Skeleton.LeftUpperArm;
            mesh.Bind = new(Skeleton.Chest, arm, .6f);
            for (int i = 0; i < 5; i++)
            {
                float t = i / 4f;
                var root = new Vector3(side * Lerp(.085f, .185f, t) * body.Shoulders, Lerp(1.19f, 1.14f, t), -.085f);
                // The quills fan from upright near the neck to sideways at the shoulder. The
                // length peaks near t = .4: the third quill is about .262 long and the last .222.
                var way = Unit(new(side * Lerp(.45f, 1.25f, t), Lerp(1, .10f, t), -.42f)) * Lerp(.27f, .22f, MathF.Abs(t - .4f) * 1.6f);
                HairLock.Add(mesh, [root, root + way * .4f, root + way * .75f, root + way + new Vector3(0, .012f, -.01f)], .026f, .009f, color,
                    tip, -Vector3.UnitZ * 3);
            }
        }
    }

    /// <summary>Adds a chimney sweep's brush on the back, which is visible above the shoulder.</summary>
    void Brush(ContentLine r)
    {
        var (color, bristle) = (Color(r), Color(r, "tip"));
        int side = r.Has("left") ? -1 : 1;
        mesh.Bind = BoneWeights.To(Skeleton.Chest);
        // The handle crosses the back, from low on the opposite side to above the chosen shoulder.
        var (low, high) = (new Vector3(-side * .13f, .84f, -.200f), new Vector3(side * .305f, 1.405f, -.245f));
        int part = mesh.VertexCount;
        mesh.Rod(low, high, .013f, 5, color);
        mesh.Ball(high, new(.034f, .034f, .026f), 0, color * .8f);
        mesh.Smooth(part, 60);
        for (int i = 0; i < 12; i++)
        {
            var (sin, cos) = MathF.SinCos((i + .5f) * MathF.Tau / 12);
            // Long and short bristles alternate around the head, and all lean slightly backwards.
            Spike(high + new Vector3(cos, sin, 0) * .018f, new Vector3(cos, sin, -.12f) * (i % 2 == 0 ? .140f : .118f), .020f, bristle * .8f, bristle * 1.7f);
        }
    }

    /// <summary>Adds glowing crystals on one shoulder.</summary>
    void Crystals(ContentLine r)
    {
        int side = r.Has("left") ? -1 : 1;
        int arm = side > 0 ? Skeleton.RightUpperArm : Skeleton.LeftUpperArm;
        var color = Color(r);
        var light = Mix(color, Vector3.One, .5f);
        mesh.Bind = new(arm, Skeleton.Chest, .6f);
        mesh.Glow = .5f;
        foreach (var (x, z, lean, high) in new[]
        {
            (.03f, .01f, 24f, .125f), (.065f, -.035f, 48f, .085f), (.005f, -.045f, 4f, .075f), (.07f, .045f, 52f, .070f),
        })
        {
            // The rotations come before the translation, so each crystal leans around its own
            // foot. Those in front tip backwards and those behind tip forwards, while "lean" tilts
            // them away from the neck. Each Push needs its Pop, or the next crystal would inherit
            // the placement.
            mesh.Push(Matrix4x4.CreateRotationX(z * -6) * Matrix4x4.CreateRotationZ(-side * lean * Degree)
                * Matrix4x4.CreateTranslation(Skeleton.Rest(arm) + new Vector3(side * x, .045f - x * .3f, z)));
            // The centre is at only .55 of the half height, so the lower end is sunk into the
            // shoulder.
            mesh.Gem(new(0, high * .55f, 0), new(high * .26f, high, high * .26f), color, light, Mix(color, light, .5f));
            mesh.Pop();
        }
        mesh.Glow = 0;
    }

    /// <summary>Adds folded moth wings on the back, with an eye-shaped marking on each. They move with the bones of the cape.</summary>
    void MothWings(ContentLine r)
    {
        const int Columns = 4;
        const int Rows = 7;
        const float Top = 1.19f;
        var (hem, wide) = (r.Number("hem"), r.Number("wide"));
        var (color, edge, inside) = (Color(r), Color(r, "edge"), Color(r, "inside"));
        foreach (int side in MeshBuilder.Signs)
        {
            int part = mesh.VertexCount;
            Vector3 At(int column, int row, float lift)
            {
                float t = row / (float)Rows;
                float u = column / (float)Columns;
                // The wing is widest where the sine's argument reaches half of pi, at about 59
                // percent of the way down, and narrows again towards the hem.
                float broad = .07f + (wide - .07f) * MathF.Sin(MathF.PI * MathF.Min(1, .04f + t * .78f));
                float drop = MathF.Sin(MathF.PI * u) * .05f * t + (1 - u) * .09f * t;
                float x = .006f + u * broad - .02f * t * (1 - u);
                // u runs from the middle of the back outwards. The lift is subtracted from z, so
                // larger values lie further behind the wearer.
                return new(side * x, Lerp(Top, hem, t) - drop + .05f * t, Lerp(-.125f, -.27f, t) + u * u * .055f - (1 - u) * .012f - lift);
            }
            for (int row = 0; row < Rows; row++)
            {
                for (int i = 0; i < Columns; i++)
                {
                    // The outer column and the lowest row form a glowing border in the edge
                    // colour. Glow is set for each quad, as it changes within a row.
                    bool rim = i == Columns - 1 || row == Rows - 1;
                    var paint = rim ? edge : color * (row % 3 == 1 ? .84f : 1.02f);
                    mesh.Glow = rim ? .5f : 0;
                    mesh.Quad(At(i, row, .006f), At(i, row + 1, .006f), At(i + 1, row + 1, .006f), At(i + 1, row, .006f), paint);
                    mesh.Glow = 0;
                }
            }
            mesh.FaceTowards(part, -Vector3.UnitZ);
            int back = mesh.VertexCount;
            for (int row = 0; row < Rows; row++)
            {
                // A second layer .006 nearer to the body faces forwards and shows the inner
                // colour.
                for (int i = 0; i < Columns; i++)
                    mesh.Quad(At(i, row, 0), At(i, row + 1, 0), At(i + 1, row + 1, 0), At(i + 1, row, 0), inside);
            }
            mesh.FaceTowards(back, Vector3.UnitZ);
            mesh.Smooth(part, 60);
            int eye = mesh.VertexCount;
            mesh.Glow = .5f;
            // Each smaller disc has more lift than the one before, so it lies in front of it and
            // isn't hidden.
            foreach (var (size, paint, lift) in new[] { (.050f, edge, .012f), (.032f, color * .35f, .017f), (.014f, edge * 1.2f, .022f) })
            {
                var p = (At(2, 4, lift) + At(2, 5, lift)) / 2;
                int ring = mesh.VertexCount;
                for (int k = 0; k < 8; k++)
                {
                    Vector3 Rim(int j) => p + new Vector3(MathF.Cos(j * MathF.Tau / 8), MathF.Sin(j * MathF.Tau / 8), 0) * size;
                    mesh.Triangle(p - new Vector3(0, 0, .002f), Rim(k), Rim(k + 1), paint);
                }
                mesh.FaceTowards(ring, -Vector3.UnitZ);
            }
            mesh.Glow = 0;
            mesh.Smooth(eye, 60);
            // This covers both layers and the eye. The weights depend only on height, so the
            // marking stays on the wing as it moves.
            mesh.Each(part, (ref Vertex v) => v.Bind = HangCape(v.Position.Y, Top));
        }
    }
}
