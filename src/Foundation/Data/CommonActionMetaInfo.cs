using System.Text.Json.Serialization;

namespace Ardo.Data;

/// <summary>The files of the actions that every zone knows, by their paths below "bundle/".</summary>
public sealed class CommonActionMetaInfo
{
    public List<string> m_listActionMetaFile = [];

    [JsonIgnore]
    public IEnumerable<string> actionMetaIter => m_listActionMetaFile;

    public void AddActionMetaFile(string strPath) => m_listActionMetaFile.AddNotOverlap(strPath);

    /// <summary>Whether it was there.</summary>
    public bool DelActionMetaFile(string strPath) => m_listActionMetaFile.Remove(strPath);

    public void ClearActionMetaFile() => m_listActionMetaFile.Clear();
}
