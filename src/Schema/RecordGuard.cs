using System.Buffers.Binary;
using Thrift.Protocol.Entities;

namespace Ardo.Schema;

/// <summary>
/// Checks a message before it is handled. Numbers have to be finite and of a plausible size; texts, lists and nesting have to be within limits. Message
/// handlers rely on these checks.
/// </summary>
public ref struct RecordGuard
{
    /// <summary>Largest absolute value of a number. All positions and durations are far below it.</summary>
    public const double MaxNumber = 1_000_000;

    public const int MaxText = 4096, MaxElements = 1000, MaxDepth = 8;

    ReadOnlySpan<byte> m_rest;
    bool m_isSane;
    int m_maxText, m_maxElements;

    /// <exception cref="InvalidDataException">The bytes are no record.</exception>
    public static bool IsSane(ReadOnlySpan<byte> record, int maxText = MaxText, int maxElements = MaxElements)
    {
        RecordGuard guard = new() { m_rest = record, m_isSane = true, m_maxText = maxText, m_maxElements = maxElements };
        guard.Record(1);
        return guard.m_isSane;
    }

    void Record(int depth)
    {
        for (TType type; (type = (TType)Take(1)[0]) != TType.Stop;)
        {
            Take(2);
            Value(type, depth);
        }
    }

    void Value(TType type, int depth)
    {
        // No valid message is nested this deeply, so the rest needn't be read.
        if (depth > MaxDepth)
            throw new InvalidDataException("The record is nested too deeply.");
        switch (type)
        {
            case TType.Bool or TType.Byte:
                Take(1);
                break;
            case TType.I16:
                Take(2);
                break;
            case TType.I32:
                Take(4);
                break;
            case TType.I64:
                Take(8);
                break;
            case TType.Double:
                m_isSane &= Math.Abs(BinaryPrimitives.ReadDoubleBigEndian(Take(8))) <= MaxNumber;
                break;
            case TType.String:
                Take(Count(m_maxText));
                break;
            case TType.Struct:
                Record(depth + 1);
                break;
            case TType.List or TType.Set:
                TType element = (TType)Take(1)[0];
                for (int left = Count(m_maxElements); left > 0; left--)
                    Value(element, depth + 1);
                break;
            case TType.Map:
                (TType key, TType value) = ((TType)Take(1)[0], (TType)Take(1)[0]);
                for (int left = Count(m_maxElements); left > 0; left--)
                {
                    Value(key, depth + 1);
                    Value(value, depth + 1);
                }
                break;
            default:
                throw new InvalidDataException("The record has a value of no known type.");
        }
    }

    int Count(int most)
    {
        int count = BinaryPrimitives.ReadInt32BigEndian(Take(4));
        m_isSane &= count <= most;
        return count;
    }

    ReadOnlySpan<byte> Take(int count)
    {
        if ((uint)count > (uint)m_rest.Length)
            throw new InvalidDataException("The record ends too early.");
        ReadOnlySpan<byte> taken = m_rest[..count];
        m_rest = m_rest[count..];
        return taken;
    }
}
