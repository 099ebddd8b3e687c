/*
 * Moves a cursor forward over the tokens of a row, while TableFile chooses the next method by the
 * type of the field. Methods that read a value leave the cursor behind it, and wrong input throws
 * the error that the caller's function builds. Many calls back for each element, and the callback
 * reads from this same reader, so brackets can be nested.
 */
namespace Ardo.Builder.Rows;

/// <summary>Reads the values of a table row from its tokens.</summary>
public sealed class RowReader(List<RowToken> tokens, int at, Func<string, ContentError> error)
{
    int m_at = at;

    public bool AtEnd => m_at >= tokens.Count;
    public bool AtText => !AtEnd && tokens[m_at].Kind == RowTokenKind.Text;

    /// <summary>Whether a "name=" follows.</summary>
    public bool AtName => m_at + 1 < tokens.Count && tokens[m_at].Kind == RowTokenKind.Word && tokens[m_at + 1].Is('=');

    public string Name()
    {
        if (!AtName) throw error(AtEnd ? "expected name=value at the end of the line" : $"{tokens[m_at].Value}: more values than columns; write name=value");
        m_at += 2;
        return tokens[m_at - 2].Value;
    }

    public RowToken Take()
    {
        if (AtEnd || tokens[m_at].Kind == RowTokenKind.Sign) throw error(AtEnd ? "a value is missing" : $"expected a value, found {tokens[m_at].Value}");
        return tokens[m_at++];
    }

    public bool TakeNone()
    {
        // Only the bare word - means none: a quoted "-" is a text, and -5 is a value.
        if (AtEnd || tokens[m_at] is not { Kind: RowTokenKind.Word, Value: "-" }) return false;
        m_at++;
        return true;
    }

    /// <summary>Reads the values between an opening and a closing bracket.</summary>
    public List<T> Many<T>(char open, char close, Func<int, T> one)
    {
        if (AtEnd || !tokens[m_at].Is(open)) throw error($"expected {open}, found {(AtEnd ? "the end of the line" : tokens[m_at].Value)}");
        var all = new List<T>();
        // The callback gets the index of the element and must move the cursor, or the loop would
        // not end.
        for (m_at++; !AtEnd && !tokens[m_at].Is(close);) all.Add(one(all.Count));
        if (AtEnd) throw error($"{open} is never closed: {close} is missing");
        m_at++;
        return all;
    }

    /// <summary>Skips the next value and returns its tokens.</summary>
    public List<RowToken> Skip()
    {
        int from = m_at, depth = 0;
        // The depth is back at 0 behind the bracket that ends the value: [1 (2 3)] is skipped as
        // seven tokens, a plain word as one.
        do
        {
            if (AtEnd) throw error("a value is missing");
            if (tokens[m_at].Is('[') || tokens[m_at].Is('(') || tokens[m_at].Is('{')) depth++;
            if (tokens[m_at].Is(']') || tokens[m_at].Is(')') || tokens[m_at].Is('}')) depth--;
            m_at++;
        }
        while (depth > 0);
        return tokens[from..m_at];
    }
}
