using Ardo.Data;
using Ardo.Net;
using Ardo.Platform;
using Ardo.Ui;
using ardo_msg_auth;

namespace Ardo.Account;

/// <summary>Logs in through a platform, or links the account with another one. Platforms that are linked already are disabled.</summary>
public sealed class LoginOrlendaUI : UIBase2D, IUIParam<LoginOrlendaUI.LgoinParam>
{
    public Button m_FaceBookLogin = null!, m_SorrelLogin = null!, m_GuestLogin = null!, m_AppleLogin = null!, m_btnClose = null!;
    public Grid m_grid = null!;

    /// <summary>Shown for platforms that aren't linked yet.</summary>
    public Node m_FaceBookLoginDisable = null!, m_SorrelLoginDisable = null!, m_GuestLoginDisable = null!, m_AppleLoginDisable = null!;

    /// <summary>Shown for linked platforms.</summary>
    public Node m_FaceBookLoginable = null!, m_SorrelLoginable = null!, m_GuestLoginable = null!, m_AppleLoginable = null!;

    LgoinParam m_lgoinParam;

    public enum eLoginPHASE
    {
        FIRST,
        BINDING,
        CHANGE,
    }

    public readonly record struct LgoinParam(eLoginPHASE m_ePhase);

    static AccountService Service => ServiceManager.Instance.GetServiceProvider().GetAccount();

    public override eUI_TYPE GetUIType() => eUI_TYPE.LoginPlatform;

    public override void Initialize()
    {
        foreach ((platform_type_e platform, Button button, Node free, Node linked) in ((platform_type_e, Button, Node, Node)[])
            [
                (platform_type_e.FACEBOOK, m_FaceBookLogin, m_FaceBookLoginDisable, m_FaceBookLoginable),
                (platform_type_e.SORREL, m_SorrelLogin, m_SorrelLoginDisable, m_SorrelLoginable),
                (platform_type_e.GUEST, m_GuestLogin, m_GuestLoginDisable, m_GuestLoginable),
                (platform_type_e.APPLE, m_AppleLogin, m_AppleLoginDisable, m_AppleLoginable),
            ])
        {
            // AccountReceiver saves in the preferences which platforms are linked.
            bool isLinked = Preferences.GetInt(platform.ToString()) == 1;
            (free.Active, linked.Active, button.isEnabled) = (!isLinked, isLinked, !isLinked);
        }
    }

    public void Set(LgoinParam param)
    {
        m_lgoinParam = param;
        m_btnClose.Active = param.m_ePhase != eLoginPHASE.FIRST;
        m_FaceBookLogin.Active = m_GuestLogin.Active = param.m_ePhase != eLoginPHASE.BINDING;
        m_grid.Reposition();
    }

    [Bound]
    public void Login(int type) => Service.LogIn((eLoginType)type);

    public static void LogOut() => Service.LogOut(bKickedOut: false);

    /// <summary>Links the account with the platform on which the player is logged in.</summary>
    public static void Binding()
    {
        ConnectionInfo connection = DataManager.Instance.Access<Data.Account>().LastConnection;
        NetworkManager.Instance?.cq_account_binding(connection.strId, (platform_type_e)connection.LoginType);
    }

    /// <summary>Closes the window, unless the player has to log in first.</summary>
    [Bound]
    protected override void SelfClose()
    {
        if (m_lgoinParam.m_ePhase != eLoginPHASE.FIRST) base.SelfClose();
    }
}
