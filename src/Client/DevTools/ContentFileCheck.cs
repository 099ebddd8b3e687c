using System.Text.Json;
using Ardo.Account;
using Ardo.Assets;
using Ardo.Badges;
using Ardo.Options;
using Ardo.Realm.Rules;
using Ardo.World;

namespace Ardo.DevTools;

/// <summary>
/// Checks content files that are written by hand: each is read strictly into its record. The content build fails if a file has unknown fields.
/// </summary>
public static class ContentFileCheck
{
    /// <summary>For each file key, the function that reads the whole file.</summary>
    static readonly Dictionary<string, Action<string>> s_records = new(StringComparer.OrdinalIgnoreCase)
    {
        ["version_data"] = text => Json.ReadStrictly<ABFactoryVersionData>(text),
        ["common/json/cheat"] = text => Json.ReadStrictly<CheatPresets>(text),
        ["minigame/patterns"] = text => Json.ReadStrictly<PatchMinigamePatterns>(text),
        // Checked against the server's record, which has all fields of the client's record and some of its own.
        ["bundle/ardo/ardodata"] = text => Json.ReadStrictly<RealmConfig>(text),
        ["bundle/ardo/uisound"] = text => Json.ReadStrictly<UICustomSound>(text),
        ["bundle/ardo/titleSceneChange"] = text => Json.ReadStrictly<TitleJson>(text),
        ["bundle/skybox/all/flare_sun"] = text => MapJson.ReadStrictly<LensFlare>(text),
    };

    /// <summary>For each key of a file whose lines are separate entries, the function that reads one line. It returns whether the line is valid.</summary>
    static readonly Dictionary<string, Func<string, bool>> s_lines = new(StringComparer.OrdinalIgnoreCase)
    {
        ["bundle/ardo/badge_lock_infos"] = line => BadgeLocks.Read(line).Count > 0,
        ["bundle/object_pool/common"] = line => ObjectPoolSet.Read(line).ObjectList.Count > 0,
    };

    /// <summary>Returns the errors in a file with their line numbers; line 0 stands for the whole file.</summary>
    public static IEnumerable<(int Line, string Text)> Faults(string key, string text)
    {
        if (s_lines.TryGetValue(key, out Func<string, bool>? line))
            return text.Split('\n').Index().Where(found => found.Item.Trim() is { Length: > 0 } said && said[0] is not ('#' or '/') && !Fits(line, said))
                .Select(found => (found.Index + 1, $"the game can't read \"{found.Item.Trim()}\""));
        return !s_records.TryGetValue(key, out Action<string>? record)
            ? [(0, "the game doesn't read this file: delete it, or add its record to ContentFileCheck")]
            : Fault(record, text) is { } fault ? [fault] : [];
    }

    static (int Line, string Text)? Fault(Action<string> read, string text)
    {
        try
        {
            read(text);
            return null;
        }
        catch (JsonException fault)
        {
            return ((int)(fault.LineNumber ?? -1) + 1, $"{fault.Path?.TrimStart('$', '.')}: unknown name, or a value that it can't have");
        }
    }

    static bool Fits(Func<string, bool> read, string line)
    {
        try
        {
            return read(line);
        }
        catch (ArgumentException)
        {
            return false;
        }
    }
}
