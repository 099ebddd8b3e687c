using System.Text;
using System.Text.Json;

namespace Ardo.Data;

// Finds the selected server again after its address may have changed.
public sealed partial class Account
{
    const float PORTAL_SECONDS = 3;

    /// <summary>Asks the portal for the current address of the selected server, without a message to the player. Null if it can't be found.</summary>
    public async Task<ServerInfo?> FindServerAgain()
    {
        if (LastConnection.ConnectServerInfo is not { } chosen) return null;
        if (LaunchSettings.FindRealm is { } find) await Task.Run(find);
        using CancellationTokenSource limit = new(TimeSpan.FromSeconds(PORTAL_SECONDS));
        WebAnswer answer = await Web.Get(LaunchSettings.Server != "" ? LaunchSettings.Server + "portal" : GetPortalServerUrl(ServerType, isReview: false),
            cancel: limit.Token);
        if (answer is not { Error: null, Bytes: { } bytes }) return null;
        try
        {
            if (Json.Read<AccessInfo>(Encoding.UTF8.GetString(bytes))?.server_list?.Find(server => server?.ServerSeq == chosen.ServerSeq) is not { } found)
                return null;
            (chosen.ServerPublicIP, chosen.ServerPort) = (found.ServerPublicIP, found.ServerPort);
            return chosen;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
