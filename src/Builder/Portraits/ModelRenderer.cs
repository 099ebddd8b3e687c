using System.Buffers;
using SkiaSharp;

namespace Ardo.Builder.Portraits;

/// <summary>
/// Renders models on the CPU with the game's daylight and nine samples a pixel. Works in horizontal strips, because all samples of a large picture would take a
/// gigabyte.
/// </summary>
public sealed class ModelRenderer
{
    const int Fine = 3, StripSamples = 1 << 19;
    static readonly Vector3 s_sun = new(1.50f, 1.28f, .90f), s_sky = new(.29f, .36f, .61f), s_ground = new(.22f, .17f, .19f);
    static readonly Vector3 s_toSun = Vector3.Normalize(new Vector3(-.45f, .62f, .75f));

    readonly int m_size;
    readonly List<Seen> m_models = [];
    readonly Matrix4x4 m_view;
    readonly float m_scale;

    /// <summary>Factor for the light; 1 is full daylight. Close-ups of pale faces need less, or they would be overexposed.</summary>
    public float Exposure { get; init; } = 1;

    public ModelRenderer(CameraView view, int pixels)
    {
        m_size = pixels * Fine;
        m_scale = m_size / view.Height;
        m_view = Matrix4x4.CreateTranslation(-view.Middle) * view.Turned;
    }

    public void Draw(ModelGeometry model) =>
        m_models.Add(new Seen([.. model.Positions.Select(ToPicture)], [.. model.Normals.Select(n => Vector3.Normalize(Vector3.TransformNormal(n, m_view)))],
            model.Colors, model.Corners));

    /// <summary>Returns the picture on a transparent background.</summary>
    public SKBitmap Render() => Render(m_size / Fine, m_size / Fine);

    /// <summary>Returns the middle part of the picture, with the given size in pixels.</summary>
    public SKBitmap Render(int width, int height)
    {
        var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        int left = (m_size / Fine - width) / 2, top = (m_size / Fine - height) / 2, rows = Math.Clamp(StripSamples / (width * Fine * Fine), 1, height);
        Parallel.For(0, (height + rows - 1) / rows, strip =>
        {
            int first = strip * rows, count = Math.Min(rows, height - first);
            Vector4[] samples = ArrayPool<Vector4>.Shared.Rent(rows * width * Fine * Fine);
            var part = new Strip(samples, left * Fine, (top + first) * Fine, width * Fine, count * Fine);
            Array.Fill(samples, new Vector4(0, 0, 0, float.MinValue), 0, part.Width * part.Height);
            foreach (Seen model in m_models)
                for (int i = 0; i + 2 < model.Corners.Length; i += 3)
                    DrawTriangle(part, model, model.Corners[i], model.Corners[i + 1], model.Corners[i + 2]);
            Render(part, bitmap.GetPixelSpan().Slice(first * width * 4, count * width * 4));
            ArrayPool<Vector4>.Shared.Return(samples);
        });
        return bitmap;
    }

    static void Render(Strip strip, Span<byte> to)
    {
        int width = strip.Width / Fine;
        for (int pixel = 0; pixel < to.Length / 4; pixel++)
        {
            Vector3 sum = default;
            int count = 0;
            for (int k = 0; k < Fine * Fine; k++)
            {
                Vector4 sample = strip.Samples[(pixel / width * Fine + k / Fine) * strip.Width + pixel % width * Fine + k % Fine];
                if (sample.W == float.MinValue) continue;
                sum += sample.AsVector3();
                count++;
            }
            for (int c = 0; c < 3; c++) to[pixel * 4 + c] = (byte)Math.Clamp(sum[c] / (Fine * Fine) * 255, 0, 255);
            to[pixel * 4 + 3] = (byte)(count * 255 / (Fine * Fine));
        }
    }

    Vector3 ToPicture(Vector3 place)
    {
        Vector3 seen = Vector3.Transform(place, m_view);
        return new Vector3(m_size / 2f + seen.X * m_scale, m_size / 2f - seen.Y * m_scale, seen.Z);
    }

    void DrawTriangle(Strip strip, Seen model, int a, int b, int c)
    {
        Vector3 p = model.Places[a], q = model.Places[b], r = model.Places[c];
        int top = Math.Max(strip.Top, (int)MathF.Min(p.Y, MathF.Min(q.Y, r.Y))), bottom = Math.Min(strip.Top + strip.Height - 1,
            (int)MathF.Max(p.Y, MathF.Max(q.Y, r.Y)) + 1);
        if (top > bottom) return;
        int left = Math.Max(strip.Left, (int)MathF.Min(p.X, MathF.Min(q.X, r.X))), right = Math.Min(strip.Left + strip.Width - 1,
            (int)MathF.Max(p.X, MathF.Max(q.X, r.X)) + 1);
        float area = (q.X - p.X) * (r.Y - p.Y) - (r.X - p.X) * (q.Y - p.Y);
        if (area > -1e-6f) return; // the triangle faces away from the camera, and the game doesn't draw those either
        for (int y = top; y <= bottom; y++)
            for (int x = left; x <= right; x++)
            {
                float u = ((q.X - x) * (r.Y - y) - (r.X - x) * (q.Y - y)) / area, v = ((r.X - x) * (p.Y - y) - (p.X - x) * (r.Y - y)) / area, w = 1 - u - v;
                if (u < 0 || v < 0 || w < 0) continue;
                float depth = u * p.Z + v * q.Z + w * r.Z;
                ref Vector4 sample = ref strip.Samples[(y - strip.Top) * strip.Width + x - strip.Left];
                if (depth <= sample.W) continue;
                sample = new Vector4(Lit(u * model.Colors[a] + v * model.Colors[b] + w * model.Colors[c],
                    Vector3.Normalize(u * model.Normals[a] + v * model.Normals[b] + w * model.Normals[c])), depth);
            }
    }

    // Calculates the light like the game's shader for units.
    Vector3 Lit(Vector4 color, Vector3 n)
    {
        float shade = color.W;
        var painted = new Vector3(color.X * color.X, color.Y * color.Y, color.Z * color.Z);
        Vector3 around = Vector3.Lerp(s_ground, s_sky, n.Y / 2 + .5f);
        Vector3 light = painted * (around * (.45f + .55f * shade) + s_sun * SmoothStep(-.05f, .42f, Vector3.Dot(n, s_toSun)) * (.4f + .6f * shade));
        float rim = MathF.Pow(1 - Math.Clamp(n.Z, 0, 1), 4) * SmoothStep(-.25f, .55f, Vector3.Dot(n, s_toSun) + .3f * n.Y) * shade;
        light += (.55f * s_sun + .5f * s_sky) * rim;
        light *= Exposure;
        return Vector3.SquareRoot(light * (Vector3.One + .12f * light) / (Vector3.One + .42f * light));
    }

    /// <summary>A model in the coordinates of the picture.</summary>
    sealed record Seen(Vector3[] Places, Vector3[] Normals, Vector4[] Colors, int[] Corners);

    /// <summary>A strip of the picture. Each sample holds the light in XYZ and the depth in W; a greater depth is nearer to the camera.</summary>
    sealed record Strip(Vector4[] Samples, int Left, int Top, int Width, int Height);
}
