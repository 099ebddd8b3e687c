/*
 * Builds the furnace as a half shell in front of a wall at z = 0, and then its parts. Skin maps an
 * angle and a relative height to the surface, while Sill, Front and the half width of the mouth
 * place the opening, fire, teeth and door. The parts append to one shared mesh and draw from one
 * shared random sequence, so their order affects the result. Body has to run first because it
 * orients and smooths from vertex 0.
 */
namespace Ardo.Builder.World;

/// <summary>
/// A furnace as large as a house with a face, built against a wall with its front towards +z: a burning mouth with teeth, eyebrows, and a chimney.
/// </summary>
public sealed class Furnace
{
    static readonly Vector3 White = Hex(0xFFFBEA), Yellow = Hex(0xFFE08A), Orange = Hex(0xFF9A3A);

    readonly MeshBuilder mesh;
    readonly CellarColors dress;
    readonly SeededRandom seededRandom;
    /// <summary>
    /// Both wide and mouth are half widths: a parameter of 5.4 gives 2.7 and about 1.4. The field
    /// top is the absolute height of the chimney's end, not its length.
    /// </summary>
    readonly float wide, high, mouth, top;
    readonly bool great;

    Furnace(MeshBuilder mesh, ContentLine line)
    {
        (this.mesh, dress, seededRandom) = (mesh, CellarColors.Read(line), new((int)line.Number("seed", 1)));
        (wide, high, top) = (line.Number("wide", 5.4f) / 2, line.Number("high", 6.4f), line.Number("top", 12));
        mouth = wide * .52f;
        great = line.Has("great");
    }

    public static void Build(MeshBuilder mesh, ContentLine line)
    {
        var furnace = new Furnace(mesh, line);
        // A part built before this one would be turned and smoothed as if it belonged to the
        // shell.
        furnace.Body();
        furnace.Mouth();
        furnace.Brows();
        furnace.Chimney();
        furnace.Door();
    }

    /// <summary>
    /// Height of the mouth's lower edge, .83 for a furnace 6.4 high. Fire, frame, teeth and door
    /// all stand on it.
    /// </summary>
    float Sill => high * .13f;

    /// <summary>Returns half the width and the depth at a relative height. The furnace is pear-shaped and leans towards the wall.</summary>
    (float X, float Z) Size(float t) => (wide * (1.04f + .10f * MathF.Sin(t * 2.6f) - .52f * t * t * t), wide * (.72f - .30f * t * t));

    /// <summary>
    /// Goes from +x at angle 0 over the front to -x at pi. The exponent .72 makes the outline
    /// squarer than an ellipse: at 45° the factor is .78 instead of .71. The power is taken of the
    /// absolute cosine and the sign put back, because a negative base would give NaN. The Max does
    /// the same for the sine, which rounding makes slightly negative at pi.
    /// </summary>
    Vector3 Skin(float a, float t, float lift = 0)
    {
        var (x, z) = Size(t);
        float c = MathF.Cos(a), s = MathF.Sin(a);
        return new(MathF.Sign(c) * MathF.Pow(MathF.Abs(c), .72f) * (x + lift), t * high, MathF.Pow(MathF.Max(0, s), .72f) * (z + lift));
    }

    void Body()
    {
        const int Around = 12, Rows = 9;
        for (int row = 0; row < Rows; row++)
        {
            var (t0, t1) = (row / (float)Rows, (row + 1f) / Rows);
            for (int i = 0; i < Around; i++)
            {
                var (a, b) = (i * MathF.PI / Around, (i + 1) * MathF.PI / Around);
                // Leaves the opening of the mouth free.
                var middle = (Skin(a, t0) + Skin(b, t1)) / 2;
                // The panel's middle decides, so whole panels drop out and the hole has stepped
                // edges. The index test limits this to the six front columns. A skipped panel
                // draws no random numbers, so a different opening also changes the look of the
                // panels after it.
                if (MathF.Abs(middle.X) < mouth * .98f && middle.Y > Sill && middle.Y < Sill + mouth * 1.75f && middle.Z > 0 && i is > 2 and < 9)
                    continue;
                // Rows 2, 5 and 8 are metal sheets, raised evenly by .07, while each stone gets
                // its own small offset.
                bool sheet = row % 3 == 2;
                var color = (sheet ? dress.Metal * 1.1f : dress.Stone(.22f + .4f * t0 + seededRandom.Range(-.06f, .08f))) * seededRandom.Range(.93f, 1.08f);
                // Metal near the mouth glows red.
                float near = Vector3.Distance(middle, new(0, Sill + mouth * .7f, middle.Z)) / mouth;
                // The reversed limits make the tint fade with distance: the full .62 up to 1.1
                // times mouth, .31 at 1.85 and none from 2.6 on. It colours stone as well as
                // metal.
                color = Mix(color, Hex(0xD8583A), SmoothStep(2.6f, 1.1f, near) * .62f);
                float lift = sheet ? .07f : seededRandom.Range(-.02f, .04f);
                mesh.Quad(Skin(a, t0, lift), Skin(b, t0, lift), Skin(b, t1, lift), Skin(a, t1, lift), color);
            }
        }
        // Only x and z of this point matter, since its height is replaced by that of p. The wanted
        // direction is thus horizontal, away from a vertical axis one unit behind the wall.
        var inside = new Vector3(0, high * .4f, -1);
        mesh.FaceTowards(0, p => p - inside with { Y = p.Y });
        mesh.Smooth(0, 24);
        int bands = mesh.VertexCount;
        foreach (float t in new[] { .70f, .985f })
        {
            for (int i = 0; i < Around; i++)
            {
                var (a, b) = (i * MathF.PI / Around, (i + 1) * MathF.PI / Around);
                // Converts .2 units into relative height, so the bands stay .4 high on a furnace
                // of any size.
                float h = .2f / high;
                mesh.Quad(Skin(a, t - h, .14f), Skin(b, t - h, .14f), Skin(b, t + h, .14f), Skin(a, t + h, .14f), dress.MetalLight);
                // Closes the band's upper side, from its front edge back to .1 inside the skin.
                mesh.Quad(Skin(a, t + h, .14f), Skin(b, t + h, .14f), Skin(b, t + h, -.1f), Skin(a, t + h, -.1f), dress.MetalLight * 1.2f);
            }
        }
        // Lowering the reference point by 1.2 tilts the wanted direction upwards, so that the flat
        // tops of the bands face up while their fronts still face out.
        mesh.FaceTowards(bands, p => p - inside with { Y = p.Y - 1.2f });
        mesh.Smooth(bands, 30);
    }

    /// <summary>
    /// Depth of the shell at 35 % of its height, 1.84 for a half width of 2.7. It is the reference
    /// plane for everything around the mouth.
    /// </summary>
    float Front => Size(.35f).Z;

    /// <summary>
    /// Returns 13 points from the right foot over the arch to the left foot, with the top at index
    /// 6. The count doesn't depend on the size, so two arches can be joined index by index.
    /// </summary>
    Vector3[] Arch(float half, float z, float low = 0) =>
    [
        new(half, Sill + low, z),
        .. Enumerable.Range(0, 11).Select(i => i * MathF.PI / 10)
            .Select(a => new Vector3(MathF.Cos(a) * half, Sill + mouth * .62f + MathF.Sin(a) * half * 1.04f, z)), new(-half, Sill + low, z),
    ];

    /// <summary>Adds the fire, white in the middle and orange at its edge, in a frame of wedge-shaped stones.</summary>
    void Mouth()
    {
        int part = mesh.VertexCount;
        // The four outlines form the frame's profile: from behind the skin forward to the rim,
        // across to the opening, and back into the furnace.
        var (outer, rim, inner, deep) = (Arch(mouth * 1.36f, Front - .3f), Arch(mouth * 1.30f, Front + .28f), Arch(mouth, Front + .34f),
            Arch(mouth * .97f, Front - .5f));
        for (int i = 0; i + 1 < rim.Length; i++)
        {
            var stone = (i % 2 == 0 ? dress.Stone(.62f) : dress.Stone(.46f)) * (i == 5 ? 1.25f : 1);
            mesh.Quad(outer[i], outer[i + 1], rim[i + 1], rim[i], stone * .8f);
            mesh.Quad(rim[i], rim[i + 1], inner[i + 1], inner[i], stone * 1.12f);
            mesh.Quad(inner[i], inner[i + 1], deep[i + 1], deep[i], Mix(stone, Orange, .75f));
        }
        var heart = new Vector3(0, Sill + mouth * .7f, Front);
        // The constant .8 favours the front, and the radial part points to or from the heart. A
        // point on the reveal at Front - .08 gets the factor -.6 and turns to the opening, one on
        // the frame's face at Front + .31 gets 1.
        mesh.FaceTowards(part,
            p =>
                Vector3.UnitZ * .8f + (MathF.Abs(p.Z - Front) < .3f || p.Z < Front - .05f && Distance(p, heart) < mouth * 1.1f ? -.6f : 1)
                    * Unit((p - heart) with { Z = 0 }));
        mesh.Smooth(part, 20);
        int fire = mesh.VertexCount;
        mesh.Glow = .8f;
        for (int i = 0; i + 1 < deep.Length; i++)
        {
            var (a, b) = (deep[i], deep[i + 1]);
            // Divides each sector at 68 % of the way to the edge, so the core stays plain white
            // and only the outer ring fades to yellow.
            var (c, d) = (Vector3.Lerp(heart with { Z = Front - .5f }, a, .68f), Vector3.Lerp(heart with { Z = Front - .5f }, b, .68f));
            mesh.Triangle(heart with { Z = Front - .5f }, c, d, White, White, White);
            mesh.Quad(c, a, b, d, White, Yellow, Yellow, White);
        }
        // The loop joins neighbouring points only, so this triangle closes the gap between the two
        // feet along the sill.
        mesh.Triangle(heart with { Z = Front - .5f }, deep[^1], deep[0], White, Yellow, Yellow);
        mesh.FaceTowards(fire, Vector3.UnitZ);
        mesh.Smooth(fire, 60);
        // Has to run before the glow is reset, because Flames relies on the value set here.
        Flames();
        mesh.Glow = 0;
        Teeth();
        mesh.Box(new(0, Sill - .22f, Front + .2f), new(mouth * 1.5f, .24f, .62f), .96f, .94f, dress.Stone(.3f), dress.Stone(.72f));
        mesh.Box(new(0, Sill * .36f, Front + .05f), new(mouth * 1.25f, Sill * .5f, .5f), .97f, .97f, dress.Stone(.12f), dress.Stone(.34f));
        // The light hangs 1.4 in front of the mouth's plane. The "great" option affects nothing
        // but its size.
        mesh.Lamps.Add((new(0, Sill + mouth * .7f, Front + 1.4f), great ? 4.2f : 2.5f));
    }

    /// <summary>
    /// Ignores z, so it measures how far a point is from the heart as seen from the front.
    /// </summary>
    static float Distance(Vector3 a, Vector3 b) => Vector3.Distance(a with { Z = 0 }, b with { Z = 0 });

    void Flames()
    {
        int part = mesh.VertexCount;
        for (int i = 0; i < 7; i++)
        {
            float x = Lerp(-.74f, .74f, i / 6f) * mouth;
            // Flames are tallest in the middle: the factor falls from 1.15 at x = 0 to .78 at the
            // outermost ones, before the random part.
            float h = mouth * (1.15f - .5f * MathF.Abs(x / mouth)) * seededRandom.Range(.7f, 1.15f);
            float w = mouth * seededRandom.Range(.13f, .2f);
            // Every second flame stands .16 further forward, so overlapping neighbours don't share
            // a plane.
            var foot = new Vector3(x, Sill + .02f, Front - .2f + i % 2 * .16f);
            Vector3 tip = foot + new Vector3(seededRandom.Range(-.12f, .12f), h, .05f);
            mesh.Triangle(foot - new Vector3(w, 0, 0), foot + new Vector3(w, 0, 0), tip, i % 2 == 0 ? White : Yellow, i % 2 == 0 ? White : Yellow,
                i % 2 == 0 ? Yellow : Orange);
        }
        mesh.FaceTowards(part, Vector3.UnitZ);
        mesh.Smooth(part, 10);
        // The feet lie below the offset of .1 and are clamped to 0, so they stay in place while
        // the tips sway, by .07 per unit of height.
        mesh.Each(part, (ref Vertex v) => v.Sway = Clamp01((v.Position.Y - Sill - .1f) * .07f));
    }

    void Teeth()
    {
        int part = mesh.VertexCount;
        for (int i = -2; i <= 2; i++)
        {
            float x = i * mouth * .37f;
            // The remainder is -1 for i = -1, which also counts as odd. The teeth are therefore
            // symmetrical: long, short, long, short, long.
            float up = mouth * (i % 2 == 0 ? .5f : .34f);
            mesh.Tube([new(x, Sill - .1f, Front + .22f), new(x, Sill + up * .7f, Front + .26f), new(x, Sill + up, Front + .2f)],
                [mouth * .085f, mouth * .075f, .02f], 5, [dress.MetalDark, dress.MetalDark, dress.Metal]);
        }
        mesh.Smooth(part, 40);
    }

    /// <summary>Adds the eyes: two air holes under lids that are lower on the inner side, which makes the furnace look angry.</summary>
    void Brows()
    {
        foreach (int side in MeshBuilder.Signs)
        {
            var at = new Vector3(side * wide * .47f, high * .82f, Size(.82f).Z * .90f);
            var outwards = Unit(new Vector3(side * .42f, .2f, 1));
            // Together with the next line this spans the plane of the eye: "along" is horizontal
            // and points towards +x on both sides, "up" is square to it.
            var along = Unit(Vector3.Cross(Vector3.UnitY, outwards));
            var up = Vector3.Cross(outwards, along);
            float r = wide * .19f;
            Vector3[] Disc(float radius, float from, float to, int steps) =>
                [.. Enumerable.Range(0, steps + 1).Select(i => Lerp(from, to, i / (float)steps))
                    .Select(a => at + (along * MathF.Cos(a) + up * MathF.Sin(a) * .8f) * radius)];
            int part = mesh.VertexCount;
            // Ends at .9 of a turn because the outline closes itself: nine steps of 36° give ten
            // corners without a duplicate. The thicknesses .16, .19 and .3 let the yellow stand
            // out from the rim and the lid from both.
            Trim.Slab(mesh, Disc(r * 1.3f, 0, MathF.Tau * .9f, 9), outwards, .16f, dress.MetalDark, dress.MetalLight);
            mesh.Glow = .8f;
            Trim.Slab(mesh, Disc(r, 0, MathF.Tau * .9f, 9), outwards, .19f, Yellow);
            mesh.Glow = 0;
            // Covers the upper half, rotated by .25 radians according to the side. For side = 1 it
            // runs from .35 to 3.29, past pi, so the end nearer the nose is the lower one.
            Trim.Slab(mesh, Disc(r * 1.28f, .25f * side + .1f, MathF.PI + .25f * side - .1f, 6), outwards, .3f, dress.Metal, dress.MetalLight);
            mesh.Smooth(part, 20);
        }
    }

    void Chimney()
    {
        int part = mesh.VertexCount;
        float r = wide * .42f;
        float z = wide * .08f;
        mesh.Crisp = true;
        // Starts below the body's top so that no gap shows. The heights only rise if top exceeds
        // high by more than 2: for 6.4 and 12 the last four are 7.3, 8.92, 9.22 and 12.
        float[] ys = [high * .94f, high + .5f, high + .56f, high + .9f, Lerp(high, top, .45f), Lerp(high, top, .45f) + .3f, top];
        float[] rs = [r * 1.6f, r * 1.15f, r * 1.42f, r * 1.42f, r * .96f, r * 1.22f, r * .9f];
        Vector3[] colors = [dress.Stone(.3f), dress.MetalLight, dress.MetalLight, dress.Metal, dress.MetalLight, dress.MetalDark * 1.3f, dress.MetalDark];
        mesh.Loft([.. ys.Select((y, i) => Ring(new(0, y, z), rs[i], rs[i], 10))], colors, false, false);
        mesh.Crisp = false;
        mesh.Smooth(part, 35);
    }

    /// <summary>Adds the open iron door with a towel on its handle.</summary>
    void Door()
    {
        int part = mesh.VertexCount;
        var hinge = new Vector3(-mouth * 1.3f, Sill, Front + .4f);
        var along = Unit(new Vector3(-1, 0, .42f));
        // Maps door coordinates, x from the hinge along the open leaf and y from the sill, into
        // the model.
        Vector3 At(float x, float y) => hinge + along * x + new Vector3(0, y, 0);
        float w = mouth * .92f, h = mouth * 1.5f;
        // This cross product points back to the wall, which is why the grip subtracts it to end up
        // on the room's side.
        var outwards = Unit(Vector3.Cross(along, Vector3.UnitY));
        Trim.Slab(mesh, [At(0, 0), At(w, 0), At(w, h * .78f), At(w * .6f, h), At(0, h * 1.02f)], outwards, .12f, dress.Metal * 1.15f, dress.MetalLight);
        foreach (float y in new[] { .2f, .62f })
            mesh.Beam(At(.02f, h * y), At(w * .94f, h * y), .09f, .07f, outwards, dress.MetalLight);
        var grip = At(w * .82f, h * .42f) - outwards * .16f;
        mesh.Beam(grip - along * .3f, grip + along * .2f, .05f, .05f, Vector3.UnitY, Gold);
        mesh.Quad(grip - along * .26f, grip + along * .12f, grip + along * .15f - new Vector3(0, .62f, 0), grip - along * .28f - new Vector3(0, .7f, 0),
            Ivory, Ivory, Coral, Coral);
        // Repeats the towel with reversed corners and .01 further back, so that it can be seen
        // from both sides.
        mesh.Quad(grip - along * .28f - new Vector3(0, .7f, .01f), grip + along * .15f - new Vector3(0, .62f, .01f),
            grip + along * .12f - new Vector3(0, 0, .01f), grip - along * .26f - new Vector3(0, 0, .01f), Coral, Coral, Ivory, Ivory);
        mesh.Smooth(part, 22);
    }
}
