namespace Ardo;

/// <summary>The same road in the real window. What stands there is read and compared; the pictures are kept in build/pictures for people.</summary>
[Trait("Category", "Drawn")]
public sealed class RealWindowTests : GamePlayer
{
    /// <summary>A screen that shows fewer colours than this shows nothing.</summary>
    const int LEAST_COLOURS = 100;

    public RealWindowTests() => OpenWindow();

    [Fact]
    public void The_window_shows_the_road_to_the_lobby() => WalkToTheLobby();

    protected override void Look(string screen)
    {
        base.Look(screen);
        Pass(1);
        Texture picture = Draw(screen, Path.Combine(Path.GetDirectoryName(App.ContentFolder)!, "pictures"));
        HashSet<Color> colours = [];
        for (int i = 0; i < 2500; i++) colours.Add(picture.At(i % 50 / 50f, i / 2500f));
        Assert.True(colours.Count > LEAST_COLOURS, $"{screen} shows {colours.Count} colours");
    }
}
