using ardo_msg;

namespace Ardo.Schema;

/// <summary>The message ID of a record type, for generic code.</summary>
public static class MessageOf<T> where T : Record, new()
{
    public static Id_e Id { get; } = new T().GetRecordType().Message ?? throw new ArgumentException($"{typeof(T).Name} is no message");
}
