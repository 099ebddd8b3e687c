/*
 * Composes one wide poster per entry of s_heroes by placing a rendered character over the valley
 * picture that ValleyStep writes, so that step has to run before this one. Make decodes the valley
 * once and then builds the posters in parallel, with the bitmap and the model shelf shared between
 * the iterations. Poster poses the body, draws it with a Camera and lays the result over the
 * background.
 */
using Ardo.Builder.Look;
using SkiaSharp;

namespace Ardo.Builder.Portraits;

/// <summary>Makes a poster of every class for the time of downloading: it stands in the evening valley.</summary>
public sealed class PosterStep : Step
{
    const int Width = 1720, Height = 800;
    const float Time = .6f;
    /// <summary>
    /// The position decides the file number: index 0, the warrior, becomes loading01.png, so
    /// reordering entries changes which class each file shows.
    /// </summary>
    static readonly (string Job, bool Woman)[] s_heroes = [("warrior", false), ("archer", true), ("cleric", false), ("assassin", true), ("sorceress", true)];
    static readonly View s_stage = new(new Vector3(0, 1.10f, 0), 2.25f, 22, 3, 450);

    public override string Name => "posters";
    public override IReadOnlyList<string> Sources => ["bundle/unit/pc", ValleyStep.Picture];
    public override Turn Turn => Turn.Portraits;

    public override void Make(StepFiles files)
    {
        using SKBitmap valley = SKBitmap.Decode(files.In(Path.GetDirectoryName(ValleyStep.Picture)!, Path.GetFileName(ValleyStep.Picture))[0]);
        var models = new ModelShelf(files);
        Parallel.For(0, s_heroes.Length, i => files.Write($"builtin/ui/Patcher/texture/loading0{i + 1}.png", PngFile.Encode(Poster(valley, models, i))));
    }

    static SKBitmap Poster(SKBitmap valley, ModelShelf models, int number)
    {
        (string job, bool woman) = s_heroes[number];
        var hero = new Portrait("", s_stage, job, woman, "1", "1", null, "", 0);
        var camera = new Camera(s_stage, (int)s_stage.Size * 2);
        // Without a lobby model there is no skeleton to pose, so nothing is drawn and the poster
        // shows just the valley.
        if (models.File($"{job}{(woman ? "_female" : "")}_inlobby") is { } body)
        {
            IReadOnlyDictionary<string, Matrix4x4> pose = Pose.Of(body, "select_idle", Time);
            // Parts that the shelf does not find are skipped, and the others still appear.
            foreach (string name in new[] { hero.Model("armour"), hero.Model("shoes"), hero.Model("helmet"), $"{job}_weapon_1" })
                if (models.Find(name) is { } model) camera.Draw(model.In(pose));
        }
        var poster = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(poster);
        using var smooth = new SKPaint { IsAntialias = true };
        using SKImage behind = SKImage.FromBitmap(valley), figure = SKImage.FromBitmap(camera.Develop());
        // Every poster looks at another part of the valley.
        canvas.DrawImage(behind, SKRect.Create(number * 45, 190, 1420, 660), SKRect.Create(Width, Height), new SKSamplingOptions(SKFilterMode.Linear), smooth);
        canvas.DrawImage(figure, (Width - figure.Width) / 2f, -28, new SKSamplingOptions(SKFilterMode.Nearest));
        return poster;
    }
}
