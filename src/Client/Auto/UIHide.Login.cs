namespace Ardo.Auto;

// What testers switch on: buttons for them, and a login without input.
public sealed partial class UIHide
{
    /// <summary>Whether the templates' test buttons are visible.</summary>
    public static Observable<bool> UseTestButton { get; private set; } = new(false);

    /// <summary>Whether the game has already been entered without input. This happens only once, so that the tester can log out.</summary>
    public static bool IsLogin { get; set; }

    /// <summary>Whether the login is to happen without input. Only works in the developer mode.</summary>
    public static bool CheckAutoLogin => LaunchSettings.ForDevelopers && !IsLogin && LaunchSettings.AutoLogin is { Id.Length: > 0, Password.Length: > 0 };
}
