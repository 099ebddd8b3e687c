/*
 * Checks the editing of text apart from any field or window: length limits, selection, deleting
 * and filtering. With makes an editor whose limit is set before the text, so the limit applies to
 * the first text too.
 */
using Xunit;

namespace Ardo.Engine.Tests.Text;

public sealed class TextEditTests
{
    static TextEdit With(string text, int limit = 0)
    {
        TextEdit edit = new() { Limit = limit };
        edit.Set(text);
        return edit;
    }

    [Fact]
    public void Limits_count_letters_as_readers_do()
    {
        Assert.Equal("한글a", With("한글abc", 3).Text);
        // Several characters in memory, but one letter for a reader, so a limit of 1 keeps them
        // together.
        Assert.Equal("น้ำ", With("น้ำใส", 1).Text);
        TextEdit parts = With("\u1112\u1161", 1);
        parts.Insert("\u11AB"); // joins the syllable before it, so the length limit still holds
        Assert.Equal("\u1112\u1161\u11AB", parts.Text);
        parts.Insert("x");
        Assert.Equal("\u1112\u1161\u11AB", parts.Text);
    }

    [Fact]
    public void Typing_and_deleting_work_on_the_selection()
    {
        TextEdit edit = With("light the beacon");
        edit.SelectWord(7);
        Assert.Equal("the", edit.Selected);
        edit.Insert("a\r\n");
        // The line break \r\n becomes a single space, next to the one that was there.
        Assert.Equal("light a  beacon", edit.Text);
        edit.Delete(-1, word: false);
        // Selects the remaining space up to the next word, and Delete then removes the selection
        // instead of a letter.
        edit.Step(1, word: true, select: true);
        edit.Delete(1, word: false);
        Assert.Equal("light abeacon", edit.Text);
        edit.Move(edit.Text.Length, select: false);
        edit.Delete(-1, word: true);
        Assert.Equal("light ", edit.Text);
    }

    [Fact]
    public void A_mark_goes_alone_and_a_number_field_keeps_digits()
    {
        TextEdit edit = With("กี้");
        edit.Delete(-1, word: false);
        // Going back removes only the tone mark; the vowel stays on its consonant.
        Assert.Equal("กี", edit.Text);
        TextEdit number = new() { NumbersOnly = true };
        number.Insert("1,250 g");
        Assert.Equal("1250", number.Text);
    }
}
