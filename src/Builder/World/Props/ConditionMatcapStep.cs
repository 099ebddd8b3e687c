using Ardo.Builder.Look;

namespace Ardo.Builder.World;

/// <summary>
/// Paints a matcap texture for each condition, such as frozen. The texture shows a lit sphere: each surface of a unit gets the colour that the sphere has where
/// it faces the same direction.
/// </summary>
public sealed class ConditionMatcapStep : BuildStep
{
    const int Size = 128;

    public override string Name => "conditions";

    public override IReadOnlyList<string> Sources => ["world/conditions.txt"];

    public override void Make(StepFiles files)
    {
        var palette = new Palette();
        foreach (var line in ContentLine.Read(files.Source("world/conditions.txt")))
        {
            var (front, rim, shine) = (palette.Color(line, "front"), palette.Color(line, "rim"),
                palette.Color(line, "shine", "000000"));
            var pixels = new byte[Size * Size * 4];
            for (int i = 0; i < Size * Size; i++)
            {
                var p = new Vector2(i % Size + .5f, Size - i / Size - .5f) * 2 / Size - Vector2.One;
                float away = MathF.Min(1, p.Length());
                float gleam = SmoothStep(.5f, .05f, Vector2.Distance(p, new(-.35f, .45f)));
                BitConverter.TryWriteBytes(pixels.AsSpan(i * 4), Pack(Mix(front, rim, away * away * away) + shine * gleam * gleam * .8f, 1));
            }
            string place = line.Setting("at", "") is { Length: > 0 } at ? at : $"condition_mat_texture/{line.Word(1)}_matcap";
            files.Write($"bundle/unit/{place}.png", PngFile.Encode(pixels, Size, Size));
        }
    }
}
