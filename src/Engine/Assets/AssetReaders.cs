using System.Collections.Concurrent;

namespace Ardo.Engine;

/// <summary>All readers of the engine, by what they make.</summary>
static class AssetReaders
{
    static readonly AssetReader[] s_all =
    [
        .. typeof(AssetReaders).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(AssetReader)) && !type.IsAbstract)
            .Select(type => (AssetReader)Activator.CreateInstance(type)!),
    ];

    static readonly ConcurrentDictionary<Type, AssetReader[]> s_byKind = new();

    /// <summary>Readers whose assets are of this kind or of one derived from it, in their order.</summary>
    public static AssetReader[] Of(Type kind) =>
        s_byKind.GetOrAdd(kind, static kind => [.. s_all.Where(reader => kind.IsAssignableFrom(reader.Kind)).OrderBy(reader => reader.Order)]);
}
