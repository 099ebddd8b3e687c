using Ardo.Host;
using Xunit;

namespace Ardo.Gallery;

[Trait("Category", "Drawn")]
public sealed class DrawnTests : TestHost
{
    /// <summary>Each scene is drawn once, without an error, and shows more than its ground.</summary>
    [Fact]
    public void Every_scene_draws()
    {
        using Window? window = Window.Open("Ardo", 640, 360, out string error);
        Assert.True(window != null, error);
        foreach (Scene scene in Scene.All)
        {
            Texture picture = Stage.Draw(window, scene);
            HashSet<Color> colors = [];
            // Close enough for thin things, too.
            for (int i = 0; i < 9600; i++) colors.Add(picture.At(i % 120 / 120f, i / 9600f));
            Assert.True(colors.Count > 20, $"{scene.Name} shows {colors.Count} colours");
            Stage.Clear(scene);
        }
    }

    /// <summary>Other languages have words that are a third longer than the English ones.</summary>
    [Fact]
    public void Longer_words_find_room_in_every_window()
    {
        using Window? window = Window.Open("Ardo", 320, 180, out string error);
        Assert.True(window != null, error);
        Assert.Empty(LongerTexts.FindCut(window, []));
    }
}
