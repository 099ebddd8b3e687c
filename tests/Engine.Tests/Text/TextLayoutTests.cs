/*
 * Checks line breaking, glyph choice and markup of the text layout with the real fonts. Set lays
 * out one text in a given face and size, and Wrapped returns the letters of each line, so that
 * tests can compare lines as strings. The fonts are shared by all layouts of a test and ended in
 * Dispose.
 */
using Xunit;

namespace Ardo.Engine.Tests.Text;

public sealed class TextLayoutTests : IDisposable
{
    readonly Fonts m_fonts = new();

    public void Dispose() => m_fonts.End();

    /// <summary>
    /// A limit of 0 means no wrapping, so Width is then the natural width of the text.
    /// </summary>
    TextLayout Set(string text, float limit = 0, float size = 16, string face = "text")
    {
        TextLayout layout = new(m_fonts);
        layout.Set(text, new(m_fonts.Face(face), size), limit);
        return layout;
    }

    string[] Wrapped(string text, float limit)
    {
        TextLayout layout = Set(text, limit);
        string letters = layout.Text.Letters.ToString();
        // Lines cover the text without gaps: spaces and line breaks stay at the end of their line,
        // and joining the lines gives the text back.
        return [.. layout.Lines.ToArray().Select(line => letters[line.FirstLetter..line.EndLetter])];
    }

    [Fact]
    public void Latin_wraps_after_spaces_and_breaks_only_words_wider_than_the_line()
    {
        // One unit less than "the long road" needs, so "road" has to move to the second line.
        Assert.Equal(["the long ", "road home"], Wrapped("the long road home", Set("the long road").Width - 1));
        Assert.Equal(["a\n", "\n", "b"], Wrapped("a\n\nb", 100));
        string[] lines = Wrapped("to Abcdefghijklmnopqrstuvwxyz", 60);
        // The long word starts on a line of its own before it is broken up.
        Assert.Equal("to ", lines[0]);
        Assert.True(lines.Length > 3);
        Assert.Equal("to Abcdefghijklmnopqrstuvwxyz", string.Concat(lines));
        Assert.All(lines, line => Assert.True(Set(line).Width <= 60));
        // A line takes at least one letter, even if the letter is wider than the limit. Otherwise
        // wrapping would never get ahead.
        Assert.Equal(["a", "b", "c"], Wrapped("abc", 1));
    }

    [Fact]
    public void Thai_never_breaks_before_a_mark_or_after_a_leading_vowel()
    {
        const string text = "เก็บเกี่ยวแสงสว่างให้ทั่วทุกหุบเขาก่อนที่ไฟจะดับลง";
        // Many widths, so that the breaks fall at many different places of the sentence.
        for (int limit = 20; limit < 200; limit += 7)
        {
            string[] lines = Wrapped(text, limit);
            Assert.Equal(text, string.Concat(lines));
            // The first line is left out because it starts where the text does, not at a break.
            Assert.All(lines.Skip(1), line => Assert.False(line[0] is 'ะ' or 'า' or 'ำ' or >= 'ั' and <= 'ฺ' or >= '็' and <= '๎', line));
            // These vowels are written before the consonant they belong to, so a line must not end
            // with one.
            Assert.All(lines, line => Assert.False(line[^1] is >= 'เ' and <= 'ไ', line));
        }
    }

    [Fact]
    public void Korean_breaks_between_syllables_and_fills_the_line()
    {
        string[] lines = Wrapped("가 나다라마바사아자차카타파하", 60);
        // Breaking only at the space would leave "가" alone on the first line.
        Assert.StartsWith("가 나", lines[0]);
        Assert.True(lines.Length > 2);
    }

    [Theory]
    [InlineData("\u1112\u1161\u11AB", "한")] // a Hangul syllable typed in its parts
    [InlineData("Vie\u0302\u0323t", "Việt")]
    public void Typed_parts_come_out_composed(string parts, string whole)
    {
        foreach (string face in (string[])["text", "title"])
        {
            // Compares glyph numbers, so the parts have to give the very glyphs of the composed
            // letter.
            Assert.Equal(Set(whole, face: face).Glyphs.ToArray().Select(g => g.Glyph), Set(parts, face: face).Glyphs.ToArray().Select(g => g.Glyph));
        }
    }

    [Fact]
    public void Every_letter_of_the_languages_has_a_glyph_in_every_face()
    {
        foreach (string face in (string[])["text", "strong", "title", "damage"])
        {
            TextLayout layout = Set("Đường về nhà, tắt ฟ้าสวยน้ำใส 꿈을 뵈었다 × 12,500 – “a”…", face: face);
            // Glyph 0 is what a font shows for a letter it lacks. Spaces are left out of the
            // check.
            Assert.DoesNotContain(layout.Glyphs.ToArray(), glyph => glyph.Glyph == 0 && layout.Text.Letters[glyph.Letter] != ' ');
        }
    }

    [Theory]
    [InlineData("😀")]
    [InlineData("❤️")] // with a variation selector for the emoji style
    [InlineData("1️⃣")] // a digit with a combining key cap
    [InlineData("👍🏽")]
    [InlineData("👨‍👩‍👧")]
    public void A_picture_among_letters_is_one_glyph_in_every_face(string picture)
    {
        foreach (string face in (string[])["text", "strong", "title", "damage"])
        {
            // Glyphs without an advance take no room and are left out; a, b, the picture and c
            // make four.
            PlacedGlyph[] shown = [.. Set($"ab{picture}c", face: face).Glyphs.ToArray().Where(glyph => glyph.Advance > 0)];
            Assert.Equal(4, shown.Length);
            Assert.DoesNotContain(shown, glyph => glyph.Glyph == 0);
        }
    }

    /// <summary>
    /// Closing tags vanish even with nothing open, while brackets that form no known tag, or never
    /// close, are printed as letters.
    /// </summary>
    [Theory]
    [InlineData("[FF0000]red[-] and [b]bold", "red and bold")]
    [InlineData("[[/s]Isa]", "[Isa]")]
    [InlineData("a [1] [x] [] [FFF", "a [1] [x] [] [FFF")]
    [InlineData("[-][/b]plain[/url]", "plain")]
    [InlineData("[url=shop:5]open[/url]", "open")]
    public void Markup_leaves_the_text_and_unknown_brackets_stay(string source, string printed) =>
        Assert.Equal(printed, Set(source).Text.Letters.ToString());

    [Fact]
    public void Colours_nest_and_know_their_alpha()
    {
        MarkupText text = Set("[FF0000]a[00FF0080]b[-]c[-]d").Text;
        Assert.Equal(new Color(1, 0, 0), text.Format(0).Color);
        Assert.Equal(new Color(0, 1, 0, 128 / 255f), text.Format(1).Color);
        // Each [-] takes back one colour: c is red again, and d has none. The alpha 80 is
        // hexadecimal, so 128 of 255.
        Assert.Equal(text.Format(0), text.Format(2));
        Assert.Null(text.Format(3).Color);
        // Maps a printed letter to its place in the source: b is letter 1 and stands at 8 + 1 + 10
        // = 19, after both tags.
        Assert.Equal("[FF0000]a[00FF0080]".Length, text.Source(1));
    }
}
