/*
 * Builds sample records by walking a type's field descriptions and turns records into text that
 * can be compared. Fill and Value call each other for nested records, while Dump recurses over
 * whatever it is given. Dump tests for strings, byte arrays and maps before general sequences,
 * since those are enumerable too, and writes enums as numbers.
 */
using Ardo.Schema;

namespace Ardo.Tests;

/// <summary>Fills records of any type with values that differ from the defaults.</summary>
static class Samples
{
    public static Record Fill(RecordType type, int depth = 0)
    {
        Record record = type.Create();
        foreach (RecordField field in type.Fields)
            record.SetField(field.Index, Value(field.Type, field.Id, depth));
        return record;
    }

    /// <summary>
    /// The field id is the seed, so neighbouring fields differ and reruns give the same values. For
    /// I8, the remainder keeps the result within -99 to 99: seed 250 gives -50. Records nest down
    /// to depth 5, where a further record becomes null and a list of records ends up empty, which
    /// stops types that contain themselves.
    /// </summary>
    static object? Value(Schema.ValueType type, int seed, int depth) => type.Kind switch
    {
        ValueKind.Bool => seed % 2 == 0,
        ValueKind.I8 => (sbyte)(-seed % 100),
        ValueKind.I16 => (short)(seed + 1000),
        ValueKind.I32 => seed * -70000,
        ValueKind.Enum => seed + 3,
        ValueKind.I64 => seed * 70_000_000_000L,
        ValueKind.Double => seed + 0.25,
        ValueKind.String => "text é " + seed,
        ValueKind.Binary => new byte[] { (byte)seed, 0, 255 },
        ValueKind.Record => depth > 4 ? null : Fill(type.Record!, depth + 1),
        ValueKind.List => new[] { Value(type.Element!, seed, depth), Value(type.Element!, seed + 1, depth) }.Where(v => v is not null),
        _ => new[] { seed, seed + 1 }.Select(s => KeyValuePair.Create(Value(type.Key!, s, depth)!, Value(type.Element!, s, depth)!)),
    };

    /// <summary>Returns the complete content of a record as text, including nested records and collections.</summary>
    public static string Dump(object? value) => value switch
    {
        null => "null",
        Record record =>
            record.GetRecordType().FullName + "{"
                + string.Join(",", record.GetRecordType().Fields.Select(f => f.Name + "=" + Dump(record.GetField(f.Index)))) + "}",
        string text => "\"" + text + "\"",
        byte[] bytes => Convert.ToHexString(bytes),
        System.Collections.IDictionary map => "<" + string.Join(",", map.Keys.Cast<object>().Select(k => Dump(k) + ":" + Dump(map[k]))) + ">",
        System.Collections.IEnumerable list => "[" + string.Join(",", list.Cast<object>().Select(Dump)) + "]",
        Enum number => Convert.ToInt32(number, null).ToString(),
        _ => value.ToString()!,
    };
}
