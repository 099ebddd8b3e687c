namespace Ardo.Auto;

public sealed partial class UIHide
{
    static UIHide() => App.Reset.Add(static () => (IsHideCamera, SkipTutorial, IsLogin, UseTestButton) = (false, false, false, new(false)));

    /// <summary>Whether drawing the world is turned off, to save work during unattended play.</summary>
    public static bool IsHideCamera { get; private set; }

    public static void HideCamera(bool isShow)
    {
        IsHideCamera = isShow;
        Debug.Log("HideCamera :", isShow);
    }
}
