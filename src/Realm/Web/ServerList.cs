using System.Text.Json.Nodes;
using System.Web;
using Ardo.Realm.Accounts;
using Ardo.Realm.Net;

namespace Ardo.Realm.Web;

/// <summary>The list from which players choose their server, with the characters that an account has there.</summary>
public sealed class ServerList(RealmSettings settings, GameServer game)
{
    private const int Sequence = 1;

    public string ToJson(string query)
    {
        string? id = HttpUtility.ParseQueryString(query)["pid"];
        int characters = 0, online = 0;
        game.Do(() =>
        {
            Account? account = id is null ? null : game.Accounts.Find(id);
            characters = account?.Characters.Count ?? 0;
            online = game.Logins.Online;
        });
        JsonObject list = new()
        {
            ["server_list"] = new JsonArray(new JsonObject
            {
                ["ServerSeq"] = Sequence,
                ["ServerName"] = settings.ServerName,
                ["GroupName"] = settings.ServerName,
                ["ServerPublicIP"] = "127.0.0.1",
                ["ServerPort"] = game.Port,
                // Always recommended, as players see these first; the traffic light shows how full it is, or that it is closed.
                ["ServerType"] = "R",
                ["Traffic"] = settings.Maintenance ? "C" : online * 3 < settings.MaxPlayers ? "L" : online < settings.MaxPlayers ? "M" : "H",
                ["PcCreate"] = "Y",
            }),
            ["server_pc"] = new JsonArray(new JsonObject { ["ServerSeq"] = Sequence, ["PcCount"] = characters }),
        };
        return list.ToJsonString();
    }
}
