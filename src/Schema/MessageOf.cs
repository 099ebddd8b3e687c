using ardo_msg;

namespace Ardo.Schema;

/// <summary>The number under which a record travels, for code that knows only its class.</summary>
public static class MessageOf<T> where T : Record, new()
{
    public static Id_e Id { get; } = new T().GetRecordType().Message ?? throw new ArgumentException($"{typeof(T).Name} is no message");
}
