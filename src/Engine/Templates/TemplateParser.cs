/*
 * Turns the text of a template or style file into a tree of TemplateLine objects and adds a
 * problem to the caller's list for whatever it can't read. Parse takes the text line by line:
 * Words splits a line, ReadLine picks its kind from the first character, and Read passes the
 * remaining words to Setting. The indentation then decides which line above becomes the parent.
 * Names of components, fields and styles aren't looked up here, so a tree without problems can
 * still name things that don't exist.
 */
using System.Text.RegularExpressions;

namespace Ardo.Engine;

/// <summary>Parses the text of templates and styles. Invalid lines are reported and left out.</summary>
sealed partial class TemplateParser(string file, List<TemplateProblem> problems)
{
    /// <summary>Settings that consist of a single word.</summary>
    static readonly string[] s_flags = ["hidden", "off", "touch", "clip"];

    /// <summary>
    /// Number of the line being read, counted from 1. Problem and each new TemplateLine take it
    /// from here, so it must advance before a line is split.
    /// </summary>
    int m_number;

    /// <summary>
    /// A kind counts directly after the name. In "title hidden label" the word "label" goes to
    /// Setting and is reported.
    /// </summary>
    public static readonly string[] ObjectKinds =
        ["group", "panel", "widget", "sprite", "texture", "label", "button", "toggle", "bar", "slider", "scrollbar", "input", "scroll", "grid", "table"];

    public List<TemplateLine> Parse(string text)
    {
        List<TemplateLine> top = [];
        // Holds the last accepted line on top and its ancestors below it, with indents that fall
        // towards the bottom.
        Stack<TemplateLine> open = [];
        m_number = 0;
        foreach (string raw in text.ReplaceLineEndings("\n").Split('\n'))
        {
            m_number++;
            List<string> words = Words(raw);
            if (words.Count == 0) continue;
            int blanks = raw.Length - raw.TrimStart(' ').Length;
            // Bad indentation is reported but the line is kept: three blanks count as level 1.
            if (raw[blanks] == '\t' || blanks % 2 != 0) Problem("indentation is two blanks a level");
            // A rejected line is never pushed, so lines indented below it go to the nearest line
            // that is still open and may be reported as too deep.
            if (ReadLine(words, blanks / 2) is not { } line) continue;
            while (open.Count > 0 && open.Peek().Indent >= line.Indent) open.Pop();
            // After a line at level 1, level 2 is the deepest allowed. A line at level 4 is
            // reported, yet still becomes a child of that line.
            int depth = open.Count == 0 ? 0 : open.Peek().Indent + 1;
            if (line.Indent > depth) Problem("indented deeper than the line above allows");
            (open.Count == 0 ? top : open.Peek().Lines).Add(line);
            open.Push(line);
        }
        return top;
    }

    TemplateLine? ReadLine(List<string> words, int indent)
    {
        // Words never returns an empty word, so the first character exists.
        switch (words[0][0])
        {
            case ':':
                if (Name(words, 1) is not { } type) return Wrong("a component class is missing after \":\"");
                return Read(new(m_number, indent, TemplateLineKind.Component, type), words);
            case '~':
                if (Name(words, 1) is not { } tween) return Wrong("a kind of tween is missing after \"~\"");
                return ReadTween(new(m_number, indent, TemplateLineKind.Tween, tween), words);
            case '+':
                if (Name(words, 1) is not { } list) return Wrong("a list field is missing after \"+\"");
                return Read(new(m_number, indent, TemplateLineKind.Record, list), words);
            case '@':
                return Read(new(m_number, indent, TemplateLineKind.Style, words[0][1..]), words);
        }
        Match match = ObjectName().Match(words[0]);
        if (!match.Success) return Wrong($"\"{words[0]}\" is no name");
        // "slot[gold]*3" gives the name "slot", the key "gold" and the count 3. The pattern allows
        // four digits at most, so the count can't overflow.
        TemplateLine line = new(m_number, indent, TemplateLineKind.Object, match.Groups["name"].Value)
        {
            MapKey = match.Groups["key"] is { Success: true } key ? key.Value : null,
            Count = match.Groups["count"] is { Success: true } count ? int.Parse(count.Value) : 1,
        };
        return Read(line, words);
    }

    /// <summary>Returns the name after a line's leading sign, such as ":", or null. If a space separates them, the name is removed from the words.</summary>
    static string? Name(List<string> words, int signs)
    {
        string name = words[0][signs..];
        if (name.Length > 0) return name;
        if (words.Count < 2) return null;
        name = words[1];
        // With the name removed, settings start at index 1 for both ":Name" and ": Name", as Read
        // and ReadTween expect.
        words.RemoveAt(1);
        return name;
    }

    TemplateLine ReadTween(TemplateLine line, List<string> words)
    {
        // "~alpha 0 > 1 0.5s" has its arrow at index 2 and its duration at index 4. In any other
        // form the tween stays in the tree without settings.
        int arrow = words.IndexOf(">");
        if (arrow != 2 || words.Count < 5 || !Seconds().IsMatch(words[4]))
        {
            Wrong("a tween reads: ~ kind from > to 0.5s");
            return line;
        }
        line.Settings.Add(new("from", Unquoted(words[1])));
        line.Settings.Add(new("to", Unquoted(words[3])));
        line.Settings.Add(new("duration", words[4][..^1]));
        // Removes what was just read, so that Read finds further settings from index 1.
        words.RemoveRange(1, 4);
        return Read(line, words);
    }

    TemplateLine Read(TemplateLine line, List<string> words)
    {
        for (int i = 1; i < words.Count; i++)
        {
            string word = words[i];
            // A "<" at the end of a line has no file name to take, so it falls through to Setting
            // and is reported.
            if (line.Kind == TemplateLineKind.Object && word == "<" && i + 1 < words.Count) line.Include = words[++i];
            else if (line.Kind == TemplateLineKind.Object && i == 1 && ObjectKinds.Contains(word)) line.ObjectKind = word;
            else if (Setting(word) is { } setting) line.Settings.Add(setting);
            else Problem($"\"{word}\" isn't understood here: settings are written as name=value");
        }
        return line;
    }

    static TemplateSetting? Setting(string word)
    {
        if (s_flags.Contains(word)) return new(word, "true");
        // Tested before Place, which would take "fill(1,2)" for a position. "fill=name" doesn't
        // match here and becomes an ordinary pair.
        if (word == "fill" || (word.StartsWith("fill(") && word.EndsWith(')'))) return new("fillparent", word.Length == 4 ? "" : word[5..^1]);
        if (word == "natural") return new("size", "natural");
        if (word[0] == '@' && word.Length > 1) return new("@", word[1..]);
        // "{i}" becomes 0 just for the test whether this is an integer; the setting keeps "{i}"
        // for later.
        if (word[0] == '#' && int.TryParse(word[1..].Replace("{i}", "0"), out _)) return new("#", word[1..]);
        if (word[0] == '"') return new("text", Unquoted(word));
        // Must come before Place, or a pair such as "a=1,2" would be read as a position.
        if (KeyAndValue().Match(word) is { Success: true } pair) return new(pair.Groups[1].Value, Unquoted(pair.Groups[2].Value));
        if (Size().IsMatch(word)) return new("size", word);
        return Place().IsMatch(word) ? new("place", word) : null;
    }

    static string Unquoted(string word) =>
        word.Length > 1 && word[0] == '"' && word[^1] == '"' ? word[1..^1].Replace("\\n", "\n").Replace("\\\"", "\"") : word;

    /// <summary>Splits a line at spaces outside quotes and brackets, and ignores a comment at its end.</summary>
    List<string> Words(string line)
    {
        List<string> words = [];
        int at = 0;
        while (true)
        {
            while (at < line.Length && char.IsWhiteSpace(line[at])) at++;
            // Slashes start a comment only at the start of a word, so "a//b" stays whole.
            if (at >= line.Length || line.AsSpan(at).StartsWith("//")) return words;
            int start = at, depth = 0;
            bool quoted = false;
            for (; at < line.Length && (quoted || depth > 0 || !char.IsWhiteSpace(line[at])); at++)
            {
                // A quote after a backslash doesn't end the text, and brackets inside quotes
                // aren't counted.
                if (line[at] == '"' && (at == 0 || line[at - 1] != '\\')) quoted = !quoted;
                else if (quoted) continue;
                else if (line[at] is '(' or '[') depth++;
                else if (line[at] is ')' or ']') depth--;
            }
            // An open quote or bracket runs to the end of the line, and a surplus closing bracket
            // makes the depth negative. Both are reported, and the word is still used.
            if (quoted || depth != 0) Problem("a quote or bracket stays open");
            words.Add(line[start..at]);
        }
    }

    /// <summary>
    /// Returns null so that ReadLine can report and reject a line in one statement.
    /// </summary>
    TemplateLine? Wrong(string text)
    {
        Problem(text);
        return null;
    }

    void Problem(string text) => problems.Add(new(file, m_number, text));

    [GeneratedRegex(@"^(?<name>\.|[\w\-{}]+(?: [\w]+)*)(\[(?<key>[\w{}\-]+)\])?(\*(?<count>\d{1,4}))?$")]
    private static partial Regex ObjectName();

    /// <summary>
    /// Splits at the first "=", so "a=b=c" has the value "b=c". The value may be empty.
    /// </summary>
    [GeneratedRegex(@"^([A-Za-z_][\w.]*)=(.*)$", RegexOptions.Singleline)]
    private static partial Regex KeyAndValue();

    [GeneratedRegex(@"^\d+x\d+$")]
    private static partial Regex Size();

    [GeneratedRegex(@"^[^,\s]+,[^,\s]+$")]
    private static partial Regex Place();

    /// <summary>
    /// Accepts "2s", "0.5s" and ".5s", but no sign and no "2.s".
    /// </summary>
    [GeneratedRegex(@"^\d*\.?\d+s$")]
    private static partial Regex Seconds();
}
