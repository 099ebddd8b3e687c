using ardo_msg;
using result_code;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>Messages know what they are called, so nobody has to say it twice.</summary>
internal static class Asking
{
    public static void Send(this TestClient client, Record message) => client.Send(message.GetRecordType().Message!.Value, message);

    public static T Ask<T>(this TestClient client, Record request) where T : Record, new() => client.Ask<T>(request.GetRecordType().Message!.Value, request);

    public static T Expect<T>(this TestClient client) where T : Record, new() => client.Expect<T>(Enum.Parse<Id_e>(typeof(T).Name));

    /// <summary>Why the realm refuses, with the answer that would have been the right one.</summary>
    public static ResultCode_e Refused<T>(this TestClient client, Record request) where T : Record, new() =>
        client.AskRefused(request.GetRecordType().Message!.Value, request, Enum.Parse<Id_e>(typeof(T).Name));
}
