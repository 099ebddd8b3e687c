using Xunit;

namespace Ardo.Engine.Tests;

public sealed class KeyOrderTests
{
    /// <summary>A name, the way to the next field, a secret and its end, all in one slow frame.</summary>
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
