namespace Ardo.Engine;

/// <summary>
/// Separates typed text from keys that change the focus (Tab, Enter, Escape). During a slow frame a player may fill in a field, go on to the next one and type
/// there. Each of these steps needs a frame of its own, otherwise letters would end up in the wrong field.
/// </summary>
sealed class KeyEventQueue
{
    readonly Queue<(string? Key, string? Text)> m_waiting = [];

    /// <summary>Adds a frame's events from the window: keys in their order, and in a separate list the letters that they typed.</summary>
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

    /// <summary>Returns the events that belong to the next frame.</summary>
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
