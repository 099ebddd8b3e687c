namespace Ardo.Engine;

/// <summary>Assets that come with the program and need no download.</summary>
public static class BuiltInAssets
{
    /// <summary>Switches to the complete built-in archive if the program started with the smaller first one.</summary>
    public static void Renew() => App.System<AssetStore>().Renew();

    /// <summary>Returns the asset under this key, or null with a warning. Nodes are templates: copy them before use.</summary>
    public static T? Load<T>(string path) where T : class
    {
        if (typeof(T).IsSubclassOf(typeof(Component)))
            return Load<Node>(path)?.Get<T>();
        return (T?)App.System<AssetStore>().BuiltIn?.Load(typeof(T), path) ?? Assets.Missing<T>(path);
    }
}
