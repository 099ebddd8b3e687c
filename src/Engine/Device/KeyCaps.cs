namespace Ardo.Engine;

/// <summary>
/// Captions of the letter keys on the player's keyboard. Keys are identified by their position on an English keyboard. If the system doesn't report the layout,
/// it is derived from the letters that the player types.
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

    /// <summary>The layout that the system reports; null if it reports none.</summary>
    string[]? m_told;

    int Keyboard => m_keyboard ??= Math.Clamp(Preferences.GetInt(Setting), 0, s_keyboards.Length - 1);

    string[] Caps => m_told ?? s_keyboards[Keyboard];

    public string Of(string key) => PlaceOf(key) is >= 0 and int place ? Caps[place] : key;

    /// <summary>Sets the layout that the system reports.</summary>
    /// <param name="letterOf">Returns the character that a key types, or "" if it belongs to another script.</param>
    public void SetLayout(Func<char, string> letterOf)
    {
        string[] told = [.. Places.Select(letterOf)];
        // Keyboards for another script also have the English letters printed on their keys, so the stored layout applies to them.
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
