using System.Text.Json.Nodes;

namespace Ardo.Realm.Web;

/// <summary>The list from which players choose a server. Anybody can read it, so it contains no account data.</summary>
public sealed class ServerList(RealmSettings settings, GameServer game)
{
    const int Sequence = 1;

    public string ToJson()
    {
        int online = game.Read(() => game.Logins.Online);
        JsonObject list = new()
        {
            ["server_list"] = new JsonArray(new JsonObject
            {
                ["ServerSeq"] = Sequence,
                ["ServerName"] = settings.ServerName,
                ["GroupName"] = settings.ServerName,
                ["ServerPublicIP"] = "127.0.0.1",
                ["ServerPort"] = game.Port,
                // ServerType is always R (recommended), since clients list such servers first. Traffic is the load: L, M or H for low to high, or C if the
                // server is closed.
                ["ServerType"] = "R",
                ["Traffic"] = settings.Maintenance ? "C" : online * 3 < settings.MaxPlayers ? "L" : online < settings.MaxPlayers ? "M" : "H",
                ["PcCreate"] = "Y",
            }),
            ["server_pc"] = new JsonArray(),
        };
        return list.ToJsonString();
    }
}
