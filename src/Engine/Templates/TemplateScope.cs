using System.Reflection;

namespace Ardo.Engine;

/// <summary>A component or record whose fields the lines below it can fill.</summary>
sealed class TemplateScope(TemplateScope? outer, object target, Node node)
{
    readonly HashSet<FieldInfo> m_filled = [];

    /// <summary>The component or record. A struct stays boxed here until all its fields are set and it is stored.</summary>
    public object Target => target;
    public Node Node => node;
    public int Depth { get; } = outer == null ? 0 : outer.Depth + 1;

    /// <summary>Finds the nearest component or record with a field of this name; null if there is none.</summary>
    public static (TemplateScope Scope, FieldInfo Field)? Find(TemplateScope? scope, string name)
    {
        for (; scope != null; scope = scope.Outer)
        {
            if (TemplateFields.Of(scope.Target.GetType()).Find(name) is { } field) return (scope, field);
        }
        return null;
    }

    /// <summary>Returns the type of the record whose fields are filled from this node, or null.</summary>
    public static Type? RecordOn(Node node, TemplateScope? scope)
    {
        while (scope != null && (scope.Node != node || scope.Target is Component)) scope = scope.Outer;
        return scope?.Target.GetType();
    }

    TemplateScope? Outer => outer;

    /// <summary>Stores a value in a field; for a list, array or dictionary adds it. Returns an error message, or null.</summary>
    public string? Store(FieldInfo field, object value, string? key)
    {
        Type type = field.FieldType;
        bool first = m_filled.Add(field);
        if (type.IsArray)
        {
            Array old = first || field.GetValue(target) is not Array known ? Array.CreateInstance(type.GetElementType()!, 0) : known;
            Array all = Array.CreateInstance(type.GetElementType()!, old.Length + 1);
            old.CopyTo(all, 0);
            all.SetValue(value, old.Length);
            field.SetValue(target, all);
            return null;
        }
        if (type.IsGenericType && typeof(IEnumerable).IsAssignableFrom(type))
        {
            object? collection = field.GetValue(target);
            if (collection == null) field.SetValue(target, collection = Activator.CreateInstance(type)!);
            if (collection is IDictionary map)
            {
                if (key == null || !TemplateValues.Read(key, type.GetGenericArguments()[0], out object? index))
                    return $"{field.Name} is a map: name the object \"{field.Name}[KEY]\"";
                map[index!] = value;
            }
            else if (collection is IList list) list.Add(value);
            return null;
        }
        field.SetValue(target, value);
        return first ? null : $"{field.Name} is filled a second time";
    }
}
