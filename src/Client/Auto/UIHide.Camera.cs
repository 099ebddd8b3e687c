namespace Ardo.Auto;

public sealed partial class UIHide
{
    static UIHide() => App.Reset.Add(static () => IsHideCamera = SkipTutorial = false);

    /// <summary>The world is not drawn while the game plays by itself.</summary>
    public static bool IsHideCamera { get; private set; }

    public static void HideCamera(bool isShow)
    {
        IsHideCamera = isShow;
        Debug.Log("HideCamera :", isShow);
    }
}
