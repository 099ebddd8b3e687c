/*
 * Builds costume garments and adds them to the mesh that the builder shares. A garment method
 * reads colours and numbers from its content line, places points around the body and appends
 * shapes there. Bones are assigned in one of two ways: mesh.Bind is set before the shapes are
 * added, or the vertices after a remembered start index get their weights at the end. Coat stores
 * its measurements in a field, and the buttons, pockets and watch are placed by them, so a coat
 * must be built before the things that sit on it.
 */
namespace Ardo.Builder.World;

// Garments that are only used for costumes and for single pieces that fit every class.
public sealed partial class ClothesBuilder
{
    (float Top, float Hem, float X, float Z) coat;

    /// <summary>Returns a point on the coat that was built last, or on the chest above it.</summary>
    Vector3 OnCoat(float degrees, float y, float lift)
    {
        // Above the coat the torso is the surface, with .012 more lift. While no coat has been
        // built, coat.Top is 0, so every positive height takes this path and buttons or pockets
        // lie on the body.
        if (y > coat.Top)
            return On(degrees, y, lift + .012f);
        // k runs from 0 at the top to 1 at the hem. The power makes the coat widen early: halfway
        // down, k is already .5^.8 = .57. The test above keeps the base from being negative, which
        // would give NaN, as long as Top is higher than Hem.
        float k = MathF.Pow((coat.Top - y) / (coat.Top - coat.Hem), .8f);
        var (sin, cos) = MathF.SinCos(degrees * Degree);
        // At k = 0 the outline has the size of the waist, and at k = 1 the coat's own X and Z.
        // Angle 0 points to +Z, the front, and 90 to +X.
        return new(sin * (Lerp(.137f * body.Waist, coat.X, k) + lift), y, cos * (Lerp(.109f * body.Waist, coat.Z, k) + lift));
    }

    /// <summary>
    /// The range is the same one that Coat gives to HangSkirt, so a thing on the coat gets weights
    /// over the same heights as the cloth below it.
    /// </summary>
    BoneWeights HangCoat(Vector3 p) => p.Y > coat.Top ? Bend(p.Y) : Hang(p, coat.Top - .02f, coat.Hem);

    /// <summary>
    /// Adds the lower half of a coat. It is open at the front by "gap" degrees on each side; with "half" it is only an apron of that many degrees to each side.
    /// </summary>
    void Coat(ContentLine r)
    {
        const int Rows = 4;
        // There must be at least 3 columns, because the inner ones are spread over columns - 2
        // steps.
        int columns = (int)r.Number("points", 14);
        // This must be stored before the first Sheet, since every point goes through OnCoat, which
        // reads it.
        coat = (r.Number("top", .90f), r.Number("hem"), r.Number("wide"), r.Number("deep"));
        var (color, low, trim, inside) = (Color(r), Color(r, "low"), Color(r, "trim"), Color(r, "inside"));
        var (gap, half) = (r.Number("gap", 12), r.Number("half", 0));
        Vector3 At(int column, int row, float lift)
        {
            float t = row / (float)Rows;
            // The opening widens downwards: with a gap of 12 it is 3 degrees on each side at the
            // top and 15 at the hem. An apron is centred on the front and keeps its angle.
            var (from, to) = half > 0 ? (-half, half) : (3 + gap * t, 357 - gap * t);
            float hem = 4 + 3 * t; // the border along each edge, in degrees
            // The outermost columns lie on the edges and their neighbours exactly one border
            // further in, so the first and last strip of quads form a trim 4 degrees wide at the
            // top and 7 at the hem. The other columns share the rest evenly.
            float angle = column == 0 ? from : column == columns ? to : Lerp(from + hem, to - hem, (column - 1) / (columns - 2f));
            return OnCoat(angle, Lerp(coat.Top, coat.Hem, t), lift);
        }
        void Sheet(float lift, int facing, Func<int, int, Vector3> paint)
        {
            int part = mesh.VertexCount;
            for (int row = 0; row < Rows; row++)
            {
                // Both sides of a quad take the colour of column i, so the trim ends in a sharp
                // line. Colours blend only from row to row.
                for (int i = 0; i < columns; i++)
                    mesh.Quad(At(i, row, lift), At(i, row + 1, lift), At(i + 1, row + 1, lift), At(i + 1, row, lift), paint(i, row), paint(i, row + 1),
                        paint(i, row + 1), paint(i, row));
            }
            // A facing of 1 turns the sheet away from the body, and -1 turns it inwards.
            mesh.FaceTowards(part, p => new Vector3(p.X, 0, p.Z) * facing);
            mesh.Smooth(part, 60);
            HangSkirt(part, coat.Top - .02f, coat.Hem);
        }
        Sheet(0, 1, (i, row) => i == 0 || i == columns - 1 ? trim : Mix(color, low, row / (float)Rows));
        // The lining is a second sheet .008 nearer to the body, which shows its own colour where
        // the coat is open.
        Sheet(-.008f, -1, (_, _) => inside);
    }

    /// <summary>Adds rows of buttons on the chest and on the coat.</summary>
    void Buttons(ContentLine r)
    {
        var color = Color(r, "color", "gold");
        var (apart, from, to, size) = (r.Number("apart", 0), r.Number("from", 1.13f), r.Number("to", .93f), r.Number("size", .013f));
        int count = (int)r.Number("count", 3);
        for (int i = 0; i < count; i++)
        {
            // The divisor is kept at 1 or more, so a single button lands at "from" without a
            // division by zero. The default three are at 1.13, 1.03 and .93.
            float y = Lerp(from, to, i / MathF.Max(1, count - 1));
            // With "apart" there are two columns, at plus and minus that angle. Otherwise the only
            // side is 0, which puts the buttons in the middle of the front.
            foreach (int side in apart > 0 ? MeshBuilder.Signs : [0])
            {
                var p = OnCoat(side * apart, y, .016f);
                int part = mesh.VertexCount;
                mesh.Gem(p, new(size, size, size * .7f), color, color * 1.1f, color * 1.2f);
                // All vertices of a button get the weights of its centre, so it moves as a rigid
                // piece and is not stretched.
                var boneWeights = HangCoat(p);
                mesh.Each(part, (ref Vertex v) => v.Bind = boneWeights);
            }
        }
    }

    /// <summary>Adds pockets. "at" lists the position of each: degrees around the body, and height. Some pockets have something in them.</summary>
    void Pockets(ContentLine r)
    {
        var (color, flap) = (Color(r), Color(r, "flap"));
        var at = r.Numbers("at");
        // Two numbers make one pocket; a single number left over at the end is ignored.
        for (int i = 0; i < at.Length / 2; i++)
        {
            float a = at[i * 2];
            float y = at[i * 2 + 1];
            // Half the width divided by a rough radius gives radians, and Degree turns them into
            // degrees. Both cases give .24 radians, about 13.8 degrees, so the larger pockets on
            // the coat cover the same angle as those on the chest.
            float half = (y > coat.Top ? .036f : .048f) / (y > coat.Top ? .15f : .20f) / Degree;
            float high = y > coat.Top ? .066f : .088f;
            int part = mesh.VertexCount;
            // u goes from -1 to 1 across the pocket, and v from 0 at its opening to -1 at the
            // bottom. Each corner goes through OnCoat, so the pocket follows the curve of the
            // body.
            Vector3 P(float u, float v, float lift) => OnCoat(a + u * half, y + v * high, lift);
            Vector3[] outer = [P(-1, 0, .004f), P(1, 0, .004f), P(.9f, -1, .004f), P(-.9f, -1, .004f)];
            // The front is smaller than the outline and stands out further; the four quads in the
            // loop below close the slanted sides between them.
            Vector3[] inner = [P(-.86f, -.04f, .030f), P(.86f, -.04f, .030f), P(.74f, -.88f, .026f), P(-.74f, -.88f, .026f)];
            mesh.Quad(inner[0], inner[1], inner[2], inner[3], color * 1.08f, color * 1.08f, color * .95f, color * .95f);
            for (int k = 0; k < 4; k++)
                mesh.Quad(outer[k], outer[(k + 1) % 4], inner[(k + 1) % 4], inner[k], color * .75f);
            // A lift of 1 is far larger than the body, so the point without its height serves as a
            // horizontal direction outwards.
            var out1 = OnCoat(a, y, 1) with { Y = 0 };
            mesh.FaceTowards(part, out1);
            int lid = mesh.VertexCount;
            // The flap starts a little above the opening and its lower edge stands out .040,
            // further than the front at .030, so it covers the upper part of the pocket.
            mesh.Quad(P(-1.04f, .10f, .012f), P(1.04f, .10f, .012f), P(1.0f, -.34f, .040f), P(-1.0f, -.34f, .040f), flap, flap, flap * 1.12f, flap * 1.12f);
            mesh.FaceTowards(lid, out1);
            mesh.Smooth(part, 20);
            var d = Unit(out1);
            var root = P(0, .0f, .016f);
            // The contents depend on the position in the list and repeat after five pockets.
            // Remainders 1 and 4 have no case, so those pockets stay empty.
            switch (i % 5) // what sticks out of the pocket
            {
                case 0: // a carrot
                    mesh.Tube([root - new Vector3(0, .02f, 0), root + new Vector3(.006f, .055f, 0)], [.010f, .019f], 6, [CoralLight, Coral * 1.1f]);
                    Spike(root + new Vector3(.006f, .05f, 0), new(.012f, .07f, 0), .016f, Hex(0x5E9E45), Hex(0xA8D060));
                    break;
                case 2: // a spoon
                    mesh.Rod(root, root + new Vector3(-.012f, .065f, 0), .006f, 4, M * .9f);
                    mesh.Ball(root + new Vector3(-.016f, .088f, 0), new(.018f, .026f, .010f), 0, M * 1.1f);
                    break;
                case 3: // a letter
                    int letter = mesh.VertexCount;
                    // This is horizontal and runs along the body's surface, so the letter stands
                    // upright with its face outwards.
                    var across = Vector3.Cross(Vector3.UnitY, d) * .030f;
                    mesh.Quad(root - across, root + across, root + across * 1.1f + new Vector3(0, .055f, 0),
                        root - across * .8f + new Vector3(0, .065f, 0), Ivory);
                    mesh.FaceTowards(letter, d);
                    mesh.Quad(root - across, root + across, root + across * 1.1f + new Vector3(0, .055f, 0),
                        root - across * .8f + new Vector3(0, .065f, 0), Ivory * .8f);
                    // The sheet is added twice, to be seen from both sides. A quad takes six
                    // vertices, so the back starts at letter + 6 and can be turned without
                    // touching the front.
                    mesh.FaceTowards(letter + 6, -d);
                    break;
            }
            mesh.Smooth(lid, 30);
            // The middle of the pocket decides the bones for the pocket and its contents together.
            // With the coat's top at .90, a pocket at .92 has the small size, but its middle is at
            // .887, so it hangs with the coat.
            var boneWeights = HangCoat(OnCoat(a, y - high * .5f, 0));
            mesh.Each(part, (ref Vertex v) => v.Bind = boneWeights);
        }
    }

    Vector3 M => person.Colors["M"];

    /// <summary>Adds trousers with horizontal stripes.</summary>
    void Stripes(ContentLine r)
    {
        var (a, b) = (Color(r), Color(r, "other"));
        float thick = r.Number("thick", 1.04f);
        (float Along, float Radius)[] rings =
            [(-.05f, .060f), (.16f, .080f), (.34f, .083f), (.52f, .083f), (.70f, .079f), (.86f, .075f), (1.02f, .073f), (1.18f, .072f), (1.34f, .072f),
                (1.50f, .073f), (1.66f, .076f)];
        // Crisp stays set on the mesh until it is cleared, so it must be reset after the limbs or
        // later garments would be built with it too.
        mesh.Crisp = true;
        // "thick" scales only the radii and leaves the rings at their places along the leg. The
        // eleven rings alternate in colour, so both ends have the first one.
        BothLimbs(false, [.. rings.Select(q => (q.Along, q.Radius * thick))], [.. rings.Select((_, i) => i % 2 == 0 ? a : b)], 70);
        mesh.Crisp = false;
    }

    /// <summary>Adds long feathers along the backs of the arms, which hang down when the arms are raised forward.</summary>
    void WingSleeves(ContentLine r)
    {
        var (color, tip) = (Color(r), Color(r, "tip"));
        foreach (int side in MeshBuilder.Signs)
        {
            int arm = side > 0 ? Skeleton.RightUpperArm : Skeleton.LeftUpperArm;
            for (int i = 0; i < 7; i++)
            {
                float along = .22f + i * .25f;
                // Positions from 1 on belong to the next bone: feathers 0 to 3 start on the upper
                // arm (.22 to .97), and 4 to 6 below the elbow (1.22 to 1.72). This relies on the
                // bones of an arm having consecutive numbers, as does the interpolation to upper +
                // 1.
                int upper = along < 1 ? arm : arm + 1;
                var root = Vector3.Lerp(Skeleton.Rest(upper), Skeleton.Rest(upper + 1), along % 1) + new Vector3(side * .012f, 0, -.030f);
                // Towards the hand the feathers get longer, with a factor from .13 to .262, and
                // spread less to the side.
                var way = new Vector3(side * (.16f - .02f * i), -.55f, -1) * (.13f + .022f * i);
                mesh.Bind = BoneWeights.To(upper);
                HairLock.Add(mesh, [root, root + way * .35f, root + way * .75f, root + way + new Vector3(0, -.03f, 0)], .042f, .010f,
                    color * (i % 2 == 0 ? 1 : .92f), tip, new(side * 4, 0, 0));
            }
        }
    }

    /// <summary>Adds an object that hangs from the belt: a lantern, a clock or a rolling pin.</summary>
    void Hung(ContentLine r)
    {
        var (color, trim) = (Color(r), Color(r, "trim", "gold"));
        int side = r.Has("left") ? -1 : 1;
        var p = new Vector3(side * (.150f * body.Waist + .040f), .80f, .045f);
        // A quarter of the weight goes to the thigh, so the object swings a little with each step.
        mesh.Bind = new(Skeleton.Hips, side > 0 ? Skeleton.RightThigh : Skeleton.LeftThigh, .75f);
        int part = mesh.VertexCount;
        // Stacks rings above each other at heights relative to p, from bottom to top.
        void Turned(int points, params (float Y, float Radius, Vector3 Color)[] rings) =>
            mesh.Tube([.. rings.Select(q => p + new Vector3(0, q.Y, 0))], [.. rings.Select(q => q.Radius)], points, [.. rings.Select(q => q.Color)]);
        // Only "lantern" and "pin" are accepted; any other word ends in an error for this line.
        switch (r.Word(1))
        {
            case "lantern":
                Turned(6, (-.095f, .030f, trim * .7f), (-.082f, .050f, trim));
                // Only the lantern's glass glows, so Glow goes back to 0 before the roof is added.
                mesh.Glow = 1;
                Turned(6, (-.082f, .040f, color), (-.03f, .052f, color * 1.05f), (.005f, .042f, color));
                mesh.Glow = 0;
                Turned(6, (.003f, .062f, Teal * .8f), (.035f, .030f, Teal), (.075f, .008f, trim));
                break;
            case "pin":
                // The pairs of rings only .001 apart make the radius jump from .014 to .034, which
                // gives a step between handle and roller instead of a cone.
                mesh.Tube([p + new Vector3(0, .03f, .13f), p + new Vector3(0, .02f, .075f), p + new Vector3(0, .02f, .074f), p + new Vector3(0, -.03f, -.10f),
                    p + new Vector3(0, -.03f, -.101f), p + new Vector3(0, -.045f, -.155f)],
                    [.012f, .014f, .034f, .034f, .014f, .012f], 7, [trim, trim, color, color * .95f, trim, trim]);
                break;
            default: throw r.Error("unknown thing: use lantern or pin");
        }
        mesh.Smooth(part, 45);
    }

    /// <summary>Adds a large pocket watch on a chain.</summary>
    void Clock(ContentLine r)
    {
        var color = Color(r, "color", "gold");
        var p = OnCoat(28, .985f, .026f);
        int part = mesh.VertexCount;
        // Ten points around the watch, starting at the top. Index 10 falls on index 0 again, so i
        // + 1 closes the circle without a remainder.
        Vector3 Rim(int i, float size, float lift) => p + new Vector3(MathF.Sin(i * MathF.Tau / 10) * size, MathF.Cos(i * MathF.Tau / 10) * size, lift);
        for (int i = 0; i < 10; i++)
        {
            mesh.Quad(Rim(i, .046f, -.014f), Rim(i + 1, .046f, -.014f), Rim(i + 1, .044f, .012f), Rim(i, .044f, .012f), color * .85f);
            mesh.Quad(Rim(i, .044f, .012f), Rim(i + 1, .044f, .012f), Rim(i + 1, .034f, .012f), Rim(i, .034f, .012f), color * 1.15f);
            mesh.Triangle(p + new Vector3(0, 0, .010f), Rim(i, .034f, .010f), Rim(i + 1, .034f, .010f), Ivory);
        }
        // The direction from the centre, shifted forwards by .02, turns the wall of the case
        // outwards and the dial to the front in one call.
        mesh.FaceTowards(part, q => q - p + new Vector3(0, 0, .02f));
        int hands = mesh.VertexCount;
        // The hands lie at .014, in front of the dial at .010, so that they aren't hidden by it.
        mesh.Triangle(p + new Vector3(-.004f, 0, .014f), p + new Vector3(.004f, 0, .014f), p + new Vector3(0, .028f, .014f), Hex(0x2A2430));
        mesh.Triangle(p + new Vector3(0, -.004f, .014f), p + new Vector3(0, .004f, .014f), p + new Vector3(.020f, .006f, .014f), Hex(0x2A2430));
        mesh.FaceTowards(hands, Vector3.UnitZ);
        mesh.Smooth(part, 40);
        for (int i = 0; i < 6; i++)
        {
            float t = i / 5f;
            // The sine lets the chain sag by up to .05, while the last term raises its far end: it
            // starts at 1.035, dips to about 1.003 and ends at 1.075.
            mesh.Gem(OnCoat(Lerp(24, -20, t), 1.035f - .05f * MathF.Sin(MathF.PI * t) + .04f * t, .020f), new(.010f, .007f, .006f), color, color * 1.1f, color);
        }
        mesh.Each(part, (ref Vertex v) => v.Bind = Bend(v.Position.Y));
    }

    /// <summary>Adds a short ladder on the back.</summary>
    void Ladder(ContentLine r)
    {
        var color = Color(r);
        mesh.Bind = BoneWeights.To(Skeleton.Chest);
        int part = mesh.VertexCount;
        // "across" is perpendicular to the line from low to high (.36 * .062 is nearly .52 *
        // .043). If the slope changes, it must change too, or the rungs will no longer meet the
        // rails at right angles.
        var (low, high, across) = (new Vector3(-.19f, .84f, -.205f), new Vector3(.17f, 1.36f, -.225f), new Vector3(.062f, -.043f, 0));
        foreach (int side in MeshBuilder.Signs)
            mesh.Tube([low + across * side, high + across * side], [.015f, .015f], 5, [color * .85f, color * 1.08f]);
        for (int i = 0; i < 5; i++)
        {
            var p = Vector3.Lerp(low, high, .10f + i * .20f);
            mesh.Rod(p - across, p + across, .010f, 4, color * 1.1f, false);
        }
        mesh.Smooth(part, 50);
    }

    /// <summary>Adds a small wardrobe on the back. Its doors face away from the wearer.</summary>
    void Wardrobe(ContentLine r)
    {
        var color = Color(r);
        var middle = new Vector3(0, 1.38f, -.40f);
        mesh.Bind = BoneWeights.To(Skeleton.Chest);
        int part = mesh.VertexCount;
        mesh.Box(middle, new(.28f, .44f, .17f), low: color * .75f, high: color * .95f);
        // "side" first means up or down, for the boards at the top and bottom, and then left or
        // right, for the doors. The doors leave a gap of .03 between them.
        foreach (int side in MeshBuilder.Signs)
        {
            mesh.Box(middle + new Vector3(0, side * .45f, 0), new(.31f, .03f, .20f), low: color * .7f, high: color * .85f);
            mesh.Box(middle + new Vector3(side * .137f, 0, -.175f), new(.122f, .38f, .015f), low: color, high: color * 1.15f);
        }
        mesh.Smooth(part, 30);
        // The knobs come after the smoothing, so it doesn't affect them.
        foreach (int side in MeshBuilder.Signs)
            mesh.Gem(middle + new Vector3(side * .035f, 0, -.20f), new(.014f), Gold * .8f, Gold * 1.15f, Gold);
    }

    /// <summary>
    /// The whole bow follows the chest alone and stays rigid. The knot is .012 in front of the two
    /// wings, so it covers the place where they meet.
    /// </summary>
    void BowTie(ContentLine r)
    {
        var color = Color(r);
        var p = On(0, 1.175f, .034f);
        mesh.Bind = BoneWeights.To(Skeleton.Chest);
        foreach (int side in MeshBuilder.Signs)
            mesh.Gem(p + new Vector3(side * .046f, 0, -.004f), new(.050f, .036f, .016f), color * .8f, color, color * 1.15f);
        mesh.Gem(p + new Vector3(0, 0, .008f), new(.016f, .018f, .014f), color * .9f, color * 1.2f, color * 1.2f);
    }

    /// <summary>Adds low shoes with socks: wooden clogs, or slippers with a woollen ball.</summary>
    void LowShoe(int side, string kind, ContentLine r)
    {
        int foot = side > 0 ? Skeleton.RightFoot : Skeleton.LeftFoot;
        // The bone before the foot starts at the knee, so the two rest positions give the line of
        // the lower leg.
        var (ankle, knee) = (Skeleton.Rest(foot), Skeleton.Rest(foot - 1));
        var (color, sock, size) = (Color(r), Color(r, "trim"), r.Number("size", 1));
        // This must be above .22, or the ring at top - .02 would be lower than the fixed one at
        // .20. The last ring has the same height but a smaller radius, which folds the edge of the
        // sock inwards.
        float top = r.Number("high", .26f);
        int part = mesh.VertexCount;
        (float Y, float Radius)[] rings = [(.085f, .050f), (.135f, .048f), (.20f, .053f), (top - .02f, .060f), (top, .064f), (top, .050f)];
        mesh.Crisp = true;
        // Each ring is centred on the line from ankle to knee, and its height is then set exactly.
        // The callback changes the bones per ring: the foot, then half and half at the ankle, then
        // the lower leg.
        mesh.Loft(
            [.. rings.Select(q => Ring(Vector3.Lerp(ankle, knee, (q.Y - .085f) / (knee.Y - .085f)) with { Y = q.Y }, q.Radius, q.Radius * 1.06f, 9))],
            [.. rings.Select((_, i) => i % 2 == 0 ? sock : sock * r.Number("stripe", .94f))], false, false,
            i => mesh.Bind = i switch { 0 => BoneWeights.To(foot), 1 => new(foot, foot - 1, .5f), _ => BoneWeights.To(foot - 1) });
        mesh.Crisp = false;
        // The last ring left the lower leg as the current bone, so the foot must be set again
        // before the shoe is added.
        mesh.Bind = BoneWeights.To(foot);
        Foot(ankle.X, size, color);
        if (kind == "clogs")
        {
            mesh.Tube([new(ankle.X, .040f * size, .135f * size), new(ankle.X, .062f * size, .185f * size), new(ankle.X, .098f * size, .205f * size)],
                [.046f, .034f, .004f], 7, [color, color * 1.06f, color * 1.15f]);
            // The clog is smoothed before its ornament is added, which keeps the facets of the
            // gem. The slipper's ball is added first and smoothed with the rest.
            mesh.Smooth(part, 58);
            mesh.Gem(new(ankle.X, .098f * size, .085f * size), new(.022f, .012f, .030f), Coral, CoralLight, Coral);
        }
        else
        {
            mesh.Ball(new(ankle.X, .098f * size, .115f * size), new(.032f), 1, Color(r, "ball", "ivory"));
            mesh.Smooth(part, 58);
        }
    }
}
