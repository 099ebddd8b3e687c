/*
 * Checks how a label fits text into its size, what it prints, and how a typewriter reveals it.
 * Make creates a label in a panel with a size and a way of fitting, and the tests then read Width,
 * Height and Layout straight after setting the text. Only the typewriter test lets time pass.
 */
using Ardo.Host;
using Xunit;

namespace Ardo.Engine.Tests.Text;

public sealed class LabelTests : TestHost
{
    readonly Node m_panel = new("panel");

    public LabelTests() => m_panel.Add<Panel>();

    Label Make(int width, int height, LabelFit fit = LabelFit.Shrink)
    {
        Label label = new Node("label", m_panel).Add<Label>();
        label.SetSize(width, height);
        label.Fit = fit;
        return label;
    }

    /// <summary>
    /// Built from the placed glyphs and not from the source text, so it shows what is really left
    /// after cutting.
    /// </summary>
    static string Printed(Label label) => string.Concat(label.Layout.Glyphs.ToArray().Select(glyph => label.Layout.Text.Letters[glyph.Letter]));

    [Fact]
    public void Size_is_right_as_soon_as_the_text_is_set()
    {
        Label grow = Make(10, 10, LabelFit.Grow);
        grow.Text = "Duskblade";
        int width = grow.Width;
        Assert.InRange(width, 60, 100);
        // A line is 20.8 high and the height is rounded up: one line gives 21, two give 41.6 and
        // so 42.
        Assert.Equal(21, grow.Height);
        grow.Text += "\nEpic longsword";
        Assert.True(grow.Width > width);
        Assert.Equal(42, grow.Height);

        Label down = Make(120, 10, LabelFit.GrowDown);
        down.Text = "Forged on the night the beacon went dark.";
        Assert.Equal(120, down.Width);
        Assert.InRange(down.Layout.Lines.Length, 3, 4);
        Assert.Equal((int)MathF.Ceiling(down.Layout.Lines.Length * 20.8f), down.Height);
        // Changing only the width has to lay out the same text again; it now fits on one line.
        down.Width = 400;
        Assert.Equal(21, down.Height);
    }

    [Fact]
    public void Shrinks_captions_before_wrapping_them_and_cuts_with_dots()
    {
        Label caption = Make(100, 60);
        (caption.FontSize, caption.OneLine, caption.Text) = (18, true, "Claim rewards");
        Assert.Equal(1, caption.Layout.Lines.Length);
        // The first caption is too wide for 100 at size 18, and a smaller font keeps it on one
        // line.
        Assert.True(caption.Layout.Style.Size < 18);
        caption.Text = "Claim all the rewards";
        // Shrinking has a limit: beyond it the text wraps, even though OneLine is set.
        Assert.Equal(2, caption.Layout.Lines.Length);

        Label cut = Make(80, 20, LabelFit.Cut);
        cut.Text = "Objective reached";
        Assert.True(cut.TextSize.X <= 80);
        Assert.Equal(1, cut.Layout.Lines.Length);
        cut.Text = "Short";
        Assert.Equal("Short", Printed(cut));
    }

    [Fact]
    public void Tells_how_much_of_a_text_fits()
    {
        Label label = Make(160, 44);
        const string text = "[34270D]The road to the beacon is longer than it looks from here, and it is dark.";
        int fitting = label.Fitting(text);
        Assert.InRange(fitting, 20, text.Length - 1);
        // The result counts characters of the source, markup included, and the cut falls just
        // after a space.
        Assert.Equal(' ', text[fitting - 1]);
        label.SetSize(1, 1);
        // Even where nothing fits the answer is 1, so a loop that shows a text piece by piece
        // moves on.
        Assert.Equal(1, label.Fitting("abc"));
    }

    [Fact]
    public void Escaped_text_prints_as_it_stands()
    {
        Label label = Make(300, 20);
        label.Text = "[FF0000]" + Label.Escape("[b]Isa[-] [00FF00]x") + "[-]";
        Assert.Equal("[b]Isa[-] [00FF00]x", label.Layout.Text.Letters.ToString());
        // Letter 12 lies inside the printed "[00FF00]". It is still red, so the escaped brackets
        // neither ended nor changed the colour.
        Assert.Equal(new Color(1, 0, 0), label.Layout.Text.Format(12).Color);
    }

    [Fact]
    public void Typewriter_reveals_letters_without_counting_markup()
    {
        Label label = Make(300, 40);
        label.Text = "[FF0000]abc[-] def";
        Typewriter writer = label.Node.Add<Typewriter>();
        writer.CharactersPerSecond = 10;
        int finished = 0;
        writer.Finished.Add(() => finished++);
        Pass(0.35f);
        // Ten letters a second for 0.35 s give three more after the first. The tag isn't counted.
        Assert.Equal(4, label.ShownLetters); // the first letter shows at once
        Assert.InRange(label.Presence!(3), 0.1f, 0.9f); // the newest letter is still fading in
        Assert.Equal(1, label.Presence(0));
        Pass(0.5f);
        Assert.Equal((1, false), (finished, writer.Running));
        // After 0.85 s all seven letters are out, and the label is back to showing everything
        // without fading.
        Assert.Equal(int.MaxValue, label.ShownLetters);
        Assert.Null(label.Presence);
        writer.Restart();
        Assert.Equal(0, label.ShownLetters);
        writer.Finish();
        writer.Finish();
        // One finish came from running to the end and one from the first Finish after Restart. The
        // second Finish adds none.
        Assert.Equal(2, finished);
    }
}
