/*
 * Moves one index over the line, and the branch for each token leaves it behind that token. The
 * kind is kept beside the value because a "=" in quotation marks must not pass for a symbol.
 * Formulas are only cut out here; TableFile calculates them later for each row.
 */
using System.Text;

namespace Ardo.Builder.Rows;

/// <summary>Splits a line of a table into words, quoted texts, formulas in angle brackets, and the symbols = [ ] ( ) { }. Commas count as spaces.</summary>
public static class RowLexer
{
    const string Signs = "=[](){}";

    public static List<RowToken> Cut(string line, Func<string, ContentError> error)
    {
        var tokens = new List<RowToken>();
        int i = 0;
        while (i < line.Length)
        {
            char c = line[i];
            if (char.IsWhiteSpace(c) || c == ',') i++;
            else if (c == '/' && i + 1 < line.Length && line[i + 1] == '/' && (i == 0 || char.IsWhiteSpace(line[i - 1]))) break;
            else if (Signs.Contains(c))
            {
                tokens.Add(new RowToken(c.ToString(), RowTokenKind.Sign));
                i++;
            }
            else if (c == '<')
            {
                // Everything up to the next > belongs to the formula, so parentheses and spaces in
                // it make no tokens.
                int end = line.IndexOf('>', i);
                if (end < 0) throw error("a formula without its closing >");
                tokens.Add(new RowToken(line[(i + 1)..end], RowTokenKind.Formula));
                i = end + 1;
            }
            else if (c == '"') tokens.Add(Quoted(line, ref i, error));
            else
            {
                int from = i;
                while (i < line.Length && !char.IsWhiteSpace(line[i]) && line[i] != ',' && line[i] != '"' && !Signs.Contains(line[i])) i++;
                tokens.Add(new RowToken(line[from..i], RowTokenKind.Word));
            }
        }
        return tokens;
    }

    /// <summary>
    /// Expects i at the opening quotation mark and leaves it behind the closing one.
    /// </summary>
    static RowToken Quoted(string line, ref int i, Func<string, ContentError> error)
    {
        var text = new StringBuilder();
        for (i++; i < line.Length && line[i] != '"'; i++)
        {
            // After a backslash, n becomes a line break and any other character stands for itself,
            // so \" does not end the text.
            if (line[i] != '\\' || i + 1 == line.Length) text.Append(line[i]);
            else text.Append(line[++i] == 'n' ? '\n' : line[i]);
        }
        if (i == line.Length) throw error("a text without its closing quotation mark");
        i++;
        return new RowToken(text.ToString(), RowTokenKind.Text);
    }
}
