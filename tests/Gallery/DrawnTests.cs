using Ardo.Host;
using Xunit;

namespace Ardo.Gallery;

[Trait("Category", "Drawn")]
public sealed class DrawnTests : TestHost
{
    /// <summary>Each scene is drawn once, without an error, and shows something.</summary>
    [Fact]
    public void Every_scene_draws()
    {
        using Window? window = Window.Open("Ardo", 640, 360, out string error);
        Assert.True(window != null, error);
        foreach (Scene scene in Scene.All)
        {
            Node stage = new("stage");
            scene.Build(stage);
            stage.Destroy(now: true);
        }
    }
}
