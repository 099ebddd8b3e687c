using Ardo.Host;
using Xunit;

namespace Ardo.Gallery;

[Trait("Category", "Drawn")]
public sealed class GalleryTests : TestHost
{
    /// <summary>Draws each scene once. Fails if one logs an error or shows hardly more than its background.</summary>
    [Fact]
    public void Every_scene_draws()
    {
        using Window? window = Window.Open("Ardo", 640, 360, out string error);
        Assert.True(window != null, error);
        foreach (Scene scene in Scene.All)
        {
            Texture picture = Stage.Draw(window, scene);
            HashSet<Color> colors = [];
            // Samples lie close enough together to hit thin lines, too.
            for (int i = 0; i < 9600; i++) colors.Add(picture.At(i % 120 / 120f, i / 9600f));
            Assert.True(colors.Count > 20, $"{scene.Name} shows {colors.Count} colours");
            Stage.Clear(scene);
        }
    }

    /// <summary>Translations can be a third longer than the English texts. Fails if such a text would be cut off in a window.</summary>
    [Fact]
    public void Longer_words_find_room_in_every_window()
    {
        using Window? window = Window.Open("Ardo", 320, 180, out string error);
        Assert.True(window != null, error);
        Assert.Empty(TextOverflowCheck.FindCut(window, []));
    }

    /// <summary>
    /// Enter must not close a window that has only just opened, Escape may close only the topmost window, and clicks must reach all visible buttons.
    /// </summary>
    [Fact]
    public void Every_window_hears_the_keys_and_clicks_that_are_meant_for_it()
    {
        using Window? window = Window.Open("Ardo", 320, 180, out string error);
        Assert.True(window != null, error);
        window.Listens = false;
        App.System<Engine.RenderScene>().Screen = null;
        List<string> wrong = [];
        foreach (WindowScene scene in WindowScene.Samples)
        {
            scene.Build(Stage.SetUp());
            Wait(0.1f);
            eUI_TYPE[] before = Windows();
            Key("Enter");
            if (before.Except(Windows()).Any()) wrong.Add($"{scene.Name}: an early Enter closes {string.Join(", ", before.Except(Windows()))}");
            Wait(scene.Seconds);
            wrong.AddRange(CoverCheck.FindCovered().Select(covered => $"{scene.Name}: {covered}"));
            before = Windows();
            Key("Escape");
            eUI_TYPE[] after = Windows();
            if (before.SkipLast(1).Except(after).Any()) wrong.Add($"{scene.Name}: the back key closes {string.Join(", ", before.Except(after))}");
            Stage.Clear(scene);
        }
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));

        void Wait(float seconds)
        {
            for (float passed = 0; passed < seconds; passed += Frame) window.Frame(Frame);
        }

        void Key(string key)
        {
            Devices.Key(key, down: true);
            window.Frame(Frame);
            Devices.Key(key, down: false);
            Wait(0.2f);
        }

        // Sorted from bottom to top, without notices, which come and go by themselves.
        static eUI_TYPE[] Windows() => [.. UIManager.Instance!.UIRepository2D.All
            .Where(open => !open.IsHide && open.GetUIType() is not (eUI_TYPE.MenuCommonForm or eUI_TYPE.InGameNotice or eUI_TYPE.CombatPowerPopUp))
            .OrderBy(open => open.GetDepth()).Select(open => open.GetUIType())];
    }
}
