using Ardo.Schema;

namespace Ardo.Data;

/// <summary>All tables of the game's content: rows by their meta id, in the order in which they came.</summary>
public sealed partial class MetaTable : Singleton<MetaTable>, ITableVisitor
{
    /// <summary>An ordered map of rows for each type of row.</summary>
    readonly Dictionary<Type, IDictionary> m_dicMetaContainer = [];

    bool m_bLoaded;

    public bool IsLoad => m_bLoaded;

    public T? Get<T>(int metaId)
        where T : Record => Rows<T>()?.GetValueOrDefault(metaId);

    public int GetCount<T>()
        where T : Record => Rows<T>()?.Count ?? 0;

    public IEnumerable<KeyValuePair<int, T>> GetContainerIter<T>()
        where T : Record => Rows<T>() ?? Enumerable.Empty<KeyValuePair<int, T>>();

    /// <summary>The rows without their ids.</summary>
    public IEnumerable<T> All<T>()
        where T : Record => Rows<T>()?.Values ?? Enumerable.Empty<T>();

    /// <summary>The source that a row came from. Only the authors' store remembers it, so in the game it is empty.</summary>
    public string GetMetaTableName<T>(int metaId)
        where T : Record => MapToolMetaTable.Instance.GetMetaTableName<T>(metaId);

    /// <summary>Takes rows that stand in no file; the first row of an id stays.</summary>
    public void Visit<T>(Dictionary<int, T> rows)
        where T : Record
    {
        Store(rows, null);
        MakeGroups();
    }

    public void Clear()
    {
        m_dicMetaContainer.Clear();
        m_dicActionGroup.Clear();
        m_listCommonActionMetaIds.Clear();
        m_listZoneActionMetaIds.Clear();
        m_bLoaded = false;
    }

    OrderedDictionary<int, T>? Rows<T>()
        where T : Record => (OrderedDictionary<int, T>?)m_dicMetaContainer.GetValueOrDefault(typeof(T));

    /// <param name="stored">Gets the ids that were new.</param>
    void Store<T>(Dictionary<int, T> rows, ICollection<int>? stored)
        where T : Record
    {
        if (Rows<T>() is not { } table) m_dicMetaContainer[typeof(T)] = table = [];
        foreach ((int id, T row) in rows)
        {
            if (!table.TryAdd(id, row)) continue;
            row.DropSourceTexts();
            stored?.Add(id);
        }
    }

    sealed class FileRows(MetaTable store, ICollection<int>? stored) : ITableVisitor
    {
        public void Visit<T>(Dictionary<int, T> rows)
            where T : Record => store.Store(rows, stored);
    }
}
