/*
 * Opens a real window, draws small scenes through the engine and compares single pixels with the
 * colour expected there. The constructor makes the window and a camera 10 units in front of the
 * origin with a blue background, so blue mostly means that nothing was drawn. Quad builds
 * interface batches, Stand puts a triangle into the scene, and Colors turns chosen pixels into
 * words to compare. xUnit makes a new instance for each test, so window and camera aren't shared
 * between tests.
 */
using Ardo.Host;
using Raylib_cs;
using Xunit;

namespace Ardo.Engine.Tests;

/// <summary>Draws frames with the graphics card and checks their pixels.</summary>
[Trait("Category", "Drawn")]
public sealed class RenderOutputTests : TestHost, IDisposable
{
    const int Width = 320;
    const int Height = 180;

    readonly Window m_window;
    readonly Camera m_camera;

    public RenderOutputTests()
    {
        m_window = Window.Open("Pictures", Width, Height, out string error, fine: false) ?? throw new InvalidOperationException(error);
        m_camera = new Node("camera") { Position = new(0, 0, -10) }.Add<Camera>();
        (m_camera.Clear, m_camera.Background) = (ClearMode.Color, new(0, 0, 1));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void EveryShaderCompiles(bool fine)
    {
        var graphics = new Graphics(fine);
        foreach (var shader in ShaderTable.All)
        {
            graphics.Programs.Find(shader, null);
            if (shader.Source == "character")
                graphics.Programs.Find(shader, null, "SKINNED CUTOFF");
            if (shader.Source == "ui")
                graphics.Programs.Find(shader, null, "CLIP");
        }
    }

    [Fact]
    public void TheInterfaceIsDrawnInOrderAndCutByItsPanel()
    {
        (m_camera.Orthographic, m_camera.Size) = (true, Height / 2);
        // An orthographic size of half the height makes one unit one pixel, with 0, 0 in the
        // middle. Red is in the lowest byte, so 0xFF0000FF is opaque red.
        var red = Quad(-100, 0, 100, 50, 0xFF0000FF);
        var green = Quad(-50, 0, 100, 50, 0xFF00FF00);
        (green.Clip, green.Softness) = (new(-25, 25, 25, 50), default);
        m_camera.PreCull.Add(_ => m_camera.Batches.AddRange([red, green]));

        var picture = m_window.Picture(.02);

        // Green lies over red because it comes later in the list. Its quad also covers 25, 25, and
        // only the clip keeps that place blue.
        Assert.Equal("red green blue blue", Colors(picture, (-75, 25), (-25, 25), (25, 25), (-75, -25)));
    }

    [Fact]
    public void APictureThatNobodySawForAWhileComesBackAsItWas()
    {
        (m_camera.Orthographic, m_camera.Size) = (true, Height / 2);
        // Rows run from the top: red and green above, green and red below.
        byte[] pixels = [255, 0, 0, 255, 0, 255, 0, 255, 0, 255, 0, 255, 255, 0, 0, 255];
        Texture picture = Texture.Decode("checks", new Texture(2, 2, pixels).ToPng())!;
        picture.Smooth = false;
        var shown = Quad(-100, -50, 200, 100, uint.MaxValue);
        shown.Texture = picture;
        m_camera.PreCull.Add(_ => m_camera.Batches.Add(shown));
        string Seen() => Colors(m_window.Picture(.02), (-50, 25), (50, 25), (-50, -25), (50, -25));
        Assert.Equal("red green green red", Seen());
        Assert.NotNull(picture.Shown);

        m_camera.Enabled = false;
        new Node("another").Add<Camera>();
        // Six frames of 15 s leave the picture unseen for 90 s, long enough for Shown to be given
        // up.
        for (int i = 0; i < 6; i++) m_window.Frame(15);
        Assert.Null(picture.Shown);
        m_camera.Enabled = true;
        Assert.Equal("red green green red", Seen());
    }

    /// <summary>A texture whose pixels were decoded ahead on another thread isn't decoded again, even if textures are reduced to half their size.</summary>
    [Fact]
    public void APictureThatWasReadAheadIsntReadAgain()
    {
        PictureQuality.HalfSizeTextures = true;
        Texture sky = Texture.Decode("sky", new Texture(512, 6 * 512).ToPng())!;
        _ = sky.Pixels; // as the loading thread does
        var graphics = new Graphics(fine: false);
        // Equal numbers mean that the second call found the texture of the first instead of making
        // another.
        Assert.Equal(graphics.Id(sky), graphics.Id(sky));
    }

    [Fact]
    public void XRunsToTheRightAndOnlyFrontsAreSeen()
    {
        // Seen from the camera, the corners 0, 1, 2 run clockwise, which makes this side the
        // front.
        Stand(2, [0, 1, 2], 0xFF0000);
        Stand(-2, [0, 2, 1], 0x00FF00); // faces away from the camera, so it isn't drawn
        var picture = m_window.Picture(.02);
        Assert.Equal("red blue", Colors(picture, (32, 5), (-32, 5)));
    }

    [Fact]
    public void APictureThatACameraDrewCanBeReadAndShown()
    {
        Stand(0, [0, 1, 2], 0xFF0000);
        m_camera.Target = new(64, 64);
        m_window.Frame(.02);
        Assert.Equal("red blue", Colors(m_camera.Target.Read(), (0, 2), (0, -28)));
    }

    [Fact]
    public void EffectsChangeTheFinishedPicture()
    {
        // The little green matters for the last check: a tint without blue leaves it as the
        // strongest channel, where pure blue would turn black and still count as blue.
        m_camera.Background = new(0, .2f, 1);
        var effect = m_camera.Node.Add<Greener>();
        Assert.Equal("green", Colors(m_window.Picture(.02), (10, 10)));
        effect.Enabled = false;
        Assert.Equal("blue", Colors(m_window.Picture(.02), (10, 10)));
        (m_camera.Effects.Grading.Enabled, m_camera.Effects.Grading.Tint) = (true, new(1, 1, 0));
        Assert.Equal("green", Colors(m_window.Picture(.02), (10, 10)));
    }

    /// <summary>The window's events are read several times a frame.</summary>
    [Fact]
    public void TheGameEndsWhenItsWindowIsClosedDuringAFrame()
    {
        Closer closer = m_camera.Node.Add<Closer>();
        m_window.Run();
        Assert.InRange(closer.Frames, 1, 2);
    }

    /// <summary>
    /// xUnit disposes through the interface, so this runs first and closes the window before the
    /// base class cleans up.
    /// </summary>
    void IDisposable.Dispose()
    {
        m_window.Dispose();
        Dispose();
    }

    /// <summary>
    /// x and y give the lower left corner, from which the corners run clockwise; uv reaches from 0,
    /// 0 there to 1, 1 at the upper right.
    /// </summary>
    static UiBatch Quad(float x, float y, float width, float height, uint rgba)
    {
        UiVertex Corner(float u, float v) => new() { Position = new(x + (u * width), y + (v * height), 0), Uv = new(u, v), Rgba = rgba };
        return new() { Vertices = [Corner(0, 0), Corner(0, 1), Corner(1, 1), Corner(1, 0)], Count = 4, Version = 1 };
    }

    /// <summary>
    /// Takes only red and green from rgb and leaves blue at 0, so a triangle can't be mistaken for
    /// the background. Fog is off so that it can't change the colour.
    /// </summary>
    static void Stand(float x, int[] triangles, uint rgb)
    {
        var color = new Color((rgb >> 16) / 255f, (rgb >> 8 & 255) / 255f, 0);
        var renderer = new Node("thing") { Position = new(x, 0, 0) }.Add<MeshRenderer>();
        renderer.Mesh = new()
        {
            Vertices = [new(-1, -1, 0), new(0, 1, 0), new(1, -1, 0)], Triangles = triangles, Rgba = [color.ToRgba(), color.ToRgba(), color.ToRgba()],
        };
        renderer.SharedMaterial = new("prop");
        Lighting.Fog = false;
        Lighting.SunDirection = -Vector3.UnitZ;
    }

    /// <summary>Returns the strongest colour channel at each place, given in pixels from the middle with y upwards.</summary>
    static string Colors(Texture picture, params (int X, int Y)[] places) =>
        string.Join(' ', places.Select(p =>
        {
            // Half a pixel is added to aim at a pixel's centre: in a picture 64 wide, x 0 gives .5
            // + .5 / 64. Blue is what remains, so black and grey count as blue too.
            var c = picture.At(.5f + ((p.X + .5f) / picture.Width), .5f + ((p.Y + .5f) / picture.Height));
            return c.R > c.G && c.R > c.B ? "red" : c.G > c.B ? "green" : "blue";
        }));

    public sealed class Greener : ImageEffect
    {
        readonly Material m_material = new("unlit");

        public override void Draw(Texture from, RenderTexture? to)
        {
            m_material.Shader = "ripple";
            Copy(from, to, m_material);
            // Covers what the first copy drew, so the result is green whatever came in.
            Copy(new Texture(1, 1, [0, 255, 0, 255]), to, m_material);
        }
    }

    /// <summary>Closes the window in its first frame.</summary>
    public sealed class Closer : Component
    {
        /// <summary>
        /// The quit in frame 20 ends Run even if the closing goes unnoticed, so the test then fails
        /// on its count instead of hanging.
        /// </summary>
        const int WindowClose = 18, Most = 20;

        public int Frames { get; private set; }

        protected override void Update()
        {
            if (++Frames == 1)
                Raylib.PlayAutomationEvent(new() { Type = WindowClose });
            else if (Frames == Most)
                App.Quit();
        }
    }
}
