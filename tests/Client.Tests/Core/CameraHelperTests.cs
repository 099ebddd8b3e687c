/*
 * Checks that a scissor rectangle is cut to the screen and doesn't move what the camera shows.
 */
namespace Ardo.Core;

public class CameraHelperTests : TestHost
{
    /// <summary>
    /// The second rectangle runs from -0.2 to 0.7. What lies left of 0 is cut off, so a width of
    /// 0.7 remains.
    /// </summary>
    [Theory]
    [InlineData(0.25f, 0.1f, 0.5f, 0.6f, 0.25f, 0.5f)]
    [InlineData(-0.2f, 0.5f, 0.9f, 0.9f, 0, 0.7f)]
    public void AScissorLeavesEverythingWhereItWas(float x, float y, float width, float height, float left, float kept)
    {
        Camera camera = new Node("camera").Add<Camera>();
        Vector3 point = new(0.7f, 0.4f, 5), before = camera.ToScreen(point);
        Util.SetScissorRect(camera, new(x, y, width, height));
        Assert.Equal(left, camera.Rect.X);
        Assert.Equal(kept, camera.Rect.Width, 0.0001f);
        Assert.True(LogicFunc.isEqualVectors(before, camera.ToScreen(point), 0.01f));
    }
}
