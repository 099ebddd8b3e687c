using Ardo.Net;
using Ardo.Schema;
using Ardo.Wire;

namespace Ardo.Data;

/// <summary>Passes serialised messages to the client, as if a server had sent them.</summary>
static class FakeServerMessages
{
    public static void Take(Schema.Record message) => Assert.True(
        new Receiver().runMessageHandler(new ArdoPacket((ushort)message.GetRecordType().Message!, Records.ToBytes(message))));
}
