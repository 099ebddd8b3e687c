namespace Ardo.Engine;

/// <summary>
/// Keeps what was written apart from the keys that lead elsewhere. In one slow frame somebody may write a name, go on to the next field
/// and write there: each of these needs a frame of its own, or letters would land in the wrong field.
/// </summary>
sealed class KeyEventQueue
{
    readonly Queue<(string? Key, string? Text)> m_waiting = [];

    /// <summary>Takes what a window tells of one frame: keys in their order, and apart from them the letters that they wrote.</summary>
    public void Add(IEnumerable<(string Name, bool Writes)> keys, IEnumerable<string> letters)
    {
        Queue<string> written = new(letters);
        foreach ((string name, bool writes) in keys)
        {
            m_waiting.Enqueue((name, null));
            if (writes && written.TryDequeue(out string? letter))
                m_waiting.Enqueue((null, letter));
        }
        foreach (string letter in written)
            m_waiting.Enqueue((null, letter));
    }

    /// <summary>What belongs to this frame.</summary>
    public IEnumerable<(string? Key, string? Text)> Next()
    {
        for (bool wrote = false; m_waiting.TryPeek(out (string? Key, string? Text) next);)
        {
            bool leaves = next.Key is "Tab" or "Enter" or "Escape";
            if (leaves && wrote)
                yield break;
            yield return m_waiting.Dequeue();
            if (leaves)
                yield break;
            wrote |= next.Text != null;
        }
    }
}
