/*
 * Loads table files from the local folder for authoring tools and remembers which file each row
 * came from. LoadTable finds the container class by the table's name and reads the file into it;
 * the container then passes its typed rows to Reader.Visit, which fills three dictionaries keyed
 * by row type. The lookups read these and return null or nothing for a type that hasn't been
 * loaded. Load does nothing while rows are held, so a changed selection of tables takes effect
 * only after Reload or ReleaseData.
 */
using Ardo.Schema;
using Thrift.Protocol;

namespace Ardo.Data;

/// <summary>Tables for authoring tools: read from a folder, with the source file of each row.</summary>
public sealed class MapToolMetaTable : Singleton<MapToolMetaTable>
{
    /// <summary>
    /// Each value is an OrderedDictionary&lt;int, T&gt; whose T is the key's type; the cast in Rows
    /// relies on this.
    /// </summary>
    readonly Dictionary<Type, object> m_dicMetaContainer = [];
    readonly Dictionary<Type, List<MetaFileInfo>> m_dicMetaFile = [];
    readonly Dictionary<Type, Dictionary<int, string>> m_dicMetaTableNameContainer = [];

    List<string> m_listLoadCate = [];

    /// <summary>Loads the tables for editing maps.</summary>
    public void InitializeData() =>
        Load("trigger", "spawner", "spawnerList", "zone", "unit", "quest", "activate", "waypoint", "gimmick", "action");

    /// <summary>Loads the tables for editing dialogues.</summary>
    public void InitializeStringToolData() => Load("quest", "dialogue");

    /// <summary>
    /// Derives the table's name from the row type: quest_data gives "quest". A type without "_data"
    /// in its name causes an exception.
    /// </summary>
    public void AddLoadFile<T>()
        where T : Record => m_listLoadCate.Add(typeof(T).Name[..typeof(T).Name.IndexOf("_data", StringComparison.Ordinal)]);

    public void Load()
    {
        if (m_dicMetaContainer.Count == 0) LoadTablelist();
    }

    public void Reload()
    {
        // Without this the old rows would stay, since a normal load doesn't overwrite known ids.
        ReleaseData();
        LoadTablelist();
    }

    public void ReleaseData()
    {
        m_dicMetaContainer.Clear();
        m_dicMetaFile.Clear();
        m_dicMetaTableNameContainer.Clear();
    }

    public void LoadTable(string strFullPath, bool bReplace)
    {
        using TProtocol? file = ThriftUtil.GetProtocolFromFile(strFullPath);
        if (file is null) return;
        (string source, string name) = EditorResourceUtil.SplitName(strFullPath);
        if (ThriftUtil.GetMetaType($"{name}_meta.container") is not { } type || Activator.CreateInstance(type) is not TableContainer table)
        {
            Log.Warning($"Miss File: {strFullPath}");
            return;
        }
        table.Read(file);
        // The row type is known only inside the container, hence the visitor. The id list starts
        // empty and is filled by Visit. A file outside the tables' folder has no relative path and
        // adds no rows.
        if (EditorResourceUtil.GetMetaFilePath(strFullPath) is { Length: > 0 } path)
            table.Accept(new Reader(this, new(path, []), source, bReplace));
    }

    /// <summary>Replaces the rows of a changed file.</summary>
    public void ReloadTable(string strFullPath) => LoadTable(strFullPath, bReplace: true);

    public T? Get<T>(int nMetaId)
        where T : Record => Rows<T>()?.GetValueOrDefault(nMetaId);

    public IEnumerable<KeyValuePair<int, T>> GetContainerIter<T>()
        where T : Record => Rows<T>() ?? [];

    public bool IsData<T>(int nMetaId)
        where T : Record => Get<T>(nMetaId) is not null;

    /// <summary>Returns the part before "@" in the name of the file in which an id was first found; "" for an unknown id.</summary>
    public string GetMetaTableName<T>(int nMetaId)
        where T : Record => m_dicMetaTableNameContainer.GetValueOrDefault(typeof(T))?.GetValueOrDefault(nMetaId) ?? "";

    public int GetMetaFileCount<T>()
        where T : Record => Files<T>().Count;

    public MetaFileInfo? GetMetaFileInfo<T>(int nMetaId)
        where T : Record => Files<T>().Find(file => file.listMetaId.Contains(nMetaId));

    /// <summary>
    /// The list is set in either case; it is empty when the result is false.
    /// </summary>
    public bool TryMetaDataList<T>(out List<T> list)
        where T : Record => (list = [.. GetContainerIter<T>().Select(row => row.Value)]).Count > 0;

    public bool TryMetaFileList<T>(out List<MetaFileInfo> list)
        where T : Record => (list = [.. Files<T>()]).Count > 0;

    void Load(params List<string> tables)
    {
        m_listLoadCate = tables;
        Load();
    }

    void LoadTablelist()
    {
        foreach (string file in EditorResourceUtil.GetRecursiveFiles($"{Device.DataFolder}/bundle", m_listLoadCate))
            LoadTable(file, bReplace: false);
    }

    OrderedDictionary<int, T>? Rows<T>() => (OrderedDictionary<int, T>?)m_dicMetaContainer.GetValueOrDefault(typeof(T));

    /// <summary>
    /// For an unknown type this is a new list that isn't stored, so Visit adds to the dictionary's
    /// own list instead.
    /// </summary>
    List<MetaFileInfo> Files<T>() => m_dicMetaFile.GetValueOrDefault(typeof(T)) ?? [];

    /// <summary>A table file's path relative to the folder of the tables, and the ids of its rows in their order.</summary>
    public sealed record MetaFileInfo(string filePathName, List<int> listMetaId);

    sealed class Reader(MapToolMetaTable store, MetaFileInfo file, string source, bool replaces) : ITableVisitor
    {
        public void Visit<T>(Dictionary<int, T> rows)
            where T : Record
        {
            // The entries of a type are created together in the three dictionaries, so the
            // indexers below find theirs.
            if (store.Rows<T>() is not { } table)
            {
                store.m_dicMetaContainer[typeof(T)] = table = [];
                store.m_dicMetaFile[typeof(T)] = [];
                store.m_dicMetaTableNameContainer[typeof(T)] = [];
            }
            foreach ((int id, T row) in rows)
            {
                // A replaced row keeps its place in the order, and a new id goes to the end. In a
                // normal load the first row with an id wins.
                if (replaces) table[id] = row;
                else if (!table.TryAdd(id, row)) Log.Warning($"{typeof(T).Name} type, {id} is exist!!, File: {file.filePathName}");
                // TryAdd keeps the first source, even when the row itself is replaced.
                store.m_dicMetaTableNameContainer[typeof(T)].TryAdd(id, source);
                // Also lists an id whose row was rejected as a duplicate, because the list
                // describes the file and not the store.
                file.listMetaId.Add(id);
            }
            store.m_dicMetaFile[typeof(T)].Add(file);
        }
    }
}
