/*
 * Makes five numbered PNG files in parallel, one for each entry of the hero table. Each picture
 * poses the hero's body parts and weapon with one moment of a clip, renders them together and lays
 * the result over a blurred shadow. The pictures share the model cache, but each has its own
 * renderer and canvas.
 */
using Ardo.Builder.Look;
using SkiaSharp;

namespace Ardo.Builder.Portraits;

/// <summary>
/// Renders a character of each class with its shadow on a transparent background. The game shows these pictures in front of the road in the valley while it
/// downloads files.
/// </summary>
public sealed class LoadingPictureStep : BuildStep
{
    const int Width = 800, Height = 840;

    /// <summary>Distance of the feet from the top of the picture, in pixels.</summary>
    const int Feet = 800;
    const float Time = .6f;
    /// <summary>
    /// The position decides the file name: the warrior at index 0 becomes loading01.png.
    /// </summary>
    static readonly (string Job, bool Woman)[] s_heroes = [("warrior", false), ("archer", true), ("cleric", false), ("assassin", true), ("sorceress", true)];
    static readonly CameraView s_stage = new(new Vector3(0, 1.13f, 0), 2.5f, 22, 3, 450);

    public override string Name => "posters";
    public override IReadOnlyList<string> Sources => ["bundle/unit/pc"];
    public override BuildPhase Phase => BuildPhase.ModelPictures;

    public override void Make(StepFiles files)
    {
        var models = new ModelCache(files);
        Parallel.For(0, s_heroes.Length, i => files.Write($"builtin/ui/Patcher/texture/loading0{i + 1}.png", PngFile.Encode(Poster(models, i))));
    }

    static SKBitmap Poster(ModelCache models, int number)
    {
        (string job, bool woman) = s_heroes[number];
        // Serves only to build model names, such as "archer_armour_1_female" for the archer. The
        // weapon's name carries no sex.
        var hero = new Portrait("", s_stage, job, woman, "1", "1", null, "", 0);
        var modelRenderer = new ModelRenderer(s_stage, (int)s_stage.Size * 2);
        if (models.File($"{job}{(woman ? "_female" : "")}_inlobby") is { } body)
        {
            IReadOnlyDictionary<string, Matrix4x4> pose = Pose.Of(body, "select_idle", Time);
            // All parts take the same pose, matched by bone name. A part without a model is left
            // out.
            foreach (string name in new[] { hero.Model("armour"), hero.Model("shoes"), hero.Model("helmet"), $"{job}_weapon_1" })
                if (models.Find(name) is { } model) modelRenderer.Draw(model.Posed(pose));
        }
        var poster = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(poster);
        using var shadow = new SKPaint { IsAntialias = true, Color = new(0xB00A1614), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 14) };
        canvas.DrawOval(Width / 2f, Feet - 6, 170, 16, shadow);
        using SKImage figure = SKImage.FromBitmap(modelRenderer.Render());
        // The point 95.2% down the figure lands on y = 800. A figure 900 pixels high would start
        // at 800 - 856.8 = -56.8, so its top rows would be cut off.
        canvas.DrawImage(figure, (Width - figure.Width) / 2f, Feet - figure.Height * .952f, new SKSamplingOptions(SKFilterMode.Nearest));
        return poster;
    }
}
