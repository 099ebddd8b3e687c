/*
 * Turns each scene of look/scenes.txt into a PNG named after its key. Make indexes the model files
 * by name and hands every picture to Take, which works on a 2D canvas and a 3D ModelRenderer
 * together. Models collect in the renderer until something flat has to cover them; Flush then
 * copies them to the canvas and starts an empty renderer. The order of lines in a scene is
 * therefore the order of layers, while models between two flushes are rendered together.
 */
using System.Collections.Concurrent;
using Ardo.Builder.Look;
using Ardo.Builder.World;
using SkiaSharp;

namespace Ardo.Builder.Portraits;

/// <summary>
/// Renders pictures of small scenes for zone entrances, banners and shops. A scene in look/scenes.txt begins with "picture KEY WIDTHxHEIGHT high=METRES turn=
/// tilt= sky=TOP,HORIZON floor=NEAR,FAR". Indented below it follow its parts from back to front: "haze COLOR ALPHA", "lamp X Y RADIUS COLOR ALPHA", and models
/// as "KEY X Y Z turn= scale= clip=NAME,SECONDS".
/// </summary>
public sealed class ScenePictureStep : BuildStep
{
    const int PixelsPerUnit = 2;

    public override string Name => "scene pictures";
    public override IReadOnlyList<string> Sources => ["look/scenes.txt", "bundle/unit", "bundle/map/model"];
    public override BuildPhase Phase => BuildPhase.ModelPictures;

    public override void Make(StepFiles files)
    {
        if (!File.Exists(files.Source("look/scenes.txt"))) return;
        // Models are looked up by file name without folder or extension, so a name that occurs
        // twice, even in different folders, makes ToDictionary throw.
        Dictionary<string, string> models = new[] { "bundle/unit", "bundle/map/model" }.SelectMany(folder => files.In(folder, ".glb"))
            .ToDictionary(file => Path.GetFileNameWithoutExtension(file), StringComparer.Ordinal);
        // Without buffering a worker takes one picture at a time, so a slow scene does not hold
        // back others already assigned to the same worker.
        Parallel.ForEach(Partitioner.Create(ContentLine.Read(files.Source("look/scenes.txt")), EnumerablePartitionerOptions.NoBuffering), picture =>
        {
            using SKBitmap bitmap = Take(picture, models);
            files.Write(picture.Word(1) + ".png", PngFile.Encode(bitmap));
        });
    }

    static SKBitmap Take(ContentLine picture, Dictionary<string, string> models)
    {
        string[] size = picture.Word(2).Split('x');
        int width = int.Parse(size[0]) * PixelsPerUnit, height = int.Parse(size[1]) * PixelsPerUnit, square = Math.Max(width, height);
        float high = picture.Number("high"), metre = height / high, tilt = picture.Number("tilt", 8);
        // The view covers a square with the picture's longer side, so its height is enlarged to
        // keep the scale equal to metre. For 200x100 and high=4 the picture is 400 by 200 pixels
        // and metre is 50; the view is 4 * 400 / 200 = 8 metres high, and 400 pixels over 8 metres
        // is again 50.
        var view = new CameraView(new Vector3(0, high * .5f - picture.Number("below", .5f), 0), high * square / height, picture.Number("turn", 0), tilt, 0);
        var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        // The floor line is where height zero appears at depth zero, and the horizon is the
        // floor's far edge, raised by the tilt. In the 200x100 example with default settings,
        // floor is 200 - 25 = 175 and horizon is about 175 - 35 = 140.
        float floor = height - picture.Number("below", .5f) * metre, horizon = floor - picture.Number("deep", 5) * MathF.Sin(tilt * MathF.PI / 180) * metre;
        Gradient(canvas, new SKRect(0, 0, width, horizon), picture.Setting("sky"));
        Gradient(canvas, new SKRect(0, horizon, width, height), picture.Setting("floor"));

        var modelRenderer = new ModelRenderer(view, square);
        bool drawn = false;
        foreach (ContentLine line in picture.Children)
        {
            // Haze and lamps affect what is already on the canvas, so waiting models have to be
            // copied there first; otherwise they would end up in front.
            if (line.Word(0) is "haze" or "lamp") Flush();
            if (line.Word(0) == "haze")
            {
                using var haze = new SKPaint { Color = Color(line.Word(1)).WithAlpha((byte)(line.Number(2) * 255)) };
                canvas.DrawRect(0, 0, width, height, haze);
            }
            else if (line.Word(0) == "lamp")
            {
                var at = new SKPoint(width / 2f + line.Number(1) * metre, floor - line.Number(2) * metre);
                SKColor color = Color(line.Word(4));
                using var light = new SKPaint { BlendMode = SKBlendMode.Plus, IsDither = true };
                light.Shader = SKShader.CreateRadialGradient(at, line.Number(3) * metre,
                    [color.WithAlpha((byte)(line.Number(5) * 255)), color.WithAlpha((byte)(line.Number(5) * 80)), color.WithAlpha(0)], [0, .4f, 1],
                    SKShaderTileMode.Clamp);
                canvas.DrawRect(0, 0, width, height, light);
            }
            else
            {
                string file = models.GetValueOrDefault(line.Word(0)) ?? throw line.Error($"there is no model {line.Word(0)}");
                ModelGeometry model = ModelGeometry.Read(file);
                // A clip setting that does not split into exactly two parts leaves the model in
                // its unposed shape.
                if (line.Has("clip") && line.Setting("clip").Split(',') is [var clip, var time])
                    model = model.Posed(Pose.Of(file, clip, float.Parse(time, System.Globalization.CultureInfo.InvariantCulture)));
                var place = new Vector3(line.Number(1), line.Number(2), line.Number(3));
                // A model with a clip takes its shadow width from the line, half a metre by
                // default. Others get one only when they stand at height zero, nearer than 4.5
                // metres behind the middle, and are not boats.
                if (line.Has("clip")) Shadow(place, line.Number("scale", 1) * line.Number("wide", .5f));
                else if (place.Y == 0 && place.Z > -4.5f && !line.Word(0).StartsWith("boat", StringComparison.Ordinal))
                {
                    // The radius comes from the points below 25 centimetres, so a tree gets the
                    // shadow of its trunk and not of its crown. With no such points it is .3.
                    float foot = model.Positions.Where(p => p.Y < .25f).Select(p => MathF.Max(MathF.Abs(p.X), MathF.Abs(p.Z))).DefaultIfEmpty(.3f).Max();
                    Shadow(place, foot * line.Number("scale", 1) * 1.15f);
                }
                modelRenderer.Draw(Stand(model, place, line.Number("turn", 0), line.Number("scale", 1)));
                drawn = true;
            }
        }
        // Models after the last haze, lamp or shadow are still waiting in the renderer.
        Flush();
        return bitmap;

        // Draws a soft shadow below a model. The models so far have to be rendered first, because the shadow falls on them.
        void Shadow(Vector3 place, float radius)
        {
            Flush();
            using var dark = new SKPaint
            {
                Color = SKColors.Black.WithAlpha(110), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, .07f * metre), IsAntialias = true,
            };
            // Height moves the shadow up the picture and a larger Z moves it down, both
            // foreshortened by the tilt, which matches the calculation of the horizon.
            float y = floor - (place.Y * MathF.Cos(tilt * MathF.PI / 180) - place.Z * MathF.Sin(tilt * MathF.PI / 180)) * metre;
            canvas.DrawOval(new SKPoint(width / 2f + place.X * metre, y), new SKSize(radius * metre, radius * .34f * metre), dark);
        }

        void Flush()
        {
            if (!drawn) return;
            using SKBitmap developed = modelRenderer.Render(width, height);
            using SKImage image = SKImage.FromBitmap(developed);
            canvas.DrawImage(image, 0, 0, new SKSamplingOptions(SKFilterMode.Nearest));
            // A fresh renderer keeps models that are already on the canvas from being drawn again
            // over later haze or shadows.
            modelRenderer = new ModelRenderer(view, square);
            drawn = false;
        }
    }

    static ModelGeometry Stand(ModelGeometry model, Vector3 place, float turn, float scale)
    {
        // Scale comes first, then the turn, then the move, so the model turns about its own
        // origin. Normals get the rotation alone, which keeps their length.
        Matrix4x4 rotation = Matrix4x4.CreateRotationY(turn * MathF.PI / 180),
            all = Matrix4x4.CreateScale(scale) * rotation * Matrix4x4.CreateTranslation(place);
        return model with
        {
            Positions = [.. model.Positions.Select(p => Vector3.Transform(p, all))],
            Normals = [.. model.Normals.Select(n => Vector3.TransformNormal(n, rotation))],
        };
    }

    static void Gradient(SKCanvas canvas, SKRect area, string colors)
    {
        using var brush = new SKPaint { IsDither = true };
        brush.Shader = SKShader.CreateLinearGradient(new SKPoint(0, area.Top), new SKPoint(0, area.Bottom), [.. colors.Split(',').Select(Color)],
            SKShaderTileMode.Clamp);
        canvas.DrawRect(area, brush);
    }

    static SKColor Color(string text) => SKColor.Parse(text);
}
