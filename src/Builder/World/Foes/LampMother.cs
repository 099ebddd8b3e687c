/*
 * Builds the boss mesh by letting one short-lived LampMother append part after part to the mesh it
 * gets from BossBody. The part methods begin by setting Bind to their own bone, and those that use
 * Glow or Crisp reset it before they return, so a part does not depend on what the previous one
 * left behind. Within a method, a saved vertex count tells Smooth and FaceTowards where to start.
 * Positions are in one common space, so touching parts, such as the right hand and the rattle,
 * must be changed together.
 */
namespace Ardo.Builder.World;

/// <summary>The boss "Mother of lamps", a large moth whose wings hang around her like a shawl. Her belly is a lantern, and she carries a rattle.</summary>
public sealed class LampMother(CreatureRig creature) : BossBody(creature)
{
    static readonly Vector3 Plum = Hex(0x6E4472);
    static readonly Vector3 Deep = Hex(0x43284E);
    static readonly Vector3 Fur = Hex(0xF2D8B4);
    static readonly Vector3 FurShade = Hex(0xC89C86);
    static readonly Vector3 Amber = Hex(0xFFC46A);
    static readonly Vector3 Rose = Hex(0xC87884);

    /// <summary>
    /// The instance serves as working state during this call, and just its mesh leaves the method.
    /// Side 1 stands for the right and -1 for the left, both in bone names and as the factor that
    /// mirrors X.
    /// </summary>
    public static MeshBuilder Build(CreatureRig creature)
    {
        var mother = new LampMother(creature);
        mother.Belly();
        mother.Chest();
        mother.Head();
        foreach (int side in MeshBuilder.Signs)
        {
            mother.Wing(side, true);
            mother.Wing(side, false);
            mother.Feeler(side);
            mother.Arm(side);
            mother.Child(side);
        }
        mother.Rattle();
        return mother.mesh;
    }

    /// <summary>Adds the belly, a floating paper lantern.</summary>
    void Belly()
    {
        mesh.Bind = To("belly");
        (float Y, float R)[] rows = [(.42f, .10f), (.62f, .46f), (.98f, .78f), (1.42f, .98f), (1.88f, 1.00f), (2.30f, .84f), (2.62f, .58f)];
        int part = mesh.VertexCount;
        mesh.Glow = .75f;
        // The colour is brightest around y 1.5 and darkens towards both ends, as if lit from the
        // middle: the row at 1.42 gives 1.07, clamped to 1, while the lowest at .42 gives .07 and
        // the highest at 2.62 gives .03.
        mesh.Loft([.. rows.Select(r => Ring(new(0, r.Y, -.12f), r.R, r.R, 14))],
            [.. rows.Select(r => Mix(Hex(0xE8803A), Hex(0xFFE2A0), Clamp01(1.15f - MathF.Abs(r.Y - 1.5f))))]);
        mesh.Smooth(part, 60);
        mesh.Glow = 0;
        // The first row is skipped because it is the narrow bottom opening, where the tassel comes
        // out. A hoop bulges at its middle: for radius 1.00 its edges are at 1.03 and its centre
        // line at 1.09.
        foreach (var (y, r) in rows.Skip(1))
        {
            int hoop = mesh.VertexCount;
            mesh.Loft([Ring(new(0, y - .06f, -.12f), r * 1.03f, r * 1.03f, 14), Ring(new(0, y, -.12f), r * 1.07f + .02f, r * 1.07f + .02f, 14),
                Ring(new(0, y + .06f, -.12f), r * 1.03f, r * 1.03f, 14)], [Plum, Rose, Plum], false, false);
            mesh.Smooth(hoop, 30);
        }
        int tassel = mesh.VertexCount;
        // The tassel begins at y .5, above the lantern's lowest ring at .42, so its top is hidden
        // inside.
        mesh.Tube([new(0, .5f, -.12f), new(0, .3f, -.12f), new(0, .06f, -.12f)], [.08f, .16f, .2f], 7, [Gold, Coral, Coral]);
        mesh.Smooth(tassel, 40);
    }

    /// <summary>Adds the chest with three collars of fur.</summary>
    void Chest()
    {
        mesh.Bind = To("chest");
        int part = mesh.VertexCount;
        // The blob reaches down to y 2.28, below the belly's top ring at 2.62, so no gap opens
        // between the two. The upper half is plain Plum, because -d.Y is clamped to 0 there.
        mesh.Blob(2, d => new Vector3(0, 3.0f, .02f) + d * new Vector3(.78f, .72f, .70f), d => Mix(Plum, Deep, Clamp01(-d.Y)));
        mesh.Smooth(part, 180);
        for (int row = 0; row < 3; row++)
        {
            const int Count = 11;
            for (int i = 0; i < Count; i++)
            {
                // Half a step of offset per row, about 16 degrees, places the locks of one collar
                // over the gaps of the next. Angle 0 points forward, along Z.
                float a = (i + row * .5f) * MathF.Tau / Count;
                var d = new Vector3(MathF.Sin(a), 0, MathF.Cos(a));
                float r = .56f + row * .16f, y = 3.66f - row * .26f;
                // A lock falls .52 from root to tip while the collars are .26 apart, so
                // neighbouring rows overlap. Lower rows are wider: r goes from .56 to .88.
                HairLock.Add(mesh, [new Vector3(0, y + .08f, .08f) + d * r * .8f, new Vector3(0, y - .06f, .08f) + d * (r + .16f),
                    new Vector3(0, y - .44f, .08f) + d * (r + .20f)], .25f, .09f, Fur, row == 1 ? FurShade : Fur * .94f, d * 4);
            }
        }
    }

    void Head()
    {
        mesh.Bind = To("head");
        int part = mesh.VertexCount;
        // Adding .3 starts the shading above the middle, at d.Y = .3, and makes it full at -.7. On
        // the chest it runs from 0 to -1.
        mesh.Blob(2, d => new Vector3(0, 4.22f, .16f) + d * new Vector3(.66f, .60f, .58f), d => Mix(Plum, Deep, Clamp01(-d.Y + .3f)));
        mesh.Smooth(part, 180);
        new Mask
        {
            Center = new(0, 4.18f, .46f), Size = new(.56f, .64f, .34f), Marks = Plum, Fire = Hex(0xFFE08A), Chin = .5f, Brow = 1.02f, EyeHeight = .05f,
            EyeSize = 1.25f, Tilt = 6, Angry = false,
        }.Carve(mesh);
        // a nightcap
        int cap = mesh.VertexCount;
        mesh.Crisp = true;
        // The first three points are the brim. The radius drops from .60 to .50 within .02 of
        // height, which makes a step, and from there the cap narrows and flops over to positive X.
        mesh.Tube([new(0, 4.60f, .14f), new(0, 4.72f, .13f), new(0, 4.74f, .12f), new(.05f, 5.05f, .02f), new(.32f, 5.34f, -.14f), new(.72f, 5.26f, -.2f),
            new(.92f, 4.98f, -.18f)], [.58f, .60f, .50f, .38f, .26f, .15f, .08f], 9, [Ivory, Ivory, Teal, Teal * 1.08f, Teal, Teal * 1.08f, Teal]);
        mesh.Crisp = false;
        // The bobble, of radius .17, is centred .14 below the cap's last point and so encloses the
        // tip.
        mesh.Blob(1, d => new Vector3(.95f, 4.84f, -.18f) + d * .17f, _ => Ivory);
        mesh.Smooth(cap, 50);
    }

    void Feeler(int side)
    {
        mesh.Bind = To("head");
        Vector3 P(float x, float y, float z) => new(side * x, y, z);
        Vector3[] path = [P(.26f, 4.66f, .42f), P(.52f, 5.1f, .74f), P(.94f, 5.42f, .92f), P(1.34f, 5.36f, .9f)];
        int part = mesh.VertexCount;
        mesh.Tube(path, [.06f, .05f, .045f, .03f], 5, [Deep, Plum, Plum, Rose]);
        mesh.Smooth(part, 60);
        // The index counts in thirds of a path segment: 1, 3, 5 and 7 give segments 0, 1, 1 and 2
        // at fractions 1/3, 0, 2/3 and 1/3. It must stay below 9, since path[i / 3 + 1] would then
        // be past the last of the four points.
        for (int i = 1; i < 8; i += 2)
        {
            var at = Vector3.Lerp(path[i / 3], path[i / 3 + 1], i % 3 / 3f);
            HairLock.Add(mesh, [at, at + P(.02f, -.14f, .1f), at + P(.05f, -.30f, .12f)], .07f, .03f, Rose, Fur, new(0, 0, 2));
        }
    }

    /// <summary>Adds a wing with an eye-shaped marking.</summary>
    void Wing(int side, bool upper)
    {
        mesh.Bind = To($"{(side > 0 ? "r" : "l")}_{(upper ? "wing" : "hind")}");
        Vector3 root = new(side * .42f, upper ? 3.3f : 2.9f, -.42f);
        (float X, float Y)[] outline = upper
            ? [(.1f, .25f), (1.1f, 1.15f), (2.3f, 1.65f), (3.1f, 1.5f), (3.25f, .85f), (2.95f, .1f), (2.5f, -.5f), (1.6f, -.75f), (.5f, -.45f)]
            : [(.1f, .1f), (1.2f, -.05f), (2.2f, -.35f), (2.5f, -.95f), (2.2f, -1.6f), (1.55f, -2.05f), (.95f, -1.8f), (.4f, -.9f)];
        // Z falls with the square of x, so the wing curves backwards around her, and the sine adds
        // folds. At the upper wing's widest point, x 3.25, the offset is about -.65.
        Vector3 P(float x, float y) => root + new Vector3(side * x, y, -.16f - .09f * x * x * .5f + .06f * MathF.Sin(x * 3));
        var heart = upper ? (X: 1.75f, Y: .45f) : (X: 1.3f, Y: -.95f);
        (float Size, Vector3 Color)[] bands = [(1, Deep), (.90f, Rose), (.74f, Plum), (.50f, Plum * 1.12f)];
        int part = mesh.VertexCount;
        // The modulo joins the last outline point to the first, so the wing is a closed shape
        // around its heart. In At, t = 1 is the outline and t = 0 the heart.
        for (int i = 0; i < outline.Length; i++)
        {
            var (a, b) = (outline[i], outline[(i + 1) % outline.Length]);
            Vector3 At((float X, float Y) p, float t) => P(Lerp(heart.X, p.X, t), Lerp(heart.Y, p.Y, t));
            for (int k = 0; k < bands.Length; k++)
            {
                // A band fills the space from its own size to that of the next one, for example
                // Rose from .90 to .74. The innermost ends at 0, where the two inner corners would
                // coincide, so it is made of triangles.
                float outer = bands[k].Size, inner = k + 1 < bands.Length ? bands[k + 1].Size : 0;
                var color = bands[k].Color * (i % 2 == 0 ? 1 : .92f);
                // Front and back use the same points in separate vertices. FaceTowards follows for
                // each piece, as its direction depends on which of the two was just added.
                foreach (bool back in new[] { false, true })
                {
                    var tint = back ? color * .8f : color;
                    var (p, q, r, s) = (At(a, outer), At(b, outer), At(b, inner), At(a, inner));
                    int quad = mesh.VertexCount;
                    if (inner > 0)
                        mesh.Quad(p, q, r, s, tint);
                    else
                        mesh.Triangle(p, q, r, tint);
                    mesh.FaceTowards(quad, back ? -Vector3.UnitZ : Vector3.UnitZ);
                }
            }
        }
        mesh.Smooth(part, 20);
        foreach (int face in MeshBuilder.Signs)
        {
            int eye = mesh.VertexCount;
            for (int i = 0; i < 10; i++)
            {
                // Going through P makes the marking follow the wing's curve, and the offset of
                // .045 lifts it clear of the surface on either side. For i = 9, k + 1 is 10, a
                // full turn, which closes the ring.
                Vector3 R(int k, float r) =>
                    P(heart.X + MathF.Cos(k * MathF.Tau / 10) * r, heart.Y + MathF.Sin(k * MathF.Tau / 10) * r) + new Vector3(0, 0, face * .045f);
                mesh.Quad(R(i, .44f), R(i + 1, .44f), R(i + 1, .27f), R(i, .27f), Fur);
                // Glow is switched inside the loop because the pale ring and the shining centre
                // are added in turns.
                mesh.Glow = .8f;
                mesh.Triangle(R(i, .27f), R(i + 1, .27f), R(0, 0), Amber);
                mesh.Glow = 0;
            }
            mesh.FaceTowards(eye, new Vector3(0, 0, face));
            mesh.Smooth(eye, 20);
        }
    }

    void Arm(int side)
    {
        mesh.Bind = To(side > 0 ? "r_arm" : "l_arm");
        Vector3 P(float x, float y, float z) => new(side * x, y, z);
        int part = mesh.VertexCount;
        mesh.Tube([P(.52f, 3.16f, .4f), P(.98f, 2.72f, .74f), P(.86f, 2.5f, 1.22f)], [.15f, .13f, .11f], 7, [Plum, Plum, Deep]);
        // On the right side this hand is where the rattle is held; Rattle repeats the position,
        // with Z .02 further forward.
        mesh.Blob(1, d => P(.84f, 2.5f, 1.32f) + d * .19f, _ => Fur);
        mesh.Smooth(part, 50);
    }

    /// <summary>Adds the rattle: a stick with a bell at its end.</summary>
    void Rattle()
    {
        mesh.Bind = To("rattle");
        Vector3 hand = new(.84f, 2.5f, 1.34f);
        // The direction has a length of about 1, so y is practically the distance from the hand
        // along the stick. Negative values are below the grip.
        Vector3 At(float y) => hand + new Vector3(y * .8f, y * .6f, y * .1f);
        int part = mesh.VertexCount;
        mesh.Tube([At(-.5f), At(.95f)], [.07f, .06f], 6, [Wood, WoodLight]);
        mesh.Crisp = true;
        // The bell starts at .84, before the stick ends at .95, so the end of the stick is hidden
        // inside it.
        mesh.Tube([At(.84f), At(.98f), At(1.18f), At(1.30f), At(1.52f), At(1.68f)], [.2f, .42f, .50f, .50f, .42f, .16f], 10,
            [Gold, Coral, Ivory, Coral, Gold, Gold]);
        mesh.Crisp = false;
        mesh.Smooth(part, 40);
    }

    /// <summary>Adds one of the two small moths that hang on to her.</summary>
    void Child(int side)
    {
        mesh.Bind = To(side > 0 ? "r_child" : "l_child");
        var at = new Vector3(side * 1.36f, 1.55f, .2f);
        int part = mesh.VertexCount;
        // The thread leads up and inwards to x 1.06, y 2.85. It belongs to the child's bone and so
        // moves together with the small moth.
        mesh.Rod(at + new Vector3(0, .4f, 0), at + new Vector3(-side * .3f, 1.3f, -.05f), .025f, 4, Fur);
        mesh.Smooth(part, 60);
        mesh.Glow = .8f;
        int body = mesh.VertexCount;
        // d.Y * .5 + .5 turns the range -1 to 1 into 0 to 1, from dark orange below to pale yellow
        // on top.
        mesh.Blob(1, d => at + d * new Vector3(.24f, .34f, .24f), d => Mix(Hex(0xFF9A4A), Hex(0xFFE8A8), Clamp01(d.Y * .5f + .5f)));
        mesh.Smooth(body, 180);
        mesh.Glow = 0;
        int wings = mesh.VertexCount;
        foreach (int s in MeshBuilder.Signs)
        {
            // Here s is the small moth's own left or right, independent of side. The next triangle
            // lists its last two corners in the other order and lies .01 behind, so that the pair
            // faces both ways.
            mesh.Triangle(at + new Vector3(s * .14f, .2f, -.12f), at + new Vector3(s * .62f, .42f, -.22f), at + new Vector3(s * .46f, -.12f, -.2f), Rose);
            mesh.Triangle(at + new Vector3(s * .14f, .2f, -.13f), at + new Vector3(s * .46f, -.12f, -.21f), at + new Vector3(s * .62f, .42f, -.23f), Plum);
            mesh.Quad(at + new Vector3(s * .05f, .08f, .25f), at + new Vector3(s * .14f, .08f, .22f), at + new Vector3(s * .14f, .14f, .215f),
                at + new Vector3(s * .05f, .14f, .245f), Deep);
        }
        mesh.Smooth(wings, 10);
    }
}
