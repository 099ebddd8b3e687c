namespace Ardo.Engine;

/// <summary>Resources that come with the program, known without any patch.</summary>
public static class BuiltInAssets
{
    /// <summary>Takes over what has arrived since a first start began; else nothing changes.</summary>
    public static void Renew() => App.System<AssetStore>().Renew();

    /// <summary>The asset under this key, or null with a message. Objects are templates: copy them.</summary>
    public static T? Load<T>(string path) where T : class
    {
        if (typeof(T).IsSubclassOf(typeof(Component)))
            return Load<Node>(path)?.Get<T>();
        return (T?)App.System<AssetStore>().BuiltIn?.Load(typeof(T), path) ?? Assets.Missing<T>(path);
    }
}
