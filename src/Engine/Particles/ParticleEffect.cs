using System.Globalization;

namespace Ardo.Engine;

/// <summary>
/// Settings of a particle effect, read from a text with one setting per line:
/// <code>
/// burst 24                  particles at the start of each loop
/// rate 30                   particles per second during the duration
/// duration 1                seconds during which particles are emitted; with "loop" this repeats
/// life .3 .6                seconds that a particle lives, minimum and maximum
/// speed 3 5                 metres per second, minimum and maximum
/// spread 40                 angle in degrees around the node's up direction; 180 is all directions
/// from .2                   radius in metres of the sphere in which particles appear
/// gravity 9.8               downward acceleration; below 0 particles rise
/// drag 1                    share of the speed that is lost per second
/// size .1 &gt; .02             size in metres at birth and at death
/// color FFE9A0 &gt; FF6A2000   colours from birth to death, any number of them
/// shape disc|spark|ring|leaf|star|chip
/// spin 90                   maximum rotation in degrees per second, in either direction
/// stretch .05               stretches particles along their path, by the distance that they move in this many seconds
/// near 4                    distance in metres from the camera below which particles fade, so that none covers the screen
/// follow                    particles move with the node
/// flat                      particles lie on the ground
/// dim                       alpha blending instead of additive blending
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

    /// <summary>Parses the text. Throws an exception that contains the line if a line is invalid.</summary>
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
