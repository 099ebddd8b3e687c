namespace Ardo.Engine;

/// <summary>Finds assets by their key in all open bundles and then in the built-in archive.</summary>
public static class Assets
{
    /// <summary>Called with a key that no open archive has. It may open the bundle that has the asset, and returns whether it did.</summary>
    public static Func<string, bool>? Opener { get => Store.Opener; set => Store.Opener = value; }

    static AssetStore Store => App.System<AssetStore>();

    /// <summary>Returns the asset, or null with a warning if it is missing. Repeated calls return the same object.</summary>
    public static T? Load<T>(string key) where T : class => Find<T>(key) ?? Missing<T>(key);

    /// <summary>Returns the asset, or null if there is none.</summary>
    public static T? Find<T>(string key) where T : class
    {
        if (string.IsNullOrWhiteSpace(key))
            return null;
        if (typeof(T).IsSubclassOf(typeof(Component)))
            return Find<Node>(key)?.Get<T>();
        return (T?)(Store.Load(typeof(T), key) ?? (Store.Opener?.Invoke(key) == true ? Store.Load(typeof(T), key) : null));
    }

    /// <summary>Frees all assets that nothing refers to.</summary>
    public static void FreeUnused() => Store.FreeUnused(isCovered: false);

    /// <summary>
    /// Like <see cref="FreeUnused"/>, for moments when the screen is covered: also compacts memory and frees textures that the last frame didn't draw.
    /// </summary>
    public static void FreeUnseen() => Store.FreeUnused(isCovered: true);

    internal static T? Missing<T>(string key) where T : class
    {
        Log.Warning($"There is no {typeof(T).Name} \"{key}\"");
        return null;
    }
}
