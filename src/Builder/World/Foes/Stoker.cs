/*
 * Builds the boiler-shaped boss as a single mesh in the pose of rest, one part per method. Build
 * runs the methods on one shared mesh and returns it. Bones are chosen by setting mesh.Bind before
 * geometry is added, and Glow and Crisp are switched on and off around the shapes that need them.
 * Some parts depend on each other's numbers: Arm, Shovel and Glove share the positions of the
 * hands, the hair stands in the rim of the pot, and the lid rests on the last fold of the bellows.
 * Move such parts together.
 */
namespace Ardo.Builder.World;

/// <summary>The boss "Stoker": long arms, a bellows on his back, an oven glove on the left hand, a shovel in the right one, and burning hair.</summary>
public sealed class Stoker(CreatureRig creature) : BossBody(creature)
{
    static readonly Vector3 Soot = Hex(0x3A3046);
    static readonly Vector3 Black = Hex(0x53455E);
    static readonly Vector3 Rim = Hex(0xB07A66);
    static readonly Vector3 Copper = Hex(0x8E5A50);
    static readonly Vector3 Leather = Hex(0x7A4A3C);
    static readonly Vector3 Steel = Hex(0x98A2B4);
    static readonly Vector3 White = Hex(0xFFFDF0);
    static readonly Vector3 Flame = Hex(0xFFD27A);

    /// <summary>
    /// Arm leaves the left hand out and Glove supplies it, while Shovel is placed in the right hand
    /// that Arm makes. The calls must stay paired, though their order affects only the order of the
    /// vertices.
    /// </summary>
    public static MeshBuilder Build(CreatureRig creature)
    {
        var stoker = new Stoker(creature);
        stoker.Body();
        stoker.Bellows();
        stoker.Head();
        stoker.Hair();
        foreach (int side in MeshBuilder.Signs)
        {
            stoker.Leg(side);
            stoker.Arm(side);
        }
        stoker.Shovel();
        stoker.Glove();
        return stoker.mesh;
    }

    /// <summary>Adds the body of boiler plates, narrow at the belt and wide above, with glowing gaps.</summary>
    void Body()
    {
        (float Y, float X, float Z, float At, Vector3 Color)[] rows =
        [
            (1.02f, .72f, .62f, -.04f, Soot), (1.16f, .86f, .74f, -.04f, Leather), (1.42f, .90f, .78f, -.02f, Rim), (1.48f, .90f, .78f, -.02f, Soot),
            (1.92f, 1.10f, .92f, .06f, Black),
            (2.40f, 1.38f, 1.06f, .16f, Black * 1.1f), (2.86f, 1.56f, 1.12f, .24f, Copper), (3.22f, 1.46f, 1.02f, .26f, Copper * 1.1f),
            (3.50f, 1.06f, .80f, .28f, Soot), (3.62f, .60f, .56f, .34f, Soot),
        ];
        int part = mesh.VertexCount;
        mesh.Crisp = true;
        // The callback picks the bone ring by ring. The rings up to 1.42 follow "body" and those
        // from 1.48 follow "chest", so the whole bend of the waist falls into the narrow band
        // between them. The turn of half a step, pi / 14, puts a flat plate instead of an edge at
        // angle 0.
        mesh.Loft([.. rows.Select(r => Ring(new(0, r.Y, r.At), r.X, r.Z, 14, 2.5f, MathF.PI / 14))], [.. rows.Select(r => r.Color)], true, true,
            i => mesh.Bind = To(rows[i].Y < 1.45f ? "body" : "chest"));
        mesh.Crisp = false;
        // Shades the plates alternately by their angle. Adding 2 turns keeps the number positive,
        // so the remainder is never -1. A plate at 51.4 degrees gives (1/7 + 2) * 14 + .5 = 30.5,
        // rounded down to 30, which is even and takes the darker .94.
        PaintFaces(part,
            (middle, color) => color * ((int)MathF.Floor((MathF.Atan2(middle.Z, middle.X) / MathF.Tau + 2) * 14 + .5f) % 2 == 0 ? .94f : 1.05f));
        mesh.Smooth(part, 24);
        mesh.Bind = To("chest");
        // The grate in his belly, with five glowing slots.
        Vector3 P(float x, float y, float lift) => new(x, y, Lerp(.88f, 1.30f, (y - 1.5f) / 1.4f) + lift - .26f * x * x);
        for (int i = -2; i <= 2; i++)
        {
            // The ends close in with the square of i, which rounds the grate: the middle slot runs
            // from 1.72 to 2.62, the outermost ones from 1.92 to 2.34.
            float x = i * .27f, low = 1.72f + .05f * i * i, high = 2.62f - .07f * i * i;
            int slot = mesh.VertexCount;
            mesh.Glow = 1;
            mesh.Quad(P(x - .075f, low, .05f), P(x + .075f, low, .05f), P(x + .085f, high, .05f), P(x - .085f, high, .05f), Flame, Flame, White, White);
            mesh.Triangle(P(x - .085f, high, .05f), P(x + .085f, high, .05f), P(x, high + .12f, .05f), White);
            mesh.Glow = 0;
            mesh.FaceTowards(slot, Vector3.UnitZ);
            mesh.Smooth(slot, 20);
        }
        // The bars stand halfway between the slots, which are .27 apart, and outside the last
        // ones. Their ends shift with the square of x, so they meet the curved rails below.
        foreach (float x in new[] { -.68f, -.405f, -.135f, .135f, .405f, .68f })
        {
            int bar = mesh.VertexCount;
            mesh.Tube([P(x, 1.62f + .1f * x * x, .04f), P(x, 2.2f, .12f), P(x, 2.80f - .26f * x * x, .04f)], [.065f, .07f, .065f], 5, [Rim, Rim * 1.15f, Rim]);
            mesh.Smooth(bar, 50);
        }
        foreach (float y in new[] { 1.60f, 2.80f })
        {
            int rail = mesh.VertexCount;
            // The ends of the upper rail drop by .18 and those of the lower one rise by .09, as i
            // runs from -3 to 3. So the two rails bend towards each other around the slots.
            Vector3[] path = [.. Enumerable.Range(-3, 7).Select(i => P(i * .26f, y - (y > 2 ? .1f : -.05f) * i * i * .2f, .06f))];
            mesh.Tube(path, [.. path.Select(_ => .095f)], 6, [.. path.Select(_ => Rim * 1.1f)]);
            mesh.Smooth(rail, 50);
        }
        Towel();
    }

    /// <summary>Adds a knotted towel as a scarf.</summary>
    void Towel()
    {
        int part = mesh.VertexCount;
        // Thirteen points for twelve steps: the last one repeats the first, which closes the loop
        // without end caps. The cosine puts the front lower than the back, 3.34 against 3.66, so
        // the towel hangs to the knot. No bone is set here; the towel uses the "chest" that Body
        // has set.
        Vector3[] path = [.. Enumerable.Range(0, 13).Select(i => i * MathF.Tau / 12)
            .Select(a => new Vector3(MathF.Sin(a) * .86f, 3.50f - .16f * MathF.Cos(a), .44f + MathF.Cos(a) * .78f))];
        mesh.Tube(path, [.. path.Select(_ => .25f)], 7, [.. path.Select((_, i) => i % 2 == 0 ? Coral : Coral * .9f)], false, false, Vector3.UnitY);
        mesh.Blob(1, d => new Vector3(.34f, 3.26f, 1.34f) + d * new Vector3(.24f, .2f, .2f), _ => Coral * 1.06f);
        mesh.Smooth(part, 60);
        foreach (var (x, low, wide) in new[] { (.22f, 2.62f, .22f), (.62f, 2.78f, .18f) })
        {
            int end = mesh.VertexCount;
            // Gives a point of a hanging end from s, the place across it, and the height y. Both
            // the sideways drift from the knot and the width grow with the drop below 3.26, so the
            // two ends spread apart. The ivory hem uses the same function and therefore continues
            // the edges of the cloth.
            Vector3 A(float s, float y) => new(.34f + (x - .34f) * (3.26f - y) * 1.6f + s * wide * (.6f + (3.26f - y)), y, 1.46f + (3.26f - y) * .12f);
            Trim.Slab(mesh, [A(-.5f, 3.2f), A(.5f, 3.2f), A(.5f, low + .2f), A(-.5f, low + .2f)], Vector3.UnitZ, .05f, Coral);
            Trim.Slab(mesh, [A(-.5f, low + .2f), A(.5f, low + .2f), A(.5f, low), A(-.5f, low)], Vector3.UnitZ, .055f, Ivory);
            mesh.Smooth(end, 25);
        }
    }

    /// <summary>Adds the bellows on his back. The bellows rise before he attacks.</summary>
    void Bellows()
    {
        mesh.Bind = To("bellows");
        int part = mesh.VertexCount;
        mesh.Crisp = true;
        const int Pleats = 5;
        var rings = new List<Vector3[]>();
        var colors = new List<Vector3>();
        for (int i = 0; i <= Pleats * 2; i++)
        {
            // Even rings are narrow and odd ones wide, which makes the folds. With i running to
            // twice the number of pleats, the first and last rings are both narrow.
            float r = i % 2 == 0 ? .66f : .92f;
            rings.Add(Ring(new(0, 2.96f + i * .115f, -1.22f - i * .035f), r * 1.12f, r * .82f, 10));
            colors.Add(i % 2 == 0 ? Leather * .62f : Leather * 1.15f);
        }
        mesh.Loft(rings, colors, false, false);
        mesh.Crisp = false;
        mesh.Smooth(part, 12);
        int lid = mesh.VertexCount;
        // Each pleat is two steps of .115, so this is the height of the last ring, 4.11. The lid
        // follows a change of Pleats in height only: its depth is written out to match the last
        // ring at -1.57 and has to be adjusted by hand.
        float top = 2.96f + Pleats * .23f;
        mesh.Loft([Ring(new(0, top, -1.56f), 1.1f, .82f, 12), Ring(new(0, top + .16f, -1.57f), 1.12f, .84f, 12),
            Ring(new(0, top + .2f, -1.57f), .9f, .66f, 12)], [Wood, WoodLight, WoodLight * 1.1f]);
        mesh.Smooth(lid, 30);
        Plumbing.Valve(mesh, new(0, top + .42f, -1.57f), Vector3.UnitY, .36f, Coral, Rim);
        // The seat and the hoses belong to the chest, so they stay in place while the folds, lid
        // and valve move with "bellows". The seat reaches up to 2.98, just over the lowest fold at
        // 2.96, and covers the joint.
        mesh.Bind = To("chest");
        int seat = mesh.VertexCount;
        mesh.Loft([Ring(new(0, 2.70f, -1.14f), .9f, .66f, 12), Ring(new(0, 2.98f, -1.2f), 1.12f, .82f, 12)], [Wood * .8f, WoodLight]);
        mesh.Smooth(seat, 30);
        foreach (int side in MeshBuilder.Signs)
        {
            int hose = mesh.VertexCount;
            mesh.Tube([new(side * .8f, 2.9f, -.95f), new(side * 1.12f, 3.45f, -.6f), new(side * .9f, 3.85f, -.05f), new(side * .45f, 3.9f, .42f)],
                [.15f, .15f, .15f, .13f], 6, [Rim, Copper, Copper, Rim]);
            mesh.Smooth(hose, 50);
        }
    }

    /// <summary>Adds the head: a pot with a mask in front.</summary>
    void Head()
    {
        mesh.Bind = To("head");
        int pot = mesh.VertexCount;
        mesh.Crisp = true;
        (float Y, float R, Vector3 Color)[] rows = [(3.46f, .44f, Soot), (3.62f, .70f, Soot), (4.00f, .84f, Black), (4.42f, .80f, Black * 1.1f),
            (4.56f, .72f, Rim), (4.70f, .82f, Rim * 1.1f), (4.76f, .70f, Soot)];
        mesh.Loft([.. rows.Select(r => Ring(new(0, r.Y, .78f), r.R, r.R, 11))], [.. rows.Select(r => r.Color)], true, true);
        mesh.Crisp = false;
        mesh.Smooth(pot, 32);
        new Mask
        {
            Center = new(0, 4.06f, 1.26f), Size = new(.76f, .84f, .44f), Marks = Coral, Fire = Hex(0xFFF6C8), Chin = .60f, Brow = 1.04f, EyeHeight = .08f,
            EyeSize = 1.16f, Tilt = 8,
        }.Carve(mesh);
        foreach (int side in MeshBuilder.Signs)
        {
            int ear = mesh.VertexCount;
            // Both ends of the handle lie inside the wall of the pot, so that no gap shows where
            // they join.
            mesh.Tube([new(side * .76f, 4.1f, .74f), new(side * 1.08f, 4.18f, .72f), new(side * 1.1f, 4.46f, .72f), new(side * .8f, 4.48f, .74f)],
                [.06f, .07f, .07f, .06f], 5, [Rim, Rim, Rim, Rim]);
            mesh.Smooth(ear, 60);
        }
    }

    void Hair()
    {
        mesh.Bind = To("flame");
        mesh.Glow = 1;
        (float X, float Z, float High, float Lean)[] locks = [(0, .80f, 1.5f, -.25f), (-.26f, .92f, 1.0f, .1f), (.26f, .90f, 1.15f, .05f),
            (-.30f, .58f, .95f, -.45f), (.30f, .56f, .85f, -.5f), (0, 1.08f, .72f, .25f), (0, .46f, 1.05f, -.7f)];
        foreach (var (x, z, high, lean) in locks)
        {
            // The roots are at 4.6, below the top of the pot at 4.76, which hides the lower ends
            // of the locks. Widening x by 1.15 spreads the roots over the opening.
            var foot = new Vector3(x * 1.15f, 4.6f, z);
            // Gives the middle of the lock: just over half its height, but only about a third of
            // its lean, so the flame rises first and then curls over. A negative lean points
            // backwards.
            var bend = new Vector3(x * .6f, high * .55f, lean * .35f);
            int part = mesh.VertexCount;
            mesh.Tube([foot, foot + bend * .45f + new Vector3(x * .3f, 0, 0), foot + bend + new Vector3(-x * .1f, 0, 0),
                foot + new Vector3(x * .25f, high, lean)], [.20f, .25f, .15f, .005f], 6,
                [White, White, Hex(0xFFF2BE), Flame], true, false);
            mesh.Smooth(part, 70);
        }
        mesh.Glow = 0;
    }

    void Leg(int side)
    {
        mesh.Bind = To(side > 0 ? "r_leg" : "l_leg");
        float x = side * .56f;
        int part = mesh.VertexCount;
        mesh.Crisp = true;
        mesh.Loft(
            [
                Ring(new(x, 0, .22f), .40f, .66f, 9, 2.4f), Ring(new(x, .24f, .24f), .42f, .68f, 9, 2.4f), Ring(new(x, .42f, .06f), .34f, .42f, 9),
                Ring(new(x, .50f, 0), .30f, .32f, 9), Ring(new(x * .96f, 1.24f, 0), .40f, .42f, 9),
            ],
            [WoodDark, WoodLight, Wood, Soot, Soot]);
        mesh.Crisp = false;
        mesh.Smooth(part, 35);
    }

    /// <summary>Adds an arm with a round shoulder and a forearm that widens towards the hand.</summary>
    void Arm(int side)
    {
        string name = side > 0 ? "r_" : "l_";
        Vector3 P(float x, float y, float z) => new(side * x, y, z);
        mesh.Bind = To(name + "arm");
        int part = mesh.VertexCount;
        mesh.Blob(1, d => P(1.66f, 3.12f, .22f) + d * new Vector3(.62f, .58f, .62f), d => d.Y > .2f ? Rim : Copper);
        mesh.Smooth(part, 40);
        part = mesh.VertexCount;
        mesh.Tube([P(1.78f, 2.9f, .22f), P(2.02f, 2.40f, .24f), P(2.12f, 1.98f, .30f)], [.34f, .30f, .26f], 8, [Soot, Black, Soot]);
        mesh.Smooth(part, 40);
        mesh.Bind = To(name + "fore");
        part = mesh.VertexCount;
        mesh.Crisp = true;
        // The forearm starts at 2.14, above the end of the upper arm at 1.98. The overlap fills
        // the elbow, because the two tubes follow different bones.
        mesh.Tube([P(2.11f, 2.14f, .28f), P(2.14f, 1.94f, .32f), P(2.16f, 1.88f, .34f), P(2.22f, 1.36f, .48f), P(2.24f, 1.06f, .58f), P(2.245f, .96f, .61f)],
            [.30f, .40f, .30f, .42f, .52f, .46f], 9,
            [Rim, Rim, Black, Black * 1.1f, Rim, Soot]);
        mesh.Crisp = false;
        mesh.Smooth(part, 35);
        // The left hand is the glove, which Glove adds on the same bone, so only the right arm
        // gets a bare fist.
        if (side < 0)
            return;
        part = mesh.VertexCount;
        mesh.Blob(1, d => P(2.26f, .76f, .70f) + d * new Vector3(.34f, .32f, .36f), d => Leather * (1 + .16f * d.Y));
        mesh.Smooth(part, 60);
    }

    /// <summary>Adds the shovel with glowing coals on its blade.</summary>
    void Shovel()
    {
        mesh.Bind = To("shovel");
        // Measures from the centre of the right fist, the same point that Arm uses for it. If the
        // hand moves, this must move with it, or the handle leaves the grip.
        Vector3 P(float x, float y, float z) => new(2.26f + x, .76f + y, .70f + z);
        int part = mesh.VertexCount;
        mesh.Tube([P(0, .1f, -1.7f), P(0, 0, 0), P(0, -.12f, 1.5f)], [.085f, .09f, .10f], 6, [Wood, WoodLight, Wood]);
        mesh.Rod(P(-.3f, .1f, -1.74f), P(.3f, .1f, -1.74f), .09f, 6, Coral);
        mesh.Smooth(part, 60);
        int blade = mesh.VertexCount;
        Vector3[] Outline(float grow, float up) =>
            [P(-.34f * grow, up, 1.38f), P(-.74f * grow, up + .1f, 1.62f), P(-.78f * grow, up + .12f, 2.9f), P(0, up, 3.12f), P(.78f * grow, up + .12f, 2.9f),
                P(.74f * grow, up + .1f, 1.62f), P(.34f * grow, up, 1.38f)];
        var (low, high) = (Outline(1, -.24f), Outline(1.02f, -.14f));
        for (int i = 0; i < 7; i++)
        {
            // The remainder joins the last corner back to the first, so the seven steps close the
            // upper fan, the lower fan and the edge between them.
            var (a, b) = (i, (i + 1) % 7);
            mesh.Triangle(P(0, -.18f, 2.2f), high[a], high[b], Steel);
            mesh.Triangle(P(0, -.30f, 2.2f), low[a], low[b], Steel * .6f);
            mesh.Quad(low[a], low[b], high[b], high[a], Steel * 1.25f);
        }
        mesh.FaceTowards(blade, p => new Vector3(0, p.Y > P(0, -.205f, 0).Y ? 1 : -1, 0) + (p - P(0, -.2f, 2.2f)) * .2f);
        // the raised sides of the blade
        foreach (int side in MeshBuilder.Signs)
        {
            mesh.Quad(P(side * .74f, -.06f, 1.62f), P(side * .78f, -.04f, 2.9f), P(side * .9f, .24f, 2.8f), P(side * .86f, .22f, 1.7f), Steel * 1.1f);
            // Repeats the raised side in the opposite winding and about .01 away, so it can be
            // seen from both sides without the two sheets lying in one plane. These quads come
            // after FaceTowards, which would otherwise turn the pair the same way.
            mesh.Quad(P(side * .86f, .22f, 1.7f), P(side * .9f, .24f, 2.8f), P(side * .79f, -.05f, 2.9f), P(side * .75f, -.07f, 1.62f), Steel * .7f);
        }
        mesh.Smooth(blade, 24);
        mesh.Glow = 1;
        int coals = mesh.VertexCount;
        for (int i = 0; i < 7; i++)
        {
            float size = .19f + .09f * Noise.Cell(i, 2);
            // The whole-number division i / 3 gives the row and i % 3 the column, so coals 0 to 5
            // fill two rows and coal 6 starts a third. Coal 4, in the middle of the second row, is
            // raised by .2 to form a heap.
            mesh.Blob(0, d => P((i % 3 - 1) * .42f, .02f + (i == 4 ? .2f : 0), 1.94f + i / 3 * .36f) + d * new Vector3(size, size * .8f, size),
                d => Mix(Hex(0xFF9A3A), White, Clamp01(d.Y + .55f)));
        }
        mesh.Smooth(coals, 20);
        mesh.Glow = 0;
    }

    void Glove()
    {
        mesh.Bind = To("l_fore");
        // Measures from a point near the end of the left forearm. The cuff begins at a height of
        // 1.12, above the forearm's end at .96, and so hides the wrist.
        Vector3 P(float x, float y, float z) => new(-2.26f + x, .70f + y, .70f + z);
        int part = mesh.VertexCount;
        mesh.Crisp = true;
        mesh.Loft([Ring(P(0, .42f, -.1f), .56f, .56f, 10), Ring(P(0, .22f, -.05f), .62f, .62f, 10), Ring(P(0, .14f, 0), .54f, .56f, 10)],
            [Ivory, Ivory * .95f, Coral], false, false);
        mesh.Crisp = false;
        mesh.Blob(2, d => P(0, -.16f, .06f) + d * new Vector3(.58f, .52f, .66f), d => Coral * (1 + .14f * d.Y));
        mesh.Blob(1, d => P(.52f, -.02f, .34f) + d * new Vector3(.24f, .26f, .34f), d => Coral * (1.04f + .14f * d.Y));
        mesh.Smooth(part, 60);
        for (int i = 0; i < 5; i++)
        {
            float a = (i - 2) * 34 * Degree;
            var outwards = new Vector3(MathF.Sin(a), .1f, MathF.Cos(a));
            // Five marks 34 degrees apart, from -68 to 68, around the front of the mitten. Their
            // distances of .60 and .68 are slightly more than its half sizes of .58 and .66, which
            // keeps them from sinking into the cloth.
            var at = P(0, -.12f, .06f) + outwards * new Vector3(.60f, .5f, .68f);
            var side = Unit(Vector3.Cross(Vector3.UnitY, outwards));
            int mark = mesh.VertexCount;
            mesh.Quad(at - side * .11f, at + new Vector3(0, .15f, 0), at + side * .11f, at - new Vector3(0, .15f, 0), i % 2 == 0 ? Ivory : Gold);
            mesh.FaceTowards(mark, outwards);
            mesh.Smooth(mark, 20);
        }
        int loop = mesh.VertexCount;
        mesh.Tube([P(-.52f, .34f, -.2f), P(-.78f, .44f, -.2f), P(-.8f, .66f, -.2f), P(-.56f, .56f, -.2f)], [.04f, .045f, .045f, .04f], 5,
            [Ivory, Ivory, Ivory, Ivory]);
        mesh.Smooth(loop, 60);
    }
}
