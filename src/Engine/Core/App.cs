namespace Ardo.Engine;

/// <summary>The running program.</summary>
public static class App
{
    static Loop? s_loop;

    /// <summary>The present run.</summary>
    public static Loop Loop => s_loop ??= new();

    /// <summary>The one source of chance; a test sets a seeded one.</summary>
    public static Random Random { get => Loop.Random; set => Loop.Random = value; }

    /// <summary>Called between two runs in one process: whoever keeps static state empties it here.</summary>
    public static Signal Reset { get; } = new();

    /// <summary>Where the built content lies: the folder that ARDO_CONTENT names, else the first build/content from the program upwards.</summary>
    public static string ContentFolder { get; } = FindContent();

    /// <summary>Without what comes with the program there is no game.</summary>
    public static bool HasContent => System<AssetStore>().BuiltIn is not null;

    internal static SceneTree Tree => Loop.Tree;

    /// <summary>The present run's part of the engine of this kind; made at its first use.</summary>
    public static T System<T>() where T : EngineSystem, new()
    {
        Loop loop = Loop;
        if (!ReferenceEquals(Slot<T>.Loop, loop))
            (Slot<T>.Loop, Slot<T>.System) = (loop, loop.Get<T>());
        return Slot<T>.System!;
    }

    /// <summary>Runs an action on the main thread in its next frame; from any thread.</summary>
    public static void Post(Action action) => Loop.Post(action);

    /// <summary>Ends the game after this frame.</summary>
    public static void Quit() => Loop.Quitting = true;

    /// <summary>The next use of the engine begins another run.</summary>
    internal static void Forget() => s_loop = null;

    static string FindContent()
    {
        if (Environment.GetEnvironmentVariable("ARDO_CONTENT") is { Length: > 0 } wanted)
            return wanted;
        for (string? folder = AppContext.BaseDirectory; folder != null; folder = Path.GetDirectoryName(folder))
            if (Directory.Exists(Path.Combine(folder, "build", "content")))
                return Path.Combine(folder, "build", "content");
        return Path.Combine(AppContext.BaseDirectory, "content");
    }

    static class Slot<T>
    {
        public static Loop? Loop;
        public static T? System;
    }
}
