/*
 * Carries component state from a node subtree to its newly built copy. The caller first registers
 * each node and component with Pair and then calls Fill once, because a reference can only be
 * redirected when the copy of its target is known. Fill takes the cached Plan of a component's
 * type and passes the values through Counterpart, which returns a registered copy, duplicates
 * arrays, collections and plain data objects, or hands back the value itself. These steps share
 * one map of copies, so each copied subtree needs its own copier.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Ardo.Engine;

/// <summary>
/// Copies the values of a subtree's components: public fields, properties of the engine's own components, and signal handlers that a template defined.
/// References within the subtree are replaced by references to the copies.
/// </summary>
sealed class NodeCopier
{
    /// <summary>
    /// Reflection over a type is costly, so its plan is kept and shared by all copiers; nothing
    /// changes a plan after its constructor.
    /// </summary>
    static readonly ConcurrentDictionary<Type, Plan> s_plans = new();

    /// <summary>
    /// Also receives arrays, collections and data objects met while filling, so two fields that
    /// share one list get one shared copy. Keys compare by identity, since equal but distinct
    /// objects need separate copies.
    /// </summary>
    readonly Dictionary<object, object> m_copies = new(ReferenceEqualityComparer.Instance);
    readonly List<(Component From, Component To)> m_components = [];

    public void Pair(Node original, Node copy) => m_copies[original] = copy;

    public void Pair(Component original, Component copy)
    {
        m_copies[original] = copy;
        m_components.Add((original, copy));
    }

    public void Fill()
    {
        foreach ((Component from, Component to) in m_components)
            Fill(from, to);
    }

    void Fill(object from, object to)
    {
        Plan plan = PlanOf(from.GetType());
        foreach (FieldInfo field in plan.Fields)
            field.SetValue(to, Counterpart(field.GetValue(from)));
        foreach ((MethodInvoker get, MethodInvoker set) in plan.Settings)
        {
            object? value = Counterpart(get.Invoke(from));
            // Skips the setter if the copy already holds an equal value, which avoids needless
            // side effects.
            if (!Equals(value, get.Invoke(to)))
                set.Invoke(to, value);
        }
        foreach (FieldInfo signal in plan.Signals)
            if (signal.GetValue(from) is SignalBase { Count: > 0 } wired && signal.GetValue(to) is SignalBase own)
                own.CopyWired(wired, target => (Component)Counterpart(target)!);
    }

    object? Counterpart(object? value)
    {
        // An engine object outside the subtree has no entry, so original and copy both refer to
        // it.
        if (value is null or string or EngineObject)
            return value != null && m_copies.TryGetValue(value, out object? copy) ? copy : value;
        Type type = value.GetType();
        if (type.IsPrimitive || type.IsEnum)
            return value;
        if (m_copies.TryGetValue(value, out object? known))
            return known;
        // Whatever fits no case, such as a class without a public parameterless constructor, stays
        // shared with the original.
        return value switch
        {
            Array array => CopyArray(array),
            IList or IDictionary when type.IsGenericType => CopyCollection(value, type),
            _ when PlanOf(type).IsRecord => CopyRecord(value, type),
            _ => value,
        };
    }

    Array CopyArray(Array array)
    {
        Array copy = (Array)array.Clone();
        // Registered before its elements are visited, so that an array which contains itself
        // doesn't recurse forever.
        m_copies[array] = copy;
        // Clone has already copied primitive elements. Arrays of several dimensions keep the
        // clone's shallow elements.
        if (array.Rank == 1 && !array.GetType().GetElementType()!.IsPrimitive)
            for (int i = 0; i < copy.Length; i++)
                copy.SetValue(Counterpart(array.GetValue(i)), i);
        return copy;
    }

    object CopyCollection(object value, Type type)
    {
        if (type.GetConstructor([]) == null)
            return value;
        object copy = Activator.CreateInstance(type)!;
        m_copies[value] = copy;
        if (value is IDictionary map)
            foreach (DictionaryEntry entry in map)
                ((IDictionary)copy).Add(Counterpart(entry.Key)!, Counterpart(entry.Value));
        else
            foreach (object? item in (IList)value)
                ((IList)copy).Add(Counterpart(item));
        return copy;
    }

    object CopyRecord(object value, Type type)
    {
        object copy = Activator.CreateInstance(type)!;
        // Registering before Fill ends cycles between data objects. Structs have no identity to
        // preserve.
        if (!type.IsValueType)
            m_copies[value] = copy;
        Fill(value, copy);
        return copy;
    }

    static Plan PlanOf(Type type) => s_plans.GetOrAdd(type, static type => new(type));

    /// <summary>The members of a class that are copied: first those that the class declares itself, then those of its base class.</summary>
    sealed class Plan
    {
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

        public Plan(Type type)
        {
            // Signals count whatever their visibility; other fields must be public, writable and
            // no delegates.
            foreach (FieldInfo field in type.GetFields(Own))
                if (typeof(SignalBase).IsAssignableFrom(field.FieldType))
                    Signals.Add(field);
                else if (field is { IsPublic: true, IsInitOnly: false } && !typeof(Delegate).IsAssignableFrom(field.FieldType)
                    && !field.IsDefined(typeof(NotCopiedAttribute)))
                    Fields.Add(field);
            if (type.Assembly == typeof(NodeCopier).Assembly && typeof(Component).IsAssignableFrom(type))
                foreach (PropertyInfo property in type.GetProperties(Own))
                    if (IsSetting(property))
                        Settings.Add((MethodInvoker.Create(property.GetMethod!), MethodInvoker.Create(property.SetMethod!)));
            // DeclaredOnly hides inherited members, so they come from the base class's plan.
            // Stopping at EngineObject keeps its members out.
            if (type.BaseType is { } parent && parent != typeof(EngineObject) && parent != typeof(object))
            {
                Plan shared = PlanOf(parent);
                Fields.AddRange(shared.Fields);
                Signals.AddRange(shared.Signals);
                Settings.AddRange(shared.Settings);
            }
            // A struct of two floats is no record, as boxing already copied it; with an added list
            // field it is one, because the list needs its own copy.
            IsRecord = Fields.Count > 0 && type.Namespace?.StartsWith("System", StringComparison.Ordinal) != true
                && (type.IsValueType ? Fields.Exists(field => !field.FieldType.IsValueType) : type.GetConstructor([]) != null);
        }

        public List<FieldInfo> Fields { get; } = [];

        public List<FieldInfo> Signals { get; } = [];

        public List<(MethodInvoker Get, MethodInvoker Set)> Settings { get; } = [];

        /// <summary>Whether the type is a plain data object, which is copied with its component instead of being shared.</summary>
        public bool IsRecord { get; }

        /// <summary>
        /// An override fails the base definition test, which leaves the property to the class that
        /// first declares it and prevents a second entry.
        /// </summary>
        static bool IsSetting(PropertyInfo property) =>
            property.GetMethod is { IsPublic: true } get && property.SetMethod is { IsPublic: true }
            && get.GetBaseDefinition() == get && property.GetIndexParameters().Length == 0
            && !typeof(Delegate).IsAssignableFrom(property.PropertyType) && !property.IsDefined(typeof(NotCopiedAttribute));
    }
}
