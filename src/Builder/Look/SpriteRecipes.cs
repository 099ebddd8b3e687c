/*
 * Expands the sprite file into recipes in one pass. Read sorts each line into a table row, a
 * table, a twin, a paint or a sprite. Tables and sprites that a line refers to must stand above
 * it, since a sprite line is expanded at once with the rows read so far. AddSprites finds the
 * tables in the sprite's name, Combinations joins their rows, Fill puts the values into the line
 * and Parse builds the recipe. IconRecipes calls Parse too, on the finished book with its own
 * text.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Ardo.Builder.Look;

/// <summary>
/// Reads the sprite recipes in look/sprites.txt. "name = paint" names a gradient. "rows KEY column …" with indented rows below makes a table; a sprite named
/// "button{KEY}" is then made once for each row, with "{column}" and "{column+2}" replaced by the row's values. "same NEW OLD" gives a sprite a second name.
/// </summary>
public sealed partial class SpriteRecipes
{
    sealed record Table(string[] Columns, List<string[]> Rows);

    readonly Dictionary<string, Table> m_tables = [];
    readonly Dictionary<string, Gradient> m_gradients = [];
    readonly string m_file;
    /// <summary>
    /// Counted from 1 and raised before a line is parsed, since Error and new sprites take their
    /// position from it.
    /// </summary>
    int m_line;

    SpriteRecipes(string file) => m_file = file;

    public List<SpriteRecipe> Sprites { get; } = [];
    public IReadOnlyDictionary<string, Gradient> Paints => m_gradients;

    public static SpriteRecipes Read(string file)
    {
        var book = new SpriteRecipes(file);
        Table? table = null;
        foreach (string raw in File.ReadLines(file))
        {
            book.m_line++;
            // "//" starts a comment only at the line's start or after white space. Leading space
            // is kept, as it marks a table row.
            string line = Comment().Replace(raw, "").TrimEnd();
            if (line.Length == 0) continue;
            if (char.IsWhiteSpace(line[0])) book.AddRow(table, Words(line));
            else if (line.StartsWith("rows ", StringComparison.Ordinal)) table = book.AddTable(Words(line));
            else if (Words(line) is ["same", var other, var known]) book.AddTwin(other, known);
            else if (line.Split(" = ") is [var name, var paint]) book.m_gradients[name] = book.ParsePaint(paint);
            else book.AddSprites(line);
        }
        return book;
    }

    /// <summary>Parses a recipe of the form "name WxH border overhang: layer; layer".</summary>
    public SpriteRecipe Parse(string text, string file, int line)
    {
        Match head = Head().Match(text);
        if (!head.Success) throw new ContentError(file, line, "expected: name WIDTHxHEIGHT border overhang: layers");
        // "6/8" means a BorderY of 6 and a BorderX of 8; "6" alone sets both.
        float borderY = Number(head.Groups[4].Value), borderX = head.Groups[5].Success ? Number(head.Groups[5].Value) : borderY;
        // Layers share the book's live dictionary and look names up when drawn, so they see every
        // paint of the file, and the last definition of a name.
        var layers = head.Groups[7].Value.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
            .Select(Words).Select(words => new Layer(words[0], words[1..], m_gradients)).ToList();
        return new SpriteRecipe(head.Groups[1].Value, Number(head.Groups[2].Value), Number(head.Groups[3].Value), borderY, borderX,
            Number(head.Groups[6].Value), layers, file, line);
    }

    ContentError Error(string message) => new(m_file, m_line, message);

    Gradient ParsePaint(string text) => Gradient.TryParse(text.Trim(), m_gradients, out Gradient gradient) ? gradient
        : throw Error($"{text} is no colour: write RRGGBB, a gradient RRGGBB>RRGGBB, or a name defined above");

    Table AddTable(string[] words)
    {
        var table = new Table(words[2..], []);
        m_tables.Add(words[1], table);
        return table;
    }

    void AddRow(Table? table, string[] cells)
    {
        if (table == null) throw Error("an indented line must follow a line \"rows KEY column …\"");
        // The first cell is the row's key, hence one more than the columns.
        if (cells.Length != table.Columns.Length + 1) throw Error($"{cells.Length} cells, but the table has {table.Columns.Length + 1}");
        table.Rows.Add(cells);
    }

    void AddTwin(string name, string known) =>
        Sprites.Add((Sprites.Find(s => s.Name == known) ?? throw Error($"there is no sprite {known} above")) with { Name = name, Line = m_line });

    void AddSprites(string line)
    {
        // Only holes in the name choose tables; holes in the layers can use just the keys and
        // columns of those.
        string name = line.Split(' ')[0];
        string[] keys = [.. Hole().Matches(name).Select(m => m.Groups[1].Value)];
        foreach (Dictionary<string, string> values in Combinations(keys, 0))
            Sprites.Add(Parse(Hole().Replace(line, m => Fill(m, values)), m_file, m_line));
    }

    IEnumerable<Dictionary<string, string>> Combinations(string[] keys, int first)
    {
        // One empty set, not none: it ends the recursion and gives a name without holes its single
        // sprite. Two tables of 2 and 3 rows give 6.
        if (first == keys.Length) return [[]];
        if (!m_tables.TryGetValue(keys[first], out Table? table)) throw Error($"no table is named {keys[first]}");
        return from row in table.Rows
               from rest in Combinations(keys, first + 1)
               select Join(keys[first], table, row, rest);
    }

    static Dictionary<string, string> Join(string key, Table table, string[] row, Dictionary<string, string> rest)
    {
        // A key of "-" stands for no text, so "button{KEY}" can also yield plain "button". Where
        // two tables share a column, the one that comes first in the sprite's name wins.
        var all = new Dictionary<string, string>(rest) { [key] = row[0] == "-" ? "" : row[0] };
        for (int i = 0; i < table.Columns.Length; i++) all[table.Columns[i]] = row[i + 1];
        return all;
    }

    string Fill(Match hole, Dictionary<string, string> values)
    {
        if (!values.TryGetValue(hole.Groups[1].Value, out string? value)) throw Error($"no table that this name uses has the column {hole.Value}");
        if (!hole.Groups[2].Success) return value;
        // Group 2 includes the sign: "{w+2}" with 10 gives 12, "{w-2}" gives 8.
        return (Number(value) + Number(hole.Groups[2].Value)).ToString(CultureInfo.InvariantCulture);
    }

    float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float value) ? value : throw Error($"{text} is no number");

    static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    [GeneratedRegex(@"\{(\w+)([+-][\d.]+)?\}")]
    private static partial Regex Hole();

    [GeneratedRegex(@"(^|\s)//.*$")]
    private static partial Regex Comment();

    [GeneratedRegex(@"^(\S+)\s+([\d.]+)x([\d.]+)\s+([\d.]+)(?:/([\d.]+))?\s+([\d.]+):(.*)$")]
    private static partial Regex Head();
}
