namespace Ardo.Assets;

/// <summary>
/// Progress of generating the game's content. On the first start from source code the window opens before the content is complete, and the progress is read
/// from a file.
/// </summary>
public static class BuildProgress
{
    static string Progress => Path.Combine(App.ContentFolder, "painting");

    public static bool IsOn => File.Exists(Progress);

    /// <summary>Whether the content is complete enough to play. False after a first build that has failed.</summary>
    public static bool HasSucceeded => File.Exists(Path.Combine(App.ContentFolder, "builtin.ardo"));

    /// <summary>The progress from 0 to 1.</summary>
    public static float Part
    {
        get
        {
            try
            {
                // Without sharing, Windows would refuse the builder's next change, and the build would fail.
                using StreamReader file = new(new FileStream(Progress, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete));
                return file.ReadToEnd().Split(' ') is [var done, var all] && int.TryParse(done, out int steps) && int.TryParse(all, out int of)
                    ? (float)steps / of : 0;
            }
            catch (IOException)
            {
                return IsOn ? 0 : 1; // The file is being written, or has just been deleted.
            }
        }
    }

    public static void Wait()
    {
        while (IsOn) Thread.Sleep(200);
    }
}
