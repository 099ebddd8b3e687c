using System.Diagnostics.CodeAnalysis;

namespace Ardo.Core;

/// <summary>A folder with all its subfolders, for searching files.</summary>
public sealed class FolderHierarchy
{
    const string m_serachPattern = "*.*";

    readonly string m_path;
    readonly bool m_isRoot;
    readonly FolderHierarchy m_root;
    readonly FolderHierarchy[] m_childs;
    readonly List<string> m_collectBuffer = [];

    FolderHierarchy? m_parent;

    public FolderHierarchy(string path, FolderHierarchy? parent = null, FolderHierarchy? root = null)
    {
        (m_path, m_parent, m_isRoot) = (path, parent, parent is null);
        m_root = m_isRoot ? this : root ?? parent!.m_root;
        m_childs = [.. Directory.EnumerateDirectories(path, m_serachPattern).Select(folder => new FolderHierarchy(folder, this, m_root))];
    }

    /// <summary>The parent folder; null for the top folder.</summary>
    public FolderHierarchy? Parent { get => m_parent; set => m_parent = value; }

    public void GetCurrentFolderFiles(string searchPattern, List<string> collectBuffer) =>
        collectBuffer.AddRange(Directory.EnumerateFiles(m_path, searchPattern));

    /// <summary>Adds the files of this folder and then those of all subfolders.</summary>
    public void SearchFilesInHierarchy(string searchPattern, List<string> collectBuffer)
    {
        GetCurrentFolderFiles(searchPattern, collectBuffer);
        foreach (FolderHierarchy child in m_childs) child.SearchFilesInHierarchy(searchPattern, collectBuffer);
    }

    /// <summary>Finds the first matching file in this folder or its subfolders.</summary>
    public bool SearchFileInHierarchy(string searchPattern, [NotNullWhen(true)] out string? filePath)
    {
        m_collectBuffer.Clear();
        GetCurrentFolderFiles(searchPattern, m_collectBuffer);
        filePath = m_collectBuffer.FirstOrDefault();
        foreach (FolderHierarchy child in m_childs)
            if (filePath is not null || child.SearchFileInHierarchy(searchPattern, out filePath)) break;
        return filePath is not null;
    }
}
