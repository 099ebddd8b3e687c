using ardo_msg_area;

namespace Ardo.Data;

/// <summary>The characters that a search by name has found.</summary>
public sealed class Search : IData
{
    /// <summary>How many there are on the server; the list may hold only some.</summary>
    public int TotalCount { get; private set; }

    public List<SearchCharacterInfo>? SearchInfoList { get; private set; }

    public void SetData(int totalCount, List<SearchCharacterInfo>? list) => (TotalCount, SearchInfoList) = (totalCount, list);

    /// <summary>Whoever kept the list sees it empty too.</summary>
    public void Clear()
    {
        SearchInfoList?.Clear();
        SetData(0, null);
    }

    public void Release() => Clear();
}
