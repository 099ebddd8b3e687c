using Ardo.Net;
using Ardo.Schema;
using Ardo.Wire;

namespace Ardo.Data;

/// <summary>Hands the game what a server would send, as bytes.</summary>
static class FakeServerMessages
{
    public static void Take(Schema.Record message) => Assert.True(
        new Receiver().runMessageHandler(new ArdoPacket((ushort)message.GetRecordType().Message!, Records.ToBytes(message))));
}
