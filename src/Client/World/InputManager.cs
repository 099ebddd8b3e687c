using Ardo.Ui;

namespace Ardo.World;

/// <summary>What the player does with pad, touches and keys.</summary>
public sealed class InputManager : SingletonMB<InputManager>
{
    /// <summary>Keeps touches from the windows and the back key from working, or no longer.</summary>
    public static void BlockInput(bool bBlock)
    {
        UIManager.Instance?.BlockInput(bBlock);
        UIManager.Instance?.SetBackButtonActive(!bBlock);
    }
}
