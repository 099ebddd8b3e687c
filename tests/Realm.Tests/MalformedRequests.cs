using Ardo.Schema;
using Xunit;
using Record = Ardo.Schema.Record;
using ValueType = Ardo.Schema.ValueType;

namespace Ardo.Tests;

/// <summary>
/// Makes malformed requests from a valid one, to test the server's checks: NaN and infinite numbers, huge and negative values, very long texts and lists, and
/// null.
/// </summary>
static class MalformedRequests
{
    const int Deep = 3, MaxLength = 120 * 1024;

    static readonly double[] s_numbers = [double.NaN, double.PositiveInfinity, -1.7e308, 1.7e308, 1e6, -1];

    /// <summary>Returns a valid request in which every field has a value.</summary>
    public static Record Filled(RecordType type, int depth = 0)
    {
        Record record = type.Create();
        foreach (RecordField field in type.Fields)
        {
            if (Plain(field.Type, depth) is { } value)
                record.SetField(field.Index, value);
        }
        return record;
    }

    /// <summary>Returns copies of the request with one malformed value each.</summary>
    public static IEnumerable<Record> Lies(Record honest)
    {
        byte[] bytes = honest.ToBytes();
        foreach (RecordField field in honest.GetRecordType().Fields)
        {
            foreach (object? lie in LiesOf(field.Type, honest.GetField(field.Index)))
            {
                Record liar = Records.Read(bytes, honest.GetRecordType().Create());
                liar.SetField(field.Index, lie);
                // Longer packets would close the connection before they are read.
                if (liar.ToBytes().Length < MaxLength)
                    yield return liar;
            }
        }
    }

    /// <summary>Sends all malformed requests. Fails if one of them causes an error on the server or if the server doesn't answer any more.</summary>
    public static void TellAll(TestClient client, Record honest) => Assert.Equal([], Troubles(() =>
    {
        foreach (Record lie in Lies(honest))
            client.Send(lie);
        client.Send(Lies(honest).FirstOrDefault(honest));
        client.Ask<ardo_msg_auth.sa_platform_info>(new ardo_msg_auth.cq_platform_info());
    }));

    /// <summary>Runs the action and returns the errors that the server logs meanwhile.</summary>
    public static List<string> Troubles(Action action)
    {
        TextWriter before = Console.Error;
        ConsoleCapture log = new();
        Console.SetError(log);
        try
        {
            action();
        }
        finally
        {
            Console.SetError(before);
        }
        return [
            .. log.ToString().Split('\n')
                .Where(line => line.StartsWith("realm: error", StringComparison.Ordinal) || line.Contains(" failed, ", StringComparison.Ordinal))];
    }

    static object? Plain(ValueType type, int depth) => type.Kind switch
    {
        ValueKind.Bool => true,
        ValueKind.I8 => (sbyte)1,
        ValueKind.I16 => (short)1,
        ValueKind.I32 or ValueKind.Enum => 1,
        ValueKind.I64 => 1L,
        ValueKind.Double => 1.0,
        ValueKind.String => "x",
        ValueKind.Binary => new byte[] { 1 },
        ValueKind.Record when depth < Deep => Filled(type.Record!, depth + 1),
        ValueKind.List when Plain(type.Element!, depth + 1) is { } element => new object[] { element },
        ValueKind.Map when Plain(type.Element!, depth + 1) is { } element => new[] { KeyValuePair.Create(Plain(type.Key!, depth)!, element) },
        _ => null,
    };

    static IEnumerable<object?> LiesOf(ValueType type, object? honest) => type.Kind switch
    {
        ValueKind.I8 => [sbyte.MinValue, sbyte.MaxValue],
        ValueKind.I16 => [short.MinValue, short.MaxValue],
        ValueKind.I32 or ValueKind.Enum => [int.MinValue, -1, 0, int.MaxValue],
        ValueKind.I64 => [long.MinValue, -1L, long.MaxValue],
        ValueKind.Double => s_numbers.Cast<object?>(),
        ValueKind.String => [null, "", "\0\n", "../../x", new string('x', 100_000)],
        ValueKind.Record => [null, .. honest is Record record ? Lies(record) : []],
        ValueKind.List => LiesOfList(type.Element!),
        ValueKind.Map => [null],
        _ => [],
    };

    static IEnumerable<object?> LiesOfList(ValueType type)
    {
        yield return null;
        yield return Array.Empty<object>();
        if (Plain(type, 0) is not { } element)
            yield break;
        yield return Enumerable.Repeat(element, 2000);
        foreach (object? lie in LiesOf(type, element))
        {
            if (lie is not null)
                yield return new[] { lie };
        }
    }
}
