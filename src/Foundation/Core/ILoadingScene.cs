namespace Ardo.Core;

/// <summary>The 3D scene of the loading window.</summary>
public interface ILoadingScene
{
    /// <summary>Shows the prepared content; does nothing if there is none.</summary>
    void ShowPlayer();

    void HidePlayer();
}
