using System.Globalization;

namespace Ardo.Engine;

/// <summary>
/// How particles are born, move and fade, read from a text with one setting a line:
/// <code>
/// burst 24                  at once, and again with each loop
/// rate 30                   a second, while it lasts
/// duration 1                seconds of being born; "loop" begins again
/// life .3 .6                seconds, from and to
/// speed 3 5                 metres a second, from and to
/// spread 40                 degrees round the object's up; 180 goes everywhere
/// from .2                   radius of the ball in which they begin
/// gravity 9.8               downwards; below 0 they rise
/// drag 1                    share of the speed lost in a second
/// size .1 &gt; .02             metres, from birth to death
/// color FFE9A0 &gt; FF6A2000   from birth to death, in as many steps as are written
/// shape disc|spark|ring|leaf|star|chip
/// spin 90                   degrees a second, either way
/// stretch .05               seconds of their way that they are long
/// near 4                    metres before the camera in which they are ever fainter, so that none lies over the picture
/// follow                    they move with the object
/// flat                      they lie on the ground
/// dim                       they cover instead of shining
/// </code>
/// </summary>
public sealed class ParticleEffect : EngineObject
{
    static readonly string[] s_shapes = ["disc", "spark", "ring", "leaf", "star", "chip"];

    public string Name { get; init; } = "";
    public int Burst { get; private set; }
    public float Rate { get; private set; }
    public float Duration { get; private set; } = 1;
    public bool Loop { get; private set; }

    internal Vector2 Life { get; private set; } = new(1, 1);
    internal Vector2 Speed { get; private set; }
    internal float Spread { get; private set; } = 180;
    internal float From { get; private set; }
    internal float Gravity { get; private set; }
    internal float Drag { get; private set; }
    internal float[] Sizes { get; private set; } = [.1f];
    internal Color[] Colors { get; private set; } = [Color.White];
    internal int Shape { get; private set; }
    internal float Spin { get; private set; }
    internal float Stretch { get; private set; }
    internal float Near { get; private set; }
    internal bool Follow { get; private set; }
    internal bool Flat { get; private set; }
    internal bool Dim { get; private set; }

    /// <summary>Reads the text; a line that can't be understood is an exception that names it.</summary>
    public static ParticleEffect Parse(string name, string text)
    {
        var effect = new ParticleEffect { Name = name };
        foreach (string line in text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            if (!line.StartsWith("//"))
                effect.Read(line);
        }
        return effect;
    }

    void Read(string line)
    {
        var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        string[] values = [.. words.Skip(1).Where(word => word != ">")];
        float Number(int i) =>
            i < values.Length && float.TryParse(values[i], CultureInfo.InvariantCulture, out float number)
                ? number
                : throw new FormatException($"\"{line}\" lacks a number.");
        Vector2 Range() => new(Number(0), values.Length > 1 ? Number(1) : Number(0));
        switch (words[0])
        {
            case "burst": Burst = (int)Number(0); break;
            case "rate": Rate = Number(0); break;
            case "duration": Duration = Number(0); break;
            case "loop": Loop = true; break;
            case "life": Life = Range(); break;
            case "speed": Speed = Range(); break;
            case "spread": Spread = Number(0); break;
            case "from": From = Number(0); break;
            case "gravity": Gravity = Number(0); break;
            case "drag": Drag = Number(0); break;
            case "size": Sizes = [.. values.Select((_, i) => Number(i))]; break;
            case "color": Colors =
                [.. values.Select(value => Color.TryParse(value, out var c) ? c : throw new FormatException($"\"{line}\" lacks a colour."))]; break;
            case "shape": Shape = Array.IndexOf(s_shapes, values.FirstOrDefault()) is >= 0 and var shape
                ? shape : throw new FormatException($"\"{line}\" is no shape."); break;
            case "spin": Spin = Number(0); break;
            case "stretch": Stretch = Number(0); break;
            case "near": Near = Number(0); break;
            case "follow": Follow = true; break;
            case "flat": Flat = true; break;
            case "dim": Dim = true; break;
            default: throw new FormatException($"\"{line}\" is no setting of particles.");
        }
    }
}
