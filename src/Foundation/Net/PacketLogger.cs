using Ardo.Schema;
using Ardo.Wire;
using ardo_msg;
using result_code;
using Thrift;

namespace Ardo.DevTools;

/// <summary>Keeps the latest sent and received packets for developers, who can search them by message name and by any number in them.</summary>
public sealed class PacketLogger
{
    /// <summary>The field in which the values of a unit are packed as 32-bit numbers.</summary>
    const string UNIT_VALUES = "sync_var_values";

    static readonly Lazy<Dictionary<Id_e, RecordType>> s_types = new(static () =>
        Records.Names.Select(Records.Find).OfType<RecordType>().Where(type => type.Message is not null).ToDictionary(type => type.Message!.Value));

    readonly LinkedList<LogInfo> m_logs = new();

    int m_nSequence = 1;

    public enum ePACKET_TYPE
    {
        None = 0,
        Send = 1,
        Receive = 2,
    }

    public int Capacity { get; private set; } = 50000;

    public int SendPacketCount { get; private set; }

    public int ReceivePacketCount { get; private set; }

    public long SendPacketSize { get; private set; }

    public long ReceivePacketSize { get; private set; }

    /// <summary>When the client last connected to the server, in local time.</summary>
    public DateTime ConnectedTime { get; private set; }

    /// <summary>Shows only messages whose name contains this text.</summary>
    public string Filter { get; set; } = "";

    /// <summary>Shows only messages that contain this number in any field; below 1 shows all.</summary>
    public int FilterValue { get; set; }

    public HashSet<Id_e> IgnorePackets { get; } = [];

    /// <summary>The logged packets that pass the filters, oldest first.</summary>
    public IEnumerable<LogInfo> Logs => m_logs.Where(IsShown);

    /// <summary>The logged packets that pass the filters, newest first. Evaluated lazily, so taking the first few is cheap.</summary>
    public IEnumerable<LogInfo> Newest
    {
        get
        {
            for (LinkedListNode<LogInfo>? node = m_logs.Last; node is not null; node = node.Previous)
                if (IsShown(node.Value)) yield return node.Value;
        }
    }

    public Signal<LogInfo> Inserted { get; } = new();

    public void Insert(ePACKET_TYPE type, Id_e id, object packet, ResultCode_e code, int size)
    {
        LogInfo info = new(m_nSequence++, Clock.Now, type, id, packet, code);
        m_logs.AddLast(info);
        Trim();
        if (type == ePACKET_TYPE.Send) (SendPacketCount, SendPacketSize) = (SendPacketCount + 1, SendPacketSize + size);
        else if (type == ePACKET_TYPE.Receive) (ReceivePacketCount, ReceivePacketSize) = (ReceivePacketCount + 1, ReceivePacketSize + size);
        Inserted.Invoke(info);
    }

    public void Connected() => ConnectedTime = Clock.Now;

    /// <summary>Empties the log; the packet counts and sizes are kept.</summary>
    public void Clear()
    {
        m_logs.Clear();
        m_nSequence = 1;
    }

    public void SetCapacity(int capacity)
    {
        Capacity = Math.Max(0, capacity);
        Trim();
    }

    static bool Holds(object? value, int wanted) => value switch
    {
        int number => number == wanted,
        short number => number == wanted,
        long number => (int)number == wanted,
        string or Enum or null => false,
        System.Collections.IDictionary map => map.Keys.Cast<object>().Concat(map.Values.Cast<object>()).Any(entry => Holds(entry, wanted)),
        System.Collections.IEnumerable list => list.Cast<object>().Any(entry => IsEntry(entry, wanted)),
        Record record => record.GetRecordType().Fields.Index().Any(field => record.GetField(field.Index) is var held
            && (held is byte[] bytes && field.Item.Name == UNIT_VALUES ? HoldsWord(bytes, wanted) : Holds(held, wanted))),
        _ => false,
    };

    /// <summary>Whether a list entry equals the number. Texts, booleans and bytes are compared only in lists.</summary>
    static bool IsEntry(object entry, int wanted) => entry switch
    {
        string text => int.TryParse(text, out int number) && number == wanted,
        bool flag => (flag ? 1 : 0) == wanted,
        byte number => number == wanted,
        sbyte number => number == wanted,
        _ => Holds(entry, wanted),
    };

    /// <summary>Whether a byte array of packed 32-bit integers contains the number.</summary>
    static bool HoldsWord(byte[] bytes, int wanted)
    {
        for (int i = 0; i + 4 <= bytes.Length; i += 4)
            if (BitConverter.ToInt32(bytes, i) == wanted) return true;
        return false;
    }

    void Trim()
    {
        while (m_logs.Count > Capacity) m_logs.RemoveFirst();
    }

    bool IsShown(LogInfo info) =>
        !IgnorePackets.Contains(info.nPacketId) && $"{info.nPacketId}".Contains(Filter, StringComparison.Ordinal)
            && (FilterValue < 1 || (info.nPacketId is not (Id_e.sq_server_time_sync or Id_e.ca_server_time_sync) && Holds(Read(info), FilterValue)));

    /// <summary>Returns the message of a logged packet; null if it can't be parsed. Received packets are parsed only here, when they are searched.</summary>
    static object? Read(LogInfo info)
    {
        if (info.packet is not ArdoPacket received) return info.packet;
        if (!s_types.Value.TryGetValue(info.nPacketId, out RecordType? type)) return null;
        try
        {
            return Records.Read(received.m_byPacketBody, type.Create());
        }
        catch (TException)
        {
            return null;
        }
    }

    /// <summary>A logged packet; a received one is stored unparsed.</summary>
    public readonly record struct LogInfo(int nSeq, DateTime time, ePACKET_TYPE ePacketType, Id_e nPacketId, object packet, ResultCode_e eResultCode);
}
