namespace Ardo.Engine;

/// <summary>
/// What is printed on the letter keys. They are known by their places on an English keyboard. The system says what they write;
/// where it doesn't, what they write tells which other keyboard it is.
/// </summary>
sealed class KeyCaps
{
    const string Places = "QWERTYUIOPASDFGHJKLZXCVBNM", Setting = "Keyboard";

    static readonly string[][] s_keyboards =
    [
        Letters(Places), Letters("AZERTYUIOPQSDFGHJKLWXCVBN,"), Letters("QWERTZUIOPASDFGHJKLYXCVBNM"),
        Letters("QWFPGJLUY;ARSTDHNEIZXCVBKM"), Letters("',.PYFGCRLAOEUIDHTN;QJKXBM"),
    ];

    int? m_keyboard;

    /// <summary>As the system says; null where it doesn't.</summary>
    string[]? m_told;

    int Keyboard => m_keyboard ??= Math.Clamp(Preferences.GetInt(Setting), 0, s_keyboards.Length - 1);

    string[] Caps => m_told ?? s_keyboards[Keyboard];

    public string Of(string key) => PlaceOf(key) is >= 0 and int place ? Caps[place] : key;

    /// <summary>The system knows the keyboard.</summary>
    /// <param name="letterOf">What a key writes by itself; nothing where that is no letter of ours.</param>
    public void Tell(Func<char, string> letterOf)
    {
        string[] told = [.. Places.Select(letterOf)];
        // Other scripts have the English letters beside their own.
        m_told = Array.TrueForAll(told, letter => letter != "") ? told : null;
    }

    public void Learn(string key, string written)
    {
        string cap = written.ToUpperInvariant();
        if (PlaceOf(key) is not (>= 0 and var place) || cap == Caps[place])
            return;
        int other = Array.FindIndex(s_keyboards, keyboard => keyboard[place] == cap);
        if (other < 0)
            return;
        (m_keyboard, m_told) = (other, null);
        Preferences.Set(Setting, other);
    }

    static string[] Letters(string row) => [.. row.Select(letter => letter.ToString())];

    static int PlaceOf(string key) => key.Length == 1 ? Places.IndexOf(key[0]) : -1;
}
