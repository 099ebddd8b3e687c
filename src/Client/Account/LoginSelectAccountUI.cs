/*
 * Each button closes the window, stores its kind of account in the last connection and hands over
 * to LoginManager, which continues with the last chosen server.
 */
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Account;

/// <summary>Lets the player choose the kind of account with which to log in.</summary>
public sealed class LoginSelectAccountUI : UIBase2D
{
    public Button m_btnOS = null!, m_btnFacebook = null!, m_btnGuest = null!, m_btnCancel = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.LoginSelect;

    [Bound]
    void OnClickOS() => LogIn(eLoginType.Google);

    [Bound]
    void OnClickFacebook() => LogIn(eLoginType.Facebook);

    [Bound]
    void OnClickGuest() => LogIn(eLoginType.Guest);

    [Bound]
    void OnClickClose() => SelfClose();

    void LogIn(eLoginType type)
    {
        SelfClose();
        // Stored before Login runs, because ProcessLogin reads the type to decide between platform
        // and name.
        DataManager.Instance.Access<Data.Account>().LastConnection.LoginType = type;
        LoginManager.Instance?.Login();
    }
}
