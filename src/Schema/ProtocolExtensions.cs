/*
 * Turns Thrift's asynchronous protocol calls into plain extension methods for reading and writing
 * records. Record.Read takes field headers until the stop marker, and the WriteField overloads put
 * a header before the value. The protocol calls pass through Now, which waits if necessary and
 * lets a failure surface as an exception. End markers of structs, fields, lists and maps are
 * neither read nor written: they take no bytes in the binary protocol, but a protocol that keeps
 * state for them would need these calls.
 */
using Thrift.Protocol;
using Thrift.Protocol.Entities;
using Thrift.Protocol.Utilities;

namespace Ardo.Schema;

/// <summary>Synchronous methods of the protocol, for records that are read from and written to memory.</summary>
public static class ProtocolExtensions
{
    /// <summary>
    /// Limits the capacity before anything has arrived: a list announced with 1,000,000 elements
    /// starts with room for 16, one announced with 3 with room for 3.
    /// </summary>
    const int FirstRoom = 16;

    public static void ReadStructBegin(this TProtocol protocol) => Now(protocol.ReadStructBeginAsync(default));

    /// <summary>
    /// A header of type Stop has no value after it. After another header, the value must be read or
    /// skipped before the next call.
    /// </summary>
    public static TField ReadFieldBegin(this TProtocol protocol) => Now(protocol.ReadFieldBeginAsync(default));

    public static bool ReadBool(this TProtocol protocol) => Now(protocol.ReadBoolAsync(default));

    public static sbyte ReadByte(this TProtocol protocol) => Now(protocol.ReadByteAsync(default));

    public static short ReadI16(this TProtocol protocol) => Now(protocol.ReadI16Async(default));

    public static int ReadI32(this TProtocol protocol) => Now(protocol.ReadI32Async(default));

    public static long ReadI64(this TProtocol protocol) => Now(protocol.ReadI64Async(default));

    public static double ReadDouble(this TProtocol protocol) => Now(protocol.ReadDoubleAsync(default));

    public static string ReadString(this TProtocol protocol) => Now(protocol.ReadStringAsync(default));

    public static byte[] ReadBinary(this TProtocol protocol) => Now(protocol.ReadBinaryAsync(default));

    /// <summary>
    /// Consumes the value with everything nested in it, so that the next read starts at the
    /// following field header.
    /// </summary>
    public static void Skip(this TProtocol protocol, TType type) => Now(TProtocolUtil.SkipAsync(protocol, type, default));

    /// <summary>
    /// Fills the given instance and returns it, so that the call can be used as an expression. A
    /// missing required field raises a TProtocolException.
    /// </summary>
    public static T ReadRecord<T>(this TProtocol protocol, T record) where T : Record
    {
        record.Read(protocol);
        return record;
    }

    /// <summary>Reads a list. The announced count may be wrong, so memory is allocated only as the elements arrive.</summary>
    public static List<T> ReadList<T>(this TProtocol protocol, Func<TProtocol, T> element)
    {
        // The element type in the header is ignored, so the delegate must consume exactly one
        // element as it was sent.
        int count = Now(protocol.ReadListBeginAsync(default)).Count;
        // A negative count gives a capacity of 0 and, as the loop doesn't run, an empty list.
        List<T> result = new(Room(0, count));
        for (int i = 0; i < count; i++)
        {
            // With 1000 elements announced, the capacity goes from 16 to 256 to 1000: 16 * 16 is
            // 256, and 256 * 16 is cut to the count.
            if (i == result.Capacity)
                result.Capacity = Room(i, count);
            result.Add(element(protocol));
        }
        return result;
    }

    /// <summary>Reads a map. If a key occurs twice, the later entry replaces the earlier one.</summary>
    public static Dictionary<TKey, T> ReadMap<TKey, T>(this TProtocol protocol, Func<TProtocol, TKey> key, Func<TProtocol, T> value) where TKey : notnull
    {
        int count = Now(protocol.ReadMapBeginAsync(default)).Count, room = Room(0, count);
        Dictionary<TKey, T> result = new(room);
        for (int i = 0; i < count; i++)
        {
            // The requested room is kept in a variable because a dictionary may reserve more than
            // it was asked for. It is compared with the entries read, not with the distinct keys.
            if (i == room)
                result.EnsureCapacity(room = Room(i, count));
            TKey k = key(protocol);
            result[k] = value(protocol);
        }
        return result;
    }

    // Returns the next capacity of a list or map. It grows in a few large steps, so that elements are rarely copied.
    static int Room(int arrived, int announced) => Math.Clamp(announced, 0, Math.Max(FirstRoom, arrived * 16));

    public static void WriteFieldStop(this TProtocol protocol) => Now(protocol.WriteFieldStopAsync(default));

    public static void WriteBool(this TProtocol protocol, bool value) => Now(protocol.WriteBoolAsync(value, default));

    public static void WriteByte(this TProtocol protocol, sbyte value) => Now(protocol.WriteByteAsync(value, default));

    public static void WriteI16(this TProtocol protocol, short value) => Now(protocol.WriteI16Async(value, default));

    public static void WriteI32(this TProtocol protocol, int value) => Now(protocol.WriteI32Async(value, default));

    public static void WriteI64(this TProtocol protocol, long value) => Now(protocol.WriteI64Async(value, default));

    public static void WriteDouble(this TProtocol protocol, double value) => Now(protocol.WriteDoubleAsync(value, default));

    public static void WriteString(this TProtocol protocol, string value) => Now(protocol.WriteStringAsync(value, default));

    public static void WriteBinary(this TProtocol protocol, byte[] value) => Now(protocol.WriteBinaryAsync(value, default));

    /// <summary>
    /// Numbers and truth values are written even if they are 0 or false; only the overloads that
    /// accept null can leave a field out.
    /// </summary>
    public static void WriteField(this TProtocol protocol, string name, short id, bool value)
    {
        protocol.Begin(name, TType.Bool, id);
        protocol.WriteBool(value);
    }

    public static void WriteField(this TProtocol protocol, string name, short id, sbyte value)
    {
        protocol.Begin(name, TType.Byte, id);
        protocol.WriteByte(value);
    }

    public static void WriteField(this TProtocol protocol, string name, short id, short value)
    {
        protocol.Begin(name, TType.I16, id);
        protocol.WriteI16(value);
    }

    public static void WriteField(this TProtocol protocol, string name, short id, int value)
    {
        protocol.Begin(name, TType.I32, id);
        protocol.WriteI32(value);
    }

    public static void WriteField(this TProtocol protocol, string name, short id, long value)
    {
        protocol.Begin(name, TType.I64, id);
        protocol.WriteI64(value);
    }

    public static void WriteField(this TProtocol protocol, string name, short id, double value)
    {
        protocol.Begin(name, TType.Double, id);
        protocol.WriteDouble(value);
    }

    /// <summary>
    /// Null omits the field together with its header, while an empty text is written with length 0.
    /// </summary>
    public static void WriteField(this TProtocol protocol, string name, short id, string? value)
    {
        if (value is null)
            return;
        protocol.Begin(name, TType.String, id);
        protocol.WriteString(value);
    }

    public static void WriteField(this TProtocol protocol, string name, short id, byte[]? value)
    {
        if (value is null)
            return;
        // Thrift marks bytes and texts with the same type, so the reader must know which of them
        // the field holds.
        protocol.Begin(name, TType.String, id);
        protocol.WriteBinary(value);
    }

    public static void WriteField(this TProtocol protocol, string name, short id, Record? value)
    {
        if (value is null)
            return;
        protocol.Begin(name, TType.Struct, id);
        // The nested record writes its own stop marker, which ends it but not the outer record.
        value.Write(protocol);
    }

    /// <summary>
    /// The type only labels the elements in the header, so the delegate must write exactly that
    /// type. An empty list is written with count 0, unlike null.
    /// </summary>
    public static void WriteField<T>(this TProtocol protocol, string name, short id, List<T>? value, TType type, Action<TProtocol, T> element)
    {
        if (value is null)
            return;
        protocol.Begin(name, TType.List, id);
        Now(protocol.WriteListBeginAsync(new TList(type, value.Count), default));
        foreach (T item in value)
            element(protocol, item);
    }

    public static void WriteField<TKey, T>(this TProtocol protocol, string name, short id, Dictionary<TKey, T>? value, TType keyType, TType type,
        Action<TProtocol, TKey> writeKey, Action<TProtocol, T> writeValue) where TKey : notnull
    {
        if (value is null)
            return;
        protocol.Begin(name, TType.Map, id);
        Now(protocol.WriteMapBeginAsync(new TMap(keyType, type, value.Count), default));
        foreach ((TKey key, T item) in value)
        {
            // The key goes first, in the order in which ReadMap expects the pair.
            writeKey(protocol, key);
            writeValue(protocol, item);
        }
    }

    static void Begin(this TProtocol protocol, string name, TType type, short id) =>
        Now(protocol.WriteFieldBeginAsync(new TField(name, type, id), default));

    // Data in memory is read and written at once, so the call is already complete. Only slower transports have to be waited for.
    static T Now<T>(ValueTask<T> call) => call.IsCompletedSuccessfully ? call.Result : call.AsTask().GetAwaiter().GetResult();

    /// <summary>
    /// Serves calls without a result. A failed task also takes the slow path, where GetResult
    /// throws the original exception instead of an AggregateException.
    /// </summary>
    static void Now(Task call)
    {
        if (!call.IsCompletedSuccessfully)
            call.GetAwaiter().GetResult();
    }
}
