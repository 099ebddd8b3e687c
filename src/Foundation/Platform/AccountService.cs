using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Platform;

/// <summary>The player's account on the publisher's platform.</summary>
public abstract class AccountService : Service
{
    /// <summary>How the player is logged in; None while logged out.</summary>
    protected eLoginType loginType { get; set; }

    /// <summary>How the player logged in last time; used for the next login.</summary>
    protected eLoginType lastLoginType { get; set; }

    /// <summary>Raised when a login on the platform is complete.</summary>
    public Signal<UserCertData> delegateOnSuccess { get; } = new();

    public UserCertData GetUserData { get; } = new();

    public eLoginType GetLoginType() => loginType;
    public bool IsLogin => loginType != eLoginType.None;

    public abstract void Init(eLoginType lastLoginType);
    public abstract void LogIn();
    public abstract void LogIn(eLoginType loginType);
    public abstract void ShowLogInUI(eUI_TYPE openUIType);
    public abstract void LogOut(bool bKickedOut);
    public abstract void Unregister();

    public virtual void OnBindAccount()
    {
    }

    /// <summary>Returns to the title after the server has confirmed the logout.</summary>
    public void OnLogoutSuccess()
    {
        DataManager.Instance.Access<Data.Account>().bLogin = false;
        SceneManager.Instance?.ChangeScene(eSCENE_TYPE.Login);
    }
}
