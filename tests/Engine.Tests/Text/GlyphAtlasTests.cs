/*
 * Checks the texture that holds the drawn letters of all labels. The constructor builds a panel
 * below a UiRoot, Add puts labels into it, and Draw runs a frame and collects the batches that the
 * scene would draw. Tests compare the atlas before and after a Draw, since that is when letters
 * get into it.
 */
using Ardo.Host;
using Xunit;

namespace Ardo.Engine.Tests.Text;

public sealed class GlyphAtlasTests : TestHost
{
    readonly List<UiBatch> m_batches = [];
    readonly Node m_panel;

    public GlyphAtlasTests()
    {
        Node root = new("ui");
        root.Add<UiRoot>();
        m_panel = new("panel", root);
        m_panel.Add<Panel>();
    }

    Label Add(string text, int size)
    {
        Label label = new Node("label", m_panel).Add<Label>();
        (label.Fit, label.FontSize, label.Text) = (LabelFit.Grow, size, text);
        return label;
    }

    /// <summary>
    /// Clears the list first, so the result counts the batches of this frame only.
    /// </summary>
    int Draw()
    {
        Step();
        m_batches.Clear();
        App.System<UiScene>().AddBatches(-1, m_batches);
        return m_batches.Count;
    }

    [Fact]
    public void Texts_of_all_sizes_share_one_batch_also_after_the_texture_grew()
    {
        GlyphAtlas atlas = App.System<GlyphAtlas>();
        Add("small", 14);
        Assert.Equal(1, Draw());
        Texture first = atlas.Texture;
        // Adds 35 labels of 13 letters in sizes from 60 to 196, enough to need a new texture.
        for (int size = 60; size < 200; size += 4) Add("ABCDEFGHIJKLM", size);
        Draw();
        Assert.NotSame(first, atlas.Texture);
        Assert.Equal(1, Draw());
        Assert.Same(atlas.Texture, m_batches[0].Texture);
    }

    [Fact]
    public void Letters_are_drawn_in_the_resolution_of_the_window()
    {
        Label label = Add("A", 100);
        Draw();
        GlyphAtlas atlas = App.System<GlyphAtlas>();
        float Width() => atlas.Get(label.Layout.Glyphs[0].File, label.Layout.Glyphs[0].Glyph, 100, 0).Width;
        float normal = Width(), wide = label.Width;
        // Twice 1280x720 in both directions: the letter's picture doubles in width, while the
        // label keeps its size in layout units.
        ScreenSize = new(2560, 1440);
        Draw();
        Assert.Equal(2 * normal, Width(), 2f);
        Assert.Equal(wide, label.Width);
    }
}
