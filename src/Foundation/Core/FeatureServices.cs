using System.Reflection;
using System.Runtime.Loader;

namespace Ardo.Core;

/// <summary>Finds classes in all assemblies that reference this assembly, so that the core can use features without referencing them.</summary>
public static class FeatureServices
{
    static readonly Assembly s_own = typeof(FeatureServices).Assembly;

    static readonly AssemblyLoadContext s_program = AssemblyLoadContext.GetLoadContext(s_own)!;

    static readonly Lazy<Type[]> s_types = new(static () => [.. s_program.Assemblies.SelectMany(WithReferences).Distinct().Where(IsBuiltOnThis)
        .SelectMany(assembly => assembly.GetTypes()).Where(type => type is { IsClass: true, IsAbstract: false })]);

    internal static IEnumerable<Type> TypesOf<T>() => s_types.Value.Where(type => type.IsAssignableTo(typeof(T)));

    /// <summary>Returns the only implementation of an interface.</summary>
    public static T Get<T>()
        where T : IFeatureService => Known<T>.s_all.Value.Single();

    /// <summary>Returns all implementations of an interface.</summary>
    public static IReadOnlyList<T> All<T>()
        where T : IFeatureService => Known<T>.s_all.Value;

    /// <summary>
    /// Returns an assembly and the game's assemblies that it references. These may not be loaded yet, since an assembly is only loaded when its code is first
    /// used.
    /// </summary>
    static IEnumerable<Assembly> WithReferences(Assembly assembly) => assembly.GetReferencedAssemblies()
        .Where(name => name.Name?.StartsWith("Ardo.", StringComparison.Ordinal) == true).Select(s_program.LoadFromAssemblyName).Prepend(assembly);

    static bool IsBuiltOnThis(Assembly assembly) =>
        assembly == s_own || assembly.GetReferencedAssemblies().Any(name => name.Name == s_own.GetName().Name);

    static class Known<T>
    {
        public static readonly Lazy<T[]> s_all = new(static () => [.. TypesOf<T>().Select(static type => (T)Activator.CreateInstance(type)!)]);
    }
}
