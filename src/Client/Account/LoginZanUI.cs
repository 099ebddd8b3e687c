using Ardo.Data;
using Ardo.Platform;

namespace Ardo.Account;

/// <summary>Buttons of the title screen that log in through a platform at once.</summary>
public sealed class LoginZanUI : Component
{
    /// <summary>Always hidden, because this kind of login isn't supported.</summary>
    public Button? m_AppleLogin;

    protected override void Start() => m_AppleLogin?.Node.Active = false;

    [Bound]
    void Login(int type) => ServiceManager.Instance.GetServiceProvider().GetAccount().LogIn((eLoginType)type);
}
