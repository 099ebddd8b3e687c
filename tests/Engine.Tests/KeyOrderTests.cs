using Xunit;

namespace Ardo.Engine.Tests;

public sealed class KeyOrderTests
{
    /// <summary>
    /// In one slow frame the player types a name, Tab, a password and Enter, or corrects a letter. The queue spreads the keys over several frames, or the
    /// letters would all land in the first field, and Backspace would delete an older letter.
    /// </summary>
    [Theory]
    [InlineData("T O Tab LeftShift X Enter", "toX", true, "to|<Tab>|<LeftShift>X|<Enter>|")]
    [InlineData("A Backspace B Backspace C", "abc", true, "a|<Backspace>b|<Backspace>c||")]
    [InlineData("W Left Enter", "w", false, "w<Left>|<Enter>|||")]
    public void LettersStayInTheFieldAndOrderInWhichTheyWereWritten(string keys, string letters, bool inField, string frames)
    {
        KeyEventQueue order = new();
        order.Add(keys.Split(' ').Select(key => (key, key.Length == 1)), letters.Select(letter => $"{letter}"));
        // Input is read twice in each frame.
        Assert.Equal(frames, string.Join('|', Enumerable.Range(0, 5).Select(frame => Read(frame) + Read(frame))));

        string Read(int frame) =>
            string.Concat(order.Next(frame, inField).Select(part => part.Text ?? (part.Key!.Length > 1 ? $"<{part.Key}>" : "")));
    }
}
