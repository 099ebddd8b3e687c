using Ardo.Wire;

namespace Ardo.Net;

public class ArdoPacketTests
{
    const string SESSION_KEY = "fedcba9876543210";

    static ChiperManager Keys(string? current = null)
    {
        ChiperManager keys = new("0123456789abcdef");
        if (current is not null) Assert.True(keys.setKey(current));
        return keys;
    }

    /// <summary>Recorded packets. Reading a packet and writing it again gives the same bytes.</summary>
    [Theory]
    [InlineData(true, 102, 0, true,
        "3C000040660000001C2F8C483DA8EE548B8387E0558F247FECABD025D1755D9B0679547FE2E857B40E564ECD39EE7B27AE5F1778CA819C32F1B94502CE6C13AF480EF645134EFE4A")]
    [InlineData(true, 501, 1, false, "0C000080F501000037DD025723BA1D51453E98724E80BA64")]
    [InlineData(false, 103, 1, true,
        "400000406700000001000000E3FDC6E149974DA6A150127BAD983B27CFB804D1A9789096E4C88E582FF7F688B4550AAF039D629F27CA3BE24973E6282C8469BF06554AEFB18AB5CEC6B859A5")]
    [InlineData(false, 502, 2, false, "20000080F601000002000000955570674AD6BB3576580D6ABA0020844D720EBFFBA1C0DBBB74B5B5CD3D7FA9")]
    [InlineData(false, 113, 0, null, "1300000071000000000000000A000108DC0A5C9900C00008000300000005" + "00")]
    public void RecordedPackets(bool request, int id, uint seq, bool? defaultKey, string hex)
    {
        byte[] bytes = Convert.FromHexString(hex);
        ChiperManager keys = Keys(SESSION_KEY);
        ArdoPacket packet = request ? ArdoPacket.FromRequestBuffer(bytes, keys) : ArdoPacket.FromByteBuffer(bytes, keys);
        Assert.Equal((id, seq, defaultKey == true), (packet.p_PacketID, packet.p_PacketSeq, packet.UsesDefaultKey));
        // The body of a record starts with the type of its first field. For a record without fields it starts with the stop byte.
        Assert.InRange(packet.m_byPacketBody[0], 0, 15);
        byte[] again = request ? packet.ToByteBuffer(true, keys) : packet.ToAnswerBuffer(defaultKey is null ? null : keys, defaultKey == true);
        Assert.Equal(hex, Convert.ToHexString(again));
    }

    [Fact]
    public void AKeyThatCannotBeOneIsRefused()
    {
        ChiperManager keys = Keys(SESSION_KEY);
        byte[] before = keys.encrypt([1, 2, 3]);
        Assert.All([null, "", "short", "0123456789abcdefé"], key => Assert.False(keys.setKey(key)));
        Assert.Equal(before, keys.encrypt([1, 2, 3]));
    }

    [Fact]
    public void PacketsAreCutOutOfAnyPieces()
    {
        byte[] first = new ArdoPacket(501, [1, 2, 3]).ToAnswerBuffer(null), second = new ArdoPacket(502, new byte[70_000]).ToAnswerBuffer(null);
        byte[] stream = [.. first, .. second];
        PacketDataBuffer buffer = new();
        List<byte[]> packets = [];
        // Enough rounds to reach the end of the buffer several times.
        for (int round = 0; round < 30; round++)
            foreach (byte[] piece in stream.Chunk(5 + (round * 4_000)))
            {
                buffer.SetReceivedPacket(piece);
                while (buffer.GetPacket() is { } packet) packets.Add(packet);
            }
        Assert.Equal(60, packets.Count);
        Assert.All(packets.Chunk(2), pair => Assert.True(pair[0].SequenceEqual(first) && pair[1].SequenceEqual(second)));
    }

    [Theory]
    [InlineData(PacketDataBuffer.MAX_RECEIVE_BUFFER_SIZE - 12, false)]
    [InlineData(PacketDataBuffer.MAX_RECEIVE_BUFFER_SIZE - 11, true)]
    [InlineData(0x3FFFFFFF, true)]
    public void APacketThatCanNeverFitFailsAtOnce(uint size, bool fails)
    {
        PacketDataBuffer buffer = new();
        buffer.SetReceivedPacket([.. BitConverter.GetBytes(size), 0, 0, 0, 0, 0, 0, 0, 0]);
        if (fails) Assert.Throws<InvalidDataException>(buffer.GetPacket);
        else Assert.Null(buffer.GetPacket());
    }
}
