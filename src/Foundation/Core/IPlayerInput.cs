namespace Ardo.Core;

/// <summary>What the player does with fingers, mouse, pad and keys.</summary>
public interface IPlayerInput
{
    static IPlayerInput? Instance => Managers.Find<IPlayerInput>();

    /// <summary>There is a world to touch.</summary>
    bool HasWorld { get; }

    /// <summary>Keeps all of it back until the same one lets go or is gone.</summary>
    void BlockInput(bool bBlock, Component? by = null);

    /// <summary>The options were read.</summary>
    void SetSleepModeOption();
}
