using System.Text;

namespace Ardo.Builder.World;

/// <summary>
/// Makes the particle effects: a template for each effect, and a text for each of its parts. A part is either written out or refers to a "form", a reusable
/// part in which {1}, {2} … are replaced by the words of the line. Such a line can set the position and direction with x, y, z and turn. Parts that a form adds
/// under "sub" are only decoration, and the game may leave them out when many effects are visible.
/// </summary>
public sealed class EffectsStep : BuildStep
{
    public override string Name => "effects";

    const string Sub = "sub";

    /// <summary>Pitch and height of the named directions: in front of the unit or above it.</summary>
    static readonly Dictionary<string, (int Pitch, float Height)> s_ways = new() { ["ahead"] = (90, 0), ["above"] = (0, 7), ["high"] = (0, 3.4f) };

    static readonly string[] s_sources = ["world/effects.txt", "world/skill_effects.txt", "world/pet_effects.txt"];

    public override IReadOnlyList<string> Sources => s_sources;

    public override void Make(StepFiles files)
    {
        var (effects, forms) = Read(files);
        foreach (var effect in effects)
        {
            string[] keys = [.. effect.Word(1).Split(',').Select(Key)];
            // When a skill plays its effect, the game turns it by 180 degrees. Here it is turned back, so that "ahead" is where the character looks.
            int side = keys[0].Contains("/skill/") ? -1 : 1;
            var template = new StringBuilder(Sound(effect));
            for (int i = 0; i < effect.Children.Count; i++)
            {
                var part = effect.Children[i];
                string particles = $"{keys[0].TrimEnd()}_part{i + 1}";
                var form = FormOf(part, forms);
                files.Write($"{particles}.particles", string.Join('\n', Particles(part, form).Select(line => line.Text)));
                string adorns = i > 0 && (form ?? part).Has(Sub) ? " tag=SubFx" : "";
                template.AppendLine(
                    $"part{i + 1}{adorns} {(form is null ? $"at={part.Setting("at", "0,0,0")} rot={part.Setting("rot", "0,0,0")}" : Place(part, form, side))}")
                    .AppendLine($"  : ParticleSystem Effect={particles}");
            }
            foreach (string key in keys)
                files.Write($"{key}.ui", template.ToString());
        }
    }

    /// <summary>Returns all particle descriptions as the game will read them, each with its source line.</summary>
    public static IEnumerable<(ContentLine Line, string Text)> Particles(StepFiles files)
    {
        var (effects, forms) = Read(files);
        return effects.SelectMany(effect => effect.Children).SelectMany(part => Particles(part, FormOf(part, forms)));
    }

    static (ContentLine[] Effects, Dictionary<string, ContentLine> Forms) Read(StepFiles files)
    {
        var lines = s_sources.Select(files.Source).Where(File.Exists).SelectMany(ContentLine.Read).ToLookup(line => line.Word(0) == "form");
        return ([.. lines[false]], lines[true].ToDictionary(line => line.Word(1)));
    }

    static ContentLine? FormOf(ContentLine part, Dictionary<string, ContentLine> forms) =>
        part.Word(0) == "part" ? null : forms.GetValueOrDefault(part.Word(0)) ?? throw part.Error($"there is no form {part.Word(0)}");

    static IEnumerable<(ContentLine Line, string Text)> Particles(ContentLine part, ContentLine? form) =>
        form is null ? part.Children.Select(line => (line, line.Text)) : form.Children.Select(line => (line, Fill(line.Text, part)));

    static string Fill(string text, ContentLine part)
    {
        for (int i = 1; i < part.Words.Length; i++)
            text = text.Replace($"{{{i}}}", part.Word(i));
        return text.Contains('{') ? throw part.Error($"the form {part.Word(0)} needs more words than this line has") : text;
    }

    static string Place(ContentLine part, ContentLine form, int side)
    {
        var (pitch, height) = form.Words.Skip(2).Where(word => word != Sub).Select(way => s_ways[way]).FirstOrDefault();
        return FormattableString.Invariant(
            $"at={side * part.Number("x", 0)},{part.Number("y", .1f) + height},{side * part.Number("z", 0)} rot={side * pitch},{part.Number("turn", 0)},0");
    }

    /// <summary>Returns the components for the setting "sound=NAME": a looping sound that is equally loud everywhere while the effect lasts.</summary>
    static string Sound(ContentLine effect) =>
        effect.Has("sound") ? $": AudioSource Clip=bundle/sound/env/{effect.Setting("sound")} Loop=true\n: WeatherSound\n" : "";

    /// <summary>Returns the asset key of an effect. One of the game's keys ends with a space, which is written as "_" here.</summary>
    public static string Key(string effect) => $"bundle/effect/{(effect.EndsWith('_') ? effect[..^1] + ' ' : effect)}";
}
