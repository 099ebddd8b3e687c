namespace Ardo.Schema;

/// <summary>Describes the fields of a record type, for generic code.</summary>
public sealed class RecordType
{
    readonly Lazy<IReadOnlyList<RecordField>> m_fields;
    readonly Func<Record> m_create;
    readonly Lazy<ardo_msg.Id_e?> m_message;

    internal RecordType(string fullName, string fields, Func<Record> create)
    {
        FullName = fullName;
        m_create = create;
        m_message = new(() => Enum.TryParse(Name, out ardo_msg.Id_e id) ? id : null);
        m_fields = new(() => [.. fields.Split(';', StringSplitOptions.RemoveEmptyEntries).Select((f, i) => new RecordField(f, i))]);
    }

    /// <summary>Namespace and name, as in "item_meta.item_data".</summary>
    public string FullName { get; }

    public string Name => FullName[(FullName.IndexOf('.') + 1)..];

    public string Namespace => FullName[..FullName.IndexOf('.')];

    /// <summary>The message ID; null for records that aren't messages, such as table rows.</summary>
    public ardo_msg.Id_e? Message => m_message.Value;

    /// <summary>The fields in the order in which they are declared.</summary>
    public IReadOnlyList<RecordField> Fields => m_fields.Value;

    public RecordField? Find(string name) => Fields.FirstOrDefault(f => f.Name == name);

    /// <summary>Creates a record with default values.</summary>
    public Record Create() => m_create();

    public override string ToString() => FullName;
}
