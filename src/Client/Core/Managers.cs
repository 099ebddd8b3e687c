namespace Ardo.Core;

/// <summary>
/// The managers of this run by class name. Through it the core tells features that the game ends or changes its scene,
/// without knowing them; nothing is made by asking.
/// </summary>
public static class Managers
{
    static readonly Dictionary<string, Func<object?>> s_Instances = [];

    public static object? Find(string name) => s_Instances.GetValueOrDefault(name)?.Invoke();

    /// <summary>Whoever is in this list may make others that join it.</summary>
    public static IEnumerable<T> All<T>() => s_Instances.Values.ToArray().Select(instance => instance()).OfType<T>();

    /// <summary>Ends these managers in this order: by their own operation, or with the object they are on.</summary>
    public static void Destroy(params ReadOnlySpan<string> names)
    {
        foreach (string name in names)
            switch (Find(name))
            {
                case IDestroyable manager: manager.Destroy(); break;
                case Component manager: manager.Node.Destroy(); break;
            }
    }

    internal static void Add(string name, Func<object?> instance) => s_Instances[name] = instance;
}
