using System.Reflection;
using System.Runtime.Loader;

namespace Ardo.Core;

/// <summary>The classes of all that is built on this project, found by what they are: here nobody has to know them.</summary>
static class Features
{
    static readonly Assembly s_own = typeof(Features).Assembly;

    static readonly AssemblyLoadContext s_program = AssemblyLoadContext.GetLoadContext(s_own)!;

    static readonly Lazy<Type[]> s_types = new(static () => [.. s_program.Assemblies.SelectMany(WithReferences).Distinct().Where(IsBuiltOnThis)
        .SelectMany(assembly => assembly.GetTypes()).Where(type => type is { IsClass: true, IsAbstract: false })]);

    public static IEnumerable<Type> Of<T>() => s_types.Value.Where(type => type.IsAssignableTo(typeof(T)));

    /// <summary>The one that knows this; it keeps nothing of its own.</summary>
    public static T The<T>() => Known<T>.s_instance.Value;

    /// <summary>What nobody has needed yet isn't loaded.</summary>
    static IEnumerable<Assembly> WithReferences(Assembly assembly) => assembly.GetReferencedAssemblies()
        .Where(name => name.Name?.StartsWith("Ardo.", StringComparison.Ordinal) == true).Select(s_program.LoadFromAssemblyName).Prepend(assembly);

    static bool IsBuiltOnThis(Assembly assembly) =>
        assembly == s_own || assembly.GetReferencedAssemblies().Any(name => name.Name == s_own.GetName().Name);

    static class Known<T>
    {
        public static readonly Lazy<T> s_instance = new(static () => (T)Activator.CreateInstance(Of<T>().Single())!);
    }
}
