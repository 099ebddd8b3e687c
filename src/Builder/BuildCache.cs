using System.Security.Cryptography;
using Ardo.Wire;

namespace Ardo.Builder;

/// <summary>
/// Caches the results of build steps for all working copies on this machine: a step with the same sources and code runs only once. If the cache folder can't be
/// used, builds still work, but take longer.
/// </summary>
public sealed class BuildCache(string folder)
{
    const string Sum = ".sum";

    /// <summary>Number of results that are kept for each step. Older ones are deleted, as are those unused for two weeks.</summary>
    const int Most = 20;

    static readonly TimeSpan s_life = TimeSpan.FromDays(14);

    /// <summary>The cache folder next to the saved characters. Only Windows uses it; on other systems it is left over from older versions.</summary>
    static readonly string s_oldFolder = Path.Combine(FolderOf(Environment.SpecialFolder.LocalApplicationData), "ardo", "content");

    public static BuildCache OfUser { get; } = new(Environment.GetEnvironmentVariable("ARDO_SHARED_WORK")
        ?? (OperatingSystem.IsWindows() ? s_oldFolder : Path.Combine(SystemCache(), "ardo", "content")));

    /// <summary>
    /// Deletes the cache folder next to the saved characters if this cache uses another one. Players who free disk space there could delete the characters by
    /// mistake.
    /// </summary>
    public void RemoveOldFolder()
    {
        if (folder != s_oldFolder) Remove(s_oldFolder);
    }

    /// <summary>
    /// Copies a cached result into the step's folder, or runs the step and caches its result. Other builds that need the same result wait meanwhile.
    /// </summary>
    public void FetchOrMake(string step, string stamp, StepFiles files, Action make, Action waiting)
    {
        string entry = Path.Combine(folder, $"{step}-{ContentHash.OfText([stamp])[..32]}");
        if (TryFetch(entry, files)) return;
        using IDisposable? turn = Turn(step, entry, waiting);
        if (TryFetch(entry, files)) return;
        make();
        if (files.Errors.Count > 0) return;
        files.RemoveOld();
        Keep(entry, files.Made);
        Clean(step);
    }

    /// <summary>
    /// Returns a single cached file, or makes and caches it. A hash at the beginning of the cached file shows whether a power cut has damaged it.
    /// </summary>
    public byte[] FetchOrMakePart(string stamp, Func<byte[]> make)
    {
        string entry = Path.Combine(folder, "parts", ContentHash.OfText([stamp])[..32] + ".part");
        try
        {
            ReadOnlySpan<byte> kept = File.ReadAllBytes(entry);
            if (kept.Length >= SHA256.HashSizeInBytes && kept.StartsWith(SHA256.HashData(kept[SHA256.HashSizeInBytes..])))
            {
                File.SetLastWriteTimeUtc(entry, DateTime.UtcNow);
                return kept[SHA256.HashSizeInBytes..].ToArray();
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // The file isn't in the cache yet.
        }
        byte[] made = make();
        string draft = $"{entry}.{Guid.NewGuid():N}";
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(entry)!);
            File.WriteAllBytes(draft, [.. SHA256.HashData(made), .. made]);
            File.Move(draft, entry, overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // The file can't be cached, so the next build makes it again.
            Remove(draft);
        }
        return made;
    }

    /// <summary>Returns the folder in which Linux or macOS keeps files that can be made again.</summary>
    static string SystemCache() =>
        OperatingSystem.IsMacOS() ? Path.Combine(FolderOf(Environment.SpecialFolder.UserProfile), "Library", "Caches")
        : Environment.GetEnvironmentVariable("XDG_CACHE_HOME") is ['/', ..] chosen ? chosen
        : Path.Combine(FolderOf(Environment.SpecialFolder.UserProfile), ".cache");

    // Without this option, the path of a missing folder would be empty.
    static string FolderOf(Environment.SpecialFolder kind) => Environment.GetFolderPath(kind, Environment.SpecialFolderOption.DoNotVerify);

    static IDisposable? Turn(string step, string entry, Action waiting)
    {
        try
        {
            return LockFile.Take(Path.Combine(Path.GetDirectoryName(entry)!, "locks", $"{step}-{entry[^2..]}"), waiting);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    static bool TryFetch(string entry, StepFiles files)
    {
        Dictionary<string, byte[]> made;
        try
        {
            if (!Directory.Exists(entry)) return false;
            made = Directory.EnumerateFiles(entry, "*", SearchOption.AllDirectories).Where(file => Path.GetFileName(file) != Sum)
                .ToDictionary(file => Path.GetRelativePath(entry, file).Replace('\\', '/'), File.ReadAllBytes);
            if (File.ReadAllText(Path.Combine(entry, Sum)) != ContentHash.Of(made))
            {
                Directory.Delete(entry, recursive: true);
                return false;
            }
            Directory.SetLastWriteTimeUtc(entry, DateTime.UtcNow);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // The entry is damaged, or another build has just deleted it.
            return false;
        }
        foreach ((string path, byte[] bytes) in made) files.Write(path, bytes);
        files.RemoveOld();
        return true;
    }

    static void Keep(string entry, string made)
    {
        string draft = $"{entry}.{Guid.NewGuid():N}";
        try
        {
            Directory.CreateDirectory(draft);
            foreach (string file in Directory.EnumerateFiles(made, "*", SearchOption.AllDirectories))
            {
                string copy = Path.Combine(draft, Path.GetRelativePath(made, file));
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                File.Copy(file, copy);
            }
            File.WriteAllText(Path.Combine(draft, Sum), ContentHash.Of(Directory.EnumerateFiles(made, "*", SearchOption.AllDirectories)
                .ToDictionary(file => Path.GetRelativePath(made, file).Replace('\\', '/'), File.ReadAllBytes)));
            // An entry that still exists here is one that TryFetch couldn't read.
            if (Directory.Exists(entry)) Directory.Delete(entry, recursive: true);
            Directory.Move(draft, entry);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Remove(draft);
        }
    }

    void Clean(string step)
    {
        if (!Directory.Exists(folder)) return;
        string parts = Path.Combine(folder, "parts");
        if (Directory.Exists(parts))
            foreach (string part in Directory.EnumerateFiles(parts))
                if (DateTime.UtcNow - File.GetLastWriteTimeUtc(part) > s_life) Remove(part);
        DirectoryInfo[] entries = [.. new DirectoryInfo(folder).EnumerateDirectories($"{step}-*").OrderByDescending(e => e.LastWriteTimeUtc)];
        foreach ((int index, DirectoryInfo entry) in entries.Index())
            if (index >= Most || DateTime.UtcNow - entry.LastWriteTimeUtc > s_life) Remove(entry.FullName);
    }

    static void Remove(string entry)
    {
        try
        {
            if (Directory.Exists(entry)) Directory.Delete(entry, recursive: true);
            else File.Delete(entry);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // The next build tries again to delete the entry.
        }
    }
}
