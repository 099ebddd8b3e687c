using System.Text;

namespace Ardo.Engine;

/// <summary>State of the keyboard in the current frame, including the repetition of held keys.</summary>
sealed class Keys
{
    const double RepeatAfter = 0.4, RepeatEvery = 0.035;

    readonly Dictionary<string, double> m_held = []; // Held keys, with the time at which each repeats next.
    readonly List<(string Key, bool Down)> m_reports = [];
    readonly List<string> m_pressed = [], m_released = [];
    readonly List<KeyStroke> m_strokes = [];
    readonly StringBuilder m_text = new();

    /// <summary>Keys that went down in this frame.</summary>
    public List<string> Pressed => m_pressed;

    public List<string> Released => m_released;

    /// <summary><see cref="IsHeld"/> as a cached delegate, since it is passed to lists every frame.</summary>
    public Predicate<string> Holds => field ??= IsHeld;

    /// <summary>Keys that went down or repeated in this frame.</summary>
    public List<KeyStroke> Strokes => m_strokes;

    public string Text { get; private set; } = "";

    public Dictionary<string, double>.KeyCollection Held => m_held.Keys;

    public bool IsHeld(string key) => m_held.ContainsKey(key);

    public void Report(string key, bool down) => m_reports.Add((key, down));

    public void Type(string text) => m_text.Append(text);

    public void NextFrame()
    {
        m_pressed.Clear();
        m_released.Clear();
        m_strokes.Clear();
        Text = m_text.Length == 0 ? "" : m_text.ToString();
        m_text.Clear();
        double now = App.Loop.Clock.RealTime;
        // Enter doesn't repeat, since a field that it has opened would be submitted while the key is still held.
        foreach ((string key, bool down) in m_reports)
            if (down && m_held.TryAdd(key, key == "Enter" ? double.PositiveInfinity : now + RepeatAfter))
                m_pressed.Add(key);
            else if (!down && m_held.Remove(key))
                m_released.Add(key);
        m_reports.Clear();
        foreach (string key in m_pressed)
            Strike(key);
        if (m_held.Count > 0)
            Repeat(now);
    }

    void Repeat(double now)
    {
        foreach ((string key, double next) in m_held)
            if (next <= now)
            {
                Strike(key);
                m_held[key] = Math.Max(now, next + RepeatEvery);
            }
    }

    // The command key of a Mac counts as the control key.
    void Strike(string key) =>
        m_strokes.Add(new(key, IsHeld("LeftShift") || IsHeld("RightShift"),
            IsHeld("LeftControl") || IsHeld("RightControl") || IsHeld("LeftSuper") || IsHeld("RightSuper")));
}
