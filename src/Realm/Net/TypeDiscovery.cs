namespace Ardo.Realm.Net;

/// <summary>What is found by itself: whoever writes another class of a kind has to name it nowhere.</summary>
static class TypeDiscovery
{
    /// <summary>One of each class that can be made; those that ask for the server get it.</summary>
    public static IEnumerable<T> CreateAll<T>(GameServer? server = null) => typeof(T).Assembly.GetTypes()
        .Where(type => type is { IsClass: true, IsAbstract: false } && type.IsAssignableTo(typeof(T)))
        .Select(type => (T)Activator.CreateInstance(type, type.GetConstructor([typeof(GameServer)]) is null ? [] : [server])!);
}
