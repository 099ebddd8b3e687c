using Ardo.Dialogue;
using Ardo.Ui;

namespace Ardo.World;

/// <summary>
/// Answers whether the player can attend to something now. Code that wants to show him something, or to act for him, asks here and adds only what is special
/// to it.
/// </summary>
public static class PlayerAttention
{
    /// <summary>Whether a dialogue, a result or a lesson can begin: the player sees the zone, no window is open and nobody talks.</summary>
    public static bool IsFree => SeesZone && !IsWindowOpen && !IsTalking;

    /// <summary>Whether the player sees the zone: it is loaded, no film runs and the screen isn't faded out.</summary>
    public static bool SeesZone => IsZoneLoaded && !IsFilmRunning && UIManager.Instance?.IsOpenUI(eUI_TYPE.FadeScreen) != true;

    /// <summary>Whether the zone is loaded. Also true where there is no zone, such as in the lobby.</summary>
    public static bool IsZoneLoaded => GameManager.Instance is null or { p_LoadedState: GameManager.LOAD_STATE.LOAD_COMPLETE };

    /// <summary>Whether somebody talks: a dialogue window is open, or the camera is on its way to the speakers or back.</summary>
    public static bool IsTalking => CameraHandler.Instance is { IsNpcTalkState: true } || DialogManager.IsDialogOpen;

    /// <summary>Whether a film or a cut-scene runs. A cut-scene ends when the camera is back at the player.</summary>
    public static bool IsFilmRunning => CameraHandler.Instance is { isPlayCutScene: true } || SceneManager.Instance is { IsPlayingCutscene: true }
        || UIManager.Instance?.IsOpenUI(eUI_TYPE.MediaPlayerSkip) == true;

    /// <summary>Whether a menu or a popup is open. Dialogues, results and loading screens count, too.</summary>
    public static bool IsWindowOpen => UIManager.Instance is { } ui && (ui.IsOpenMenu() || ui.IsOpenPopup());
}
