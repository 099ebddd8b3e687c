namespace Ardo.Builder;

/// <summary>Keeps what steps made for all working copies on this machine: equal sources and code need to run only once.</summary>
public static class SharedWork
{
    private static readonly TimeSpan s_life = TimeSpan.FromDays(14);

    private static string Folder { get; } = Environment.GetEnvironmentVariable("ARDO_SHARED_WORK")
        ?? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "ardo", "content");

    /// <summary>Puts an earlier result of the step into its folder; false when there is none.</summary>
    public static bool TryFetch(string step, string stamp, StepFiles files)
    {
        string source = Path.Combine(Folder, Name(step, stamp));
        try
        {
            if (!Directory.Exists(source)) return false;
            foreach (string file in Directory.EnumerateFiles(source, "*", SearchOption.AllDirectories))
                files.Write(Path.GetRelativePath(source, file).Replace('\\', '/'), File.ReadAllBytes(file));
            Directory.SetLastWriteTimeUtc(source, DateTime.UtcNow);
            return true;
        }
        catch (IOException)
        {
            return false;
        }
    }

    public static void Keep(string step, string stamp, string made)
    {
        string target = Path.Combine(Folder, Name(step, stamp)), draft = $"{target}.{Environment.ProcessId}";
        try
        {
            foreach (string file in Directory.EnumerateFiles(made, "*", SearchOption.AllDirectories))
            {
                string copy = Path.Combine(draft, Path.GetRelativePath(made, file));
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                File.Copy(file, copy);
            }
            if (Directory.Exists(target)) Directory.Delete(draft, recursive: true);
            else Directory.Move(draft, target);
            foreach (string old in Directory.EnumerateDirectories(Folder).Where(d => DateTime.UtcNow - Directory.GetLastWriteTimeUtc(d) > s_life))
                Directory.Delete(old, recursive: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Only a saving of time: the step's own files stand.
        }
    }

    private static string Name(string step, string stamp) => $"{step}-{Stamp.OfText([stamp])[..32]}";
}
