using System.Reflection;

namespace Ardo.Core;

/// <summary>The classes of all that is built on this project, found by what they are: here nobody has to know them.</summary>
static class Features
{
    static readonly Lazy<Type[]> s_types = new(static () => [.. AppDomain.CurrentDomain.GetAssemblies().Where(IsBuiltOnThis)
        .SelectMany(assembly => assembly.GetTypes()).Where(type => type is { IsClass: true, IsAbstract: false })]);

    public static IEnumerable<Type> Of<T>() => s_types.Value.Where(type => type.IsAssignableTo(typeof(T)));

    static bool IsBuiltOnThis(Assembly assembly)
    {
        Assembly own = typeof(Features).Assembly;
        return assembly == own || assembly.GetReferencedAssemblies().Any(name => name.Name == own.GetName().Name);
    }
}
