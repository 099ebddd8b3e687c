using System.Text;

namespace Ardo.Engine;

/// <summary>The keyboard in this frame, with keys that repeat while they are held.</summary>
sealed class Keys
{
    const double RepeatAfter = 0.4, RepeatEvery = 0.035;

    readonly Dictionary<string, double> _held = []; // and when each repeats next
    readonly List<(string Key, bool Down)> _reports = [];
    readonly List<string> _pressed = [], _released = [];
    readonly List<KeyStroke> _strokes = [];
    readonly StringBuilder _text = new();

    /// <summary>Keys that went down in this frame.</summary>
    public List<string> Pressed => _pressed;

    public List<string> Released => _released;

    /// <summary>Keys that went down or repeated.</summary>
    public List<KeyStroke> Strokes => _strokes;

    public string Text { get; private set; } = "";

    public Dictionary<string, double>.KeyCollection Held => _held.Keys;

    public bool IsHeld(string key) => _held.ContainsKey(key);

    public void Report(string key, bool down) => _reports.Add((key, down));

    public void Type(string text) => _text.Append(text);

    public void NextFrame()
    {
        _pressed.Clear();
        _released.Clear();
        _strokes.Clear();
        Text = _text.Length == 0 ? "" : _text.ToString();
        _text.Clear();
        double now = App.Loop.Clock.RealTime;
        foreach ((string key, bool down) in _reports)
            if (down && _held.TryAdd(key, now + RepeatAfter))
                _pressed.Add(key);
            else if (!down && _held.Remove(key))
                _released.Add(key);
        _reports.Clear();
        foreach (string key in _pressed)
            Strike(key);
        if (_held.Count > 0)
            Repeat(now);
    }

    void Repeat(double now)
    {
        foreach ((string key, double next) in _held)
            if (next <= now)
            {
                Strike(key);
                _held[key] = Math.Max(now, next + RepeatEvery);
            }
    }

    // On a Mac the command key does what the control key does elsewhere.
    void Strike(string key) =>
        _strokes.Add(new(key, IsHeld("LeftShift") || IsHeld("RightShift"), IsHeld("LeftControl") || IsHeld("RightControl") || IsHeld("LeftSuper") || IsHeld("RightSuper")));
}
