/*
 * Turns the text of one definition file into a Definition. The constructor first splits the whole
 * text into tokens with their line numbers; Document then walks them by recursive descent, with a
 * method for each larger construct. These methods share the position m_at, which Next, Take and
 * Expect move forward, so their calls must follow the order of the grammar. The first error ends
 * the reading with a SchemaException that names file and line.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Ardo.SchemaGenerator;

/// <summary>Reads the part of the Thrift definition language that the schema uses.</summary>
public sealed partial class Parser
{
    readonly string m_file;
    readonly List<(string Text, int Line)> m_tokens = [];
    int m_at;

    Parser(string file, string text)
    {
        m_file = file;
        int line = 1;
        foreach (Match match in Token().Matches(text))
        {
            // Blanks and comments are dropped as tokens, but their line breaks still count below,
            // so later tokens keep the right line.
            if (!match.Groups["blank"].Success)
                m_tokens.Add((match.Value, line));
            line += match.Value.Count(c => c == '\n');
        }
    }

    public static Definition Read(string file) => Parse(file, File.ReadAllText(file));

    public static Definition Parse(string file, string text) => new Parser(file, text).Document();

    /// <summary>
    /// The order of alternatives matters: comments are tried before the final dot, which turns any
    /// other character into a token of its own. Singleline lets a block comment span lines. A
    /// dotted name such as ardo_define.ItemInfo stays one token.
    /// </summary>
    [GeneratedRegex("""(?<blank>\s+|//[^\n]*|\#[^\n]*|/\*.*?\*/)|"[^"]*"|'[^']*'|-?[0-9][0-9.eE+]*|[A-Za-z_][\w.]*|.""", RegexOptions.Singleline)]
    private static partial Regex Token();

    Definition Document()
    {
        string name = Path.GetFileNameWithoutExtension(m_file);
        Definition definition = new(name, m_file);
        while (m_at < m_tokens.Count)
        {
            switch (Next())
            {
                case "namespace":
                    Next();
                    if (Next() != name)
                        throw Fail("the namespace is not named like the file");
                    break;
                case "include":
                    Next();
                    break;
                case "const":
                    Expect("i32");
                    string constant = Next();
                    Expect("=");
                    definition.Constants.Add((constant, Number()));
                    break;
                case "enum":
                    definition.Enums.Add(Enumeration(name));
                    break;
                case "struct":
                    definition.Records.Add(Record(name));
                    break;
                default:
                    // Steps back so that Peek and Fail report the unexpected token, not the one
                    // after it.
                    m_at--;
                    throw Fail($"unexpected '{Peek()}'");
            }
        }
        return definition;
    }

    EnumDefinition Enumeration(string space)
    {
        EnumDefinition result = new(space, Next(), []);
        Expect("{");
        // Starts at -1 so that a first name without a number gets 0. The names A, B = 5, C get 0,
        // 5 and 6.
        int value = -1;
        while (!Take("}"))
        {
            int line = Line;
            string name = Next();
            value = Take("=") ? Number() : value + 1;
            // Only message IDs have to be unique. In other enumerations, two names may have the same value.
            if (result.Name == "Id_e" && result.Values.Find(other => other.Value == value).Name is { } taken)
                throw new SchemaException(m_file, line, $"{taken} has the number {value} already");
            result.Values.Add((name, value));
            Separator();
        }
        return result;
    }

    RecordDefinition Record(string space)
    {
        RecordDefinition result = new(space, Next(), []);
        Expect("{");
        while (!Take("}"))
            result.Fields.Add(Field());
        if (result.Fields.DistinctBy(f => f.Id).Count() != result.Fields.Count)
            throw Fail($"{result.Name} uses a field id twice");
        return result;
    }

    FieldDefinition Field()
    {
        int line = Line;
        int id = Number();
        // IDs run from 1 to 32767, the positive range of a 16-bit integer.
        if (id is < 1 or > short.MaxValue)
            throw Fail($"field id {id} is out of range");
        Expect(":");
        bool required = Take("required");
        if (!required)
            Expect("optional");
        TypeName type = Type();
        string name = Next();
        string? value = Take("=") ? Value() : null;
        Dictionary<string, string> notes = [];
        if (Take("("))
        {
            while (!Take(")"))
            {
                string note = Next();
                Expect("=");
                // The quotes are removed here, while default values keep theirs. A repeated note
                // replaces the earlier one.
                notes[note] = Next().Trim('"', '\'');
                Separator();
            }
        }
        Separator();
        return new(id, name, type, required, value, notes, line);
    }

    TypeName Type()
    {
        string name = Next();
        if (name is not ("list" or "map"))
            return new(name);
        Expect("<");
        // In a list the first type is the element, but in a map it is the key, so the result is
        // rebuilt once the second type is read. Nested closing brackets need no special case,
        // since each '>' is its own token.
        TypeName first = Type(), result = new(name, first);
        if (name == "map")
        {
            Expect(",");
            result = new(name, Type(), first);
        }
        Expect(">");
        return result;
    }

    /// <summary>
    /// Returns the default as text. A list is joined again with commas, whatever separated its
    /// items: [1; 2] becomes "[1, 2]".
    /// </summary>
    string Value()
    {
        if (!Take("["))
            return Next();
        List<string> items = [];
        while (!Take("]"))
        {
            items.Add(Next());
            Separator();
        }
        return "[" + string.Join(", ", items) + "]";
    }

    /// <summary>
    /// The line of the next unread token, so callers store it before they read on. At the end of
    /// the file it is the last token's line, and 1 if there are no tokens.
    /// </summary>
    int Line => m_tokens.Count == 0 ? 1 : m_tokens[Math.Min(m_at, m_tokens.Count - 1)].Line;

    string Peek() => m_at < m_tokens.Count ? m_tokens[m_at].Text : throw Fail("the file ends too early");

    string Next()
    {
        string text = Peek();
        m_at++;
        return text;
    }

    /// <summary>
    /// Moves on only on a match. At the end of the file Peek throws, so a loop that waits for a
    /// missing closing bracket ends with an error.
    /// </summary>
    bool Take(string text)
    {
        if (Peek() != text)
            return false;
        m_at++;
        return true;
    }

    void Expect(string text)
    {
        if (!Take(text))
            throw Fail($"'{text}' expected, '{Peek()}' found");
    }

    /// <summary>
    /// Skips one comma or semicolon if there is one; neither is required.
    /// </summary>
    void Separator()
    {
        if (!Take(","))
            Take(";");
    }

    /// <summary>
    /// Only a sign and digits within the range of int pass; 1.5 is a single token too, but is
    /// refused here.
    /// </summary>
    int Number() => int.TryParse(Next(), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int value)
        ? value
        : throw Fail("a whole number expected");

    SchemaException Fail(string problem) => new(m_file, Line, problem);
}
