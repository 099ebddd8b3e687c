using Ardo.Builder.Look;
using SkiaSharp;

namespace Ardo.Builder.Portraits;

/// <summary>Paints the game's logo, and the background of the first windows: a valley in the evening, with and without a road.</summary>
public sealed class BackdropStep : BuildStep
{
    public override string Name => "valley";
    public override IReadOnlyList<string> Sources => ["fonts/Alegreya-ExtraBold.ttf"];
    public override BuildPhase Phase => BuildPhase.FirstWindow;

    public override void Make(StepFiles files)
    {
        using SKBitmap valley = ValleyPainter.Paint(), road = ValleyPainter.Paint(road: true), logo = Logo.Paint(files.Source(Sources[0]));
        foreach (var (name, painted) in new[] { ("valley", valley), ("road", road) })
        {
            byte[] picture = PngFile.Encode(painted);
            files.Write($"builtin/look/{name}.png", picture);
            files.Write($"bundle/ui/texture/loading/{name}.png", picture);
        }
        files.Write("builtin/look/logo.png", PngFile.Encode(logo));
    }
}
