namespace Ardo.Builder.World;

/// <summary>The carved wooden mask that all monsters wear: a round top, a narrow chin, a ridge as the nose, and dark eyes that glow inside.</summary>
public sealed class Mask
{
    const int Columns = 10;
    const int Rows = 8;

    public static readonly Vector3 Pale = Hex(0xF6E9CC);

    public required Vector3 Center { get; init; }

    /// <summary>Half the width, half the height, and the depth.</summary>
    public required Vector3 Size { get; init; }

    /// <summary>Colour of the wood. The light default colour becomes white in strong light, so some monsters use a darker one.</summary>
    public Vector3 Wood { get; init; } = Pale;

    public required Vector3 Marks { get; init; }
    public required Vector3 Fire { get; init; }
    public float Chin { get; init; } = .45f;
    public float Brow { get; init; } = .9f;
    public float EyeHeight { get; init; } = .08f;
    public float EyeSize { get; init; } = 1;
    public float Tilt { get; init; }
    public bool Angry { get; init; } = true;

    public void Carve(MeshBuilder mesh)
    {
        mesh.Push(Matrix4x4.CreateRotationX(Tilt * Degree) * Matrix4x4.CreateTranslation(Center));
        Shell(mesh);
        int painted = mesh.VertexCount;
        foreach (int side in MeshBuilder.Signs)
        {
            Eye(mesh, side);
            for (int i = 0; i < 2; i++)
            {
                float v = -.24f - i * .17f;
                mesh.Quad(At(side * .40f, v, .04f), At(side * .82f, v + .05f, .04f), At(side * .80f, v + .13f, .04f), At(side * .40f, v + .07f, .04f), Marks);
            }
        }
        for (int i = 0; i < 3; i++)
        {
            float v = .86f - i * .22f;
            float half = .11f - .018f * i;
            mesh.Quad(At(0, v + half, .05f), At(-half * 1.1f, v, .05f), At(0, v - half, .05f), At(half * 1.1f, v, .05f), i == 1 ? Gold : Marks);
        }
        mesh.FaceTowards(painted, Vector3.TransformNormal(Vector3.UnitZ, mesh.Transform));
        mesh.Smooth(painted, 60);
        mesh.Pop();
    }

    /// <summary>Returns a point on the mask: "u" runs sideways and "v" upwards, both from -1 to 1. "lift" raises the point by a share of the depth.</summary>
    Vector3 At(float u, float v, float lift = 0)
    {
        float half = Size.X * (v > 0 ? Lerp(1, Brow * .80f, v * v * v) : Lerp(1, Chin, MathF.Pow(-v, 1.5f)));
        float ridge = MathF.Abs(u) < .16f && v is < .28f and > -.35f ? .16f * (1 - MathF.Abs(u) / .16f) : 0;
        float bulge = MathF.Pow(MathF.Max(0, 1 - u * u * .92f), .55f) * (1 - .25f * v * v);
        float round = v > 0 ? u * u * .34f * v * v : 0;
        return new(u * half, (v - round) * Size.Y, (bulge + ridge + lift) * Size.Z);
    }

    void Shell(MeshBuilder mesh)
    {
        int part = mesh.VertexCount;
        Vector3 Tone(float v) => Wood * Lerp(.80f, 1.04f, (v + 1) / 2);
        for (int i = 0; i < Columns; i++)
        {
            var (u0, u1) = (i * 2f / Columns - 1, (i + 1) * 2f / Columns - 1);
            for (int k = 0; k < Rows; k++)
            {
                var (v0, v1) = (k * 2f / Rows - 1, (k + 1) * 2f / Rows - 1);
                mesh.Quad(At(u0, v0), At(u1, v0), At(u1, v1), At(u0, v1), Tone(v0), Tone(v0), Tone(v1), Tone(v1));
            }
            foreach (int side in MeshBuilder.Signs)
                mesh.Quad(At(u0, side), At(u1, side), At(u1 * .86f, side * .92f, -.5f), At(u0 * .86f, side * .92f, -.5f), Wood * .62f);
        }
        for (int k = 0; k < Rows; k++)
        {
            var (v0, v1) = (k * 2f / Rows - 1, (k + 1) * 2f / Rows - 1);
            foreach (int side in MeshBuilder.Signs)
                mesh.Quad(At(side, v0), At(side, v1), At(side * .86f, v1, -.5f), At(side * .86f, v0, -.5f), Wood * .62f);
        }
        var behind = Vector3.Transform(new(0, 0, -Size.Z * 1.2f), mesh.Transform);
        mesh.FaceTowards(part, p => p - behind);
        mesh.Smooth(part, 50);
    }

    /// <summary>Adds a dark, almond-shaped eye that glows inside.</summary>
    void Eye(MeshBuilder mesh, int side)
    {
        Vector3 Rim(float a, float size, float lift) =>
            At(
                side * .46f + MathF.Cos(a) * .24f * size * EyeSize,
                EyeHeight + MathF.Sin(a) * .15f * size * EyeSize * (Size.X / Size.Y) + (Angry ? side * MathF.Cos(a) * .10f * size * EyeSize : 0), lift);
        for (int i = 0; i < 8; i++)
        {
            var (a, b) = (i * MathF.Tau / 8, (i + 1) * MathF.Tau / 8);
            mesh.Triangle(Rim(0, 0, .06f), Rim(a, 1, .05f), Rim(b, 1, .05f), Hex(0x2A1A26));
            mesh.Glow = 1;
            mesh.Triangle(Rim(0, 0, .11f), Rim(a, .58f, .10f), Rim(b, .58f, .10f), Mix(Fire, Vector3.One, .45f), Fire, Fire);
            mesh.Glow = 0;
        }
    }
}
