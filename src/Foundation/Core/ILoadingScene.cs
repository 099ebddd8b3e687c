namespace Ardo.Core;

/// <summary>What is shown during the change from one scene to the next.</summary>
public interface ILoadingScene
{
    /// <summary>Shows the prepared content; does nothing if there is none.</summary>
    void ShowPlayer();

    void HidePlayer();
}
