/*
 * Translates the commands of a load test into calls on the login, lobby and network managers.
 * Update finds the handler in s_handlers and stores the id it returns: with 0 the HTTP request is
 * answered at once, otherwise process_ack answers it when that response arrives. Handlers report
 * an unmet condition by throwing, and Update turns the exception into a failure that closes the
 * listener. Login has to come first, since it stores the account that the character commands build
 * on.
 */
using System.Collections.Specialized;
using System.Globalization;
using ardo_msg;
using ardo_msg_lobby;
using Ardo.Account;
using Ardo.Auto;
using Ardo.Data;
using Ardo.Lobby;
using Ardo.Net;
using character_meta;

namespace Ardo.DevTools;

// The commands, each with the id of the server's response that completes it.
public sealed partial class JmeterManager
{
    static readonly Dictionary<string, Func<NameValueCollection, Id_e>> s_handlers = new()
    {
        ["login"] = Login,
        ["add_character"] = static _ => AddCharacter(),
        ["delete_character"] = static _ => DeleteCharacter(),
        ["set_auto_quest"] = SetAutoQuest,
        ["lobby_to_zone"] = static _ => EnterZone(),
        ["zone_to_lobby"] = static _ => Do(Id_e.sa_lobby_characterlist, static manager => manager.cq_zone_to_lobby()),
        ["lobby_to_login"] = static _ => Do(0, static manager => manager.cq_auth_logout(eSceneTrasition.Login)),
        ["logout"] = static _ => Do(0, static manager => manager.cq_auth_logout(eSceneTrasition.Login)),
        ["power_overwhelming"] = static _ => BecomeMighty(),
        ["cq_dungeon_select_info"] = static _ => AskForDungeons(),
    };

    static Data.Account Account => DataManager.Instance.Access<Data.Account>();

    static Id_e Do(Id_e answer, Action<NetworkManager> run)
    {
        // Throwing here, instead of skipping the call, keeps Update from waiting for a response to
        // a request that was never sent.
        run(NetworkManager.Instance ?? throw new InvalidOperationException("there is no connection"));
        return answer;
    }

    static Id_e Login(NameValueCollection query)
    {
        string host = Parameter(query, "ipaddr");
        // A port such as 70000 overflows and "abc" has the wrong format; Update catches both
        // exceptions and fails the command.
        ushort port = ushort.Parse(Parameter(query, "port"), CultureInfo.InvariantCulture);
        (Account.LastConnection.strId, Account.LastConnection.strPassword) = (Parameter(query, "id"), Parameter(query, SECRET));
        if (LoginManager.Instance is null) throw new InvalidOperationException("the game isn't at its title");
        _ = LoginManager.LogInAt(host, port);
        // From here on preprocess_packet_quest reacts to quest packets; a person's login leaves it
        // idle.
        JmeterOnline = true;
        return Id_e.sa_lobby_characterlist;
    }

    static Id_e AddCharacter()
    {
        // An account that already has a character is answered at once, so a test can repeat the
        // command without creating more.
        if (Account.LobbyCharData.lobbyChars.Count > 0) return 0;
        LobbyManager lobby = Lobby();
        character_data[] open = [.. MetaTable.Instance.All<character_data>().Where(row => row.Open)];
        character_data row = open[App.Random.Next(open.Length)];
        lobby.CreateCharacter("@" + Account.LastConnection.strId, row.Meta_id, 1, 1, 1, lobby.EquipParts(null, row, null, 0, 0) ?? []);
        return Id_e.sa_lobby_add_character;
    }

    static Id_e DeleteCharacter()
    {
        if (Account.LobbyCharData.lobbyChars.Count < 2) return 0;
        // Deletes the highest id, whereas EnterZone starts with the lowest: of 5 and 9, 9 goes and
        // 5 plays. The check above keeps the last character from being deleted.
        Lobby().DeleteCharacter(Account.LobbyCharData.lobbyChars.Max(character => character.Db_id), delete_e.RESERVE);
        return Id_e.sa_lobby_delete_character;
    }

    static Id_e SetAutoQuest(NameValueCollection query)
    {
        // Takes "true" or "false" in any case; "1" throws a FormatException and fails the command.
        UIHide.SetAutoQuest(bool.Parse(Parameter(query, "option")));
        return 0;
    }

    static Id_e EnterZone()
    {
        ardo_msg_lobby.LobbyCharacterInfo first = Account.LobbyCharData.lobbyChars.MinBy(character => character.Db_id)
            ?? throw new InvalidOperationException("there is no character");
        Lobby().StartGame(first.Db_id, first.Meta_id, first.Name);
        return Id_e.sa_zone_loading_complete;
    }

    static Id_e BecomeMighty()
    {
        // Without a leading slash, Process sends both lines to the server as chat. No response is
        // tracked, hence the 0.
        DevCommandHandler.Process("_cheat_damage(9999999)");
        DevCommandHandler.Process("_damage(1)");
        return 0;
    }

    static LobbyManager Lobby() => LobbyManager.Instance ?? throw new InvalidOperationException("the game isn't in the lobby");
}
