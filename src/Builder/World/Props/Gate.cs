/*
 * Builds a gateway around the origin, with its passage along the z axis. Build creates one Gate,
 * which holds the mesh and a single random sequence. Each tower is modelled around the origin
 * under a pushed translation, while the arch, banners and trims use the coordinates of the whole
 * gate. The towers draw from the sequence one after the other, so they differ in detail, and an
 * added or removed draw changes the random values after it. Parts note the vertex count before
 * they begin and smooth from there, so that each can have its own angle.
 */
namespace Ardo.Builder.World;

/// <summary>The gate of the town: two round towers with banners, and an arch between them.</summary>
public sealed class Gate
{
    /// <summary>
    /// The inner side of a tower lies at 4.3 - 1.55 = 2.75, which is also the inner radius of the
    /// arch. If either changes, the arch no longer starts at the tower wall.
    /// </summary>
    const float TowerX = 4.3f;
    const float TowerHeight = 6.2f;
    const float TowerRadius = 1.55f;

    readonly MeshBuilder mesh;
    readonly SeededRandom seededRandom = new(9);

    Gate(MeshBuilder mesh) => this.mesh = mesh;

    public static void Build(MeshBuilder mesh)
    {
        var gate = new Gate(mesh);
        foreach (int side in MeshBuilder.Signs)
        {
            mesh.Push(Matrix4x4.CreateTranslation(side * TowerX, 0, 0));
            gate.Tower();
            mesh.Pop();
        }
        gate.Arch();
        foreach (int side in MeshBuilder.Signs)
        {
            // The arch faces lie at z = .62, so .64 puts the diamonds just in front of them.
            Trim.Diamonds(mesh, new(-2.6f, 5.72f, side * .64f), new(2.6f, 5.72f, side * .64f), new(0, 0, side), .34f, Gold, Coral, 9);
            foreach (int tower in MeshBuilder.Signs)
            {
                // The wall is widest at 1.12 * 1.55 = 1.736, so a banner at 1.78 hangs clear of
                // it.
                gate.Banner(new(tower * TowerX, 5, side * 1.78f), side);
                Trim.Lantern(mesh, new(tower * 2.35f, 3.6f, side * .95f), 1.5f);
            }
        }
    }

    /// <summary>
    /// The radius is a multiple of TowerRadius, not a length: 1.12 gives 1.736.
    /// </summary>
    static Vector3[] Round(float y, float radius, int points = 14) => Ring(new(0, y, 0), radius * TowerRadius, radius * TowerRadius, points);

    void Tower()
    {
        int part = mesh.VertexCount;
        mesh.Loft(
            [
                Round(-1.5f, 1.30f), Round(.5f, 1.14f), Round(2, 1.01f), Round(TowerHeight * .78f, .93f), Round(TowerHeight * .84f, 1.12f),
                Round(TowerHeight, 1.12f),
            ],
            [StoneDark * .9f, StoneDark, Stone, Stone * 1.12f, Stone * 1.16f, Stone * 1.2f]);
        mesh.Smooth(part, 40);
        int stones = mesh.VertexCount;
        // This is a state of the mesh, not of one call. It covers the set stones and the diamonds
        // and must be reset before the roof is added.
        mesh.CastsNoShade = true;
        for (int i = 0; i < 40; i++)
        {
            var d = Direction(seededRandom.Range(0, 360), 0);
            // The highest stone sits at .72 * 6.2 = 4.46, below the point at 4.84 where the wall
            // begins to flare outwards.
            float y = seededRandom.Range(.2f, TowerHeight * .72f);
            // A straight line stands in for the wall's taper, so stones higher up move inwards:
            // halfway, at y = 2.42, the factor is 1.03.
            float radius = TowerRadius * Lerp(1.12f, .94f, Clamp01(y / (TowerHeight * .78f)));
            var color = Mix(Stone, Plaster, seededRandom.Next() * .6f) * seededRandom.Range(.9f, 1.08f);
            Trim.SetStone(mesh, d * radius * .995f + new Vector3(0, y, 0), d, seededRandom.Range(.18f, .32f), seededRandom.Range(.10f, .16f), .05f, color);
        }
        mesh.Smooth(stones, 25);
        for (int i = 0; i < 8; i++)
        {
            // Each of the eight panels spans 35 of its 45 degrees, which leaves a gap of 10
            // between neighbours.
            var (a, b) = (Direction(i * 45 + 5, 0), Direction(i * 45 + 40, 0));
            var up = new Vector3(0, TowerHeight * .92f, 0);
            Trim.Diamonds(mesh, a * TowerRadius * 1.125f + up, b * TowerRadius * 1.125f + up, Unit(a + b), .34f, Coral, Ivory, 2);
        }
        mesh.CastsNoShade = false;
        ConeOfShingles();
        int top = mesh.VertexCount;
        // This ring slopes out from the wall to the eaves and closes the roof from below.
        mesh.Loft([Round(TowerHeight - .35f, .9f), Round(TowerHeight - .12f, 1.45f)], [WoodDark, WoodDark]);
        // The roof's peak is at TowerHeight * 1.72 - .1, so the golden tip starts .1 inside it and
        // no gap shows.
        float tip = TowerHeight * 1.72f - .2f;
        mesh.Loft([Round(tip, .065f, 6), Round(tip + .5f, .13f, 6), Round(tip + 1.05f, .01f, 6)], [Gold * .8f, Gold, Gold * 1.1f]);
        mesh.Smooth(top, 40);
    }

    void ConeOfShingles()
    {
        const int Rows = 8;
        const int Columns = 16;
        // "s" runs from the tip (0) to the eaves (1), "a" is the angle around the tower.
        static Vector3 At(float s, float a, float lift = 0)
        {
            float radius = TowerRadius * 1.48f * (MathF.Pow(s, .85f) * .98f + .02f) + lift;
            // Past the eaves s exceeds 1. The first Max then keeps a negative base out of Pow,
            // which would give NaN, and the last term lets the edge droop.
            float y = TowerHeight - .10f + TowerHeight * .72f * MathF.Pow(MathF.Max(0, 1 - s), 1.3f) + lift * .5f - MathF.Max(0, s - 1) * 1.2f;
            return new(MathF.Cos(a) * radius, y, MathF.Sin(a) * radius);
        }
        int part = mesh.VertexCount;
        for (int row = 0; row < Rows; row++)
        {
            for (int i = 0; i < Columns; i++)
            {
                // A row starts a quarter row early, under the lifted edge of the row above: row 2
                // runs from .219 to .375, while row 1 ends at .25. Row 0 is clamped because s must
                // not be negative.
                var (s0, s1) = (MathF.Max(0, (row - .25f) / Rows), (row + 1f) / Rows);
                // Odd rows are shifted by half a shingle, so that the seams do not line up.
                float a = (i + row % 2 * .5f) * MathF.Tau / Columns;
                float b = a + MathF.Tau / Columns;
                var color = Mix(Teal, Teal * new Vector3(1.18f, 1.02f, .82f), seededRandom.Next() * .5f) * seededRandom.Range(.88f, 1.1f);
                float lift = .05f + seededRandom.Range(0, .03f);
                var tip = At(s1 + .05f, (a + b) / 2, lift + .02f);
                // Three triangles form a shingle with a pointed lower end. Its upper edge lies on
                // the roof and is dark; its lower points are lifted and bright, which makes the
                // rows stand out.
                mesh.Triangle(At(s0, a), tip, At(s1 - .03f, a, lift), color * .66f, color * 1.14f, color * 1.08f);
                mesh.Triangle(At(s0, a), At(s0, b), tip, color * .66f, color * .66f, color * 1.14f);
                mesh.Triangle(At(s0, b), At(s1 - .03f, b, lift), tip, color * .66f, color * 1.08f, color * 1.14f);
            }
        }
        mesh.Smooth(part, 14);
    }

    /// <summary>Adds an arch of wedge stones, with a walkway and battlements above it.</summary>
    void Arch()
    {
        const int Stones = 12;
        int part = mesh.VertexCount;
        static Vector3 At(int i, float radius, float z)
        {
            float a = i * MathF.PI / Stones;
            // The factor .78 flattens the arch: its inner crown is at 2.55 + 2.75 * .78 = 4.7.
            return new(MathF.Cos(a) * radius, 2.55f + MathF.Sin(a) * radius * .78f, z);
        }
        for (int i = 0; i < Stones; i++)
        {
            foreach (int side in MeshBuilder.Signs)
            {
                int face = mesh.VertexCount;
                float z = side * .62f;
                var (c, d) = (At(i + 1, 3.35f, z), At(i, 3.35f, z));
                mesh.Quad(At(i, 2.75f, z), At(i + 1, 2.75f, z), c, d, i % 2 == 0 ? Stone * 1.1f : Stone * .97f);
                // This fills the wall from the outer edge of the wedge stone up to the level of
                // the walkway.
                mesh.Quad(d, c, c with { Y = 6 }, d with { Y = 6 }, Stone * .98f, Stone * .98f, Stone * 1.12f, Stone * 1.12f);
                mesh.FaceTowards(face, new Vector3(0, 0, side));
            }
            int under = mesh.VertexCount;
            mesh.Quad(At(i, 2.75f, -.62f), At(i, 2.75f, .62f), At(i + 1, 2.75f, .62f), At(i + 1, 2.75f, -.62f), StoneDark);
            // The underside must face the passage, so the direction runs from each point to the
            // arch's centre, ignoring z.
            mesh.FaceTowards(under, p => new Vector3(0, 2.55f, 0) - p with { Z = 0 });
        }
        mesh.Smooth(part, 20);
        int walk = mesh.VertexCount;
        // The sizes are half extents: the walkway spans y 5.98 to 6.26, so it covers the wall's
        // top edge at 6.
        mesh.Box(new(0, 6.12f, 0), new(3.3f, .14f, .85f), 1, 1, Stone * 1.1f);
        for (int i = -3; i <= 3; i++)
        {
            foreach (int side in MeshBuilder.Signs)
                mesh.Box(new(i * .86f, 6.5f, side * .70f), new(.24f, .27f, .12f), .9f, 1, Stone, Stone * 1.16f);
        }
        mesh.Smooth(walk, 30);
    }

    void Banner(Vector3 top, int side)
    {
        Vector3 At(float x, float t) => top + new Vector3(x * .52f, -2.5f * t, side * (.06f + .10f * MathF.Sin(t * 3)));
        var outwards = new Vector3(0, 0, side);
        int part = mesh.VertexCount;
        for (int i = 0; i < 5; i++)
        {
            // The last strip narrows to a point: both lower corners meet at x = 0, and t becomes
            // 1.06 instead of 1.
            float end = i < 4 ? 1 : 0;
            mesh.Quad(At(-1, i / 5f), At(1, i / 5f), At(end, (i + 1) / 5f + .06f * (1 - end)), At(-end, (i + 1) / 5f + .06f * (1 - end)),
                Mix(CoralLight, Coral * .9f, i / 5f));
        }
        mesh.FaceTowards(part, outwards);
        mesh.Smooth(part, 60);
        int sign = mesh.VertexCount;
        // The cloth bulges out to at most .06 + .10 = .16, so .17 keeps the golden sign in front
        // of it.
        var center = top + outwards * .17f - new Vector3(0, 1.05f, 0);
        mesh.Quad(center + new Vector3(0, .5f, 0), center + new Vector3(.3f, 0, 0), center - new Vector3(0, .5f, 0), center - new Vector3(.3f, 0, 0), Gold);
        mesh.FaceTowards(sign, outwards);
        mesh.Beam(top + new Vector3(-.68f, .05f, side * .06f), top + new Vector3(.68f, .05f, side * .06f), .05f, .05f, Vector3.UnitY, WoodDark);
        mesh.Smooth(sign, 30);
    }
}
