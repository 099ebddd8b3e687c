namespace Ardo.Builder.Rows;

/// <summary>Goes through the tokens of a row.</summary>
public sealed class RowReader(List<RowToken> tokens, int at, Func<string, ContentError> error)
{
    private int _at = at;

    public bool AtEnd => _at >= tokens.Count;
    public bool AtText => !AtEnd && tokens[_at].Kind == RowTokenKind.Text;

    /// <summary>True before "name=".</summary>
    public bool AtName => _at + 1 < tokens.Count && tokens[_at].Kind == RowTokenKind.Word && tokens[_at + 1].Is('=');

    public string Name()
    {
        if (!AtName) throw error(AtEnd ? "a name and = are missing" : $"{tokens[_at].Value}: more values than columns; write name=value");
        _at += 2;
        return tokens[_at - 2].Value;
    }

    public RowToken Take()
    {
        if (AtEnd || tokens[_at].Kind == RowTokenKind.Sign) throw error(AtEnd ? "a value is missing" : $"{tokens[_at].Value} where a value should stand");
        return tokens[_at++];
    }

    public bool TakeNone()
    {
        if (AtEnd || tokens[_at] is not { Kind: RowTokenKind.Word, Value: "-" }) return false;
        _at++;
        return true;
    }

    /// <summary>Reads what stands between two brackets.</summary>
    public List<T> Many<T>(char open, char close, Func<int, T> one)
    {
        if (AtEnd || !tokens[_at].Is(open)) throw error($"{(AtEnd ? "nothing" : tokens[_at].Value)} where {open} should open");
        var all = new List<T>();
        for (_at++; !AtEnd && !tokens[_at].Is(close);) all.Add(one(all.Count));
        if (AtEnd) throw error($"{open} without {close}");
        _at++;
        return all;
    }

    /// <summary>The tokens of one value, unread.</summary>
    public List<RowToken> Skip()
    {
        int from = _at, depth = 0;
        do
        {
            if (AtEnd) throw error("a value is missing");
            if (tokens[_at].Is('[') || tokens[_at].Is('(') || tokens[_at].Is('{')) depth++;
            if (tokens[_at].Is(']') || tokens[_at].Is(')') || tokens[_at].Is('}')) depth--;
            _at++;
        }
        while (depth > 0);
        return tokens[from.._at];
    }
}
