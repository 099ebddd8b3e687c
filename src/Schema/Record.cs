using Thrift.Protocol;
using Thrift.Protocol.Entities;

namespace Ardo.Schema;

/// <summary>Base of every message, table row and nested record; the generated classes add the fields.</summary>
public abstract class Record : TBase
{
    /// <summary>False if a required field is missing.</summary>
    protected virtual bool IsComplete => true;

    public abstract RecordType GetRecordType();

    /// <summary>Reads the record's fields. Unknown fields, and fields of another type, are skipped.</summary>
    public void Read(TProtocol protocol)
    {
        protocol.IncrementRecursionDepth();
        try
        {
            protocol.ReadStructBegin();
            for (TField field = protocol.ReadFieldBegin(); field.Type != TType.Stop; field = protocol.ReadFieldBegin())
            {
                if (!ReadField(protocol, field.ID, field.Type))
                    protocol.Skip(field.Type);
            }
        }
        finally
        {
            protocol.DecrementRecursionDepth();
        }
        if (!IsComplete)
            throw new TProtocolException(TProtocolException.INVALID_DATA);
    }

    /// <summary>Writes the fields that are set, in the order of their IDs.</summary>
    public void Write(TProtocol protocol)
    {
        protocol.IncrementRecursionDepth();
        try
        {
            WriteFields(protocol);
            protocol.WriteFieldStop();
        }
        finally
        {
            protocol.DecrementRecursionDepth();
        }
    }

    /// <summary>Returns the value of the field at this index of the record's type. An enumeration's value is returned as a number.</summary>
    public virtual object? GetField(int index) => throw new ArgumentOutOfRangeException(nameof(index));

    /// <summary>
    /// Sets the field at this index. Enumerations are set by their number, lists by any sequence of values, and maps by any sequence of key-value pairs.
    /// </summary>
    public virtual void SetField(int index, object? value) => throw new ArgumentOutOfRangeException(nameof(index));

    /// <summary>Releases the original texts after they have been translated, to save memory.</summary>
    public virtual void DropSourceTexts() { }

    /// <summary>Returns the record in one line for logs, without secret fields.</summary>
    public sealed override string ToString()
    {
        TextForm text = new(GetRecordType().Name);
        Print(text);
        return text.Finish();
    }

    Task TBase.ReadAsync(TProtocol tProtocol, CancellationToken cancellationToken)
    {
        Read(tProtocol);
        return Task.CompletedTask;
    }

    Task TUnionBase.WriteAsync(TProtocol tProtocol, CancellationToken cancellationToken)
    {
        Write(tProtocol);
        return Task.CompletedTask;
    }

    protected virtual bool ReadField(TProtocol protocol, int id, TType type) => false;

    protected virtual void WriteFields(TProtocol protocol) { }

    protected abstract void Print(TextForm text);
}
