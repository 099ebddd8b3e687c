/*
 * Builds the mesh of a bridge and answers how high its floor is at a position. The deck follows
 * half a sine wave, and positions along the bridge are fractions from 0 to 1, which At turns into
 * points of the world. Build adds paving and parapets step by step, smooths them, and then adds
 * the coloured trim. Floor repeats the formula of At, so a change to the arch has to be made in
 * both.
 */
namespace Ardo.Builder.World;

/// <summary>An arched stone bridge along the z axis, with a parapet on each side.</summary>
public sealed record Bridge(float X, float Z, float Length, float Height)
{
    const int Steps = 18;
    const float HalfWidth = 2.25f;

    public float? Floor(float x, float z)
    {
        float along = (z - Z) / Length + .5f;
        // Null means that the position isn't on the bridge; the ends themselves don't count. The
        // .07 puts the floor just above the stones, which lie at .05 + .012.
        return MathF.Abs(x - X) < HalfWidth && along is > 0 and < 1 ? .07f + Height * MathF.Sin(along * MathF.PI) : null;
    }

    public MeshBuilder Build()
    {
        var mesh = new MeshBuilder();
        for (int i = 0; i < Steps; i++)
        {
            Flags(mesh, i);
            foreach (int side in MeshBuilder.Signs)
                Parapet(mesh, i, side);
        }
        mesh.Smooth(0, 35);
        foreach (int side in MeshBuilder.Signs)
        {
            // Each strip spans two steps except for small gaps at its ends. At x = 2.76 it lies
            // .01 outside the wall, so the two surfaces don't coincide.
            for (int i = 0; i < Steps; i += 2)
                Trim.Diamonds(mesh, At(side * 2.76f, (i + .1f) / Steps, .45f), At(side * 2.76f, (i + 1.9f) / Steps, .45f), new(side, 0, 0),
                    .3f, Coral, Ivory, 2);
        }
        // Comes last, so that the trim is included.
        AmbientOcclusion.Bake(mesh, 1.4f, 1, false);
        return mesh;
    }

    Vector3 At(float x, float along, float lift = 0) =>
        new(X + x, .05f + Height * MathF.Sin(along * MathF.PI) + lift, Z + Length * (along - .5f));

    void Flags(MeshBuilder mesh, int row)
    {
        int part = mesh.VertexCount;
        var (t0, t1) = (row / (float)Steps + .0035f, (row + 1f) / Steps - .0035f);
        for (int k = 0; k < 5; k++)
        {
            // Odd rows move by half a stone, so joints don't line up from row to row. There the
            // first stone is cut to .46, and the last one is stretched to 1.38 to reach the edge,
            // both before the joints are taken off.
            float shift = row % 2 * .46f;
            float x0 = MathF.Max(-2.3f, -2.3f + k * .92f - shift) + .02f;
            float x1 = MathF.Min(2.3f, -2.3f + (k + 1) * .92f - shift + (k == 4 ? .92f : 0)) - .02f;
            var stone = Mix(Stone, Plaster, .15f + Noise.Cell(row, k) * .55f) * (.98f + .12f * Noise.Cell(k, row, 4));
            mesh.Quad(At(x0, t0, .012f), At(x0, t1, .012f), At(x1, t1, .012f), At(x1, t0, .012f), stone);
        }
        // A dark surface below the whole row, which is visible as the joints between the stones.
        mesh.Quad(At(-2.3f, row / (float)Steps), At(-2.3f, (row + 1f) / Steps), At(2.3f, (row + 1f) / Steps), At(2.3f, row / (float)Steps), StoneDark * .8f);
        mesh.FaceTowards(part, Vector3.UnitY);
    }

    void Parapet(MeshBuilder mesh, int row, int side)
    {
        var (a, b) = (row / (float)Steps, (row + 1f) / Steps);
        var color = Mix(Stone, Plaster, Noise.Cell(row, 3) * .4f);
        var (innerA, innerB, outerA, outerB) = (At(side * 2.3f, a, .75f), At(side * 2.3f, b, .75f), At(side * 2.75f, a, .75f), At(side * 2.75f, b, .75f));
        int top = mesh.VertexCount;
        mesh.Quad(innerA, innerB, outerB, outerA, color * 1.15f);
        mesh.FaceTowards(top, Vector3.UnitY);
        int outside = mesh.VertexCount;
        mesh.Quad(Under(side, a), outerA, outerB, Under(side, b), color * .7f, color, color, color * .7f);
        mesh.FaceTowards(outside, new Vector3(side, 0, 0));
        int inside = mesh.VertexCount;
        mesh.Quad(innerA, At(side * 2.3f, a), At(side * 2.3f, b), innerB, color);
        mesh.FaceTowards(inside, new Vector3(-side, 0, 0));
    }

    /// <summary>Returns a point on the lower edge of a side wall, which leaves an arch open in the middle.</summary>
    Vector3 Under(int side, float along)
    {
        // Stays 0 up to .14 and from .86 on, where the wall keeps its full depth, and rises to 1
        // in the middle.
        float arch = MathF.Sin(Clamp01((along - .14f) / .72f) * MathF.PI);
        var p = At(side * 2.75f, along);
        // The edge rises from -.9 to at most .4, but stays .2 below the deck line, so a low bridge
        // keeps some wall. Max is needed because the sine of a rounded π can be slightly negative,
        // and its root would be NaN.
        return p with { Y = MathF.Min(-.9f + 1.3f * MathF.Sqrt(MathF.Max(0, arch)), p.Y - .2f) };
    }
}
