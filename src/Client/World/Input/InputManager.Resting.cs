using Ardo.Data;
using Ardo.Ui;

namespace Ardo.World;

// When the player does nothing, or may do nothing.
public sealed partial class InputManager
{
    float m_fSleepModeSeconds;

    /// <summary>All touches are swallowed.</summary>
    public bool bInputBlock { get; private set; }

    static SystemOption Options => DataManager.Instance.Access<SystemOption>();

    /// <summary>Keeps touches, the pad and the back key from working, or no longer.</summary>
    public void BlockInput(bool bBlock)
    {
        GetMoveStick()?.SetBlockMove(bBlock);
        UIManager.Instance?.BlockInput(bBlock);
        UIManager.Instance?.SetBackButtonActive(!bBlock);
        bInputBlock = bBlock;
        // Whoever was running would run on.
        if (bBlock) Pc?.MoveStop(bForceStop: false);
    }

    /// <summary>The player is there.</summary>
    public void ResetSleepModeTime() => m_fSleepModeSeconds = Options.SleepModeTime;

    /// <summary>A frame in which the player did nothing: after enough of them the game saves power, where the character can play by itself.</summary>
    public void SetSleepMode()
    {
        if (Pc is null || !Options.SleepMode || DataManager.Instance.Access<Data.World>().ZoneMetaData?.Auto_play != true) return;
        m_fSleepModeSeconds -= Clock.Delta;
        if (m_fSleepModeSeconds < 0 && UIManager.Instance is { } windows && windows.GetOpenWindow(eUI_TYPE.SleepMode) is null) windows.Open<IWindow, UIEmptyParam>(eUI_TYPE.SleepMode, default);
    }
}
