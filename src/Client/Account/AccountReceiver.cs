/*
 * Turns the server's messages about login, queue, logout and kick-out into account state, windows
 * and scene changes. A login answer must pass the maintenance check and then the session key
 * check; after that Keep stores its data, the key is set, and the client asks for the characters
 * or changes scene. The handlers share the account data, whose bLogin is set in Keep and cleared
 * in sa_auth_logout.
 */
using Ardo.Badges;
using Ardo.Data;
using Ardo.Items;
using Ardo.Menus;
using Ardo.Net;
using Ardo.Platform;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;
using ardo_msg_auth;
using result_code;

namespace Ardo.Account;

/// <summary>Handles the server's answers about the login, the login queue and the end of a session.</summary>
sealed class AccountReceiver : FeatureReceiver
{
    const int FRONT_SERVER_CHECKING = 3017;

    public override IEnumerable<(ResultCode_e Code, RefusalReaction Reaction)> Reactions =>
    [
        (ResultCode_e.SDK_ERROR_LOGOUT, new()
        {
            Silent = true,
            Then = () => ServiceManager.Instance.GetServiceProvider().GetAccount().LogOut(bKickedOut: false),
        }),
    ];

    /// <summary>
    /// The prefix is needed because inside Ardo.Account the bare name Account means the namespace.
    /// </summary>
    static Data.Account MyAccount => DataManager.Instance.Access<Data.Account>();

    void sa_auth_login(sa_auth_login answer)
    {
        UIManager ui = UIManager.Instance!;
        ui.hideWaitImage(UIManager.eLoadingType.UI);
        // A true result ends the handler, so ERROR_LOGIN doesn't also show its box with the same
        // text 3022.
        if (answer.Error_code == FRONT_SERVER_CHECKING && NetworkManager.Instance!.RefuseReconnect(LocalizeText.SystemTranslation(3022))) return;
        if (ERROR_LOGIN(answer.Error_code)) return;
        // Without a session key the client can't send anything, so the answer is a refusal, whatever its code says.
        if (!ChiperManager.IsKey(answer.Session_key))
        {
            if (NetworkManager.Instance!.RefuseReconnect(LocalizeText.Translation(answer.Error_code))) return;
            MsgBoxUI.Show(LocalizeText.Translation(ATTENTION), LocalizeText.Translation(answer.Error_code));
            return;
        }
        Keep(answer);
        // The key must be set before cq_lobby_characterlist below, since nothing can be sent
        // without it.
        NetworkManager.Instance!.Chiper.setKey(answer.Session_key);
        ServiceManager.Instance.GetServiceProvider().SetWorldID(answer.Worldid);
        BadgeManager.Instance.Clear();
        EnergyManager.Instance.Clear();
        ui.Close(eUI_TYPE.LoginWaiting);
        // With p_ReConnect at 2 or 3 the scene stays and just the character list is requested.
        // Otherwise the answer matters only in the Login scene: an open LoginWithChar window gets
        // its list there, and without that window the Lobby is loaded.
        if (NetworkManager.Instance.p_ReConnect is 2 or 3) NetworkManager.Instance.cq_lobby_characterlist();
        else if (SceneManager.Instance?.GetSceneType() == eSCENE_TYPE.Login)
        {
            LoginManager.Instance?.SucceededToLogin();
            if (ui.IsOpenUI(eUI_TYPE.LoginWithChar)) NetworkManager.Instance.cq_lobby_characterlist();
            else SceneManager.Instance.ChangeScene(eSCENE_TYPE.Lobby);
        }
        NativeManager.Instance.EventLog(NativeFirebase.Key.login);
    }

    /// <summary>Closes the list of characters, which can't be loaded without a login. The player can correct the password on the title screen.</summary>
    void sa_auth_login_refused(ArdoPacket packet)
    {
        // While p_ReConnect isn't 0 the window stays open. It also stays if there is no
        // NetworkManager, because null doesn't equal 0.
        if (NetworkManager.Instance?.p_ReConnect == 0) UIManager.Instance?.Close(eUI_TYPE.LoginWithChar);
    }

    /// <summary>
    /// Stores a successful answer. sa_auth_login calls it only after the key check, so a refused
    /// login doesn't overwrite the account. Missing strings become empty ones.
    /// </summary>
    static void Keep(sa_auth_login answer)
    {
        Main.Instance?.p_Milestone = answer.Version;
        // The reset comes first, so that what is open depends on this answer's milestone alone.
        ContentsOpenManager.Instance.ResetOpenMileStone();
        ContentsOpenManager.Instance.OpenContentsFromMilestone(answer.Version);
        ItemManager.Instance.TranscendMaxExp = answer.Transcend_exp_max;
        // The server sends hundredths: 25 becomes 0.25.
        ItemManager.Instance.TranscendAbility = (float)answer.Transcend_ability * 0.01f;
        Data.Account account = MyAccount;
        account.SetUserID(answer.UserId ?? "");
        account.p_UserGuid = answer.Gameuser_guid;
        account.p_Prologue_completed = answer.Prologue_completed;
        account.p_Guid2_Reconnect = answer.Guid2;
        // The key contains the id of the last connection, so each connection has its own entry,
        // and LastConnection must be set by now. The invariant culture keeps the text the same
        // under any device language.
        Secrets.Set(NetworkManager.KNOWN_GAME + account.LastConnection.strId, answer.Guid2.ToString(System.Globalization.CultureInfo.InvariantCulture));
        account.bLogin = true;
        account.platformCode = answer.Platform_code ?? "";
        account.Purchase_count = answer.Purchase_count;
        account.IsJumpingServer = answer.Is_jumping_server;
        account.IsUseJumping = answer.Jumping_flag;
        // An answer without a token leaves the stored one in place.
        if (!string.IsNullOrEmpty(answer.Refresh_token)) Secrets.Set("OrleAppleRefreshtoken", answer.Refresh_token);
    }

    void sa_auth_logout(sa_auth_logout answer)
    {
        MyAccount.bLogin = false;
        // Flag has two uses: any value but 0 sends the disconnect event, and the values of Login
        // and Intro also choose the next scene. Other values leave the scene as it is.
        if (answer.Flag != 0) EventLogManager.Send_Char_AccessDisconnect();
        NativeManager.Instance.EventLog(NativeFirebase.Key.logout, new NativeFirebase.Params(NativeFirebase.Key.quest_id, "id"));
        if (answer.Flag == (int)eSceneTrasition.Login) SceneManager.Instance?.ChangeScene(eSCENE_TYPE.Login);
        else if (answer.Flag == (int)eSceneTrasition.Intro) SceneManager.Instance?.ChangeScene(eSCENE_TYPE.Intro);
    }

    void sa_account_binding(sa_account_binding answer)
    {
        LoginManager.Instance?.OnBindAccount();
        UIManager.Instance?.Refresh(eUI_TYPE.OptionMain);
    }

    void sa_account_logout(sa_account_logout answer)
    {
        ServiceManager.Instance.GetServiceProvider().GetAccount().OnLogoutSuccess();
    }

    /// <summary>
    /// The first notice opens the waiting window and later ones update it. sa_auth_login closes it
    /// once the login succeeds.
    /// </summary>
    void sn_waiting_queue(sn_waiting_queue notice)
    {
        UIManager ui = UIManager.Instance!;
        ui.hideWaitImage(UIManager.eLoadingType.UI);
        if (ui.Get<LoginWaitingUI>(eUI_TYPE.LoginWaiting) is { } waiting) waiting.UpdateWaiting(notice.Order, notice.Expected_time, 1);
        else ui.Open<LoginWaitingUI, UIEmptyParam>(eUI_TYPE.LoginWaiting, default)?.SetWaiting(notice.Order, notice.Expected_time);
    }

    /// <summary>
    /// Writes 1 or 0 for each platform, so one that has dropped out of the list is reset, and a
    /// missing list sets all to 0. The enum names serve as preference keys, so renaming a value
    /// loses its stored setting.
    /// </summary>
    void sa_platform_info(sa_platform_info answer)
    {
        foreach (platform_type_e platform in Enum.GetValues<platform_type_e>())
            if (platform is not (platform_type_e._BEGIN or platform_type_e._END))
                Preferences.Set(platform.ToString(), answer.Platform_infos?.Contains(platform) == true ? 1 : 0);
    }

    void sn_kick_out(sn_kick_out notice)
    {
        // Disconnects before anything else and without reconnecting, whatever the type. An unknown
        // type gets text 0 below, so the connection still ends but no box appears.
        NetworkManager.Instance?.Disconnect(needReConnect: false);
        UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.UI);
        Auto.SleepModeUI.Wake();
        AccountService account = ServiceManager.Instance.GetServiceProvider().GetAccount();
        (int text, Action then) = notice.Type switch
        {
            kick_out_type.manage => (20027, App.Quit),
            kick_out_type.double_log_in => (20026, () => account.LogOut(bKickedOut: true)),
            kick_out_type.service_off => (20028, App.Quit),
            _ => (0, (Action)(() => { })),
        };
        if (text != 0) MsgBoxUI.Show(LocalizeText.Translation(ATTENTION), LocalizeText.Translation(text), then);
    }

    /// <summary>Returns whether the servers are under maintenance, and shows a message if so.</summary>
    static bool ERROR_LOGIN(int Error_Code)
    {
        switch ((ResultCode_e)Error_Code)
        {
            case ResultCode_e.FRONT_SERVER_CHECKING:
                MsgBoxUI.Show(LocalizeText.SystemTranslation(0), LocalizeText.SystemTranslation(3022));
                return true;
            // These return false without a log entry. If the answer has no session key,
            // sa_auth_login then shows the text of the code.
            case ResultCode_e.APPLE_INVALID_REQUEST or ResultCode_e.APPLE_INVALID_CLIENT or ResultCode_e.APPLE_INVALID_GRANT:
                return false;
            default:
                Service.WriteData($"receive auth login : errCode-{Error_Code}");
                return false;
        }
    }
}
