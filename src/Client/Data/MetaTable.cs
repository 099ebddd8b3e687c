using System.Diagnostics;
using Ardo.Assets;
using Ardo.Schema;
using Thrift.Protocol;
using Thrift.Transport.Client;

namespace Ardo.Data;

/// <summary>All tables of the game's content: rows by their meta id, in the order in which they came.</summary>
public sealed partial class MetaTable : Singleton<MetaTable>, ITableVisitor
{
    const string FOLDER = "bundle/meta_data";
    const string EXTENSION = ".bytes";

    static readonly TimeSpan s_Slice = TimeSpan.FromMilliseconds(35);

    /// <summary>An ordered map of rows for each type of row.</summary>
    readonly Dictionary<Type, object> m_dicMetaContainer = [];

    public bool IsLoad { get; private set; }

    /// <summary>How many files a load reads, and has read.</summary>
    public Observable<int> MetaLoadCountMax { get; } = new(0);

    public Observable<int> MetaLoadCount { get; } = new(0);

    /// <summary>Reads all tables at once, unless they are loaded.</summary>
    public void Load()
    {
        if (IsLoad) return;
        foreach (string path in LoadFileList()) LoadTable(path);
        LoadingCompleteMeta();
    }

    /// <summary>The same in slices, between which the game goes on.</summary>
    public async Task LoadAsync(CancellationToken cancel = default)
    {
        if (IsLoad) return;
        List<string> files = LoadFileList();
        (MetaLoadCount.Value, MetaLoadCountMax.Value) = (0, files.Count);
        Stopwatch slice = Stopwatch.StartNew();
        foreach (string path in files)
        {
            LoadTable(path);
            MetaLoadCount.Value++;
            if (slice.Elapsed < s_Slice) continue;
            await Clock.Delay(0.001f, cancel);
            slice.Restart();
        }
        LoadingCompleteMeta();
    }

    public void ReLoad()
    {
        Clear();
        Load();
    }

    public void Clear()
    {
        m_dicMetaContainer.Clear();
        IsLoad = false;
    }

    public T? Get<T>(int metaId)
        where T : Record => Rows<T>()?.GetValueOrDefault(metaId);

    public int GetCount<T>()
        where T : Record => Rows<T>()?.Count ?? 0;

    public IEnumerable<KeyValuePair<int, T>> GetContainerIter<T>()
        where T : Record => Rows<T>() ?? [];

    /// <summary>The rows without their ids.</summary>
    public IEnumerable<T> All<T>()
        where T : Record => Rows<T>()?.Values ?? Enumerable.Empty<T>();

    /// <summary>Puts rows into their table; the first row of an id stays.</summary>
    public void Visit<T>(Dictionary<int, T> rows)
        where T : Record
    {
        if (Rows<T>() is not { } table) m_dicMetaContainer[typeof(T)] = table = [];
        foreach ((int id, T row) in rows)
            if (table.TryAdd(id, row)) row.DropSourceTexts();
    }

    /// <summary>Reads one file of a table; its name says which table.</summary>
    public void LoadTable(string path)
    {
        if (AssetBundleManager.LoadAsset<DataAsset>(path) is not { } file)
        {
            Log.Warning($"{path} is null!!");
            return;
        }
        string name = file.Name[(file.Name.IndexOf('@') + 1)..];
        if (Tables.Create(name) is not { } table)
        {
            Log.Warning($"Miss File: {path}");
            return;
        }
        using TMemoryBufferTransport buffer = new(file.Bytes, new());
        using TBinaryProtocol protocol = new(buffer);
        table.Read(protocol);
        table.Accept(this);
    }

    /// <summary>The table files of the content; those of actions are read with the zones that need them.</summary>
    static List<string> LoadFileList()
    {
        List<string> files = [];
        if (AssetBundleManager.LoadAsset<DataAsset>(FOLDER + "/list") is not { } list)
        {
            Log.Warning("table list is null!!");
            return files;
        }
        foreach (string line in list.Text.Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries))
        {
            int start = line.IndexOf(FOLDER, StringComparison.Ordinal), end = line.LastIndexOf(EXTENSION, StringComparison.Ordinal);
            if (start < 0 || end < start) continue;
            string path = line[start..end].Replace('\\', '/');
            if (!path.EndsWith("@action", StringComparison.Ordinal)) files.Add(path);
        }
        return files;
    }

    OrderedDictionary<int, T>? Rows<T>()
        where T : Record => (OrderedDictionary<int, T>?)m_dicMetaContainer.GetValueOrDefault(typeof(T));

    void LoadingCompleteMeta()
    {
        MakeRewardGrade();
        IsLoad = true;
    }
}
