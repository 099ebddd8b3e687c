using System.Globalization;
using System.Runtime.InteropServices;

namespace Ardo.Engine;

/// <summary>A text without its markup: its characters, the format of each, and their positions in the source.</summary>
sealed class MarkupText
{
    /// <summary>Invisible character. After "[" it marks the bracket as plain text.</summary>
    public const char Joiner = '\u2060';

    readonly List<char> m_letters = [];
    readonly List<int> m_sources = [];
    readonly List<ushort> m_formats = [];
    readonly List<TextFormat> m_table = [];
    readonly List<Color> m_colors = [];
    readonly int[] m_open = new int[4];

    public ReadOnlySpan<char> Letters => CollectionsMarshal.AsSpan(m_letters);
    public int Length => m_letters.Count;

    public TextFormat Format(int letter) => m_table[m_formats[letter]];

    /// <summary>Returns the character's position in the source; for the end of the text the source's length.</summary>
    public int Source(int letter) => m_sources[letter];

    public void Read(ReadOnlySpan<char> source, bool markup)
    {
        m_letters.Clear();
        m_sources.Clear();
        m_formats.Clear();
        m_table.Clear();
        m_colors.Clear();
        Array.Clear(m_open);
        m_table.Add(default);
        ushort format = 0;
        for (int i = 0; i < source.Length; i++)
        {
            char letter = source[i];
            if (letter == '\r' || letter == Joiner) continue;
            if (markup && letter == '[' && ReadTag(source[i..]) is int length and > 0)
            {
                i += length - 1;
                format = CurrentFormat();
                continue;
            }
            m_letters.Add(letter);
            m_sources.Add(i);
            m_formats.Add(format);
        }
        m_sources.Add(source.Length);
    }

    /// <summary>Applies the tag at the start of the text and returns its length; 0 if the bracket is plain text.</summary>
    int ReadTag(ReadOnlySpan<char> text)
    {
        int end = text.IndexOf(']');
        if (end < 2) return 0;
        ReadOnlySpan<char> tag = text[1..end];
        bool known = tag switch
        {
            "-" => Pop(),
            "b" or "i" or "u" or "s" => Open(tag[0], 1),
            "/b" or "/i" or "/u" or "/s" => Open(tag[1], -1),
            // Links aren't supported, but their tags must not be shown either.
            "/url" => true,
            _ when tag.StartsWith("url=") => true,
            _ => Push(tag),
        };
        return known ? end + 1 : 0;
    }

    bool Pop()
    {
        if (m_colors.Count > 0) m_colors.RemoveAt(m_colors.Count - 1);
        return true;
    }

    bool Push(ReadOnlySpan<char> digits)
    {
        if (digits.Length is not (6 or 8) || !uint.TryParse(digits, NumberStyles.AllowHexSpecifier, null, out uint value)) return false;
        if (digits.Length == 6) value = value << 8 | 0xFF;
        m_colors.Add(new((value >> 24) / 255f, (value >> 16 & 255) / 255f, (value >> 8 & 255) / 255f, (value & 255) / 255f));
        return true;
    }

    bool Open(char kind, int step)
    {
        ref int open = ref m_open["bius".IndexOf(kind)];
        open = Math.Max(open + step, 0);
        return true;
    }

    ushort CurrentFormat()
    {
        TextLook look = TextLook.None;
        for (int i = 0; i < m_open.Length; i++) if (m_open[i] > 0) look |= (TextLook)(1 << i);
        TextFormat format = new(m_colors.Count > 0 ? m_colors[^1] : null, look);
        int known = m_table.IndexOf(format);
        if (known < 0)
        {
            known = m_table.Count;
            m_table.Add(format);
        }
        return (ushort)known;
    }
}
