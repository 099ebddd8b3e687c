using ardo_msg_area;

namespace Ardo.Data;

/// <summary>The result of a search for characters by name.</summary>
public sealed class Search : IData
{
    /// <summary>The number of matches on the server; the list may hold only some of them.</summary>
    public int TotalCount { get; private set; }

    public List<SearchCharacterInfo>? SearchInfoList { get; private set; }

    public void SetData(int totalCount, List<SearchCharacterInfo>? list) => (TotalCount, SearchInfoList) = (totalCount, list);

    /// <summary>Removes the result. Also empties the list itself, since windows may still hold a reference to it.</summary>
    public void Clear()
    {
        SearchInfoList?.Clear();
        SetData(0, null);
    }

    public void Release() => Clear();
}
