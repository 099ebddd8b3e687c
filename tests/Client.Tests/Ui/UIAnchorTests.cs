/*
 * Two anchor tests place an element inside a window node and read its local position after two
 * frames, once against a widget and once against the screen. The sprite test follows one
 * UICustomSpritePanel through changes of its sprites and watches the draw calls it keeps: their
 * mesh, their material and whether they are active. Its steps build on each other, so their order
 * matters.
 */
namespace Ardo.Ui;

/// <summary>Elements anchored to the sides of widgets, and sprites that are drawn outside of panels.</summary>
public sealed class UIAnchorTests : TestHost
{
    readonly Node m_root = new("root");

    [Theory]
    [InlineData(UIAnchor.Side.Center, 100, 50)]
    [InlineData(UIAnchor.Side.TopRight, 200, 75)]
    [InlineData(UIAnchor.Side.Left, 0, 50)]
    public void AnElementStaysAtItsSideOfAWidget(UIAnchor.Side side, float x, float y)
    {
        // The box spans 0 to 200 across and 25 to 75 upwards, which gives the expected corners and
        // sides.
        Widget box = new Node("box", m_root) { LocalPosition = new(100, 50, 0) }.Add<Widget>();
        box.SetSize(200, 50);
        UIAnchor anchor = Anchored(side);
        anchor.container = box.Node;
        anchor.Node.Active = true;
        Step();
        Step();
        Assert.Equal(new Vector3(x, y, 0), anchor.Node.LocalPosition);
    }

    [Fact]
    public void AnElementFollowsTheScreenButNotTheHidingOfItsWindow()
    {
        m_root.Add<UiRoot>();
        new Node("camera", m_root) { LocalPosition = new(0, 0, -500) }.Add<UiCamera>();
        UIAnchor anchor = Anchored(UIAnchor.Side.TopLeft);
        anchor.pixelOffset = new(10, -10);
        anchor.Node.Active = true;
        Step();
        Step();
        // Half of 1280 x 720 puts the corner at (-640, 360), and the offset of (10, -10) is added.
        // At a width of 1600 the same sum gives -800 + 10 = -790.
        Assert.Equal((-630f, 350f), (anchor.Node.LocalPosition.X, anchor.Node.LocalPosition.Y));
        ScreenSize = new(1600, 720);
        Step();
        Step();
        Assert.Equal(-790, anchor.Node.LocalPosition.X);
        // The window is moved far away, as if to hide it. The element must go along and keep its
        // local place instead of returning to the screen's corner.
        anchor.Node.Parent!.LocalPosition = new(0, 3000, 0);
        anchor.UpdateSet();
        Assert.Equal(350, anchor.Node.LocalPosition.Y);
    }

    [Fact]
    public void CustomSpritesOfOneAtlasShareAMesh()
    {
        UICustomSpritePanel panel = m_root.Add<UICustomSpritePanel>();
        Atlas atlas = new("a", "plate 0 0 32 32 8 8 8 8 0\ndot 32 0 31 20 0 0 0 0 0", new(64, 64));
        UICustomSprite[] sprites = [.. Enumerable.Range(0, 2).Select(i => new Node($"s{i}", m_root).Add<UICustomSprite>())];
        foreach (UICustomSprite sprite in sprites) sprite.SetAtlas(atlas);
        sprites[1].type = SpriteType.Sliced;
        Step();
        UICustomSpriteDrawCall call = sprites[0].customDrawCall!;
        Mesh mesh = call.Node.Get<MeshRenderer>()!.Mesh!;
        Assert.Same(call, sprites[1].customDrawCall);
        // A simple sprite has 4 vertices, a sliced one 9 quads of 4. Without a chosen name the
        // atlas's first entry, "plate", is used.
        Assert.Equal((4 + 36, "plate"), (mesh.Vertices.Length, sprites[0].spriteName));
        Assert.Equal(("[KUI] a", 3000), (call.dynamicMaterial!.Name, call.dynamicMaterial.Queue));

        // A moved sprite is updated in the existing vertex array, without an allocation.
        Vector3[] corners = mesh.Vertices;
        sprites[0].Node.LocalPosition = new(7, 0, 0);
        Step();
        Assert.Same(corners, mesh.Vertices);
        // The sprite is 100 wide, so its left edge lies 50 before its centre.
        Assert.Equal(7 - 50, corners[0].X);

        sprites[0].spriteName = "dot";
        sprites[0].MakePixelPerfect();
        // The entry is 31 wide, and the odd width is rounded up to an even 32.
        Assert.Equal((32, 20), (sprites[0].Width, sprites[0].Height));
        sprites[1].Enabled = false;
        Step();
        // Just the simple sprite is left in the mesh.
        Assert.Equal(4, mesh.Vertices.Length);
        sprites[0].Enabled = false;
        Step();
        // Without sprites the draw call is switched off but kept, so the same object can be
        // switched on again below.
        Assert.False(call.Node.Active);
        sprites[0].Enabled = true;
        Step();
        Assert.True(call.Node.Active);

        // A draw call without sprites is reused for the next atlas.
        sprites[0].SetAtlas(new("b", "dot 0 0 31 20 0 0 0 0 0", new(64, 64)));
        Step();
        Step();
        // Two draw calls exist after the change of atlas, and one of them is active.
        Assert.Equal([false, true], panel.Node.GetAll<UICustomSpriteDrawCall>(below: true, inactive: true).Select(batch => batch.Node.Active));
        panel.Enabled = false;
        Assert.Empty(panel.Node.GetAll<UICustomSpriteDrawCall>(below: true));
        panel.Enabled = true;
        Step();
        Assert.Single(panel.Node.GetAll<UICustomSpriteDrawCall>(below: true));
    }

    UIAnchor Anchored(UIAnchor.Side side)
    {
        Node window = new("window", m_root);
        // The element starts inactive, so that a test can set the container or offset before the
        // anchor first runs.
        UIAnchor anchor = new Node("element", window) { Active = false }.Add<UIAnchor>();
        anchor.side = side;
        return anchor;
    }
}
