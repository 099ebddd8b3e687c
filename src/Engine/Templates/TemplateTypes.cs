using System.Reflection;

namespace Ardo.Engine;

/// <summary>Finds component classes by name for templates, in all assemblies that use the engine.</summary>
sealed class TemplateTypes : EngineSystem
{
    readonly Dictionary<string, Type> m_byName = [];
    readonly HashSet<Assembly> m_known = [];
    Type? m_localizedText, m_touchSound;

    /// <summary>Returns the component class of this name ("Outer.Inner" for a nested class), or null.</summary>
    public Type? Find(string name)
    {
        if (!m_byName.TryGetValue(name, out Type? type) && Scan()) m_byName.TryGetValue(name, out type);
        return type;
    }

    /// <summary>The game's component class that implements <see cref="ILocalizedText"/>.</summary>
    public Type? LocalizedText
    {
        get
        {
            if (m_localizedText == null) Scan();
            return m_localizedText;
        }
    }

    /// <summary>The game's component class that implements <see cref="ITouchSound"/>.</summary>
    public Type? TouchSound
    {
        get
        {
            if (m_touchSound == null) Scan();
            return m_touchSound;
        }
    }

    /// <summary>Registers the classes of assemblies that were loaded since the last call; false if there were none.</summary>
    bool Scan()
    {
        bool more = false;
        foreach (Assembly assembly in AppDomain.CurrentDomain.GetAssemblies())
        {
            if (!m_known.Add(assembly) || assembly.IsDynamic || !UsesEngine(assembly)) continue;
            more = true;
            foreach (Type type in assembly.GetTypes())
            {
                if (type.IsAbstract || type.ContainsGenericParameters || !type.IsSubclassOf(typeof(Component)) || type.GetConstructor([]) == null) continue;
                m_byName[type.IsNested ? $"{type.DeclaringType!.Name}.{type.Name}" : type.Name] = type;
                if (typeof(ILocalizedText).IsAssignableFrom(type)) m_localizedText = type;
                if (typeof(ITouchSound).IsAssignableFrom(type)) m_touchSound = type;
            }
        }
        return more;
    }

    static bool UsesEngine(Assembly assembly)
    {
        Assembly engine = typeof(Component).Assembly;
        return assembly == engine || assembly.GetReferencedAssemblies().Any(name => name.Name == engine.GetName().Name);
    }
}
