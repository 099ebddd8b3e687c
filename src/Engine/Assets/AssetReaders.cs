using System.Collections.Concurrent;

namespace Ardo.Engine;

/// <summary>All asset readers of the engine, by the type of asset that they create.</summary>
static class AssetReaders
{
    static readonly AssetReader[] s_all =
    [
        .. typeof(AssetReaders).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(AssetReader)) && !type.IsAbstract)
            .Select(type => (AssetReader)Activator.CreateInstance(type)!),
    ];

    static readonly ConcurrentDictionary<Type, AssetReader[]> s_byKind = new();

    /// <summary>Returns the readers for this type and for types derived from it, sorted by <see cref="AssetReader.Order"/>.</summary>
    public static AssetReader[] Of(Type kind) =>
        s_byKind.GetOrAdd(kind, static kind => [.. s_all.Where(reader => kind.IsAssignableFrom(reader.Kind)).OrderBy(reader => reader.Order)]);
}
