/*
 * Turns the text of a template setting into a typed value and stores it by reflection. Setting
 * finds the member, TypeOf tells which type Read has to produce, and Set writes the result. Read
 * tries one type after another and hands bracketed lists to List, which calls Read again for each
 * item. Text that can't be converted ends as null and a false result, not as an exception from
 * number parsing.
 */
using System.Globalization;
using System.Reflection;

namespace Ardo.Engine;

/// <summary>Converts the text of a setting to the type of the field or property.</summary>
static class TemplateValues
{
    /// <summary>
    /// Returns the public field of this name, ignoring case; for records and the engine's own components also a property. These are the members that <see
    /// cref="NodeCopier"/> copies.
    /// </summary>
    public static MemberInfo? Setting(Type type, string name)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly;
        // Goes from the derived type towards its bases, so the nearest declaration wins, and stops
        // before EngineObject, whose own members can't be set this way.
        for (Type? level = type; level != null && level != typeof(EngineObject) && level != typeof(object); level = level.BaseType)
        {
            // An exact match wins over one that differs in case, but only within a level: a loose
            // match in a derived type still hides an exact one in its base.
            foreach (StringComparison how in (ReadOnlySpan<StringComparison>)[StringComparison.Ordinal, StringComparison.OrdinalIgnoreCase])
            {
                if ((level.Assembly == typeof(Component).Assembly || !typeof(Component).IsAssignableFrom(level))
                    && level.GetProperties(own).FirstOrDefault(x => x.Name.Equals(name, how) && x.SetMethod is { IsPublic: true }) is { } property)
                    return property;
                if (level.GetFields(own).FirstOrDefault(x => x.Name.Equals(name, how) && !x.IsInitOnly) is { } field) return field;
            }
        }
        return null;
    }

    public static Type TypeOf(MemberInfo member) => member is FieldInfo field ? field.FieldType : ((PropertyInfo)member).PropertyType;

    public static void Set(object target, MemberInfo member, object? value)
    {
        if (member is FieldInfo field) field.SetValue(target, value);
        else ((PropertyInfo)member).SetValue(target, value);
    }

    public static bool Read(string text, Type type, out object? value)
    {
        // A boxed int can be stored in an int? member, so only the underlying type matters from
        // here on.
        type = Nullable.GetUnderlyingType(type) ?? type;
        value = null;
        // The order matters: bool is also primitive, and the number conversion would accept
        // "True". An enum value must not start with a digit, since TryParse would accept "3". A
        // Vector2 or Rect with the wrong count of numbers matches no later case and stays null.
        if (type == typeof(string)) value = text;
        else if (type == typeof(bool)) value = text switch { "true" => true, "false" => false, _ => null };
        else if (type.IsEnum) value = Enum.TryParse(type, text, ignoreCase: true, out object? named) && !char.IsAsciiDigit(text[0]) ? named : null;
        else if (type == typeof(Color)) value = Color.TryParse(text, out Color color) ? color : null;
        else if (type == typeof(Vector2) && Numbers(text) is [var x2, var y2]) value = new Vector2(x2, y2);
        else if (type == typeof(Vector3))
            value = Numbers(text) switch { [var x, var y] => new Vector3(x, y, 0), [var x, var y, var z] => new Vector3(x, y, z), _ => null };
        else if (type == typeof(Rect) && Numbers(text) is [var left, var bottom, var width, var height]) value = new Rect(left, bottom, width, height);
        else if (type.IsPrimitive) value = Number(text, type);
        else if (type.IsArray || type.IsGenericType) value = List(text, type);
        else if (typeof(EngineObject).IsAssignableFrom(type)) value = TemplateAssets.Load(type, text);
        return value != null;
    }

    public static float[]? Numbers(string text)
    {
        // Both "10,20" and "10x20" give 10 and 20; an empty part, as in "1,,2", makes the whole
        // text invalid.
        string[] parts = text.Split(',', 'x');
        float[] numbers = new float[parts.Length];
        for (int i = 0; i < parts.Length; i++) if (!float.TryParse(parts[i], CultureInfo.InvariantCulture, out numbers[i])) return null;
        return numbers;
    }

    static object? Number(string text, Type type)
    {
        // ChangeType reports bad text by throwing, for example on "300" for a byte.
        try
        {
            return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        }
        catch (Exception e) when (e is FormatException or OverflowException or InvalidCastException)
        {
            return null;
        }
    }

    static object? List(string text, Type type)
    {
        // The pattern needs two characters, so "[" fails while "[]" gives an empty list.
        if (text is not ['[', .., ']']) return null;
        Type member = TemplateFields.Member(type);
        // Spaces separate items and commas stay inside them: "[1,2 3,4]" holds two vectors.
        string[] words = text[1..^1].Split(' ', StringSplitOptions.RemoveEmptyEntries);
        Array items = Array.CreateInstance(member, words.Length);
        for (int i = 0; i < words.Length; i++)
        {
            // A single unreadable item rejects the whole list.
            if (!Read(words[i].Trim('"'), member, out object? item)) return null;
            items.SetValue(item, i);
        }
        if (type.IsArray) return items;
        // The constructor is checked first because CreateInstance would throw without one.
        return type.GetConstructor([]) != null && Activator.CreateInstance(type) is IList list ? Fill(list, items) : null;
    }

    static IList Fill(IList list, Array items)
    {
        foreach (object? item in items) list.Add(item);
        return list;
    }
}
