using System.Reflection;

namespace Ardo.Engine;

/// <summary>The component classes that templates may name: all of the program's own, by class name.</summary>
internal sealed class TemplateTypes : EngineSystem
{
    readonly Dictionary<string, Type> m_byName = [];
    readonly HashSet<Assembly> m_known = [];

    /// <summary>"TimerComponent", or "Outer.Inner" for a nested class.</summary>
    public Type? Find(string name)
    {
        if (!m_byName.TryGetValue(name, out Type? type) && Scan()) m_byName.TryGetValue(name, out type);
        return type;
    }

    /// <summary>The game's component that shows a text by its id.</summary>
    public Type? LocalizedText
    {
        get
        {
            Scan();
            return m_byName.Values.FirstOrDefault(type => typeof(ILocalizedText).IsAssignableFrom(type));
        }
    }

    /// <summary>Takes in assemblies that were loaded since the last look.</summary>
    bool Scan()
    {
        bool more = false;
        string? engine = typeof(Component).Assembly.GetName().Name;
        foreach (Assembly assembly in AppDomain.CurrentDomain.GetAssemblies())
        {
            if (assembly.IsDynamic || (assembly != typeof(Component).Assembly && !assembly.GetReferencedAssemblies().Any(name => name.Name == engine)) || !m_known.Add(assembly)) continue;
            more = true;
            foreach (Type type in assembly.GetTypes())
            {
                if (type.IsAbstract || type.ContainsGenericParameters || !type.IsSubclassOf(typeof(Component)) || type.GetConstructor([]) == null) continue;
                m_byName[type.IsNested ? $"{type.DeclaringType!.Name}.{type.Name}" : type.Name] = type;
            }
        }
        return more;
    }
}
