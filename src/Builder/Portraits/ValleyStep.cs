/*
 * Paints the valley and the logo and stores them as PNG files, with the valley encoded once and
 * written to two places.
 */
using Ardo.Builder.Look;
using SkiaSharp;

namespace Ardo.Builder.Portraits;

/// <summary>Paints what stands behind the first windows: the evening valley, and the game's name.</summary>
public sealed class ValleyStep : Step
{
    /// <summary>
    /// PosterStep lists this path as a source and reads the picture back from it, so both steps
    /// have to use this constant.
    /// </summary>
    internal const string Picture = "builtin/look/valley.png";

    public override string Name => "valley";
    public override IReadOnlyList<string> Sources => ["fonts/Alegreya-ExtraBold.ttf"];
    public override Turn Turn => Turn.First;

    public override void Make(StepFiles files)
    {
        using SKBitmap valley = Valley.Paint(), logo = Logo.Paint(files.Source(Sources[0]));
        byte[] picture = PngFile.Encode(valley);
        files.Write(Picture, picture);
        files.Write("bundle/ui/texture/loading/valley.png", picture);
        files.Write("builtin/look/logo.png", PngFile.Encode(logo));
    }
}
