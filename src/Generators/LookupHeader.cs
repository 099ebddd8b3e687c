using System.Text.RegularExpressions;
using static Ardo.Generators.LineSplitter;

namespace Ardo.Generators;

/// <summary>The first line of a lookup table: the class, the parameters, and a method for each column.</summary>
public sealed class LookupHeader
{
    static readonly Regex s_head = new(@"^(?<owner>\w+) (?<keys>[^:]+): (?<operations>.+)$", RegexOptions.Compiled);

    readonly List<(string Type, string Name)> m_keys = [];

    LookupHeader(string owner) => Owner = owner;

    public string Owner { get; }

    public List<LookupOperation> Operations { get; } = [];

    public string Given { get; private set; } = "";

    public string Asked => m_keys.Count == 1 ? m_keys[0].Name : $"({string.Join(", ", m_keys.Select(key => key.Name))})";

    public static LookupHeader Parse(string text, TypeResolver types)
    {
        Match head = s_head.Match(text);
        if (!head.Success) throw new TableException("This is no lookup: write Class Type key: operations.");
        LookupHeader lookup = new(head.Groups["owner"].Value);
        lookup.m_keys.AddRange(Split(head.Groups["keys"].Value, ",").Select(key => Halves(key, " ")).Select(key =>
            key.Length == 2 ? (key[0], key[1]) : throw new TableException($"'{key[0]}' needs a type and a name.")));
        lookup.Given = string.Join(", ", lookup.m_keys.Select(key => $"{types.Whole(key.Type)} {key.Name}"));
        lookup.Operations.AddRange(Words(head.Groups["operations"].Value).Select(operation => new LookupOperation(operation, lookup.m_keys[0].Name, types)));
        return lookup;
    }

    /// <summary>Whether a row is the default for all values without a row of their own.</summary>
    public static bool IsRest(string row) => Words(row)[0] is var values && (values == "false" || values.All(letter => letter is '*' or '/'));

    /// <summary>Returns the row's pattern and the result for each column as C# code.</summary>
    public string[] Row(string text, TypeResolver types)
    {
        string[] words = Words(text);
        if (words.Length != Operations.Count + 1) throw new TableException($"There are {words.Length - 1} results for {Operations.Count} operations.");
        return [Pattern(words[0], types), .. Operations.Select((operation, i) => operation.Value(words[i + 1], types))];
    }

    /// <summary>Converts "Monster,Boss" for one parameter or "Archer/male" for two into a C# pattern; "*" matches any value.</summary>
    string Pattern(string text, TypeResolver types)
    {
        if (text == "*") return "_";
        if (m_keys.Count == 1) return string.Join(" or ", text.Split(',').Select(name => Member(name, m_keys[0].Type, types)));
        string[] names = text.Split('/');
        if (names.Length != m_keys.Count) throw new TableException($"'{text}' needs {m_keys.Count} values between slashes.");
        return $"({string.Join(", ", names.Select((name, i) => name == "*" ? "_" : Member(name, m_keys[i].Type, types)))})";
    }

    static string Member(string name, string type, TypeResolver types) => type is "int" or "bool" ? name : types.Member(type, name);

    static string[] Words(string text) => Regex.Split(text, @"\s+");
}
