/*
 * Draws coloured squares with ModelRenderer and checks single pixels of the pictures, for depth,
 * transparency, gaps and cropping.
 */
using System.Numerics;
using Ardo.Builder.Portraits;
using SkiaSharp;
using Xunit;

namespace Ardo.Builder.Tests;

public sealed class ModelRendererTests
{
    [Fact]
    public void What_is_nearer_covers_what_is_behind_and_nothing_stays_clear()
    {
        var modelRenderer = new ModelRenderer(new CameraView(Vector3.Zero, 2, 0, 0, 8), 16);
        // The order of drawing differs from the order of depth: the nearest square, red at 1.5,
        // comes before the green one at 1, so painting over in sequence would leave green in the
        // middle.
        modelRenderer.Draw(Square(.5f, 1, new Vector4(0, 0, 1, 1)));
        modelRenderer.Draw(Square(1.5f, .5f, new Vector4(1, 0, 0, 1)));
        modelRenderer.Draw(Square(1f, .5f, new Vector4(0, 1, 0, 1)));

        using SKBitmap picture = modelRenderer.Render();

        // The limits leave room for shading, which may alter the pure colours.
        Assert.True(picture.GetPixel(8, 8) is { Red: > 150, Green: < 90, Blue: < 90 });
        Assert.True(picture.GetPixel(2, 8) is { Red: < 90, Blue: > 150, Alpha: 255 });
        Assert.Equal(0, new ModelRenderer(new CameraView(Vector3.Zero, 2, 0, 0, 8), 16).Render().GetPixel(8, 8).Alpha);
    }

    [Fact]
    public void A_large_picture_has_no_seams_and_its_middle_is_cut_from_the_whole()
    {
        var modelRenderer = new ModelRenderer(new CameraView(Vector3.Zero, 2, 20, 30, 8), 300);
        modelRenderer.Draw(Square(0, .9f, new Vector4(0, 0, 1, 1)));

        using SKBitmap whole = modelRenderer.Render(), middle = modelRenderer.Render(200, 100);

        Assert.All(Enumerable.Range(60, 180), y => Assert.Equal(255, whole.GetPixel(150, y).Alpha));
        // The crop is centred: (300 - 200) / 2 = 50 columns and (300 - 100) / 2 = 100 rows are cut
        // off on each side. Pixels go row by row, so y is the outer loop.
        Assert.Equal(from y in Enumerable.Range(100, 100) from x in Enumerable.Range(50, 200) select whole.GetPixel(x, y), middle.Pixels);
    }

    // A square that faces the camera, at the depth "near".
    static ModelGeometry Square(float near, float half, Vector4 color) => new(
        [new(-half, -half, near), new(half, -half, near), new(half, half, near), new(-half, half, near)],
        [.. Enumerable.Repeat(Vector3.UnitZ, 4)], [.. Enumerable.Repeat(color, 4)], [0, 1, 2, 0, 2, 3], [], [], []);
}
