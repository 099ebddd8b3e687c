namespace Ardo;

/// <summary>Goes from the start to the lobby in a real window. The pictures are checked roughly and kept in build/pictures.</summary>
[Trait("Category", "Drawn")]
public sealed class RealWindowTests : GamePlayer
{
    /// <summary>A picture with fewer colours than this counts as empty.</summary>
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
