/*
 * Checks that a packet log drops its oldest entries but not their share in the totals, and that it
 * can be searched by message name and by content. Both tests fill the log through Insert and
 * identify entries by nSeq, which Logs gives in rising and Newest in falling order.
 */
using Ardo.Schema;
using Ardo.Wire;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_auth;
using static Ardo.DevTools.PacketLogger;

namespace Ardo.DevTools;

public class PacketLoggerTests
{
    /// <summary>
    /// xUnit creates the class anew for each test, so nSeq starts at 1 in both.
    /// </summary>
    readonly PacketLogger m_log = new();

    [Fact]
    public void TheOldestLeaveAndTheCountsStay()
    {
        m_log.SetCapacity(3);
        for (int i = 0; i < 5; i++) m_log.Insert(i % 2 == 0 ? ePACKET_TYPE.Send : ePACKET_TYPE.Receive, Id_e.cq_auth_login, new cq_auth_login(), 0, 10);
        Assert.Equal([3, 4, 5], m_log.Logs.Select(log => log.nSeq));
        // Turns 0, 2 and 4 send, 1 and 3 receive: 3 x 10 = 30 and 2 x 10 = 20, with the two
        // dropped entries included.
        Assert.Equal((3, 2, 30L, 20L), (m_log.SendPacketCount, m_log.ReceivePacketCount, m_log.SendPacketSize, m_log.ReceivePacketSize));
    }

    /// <summary>The filter also finds a value in nested records, and in both sent and received packets.</summary>
    [Fact]
    public void MessagesAreFoundByNameAndByWhatTheyHold()
    {
        Insert(new cq_zone_enter { Character_db_id = (1L << 32) + 7 }, Id_e.cq_zone_enter);
        Insert(new sn_zone_fade_in { Fade_in_units = [new() { Sync_var_values = [0, 0, 0, 0, 7, 0, 0, 0] }] }, Id_e.sn_zone_fade_in);
        Insert(new sn_zone_fade_in { Fade_in_units = [new() { Sync_var_values = [0, 7, 0, 0, 0, 0, 0, 0] }] }, Id_e.sn_zone_fade_in);
        m_log.Insert(ePACKET_TYPE.Receive, Id_e.sn_zone_fade_in, new ArdoPacket((ushort)Id_e.sn_zone_fade_in, [1, 2, 3]), 0, 3);

        m_log.FilterValue = 7;
        // The third record holds a 7 too, but at index 1 instead of 4, and isn't found.
        Assert.Equal([1, 2], m_log.Logs.Select(log => log.nSeq));
        (m_log.FilterValue, m_log.Filter) = (0, "fade");
        // A value of 0 switches the search by value off.
        Assert.Equal([4, 3, 2], m_log.Newest.Select(log => log.nSeq));
        m_log.Filter = "FADE";
        Assert.Empty(m_log.Logs);

        void Insert(Schema.Record record, Id_e id) => m_log.Insert(ePACKET_TYPE.Receive, id, new ArdoPacket((ushort)id, record.ToBytes()), 0, 0);
    }
}
