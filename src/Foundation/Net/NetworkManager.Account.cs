/*
 * Fills in and sends the requests that take a player from login through the character list into a
 * zone, and out again at logout. A request that has to block the player's input registers its
 * answers with WaitFor and only then goes to Send; receivers handle the answers. Connect must have
 * succeeded before. ReConnect chooses between cq_reconnect and cq_auth_login, and afterwards Send
 * lets only the messages in s_Introductions through until cq_zone_enter has gone out.
 */
using Ardo.Assets;
using Ardo.Data;
using Ardo.Ui;
using Ardo.Wire;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_auth;
using ardo_msg_define;
using ardo_msg_lobby;

namespace Ardo.Net;

// Requests for account, lobby and zone entry that need more than filling in a message.
public sealed partial class NetworkManager
{
    static readonly eUI_TYPE[] s_MatchingWindows = [eUI_TYPE.RequestMsgBox, eUI_TYPE.DungeonMatching, eUI_TYPE.FieldPvpRequest, eUI_TYPE.FieldPvpInfo];

    /// <summary>
    /// Start of the key in Secrets, followed by the account's strId, so each account has its own
    /// entry. The space at the end belongs to the key: with a different prefix, stored entries
    /// aren't found.
    /// </summary>
    public const string KNOWN_GAME = "KnownGame ";

    /// <summary>The LoginType in the version file of a promotion build.</summary>
    public const int PROMOTION = 3;

    /// <summary>
    /// Also used by ReLogin and reconnection modes 2 and 3, without new input from the player, so
    /// LastConnection must already hold the credentials.
    /// </summary>
    public void cq_auth_login()
    {
        // A notice about the waiting queue ends the wait too; otherwise a player in the queue
        // would run into the timeout, which forces another attempt during a reconnection.
        WaitFor(Id_e.sa_auth_login, Id_e.sn_waiting_queue);
        Data.Account account = DataManager.Instance.Access<Data.Account>();
        ConnectionInfo connection = account.LastConnection;
        cq_auth_login message = new()
        {
            // Identifies an installation that has logged in to this account before, so that the server can tell it from others who guess passwords.
            Guid2 = long.TryParse(Secrets.Get(KNOWN_GAME + connection.strId), out long known) ? known : account.p_Guid2_Reconnect,
            Grant_type = grant_type_e.AUTHORIZATION,
            UserId = connection.strId,
            Passwd = connection.strPassword,
            Platform_type = platform_type_e.DEV,
            Client_base_info = new ConnClientBaseInfo
            {
                Countrycode = account.m_strCountryCode,
                Languagecode = account.m_strLanguageCode,
                Device_model = StatsInfo.DeviceModel,
                Os_type = StatsInfo.os,
                Market_type = market_type_e.MARKET_TEST,
            },
        };
        if (connection.LoginType != eLoginType.None)
        {
            message.Platform_type = platform_type_e.TARVEL;
            message.SvcID = connection.strNServiceID;
            message.Auth_token = connection.strKvToken;
            message.Auth_code = connection.strKvaCode;
        }
        // Must come after the block above because it overrides either platform. The tokens set
        // there stay in the message. Without version data, the comparison with null is false and
        // the platform remains.
        if (ABFactoryVersionData.LoadVersionJson()?.LoginType == PROMOTION) message.Platform_type = platform_type_e.PROMOTION;
        Send(Id_e.cq_auth_login, message);
    }

    /// <summary>Asks the server to resume the session of a broken connection. Does nothing unless the client is reconnecting.</summary>
    public void cq_reconnect()
    {
        if (p_ReConnect == 0) return;
        WaitFor(Id_e.sa_reconnect);
        Data.Account account = DataManager.Instance.Access<Data.Account>();
        Send(Id_e.cq_reconnect, new cq_reconnect
        {
            Gameuser_guid = account.p_UserGuid,
            Passwd = account.LastConnection.strPassword,
            Guid2 = account.p_Guid2_Reconnect,
        });
    }

    /// <summary>
    /// The number of the enum member goes to the server as Flag, so renumbering eSceneTrasition
    /// changes the message.
    /// </summary>
    public void cq_auth_logout(eSceneTrasition eType)
    {
        WaitFor(Id_e.sa_auth_logout);
        Send(Id_e.cq_auth_logout, new cq_auth_logout { Flag = (int)eType });
    }

    /// <summary>Answers the server's time query. Runs on the thread that received the query.</summary>
    public void ca_server_time_sync(ArdoPacket receive_packet) => Send(Id_e.ca_server_time_sync, new ca_server_time_sync
    {
        Seq_num = receive_packet.ToArdoPacket<sq_server_time_sync>().Seq_num,
        Client_time = ServerTime.ClientInterval,
    });

    /// <summary>Asks the server to create a character. Does nothing while an earlier request is still waiting for its answer.</summary>
    public void cq_lobby_add_character(
        string name, int meta_id, ardo_define.JobType_e jobType, int hairColorIndex, int eyeColorIndex, int skinColorIndex, List<int> default_equip_items)
    {
        // Has to precede WaitFor, or the request would be stopped by its own wait. It asks about
        // UI waits in general, not this answer, so others block it too.
        if (UIManager.Instance?.IsWaitingFor(UIManager.eLoadingType.UI) == true) return;
        WaitFor(Id_e.sa_lobby_add_character);
        // The reward is capped, not rejected: a score of 500 with a maximum of 300 sends 300. The
        // colour indices must fit in a short.
        Send(Id_e.cq_lobby_add_character, new cq_lobby_add_character
        {
            AddCharacterInfo = new AddCharacter
            {
                Name = name,
                Meta_id = meta_id,
                JobType = jobType,
                HairColorIndex = (short)hairColorIndex,
                EyeColorIndex = (short)eyeColorIndex,
                SkinColorIndex = (short)skinColorIndex,
                Default_equip_items = default_equip_items,
            },
            Mini_game_reward_gold = Math.Min(Preferences.GetInt("PM_SCORE"), ConfigManager.Instance.config.mini_game_reward_gold_max),
        });
    }

    public void cq_lobby_delete_character(long character_db_id, delete_e type)
    {
        if (UIManager.Instance?.IsWaitingFor(UIManager.eLoadingType.UI) == true) return;
        WaitFor(Id_e.sa_lobby_delete_character);
        Send(Id_e.cq_lobby_delete_character, new cq_lobby_delete_character { Character_db_id = character_db_id, Type = type });
    }

    public void cq_zone_enter(long character_db_id, int zone_meta_id, long zonechannel_id)
    {
        WaitFor(Id_e.sa_zone_enter);
        sendAllMatchingCancel();
        // Runs before Send marks the client as known. During a reconnection, requests that a
        // manager makes here are therefore still held back unless they are in s_Introductions.
        foreach (IZoneEntry manager in Managers.All<IZoneEntry>()) manager.OnZoneEnter();
        Send(Id_e.cq_zone_enter, new cq_zone_enter { Character_db_id = character_db_id, Zone_meta_id = zone_meta_id, Zonechannel_id = zonechannel_id });
    }

    public void cq_zone_loading_complete()
    {
        UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.UI);
        Send(Id_e.cq_zone_loading_complete, new cq_zone_loading_complete { Dungeon_reward_double = DataManager.Instance.Access<Dungeon>().UseTicket });
        // Comes after Send so that requests made by the managers here follow the loading message.
        foreach (IZoneEntry manager in Managers.All<IZoneEntry>()) manager.OnZoneLoaded();
    }

    /// <summary>
    /// Sends nothing itself, but only closes the matching windows, so that none stays open across a
    /// zone change.
    /// </summary>
    public void sendAllMatchingCancel()
    {
        foreach (eUI_TYPE window in s_MatchingWindows) UIManager.Instance?.Close(window);
    }
}
