/*
 * Checks that DialogUI.TakePage gets through a whole line without losing a letter, even with a
 * label of 2 x 2. Each call takes text from the list and returns a page, until the list is empty.
 */
namespace Ardo.Dialogue;

public class DialoguePagingTests : GameHost
{
    [Theory]
    [InlineData(2, 2, "A long day lies before us.")]
    [InlineData(2, 2, "Not even its colour fits.", false)]
    [InlineData(2, 2, "\n \nWell.")]
    [InlineData(2, 2, "[-]\n[-]\nWell.")]
    [InlineData(120, 30, "A long day lies before us, and a longer night.")]
    public void EveryLineComesToItsEndWithAllItsLetters(int width, int height, string line, bool markup = true)
    {
        Label label = new Node("text").Add<Label>();
        (label.Fit, label.Width, label.Height, label.Markup) = (LabelFit.Cut, width, height, markup);
        List<string> pages = [line];
        string shown = "";
        // The limit turns an endless loop into a failure: if calls take nothing, pages isn't empty
        // afterwards.
        for (int turns = 0; pages.Count > 0 && turns <= line.Length; turns++) shown += DialogUI.TakePage(label, pages);
        Assert.Empty(pages);
        // The colour mark added to the pages contains letters itself, so it is removed before the
        // comparison. Spaces and line breaks may be lost.
        Assert.Equal(line.Where(char.IsLetter), shown.Replace(DialogUI.WithTextColor(""), "").Where(char.IsLetter));
    }
}
