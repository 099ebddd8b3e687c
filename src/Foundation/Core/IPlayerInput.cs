namespace Ardo.Core;

/// <summary>The player's input by touch, mouse, controller and keyboard.</summary>
public interface IPlayerInput
{
    static IPlayerInput? Instance => Managers.Find<IPlayerInput>();

    /// <summary>Whether the game world exists, so that it can receive input.</summary>
    bool HasWorld { get; }

    /// <summary>Blocks or unblocks all input. A block by a component ends when that component unblocks it or is destroyed.</summary>
    void BlockInput(bool bBlock, Component? by = null);

    /// <summary>Applies the sleep mode option after the options have been read.</summary>
    void SetSleepModeOption();
}
