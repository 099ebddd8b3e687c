using Thrift;
using Thrift.Protocol;
using Thrift.Transport.Client;

namespace Ardo.Schema;

/// <summary>All record types by name, and the conversion of records to and from bytes.</summary>
public static partial class Records
{
    static readonly TConfiguration s_limits = new();

    /// <summary>The full name of every record type, such as "item_meta.item_data".</summary>
    public static IReadOnlyList<string> Names { get; } = AllNames.Split(' ');

    /// <summary>Reads a record from bytes. Invalid data causes a <see cref="TException"/>, never another exception.</summary>
    public static T Read<T>(byte[] bytes) where T : Record, new() => Read(bytes, new T());

    /// <summary>
    /// Reads bytes into a record, and returns it. Fields that aren't in the bytes keep their values. Invalid data causes a <see cref="TException"/>, never
    /// another exception.
    /// </summary>
    public static T Read<T>(byte[] bytes, T record) where T : Record
    {
        using TMemoryBufferTransport memory = new(bytes, s_limits);
        using TBinaryProtocol protocol = new(memory);
        record.Read(protocol);
        return record;
    }

    public static byte[] ToBytes(this Record record)
    {
        using TMemoryBufferTransport memory = new(s_limits);
        using TBinaryProtocol protocol = new(memory);
        record.Write(protocol);
        return memory.GetBuffer();
    }
}
