/*
 * Builds a heavy copper boss with its tools as one mesh, part by part, from fixed coordinates with
 * the floor at y = 0. Build makes an instance, runs the part methods in order and returns the
 * mesh. Bind, Glow, Crisp and the transform are shared settings of the mesh that last until
 * changed, so the methods set the bone they need and undo the rest. The exceptions are Line and
 * Blank, which take over the bone that Body has set. Parts are finished, turned and smoothed from
 * a noted start index to the end of the mesh, so this must happen before the next part is added.
 */
namespace Ardo.Builder.World;

/// <summary>The boss "Founder", a foreman of copper: his belly is a kiln, his hat a stovepipe, and he carries a ladle and a hammer.</summary>
public sealed class Founder(CreatureRig creature) : BossBody(creature)
{
    static readonly Vector3 Copper = Hex(0xC8703E);
    static readonly Vector3 Bright = Hex(0xF0A468);
    static readonly Vector3 Deep = Hex(0x7E4038);
    static readonly Vector3 Green = Hex(0x5FA694);
    static readonly Vector3 GreenDark = Hex(0x3C7A76);
    static readonly Vector3 Iron = Hex(0x4C4258);

    public static MeshBuilder Build(CreatureRig creature)
    {
        var founder = new Founder(creature);
        founder.Body();
        founder.Kiln();
        founder.Apron();
        founder.Head();
        foreach (int side in MeshBuilder.Signs)
        {
            founder.Leg(side);
            founder.Arm(side);
        }
        founder.Ladle();
        founder.Hammer();
        return founder.mesh;
    }

    /// <summary>Adds the body of copper plates, polished at the belly and green with verdigris above.</summary>
    void Body()
    {
        (float Y, float X, float Z, float At, Vector3 Color)[] rows =
        [
            (.80f, .98f, .86f, 0, Iron), (.98f, 1.20f, 1.06f, 0, Deep), (1.34f, 1.34f, 1.20f, .04f, Copper * .92f),
                (1.86f, 1.42f, 1.27f, .07f, Copper),
            (2.38f, 1.38f, 1.18f, .05f, Copper * 1.05f), (2.84f, 1.26f, 1.00f, 0, GreenDark), (3.18f, 1.02f, .80f, -.03f, Green),
                (3.42f, .66f, .58f, 0, Green * 1.08f), (3.50f, .44f, .42f, .05f, Deep),
        ];
        int part = mesh.VertexCount;
        mesh.Crisp = true;
        // The two rows below height 1.2 follow "body" and the others "chest", so the waist bends
        // between the rows at .98 and 1.34.
        mesh.Loft([.. rows.Select(r => Ring(new(0, r.Y, r.At), r.X, r.Z, 14, 2.3f, MathF.PI / 14))], [.. rows.Select(r => r.Color)], true,
            true,
            i => mesh.Bind = To(rows[i].Y < 1.2f ? "body" : "chest"));
        mesh.Crisp = false;
        // Shades the plates in turn, lighter and darker, by their direction from the centre. The
        // angle becomes a sector number: 0 degrees gives 28, which is even and darker, and the
        // next of the 14 sectors gives 29, which is lighter. Where Atan2 jumps at 180 degrees the
        // two halves of a sector get 21 and 35, both odd, so no seam shows there. It must run
        // before other parts are added, since it paints up to the end of the mesh.
        PaintFaces(part, (middle, color) => color * ((int)MathF.Floor((MathF.Atan2(middle.Z,
            middle.X) / MathF.Tau + 2) * 14 + .5f) % 2 == 0 ? .95f : 1.04f));
        mesh.Smooth(part, 24);
        mesh.Bind = To("chest");
        // streaks of verdigris below the seams
        var (high, low) = (Ring(new(0, 2.85f, 0), 1.275f, 1.015f, 28, 2.3f), Ring(new(0, 2.38f, .05f), 1.395f, 1.195f, 28, 2.3f));
        // The two rings are .015 wider than the body at these heights, so the streaks lie just on
        // top of the copper. Steps of two points give 14 streaks with gaps between them.
        for (int i = 0; i < 28; i += 2)
        {
            int run = mesh.VertexCount;
            float length = .35f + .65f * Noise.Cell(i, 3);
            // The top edge reaches .7 of the way to both neighbouring points. Adding 27 modulo 28
            // is one step back, which for i = 0 wraps to point 27 instead of -1.
            var (a, b) = (Vector3.Lerp(high[i], high[(i + 27) % 28], .7f), Vector3.Lerp(high[i], high[(i + 1) % 28], .7f));
            mesh.Triangle(a, b, Vector3.Lerp(high[i], low[i], length), GreenDark, GreenDark, Green);
            // With y removed, the direction points straight out from the body's upright axis.
            mesh.FaceTowards(run, p => p with { Y = 0 });
            mesh.Smooth(run, 20);
        }
        Line();
    }

    /// <summary>Adds a rope across his back, on which unfinished masks hang.</summary>
    void Line()
    {
        // The rope runs from t = -1 to 1. Its ends are at height 3.02 and z = -.64. The middle
        // sags to 2.82 and lies at z = -1.06, just clear of the back.
        Vector3 At(float t) => new(t * 1.26f, 3.02f - .20f * (1 - t * t), -1.06f + .42f * t * t);
        int rope = mesh.VertexCount;
        mesh.Tube([.. Enumerable.Range(-3, 7).Select(i => At(i / 3f))], [.03f, .03f, .03f, .03f, .03f, .03f, .03f], 3,
            [.. Enumerable.Repeat(Ivory, 7)]);
        mesh.Smooth(rope, 60);
        for (int i = 0; i < 4; i++)
        {
            float t = (i - 1.5f) * .46f;
            // The leftmost matrix acts first: the mask swings 6 degrees to one side or the other,
            // then turns to face backwards, fanned out by up to about 26 degrees. The move to the
            // rope comes last, so the mask swings about the point where it hangs and not about the
            // origin.
            var swung = Matrix4x4.CreateRotationZ((i % 2 * 2 - 1) * 6 * Degree) * Matrix4x4.CreateRotationY((180 + t * -38) * Degree);
            mesh.Push(swung * Matrix4x4.CreateTranslation(At(t)));
            Blank(new(0, -.36f, .05f), new(.25f, .34f, .14f));
            mesh.Gem(new(0, -.02f, .05f), new(.035f, .09f, .035f), Coral, CoralLight, Coral);
            if (i == 1)
                mesh.Gem(new(0, -.20f, .17f), new(.05f, .08f, .03f), Teal, Teal * 1.2f, Teal);
            // Each Push needs its Pop, or the next masks and all later parts would be placed
            // relative to this one.
            mesh.Pop();
        }
    }

    /// <summary>Adds the kiln: an arched mouth with a grate, and glowing embers behind it.</summary>
    void Kiln()
    {
        mesh.Bind = To("chest");
        // Coordinates are relative to the middle of the mouth. The term in x squared bends the
        // kiln back at the sides to follow the round belly: at x = .5 it lies .06 further back.
        Vector3 At(float x, float y, float z) => new(x, 1.84f + y, 1.40f + z - .24f * x * x);
        // Thirteen points go from -10 to 190 degrees, from the +x side over the top, and two
        // bottom corners follow. The outline has 15 points in order, and the loops below close it
        // by taking the next index modulo the length.
        Vector3[] Arch(float size, float z) => [.. Enumerable.Range(0, 13).Select(i =>
        {
            float a = (i / 12f * 200 - 10) * Degree;
            return At(MathF.Cos(a) * .56f * size, MathF.Max(-.42f * size, MathF.Sin(a) * .58f * size), z);
        }), At(-.50f * size, -.44f * size, z), At(.50f * size, -.44f * size, z)];
        // Four outlines give the frame its depth. Outer to middle is the side of the stones,
        // middle to inner their front, and inner to deep the wall of the opening. All four have
        // the same number of points, so one index joins them.
        var (outer, middle, inner, deep) = (Arch(1.34f, -.12f), Arch(1.24f, .13f), Arch(1.0f, .13f), Arch(.94f, .03f));
        int frame = mesh.VertexCount;
        for (int i = 0; i < outer.Length; i++)
        {
            int k = (i + 1) % outer.Length;
            var stone = i % 2 == 0 ? Hex(0x8A7C90) : Hex(0x746880);
            mesh.Quad(outer[i], outer[k], middle[k], middle[i], stone * .8f);
            mesh.Quad(middle[i], middle[k], inner[k], inner[i], stone * 1.15f);
            mesh.Quad(inner[i], inner[k], deep[k], deep[i], Deep * .6f);
        }
        // The frame has faces that look outwards and faces that look into the opening, so one
        // direction won't do. The limit .64 lies between the arch's inner radius of about .56 and
        // its middle one of about .69: beyond it faces turn away from the centre, within it
        // towards the centre. The share of z turns the front of the stones forwards.
        mesh.FaceTowards(frame, p => Vector3.UnitZ * .6f + (Vector3.Distance(p with { Z = 0 },
            new(0, 1.84f, 0)) > .64f ? 1 : -1) * .7f * Unit(new(p.X,
            p.Y - 1.84f, 0)));
        mesh.Smooth(frame, 20);
        int fire = mesh.VertexCount;
        mesh.Glow = 1;
        var heart = At(0, -.18f, .02f);
        for (int i = 0; i < deep.Length; i++)
        {
            var (a, b) = (deep[i], deep[(i + 1) % deep.Length]);
            // Splits the fire into a bright core and a ring at 55 % of the way to the edge, so the
            // colour goes from yellow through orange to red.
            var (c, d) = (Vector3.Lerp(heart, a, .55f), Vector3.Lerp(heart, b, .55f));
            mesh.Triangle(heart, c, d, Hex(0xFFE69A), Hex(0xFFB347), Hex(0xFFB347));
            mesh.Quad(c, a, b, d, Hex(0xFF9A3A), Hex(0xD9482A), Hex(0xD9482A), Hex(0xFF9A3A));
        }
        mesh.FaceTowards(fire, Vector3.UnitZ);
        mesh.Smooth(fire, 60);
        mesh.Glow = 0;
        // The hot core has a bone of its own, so it can move without the kiln. As built it is
        // hidden: its front is at z = 1.14, behind the fire at about 1.4.
        mesh.Bind = To("heat");
        int heat = mesh.VertexCount;
        mesh.Glow = 1;
        mesh.Blob(1, d => new Vector3(0, 1.86f, .98f) + d * new Vector3(.52f, .50f, .16f),
            d => Mix(Hex(0xFFD98A), Hex(0xFFFDF2), Clamp01(d.Z * 1.3f)));
        mesh.Smooth(heat, 180);
        mesh.Glow = 0;
        // The bars belong to the kiln again. Left on "heat", they would move with the hot core.
        mesh.Bind = To("chest");
        int bars = mesh.VertexCount;
        for (int i = -2; i <= 2; i++)
        {
            // Shortens the outer bars to fit under the arch: the heights are .50 in the middle,
            // then .43 and .22.
            float high = .50f - .07f * i * i;
            mesh.Tube([At(i * .2f, -.44f, .10f), At(i * .2f, 0, .17f), At(i * .2f, high, .10f)], [.040f, .040f, .040f], 3,
                [Iron * .8f, Iron, Iron]);
        }
        mesh.Smooth(bars, 40);
    }

    /// <summary>Adds a leather apron with a pattern of diamonds.</summary>
    void Apron()
    {
        mesh.Bind = To("apron");
        int apron = mesh.VertexCount;
        // Five points from -half to half. The squares of x lift the cloth slightly at the sides
        // and bend it back around the belly.
        Vector3[] Row(float y, float half, float z) => [.. Enumerable.Range(0,
            5).Select(i => (i / 2f - 1) * half).Select(x => new Vector3(x, y + .05f * x * x, z - .26f * x * x))];
        Vector3[][] rows = [Row(1.30f, .86f, 1.28f), Row(1.0f, .92f, 1.30f), Row(.62f, .88f, 1.36f), Row(.36f, .70f, 1.34f)];
        for (int r = 0; r < 3; r++)
        {
            for (int i = 0; i < 4; i++)
                mesh.Quad(rows[r][i], rows[r][i + 1], rows[r + 1][i + 1], rows[r + 1][i], Plum * (1.05f - .14f * r));
        }
        mesh.FaceTowards(apron, Vector3.UnitZ);
        // Adds a reversed copy of each triangle, so that the apron can be seen from behind too.
        // The end is noted first because the list grows inside the loop, which would otherwise
        // never finish. FaceTowards has to come before this, as it would turn the copies to the
        // front as well.
        int back = mesh.VertexCount;
        for (int i = apron; i < back; i += 3)
            mesh.Vertices.AddRange([mesh.Vertices[i + 2], mesh.Vertices[i + 1], mesh.Vertices[i]]);
        mesh.Smooth(apron, 30);
        Trim.Diamonds(mesh, new(-.62f, .52f, 1.27f), new(.62f, .52f, 1.27f), Vector3.UnitZ, .17f, Gold, Ivory, 6);
        // Bends the straight row of diamonds to the curve of the apron and keeps it slightly in
        // front: z changes by .09 in the middle and by almost nothing at x = .62. The 36 must
        // match the number of vertices that the call above adds, or the wrong vertices are moved.
        mesh.Each(mesh.VertexCount - 36, (ref Vertex v) => v.Position.Z += .09f - .24f * v.Position.X * v.Position.X);
    }

    /// <summary>Adds an unfinished mask without eyes.</summary>
    void Blank(Vector3 at, Vector3 size)
    {
        int part = mesh.VertexCount;
        // The lower half narrows towards the chin, to .775 of the width at d.Y = -.5. Limiting z
        // to -.25 makes the back nearly flat. The shade rises from .8 at the chin to 1.02 at the
        // top.
        Round(7, 3, d => at + new Vector3(d.X * (d.Y < 0 ? 1 + d.Y * .45f : 1), d.Y, MathF.Max(d.Z, -.25f)) * size,
            d => Mask.Pale * Lerp(.8f, 1.02f, (d.Y + 1) / 2));
        mesh.Smooth(part, 50);
    }

    void Head()
    {
        mesh.Bind = To("head");
        int skull = mesh.VertexCount;
        mesh.Ball(new(0, 3.78f, .26f), new(.50f, .52f, .50f), 1, Deep);
        mesh.Smooth(skull, 180);
        // Noted after the skull is done, so that the repainting below reaches only the mask.
        int face = mesh.VertexCount;
        new Mask
        {
            Center = new(0, 3.74f, .56f), Size = new(.56f, .66f, .34f), Marks = Teal, Fire = Hex(0xFFB23A), Chin = .62f, Brow = 1.02f, EyeHeight = .10f,
            EyeSize = 1.05f, Tilt = 6, Angry = false,
        }.Carve(mesh);
        // Only one half of the mask is painted.
        mesh.Each(face, (ref Vertex v) =>
        {
            // Finds the painted marks by their exact colour, so this must name the same colour as
            // Marks above. The marks stay on the +x side, which is the side of the "r_" bones.
            if (v.Color == Teal && v.Position.X < 0)
                v.Color = Mask.Pale * .84f;
        });
        int hat = mesh.VertexCount;
        mesh.Crisp = true;
        (float Y, float R, float Z, Vector3 Color)[] pipe =
        [
            (4.16f, .66f, .28f, Iron), (4.22f, .68f, .28f, Iron * 1.2f), (4.27f, .44f, .27f, GreenDark), (4.36f, .42f, .26f, Coral),
                (4.50f, .42f, .24f, GreenDark), (4.80f, .43f, .16f, Green),
            (5.06f, .46f, .06f, Green * 1.1f), (5.08f, .53f, .05f, Iron * 1.2f), (5.18f, .53f, .02f, Iron),
                (5.18f, .40f, .02f, Iron * .5f),
                (5.08f, .36f, .05f, Iron * .5f),
        ];
        // The rows climb the outside of the pipe, cross the rim at 5.18 and go back down inside to
        // 5.08. This gives the pipe an inner wall, and the flat glowing gem below fills the
        // opening at that depth.
        mesh.Loft([.. pipe.Select(p => Ring(new(0, p.Y, p.Z), p.R, p.R, 10))], [.. pipe.Select(p => p.Color)], true, false);
        mesh.Crisp = false;
        mesh.Smooth(hat, 35);
        mesh.Glow = 1;
        mesh.Gem(new(0, 5.08f, .05f), new(.33f, .05f, .33f), Hex(0xFF8A3A), Hex(0xFFC86A), Hex(0xFF8A3A));
        mesh.Glow = 0;
        // a pencil behind his ear
        int pencil = mesh.VertexCount;
        mesh.Crisp = true;
        // The thickness stays at .085 up to the fourth point and then falls to .03 and .004, which
        // makes the sharpened point. The colours change at the same points, from pale wood to
        // iron.
        mesh.Tube([new(.60f, 3.92f, -.52f), new(.63f, 3.99f, -.30f), new(.64f, 4.02f, -.22f), new(.72f, 4.16f, .92f),
            new(.74f, 4.20f, 1.12f),
            new(.75f, 4.22f, 1.22f)], [.085f, .085f, .085f, .085f, .03f, .004f], 6,
            [CoralLight, Gold, Hex(0xF2C14E), Mask.Pale, Iron, Iron]);
        mesh.Crisp = false;
        mesh.Smooth(pencil, 35);
        foreach (int side in MeshBuilder.Signs)
        {
            // a moustache of wire
            HairLock.Add(mesh, [new(side * .04f, 3.50f, .92f), new(side * .26f, 3.44f, .96f), new(side * .52f, 3.50f, .86f),
                new(side * .66f, 3.66f, .78f)], .10f, .06f, Copper, Bright, new(0, -1.44f + 1, 1));
        }
    }

    void Leg(int side)
    {
        mesh.Bind = To(side > 0 ? "r_leg" : "l_leg");
        int part = mesh.VertexCount;
        float x = side * .62f;
        mesh.Crisp = true;
        // Boot and leg are one piece on one bone. The top ring at 1.30 lies well inside the body,
        // whose lowest row is at .80, so no gap opens at the hip when the leg swings.
        mesh.Loft(
            [
                Ring(new(x, 0, .16f), .45f, .63f, 9, 2.6f), Ring(new(x, .20f, .16f), .46f, .64f, 9, 2.6f),
                Ring(new(x, .56f, 0), .34f, .36f, 9), Ring(new(x, .60f, 0), .40f, .42f, 9), Ring(new(x, .76f, 0), .40f, .42f, 9),
                    Ring(new(x * .96f, 1.30f, 0), .36f, .40f, 9),
            ],
            [Iron * .8f, Iron, Deep, Copper, Deep, Deep]);
        mesh.Crisp = false;
        mesh.Smooth(part, 35);
    }

    void Arm(int side)
    {
        string name = side > 0 ? "r_" : "l_";
        // Mirrors x, so that one set of coordinates serves both arms.
        Vector3 P(float x, float y, float z) => new(side * x, y, z);
        mesh.Bind = To(name + "arm");
        int part = mesh.VertexCount;
        mesh.Blob(1, d => P(1.36f, 2.92f, 0) + d * new Vector3(.50f, .46f, .52f), d => d.Y > .1f ? Green * 1.06f : GreenDark);
        mesh.Smooth(part, 40);
        part = mesh.VertexCount;
        mesh.Tube([P(1.40f, 2.80f, 0), P(1.54f, 2.34f, 0), P(1.62f, 1.96f, .02f)], [.30f, .27f, .24f], 8, [Deep, Copper, Copper * .9f]);
        mesh.Smooth(part, 40);
        mesh.Bind = To(name + "fore");
        part = mesh.VertexCount;
        // A golden cuff hides the elbow. It starts above the lower end of the upper arm, 2.10
        // against 1.96, and bulges to .33 over the arm's .24, so the joint stays covered when the
        // forearm turns.
        mesh.Tube([P(1.60f, 2.10f, 0), P(1.64f, 1.94f, .02f), P(1.68f, 1.78f, .04f)], [.25f, .33f, .26f], 8,
            [Gold, Gold * .9f, Gold * .8f]);
        mesh.Smooth(part, 40);
        part = mesh.VertexCount;
        mesh.Crisp = true;
        mesh.Tube([P(1.65f, 1.88f, .03f), P(1.70f, 1.48f, .08f), P(1.73f, 1.20f, .13f), P(1.735f, 1.14f, .14f)], [.25f, .36f, .44f, .40f],
            9,
            [Copper, Copper * 1.06f, Bright, Bright], true, true);
        mesh.Crisp = false;
        mesh.Smooth(part, 35);
        part = mesh.VertexCount;
        // The fist is centred at height .96 and x = 1.74. Ladle and Hammer repeat these numbers
        // for their grips, so they must be changed together.
        mesh.Blob(1, d => P(1.74f, .96f, .20f) + d * new Vector3(.27f, .29f, .31f), d => Plum * (1 + .16f * d.Y));
        mesh.Tube([P(1.60f, 1.04f, .34f), P(1.56f, .94f, .54f), P(1.64f, .86f, .62f)], [.11f, .11f, .07f], 6,
            [Plum, Plum * 1.1f, Plum * 1.1f]);
        mesh.Smooth(part, 60);
    }

    void Ladle()
    {
        mesh.Bind = To("ladle");
        Vector3 hand = new(1.74f, .96f, .38f);
        int shaft = mesh.VertexCount;
        mesh.Tube([hand + new Vector3(0, -.72f, 0), hand + new Vector3(0, 1.2f, .02f), hand + new Vector3(0, 3.0f, .04f),
            hand + new Vector3(0, 3.28f, .16f)], [.08f, .08f, .07f, .06f], 5, [Iron, WoodLight, Wood, Iron]);
        mesh.Smooth(shaft, 60);
        // The bowl sits in front of the shaft. Its radius of .60 reaches back past the shaft's
        // end, .50 away, so the two stay joined. The last rows turn inwards and down to give the
        // rim a thickness.
        var bowl = hand + new Vector3(0, 3.16f, .66f);
        int part = mesh.VertexCount;
        (float Y, float R, Vector3 Color)[] rows = [(-.46f, .16f, Deep), (-.36f, .40f, Copper * .9f), (-.08f, .58f, Copper),
            (.10f, .60f, Bright),
            (.12f, .50f, Deep), (.02f, .49f, Deep)];
        mesh.Loft([.. rows.Select(r => Ring(bowl + new Vector3(0, r.Y, 0), r.R, r.R, 10))], [.. rows.Select(r => r.Color)], true, false);
        mesh.Smooth(part, 40);
        mesh.Glow = 1;
        int metal = mesh.VertexCount;
        for (int i = 0; i < 10; i++)
        {
            // The metal is a low dome of ten triangles. Its edge at radius .54 lies over the rim,
            // between .50 and .60, so no gap shows. Rim(10) is at 360 degrees and meets Rim(0).
            Vector3 Rim(int k) => bowl + new Vector3(0, .115f, 0) + Direction(k * 36, 0) * .54f;
            mesh.Triangle(bowl + new Vector3(0, .27f, 0), Rim(i), Rim(i + 1), Hex(0xFFF0B0), Hex(0xFF9A3A), Hex(0xFF9A3A));
        }
        mesh.FaceTowards(metal, Vector3.UnitY);
        foreach (float yaw in new[] { 30f, 200f })
        {
            var d = Direction(yaw, 0);
            // Two drops run over the rim. The one at 200 degrees hangs lower, .24 below the bowl's
            // centre against about .14 for the one at 30.
            HairLock.Add(mesh, [bowl + d * .56f + new Vector3(0, .13f, 0), bowl + d * .63f,
                bowl + d * .60f - new Vector3(0, .12f + yaw * .0006f, 0)],
                .09f, .03f, Hex(0xFFD27A), Hex(0xFF8A3A), d * 9);
        }
        mesh.Smooth(metal, 60);
        mesh.Glow = 0;
    }

    void Hammer()
    {
        mesh.Bind = To("hammer");
        Vector3 hand = new(-1.74f, .96f, .38f);
        int part = mesh.VertexCount;
        mesh.Tube([hand + new Vector3(0, 0, -.60f), hand + new Vector3(0, 0, 1.5f)], [.085f, .075f], 5, [Wood, WoodLight]);
        mesh.Smooth(part, 60);
        part = mesh.VertexCount;
        // The shaft lies along z and the head stands upright across it. The shaft ends at 1.5,
        // only .05 past the head's centre and so inside its waist of .27. Both ends of the head
        // widen to .36 as striking faces.
        var head = hand + new Vector3(0, 0, 1.45f);
        mesh.Crisp = true;
        mesh.Tube([head + new Vector3(0, -.66f, 0), head + new Vector3(0, -.60f, 0), head + new Vector3(0, -.34f, 0),
            head + new Vector3(0, -.26f, 0), head + new Vector3(0, .26f, 0), head + new Vector3(0, .34f, 0),
                head + new Vector3(0, .60f, 0),
            head + new Vector3(0, .66f, 0)],
            [.30f, .36f, .36f, .27f, .27f, .36f, .36f, .30f], 7, [Iron * 1.1f, Iron * 1.4f, Coral, Iron, Coral, Iron * 1.4f, Iron * 1.1f,
                Iron]);
        mesh.Crisp = false;
        mesh.Smooth(part, 30);
    }
}
