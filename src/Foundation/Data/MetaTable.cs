using Ardo.Schema;

namespace Ardo.Data;

/// <summary>All tables of the game's content. Rows are found by id and are in loading order.</summary>
public sealed partial class MetaTable : Singleton<MetaTable>, ITableVisitor
{
    /// <summary>The rows of each table, by row type.</summary>
    readonly Dictionary<Type, IDictionary> m_dicMetaContainer = [];

    bool m_bLoaded;

    public bool IsLoad => m_bLoaded;

    public T? Get<T>(int metaId)
        where T : Record => Rows<T>()?.GetValueOrDefault(metaId);

    public int GetCount<T>()
        where T : Record => Rows<T>()?.Count ?? 0;

    public IEnumerable<KeyValuePair<int, T>> GetContainerIter<T>()
        where T : Record => Rows<T>() ?? Enumerable.Empty<KeyValuePair<int, T>>();

    /// <summary>Returns all rows of a table.</summary>
    public IEnumerable<T> All<T>()
        where T : Record => Rows<T>()?.Values ?? Enumerable.Empty<T>();

    /// <summary>Returns the name of the source file of a row. Only available in authoring tools; otherwise "".</summary>
    public string GetMetaTableName<T>(int metaId)
        where T : Record => MapToolMetaTable.Instance.GetMetaTableName<T>(metaId);

    /// <summary>Adds rows that don't come from a file. Rows with an existing id are ignored.</summary>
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

    /// <param name="stored">Receives the ids of the added rows.</param>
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
