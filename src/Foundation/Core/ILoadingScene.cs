namespace Ardo.Core;

/// <summary>What is shown while one scene gives way to the next.</summary>
public interface ILoadingScene
{
    /// <summary>Shows what was prepared; otherwise nothing.</summary>
    void ShowPlayer();

    void HidePlayer();
}
