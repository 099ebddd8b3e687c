/*
 * Turns the text of a colour into a vector by taking it apart from the outside in: first the
 * mixture at "/", then the strength at "*", then the name or the digits. Colours set through the
 * indexer belong to one palette and are found before the common ones, so they must be set before a
 * recipe line uses them. A fault in the text starts as a FormatException, and the overload that
 * takes a line adds where it happened.
 */
using System.Globalization;

namespace Ardo.Builder.World;

/// <summary>Parses colours in recipes: a name or six hexadecimal digits, "*1.2" for a brighter or darker colour, and "one/other/share" for a mixture.</summary>
public sealed class Palette
{
    static readonly Dictionary<string, Vector3> Common = new()
    {
        ["plaster"] = Plaster, ["wood"] = Wood, ["darkwood"] = WoodDark, ["lightwood"] = WoodLight, ["stone"] = Stone, ["teal"] = Teal,
        ["coral"] = Coral, ["lightcoral"] = CoralLight, ["gold"] = Gold, ["plum"] = Plum, ["ivory"] = Ivory, ["navy"] = Navy,
    };

    readonly Dictionary<string, Vector3> own = [];

    public Vector3 this[string name]
    {
        get => Color(name);
        // Setting a name again replaces its colour, and a common name such as "wood" can be
        // overridden for this palette only.
        set => own[name] = value;
    }

    /// <summary>Returns the colour in a setting of a line.</summary>
    public Vector3 Color(ContentLine line, string setting, string? fallback = null)
    {
        try
        {
            return Color(line.Setting(setting, fallback));
        }
        catch (FormatException fault)
        {
            // The inner methods know only the text, so the line adds its file and number here.
            throw line.Error($"{setting}: {fault.Message}");
        }
    }

    Vector3 Color(string text)
    {
        var parts = text.Split('/');
        // Each side is a tone of its own: "wood*1.2/ivory/.25" is three quarters brightened wood
        // and one quarter ivory. Text with another number of parts goes on whole and fails as an
        // unknown name.
        return parts.Length == 3 ? Mix(Tone(parts[0]), Tone(parts[1]), PoseParser.Number(parts[2])) : Tone(text);
    }

    Vector3 Tone(string text)
    {
        var parts = text.Split('*');
        float strength = parts.Length == 2 ? PoseParser.Number(parts[1]) : 1;
        return Named(parts[0]) * strength;
    }

    Vector3 Named(string name)
    {
        if (own.TryGetValue(name, out var color) || Common.TryGetValue(name, out color))
            return color;
        // Names are tried first, so a name made of six hexadecimal digits wins over the colour it
        // would spell.
        if (name.Length == 6 && uint.TryParse(name, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint rgb))
            return Hex(rgb);
        throw new FormatException($"unknown colour \"{name}\"; a colour is six hexadecimal digits, such as F2A860, or one of {string.Join(", ",
            Common.Keys.Concat(own.Keys))}");
    }
}
