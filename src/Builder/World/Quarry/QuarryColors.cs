namespace Ardo.Builder.World;

/// <summary>The colours of the quarry: violet stone, copper, and the green of old copper.</summary>
public static class QuarryColors
{
    public static readonly Vector3 StoneLow = Hex(0x54497A);
    public static readonly Vector3 StoneMiddle = Hex(0x8274A6);
    public static readonly Vector3 StoneHigh = Hex(0xC0A9BE);
    public static readonly Vector3 Green = Hex(0x55B394);
    public static readonly Vector3 GreenDark = Hex(0x2F7A70);
    public static readonly Vector3 GreenLight = Hex(0x9ADDB8);
    public static readonly Vector3 Fresh = Hex(0xD9804A);
    public static readonly Vector3 FreshDark = Hex(0x8E4A38);
    public static readonly Vector3 Salt = Hex(0x2C86FF);
    public static readonly Vector3 SaltDeep = Hex(0x1648C8);
    public static readonly Vector3 SaltLight = Hex(0x6CC8FF);

    /// <summary>Returns the colour of copper by its age, from new (0) to old (1).</summary>
    public static Vector3 Aged(float years) => Mix(Fresh, Green, SmoothStep(.15f, .75f, years));

    /// <summary>Adds green verdigris to copper, in streaks and on surfaces that face up.</summary>
    public static void Weather(MeshBuilder mesh, int part) =>
        mesh.Each(part, (ref Vertex v) =>
        {
            float streak = Noise.At(v.Position.X * 1.7f + 9, v.Position.Z * 1.7f + v.Position.Y * .25f, 6);
            v.Color *= .90f + .22f * streak;
            v.Color = Mix(v.Color, GreenLight, SmoothStep(.55f, .95f, v.Normal.Y) * .35f);
        });

    /// <summary>Adds a salt crystal: a cube that is light on top and darker at the sides, so that its edges stay visible although it glows.</summary>
    public static void SaltCube(MeshBuilder mesh, SeededRandom seededRandom, Vector3 at, float half)
    {
        mesh.Push(Matrix4x4.CreateFromYawPitchRoll(seededRandom.Range(0, 6), seededRandom.Range(-.28f, .28f),
            seededRandom.Range(-.28f, .28f)) * Matrix4x4.CreateTranslation(at));
        int part = mesh.VertexCount;
        mesh.Glow = 1;
        mesh.Box(Vector3.Zero, new(half), .94f, .94f);
        mesh.Glow = 0;
        mesh.Pop();
        mesh.Smooth(part, 15);
        float tone = seededRandom.Range(.9f, 1.08f);
        mesh.Each(part,
            (ref Vertex v) =>
                v.Color = Mix(Mix(SaltDeep, Salt, Clamp01(.45f + v.Normal.X * .6f + v.Normal.Z * .3f)), SaltLight, SmoothStep(.5f, .95f, v.Normal.Y)) * tone);
    }

    /// <summary>Adds a curved handle from one point to another. "bow" is the direction and height of the curve.</summary>
    public static void Handle(MeshBuilder mesh, Vector3 from, Vector3 to, Vector3 bow, float radius, Vector3 color, int steps = 8)
    {
        Vector3[] path = [.. Enumerable.Range(0, steps + 1).Select(i =>
        {
            float t = i / (float)steps;
            return Vector3.Lerp(from, to, t) + bow * MathF.Pow(MathF.Max(0, MathF.Sin(t * MathF.PI)), .7f);
        })];
        int part = mesh.VertexCount;
        mesh.Tube(path, [.. path.Select(_ => radius)], 6, [.. path.Select(_ => color)], up: Unit(Vector3.Cross(to - from, bow)));
        mesh.Smooth(part, 60);
    }
}
