/*
 * Builds the jar as a glowing body of revolution and attaches stars, moon and label to its surface
 * through the local function On, which reads the same table of rows as the body. The sky parts are
 * added while the builder's glow is on; lid, cork and label follow after it is reset.
 */
namespace Ardo.Builder.World;

/// <summary>A jar as tall as a door that contains a night sky with stars and a moon.</summary>
public static class NightJar
{
    public static void Build(MeshBuilder mesh, ContentLine line)
    {
        var dress = CellarColors.Read(line);
        var seededRandom = new SeededRandom((int)line.Number("seed", 1));
        (float Y, float R)[] rows = [(0, .98f), (.1f, 1.14f), (.7f, 1.24f), (1.9f, 1.24f), (2.5f, 1.12f), (2.85f, .80f), (3.0f, .72f)];
        // Returns the point at angle a, with 0 at the front (+z), raised off the glass by "lift".
        // The radius is interpolated between rows, so y has to stay within 0 to 3. For y = .4 it
        // is halfway from 1.14 to 1.24, so 1.19 plus the lift.
        Vector3 On(float a, float y, float lift = .02f)
        {
            int i = Math.Clamp(Array.FindIndex(rows, r => r.Y >= y), 1, rows.Length - 1);
            float r = Lerp(rows[i - 1].R, rows[i].R, (y - rows[i - 1].Y) / (rows[i].Y - rows[i - 1].Y)) + lift;
            return new(MathF.Sin(a) * r, y, MathF.Cos(a) * r);
        }
        // Glowing surfaces appear warmer in the game, so their colours are bluer here.
        mesh.Glow = 1;
        mesh.Loft([.. rows.Select(r => Ring(new(0, r.Y, 0), r.R, r.R, 16))],
            [.. rows.Select(r => Mix(Hex(0x2A50B0), Hex(0x0C1450), SmoothStep(.1f, 2.6f, r.Y)))]);
        mesh.Smooth(0, 60);
        int stars = mesh.VertexCount;
        for (int i = 0; i < 34; i++)
        {
            // Stars 0, 7, 14, 21 and 28 are large and draw no random size.
            float size = i % 7 == 0 ? .085f : seededRandom.Range(.025f, .05f);
            mesh.Gem(On(seededRandom.Range(0, MathF.Tau), seededRandom.Range(.35f, 2.6f)), new(size, size * 1.3f, size), Hex(0x90D8FF), Hex(0xA8F4FF),
                Hex(0xFFF4B0));
        }
        // The moon, a crescent whose width is given by its phase.
        float phase = line.Number("moon", .5f);
        for (int i = 0; i < 10; i++)
        {
            // Gives a point on the outer edge for inner = 0 and on the inner edge for 1, over
            // angles from 200° to 370°. At 270° a phase of .5 puts the edges at 1.61 and 1.83, a
            // phase of 0 only .05 apart.
            Vector3 P(int k, float inner)
            {
                float a = (200 + k * 17) * Degree;
                return On(.35f + (MathF.Cos(a) * .34f) * (1 - inner * .1f), 1.95f + MathF.Sin(a) * .34f * (1 - inner * phase) + inner * .05f, .05f);
            }
            int moon = mesh.VertexCount;
            mesh.Quad(P(i, 0), P(i + 1, 0), P(i + 1, 1), P(i, 1), Hex(0xD0F0FF));
            // Dropping Y leaves the direction away from the jar's axis, so the faces look
            // outwards.
            mesh.FaceTowards(moon, p => p with { Y = 0 });
        }
        mesh.Glow = 0;
        mesh.Smooth(stars, 15);
        int cork = mesh.VertexCount;
        mesh.Loft([Ring(new(0, 2.96f, 0), .86f, .86f, 14), Ring(new(0, 3.14f, 0), .86f, .86f, 14)], [dress.Metal, dress.MetalLight]);
        mesh.Loft([Ring(new(0, 3.1f, 0), .66f, .66f, 12), Ring(new(0, 3.52f, 0), .74f, .74f, 12), Ring(new(0, 3.58f, 0), .66f, .66f, 12)],
            [WoodLight * .8f, WoodLight, WoodLight * 1.15f]);
        mesh.Smooth(cork, 40);
        int label = mesh.VertexCount;
        for (int i = 0; i < 4; i++)
        {
            // Four strips of .21 radians each let the label bend with the glass. Its print has a
            // lift of .05 against .03 for the paper, so it lies in front.
            float a = -.42f + i * .21f, b = a + .21f;
            mesh.Quad(On(a, .72f, .03f), On(b, .72f, .03f), On(b, 1.28f, .03f), On(a, 1.28f, .03f), Ivory * .95f);
            mesh.Quad(On(a + .03f, .82f, .05f), On(b - .02f, .82f, .05f), On(b - .02f, .87f, .05f), On(a + .03f, .87f, .05f), Plum);
            mesh.Quad(On(a + .105f - .07f, 1.08f, .05f), On(a + .105f, .98f, .05f), On(a + .105f + .07f, 1.08f, .05f), On(a + .105f, 1.18f, .05f),
                i % 2 == 0 ? Navy : Gold);
        }
        mesh.FaceTowards(label, p => p with { Y = 0 });
        mesh.Smooth(label, 30);
    }
}
