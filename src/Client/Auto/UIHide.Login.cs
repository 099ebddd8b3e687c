namespace Ardo.Auto;

// Settings for testers: test buttons and automatic login.
public sealed partial class UIHide
{
    /// <summary>Whether the templates' test buttons are visible.</summary>
    public static Observable<bool> UseTestButton { get; private set; } = new(false);

    /// <summary>Whether the automatic login has already entered the game. It happens only once, so that the tester can log out.</summary>
    public static bool IsLogin { get; set; }

    /// <summary>Whether to log in automatically, with the account in the launch settings. Only works in the developer mode.</summary>
    public static bool CheckAutoLogin => LaunchSettings.ForDevelopers && !IsLogin && LaunchSettings.AutoLogin is { Id.Length: > 0, Password.Length: > 0 };
}
