namespace Ardo.Core;

/// <summary>
/// All existing managers. The core uses this class to notify or destroy managers of features that it can't reference. Searching here never creates a manager.
/// </summary>
static class Managers
{
    static readonly Dictionary<Type, Func<object?>> s_Instances = [];

    /// <summary>Returns all existing managers of a type. Uses a copy of the list, since a manager may create further ones meanwhile.</summary>
    public static IEnumerable<T> All<T>() => s_Instances.Values.ToArray().Select(instance => instance()).OfType<T>();

    /// <summary>Returns the manager that implements an interface, or null if it doesn't exist now.</summary>
    public static T? Find<T>()
        where T : class
    {
        foreach ((Type type, Func<object?> instance) in s_Instances)
            if (type.IsAssignableTo(typeof(T)) && instance() is T manager) return manager;
        return null;
    }

    /// <summary>
    /// Destroys these managers in the given order: by <see cref="IDestroyable.Destroy"/> if they implement it, otherwise by destroying their node.
    /// </summary>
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
