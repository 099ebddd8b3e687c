namespace Ardo.Engine;

/// <summary>A font face of the UI, such as "text" or "title": a font file, and fallback files for characters that it lacks.</summary>
sealed class FontFace(string name, string bold, Lazy<FontFile>[] files, Lazy<FontFile> figures)
{
    const int Syllable = 0xAC00;

    readonly Dictionary<int, FontFile> m_byCodePoint = [];

    public string Name => name;

    /// <summary>Name of the face for bold text in markup.</summary>
    public string Bold => bold;
    public FontFile Main => files[0].Value;

    /// <summary>Returns the first file that has the character, or the main file if none has it. Digits can have a file of their own.</summary>
    public FontFile For(int codePoint)
    {
        if (codePoint is >= '0' and <= '9') return figures.Value;
        if (codePoint < 0x250) return Main;
        if (m_byCodePoint.TryGetValue(codePoint, out FontFile? known)) return known;
        // Shaping combines single Hangul letters to syllables, so the font must contain the syllables.
        int wanted = codePoint is >= 0x1100 and < 0x1200 ? Syllable : codePoint;
        FontFile found = Main;
        foreach (Lazy<FontFile> file in files)
        {
            if (!file.Value.Has(wanted)) continue;
            found = file.Value;
            break;
        }
        return m_byCodePoint[codePoint] = found;
    }
}
