/*
 * Builds small widget trees and compares what the scene would draw with a short text. Picture adds
 * a textured widget, by default to the shared window, and Drawn collects the batches into
 * m_batches and writes them as texture name and vertex count, four for a picture. Tests that look
 * at vertices or versions read m_batches, so they must call Drawn after a change first.
 */
using Ardo.Host;
using Xunit;

namespace Ardo.Engine.Tests.Ui;

/// <summary>The order in which widgets are drawn, the number of batches, and that an unchanged frame rebuilds nothing.</summary>
public sealed class DrawingOrderTests : TestHost
{
    readonly List<UiBatch> m_batches = [];
    readonly Texture m_first, m_second;
    readonly Node m_window;

    public DrawingOrderTests()
    {
        Node root = new("root");
        root.Add<UiRoot>();
        (m_first, m_second) = (new(4, 4) { Name = "first" }, new(4, 4) { Name = "second" });
        m_window = new("window", root);
        m_window.Add<Panel>();
    }

    [Fact]
    public void NeighboursOfOneTextureShareABatch()
    {
        TextureWidget a = Picture("a", m_first), b = Picture("b", m_first), c = Picture("c", m_second), d = Picture("d", m_first);
        // The first two pictures merge into 8 vertices. The fourth has the same texture but can't
        // join them, since the third has to be drawn in between.
        Assert.Equal("first 8, second 4, first 4", Drawn());

        c.Depth = -1;
        Assert.Equal("second 4, first 12", Drawn());
        b.mainTexture = null;
        Assert.Equal("second 4, first 8", Drawn());
        d.Active = false;
        a.Alpha = 0;
        Assert.Equal("second 4", Drawn());
        (a.Alpha, c.Node.Layer) = (1, 3);
        // The first picture is all that is left: the second has no texture, the third is on a
        // layer outside the mask in Drawn, and the fourth is inactive.
        Assert.Equal("first 4", Drawn());
    }

    [Fact]
    public void AWidgetOrPanelFollowsItsOwnSwitch()
    {
        TextureWidget plain = Picture("plain", m_first);
        Label label = new Node("label", m_window).Add<Label>();
        label.Text = "It was foggy.";
        Panel panel = new Node("panel", m_window).Add<Panel>();
        // Drawn ahead of the window's own widgets, so the text would change even if switching the
        // panel off merely handed its picture to the window's panel.
        panel.Depth = -1;
        Picture("inner", m_second, panel.Node);
        string all = Drawn();
        foreach (UiRect rect in new UiRect[] { plain, label, panel })
        {
            rect.Enabled = false;
            Assert.NotEqual(all, Drawn());
            rect.Enabled = true;
            Assert.Equal(all, Drawn());
        }
    }

    [Fact]
    public void PanelsAreDrawnByDepthThenAsInTheTree()
    {
        Node other = new("other", m_window.Parent);
        other.Add<Panel>();
        Picture("below", m_second, other);
        TextureWidget lifted = Picture("lifted", m_first);
        Picture("plain", m_second);
        // The last two batches have the same texture but belong to different panels, and batches
        // aren't merged across panels.
        Assert.Equal("first 4, second 4, second 4", Drawn());

        Panel lift = lifted.Node.Add<Panel>();
        lift.Depth = 7;
        Assert.Equal("second 4, second 4, first 4", Drawn());
        // Removed at once, as no step runs before the next look at the batches.
        lifted.Node.Remove(lift, now: true);
        Assert.Equal("first 4, second 4, second 4", Drawn());
        m_window.Get<Panel>()!.Depth = 1;
        // The window now comes after the other panel of depth 0, although it is earlier in the
        // tree. Its own two pictures keep their order.
        Assert.Equal("second 4, first 4, second 4", Drawn());
    }

    [Fact]
    public void AClosedWindowFadesBelowTheNextOne()
    {
        Node popup = new("popup", m_window.Parent);
        popup.Add<Panel>().Depth = 3;
        popup.Add<WindowTransition>();
        TextureWidget picture = Picture("picture", m_second, popup);
        Picture("below", m_first);
        Pass(0.3f);
        Assert.Equal("first 4, second 4", Drawn());

        // The transition keeps drawing the inactive popup while it fades, so its batch is still
        // expected 0.06 seconds later, below the new window of the same depth.
        popup.Active = false;
        Node next = new("next", m_window.Parent);
        next.Add<Panel>().Depth = 3;
        Picture("new", m_first, next);
        Pass(0.06f);
        Assert.Equal("first 4, second 4, first 4", Drawn());
        // The top byte is the alpha. Neither 0 nor 255 is allowed, which shows that the fade is
        // under way.
        Assert.InRange(m_batches[1].Vertices[0].Rgba >> 24, 1u, 254u);
        picture.Node.Destroy(now: true);
        Pass(0.1f);
        Assert.Equal("first 4, first 4", Drawn());
    }

    [Fact]
    public void OnlyWhatChangedIsMadeAnew()
    {
        TextureWidget a = Picture("a", m_first), b = Picture("b", m_second);
        Drawn();
        // The numbers are copied out, because Drawn clears and refills the list they are read
        // from.
        int[] versions = Versions();
        Drawn();
        Assert.Equal(versions, Versions());
        a.Node.LocalPosition = new(5, 0, 0);
        Drawn();
        Assert.Equal(versions[1], Versions()[1]);
        Assert.NotEqual(versions[0], Versions()[0]);
        // The left edge was at -50 and has moved by 5. Multiplying by 2 / 720 turns canvas units
        // into those of the vertices, here -0.125.
        Assert.Equal(-45 * 2 / 720f, m_batches[0].Vertices[0].Position.X);

        m_window.Get<Panel>()!.Alpha = 0.5f;
        b.Alpha = 0.5f;
        Drawn();
        // The alphas of panel and widget are multiplied: 0.5 × 255 rounds to 128, and 0.5 × 0.5 ×
        // 255 to 64.
        Assert.Equal([128u, 64u], m_batches.Select(batch => batch.Vertices[0].Rgba >> 24));
    }

    [Fact]
    public void AWidgetOutsideOfAllPanelsGetsOne()
    {
        Node loose = new("loose");
        Picture("child", m_second, loose);
        Assert.Equal("second 4", Drawn(windows: false));
        // The panel is put on the top node, not on the child that has the widget.
        Assert.NotNull(loose.Get<Panel>());
    }

    [Fact]
    public void TheWorldHasItsOwnWidgetsAndHiddenOnesNone()
    {
        Picture("window", m_first);
        TextureWidget plate = Picture("plate", m_second);
        plate.Node.SetLayer("ScreenUI");
        Assert.Equal(("first 4", "second 4"), (Drawn(), Drawn(windows: false)));
        plate.Node.SetLayer("HideUI");
        Assert.Equal(("first 4", ""), (Drawn(), Drawn(windows: false)));
    }

    [Fact]
    public void AFailingWidgetIsLeftOut()
    {
        Node node = new("bad", m_window);
        node.Add<Failing>();
        Picture("good", m_first);
        Assert.Equal("first 4", Drawn());
        // The exception is recorded as an error and doesn't keep the widget after it from being
        // drawn.
        Assert.Single(TakeErrors());
    }

    [Fact]
    public void ThreeDimensionalPartsKeepTheirPlaceInTheOrder()
    {
        Picture("ground", m_first);
        Node model = new("model", m_window);
        new Node("left", model).Add<MeshRenderer>();
        new Node("right", model).Add<MeshRenderer>();
        Picture("frame", m_first);
        // Both renderers come as a single entry named after their common parent. It also parts the
        // two pictures, which would otherwise share a batch of 8.
        Assert.Equal("first 4, model, first 4", Drawn());
    }

    int[] Versions() => [.. m_batches.Select(batch => batch.Version)];

    TextureWidget Picture(string name, Texture texture, Node? parent = null)
    {
        TextureWidget widget = new Node(name, parent ?? m_window).Add<TextureWidget>();
        widget.mainTexture = texture;
        return widget;
    }

    string Drawn(bool windows = true)
    {
        m_batches.Clear();
        App.System<UiScene>().AddBatches(1 | Layers.Mask("ScreenUI"), m_batches, windows);
        return string.Join(", ", m_batches.Select(batch => batch.Model?.Name ?? $"{batch.Texture!.Name} {batch.Count}"));
    }

    sealed class Failing : Widget
    {
        public override void OnFill(List<Vector3> verts, List<Vector2> uvs, List<Color> cols) => throw new InvalidOperationException("no");
    }
}
