using System.Text.RegularExpressions;

namespace Ardo.Generators;

/// <summary>A column of a lookup: an operation, and how its results are written.</summary>
public sealed class LookupOperation
{
    static readonly Regex s_Number = new(@"^-?\d+$", RegexOptions.Compiled);
    static readonly Regex s_Colour = new("^[0-9A-F]{8}$", RegexOptions.Compiled);

    readonly string m_Kind;
    readonly string m_Key;

    /// <param name="text">Its kind, if it has one, and its name: "text.GetName".</param>
    /// <param name="key">The name of the value that is looked up.</param>
    public LookupOperation(string text, string key, TypeNames types)
    {
        int dot = text.LastIndexOf('.');
        m_Key = key;
        // Some differ only in where the content check looks for them.
        m_Kind = dot < 0 || text.Substring(0, dot) is "file" or "picture" or "figure" or "word" ? "string" : text.Substring(0, dot);
        Name = text.Substring(dot + 1);
        Type = m_Kind switch
        {
            "text" or "tag" => "string",
            "textid" => "int",
            "color" => "global::Ardo.Engine.Color",
            _ => types.Whole(m_Kind),
        };
    }

    public string Name { get; }

    public string Type { get; }

    /// <summary>The result in C#; nothing where the row leaves it to the others.</summary>
    public string Value(string text, TypeNames types) => text == "-" ? "" : m_Kind switch
    {
        "string" when text == "=" => $"{m_Key}.ToString()",
        "string" => text == "\"\"" ? text : text.Contains('{')
            ? $"$\"{text.Replace("{name}", $"{{{m_Key}.ToString().ToLowerInvariant()}}").Replace("{0}", $"{{{m_Key}}}")}\""
            : $"\"{text}\"",
        "text" => s_Number.IsMatch(text) ? $"LocalizeText.Translation({text})" : $"\"{text}\"",
        "tag" => Colour(text, types),
        "color" => s_Colour.IsMatch(text)
            ? $"new({string.Join(", ", Enumerable.Range(0, 4).Select(i => $"{Convert.ToInt32(text.Substring(i * 2, 2), 16)} / 255f"))})"
            : Colour(text, types),
        _ => s_Number.IsMatch(text) ? Type == "int" ? text : $"({Type}){text}" : types.Member(m_Kind, text),
    };

    static string Colour(string name, TypeNames types) => types.Member("ConfigData.UIColor", name);
}
