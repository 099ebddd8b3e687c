using Ardo.Data;
using Ardo.Ui;
using Ardo.Wire;
using ardo_msg;
using ardo_msg_lobby;
using result_code;

namespace Ardo.Net;

/// <summary>Handles server errors that end the connection or a reconnection.</summary>
sealed class ConnectionReceiver : FeatureReceiver
{
    const int NOTICE = 20106;
    const float RELOGIN_SECONDS = 3;

    /// <summary>IS_NOT_ZONE shows no message: it only means that the character had left the zone before the server handled the request.</summary>
    public override IEnumerable<(ResultCode_e Code, RefusalReaction Reaction)> Reactions => [(ResultCode_e.IS_NOT_ZONE, new() { Silent = true })];

    /// <summary>The server no longer knows the session: logs in again, or closes the character list if that is open.</summary>
    void RECONNECT(ArdoPacket packet)
    {
        if (NetworkManager.Instance is not { } manager) return;
        if (UIManager.Instance?.IsOpenUI(eUI_TYPE.LoginWithChar) == true)
        {
            manager.Disconnect(needReConnect: false);
            UIManager.Instance.Close(eUI_TYPE.LoginWithChar);
            MsgBoxUI.Show(LocalizeText.Translation(NOTICE), LocalizeText.SystemTranslation(25));
            manager.OnReconnectComplete();
            return;
        }
        manager.ReLogin(RELOGIN_SECONDS);
        manager.p_ReConnect = 3;
    }

    /// <summary>
    /// The server can't save anything. During a reconnection the player can only return to the title. During play, the error is shown as a short notice instead
    /// of a message box, since the player may be in a fight.
    /// </summary>
    void DB_ERROR(ArdoPacket packet)
    {
        if (Receiver.s_WayBack.Contains((Id_e)packet.p_PacketID)
            && NetworkManager.Instance?.RefuseReconnect(LocalizeText.Translation(packet.p_ResultCode)) == true)
            return;
        bool plays = SceneManager.Instance?.GetSceneType() == eSCENE_TYPE.InGame;
        if (plays && packet.p_PacketID != (int)Id_e.sa_zone_enter)
        {
            UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.UI, forced: true);
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(packet.p_ResultCode));
        }
        else Receiver.ErrorMsg(packet, plays ? Receiver.BackToLogin : null);
    }

    /// <summary>Unanswered requests from the zone mustn't be sent again in the lobby.</summary>
    void sa_zone_to_lobby(sa_zone_to_lobby answer) => NetworkManager.Instance?.Receiver?.Questions.Clear();

    void FRONT_DOUBLE_LOGIN_AUTH(ArdoPacket packet)
    {
        if (Managers.Find<IZoneLoader>() is IZoneLoader { IsLoaded: false } loader) loader.LoadingStop();
        NetworkManager.Instance?.ReLogin(RELOGIN_SECONDS);
    }
}
