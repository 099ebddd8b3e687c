namespace Ardo.Core;

/// <summary>
/// The managers of this run. Through it the core tells features that the game ends or changes its scene, without knowing them; nothing is made
/// by asking.
/// </summary>
static class Managers
{
    static readonly Dictionary<Type, Func<object?>> s_Instances = [];

    /// <summary>Whoever is in this list may make others that join it.</summary>
    public static IEnumerable<T> All<T>() => s_Instances.Values.ToArray().Select(instance => instance()).OfType<T>();

    /// <summary>The one that knows this, while there is one.</summary>
    public static T? Find<T>()
        where T : class
    {
        foreach ((Type type, Func<object?> instance) in s_Instances)
            if (type.IsAssignableTo(typeof(T)) && instance() is T manager) return manager;
        return null;
    }

    /// <summary>Ends these managers in this order: by their own operation, or with the object they are on.</summary>
    public static void Destroy(IEnumerable<Type> types)
    {
        foreach (Type type in types)
            switch (s_Instances.GetValueOrDefault(type)?.Invoke())
            {
                case IDestroyable manager: manager.Destroy(); break;
                case Component manager: manager.Node.Destroy(); break;
            }
    }

    internal static void Add(Type type, Func<object?> instance) => s_Instances[type] = instance;
}
