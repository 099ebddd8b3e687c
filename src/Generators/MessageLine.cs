namespace Ardo.Generators;

/// <summary>One message of the table: its code, its record and what posts it.</summary>
public sealed class MessageLine
{
    public string Code { get; private set; } = "";

    /// <summary>Null where the code has no record.</summary>
    public string? Record { get; private set; }

    public List<Variable> Fields { get; private set; } = [];

    public List<Poster> Posters { get; } = [];

    public static MessageLine Parse(string line)
    {
        string[] sides = Split(line, "<-");
        int open = sides[0].IndexOf('(');
        string[] names = Split(open < 0 ? sides[0] : sides[0].Substring(0, open), "=");
        MessageLine message = new() { Code = names[0] };
        if (open < 0) return message;

        message.Record = names[names.Length - 1];
        message.Fields = Variables(Inside(sides[0]));
        if (sides.Length == 1) message.Posters.Add(message.ParsePoster(message.Record));
        else if (sides[1] != "none") message.Posters.AddRange(Split(sides[1], "|").Select(message.ParsePoster));
        return message;
    }

    Poster ParsePoster(string text)
    {
        string[] sides = Split(text, "=>");
        int open = sides[0].IndexOf('(');
        string name = open < 0 ? sides[0] : sides[0].Substring(0, open);
        if (sides.Length == 2) return new Poster(name, Variables(Inside(sides[0])), sides[1]);

        string values = string.Join(", ", Fields.Select(f => f.Name));
        if (open < 0) return new Poster(name, Fields, values);

        List<Variable> given = [];
        foreach (string item in Items(Inside(sides[0])))
        {
            string[] pair = Split(item, ":");
            string field = pair[pair.Length - 1];
            given.Add(new Variable(Fields.Single(f => f.Name == field).Type, pair[0], field));
        }
        return new Poster(name, given, string.Join(", ", Fields.Select(f => given.Single(g => g.Source == f.Name).Name)));
    }

    static List<Variable> Variables(string text) => [.. Items(text).Select(item =>
    {
        int space = item.LastIndexOf(' ');
        return new Variable(item.Substring(0, space), item.Substring(space + 1), null);
    })];

    static string Inside(string text) => text.Substring(text.IndexOf('(') + 1).TrimEnd(')');

    /// <summary>Parts between commas that stand outside of angle brackets.</summary>
    static IEnumerable<string> Items(string text)
    {
        int start = 0, depth = 0;
        for (int i = 0; i <= text.Length; i++)
        {
            if (i < text.Length && text[i] == '<') depth++;
            if (i < text.Length && text[i] == '>') depth--;
            if (i < text.Length && (text[i] != ',' || depth > 0)) continue;
            if (i > start) yield return text.Substring(start, i - start).Trim();
            start = i + 1;
        }
    }

    static string[] Split(string text, string by) => [.. text.Split([by], StringSplitOptions.None).Select(part => part.Trim())];
}
