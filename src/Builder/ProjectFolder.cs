namespace Ardo.Builder;

/// <summary>Finds the project's folders from wherever the program runs.</summary>
public static class ProjectFolder
{
    /// <summary>The folder of that name beside the solution file, searched upwards from here and from the program.</summary>
    public static string Find(string name)
    {
        foreach (string start in new[] { Directory.GetCurrentDirectory(), AppContext.BaseDirectory })
            for (DirectoryInfo? folder = new(start); folder != null; folder = folder.Parent)
                if (File.Exists(Path.Combine(folder.FullName, "Ardo.slnx")))
                    return Path.Combine(folder.FullName, name);
        throw new DirectoryNotFoundException($"No project folder above {Directory.GetCurrentDirectory()}");
    }
}
