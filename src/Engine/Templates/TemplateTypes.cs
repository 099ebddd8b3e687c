using System.Reflection;

namespace Ardo.Engine;

/// <summary>The component classes that templates may name: all of the program's own, by class name.</summary>
sealed class TemplateTypes : EngineSystem
{
    readonly Dictionary<string, Type> m_byName = [];
    readonly HashSet<Assembly> m_known = [];
    Type? m_localizedText, m_touchSound;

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
            if (m_localizedText == null) Scan();
            return m_localizedText;
        }
    }

    /// <summary>The game's component that lets a touch be heard.</summary>
    public Type? TouchSound
    {
        get
        {
            if (m_touchSound == null) Scan();
            return m_touchSound;
        }
    }

    /// <summary>Takes in assemblies that were loaded since the last look.</summary>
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
