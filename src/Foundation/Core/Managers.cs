namespace Ardo.Core;

/// <summary>
/// All existing managers. The core uses this class to notify or destroy managers of features that it can't reference. Searching here never creates a manager.
/// </summary>
static class Managers
{
    static readonly Dictionary<Type, Func<object?>> s_Instances = [];

    /// <summary>Returns all existing managers that implement an interface. Those that are created during the enumeration aren't included.</summary>
    public static IEnumerable<T> All<T>() => Implementing<T>.Instances.Select(static instance => instance()).OfType<T>();

    /// <summary>Whether an existing manager that implements an interface meets a condition. Allocates no memory, since it is called in each frame.</summary>
    public static bool Any<T>(Func<T, bool> holds)
    {
        foreach (Func<object?> instance in Implementing<T>.Instances)
            if (instance() is T manager && holds(manager)) return true;
        return false;
    }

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

    /// <summary>The managers whose class implements an interface. Searched again only after a manager was added.</summary>
    static class Implementing<T>
    {
        static Func<object?>[] s_Found = [];
        static int s_nSearched;

        public static Func<object?>[] Instances
        {
            get
            {
                if (s_nSearched == s_Instances.Count) return s_Found;
                s_nSearched = s_Instances.Count;
                return s_Found = [.. s_Instances.Where(static manager => manager.Key.IsAssignableTo(typeof(T))).Select(static manager => manager.Value)];
            }
        }
    }
}
