using System.Diagnostics.CodeAnalysis;

namespace Ardo.Core;

/// <summary>A folder with all folders below it, to look for files in.</summary>
public sealed class FolderHierarchy
{
    readonly string m_path;
    readonly FolderHierarchy[] m_childs;

    public FolderHierarchy(string path, FolderHierarchy? parent = null)
    {
        (m_path, Parent) = (path, parent);
        m_childs = [.. Directory.EnumerateDirectories(path).Select(folder => new FolderHierarchy(folder, this))];
    }

    /// <summary>None for the folder at the top.</summary>
    public FolderHierarchy? Parent { get; set; }

    public void GetCurrentFolderFiles(string searchPattern, List<string> collectBuffer) => collectBuffer.AddRange(Directory.EnumerateFiles(m_path, searchPattern));

    /// <summary>Adds the files of this folder, then those of each folder below.</summary>
    public void SearchFilesInHierarchy(string searchPattern, List<string> collectBuffer)
    {
        GetCurrentFolderFiles(searchPattern, collectBuffer);
        foreach (FolderHierarchy child in m_childs) child.SearchFilesInHierarchy(searchPattern, collectBuffer);
    }

    /// <summary>The first file, from here downwards.</summary>
    public bool SearchFileInHierarchy(string searchPattern, [NotNullWhen(true)] out string? filePath)
    {
        filePath = Directory.EnumerateFiles(m_path, searchPattern).FirstOrDefault();
        foreach (FolderHierarchy child in m_childs)
            if (filePath is not null || child.SearchFileInHierarchy(searchPattern, out filePath)) break;
        return filePath is not null;
    }
}
