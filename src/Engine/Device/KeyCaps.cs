namespace Ardo.Engine;

/// <summary>
/// What is printed on the letter keys. They are known by their places on an English keyboard; what they write tells which other one it is.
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

    int Keyboard => m_keyboard ??= Math.Clamp(Preferences.GetInt(Setting), 0, s_keyboards.Length - 1);

    public string Of(string key) => PlaceOf(key) is >= 0 and int place ? s_keyboards[Keyboard][place] : key;

    public void Learn(string key, string written)
    {
        string cap = written.ToUpperInvariant();
        if (PlaceOf(key) is not (>= 0 and var place) || cap == s_keyboards[Keyboard][place])
            return;
        int other = Array.FindIndex(s_keyboards, keyboard => keyboard[place] == cap);
        // Other scripts have the English letters beside their own.
        if (other < 0)
            return;
        m_keyboard = other;
        Preferences.Set(Setting, other);
    }

    static string[] Letters(string row) => [.. row.Select(letter => letter.ToString())];

    static int PlaceOf(string key) => key.Length == 1 ? Places.IndexOf(key[0]) : -1;
}
