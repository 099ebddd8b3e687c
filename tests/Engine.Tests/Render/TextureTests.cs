/*
 * Checks that textures survive a PNG round trip, blend between pixels and refuse writes beyond
 * their edge.
 */
using Ardo.Host;
using Xunit;

namespace Ardo.Engine.Tests;

public class TextureTests : TestHost
{
    [Fact]
    public void APictureFileIsReadBackAsItWasWritten()
    {
        var texture = new Texture(2, 2, [255, 0, 0, 255, 0, 255, 0, 255, 0, 0, 255, 255, 9, 8, 7, 128]);

        var again = Texture.Decode("again", texture.ToPng());

        Assert.Equal((2, 2), (again!.Width, again.Height));
        Assert.Equal(texture.Pixels, again.Pixels);
        Assert.Null(Texture.Decode("broken", [1, 2, 3]));
    }

    [Fact]
    public void ColoursBlendBetweenPixelsAndVRunsUpwards()
    {
        var texture = new Texture(1, 2, [255, 255, 255, 255, 0, 0, 0, 255]); // white above black

        // v .5 lies midway between the centres of the two pixels, so white and black mix to .5; v
        // 0 gives the lower pixel alone.
        Assert.Equal([0, .5f, 1], [texture.At(.5f, 0).R, texture.At(.5f, .5f).R, texture.At(.5f, 1).R]);
    }

    [Fact]
    public void OnlyAPartInsideCanBeWritten()
    {
        var texture = new Texture(4, 4);
        texture.Write(3, 0, 1, 1, [255, 0, 0, 255]);

        Assert.Equal(1, texture.At(.9f, .9f).R);
        // The 8 bytes do fit 2 by 1 pixels, but a part from column 3 would need a column 4, and
        // the last is 3.
        Assert.Throws<ArgumentOutOfRangeException>(() => texture.Write(3, 3, 2, 1, new byte[8]));
    }
}
