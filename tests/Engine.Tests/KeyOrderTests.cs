using Xunit;

namespace Ardo.Engine.Tests;

public sealed class KeyOrderTests
{
    /// <summary>
    /// In one slow frame the player types a name, Tab, a password and Enter. The queue spreads them over several frames, or the letters would all land in the
    /// first field.
    /// </summary>
    [Fact]
    public void LettersStayInTheFieldInWhichTheyWereWritten()
    {
        KeyEventQueue order = new();
        order.Add([("T", true), ("O", true), ("Tab", false), ("LeftShift", false), ("X", true), ("Enter", false)], ["t", "o", "X"]);
        List<string> frames = [];
        for (int i = 0; i < 5; i++)
            frames.Add(string.Concat(order.Next().Select(part => part.Text ?? (part.Key!.Length > 1 ? $"<{part.Key}>" : ""))));
        Assert.Equal(["to", "<Tab>", "<LeftShift>X", "<Enter>", ""], frames);
    }
}
