using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Net;

public sealed partial class NetworkManager
{
    const int SEARCHES = 20034;
    const float TRY_RECONNET_INTERVAL = 6;
    const int TRY_RECONNET_COUNT = 10;

    /// <summary>Seconds after which the client stops reconnecting and offers to return to the title, even if some attempts connect for a moment.</summary>
    const float LONGEST_SEARCH = 60;

    double m_dSearchBegan;

    /// <summary>
    /// Number of reconnection attempts so far. A field and not a local variable: if an attempt connects only briefly, its routine ends, and the next routine
    /// has to go on counting.
    /// </summary>
    int m_nAttempts;
    double m_dLastAttempt = double.NegativeInfinity;

    /// <summary>Closes the connection so that a new one is made. Can be called from any thread.</summary>
    public void ForceReConnect()
    {
        if (!IsConnected) return;
        m_TcpSocket.Disconnect();
        p_ConnectError = 1;
    }

    /// <summary>Makes one attempt to reconnect and to resume the session.</summary>
    public async Task<bool> ReConnect()
    {
        p_ReConnect = 1;
        if (!await Connect(TheGlobal.strIp, TheGlobal.nPort)) return false;
        switch (SceneManager.Instance?.GetSceneType())
        {
            case eSCENE_TYPE.Lobby or eSCENE_TYPE.CharacterCreate:
            case eSCENE_TYPE.Login when UIManager.Instance?.IsOpenUI(eUI_TYPE.LoginWithChar) == true:
                cq_reconnect();
                break;
            case eSCENE_TYPE.InGame when Managers.Find<IZoneLoader>() is IZoneLoader { IsLoaded: false } loader:
                loader.LoadingStop();
                p_ReConnect = 3;
                cq_auth_login();
                break;
            case eSCENE_TYPE.InGame when DataManager.Instance.Access<Data.World>().IsFieldOrTown:
                p_ReConnect = 2;
                cq_auth_login();
                break;
            case eSCENE_TYPE.InGame:
                cq_reconnect();
                break;
        }
        return true;
    }

    /// <summary>
    /// Logs in again after a delay in seconds. If the connection fails, offers to return to the title. Does nothing if the player returns to the title
    /// meanwhile.
    /// </summary>
    public void ReLogin(float delayTime)
    {
        UIManager.Instance?.showWaitImage(UIManager.eLoadingType.UI);
        Disconnect(needReConnect: false);
        StartRoutine(coReLogin(delayTime));
    }

    IEnumerator coReLogin(float delayTime)
    {
        yield return Wait.Seconds(delayTime);
        Task<bool> connecting = Connect(TheGlobal.strIp, TheGlobal.nPort);
        yield return connecting;
        if (connecting.Result) cq_auth_login();
        else errorNetworkConnect();
    }

    public void OnReconnectComplete()
    {
        Clock.Scale = 1;
        foreach (IReconnected manager in Managers.All<IReconnected>().ToArray()) manager.OnReconnectComplete();
        p_ReConnect = 0;
        ForgetAttempts();
        foreach ((ardo_msg.Id_e id, Schema.Record question) in m_Receiver?.Questions.Take() ?? []) Send(id, question);
        ShowLostRequest();
        Debug.Log("[mox] Reconnect - End");
    }

    /// <summary>
    /// Ends a reconnection that the server has refused, and shows the reason. Returns false if no reconnection was running or the player isn't in the game yet.
    /// </summary>
    public bool RefuseReconnect(string reason)
    {
        if (p_ReConnect == 0) return false;
        bool inGame = SceneManager.Instance?.GetSceneType() is eSCENE_TYPE.Lobby or eSCENE_TYPE.CharacterCreate or eSCENE_TYPE.InGame;
        Disconnect(needReConnect: false);
        p_ReConnect = 0;
        ForgetAttempts();
        if (inGame) OfferLogin(reason);
        else UIManager.Instance?.Close(eUI_TYPE.LoginWithChar);
        return inGame;
    }

    /// <summary>Gives up reconnecting and offers to return to the title.</summary>
    public void errorNetworkConnect()
    {
        UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.UI);
        StopRoutines();
        p_ReConnect = 0;
        ForgetAttempts();
        if (SceneManager.Instance?.GetSceneType() is eSCENE_TYPE.Lobby or eSCENE_TYPE.CharacterCreate or eSCENE_TYPE.InGame) OfferLogin();
    }

    void ForgetAttempts() => (m_nAttempts, m_dLastAttempt) = (0, double.NegativeInfinity);

    IEnumerator coCheckNetworkConnection()
    {
        while (p_ConnectError == 0)
        {
            if (m_TcpSocket.IdleTime > LongestSilence)
            {
                m_TcpSocket.Disconnect();
                p_ConnectError = 1;
            }
            else yield return m_coCHECK_CONNETION_INTERVAL;
        }
        Debug.LogWarning("[mox] p_ConnectError : ", p_ConnectError);
        bool waited = m_Receiver?.Waits.Any == true;
        Miss(m_Receiver?.Waits.Answers.ToArray() ?? []);
        m_Receiver?.Waits.Clear();
        do yield return null;
        while (SceneManager.Instance is { p_bFade: true } or { IsChanging: true });

        if (SceneManager.Instance?.GetSceneType() != eSCENE_TYPE.Login) FindTheWayBack();
        else if (UIManager.Instance is { } ui) OnLostAtLogin(ui, waited);
        UIManager.Instance?.Close(eUI_TYPE.LoginWaiting);
    }

    /// <summary>
    /// Handles a lost connection on the title screen. Reconnects if the character list is open, since only the list needs the connection. Otherwise the player
    /// is told if a request was waiting.
    /// </summary>
    void OnLostAtLogin(UIManager ui, bool waited)
    {
        if (ui.IsOpenUI(eUI_TYPE.LoginWithChar) && !ui.IsOpenUI(eUI_TYPE.LoginWaiting))
        {
            FindTheWayBack();
            return;
        }
        p_ReConnect = 0;
        ui.hideWaitImage(UIManager.eLoadingType.UI);
        if (waited || ui.IsOpenUI(eUI_TYPE.LoginWaiting)) MsgBoxUI.Show(LocalizeText.Translation(NOTICE), LocalizeText.SystemTranslation(25));
    }

    /// <summary>Starts reconnecting. Stops an earlier attempt first, so that only one routine controls the message box.</summary>
    void FindTheWayBack()
    {
        m_coReconnect?.Stop();
        m_coReconnect = StartRoutine(coReconnectNetwork());
    }

    /// <summary>Looks up the server's address again, since it may have changed during a restart.</summary>
    static async Task FindServerAgain()
    {
        if (await DataManager.Instance.Access<Data.Account>().FindServerAgain() is { } server)
            (TheGlobal.strIp, TheGlobal.nPort) = (server.ServerPublicIP, server.ServerPort);
    }

    IEnumerator coReconnectNetwork()
    {
        Debug.Log("[mox] Reconnect (Network) - Start");
        UIManager.Instance?.Open<MsgBoxUI_NetworkError, MsgBoxUI_NetworkError.Param>(
            eUI_TYPE.MsgBoxNetworkError, new(LocalizeText.Translation(NOTICE), LocalizeText.Translation(SEARCHES)));
        bool connected = IsConnected;
        if (m_nAttempts == 0) m_dSearchBegan = Clock.RealTime;
        while (!connected && m_nAttempts < TRY_RECONNET_COUNT && Clock.RealTime - m_dSearchBegan < LONGEST_SEARCH)
        {
            float pause = (float)(m_dLastAttempt + TRY_RECONNET_INTERVAL - Clock.RealTime);
            if (pause > 0) yield return Wait.RealSeconds(pause);
            m_nAttempts++;
            m_dLastAttempt = Clock.RealTime;
            Task<bool> attempt = ReConnect();
            yield return attempt;
            // If the new connection breaks at once, its own watch routine starts the next reconnection.
            connected = attempt.Result;
            if (!connected) yield return FindServerAgain();
        }

        UIManager.Instance?.Close(eUI_TYPE.Picture);
        UIManager.Instance?.Close(eUI_TYPE.MsgBoxNetworkError);
        UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.UI, forced: true);
        MessageSender.Instance.SleepModeShowItemPopup(false);
        UIManager.Instance?.Close(eUI_TYPE.SleepMode);
        MessageSender.Instance.GuideCloseWithError("Exit the guide with network reconnect.");
        if (connected) yield break;
        Debug.Log("[mox] Reconnect (Network) - End : Fail");
        errorNetworkConnect();
    }
}
