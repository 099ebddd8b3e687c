using System.Diagnostics;
using Ardo.Assets;
using Ardo.Schema;
using Debug = Ardo.Core.Debug;

namespace Ardo.Data;

// Reading the tables: at once, or in slices while the patch screen goes on.
public sealed partial class MetaTable
{
    /// <summary>A slice ends with the file that reaches this time.</summary>
    static readonly TimeSpan s_Slice = TimeSpan.FromMilliseconds(35);

    bool m_loadAllActionMeta;

    /// <summary>A load at once reads the actions of every zone too.</summary>
    public bool LoadAllActionMeta { get => m_loadAllActionMeta; set => m_loadAllActionMeta = value; }

    /// <summary>How many files a load in slices reads, and has read.</summary>
    public Observable<int> MetaLoadCountMax { get; } = new(0);

    public Observable<int> MetaLoadCount { get; } = new(0);

    /// <summary>Reads all tables at once, unless they are loaded.</summary>
    public void Load()
    {
        if (m_bLoaded) return;
        Debug.Log("[test] Load Start");
        if (Main.Instance?.DEV is { } dev) m_loadAllActionMeta = dev.GameMode == Developer.GAME_MODE.TEST || dev.LoadAllActionMeta;
        long start = Stopwatch.GetTimestamp();
        List<string> files = ListTables(m_loadAllActionMeta);
        foreach (string path in files) LoadTable(path);
        if (!m_loadAllActionMeta) LoadCommonActionMeta();
        LogTotal(files.Count, start);
        LoadingCompleteMeta();
    }

    /// <summary>The same in slices, between which the game goes on.</summary>
    public async Task LoadAsync(CancellationToken cancel = default)
    {
        if (m_bLoaded) return;
        Debug.Log("[test] LoadAsync Start");
        await InitLoadTableAsync(cancel);
        LoadingCompleteMeta();
    }

    public void ReLoad()
    {
        Clear();
        Load();
    }

    /// <summary>Reads only what a tool for actions needs, and names the files of actions.</summary>
    public void LoadActionAndLevel(List<string> listActionFile)
    {
        if (m_bLoaded) return;
        Debug.Log("[test] Load Start");
        InitLoadTableActionAndLevel(listActionFile);
    }

    /// <summary>Reads one file of a table; its name says which table.</summary>
    public void LoadTable(string path, bool bZoneAction = false, bool bCommonAction = false)
    {
        if (path.Contains("/list.txt", StringComparison.Ordinal)) return;
        if (AssetBundleManager.LoadAsset<DataAsset>(path) is not { } file)
        {
            Log.Warning($"{path} is null!!");
            return;
        }
        if (Tables.Create(file.Name[(file.Name.IndexOf('@') + 1)..]) is not { } table)
        {
            Log.Warning($"Miss File: {path}");
            return;
        }
        ICollection<int>? stored = bZoneAction ? m_listZoneActionMetaIds : bCommonAction ? m_listCommonActionMetaIds : null;
        Records.Read(file.Bytes, table).Accept(new FileRows(this, stored));
    }

    static List<string> ListTables(bool bLoadAllAction)
    {
        List<string> files = [];
        LoadFileList(META_TABLE_PATH, files, bLoadAllAction);
        Debug.Log("[test] listFile ", files.Count);
        return files;
    }

    static void LogTotal(int count, long start) =>
        Debug.LogFormat("Table Load Total - count: {0}, time: {1} ms", count, (long)Stopwatch.GetElapsedTime(start).TotalMilliseconds);

    async Task InitLoadTableAsync(CancellationToken cancel)
    {
        List<string> files = ListTables(bLoadAllAction: false);
        (MetaLoadCount.Value, MetaLoadCountMax.Value) = (0, files.Count);
        long start = Stopwatch.GetTimestamp();
        Stopwatch slice = Stopwatch.StartNew();
        foreach (string path in files)
        {
            LoadTable(path);
            MetaLoadCount.Value++;
            await PauseWhenDue();
        }
        foreach (string path in CommonActionFiles())
        {
            LoadTable(path, bCommonAction: true);
            await PauseWhenDue();
        }
        LogTotal(files.Count, start);

        // The pause counts into the next slice, so that a frame and its slice together keep to the time.
        Task PauseWhenDue()
        {
            if (slice.Elapsed < s_Slice) return Task.CompletedTask;
            slice.Restart();
            return Clock.Delay(0.001f, cancel);
        }
    }

    void InitLoadTableActionAndLevel(List<string> listActionFile)
    {
        long start = Stopwatch.GetTimestamp();
        List<string> files = ListTables(bLoadAllAction: true);
        foreach (string path in files)
        {
            bool action = path.Contains("/action", StringComparison.Ordinal);
            if (action) listActionFile.Add(path[path.IndexOf(META_TABLE_PATH, StringComparison.Ordinal)..]);
            if (action || path.Contains("/level", StringComparison.Ordinal) || path.Contains("/unit", StringComparison.Ordinal))
                LoadTable(path);
        }
        LogTotal(files.Count, start);
    }

    void LoadingCompleteMeta()
    {
        m_bLoaded = true;
        Debug.Log("[test] Load End");
        MakeGroups();
        MakeRewardGrade();
    }
}
