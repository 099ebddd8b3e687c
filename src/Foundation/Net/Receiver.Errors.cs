using System.Collections.Frozen;
using Ardo.Platform;
using Ardo.Data;
using Ardo.Ui;
using Ardo.Wire;
using ardo_msg;
using result_code;
using string_meta;

namespace Ardo.Net;

public sealed partial class Receiver
{
    const int ATTENTION = 50057;

    /// <summary>The answers that a reconnection needs. If the server refuses one of them, the reconnection has failed.</summary>
    internal static readonly FrozenSet<Id_e> s_WayBack =
        new[] { Id_e.sa_auth_login, Id_e.sa_reconnect, Id_e.sa_lobby_characterlist, Id_e.sa_zone_enter }.ToFrozenSet();

    /// <summary>Result codes that do something other than show their message.</summary>
    Dictionary<ResultCode_e, RefusalReaction> Reactions => field ??=
        m_features.Values.SelectMany(feature => feature.Reactions).ToDictionary(row => row.Code, row => row.Reaction);

    /// <summary>Handles a refusal: by a feature's method, by the reactions table, or by showing the code's message.</summary>
    public void excutePacketError(ArdoPacket packet)
    {
        ResultCode_e code = (ResultCode_e)packet.p_ResultCode;
        // Handlers for a refused message run first and for every result code: they undo what the client had assumed.
        MethodOf($"{(Id_e)packet.p_PacketID}_refused")?.Invoke(packet);
        if (MethodOf(NameOf(code, (Id_e)packet.p_PacketID)) is { } handler) handler(packet);
        else if (Reactions.TryGetValue(code, out RefusalReaction? reaction)) React(packet, reaction);
        else if (!s_WayBack.Contains((Id_e)packet.p_PacketID)
            || NetworkManager.Instance?.RefuseReconnect(LocalizeText.Translation(packet.p_ResultCode)) != true)
            ErrorMsg(packet);
    }

    /// <summary>Shows the message of a result code in the form that the text table defines for it.</summary>
    public static void ErrorMsg(ArdoPacket packet, Action? onAction = null)
    {
        ResultCode_e code = (ResultCode_e)packet.p_ResultCode;
        UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.UI, forced: true);
        MessageSender.Instance.GuideCloseWithError("Exit the guide with message error.");
        Debug.LogWarning(code);
        if (code is ResultCode_e.DUNGEON_NOT_ENOUGH_ENERGY or ResultCode_e.MAKING_NEED_ENERGY)
            ServiceManager.Instance.GetServiceProvider().GetAnalytics().ShowContents(eEventTrackerType.Tapjoy, "Not Enough FTG");
        UIManager.Instance?.Close(eUI_TYPE.LoginWaiting);
        string title = LocalizeText.Translation(ATTENTION), message = LocalizeText.Translation(packet.p_ResultCode);
        switch (StringManager.Instance.GetErrorType(packet.p_ResultCode))
        {
            case ErrorHandling_e.ShowPopupMsg:
                MsgBoxUI.Show(title, message, onAction);
                break;
            case ErrorHandling_e.SimpleMsg:
                InGameNoticeUI.ShowFeedbackMessage(message);
                break;
            case ErrorHandling_e.BackToLogin:
                NetworkManager.Instance?.Disconnect(needReConnect: false);
                MsgBoxUI.Show(title, message, BackToLogin);
                break;
            case ErrorHandling_e.Quit:
                NetworkManager.Instance?.Disconnect(needReConnect: false);
                MsgBoxUI.Show(title, message, App.Quit);
                break;
        }
    }

    /// <summary>
    /// Returns the name of a result code. AUCTION_BUY_SLOT_MAX shares its value with another code and is meant only in answers to auction purchases.
    /// </summary>
    static string NameOf(ResultCode_e code, Id_e message) =>
        code == ResultCode_e.AUCTION_BUY_SLOT_MAX && message == Id_e.sa_auction_buy ? nameof(ResultCode_e.AUCTION_BUY_SLOT_MAX) : code.ToString();

    internal static void BackToLogin()
    {
        if (NetworkManager.Instance is { IsConnected: true } manager) manager.cq_auth_logout(eSceneTrasition.Login);
        else SceneManager.Instance?.ChangeScene(eSCENE_TYPE.Login);
    }

    void React(ArdoPacket packet, RefusalReaction reaction)
    {
        if (reaction.OnlyWith != eUI_TYPE._BEGIN && UIManager.Instance?.IsOpenUI(reaction.OnlyWith) != true) return;
        if (reaction.IsAnswer) runMessageHandler(packet);
        if (reaction.Hide) UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.UI);
        foreach (eUI_TYPE window in reaction.Close) UIManager.Instance?.Close(window);
        if (!reaction.Silent) ErrorMsg(packet);
        reaction.Then?.Invoke();
    }
}
