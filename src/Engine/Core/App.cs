namespace Ardo.Engine;

/// <summary>Access to the running engine.</summary>
public static class App
{
    static Loop? s_loop;

    /// <summary>The current run of the engine; created at its first use.</summary>
    public static Loop Loop => s_loop ??= new();

    /// <summary>The random number generator for the whole game. Tests set a generator with a fixed seed.</summary>
    public static Random Random { get => Loop.Random; set => Loop.Random = value; }

    /// <summary>Called between two runs in the same process, so that classes can clear their static state.</summary>
    public static Signal Reset { get; } = new();

    /// <summary>
    /// The folder with the built content: the environment variable ARDO_CONTENT, otherwise the nearest build/content above the program's folder.
    /// </summary>
    public static string ContentFolder { get; } = FindContent();

    /// <summary>Whether the built-in asset archive exists. The game can't start without it.</summary>
    public static bool HasContent => System<AssetStore>().BuiltIn is not null;

    internal static SceneTree Tree => Loop.Tree;

    /// <summary>Returns the engine system of this type for the current run; creates it at its first use.</summary>
    public static T System<T>() where T : EngineSystem, new()
    {
        Loop loop = Loop;
        if (!ReferenceEquals(Slot<T>.Loop, loop))
            (Slot<T>.Loop, Slot<T>.System) = (loop, loop.Get<T>());
        return Slot<T>.System!;
    }

    /// <summary>Runs an action on the main thread in its next frame. Thread-safe.</summary>
    public static void Post(Action action) => Loop.Post(action);

    /// <summary>Ends the game after this frame.</summary>
    public static void Quit() => Loop.Quitting = true;

    /// <summary>Forgets the current run, so that the next use of the engine starts a new one.</summary>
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
