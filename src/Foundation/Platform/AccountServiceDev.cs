/*
 * Keeps no login state: Init and both LogIn methods do nothing, so loginType isn't set here and
 * delegateOnSuccess isn't raised.
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;

namespace Ardo.Platform;

/// <summary>Accounts without a publisher's platform; only the game's own servers know them.</summary>
public sealed class AccountServiceDev : AccountService
{
    public override void Init(eLoginType lastLoginType)
    {
    }

    public override void LogIn()
    {
    }

    public override void LogIn(eLoginType loginType)
    {
    }

    public override void ShowLogInUI(eUI_TYPE openUIType) => Debug.Log(" open login ui");

    public override void LogOut(bool bKickedOut)
    {
        // A kicked-out player goes straight to the login scene, without asking the server for a
        // logout.
        if (bKickedOut) SceneManager.Instance?.ChangeScene(eSCENE_TYPE.Login);
        else NetworkManager.Instance?.cq_auth_logout(eSceneTrasition.Login);
    }

    public override void Unregister() => NetworkManager.Instance?.cq_auth_logout(eSceneTrasition.Login);
}
