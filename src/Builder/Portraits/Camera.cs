/*
 * Renders triangle models to a bitmap on the processor, with a depth buffer and without
 * perspective. The constructor fixes the view and empties the buffers. Draw may then be called for
 * several models, which hide one another by depth, and Develop averages blocks of 3 × 3 samples
 * into pixels. A sample is lit at the moment a nearer surface takes it. In camera space x goes
 * right, y up and z towards the viewer, so a larger z is nearer.
 */
using SkiaSharp;

namespace Ardo.Builder.Portraits;

/// <summary>Draws models in the world's daylight, without a graphics card, nine samples a pixel.</summary>
public sealed class Camera
{
    private const int Fine = 3;
    private static readonly Vector3 Sun = new(1.50f, 1.28f, .90f), Sky = new(.29f, .36f, .61f), Ground = new(.22f, .17f, .19f);
    /// <summary>
    /// Lies in camera space, like the normals that Draw passes on: from the left, above and in
    /// front. Turning the view therefore does not move the lit side of the picture.
    /// </summary>
    private static readonly Vector3 ToSun = Vector3.Normalize(new Vector3(-.45f, .62f, .75f));

    private readonly int _size;
    private readonly Vector3[] _light;
    /// <summary>
    /// The z of the nearest surface so far. float.MinValue means that nothing was drawn there,
    /// which is how Develop tells clear ground from black paint.
    /// </summary>
    private readonly float[] _depth;
    private readonly Matrix4x4 _view;
    private readonly float _scale;

    /// <summary>How much of the daylight it takes in; pale faces near it would burn out in all of it.</summary>
    public float Exposure { get; init; } = 1;

    public Camera(View view, int pixels)
    {
        _size = pixels * Fine;
        _light = new Vector3[_size * _size];
        _depth = new float[_size * _size];
        Array.Fill(_depth, float.MinValue);
        _scale = _size / view.Height;
        _view = Matrix4x4.CreateTranslation(-view.Middle) * Matrix4x4.CreateRotationY(view.Turn * MathF.PI / 180) * Matrix4x4.CreateRotationX(view.Tilt * MathF.PI / 180);
    }

    public void Draw(PaintedModel model)
    {
        Vector3[] places = [.. model.Positions.Select(ToPicture)];
        Vector3[] normals = [.. model.Normals.Select(n => Vector3.Normalize(Vector3.TransformNormal(n, _view)))];
        for (int i = 0; i + 2 < model.Corners.Length; i += 3)
            DrawTriangle(model, places, normals, model.Corners[i], model.Corners[i + 1], model.Corners[i + 2]);
    }

    /// <summary>The finished picture on a clear ground.</summary>
    public SKBitmap Develop()
    {
        int pixels = _size / Fine;
        var bitmap = new SKBitmap(new SKImageInfo(pixels, pixels, SKColorType.Rgba8888, SKAlphaType.Premul));
        Span<byte> to = bitmap.GetPixelSpan();
        for (int y = 0; y < pixels; y++)
            for (int x = 0; x < pixels; x++)
            {
                Vector3 sum = default;
                int count = 0;
                for (int k = 0; k < Fine * Fine; k++)
                {
                    int at = (y * Fine + k / Fine) * _size + x * Fine + k % Fine;
                    if (_depth[at] == float.MinValue) continue;
                    sum += _light[at];
                    count++;
                }
                int pixel = (y * pixels + x) * 4;
                // Dividing by all nine samples, not just by those hit, gives the premultiplied
                // colour that the bitmap is declared with. With three hits, alpha is 85 and the
                // colour has a third of its strength.
                for (int c = 0; c < 3; c++) to[pixel + c] = (byte)Math.Clamp(sum[c] / (Fine * Fine) * 255, 0, 255);
                to[pixel + 3] = (byte)(count * 255 / (Fine * Fine));
            }
        return bitmap;
    }

    private Vector3 ToPicture(Vector3 place)
    {
        Vector3 seen = Vector3.Transform(place, _view);
        return new Vector3(_size / 2f + seen.X * _scale, _size / 2f - seen.Y * _scale, seen.Z);
    }

    private void DrawTriangle(PaintedModel model, Vector3[] places, Vector3[] normals, int a, int b, int c)
    {
        Vector3 p = places[a], q = places[b], r = places[c];
        float area = (q.X - p.X) * (r.Y - p.Y) - (r.X - p.X) * (q.Y - p.Y);
        if (MathF.Abs(area) < 1e-6f) return;
        int left = Math.Max(0, (int)MathF.Min(p.X, MathF.Min(q.X, r.X))), right = Math.Min(_size - 1, (int)MathF.Max(p.X, MathF.Max(q.X, r.X)) + 1);
        int top = Math.Max(0, (int)MathF.Min(p.Y, MathF.Min(q.Y, r.Y))), bottom = Math.Min(_size - 1, (int)MathF.Max(p.Y, MathF.Max(q.Y, r.Y)) + 1);
        for (int y = top; y <= bottom; y++)
            for (int x = left; x <= right; x++)
            {
                // The weights of the three corners at this sample. Dividing by the signed area
                // makes them positive inside for either winding, so back faces are drawn too.
                // Corners (0, 0), (4, 0) and (0, 4) have area 16, and sample (1, 1) gets .5, .25
                // and .25.
                float u = ((q.X - x) * (r.Y - y) - (r.X - x) * (q.Y - y)) / area, v = ((r.X - x) * (p.Y - y) - (p.X - x) * (r.Y - y)) / area, w = 1 - u - v;
                if (u < 0 || v < 0 || w < 0) continue;
                float depth = u * p.Z + v * q.Z + w * r.Z;
                int at = y * _size + x;
                if (depth <= _depth[at]) continue;
                _depth[at] = depth;
                _light[at] = Lit(u * model.Colors[a] + v * model.Colors[b] + w * model.Colors[c], Vector3.Normalize(u * normals[a] + v * normals[b] + w * normals[c]));
            }
    }

    // The same sum that lights units in the game.
    private Vector3 Lit(Vector4 color, Vector3 n)
    {
        float shade = color.W;
        // Squaring turns the painted colour into roughly linear light for the sums below; the
        // square root at the end turns it back.
        var painted = new Vector3(color.X * color.X, color.Y * color.Y, color.Z * color.Z);
        Vector3 around = Vector3.Lerp(Ground, Sky, n.Y / 2 + .5f);
        Vector3 light = painted * (around * (.45f + .55f * shade) + Sun * Smooth(-.05f, .42f, Vector3.Dot(n, ToSun)) * (.4f + .6f * shade));
        // n.Z is 1 where the surface faces the viewer and 0 at the outline. The fourth power keeps
        // the glow at the edge: .5 leaves only 1/16.
        float rim = MathF.Pow(1 - Math.Clamp(n.Z, 0, 1), 4) * Smooth(-.25f, .55f, Vector3.Dot(n, ToSun) + .3f * n.Y) * shade;
        light += (.55f * Sun + .5f * Sky) * rim;
        light *= Exposure;
        // Flattens bright light: 1 comes out as about .89 and 2 as about 1.16, which Develop
        // clamps.
        return Vector3.SquareRoot(light * (Vector3.One + .12f * light) / (Vector3.One + .42f * light));
    }

    private static float Smooth(float from, float to, float value)
    {
        float t = Math.Clamp((value - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }
}
