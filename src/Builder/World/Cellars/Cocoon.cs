/*
 * Models a body of revolution from a table of heights and radii, then lays bands, a face and a
 * thread on it. The local function At reads the same table, so bands and face follow the body when
 * the table changes. Glow is builder state, switched on for the body and off before the rest. The
 * sway pass runs over the whole mesh and therefore comes after all geometry.
 */
namespace Ardo.Builder.World;

/// <summary>A glowing cocoon that hangs on a thread, with the sleeping face of a moth.</summary>
public static class Cocoon
{
    public static void Build(MeshBuilder mesh, ContentLine line)
    {
        float hang = line.Number("hang", 8);
        var seededRandom = new SeededRandom((int)line.Number("seed", 1));
        (float Y, float R)[] rows = [(0, .06f), (.22f, .44f), (.62f, .72f), (1.1f, .80f), (1.55f, .70f), (1.95f, .44f), (2.25f, .18f), (2.45f, .07f)];
        // Interpolates the radius between the two rows around y, which must lie within the table,
        // 0 to 2.45. For y = .86 the rows are .62 and 1.1, halfway between them, which gives .76.
        // The lower limit of 1 keeps a row below for y = 0.
        float At(float y)
        {
            int i = Math.Clamp(Array.FindIndex(rows, r => r.Y >= y), 1, rows.Length - 1);
            return Lerp(rows[i - 1].R, rows[i].R, (y - rows[i - 1].Y) / (rows[i].Y - rows[i - 1].Y));
        }
        mesh.Glow = 1;
        mesh.Loft([.. rows.Select(r => Ring(new(0, r.Y, 0), r.R, r.R, 12))],
            [.. rows.Select(r => Mix(Hex(0xE8843C), Hex(0xFFDC96), Clamp01(1 - MathF.Abs(r.Y - 1) * .85f)))]);
        mesh.Smooth(0, 70);
        mesh.Glow = 0;
        for (int k = 0; k < 4; k++)
        {
            float tilt = seededRandom.Range(-.32f, .32f), y = .5f + k * .42f;
            // Thirteen points in steps of 30° close the loop, and the factor 1.02 puts the band
            // just outside the skin.
            Vector3[] path = [.. Enumerable.Range(0, 13).Select(i => i * MathF.Tau / 12)
                .Select(a => (A: a, Y: Math.Clamp(y + tilt * MathF.Cos(a + k), .1f, 2.3f)))
                .Select(p => new Vector3(MathF.Cos(p.A) * At(p.Y) * 1.02f, p.Y, MathF.Sin(p.A) * At(p.Y) * 1.02f))];
            int band = mesh.VertexCount;
            mesh.Tube(path, [.. path.Select(_ => .055f + .02f * (k % 2))], 4, [.. path.Select(_ => k % 2 == 0 ? Hex(0x8E5470) : Hex(0xC88A78))], false,
                false, Vector3.UnitY);
            mesh.Smooth(band, 60);
        }
        // The face: closed eyes and a smile.
        int face = mesh.VertexCount;
        // Solves the circle of radius At(y) for z and lifts the point .035 off the skin. The Max
        // avoids the root of a negative number where x exceeds the radius.
        Vector3 On(float x, float y) => new(x, y, MathF.Sqrt(MathF.Max(0, At(y) * At(y) - x * x)) + .035f);
        foreach (int side in MeshBuilder.Signs)
        {
            for (int i = 0; i < 4; i++)
            {
                // Runs k from 0 to 4 across .22 of width and sags by .05 at k = 2, the curve of a
                // closed lid.
                Vector3 P(int k, float up) => On(side * .26f + (k / 2f - 1) * .11f, 1.22f - .05f * MathF.Sin(k / 4f * MathF.PI) + up);
                mesh.Quad(P(i, 0), P(i + 1, 0), P(i + 1, .035f), P(i, .035f), Hex(0x4A2038));
            }
            mesh.Triangle(On(side * .38f, 1.06f), On(side * .48f, 1.0f), On(side * .36f, .97f), Hex(0xE8604C));
        }
        mesh.Quad(On(-.06f, .99f), On(0, .96f), On(.06f, .99f), On(0, .925f), Hex(0x4A2038));
        mesh.FaceTowards(face, Vector3.UnitZ);
        mesh.Smooth(face, 20);
        int thread = mesh.VertexCount;
        mesh.Rod(new(0, 2.4f, 0), new(0, 2.4f + hang, 0), .035f, 4, Hex(0xE8C8B0), false);
        mesh.Smooth(thread, 60);
        // Sway is 0 where the thread is fastened and grows to .05 at height 2.4, below which the
        // clamp holds it, so the body swings as one piece.
        mesh.Each(0, (ref Vertex v) => v.Sway = .05f * Clamp01((2.4f + hang - v.Position.Y) / hang));
        mesh.Lamps.Add((new(0, 1.05f, 0), line.Number("light", 2)));
    }
}
