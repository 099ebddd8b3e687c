/*
 * Parses "Code = Record(fields) <- posters", where the posters are separated by "|". Parse splits
 * off the record and its fields, then ParsePoster works out for each poster its parameters and the
 * values it passes to the record.
 */
using static Ardo.Generators.LineSplitter;

namespace Ardo.Generators;

/// <summary>A line of a Messages.txt table: a message's code, its record and the methods that post it.</summary>
public sealed class MessageLine
{
    public string Code { get; private set; } = "";

    /// <summary>Null if the message has no record.</summary>
    public string? Record { get; private set; }

    public List<Variable> Fields { get; private set; } = [];

    public List<PostMethod> Posters { get; } = [];

    public static MessageLine Parse(string line)
    {
        string[] sides = Halves(line, "<-");
        int open = sides[0].IndexOf('(');
        string[] names = Split(open < 0 ? sides[0] : sides[0].Substring(0, open), "=");
        MessageLine message = new() { Code = names[0] };
        if (open < 0) return message;

        // Without "=", names has one entry, and the record is called the same as the code.
        message.Record = names[names.Length - 1];
        // Fields and Record have to be set before the posters are parsed, because ParsePoster
        // reads both.
        message.Fields = Variables(Inside(sides[0]));
        // Without "<-" there is one poster, named like the record and taking all its fields;
        // "none" gives no poster.
        if (sides.Length == 1) message.Posters.Add(message.ParsePoster(message.Record));
        else if (sides[1] != "none") message.Posters.AddRange(Split(sides[1], "|").Select(message.ParsePoster));
        return message;
    }

    PostMethod ParsePoster(string text)
    {
        string[] sides = Halves(text, "=>");
        int open = sides[0].IndexOf('(');
        string name = open < 0 ? sides[0] : sides[0].Substring(0, open);
        // After "=>" the values are C# code that is passed on as written, without a check against
        // the fields.
        if (sides.Length == 2) return new PostMethod(name, Variables(Inside(sides[0])), sides[1]);

        string values = string.Join(", ", Fields.Select(f => f.Name));
        if (open < 0) return new PostMethod(name, Fields, values);

        List<Variable> given = [];
        foreach (string item in Items(Inside(sides[0])))
        {
            string[] pair = Split(item, ":");
            string field = pair[pair.Length - 1];
            given.Add(new Variable((Fields.Find(f => f.Name == field) ?? throw new TableException($"'{Record}' has no field '{field}'.")).Type, pair[0],
                field));
        }
        // Values follow the order of the fields, not of the parameters. With the fields (int id,
        // string name), "Rename(text:name, id)" takes (string text, int id) and passes "id, text".
        return new PostMethod(name, given, string.Join(", ", Fields.Select(f =>
            (given.Find(g => g.Source == f.Name) ?? throw new TableException($"'{name}' is given nothing for '{f.Name}'.")).Name)));
    }

    static List<Variable> Variables(string text) => [.. Items(text).Select(item =>
    {
        // The last space separates type and name, as a type like "Dictionary<int, string>" has a
        // space itself.
        int space = item.LastIndexOf(' ');
        return space < 0 ? throw new TableException($"'{item}' needs a type and a name.")
            : new Variable(item.Substring(0, space), item.Substring(space + 1), null);
    })];
}
