using System.Text.Json.Serialization;

namespace Ardo.Data;

/// <summary>Files of the actions that are loaded in every zone, as paths relative to "bundle/".</summary>
public sealed class CommonActionMetaInfo
{
    public List<string> m_listActionMetaFile = [];

    [JsonIgnore]
    public IEnumerable<string> actionMetaIter => m_listActionMetaFile;

    public void AddActionMetaFile(string strPath) => m_listActionMetaFile.AddNotOverlap(strPath);

    /// <summary>Removes a file; returns whether it was in the list.</summary>
    public bool DelActionMetaFile(string strPath) => m_listActionMetaFile.Remove(strPath);

    public void ClearActionMetaFile() => m_listActionMetaFile.Clear();
}
