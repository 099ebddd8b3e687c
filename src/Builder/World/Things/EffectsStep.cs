/*
 * Turns each effect of the recipe into one particle file per part and a template that refers to
 * these files. An effect may have several names, separated by commas: each gets the same template,
 * while the particle files exist once, under the first name.
 */
using System.Text;

namespace Ardo.Builder.World;

/// <summary>Makes the game's particle effects: for each a template, and a text for each of its parts.</summary>
public sealed class EffectsStep : Step
{
    public override string Name => "effects";

    public override IReadOnlyList<string> Sources => ["world/effects.txt"];

    public override void Make(StepFiles files)
    {
        foreach (var effect in RecipeLine.Read(files.Source("world/effects.txt")))
        {
            // "rain,storm" gives two keys, but the parts are named after rain alone, so changing
            // the first name also renames the particle files.
            string[] keys = [.. effect.Word(1).Split(',').Select(Key)];
            // The sound comes before the first part, so its components stand at the top of the
            // template.
            var template = new StringBuilder(Sound(effect));
            for (int i = 0; i < effect.Below.Count; i++)
            {
                var part = effect.Below[i];
                // Parts count from 1, and the template below must use the same name as the file.
                string particles = $"{keys[0]}_part{i + 1}";
                files.Write($"{particles}.particles", string.Join('\n', part.Below.Select(l => l.Text)));
                template.AppendLine($"part{i + 1} at={part.Setting("at", "0,0,0")} rot={part.Setting("rot", "0,0,0")}").AppendLine($"  : ParticleSystem Effect={particles}");
            }
            foreach (string key in keys)
                files.Write($"{key}.ui", template.ToString());
        }
    }

    /// <summary>"sound=NAME" is heard everywhere while the effect lasts.</summary>
    static string Sound(RecipeLine effect) =>
        effect.Has("sound") ? $": AudioSource Clip=bundle/sound/env/{effect.Setting("sound")} Loop=true\n: WeatherSound\n" : "";

    /// <summary>
    /// The key has no extension, because both the particle files and the templates are built from
    /// it.
    /// </summary>
    public static string Key(string effect) => $"bundle/effect/{effect}";
}
