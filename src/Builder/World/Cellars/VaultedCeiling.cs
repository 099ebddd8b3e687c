/*
 * Covers the vault with a grid of quads, ten across and three along, and adds a rib of twenty
 * stones at the end with the lower z. Both use the local function At, which maps a position across
 * the span, a z and a distance below the surface to a point. The vault is turned to face inwards
 * before Rib runs, because Rib sorts out the facing of its own quads. Smoothing comes last and
 * covers both.
 */
namespace Ardo.Builder.World;

/// <summary>A segment of the ceiling of a long dungeon room: a barrel vault along the z axis between two walls, with a rib at its near end.</summary>
public static class VaultedCeiling
{
    public static void Build(MeshBuilder mesh, ContentLine line)
    {
        var dress = CellarColors.Read(line);
        var seededRandom = new SeededRandom((int)line.Number("seed", 1));
        float half = line.Number("span") / 2, length = line.Number("long", 8), foot = line.Number("foot"), high = line.Number("high");
        const int Steps = 10, Rows = 3;
        // Runs from the wall at +x for t = 0 over the crown at t = .5 to the wall at -x for t = 1.
        // Lift moves the point inwards: at the crown, a lift of .75 gives y = high - .75.
        Vector3 At(float t, float z, float lift = 0)
        {
            float a = t * MathF.PI;
            // The power .8 makes the shoulders fuller than an ellipse. The maximum is needed
            // because the sine can fall just below zero at t = 1, and a fractional power of a
            // negative number is not a number.
            return new(MathF.Cos(a) * (half - lift), foot + MathF.Pow(MathF.Max(0, MathF.Sin(a)), .8f) * (high - foot - lift), z);
        }
        for (int i = 0; i < Steps; i++)
        {
            for (int k = 0; k < Rows; k++)
            {
                var (a, b) = (i / (float)Steps, (i + 1f) / Steps);
                var (z0, z1) = (Lerp(-length / 2, length / 2, k / (float)Rows), Lerp(-length / 2, length / 2, (k + 1f) / Rows));
                // Darkest at the crown and lighter towards the walls: before the random part, the
                // strip next to a wall gets about .48 and those beside the crown about .16.
                var color = dress.Stone(.1f + .38f * MathF.Abs(MathF.Cos((a + b) / 2 * MathF.PI)) + seededRandom.Range(-.08f, .08f)) * seededRandom.Range(.9f,
                    1.08f);
                mesh.Quad(At(a, z0), At(b, z0), At(b, z1), At(a, z1), color);
            }
        }
        var middle = new Vector3(0, foot - 2, 0);
        // The target has the same z as the vertex, so the direction points straight into the room
        // and not along it.
        mesh.FaceTowards(0, p => middle with { Z = p.Z } - p);
        Rib(mesh, dress, At, Steps * 2, -length / 2);
        mesh.Smooth(0, 24);
    }

    /// <summary>
    /// Adds the rib as separate stones, each with an underside and two cheeks that close the space
    /// up to the vault. Half of its width lies beyond the end of the segment.
    /// </summary>
    static void Rib(MeshBuilder mesh, CellarColors dress, Func<float, float, float, Vector3> at, int steps, float z)
    {
        const float Wide = .62f, Thick = .75f;
        int part = mesh.VertexCount;
        for (int i = 0; i < steps; i++)
        {
            var (a, b) = ((i + .04f) / steps, (i + .96f) / steps);
            var color = i % 5 == 2 ? dress.MetalLight * .9f : dress.Stone(.62f + .2f * Noise.Cell(i, 3)) * 1.04f;
            mesh.Quad(at(a, z - Wide, Thick), at(b, z - Wide, Thick), at(b, z + Wide, Thick), at(a, z + Wide, Thick), color);
            foreach (int side in MeshBuilder.Signs)
            {
                int cheek = mesh.VertexCount;
                mesh.Quad(at(a, z + side * Wide, 0), at(b, z + side * Wide, 0), at(b, z + side * Wide, Thick), at(a, z + side * Wide, Thick), color * .78f);
                mesh.FaceTowards(cheek, new Vector3(0, 0, side));
            }
        }
        // Turns the triangles that face outwards, because the vault is only seen from below.
        for (int i = part; i < mesh.VertexCount; i += 18)
        {
            var p = (mesh.Vertices[i].Position + mesh.Vertices[i + 1].Position + mesh.Vertices[i + 2].Position) / 3;
            if (Vector3.Dot(Vector3.Cross(mesh.Vertices[i + 1].Position - mesh.Vertices[i].Position, mesh.Vertices[i + 2].Position - mesh.Vertices[i].Position),
                -p with { Z = 0 }) >= 0)
                continue;
            // Swapping two corners reverses a triangle, and the underside consists of two
            // triangles.
            for (int k = i; k < i + 6; k += 3)
                (mesh.Vertices[k + 1], mesh.Vertices[k + 2]) = (mesh.Vertices[k + 2], mesh.Vertices[k + 1]);
        }
    }
}
