namespace Ardo.Engine;

/// <summary>All open asset archives.</summary>
sealed class AssetStore : EngineSystem
{
    const string All = "builtin";

    AssetArchive? m_builtIn;

    /// <summary>
    /// The smaller built-in archive, if the program started with it before the complete one existed. It stays open, since its textures may be read again.
    /// </summary>
    AssetArchive? m_first;
    bool m_hasAll;

    /// <summary>Completed when nothing is read on other threads any more.</summary>
    Task m_reading = Task.CompletedTask;

    /// <summary>The archive that comes with the program, from the content folder.</summary>
    public AssetArchive? BuiltIn => m_builtIn ??= AssetArchive.Open(FileOf((m_hasAll = File.Exists(FileOf(All))) ? All : "first"));

    public List<AssetArchive> Bundles { get; } = [];

    public Func<string, bool>? Opener { get; set; }

    /// <summary>Switches to the complete built-in archive if the program started with the smaller first one.</summary>
    public void Renew()
    {
        if (m_hasAll)
            return;
        (m_first, m_builtIn) = (m_builtIn, null);
        App.System<Atlases>().FindOwn();
    }

    /// <summary>Reads from the archives on another thread. They stay open until that is done, even if the program ends.</summary>
    public Task InBackground(Action read)
    {
        Task task = Task.Run(read);
        m_reading = Task.WhenAll(m_reading, task);
        return task;
    }

    public override void End()
    {
        Task.WhenAny(m_reading).Wait(); // Unlike the task itself, this throws nothing if a file couldn't be read.
        m_builtIn?.Dispose();
        m_first?.Dispose();
        foreach (AssetArchive bundle in Bundles)
            bundle.Dispose();
    }

    public object? Load(Type kind, string key)
    {
        foreach (AssetArchive bundle in Bundles)
            if (bundle.Load(kind, key) is { } found)
                return found;
        return BuiltIn?.Load(kind, key);
    }

    public void FreeUnused(bool isCovered)
    {
        List<AssetArchive> all = [.. Bundles];
        if (m_builtIn != null)
            all.Add(m_builtIn);
        all.ForEach(archive => archive.ReleaseAssets());
        GC.Collect(GC.MaxGeneration, isCovered ? GCCollectionMode.Aggressive : GCCollectionMode.Forced, blocking: true, compacting: isCovered);
        all.ForEach(archive => archive.RestoreLiveAssets());
        if (isCovered)
            App.System<RenderScene>().Screen?.FreeUnused();
    }

    static string FileOf(string name) => Path.Combine(App.ContentFolder, name + ".ardo");
}
