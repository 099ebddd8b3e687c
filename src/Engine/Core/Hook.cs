using System.Collections.Concurrent;
using System.Reflection;

namespace Ardo.Engine;

[Flags]
enum Hook
{
    None = 0,
    Created = 1,
    Enabled = 2,
    Start = 4,
    FixedStep = 8,
    Update = 16,
    LateStep = 32,
    Disabled = 64,
    Destroyed = 128,
    Paused = 256,
    Quit = 512,
    ParentChanged = 1024,
    ChildrenChanged = 2048,
}

/// <summary>Determines which hooks a component class overrides, so that only those are called.</summary>
static class Hooks
{
    static readonly ConcurrentDictionary<Type, Hook> s_known = new();

    static readonly (string Method, Hook Hook)[] s_names =
    [
        ("OnCreated", Hook.Created), ("OnEnabled", Hook.Enabled), ("Start", Hook.Start), ("FixedStep", Hook.FixedStep), ("Update", Hook.Update),
        ("LateStep", Hook.LateStep), ("OnDisabled", Hook.Disabled), ("OnDestroyed", Hook.Destroyed), ("OnPaused", Hook.Paused), ("OnQuit", Hook.Quit),
        ("OnParentChanged", Hook.ParentChanged), ("OnChildrenChanged", Hook.ChildrenChanged),
    ];

    public static Hook Of(Type type) => s_known.GetOrAdd(type, static type =>
    {
        Hook found = type.BaseType == typeof(Component) ? Hook.None : Of(type.BaseType!);
        foreach ((string name, Hook hook) in s_names)
            if (Has(type, name))
                found |= hook;
        return found;
    });

    /// <summary>
    /// Whether the class itself overrides this hook. Looks up a single name, since listing all methods would make the runtime cache them for every class.
    /// </summary>
    static bool Has(Type type, string name) =>
        type.GetMember(name, MemberTypes.Method, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
            .Any(method => method is MethodInfo { IsVirtual: true } own && own.GetBaseDefinition().DeclaringType == typeof(Component));
}
