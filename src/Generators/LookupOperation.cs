using System.Text.RegularExpressions;

namespace Ardo.Generators;

/// <summary>A column of a lookup table: the method to generate and the format of its results.</summary>
public sealed class LookupOperation
{
    static readonly Regex s_number = new(@"^-?\d+$", RegexOptions.Compiled);
    static readonly Regex s_colour = new("^[0-9A-F]{8}$", RegexOptions.Compiled);

    readonly string m_kind;
    readonly string m_key;

    /// <param name="text">The result type, if it isn't a string, and the method's name, as in "text.GetName".</param>
    /// <param name="key">The name of the parameter that is looked up.</param>
    public LookupOperation(string text, string key, TypeResolver types)
    {
        int dot = text.LastIndexOf('.');
        m_key = key;
        // These types all mean a string in the code; they only tell the content check which assets to look for.
        m_kind = dot < 0 || text.Substring(0, dot) is "file" or "picture" or "figure" or "word" ? "string" : text.Substring(0, dot);
        Name = text.Substring(dot + 1);
        Type = m_kind switch
        {
            "text" or "tag" => "string",
            "textid" => "int",
            "color" => "global::Ardo.Engine.Color",
            _ => types.Whole(m_kind),
        };
    }

    public string Name { get; }

    public string Type { get; }

    /// <summary>Returns the result as C# code; empty for "-", which leaves the value to the default row.</summary>
    public string Value(string text, TypeResolver types) => text == "-" ? "" : m_kind switch
    {
        "string" when text == "=" => $"{m_key}.ToString()",
        "string" => text == "\"\"" ? text : text.Contains('{')
            ? $"$\"{text.Replace("{name}", $"{{{m_key}.ToString().ToLowerInvariant()}}").Replace("{0}", $"{{{m_key}}}")}\""
            : $"\"{text}\"",
        "text" => s_number.IsMatch(text) ? $"LocalizeText.Translation({text})" : $"\"{text}\"",
        "tag" => Colour(text, types),
        "color" => s_colour.IsMatch(text)
            ? $"new({string.Join(", ", Enumerable.Range(0, 4).Select(i => $"{Convert.ToInt32(text.Substring(i * 2, 2), 16)} / 255f"))})"
            : Colour(text, types),
        _ => s_number.IsMatch(text) ? Type == "int" ? text : $"({Type}){text}" : types.Member(m_kind, text),
    };

    static string Colour(string name, TypeResolver types) => types.Member("ConfigData.UIColor", name);
}
