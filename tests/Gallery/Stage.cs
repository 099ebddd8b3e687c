namespace Ardo.Gallery;

/// <summary>Sets up the user interface and its camera for a scene, and draws it.</summary>
static class Stage
{
    const float Frame = 1 / 40f;

    /// <summary>Creates the root of the user interface as the client does, and returns it.</summary>
    public static Node SetUp()
    {
        _ = typeof(Main).Assembly; // loads the client's assembly, whose components the templates use
        Node root = new("ui") { Layer = Layers.Index("UI") };
        root.Add<UiRoot>();
        Camera camera = new Node("camera", root) { LocalPosition = new(0, 0, -500) }.Add<UiCamera>().Camera;
        (camera.Clear, camera.Background) = (ClearMode.Color, new(0.035f, 0.07f, 0.067f));
        return root;
    }

    /// <summary>Builds a scene, runs it for its time and returns the last frame.</summary>
    public static Texture Draw(Window window, Scene scene)
    {
        scene.Build(SetUp());
        App.System<Engine.RenderScene>().Screen = null; // only the last frame is needed
        for (float passed = 0; passed < scene.Seconds; passed += Frame) window.Frame(Frame);
        window.Attach();
        return window.Picture();
    }

    /// <summary>Removes the scene and the user interface.</summary>
    public static void Clear(Scene scene)
    {
        Node ui = Node.Find("ui")!;
        scene.Clear(ui);
        ui.Destroy(now: true);
    }

    /// <summary>Prints all warnings and errors so far. Returns whether there was an error.</summary>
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
