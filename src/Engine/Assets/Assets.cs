namespace Ardo.Engine;

/// <summary>Finds assets by their key alone, in all open bundles and then among the built-in resources.</summary>
public static class Assets
{
    /// <summary>Asked for a key that is in no open archive: opens the bundle that has it, if there is one, and says so.</summary>
    public static Func<string, bool>? Opener { get => Store.Opener; set => Store.Opener = value; }

    static AssetStore Store => App.System<AssetStore>();

    /// <summary>The asset, or null with a message when it is missing. A second call gives the same object.</summary>
    public static T? Load<T>(string key) where T : class => Find<T>(key) ?? Missing<T>(key);

    /// <summary>The asset, or null when there is none.</summary>
    public static T? Find<T>(string key) where T : class
    {
        if (string.IsNullOrWhiteSpace(key))
            return null;
        if (typeof(T).IsSubclassOf(typeof(Component)))
            return Find<Node>(key)?.Get<T>();
        return (T?)(Store.Load(typeof(T), key) ?? (Store.Opener?.Invoke(key) == true ? Store.Load(typeof(T), key) : null));
    }

    /// <summary>Frees what nothing refers to any more.</summary>
    public static void FreeUnused() => Store.FreeUnused(isCovered: false);

    /// <summary>The same where nobody looks: also gives memory back, and lets go of pictures that the last frame didn't show.</summary>
    public static void FreeUnseen() => Store.FreeUnused(isCovered: true);

    internal static T? Missing<T>(string key) where T : class
    {
        Log.Warning($"There is no {typeof(T).Name} \"{key}\"");
        return null;
    }
}
