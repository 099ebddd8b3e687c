using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;

namespace Ardo.Account;

/// <summary>Shows the player's position in the login queue.</summary>
public sealed class LoginWaitingUI : UIBase2D
{
    const int PLACE_IN_QUEUE = 20035;

    public Label m_lbWaiting = null!;
    public Button m_btnCancel = null!;

    int m_nShown;
    Tween? m_Tween;

    public override eUI_TYPE GetUIType() => eUI_TYPE.LoginWaiting;

    public override void Destroy() => m_Tween?.Stop();

    public override eBACK_TYPE Back()
    {
        OnClickCancel();
        return eBACK_TYPE.TRUE;
    }

    public void SetWaiting(int order, long expectedTime)
    {
        m_nShown = order;
        m_lbWaiting.Text = LocalizeText.Translation(PLACE_IN_QUEUE, UiFormat.Number(order));
    }

    /// <summary>Animates the number from the shown position to the new one.</summary>
    public void UpdateWaiting(int order, long expectedTime, float seconds)
    {
        m_Tween?.Stop();
        m_Tween = Tween.Run(this, m_nShown, order, seconds, value => SetWaiting(SpaceMath.Round(value), expectedTime));
    }

    [Bound]
    void OnClickCancel()
    {
        NetworkManager.Instance?.Disconnect(needReConnect: false);
        SelfClose();
        UIManager.Instance?.Get<LoginUI>(eUI_TYPE.Login)?.RefreshLoginBtnEvent();
        // In a zone, cancelling leads to the title screen: the game can't go on without a server, and the lobby would only offer the way back to the title.
        if (SceneManager.Instance?.GetSceneType() == eSCENE_TYPE.InGame) SceneManager.Instance.ChangeScene(eSCENE_TYPE.Login);
        else NetworkManager.Instance?.errorNetworkConnect();
    }
}
