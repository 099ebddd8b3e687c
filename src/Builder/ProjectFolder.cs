namespace Ardo.Builder;

/// <summary>Finds folders of the project, whatever the working directory is.</summary>
public static class ProjectFolder
{
    /// <summary>
    /// Returns the folder of that name next to the solution file. The solution file is searched in the working directory, the program's folder and all folders
    /// above.
    /// </summary>
    public static string Find(string name)
    {
        foreach (string start in new[] { Directory.GetCurrentDirectory(), AppContext.BaseDirectory })
            for (DirectoryInfo? folder = new(start); folder != null; folder = folder.Parent)
                if (File.Exists(Path.Combine(folder.FullName, "Ardo.slnx")))
                    return Path.Combine(folder.FullName, name);
        throw new DirectoryNotFoundException($"No project folder above {Directory.GetCurrentDirectory()}");
    }
}
