/*
 * Decides what happens when the server refuses a request. excutePacketError first gives a method
 * named after the packet its chance, and then takes one way: a method named after the result code,
 * an entry of s_Reactions, the end of a reconnection, or ErrorMsg. React carries out a table entry
 * and may call ErrorMsg itself, which takes the kind of display from the string data. Cases that
 * depend on the scene or the connection, such as DB_ERROR, are methods further down. ERROR_LOGIN
 * stands apart and judges a bare error number from a login answer.
 */
using System.Collections.Frozen;
using Ardo.Account;
using Ardo.Data;
using Ardo.Menus;
using Ardo.Ui;
using Ardo.Wire;
using ardo_msg;
using result_code;
using string_meta;

namespace Ardo.Net;

public sealed partial class Receiver
{
    /// <summary>
    /// Text ids for the titles of the message boxes.
    /// </summary>
    const int ATTENTION = 50057, NOTICE = 20106;

    /// <summary>
    /// Must stay above s_Reactions: static fields are initialized in the order of the text, and the
    /// table below copies this reference. Declared after it, the array would still be null there,
    /// and the loop in React would fail.
    /// </summary>
    static readonly eUI_TYPE[] s_PetWindows = [eUI_TYPE.MatingPet, eUI_TYPE.PlayPetRequest, eUI_TYPE.PlayPetResponse];

    /// <summary>Answers without which a reconnection leads nowhere.</summary>
    static readonly FrozenSet<Id_e> s_WayBack = new[] { Id_e.sa_auth_login, Id_e.sa_reconnect, Id_e.sa_lobby_characterlist, Id_e.sa_zone_enter }.ToFrozenSet();

    /// <summary>The refusals that get more, or less, than the message of their code.</summary>
    static readonly FrozenDictionary<ResultCode_e, Reaction> s_Reactions = new Dictionary<ResultCode_e, Reaction>
    {
        [ResultCode_e.QUEST_GUILDQUEST_NOT_FOUND] = new() { Silent = true, Hide = true, Then = () => MessageSender.Instance.GuildQuestNotFound() },
        [ResultCode_e.GUILD_PERMISSION] = new() { OnlyWith = eUI_TYPE.GuildInfo },
        [ResultCode_e.GUILD_APPLY_ALREADY] = new() { Then = () => MessageSender.Instance.GuildPageRefresh() },
        [ResultCode_e.GUILD_APPLY_OTHER_GUILD] = new() { Silent = true, Hide = true, Then = () => MessageSender.Instance.GuildJoinState() },
        [ResultCode_e.STORE_CANNOT_BUY] = new()
        {
            Silent = true,
            Hide = true,
            Then = () => Feedback(UIManager.Instance?.IsOpenUI(eUI_TYPE.GuildInfo) == true ? 900982245 : 2009),
        },
        [ResultCode_e.FIELD_PVP_UNIT_IS_NOT_FOUND] = new() { Close = [eUI_TYPE.FieldPvpRequest] },
        [ResultCode_e.FIELD_PVP_REJECT] = new() { Close = [eUI_TYPE.FieldPvpRequest] },
        [ResultCode_e.FIELD_PVP_ASK_CANCEL] = new() { Close = [eUI_TYPE.FieldPvpRequest] },
        [ResultCode_e.FIELD_PVP_ASK_DISTANCE] = new() { Close = [eUI_TYPE.FieldPvpRequest] },
        [ResultCode_e.FIELD_PVP_OPTION_DENY] = new() { Close = [eUI_TYPE.FieldPvpRequest] },
        [ResultCode_e.FIELD_PVP_NOT_USE] = new() { Close = [eUI_TYPE.FieldPvpRequest] },
        [ResultCode_e.AUCTION_OWN_ITEM] = new() { Silent = true, Hide = true },
        [ResultCode_e.AUCTION_PRICE_MIN] = new() { Silent = true },
        [ResultCode_e.AUCTION_PRICE_MAX] = new() { Silent = true },
        [ResultCode_e.AUCTION_BUY_ALEADY] = new() { Silent = true, Hide = true },
        [ResultCode_e.ZONE_NOT_EVENT_PK_ZONE] = new()
        {
            Silent = true,
            Hide = true,
            Then = () =>
            {
                // The text comes first, and then an empty list replaces whoever was wanted.
                Feedback((int)ResultCode_e.ZONE_NOT_EVENT_PK_ZONE);
                MessageSender.Instance.FieldPVPWantedList([]);
            },
        },
        [ResultCode_e.ZONE_REVIVAL_ALREADY_ANOTHER] = Line(ResultCode_e.ZONE_REVIVAL_ALREADY_ANOTHER),
        // Draughts are also drunk by themselves, in the middle of a fight.
        [ResultCode_e.ITEM_USE] = Line(ResultCode_e.ITEM_USE),
        [ResultCode_e.ITEM_USE_INFO_NOT_FOUND] = Line(ResultCode_e.ITEM_USE_INFO_NOT_FOUND),
        [ResultCode_e.CANT_USE_IN_FIELDPVP] = Line(ResultCode_e.CANT_USE_IN_FIELDPVP),
        [ResultCode_e.ITEM_USE_LIMIT_LEVEL] = Line(ResultCode_e.ITEM_USE_LIMIT_LEVEL),
        [ResultCode_e.ITEM_USE_MAX_HP] = new()
        {
            Silent = true,
            Hide = true,
            Then = () =>
            {
                Feedback((int)ResultCode_e.ITEM_USE_MAX_HP);
                Ardo.Items.ItemManager.KeepPotion();
            },
        },
        [ResultCode_e.ITEM_USE_RANDOMBOX_FULL_INVENTORY] = new()
        {
            Silent = true,
            Hide = true,
            Then = () =>
            {
                // Uses a text of its own instead of the one that belongs to the code.
                Feedback(4049);
                MessageSender.Instance.InventoryFull();
            },
        },
        [ResultCode_e.PET_MATING_ERROR] = new() { Close = s_PetWindows },
        [ResultCode_e.PET_MATING_OPTION_DENY] = new() { Close = s_PetWindows },
        [ResultCode_e.PET_MATING_RESULT_PETBABY_META_ID] = new() { Close = s_PetWindows },
        [ResultCode_e.PET_INTERACTION_ALREADY] = new() { Close = s_PetWindows },
        [ResultCode_e.PET_PLAY_ERROR] = new() { Close = s_PetWindows },
        [ResultCode_e.PET_PLAY_OPTION_DENY] = new() { Close = s_PetWindows },
        [ResultCode_e.PET_PLAY_PET_BUFF_REMAIN] = new() { Close = s_PetWindows },
        [ResultCode_e.PET_PLAY_PET_BUFF_LIST] = new() { Close = s_PetWindows },
        [ResultCode_e.PET_INTERACTION_ALREADY_MATING] = new() { Close = s_PetWindows },
        [ResultCode_e.PET_INTERACTION_ALREADY_PLAY] = new() { Close = s_PetWindows },
        [ResultCode_e.MINIGAME_RACING_NOT_WITHIN] = new() { Silent = true },
        [ResultCode_e.SDK_ERROR_LOGOUT] = new() { Silent = true,
            Then = () => ServiceManager.Instance.GetServiceProvider().GetAccount().LogOut(bKickedOut: false) },
    }.ToFrozenDictionary();

    /// <summary>Reacts to a refusal: as its own method does, as the table says, or with the message of its code.</summary>
    public void excutePacketError(ArdoPacket packet)
    {
        // The name is built from the packet id, so sa_auction_buy asks for a method
        // sa_auction_buy_refused. It doesn't end the handling: the reaction to the code follows in
        // any case.
        ResultCode_e code = (ResultCode_e)packet.p_ResultCode;
        // Some features have to take something back, whatever the reason.
        MethodOf($"{(Id_e)packet.p_PacketID}_refused")?.Invoke(packet);
        // The first match wins, so a table entry has no effect for a code that has a method. The
        // methods are found by name and must be called exactly like their code. RefuseReconnect is
        // only tried for the packets in s_WayBack; when it returns true it has dealt with the
        // refusal, and no message follows.
        if (MethodOf(NameOf(code, (Id_e)packet.p_PacketID)) is { } handler) handler(packet);
        else if (s_Reactions.TryGetValue(code, out Reaction? reaction)) React(packet, reaction);
        else if (!s_WayBack.Contains((Id_e)packet.p_PacketID)
            || NetworkManager.Instance?.RefuseReconnect(LocalizeText.Translation(packet.p_ResultCode)) != true)
            ErrorMsg(packet);
    }

    /// <summary>Shows the message of a refusal in the way that its code asks for.</summary>
    public void ErrorMsg(ArdoPacket packet, Action? onAction = null)
    {
        ResultCode_e code = (ResultCode_e)packet.p_ResultCode;
        // Everything that waits for the answer is cleared before the message is chosen, so that no
        // wait image or login window remains over it.
        UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.UI, forced: true);
        MessageSender.Instance.GuideCloseWithError("Exit the guide with message error.");
        Debug.LogWarning(code);
        if (code is ResultCode_e.DUNGEON_NOT_ENOUGH_ENERGY or ResultCode_e.MAKING_NEED_ENERGY)
            ServiceManager.Instance.GetServiceProvider().GetAnalytics().ShowContents(eEventTrackerType.Tapjoy, "Not Enough FTG");
        UIManager.Instance?.Close(eUI_TYPE.LoginWaiting);
        string title = LocalizeText.Translation(ATTENTION), message = LocalizeText.Translation(packet.p_ResultCode);
        // The result code doubles as the text id, and the string data says how to show it. A kind
        // without a case shows nothing, and only the warning in the log remains.
        switch (StringManager.Instance.GetErrorType(packet.p_ResultCode))
        {
            case ErrorHandling_e.ShowPopupMsg:
                // The only case that runs onAction; the others ignore what the caller passed.
                MsgBoxUI.Show(title, message, onAction);
                break;
            case ErrorHandling_e.SimpleMsg:
                InGameNoticeUI.ShowFeedbackMessage(message);
                break;
            case ErrorHandling_e.BackToLogin:
                // The connection is given up before the box appears, not when it is confirmed, and
                // without a new attempt that could bring the player back behind the box.
                NetworkManager.Instance?.Disconnect(needReConnect: false);
                MsgBoxUI.Show(title, message, BackToLogin);
                break;
            case ErrorHandling_e.Quit:
                // Cuts the connection in the same way, but confirming the box ends the program.
                NetworkManager.Instance?.Disconnect(needReConnect: false);
                MsgBoxUI.Show(title, message, App.Quit);
                break;
        }
    }

    /// <summary>Looks at the error inside a login answer; true when the login must stop.</summary>
    public static bool ERROR_LOGIN(int Error_Code)
    {
        // Only the server check stops the login. The three Apple codes let it go on in silence,
        // and any other number does so too but leaves a line in the log.
        switch ((ResultCode_e)Error_Code)
        {
            case ResultCode_e.FRONT_SERVER_CHECKING:
                MsgBoxUI.Show(LocalizeText.SystemTranslation(0), LocalizeText.SystemTranslation(3022));
                return true;
            case ResultCode_e.APPLE_INVALID_REQUEST or ResultCode_e.APPLE_INVALID_CLIENT or ResultCode_e.APPLE_INVALID_GRANT:
                return false;
            default:
                WriteData($"receive auth login : errCode-{Error_Code}");
                return false;
        }
    }

    static void WriteData(string strData) => Service.WriteData(strData);

    /// <summary>One value has two names, and only a buyer's answer means the second.</summary>
    static string NameOf(ResultCode_e code, Id_e message) =>
        code == ResultCode_e.AUCTION_BUY_SLOT_MAX && message == Id_e.sa_auction_buy ? nameof(ResultCode_e.AUCTION_BUY_SLOT_MAX) : code.ToString();

    static void BackToLogin()
    {
        // With a connection the server is told of the logout, and the change to the login scene is
        // handed along; without one the scene is changed directly.
        if (NetworkManager.Instance is { IsConnected: true } manager) manager.cq_auth_logout(eSceneTrasition.Login);
        else SceneManager.Instance?.ChangeScene(eSCENE_TYPE.Login);
    }

    /// <summary>Says it at the edge of the screen; a box would stand in the way.</summary>
    static Reaction Line(ResultCode_e code) => new() { Silent = true, Hide = true, Then = () => Feedback((int)code) };

    /// <summary>
    /// Takes a text id. Result codes are text ids as well, which is why callers can cast them.
    /// </summary>
    static void Feedback(int text) => InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(text));

    void React(ArdoPacket packet, Reaction reaction)
    {
        // _BEGIN means that no window is required. Otherwise a closed window ends the whole
        // reaction: GUILD_PERMISSION without GuildInfo gives no message and closes nothing.
        if (reaction.OnlyWith != eUI_TYPE._BEGIN && UIManager.Instance?.IsOpenUI(reaction.OnlyWith) != true) return;
        // Matters for silent entries above all, because ErrorMsg, which they skip, hides the wait
        // image by itself.
        if (reaction.Hide) UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.UI);
        foreach (eUI_TYPE window in reaction.Close) UIManager.Instance?.Close(window);
        if (!reaction.Silent) ErrorMsg(packet);
        // Comes last, so it finds the windows closed and the message already shown.
        // GUILD_APPLY_ALREADY, for example, shows its text and then refreshes the guild page.
        reaction.Then?.Invoke();
    }

    /// <summary>A random growth that failed is an answer like any other.</summary>
    void TRANSCEND_RANDOM(ArdoPacket packet) => runMessageHandler(packet);

    /// <summary>The server doesn't know the session any more.</summary>
    void RECONNECT(ArdoPacket packet)
    {
        if (NetworkManager.Instance is not { } manager) return;
        // While this window is open the attempt is ended for good: disconnect, close, explain, and
        // report the reconnection as complete. In all other cases a new login is started.
        if (UIManager.Instance?.IsOpenUI(eUI_TYPE.LoginWithChar) == true)
        {
            manager.Disconnect(needReConnect: false);
            UIManager.Instance.Close(eUI_TYPE.LoginWithChar);
            MsgBoxUI.Show(LocalizeText.Translation(NOTICE), LocalizeText.SystemTranslation(25));
            manager.OnReconnectComplete();
            return;
        }
        manager.ReLogin(RELOGIN_SECONDS);
        // Set after ReLogin, so this value stands when the method ends. sa_zone_character_info2
        // completes a reconnection only at 1.
        manager.p_ReConnect = 3;
    }

    /// <summary>
    /// The server can't save anything. Whoever is between two places then has only the title to go to; whoever plays reads it at the edge of the
    /// screen, for he may be in the middle of a fight.
    /// </summary>
    void DB_ERROR(ArdoPacket packet)
    {
        // The packets of the way back get their chance first. When RefuseReconnect returns false
        // or there is no manager, the handling goes on below.
        if (s_WayBack.Contains((Id_e)packet.p_PacketID) && NetworkManager.Instance?.RefuseReconnect(LocalizeText.Translation(packet.p_ResultCode)) == true)
            return;
        // In the game any packet but sa_zone_enter gives a line at the edge. A failed
        // sa_zone_enter gives the full message with BackToLogin as its action, and outside the
        // game the message comes without an action.
        bool plays = SceneNow == eSCENE_TYPE.InGame;
        if (plays && packet.p_PacketID != (int)Id_e.sa_zone_enter) React(packet, Line(ResultCode_e.DB_ERROR));
        else ErrorMsg(packet, plays ? BackToLogin : null);
    }

    /// <summary>What the player has found waits until there is room for it.</summary>
    void ITEM_FULL_NOT_PROGRESS(ArdoPacket packet)
    {
        // During loading the notice is dropped, so no box opens over the loading screen.
        if (UIManager.Instance is not { } windows || windows.IsOpenUI(eUI_TYPE.Loading)) return;
        windows.hideWaitImage(UIManager.eLoadingType.UI);
        // The same offer that MenuOpen makes when a full bag keeps a content closed.
        MenuManager.OfferInventory();
    }

    void FRONT_DOUBLE_LOGIN_AUTH(ArdoPacket packet)
    {
        // Only a zone that is still loading is stopped; if no loader is found or it has finished,
        // the new login starts at once.
        if (Managers.Find("GameManager") is IZoneLoader { IsLoaded: false } loader) loader.LoadingStop();
        NetworkManager.Instance?.ReLogin(RELOGIN_SECONDS);
    }

    /// <summary>
    /// The delay given to ReLogin by RECONNECT and FRONT_DOUBLE_LOGIN_AUTH alike.
    /// </summary>
    const float RELOGIN_SECONDS = 3;

    /// <summary>What a refusal does besides its message, or instead of it.</summary>
    sealed class Reaction
    {
        /// <summary>
        /// Leaves out ErrorMsg as a whole: not just the text, but also its log line and its closing
        /// of the guide and the login window.
        /// </summary>
        public bool Silent { get; init; }

        /// <summary>
        /// Hides the wait image without force, before windows are closed.
        /// </summary>
        public bool Hide { get; init; }

        /// <summary>
        /// Empty by default, so that React can loop over it without a null test.
        /// </summary>
        public eUI_TYPE[] Close { get; init; } = [];

        /// <summary>It only means something while this window is open.</summary>
        public eUI_TYPE OnlyWith { get; init; }

        /// <summary>
        /// Runs whether or not the message was shown, but not when OnlyWith has ended the reaction.
        /// </summary>
        public Action? Then { get; init; }
    }
}
