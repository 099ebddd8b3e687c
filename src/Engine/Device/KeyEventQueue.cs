namespace Ardo.Engine;

/// <summary>
/// Separates typed text from keys that change the focus (Tab, Enter, Escape). During a slow frame a player may fill in a field, go on to the next one and type
/// there. Each of these steps needs a frame of its own, otherwise letters would end up in the wrong field. In a text field this also applies to Backspace and
/// other keys that follow a letter, since the field handles a frame's keys before its letters.
/// </summary>
sealed class KeyEventQueue
{
    readonly Queue<(string? Key, string? Text)> m_waiting = [];
    int m_frame = -1;

    /// <summary>Whether this frame already has a letter, or a key that changes the focus.</summary>
    bool m_wrote, m_left;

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

    /// <summary>Returns the events that belong to the next frame. Between two frames, input may be read several times.</summary>
    /// <param name="frame">Number of the last frame.</param>
    /// <param name="inField">Whether a text field has the focus.</param>
    public IEnumerable<(string? Key, string? Text)> Next(int frame, bool inField)
    {
        if (frame != m_frame)
            (m_frame, m_wrote, m_left) = (frame, false, false);
        while (!m_left && m_waiting.TryPeek(out (string? Key, string? Text) next))
        {
            bool leaves = next.Key is "Tab" or "Enter" or "Escape";
            bool edits = inField && next.Key is "Backspace" or "Delete" or "Left" or "Right" or "Up" or "Down" or "Home" or "End";
            if (m_wrote && (leaves || edits))
                yield break;
            m_left = leaves;
            m_wrote |= next.Text != null;
            yield return m_waiting.Dequeue();
        }
    }
}
