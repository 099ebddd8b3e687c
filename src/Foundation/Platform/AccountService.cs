using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Platform;

/// <summary>The player's account with a platform.</summary>
public abstract class AccountService : Service
{
    /// <summary>None while nobody is logged in.</summary>
    protected eLoginType loginType { get; set; }

    /// <summary>The way to log in with next.</summary>
    protected eLoginType lastLoginType { get; set; }

    /// <summary>A platform login is complete.</summary>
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

    /// <summary>The server has ended the login.</summary>
    public void OnLogoutSuccess()
    {
        DataManager.Instance.Access<Data.Account>().bLogin = false;
        SceneManager.Instance?.ChangeScene(eSCENE_TYPE.Login);
    }
}
