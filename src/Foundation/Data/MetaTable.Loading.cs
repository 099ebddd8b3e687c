using System.Diagnostics;
using Ardo.Assets;
using Ardo.Schema;
using Debug = Ardo.Core.Debug;

namespace Ardo.Data;

// Loads the tables, either at once or spread over several frames while the patch screen is shown.
public sealed partial class MetaTable
{
    /// <summary>Maximum duration of a frame during <see cref="LoadAsync"/>. A file whose loading has begun is completed even if that takes longer.</summary>
    static readonly TimeSpan s_Slice = TimeSpan.FromMilliseconds(35);

    bool m_loadAllActionMeta;

    /// <summary>Whether <see cref="Load"/> also loads the actions of all zones.</summary>
    public bool LoadAllActionMeta { get => m_loadAllActionMeta; set => m_loadAllActionMeta = value; }

    /// <summary>Number of files that <see cref="LoadAsync"/> has to load. <see cref="MetaLoadCount"/> is the number of loaded ones.</summary>
    public Observable<int> MetaLoadCountMax { get; } = new(0);

    public Observable<int> MetaLoadCount { get; } = new(0);

    /// <summary>Loads all tables at once, unless they are loaded.</summary>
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

    /// <summary>Loads all tables spread over several frames, unless they are loaded.</summary>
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

    /// <summary>Loads only the tables for an action editor, and adds the names of the action files to the list.</summary>
    public void LoadActionAndLevel(List<string> listActionFile)
    {
        if (m_bLoaded) return;
        Debug.Log("[test] Load Start");
        InitLoadTableActionAndLevel(listActionFile);
    }

    /// <summary>Loads a table file. The part of its name after "@" is the table's name.</summary>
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
        Stopwatch slice = Stopwatch.StartNew();
        List<string> files = ListTables(bLoadAllAction: false);
        (MetaLoadCount.Value, MetaLoadCountMax.Value) = (0, files.Count);
        long start = Stopwatch.GetTimestamp();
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

        // The timer also runs during the pause, so that loading and the rest of the frame together stay within the limit.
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
