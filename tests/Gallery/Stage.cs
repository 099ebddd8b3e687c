namespace Ardo.Gallery;

/// <summary>What a scene stands on: the interface with its camera.</summary>
static class Stage
{
    const float Frame = 1 / 40f;

    /// <summary>Sets up the interface as the game does and gives the object that windows go below.</summary>
    public static Node SetUp()
    {
        _ = typeof(Main).Assembly; // from here on templates know the game's components
        Node root = new("ui") { Layer = Layers.Index("UI") };
        root.Add<UiRoot>();
        Camera camera = new Node("camera", root) { LocalPosition = new(0, 0, -500) }.Add<UiCamera>().Camera;
        (camera.Clear, camera.Background) = (ClearMode.Color, new(0.035f, 0.07f, 0.067f));
        return root;
    }

    /// <summary>Builds a scene, lets its time pass and gives the picture.</summary>
    public static Texture Draw(Window window, Scene scene)
    {
        scene.Build(SetUp());
        App.System<Engine.RenderScene>().Screen = null; // nobody sees the frames before the last
        for (float passed = 0; passed < scene.Seconds; passed += Frame) window.Frame(Frame);
        window.Attach();
        return window.Picture();
    }

    /// <summary>Makes room for the next scene.</summary>
    public static void Clear(Scene scene)
    {
        Node ui = Node.Find("ui")!;
        scene.Clear(ui);
        ui.Destroy(now: true);
    }

    /// <summary>Prints what went wrong so far; true if anything did.</summary>
    public static bool Report()
    {
        bool wrong = false;
        foreach (LogEntry entry in App.System<LogBook>().Entries)
        {
            if (entry.Level < LogLevel.Warning) continue;
            Console.Error.WriteLine(entry);
            wrong |= entry.Level >= LogLevel.Error;
        }
        return wrong;
    }
}
