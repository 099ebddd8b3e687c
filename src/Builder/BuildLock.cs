namespace Ardo.Builder;

/// <summary>Lets one build at a time do something that several on this machine may want; the system ends it with the process.</summary>
public static class BuildLock
{
    /// <summary>Waits until nobody else holds the file; <paramref name="waiting"/> is called once when somebody does.</summary>
    public static IDisposable Hold(string file, Action? waiting = null)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        while (true)
        {
            try
            {
                return new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException e) when (e is not (DirectoryNotFoundException or PathTooLongException) && File.Exists(file))
            {
                waiting?.Invoke();
                waiting = null;
                Thread.Sleep(100);
            }
        }
    }
}
