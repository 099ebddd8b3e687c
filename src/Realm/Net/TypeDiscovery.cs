namespace Ardo.Realm.Net;

/// <summary>Finds classes by reflection, so that new ones don't have to be registered.</summary>
static class TypeDiscovery
{
    /// <summary>Creates one instance of each class that implements the type. Constructors that take the server get it.</summary>
    public static IEnumerable<T> CreateAll<T>(GameServer? server = null) => typeof(T).Assembly.GetTypes()
        .Where(type => type is { IsClass: true, IsAbstract: false } && type.IsAssignableTo(typeof(T)))
        .Select(type => (T)Activator.CreateInstance(type, type.GetConstructor([typeof(GameServer)]) is null ? [] : [server])!);
}
