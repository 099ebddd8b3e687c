namespace Ardo.Assets;

/// <summary>On the first start of a working copy the window stands before the world is painted; a file tells how far it is.</summary>
public static class BuildProgress
{
    static string Progress => Path.Combine(App.ContentFolder, "painting");

    public static bool IsOn => File.Exists(Progress);

    /// <summary>How much is done, from 0 to 1.</summary>
    public static float Part
    {
        get
        {
            try
            {
                return File.ReadAllText(Progress).Split(' ') is [var done, var all] && int.TryParse(done, out int steps) && int.TryParse(all, out int of)
                    ? (float)steps / of : 0;
            }
            catch (IOException)
            {
                return IsOn ? 0 : 1; // it is being written, or has just gone
            }
        }
    }

    public static void Wait()
    {
        while (IsOn) Thread.Sleep(200);
    }
}
