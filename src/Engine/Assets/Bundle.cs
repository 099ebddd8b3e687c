namespace Ardo.Engine;

/// <summary>A downloaded archive of assets.</summary>
public sealed class Bundle
{
    readonly AssetArchive m_archive;

    Bundle(AssetArchive archive) => m_archive = archive;

    /// <summary>The archive's entries in their order, such as "assets/bundle/ui/lobby/ui_lobby.ui".</summary>
    public IReadOnlyList<string> Names => m_archive.Names;

    /// <summary>Opens the file; returns null with a warning if that fails.</summary>
    public static Bundle? Open(string file)
    {
        if (AssetArchive.Open(file) is not { } archive)
            return null;
        App.System<AssetStore>().Bundles.Add(archive);
        return new(archive);
    }

    /// <summary>Returns the asset of this name, with or without file extension, or null with a warning.</summary>
    public T? Load<T>(string name) where T : class
    {
        if (typeof(T).IsSubclassOf(typeof(Component)))
            return Load<Node>(name)?.Get<T>();
        return (T?)m_archive.Load(typeof(T), name) ?? Assets.Missing<T>(name);
    }

    /// <summary>Closes the file. If withObjects is true, the assets that were loaded from it are destroyed, otherwise they stay usable.</summary>
    public void Close(bool withObjects)
    {
        if (withObjects)
            m_archive.DestroyAssets();
        m_archive.KeepFilesInMemory();
        App.System<AssetStore>().Bundles.Remove(m_archive);
        m_archive.Dispose();
    }
}
