namespace Ardo;

/// <summary>The same road in the real window. What stands there is read and compared; the pictures are kept in build/pictures for people.</summary>
[Trait("Category", "Drawn")]
public sealed class WindowTests : GamePlayer, IDisposable
{
    /// <summary>A screen that shows fewer colours than this shows nothing.</summary>
    const int LEAST_COLOURS = 100;

    readonly Window m_window;

    public WindowTests()
    {
        m_window = Window.Open("Ardo", TheGlobal.BASE_WIDTH, TheGlobal.BASE_HEIGHT, out string error) ?? throw new InvalidOperationException(error);
        m_window.Listens = false;
    }

    [Fact]
    public void The_window_shows_the_road_to_the_lobby() => WalkToTheLobby();

    protected override void RunFrame(float seconds)
    {
        if (m_window is null) base.RunFrame(seconds);
        else m_window.Frame(seconds);
    }

    protected override void Look(string screen)
    {
        base.Look(screen);
        Pass(1);
        Texture picture = m_window.Picture();
        string folder = Directory.CreateDirectory(Path.Combine(Path.GetDirectoryName(App.ContentFolder)!, "pictures")).FullName;
        File.WriteAllBytes(Path.Combine(folder, screen + ".png"), picture.ToPng());
        HashSet<Color> colours = [];
        for (int i = 0; i < 2500; i++) colours.Add(picture.At(i % 50 / 50f, i / 2500f));
        Assert.True(colours.Count > LEAST_COLOURS, $"{screen} shows {colours.Count} colours");
    }

    void IDisposable.Dispose()
    {
        m_window.Dispose();
        EndGame();
    }
}
