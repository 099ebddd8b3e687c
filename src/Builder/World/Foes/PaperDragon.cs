/*
 * Builds the mesh of a long paper dragon hanging from a wooden cross, with z running from the tail
 * (negative) to the head (positive). Build creates one instance and calls its part methods, which
 * add to the same mesh. The Hoops table shapes the body, and the combs and the outward direction
 * of the paper are read from it too. Bind and Glow are running state on the mesh: a part method
 * sets the bone it needs, while the helpers Ribbon and Teeth take over whatever their caller has
 * set. Body is the exception, since it overwrites the weights of its vertices ring by ring.
 */
namespace Ardo.Builder.World;

/// <summary>
/// The boss "Paper dragon": a parade dragon made of paper and hoops, carried by three apprentices whose feet show below it, and moved by strings.
/// </summary>
public sealed class PaperDragon(CreatureRig creature) : BossBody(creature)
{
    static readonly Vector3 Paper = Hex(0xFFF0D2);
    static readonly Vector3 Shade = Hex(0xE8C69C);
    static readonly Vector3 Red = Hex(0xD9503C);
    static readonly Vector3 Deep = Hex(0x9A3448);
    static readonly Vector3 Blue = Hex(0x2E8C88);

    /// <summary>
    /// The order matters: At pairs these bones by index with its list of middles.
    /// </summary>
    static readonly string[] Back = ["neck", "front", "middle", "rear", "tail"];

    /// <summary>Hoops of the body from neck to tail: position along z, height, and radius.</summary>
    static readonly (float Z, float Y, float R)[] Hoops =
    [
        (2.55f, 3.42f, .52f), (2.05f, 3.22f, .66f), (1.55f, 2.92f, .80f), (1.0f, 2.62f, .94f), (.4f, 2.44f, 1.02f), (-.2f, 2.36f, 1.04f),
        (-.8f, 2.40f, 1.0f), (-1.4f, 2.50f, .94f),
        (-2.0f, 2.54f, .86f), (-2.6f, 2.46f, .76f), (-3.2f, 2.36f, .62f), (-3.75f, 2.40f, .48f), (-4.25f, 2.58f, .34f), (-4.65f, 2.86f, .20f),
    ];

    public static MeshBuilder Build(CreatureRig creature)
    {
        var dragon = new PaperDragon(creature);
        dragon.Body();
        dragon.Combs();
        dragon.Tail();
        dragon.Head();
        dragon.Jaw();
        dragon.Streamers();
        foreach (int side in MeshBuilder.Signs)
        {
            dragon.Fan(side);
            for (int i = 0; i < 3; i++)
                dragon.Apprentice(side, i);
        }
        dragon.Strings();
        return dragon.mesh;
    }

    /// <summary>Returns the bone weights of a hoop at z. A hoop between two bones of the back follows both.</summary>
    BoneWeights At(float z)
    {
        // These are the z positions at which the bones of Back have full weight, falling like the
        // hoops. Between two of them the share runs from 1 at the first to 0 at the second: z =
        // 1.55 lies between neck (2.4) and front (1.1) and gives .45 / 1.3, about .35.
        float[] middles = [2.4f, 1.1f, -.5f, -2.1f, -3.9f];
        for (int i = 0; i + 1 < middles.Length; i++)
        {
            if (z <= middles[i] && z > middles[i + 1])
                return new(Bone(Back[i]), Bone(Back[i + 1]), Clamp01((z - middles[i + 1]) / (middles[i] - middles[i + 1])));
        }
        // Here z is above 2.4 or at most -3.9, so its sign is enough to pick the end bone.
        return To(z > 0 ? "neck" : "tail");
    }

    /// <summary>Adds the body, a pleated paper tube with painted scales and a light inside.</summary>
    void Body()
    {
        const int Around = 12;
        // Hoops and the rings between them alternate, which makes 27 rings from 14 hoops. A ring
        // between has the mean position of its neighbours but .86 of their mean radius, which
        // pulls the paper in as a pleat: between .52 and .66 it is about .51.
        var rings = new List<(Vector3[] Ring, BoneWeights Bind, bool Hoop)>();
        for (int i = 0; i < Hoops.Length; i++)
        {
            var (z, y, r) = Hoops[i];
            rings.Add((Round(z, y, r), At(z), true));
            if (i + 1 < Hoops.Length)
            {
                var next = Hoops[i + 1];
                rings.Add((Round((z + next.Z) / 2, (y + next.Y) / 2, (r + next.R) / 2 * .86f), At((z + next.Z) / 2), false));
            }
        }
        int part = mesh.VertexCount;
        for (int i = 0; i + 1 < rings.Count; i++)
        {
            for (int k = 0; k < Around; k++)
            {
                int l = (k + 1) % Around;
                // This is the sine at the middle of the quad, from -1 at the belly to 1 at the
                // back. With 12 quads around, k = 7 to 10 fall below -.35 and stay plain, and k =
                // 2 and 3 exceed .8. Dividing i by 2 below gives both strips between two hoops the
                // same scale.
                float up = MathF.Sin((k + .5f) * MathF.Tau / Around);
                // Painted scales on the back, plain paper on the belly.
                var color = up < -.35f ? Paper : (i / 2 + k) % 2 == 0 ? Red : up > .8f ? Gold : Mix(Red, CoralLight, .55f);
                float fold = rings[i].Hoop ? 1.05f : .86f;
                int quad = mesh.VertexCount;
                mesh.Glow = .14f;
                mesh.Quad(rings[i].Ring[k], rings[i].Ring[l], rings[i + 1].Ring[l], rings[i + 1].Ring[k], color * fold);
                mesh.Glow = 0;
                int n = 0;
                // A quad is stored as two triangles, so six vertices, and this lists the ring of
                // each in that order. Every vertex gets the weights of its own ring, so
                // neighbouring strips agree along their shared ring and the paper does not tear
                // when the back bends. The order has to match the way Quad emits its corners.
                int[] from = [i, i, i + 1, i, i + 1, i + 1];
                mesh.Each(quad, (ref Vertex v) => v.Bind = rings[from[n++]].Bind);
            }
        }
        // Outwards means away from the centre line of the tube at the same z. This runs before the
        // wooden hoops are added, because they are not part of the paper.
        mesh.FaceTowards(part, p => p - Nearest(p.Z));
        mesh.Smooth(part, 14);
        foreach (var (z, y, r) in Hoops.Where((_, i) => i % 3 == 0))
        {
            mesh.Bind = At(z);
            int hoop = mesh.VertexCount;
            // The first point is repeated at the end to close the circle, and the factor 1.02
            // lifts the wood off the paper.
            Vector3[] path = [.. Round(z, y, r * 1.02f), Round(z, y, r * 1.02f)[0]];
            mesh.Tube(path, [.. path.Select(_ => .045f)], 4, [.. path.Select(_ => WoodLight)], false, false, Vector3.UnitZ);
            mesh.Smooth(hoop, 60);
        }
        static Vector3[] Round(float z, float y, float r) =>
            [.. Enumerable.Range(0, Around).Select(k => k * MathF.Tau / Around).Select(a => new Vector3(MathF.Cos(a) * r, y + MathF.Sin(a) * r * .94f, z))];
    }

    /// <summary>
    /// Returns the point on the centre line of the body at z, by interpolating between two hoops.
    /// For z = 1.8 the hoop at 1.55 is found, t is .5, and the height is 3.07.
    /// </summary>
    static Vector3 Nearest(float z)
    {
        // Z falls along the table, so this finds the first hoop at or behind z. The lower limit of
        // 1 keeps the hoop before it, i - 1, inside the array.
        int i = Math.Clamp(Array.FindIndex(Hoops, h => h.Z <= z), 1, Hoops.Length - 1);
        float t = Clamp01((z - Hoops[i].Z) / (Hoops[i - 1].Z - Hoops[i].Z));
        return new(0, Lerp(Hoops[i].Y, Hoops[i - 1].Y, t), z);
    }

    /// <summary>Adds folded triangles along the back.</summary>
    void Combs()
    {
        for (int i = 0; i < Hoops.Length - 2; i++)
        {
            var (z, y, r) = Hoops[i];
            mesh.Bind = At(z - .25f);
            float high = r * .62f + .12f;
            // The base lies at .86 of the radius, below the paper, whose top is at .94, so no gap
            // shows under the comb.
            var (a, b, top) = (new Vector3(0, y + r * .86f, z), new Vector3(0, y + r * .86f, z - .56f), new Vector3(0, y + r * .9f + high, z - .62f));
            int comb = mesh.VertexCount;
            var side = new Vector3(.07f, 0, 0);
            mesh.Triangle(a + side, b + side, top, i % 2 == 0 ? Gold : Blue);
            mesh.Triangle(b - side, a - side, top, i % 2 == 0 ? Gold : Blue);
            mesh.Smooth(comb, 10);
            int back = mesh.VertexCount;
            mesh.Triangle(b + side, b - side, top, Shade);
            mesh.Triangle(a - side, a + side, top, Paper);
            mesh.Smooth(back, 10);
        }
    }

    /// <summary>Adds a tassel of ribbons at the tail.</summary>
    void Tail()
    {
        mesh.Bind = To("tail");
        for (int i = 0; i < 7; i++)
        {
            // The angles run from -1.02 to 1.02 radians. The middle ribbon rises by .65, the outer
            // ones by about .21, so the tassel droops at its sides.
            float a = (i - 3) * .34f;
            var foot = new Vector3(0, 2.92f, -4.7f);
            Ribbon(foot, new(MathF.Sin(a) * .7f, .35f + .3f * MathF.Cos(a * 2), -1.1f - .25f * (i % 2)), .13f, i % 3 == 0 ? Gold : i % 3 == 1 ? Red : Blue);
        }
    }

    /// <summary>Adds a paper ribbon that is visible from both sides.</summary>
    void Ribbon(Vector3 foot, Vector3 reach, float wide, Vector3 color)
    {
        const int Steps = 4;
        // This is a horizontal vector across the ribbon, half its width long. A reach straight up
        // or down would leave no direction for it, so callers give the reach some length in x or
        // z.
        var side = Unit(Vector3.Cross(reach, Vector3.UnitY)) * wide / 2;
        int part = mesh.VertexCount;
        Vector3 P(float t) => foot + reach * t + new Vector3(0, MathF.Sin(t * 7) * .09f, 0);
        for (int i = 0; i < Steps; i++)
        {
            var (a, b) = (P(i / (float)Steps), P((i + 1f) / Steps));
            var tint = color * (i % 2 == 0 ? 1 : .88f);
            // The two quads have the same corners in opposite order, which makes one face each
            // way. The second is darker, as the underside.
            mesh.Quad(a - side, b - side, b + side, a + side, tint);
            mesh.Quad(a + side, b + side, b - side, a - side, tint * .8f);
        }
        mesh.Smooth(part, 10);
    }

    /// <summary>Adds the head: a box with a mask as its face, and horns of rolled paper.</summary>
    void Head()
    {
        mesh.Bind = To("head");
        int part = mesh.VertexCount;
        (float Z, float Y, float X, float H, Vector3 Color)[] rows =
        [
            (2.6f, 3.62f, .58f, .56f, Deep), (2.9f, 3.72f, .86f, .72f, Red), (3.5f, 3.78f, .92f, .70f, Red), (3.95f, 3.66f, .80f, .54f, Red * 1.05f),
            (4.5f, 3.50f, .72f, .38f, CoralLight), (4.9f, 3.48f, .66f, .34f, CoralLight), (5.02f, 3.48f, .50f, .24f, Deep),
        ];
        mesh.Glow = .1f;
        // Limiting the sine to -.45 puts the lowest three of the ten points at one height, which
        // flattens the underside of the head where the jaw meets it.
        mesh.Loft([.. rows.Select(r => Enumerable.Range(0, 10).Select(i => (i + .5f) * MathF.Tau / 10)
            .Select(a => new Vector3(MathF.Cos(a) * r.X, r.Y + MathF.Max(-.45f, MathF.Sin(a)) * r.H, r.Z)).ToArray())], [.. rows.Select(r => r.Color)]);
        mesh.Glow = 0;
        // The centre is a line from z 2.8 to 4.8 instead of a point, so the long sides face
        // sideways and the two ends, at 2.6 and 5.02, face back and forward.
        mesh.FaceTowards(part, p => p - new Vector3(0, 3.62f, Math.Clamp(p.Z, 2.8f, 4.8f)));
        mesh.Smooth(part, 20);
        new Mask
        {
            Center = new(0, 4.40f, 3.70f), Size = new(.98f, .98f, .44f), Marks = Blue, Fire = Hex(0xFFD24A), Chin = .62f, Brow = 1.05f, EyeHeight = .02f,
            EyeSize = 1.2f, Tilt = -4,
        }.Carve(mesh);
        // nostrils with a puff of wool in each
        foreach (int side in MeshBuilder.Signs)
        {
            int nose = mesh.VertexCount;
            mesh.Blob(1, d => new Vector3(side * .34f, 3.84f, 4.74f) + d * new Vector3(.22f, .17f, .26f), d => Red * (1.02f + .1f * d.Y));
            mesh.Blob(0, d => new Vector3(side * .36f, 3.88f, 4.98f) + d * .11f, _ => Ivory);
            mesh.Smooth(nose, 60);
            HairLock.Add(mesh, [new(side * .48f, 4.6f, 3.0f), new(side * .86f, 5.1f, 2.6f), new(side * 1.02f, 5.75f, 2.3f), new(side * .82f, 6.2f, 2.32f)],
                .32f,
                .30f, Shade, Paper, new(side * 2, 0, 1));
            // From one ribbon to the next, the foot sits .1 lower and the reach points further
            // down and less to the side.
            for (int i = 0; i < 3; i++)
                Ribbon(new(side * .78f, 3.62f - i * .1f, 3.1f), new(side * (.75f - i * .12f), -.1f - i * .32f, -.75f + i * .1f), .2f, i == 1 ? Gold : Blue);
            // whiskers
            HairLock.Add(mesh, [new(side * .5f, 3.66f, 4.8f), new(side * 1.05f, 3.9f, 5.0f), new(side * 1.5f, 3.66f, 4.8f), new(side * 1.9f, 3.9f, 4.5f)], .07f,
                .06f, Gold, Paper, new(0, 1, 0));
        }
        Teeth(3.28f, -.26f, .62f);
    }

    /// <summary>
    /// Adds four pointed teeth per side to the bone that is bound. The sign of long_ sets the
    /// direction: Head passes -.26 for teeth that hang down, Jaw passes .24 for teeth that stand
    /// up.
    /// </summary>
    void Teeth(float y, float long_, float half)
    {
        int part = mesh.VertexCount;
        foreach (int side in MeshBuilder.Signs)
        {
            for (int i = 0; i < 4; i++)
            {
                // A tooth is .28 long at its base and the step is .34, which leaves a gap of .06.
                float z = 4.82f - i * .34f;
                float x = side * (half + i * .03f);
                mesh.Triangle(new(x, y, z), new(x, y, z - .28f), new(x * .97f, y + long_, z - .14f), Ivory);
                mesh.Triangle(new(x - side * .02f, y, z - .28f), new(x - side * .02f, y, z), new(x * .97f, y + long_, z - .14f), Ivory * .8f);
            }
        }
        mesh.Smooth(part, 10);
    }

    /// <summary>
    /// Adds the lower jaw as a shallow trough: the last two points of a ring form its floor, .08
    /// below the rim. Its teeth stand at .52 from the middle, inside the upper ones at .62, so the
    /// two rows pass each other.
    /// </summary>
    void Jaw()
    {
        mesh.Bind = To("jaw");
        int part = mesh.VertexCount;
        (float Z, float X, float Y)[] rows = [(2.9f, .62f, 3.20f), (3.6f, .70f, 3.02f), (4.3f, .62f, 3.00f), (4.72f, .46f, 3.06f)];
        mesh.Loft(
            [
                .. rows.Select(r => new Vector3[]
                {
                    new(r.X, r.Y + .18f, r.Z), new(r.X * .8f, r.Y - .12f, r.Z), new(-r.X * .8f, r.Y - .12f, r.Z), new(-r.X, r.Y + .18f, r.Z),
                    new(-r.X * .7f, r.Y + .1f, r.Z), new(r.X * .7f, r.Y + .1f, r.Z),
                })],
            [Red, Red, CoralLight, CoralLight]);
        mesh.FaceTowards(part, p => p - new Vector3(0, 3.08f, Math.Clamp(p.Z, 3.1f, 4.5f)));
        mesh.Smooth(part, 20);
        Teeth(3.16f, .24f, .52f);
        for (int i = -1; i <= 1; i++)
            Ribbon(new(i * .22f, 2.94f, 4.5f), new(i * .1f, -.75f + .15f * MathF.Abs(i), .12f), .2f, i == 0 ? Gold : Ivory);
    }

    /// <summary>Adds his fire: paper streamers, which are hidden in the mouth until he attacks.</summary>
    void Streamers()
    {
        mesh.Bind = To("fire");
        mesh.Glow = .7f;
        for (int i = 0; i < 7; i++)
        {
            float a = (i - 3) * .16f;
            // The ribbons share one foot deep in the mouth and reach at most .6 forward, to z 4.5,
            // while the head ends at 5.02. Moving them out is left to their own bone.
            Ribbon(new(0, 3.24f, 3.9f), new(MathF.Sin(a) * .62f, (i % 3 - 1) * .09f, .6f * MathF.Cos(a)), .09f,
                i % 3 == 0 ? Hex(0xFFE28A) : i % 3 == 1 ? Hex(0xFF9A3A) : Hex(0xFF5A32));
        }
        mesh.Glow = 0;
    }

    /// <summary>Adds a wing, which is a folded paper fan.</summary>
    void Fan(int side)
    {
        const int Folds = 9;
        mesh.Bind = To(side > 0 ? "r_fan" : "l_fan");
        var pivot = new Vector3(side * .82f, 3.0f, 1.1f);
        Vector3 P(int i, float r)
        {
            float a = Lerp(8, 112, i / (float)Folds) * Degree;
            // Even edges are moved forward and odd ones back by .09 of the radius, so the pleats
            // deepen towards the rim. At radius 2.5 the edges lie at z -.175 and -.625 from the
            // pivot.
            return pivot + new Vector3(side * MathF.Cos(a) * r, MathF.Sin(a) * r, -r * .16f + (i % 2 == 0 ? .09f : -.09f) * r);
        }
        int part = mesh.VertexCount;
        for (int i = 0; i < Folds; i++)
        {
            float fold = i % 2 == 0 ? 1.06f : .84f;
            (float A, float B, Vector3 Color)[] bands = [(.3f, 1.35f, Paper), (1.35f, 1.72f, Gold), (1.72f, 2.5f, Red), (2.5f, 2.72f, Paper)];
            foreach (var (a, b, color) in bands)
            {
                mesh.Quad(P(i, a), P(i + 1, a), P(i + 1, b), P(i, b), color * fold);
                mesh.Quad(P(i, b), P(i + 1, b), P(i + 1, a), P(i, a), color * fold * .86f);
            }
        }
        mesh.Smooth(part, 8);
        int sticks = mesh.VertexCount;
        // The loop above has Folds panels but Folds + 1 edges, so these two indices are the outer
        // edges of the fan.
        foreach (int i in new[] { 0, Folds })
            mesh.Rod(pivot, P(i, 2.86f), .06f, 4, WoodLight);
        mesh.Ball(pivot, new(.16f), 0, Gold);
        mesh.Smooth(sticks, 60);
    }

    /// <summary>Adds the legs of an apprentice, with striped stockings and clogs.</summary>
    void Apprentice(int side, int i)
    {
        mesh.Bind = To($"{(side > 0 ? "r" : "l")}_foot{i + 1}");
        float z = 1.15f - i * 1.55f, x = side * .34f;
        // There is one pair of colours per apprentice, so i has to stay between 0 and 2. It also
        // picks the bone, where foot1 is the frontmost.
        Vector3[][] all = [[Blue, Ivory], [Gold, Plum], [Ivory, Red]];
        var stripes = all[i];
        int part = mesh.VertexCount;
        mesh.Crisp = true;
        float[] ys = [.22f, .48f, .74f, 1.0f, 1.26f, 1.9f];
        // The stocking starts at .22, below the top of the clog at .30, so no gap shows at the
        // ankle.
        mesh.Loft([.. ys.Select((y, k) => Ring(new(x, y, z), .13f + .012f * k, .14f + .012f * k, 7))], [.. ys.Select((_, k) => stripes[k % 2])], false, false);
        mesh.Loft([Ring(new(x, 0, z + .12f), .17f, .32f, 8, 2.3f), Ring(new(x, .16f, z + .14f), .18f, .33f, 8, 2.3f), Ring(new(x, .30f, z), .15f, .17f, 8)],
            [Wood, WoodLight, WoodLight * 1.1f]);
        mesh.Crisp = false;
        mesh.Smooth(part, 40);
    }

    /// <summary>Adds the strings, which lead to a wooden cross above the dragon.</summary>
    void Strings()
    {
        mesh.Bind = To("cross");
        int cross = mesh.VertexCount;
        mesh.Beam(new(0, 7.3f, 3.4f), new(0, 7.3f, -3.2f), .11f, .07f, Vector3.UnitY, Wood, WoodLight);
        mesh.Beam(new(-1.5f, 7.36f, 1.3f), new(1.5f, 7.36f, 1.3f), .11f, .07f, Vector3.UnitY, Wood, WoodLight);
        mesh.Smooth(cross, 30);
        (Vector3 Up, Vector3 Down, string Bone)[] lines =
        [
            (new(0, 7.3f, 3.3f), new(0, 4.75f, 3.0f), "head"), (new(0, 7.3f, -.5f), new(0, 3.3f, -.5f), "middle"),
            (new(0, 7.3f, -3.1f), new(0, 2.98f, -3.6f), "tail"),
            (new(1.45f, 7.36f, 1.3f), new(2.1f, 4.9f, .8f), "r_fan"), (new(-1.45f, 7.36f, 1.3f), new(-2.1f, 4.9f, .8f), "l_fan"),
            (new(0, 7.3f, 1.3f), new(0, 10.4f, 1.3f), "cross"),
        ];
        foreach (var (up, down, bone) in lines)
        {
            int part = mesh.VertexCount;
            // The callback changes the bone between the two rings: the upper end follows the cross
            // and the lower end the given bone, so the string stretches as they move apart. The
            // last line has both ends on the cross and leads up out of it.
            mesh.Tube([up, down], [.022f, .022f], 3, [Ivory, Ivory], false, false, Vector3.UnitX, ring => mesh.Bind = To(ring == 0 ? "cross" : bone));
            mesh.Smooth(part, 180);
        }
    }
}
