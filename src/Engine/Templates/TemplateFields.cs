using System.Collections.Concurrent;
using System.Reflection;

namespace Ardo.Engine;

/// <summary>The public fields of a class that templates can fill, and those that they must fill.</summary>
sealed class TemplateFields
{
    static readonly ConcurrentDictionary<Type, TemplateFields> s_known = new();

    readonly Dictionary<string, FieldInfo> m_byName = [];

    TemplateFields(Type type)
    {
        NullabilityInfoContext nullability = new();
        List<Type> levels = [];
        for (Type? level = type; level != null && level != typeof(Component) && level != typeof(object); level = level.BaseType) levels.Insert(0, level);
        foreach (Type level in levels)
        {
            foreach (FieldInfo field in level.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly))
            {
                m_byName[field.Name] = field;
                if (level.Assembly != typeof(Component).Assembly && IsWired(field.FieldType)
                    && nullability.Create(field).ReadState == NullabilityState.NotNull) Required.Add(field);
            }
        }
    }

    /// <summary>Fields for a single node, component or record that aren't nullable, base classes first.</summary>
    public List<FieldInfo> Required { get; } = [];

    public static TemplateFields Of(Type type) => s_known.GetOrAdd(type, static type => new(type));

    public FieldInfo? Find(string name) => m_byName.GetValueOrDefault(name);

    /// <summary>Returns the element type of a list, array or dictionary (its values), otherwise the type itself.</summary>
    public static Type Member(Type type)
    {
        if (type.IsArray) return type.GetElementType()!;
        return type.IsGenericType && typeof(IEnumerable).IsAssignableFrom(type) ? type.GetGenericArguments()[^1] : Nullable.GetUnderlyingType(type) ?? type;
    }

    /// <summary>Whether the type is a plain data object with fields of its own.</summary>
    public static bool IsRecord(Type type) =>
        !type.IsPrimitive && !type.IsEnum && !type.IsArray && !type.IsAbstract && !typeof(EngineObject).IsAssignableFrom(type)
        && !typeof(Delegate).IsAssignableFrom(type)
        && type.Namespace?.StartsWith("System", StringComparison.Ordinal) != true && type.Assembly != typeof(Component).Assembly
        && (type.IsValueType || type.GetConstructor([]) != null);

    static bool IsWired(Type type) =>
        type == typeof(Node) || typeof(Component).IsAssignableFrom(type) || (type.IsClass && type != typeof(string) && IsRecord(type) && Of(type).HoldsObjects);

    bool HoldsObjects => m_byName.Values.Any(x => typeof(EngineObject).IsAssignableFrom(Member(x.FieldType)));
}
