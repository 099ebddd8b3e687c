using System.Globalization;

namespace Ardo.Engine;

/// <summary>Maps the axis names and button numbers that the game uses to controller sticks and keys. Read from bindings.txt.</summary>
sealed class Bindings
{
    /// <summary>The keyboard's name in the list of controllers.</summary>
    public const string Keyboard = "Keyboard";

    readonly Dictionary<string, AxisBinding> m_axes = [];
    readonly Dictionary<string, int> m_buttons = [];

    public Bindings(string text)
    {
        foreach (string line in text.Split('\n'))
        {
            string[] words = line.Split("//")[0].Split([' ', '\r'], StringSplitOptions.RemoveEmptyEntries);
            if (words is ["axis", var name, var stick, ..])
                m_axes[name] = new(int.Parse(stick, CultureInfo.InvariantCulture), KeysOf(words, '-'), KeysOf(words, '+'));
            else if (words is ["button", var number, ..])
                foreach (string key in words[2..])
                    m_buttons[key] = int.Parse(number, CultureInfo.InvariantCulture);
        }
    }

    public static Bindings Standard { get; } = new(EmbeddedResource.Text("bindings.txt"));

    public AxisBinding? Axis(string name) => m_axes.GetValueOrDefault(name);

    public int? ButtonOf(string key) => m_buttons.TryGetValue(key, out int button) ? button : null;

    /// <summary>Returns the first key that is bound to a button, or null.</summary>
    public string? KeyOf(int button)
    {
        foreach ((string key, int bound) in m_buttons)
            if (bound == button)
                return key;
        return null;
    }

    static List<string> KeysOf(string[] words, char sign) => [.. words.Where(word => word[0] == sign).Select(word => word[1..])];
}
