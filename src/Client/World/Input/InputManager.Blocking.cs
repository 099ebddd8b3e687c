using Ardo.Auto;
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.World;

// Sleep mode, and blocking the player's input.
public sealed partial class InputManager
{
    /// <summary>The options for the time until sleep mode, in seconds.</summary>
    public const int SLEEPMODE_TIME_ONE = 60, SLEEPMODE_TIME_FIVE = 300, SLEEPMODE_TIME_TEN = 600;

    /// <summary>The value of <see cref="SecondsIdle"/> while the player only turns the camera. He is there, but doesn't control anything.</summary>
    public const float LOOKS = 1;

    const int BLOCK_SIZE = 5000;

    SystemOption? m_sysOptionData;
    Node? m_objBlockInput;
    float m_fSleepModeSeconds;

    /// <summary>The components that block all input now, and those that block only the character's movement.</summary>
    readonly List<Component> m_listBlocker = [], m_listHolder = [];

    bool m_bLost;

    /// <summary>Seconds since the player's last input. Steering counts all the time.</summary>
    public float SecondsIdle { get; set; } = LOOKS;

    /// <summary>Whether all touches are ignored.</summary>
    public bool bInputBlock { get; private set; }

    /// <summary>Whether the character can't move. Buttons still work.</summary>
    public bool IsMovementBlocked => m_listHolder.Count > 0;

    /// <summary>
    /// Blocks or releases all input: touches, the pad, keys and the back key. Input works again when every component that has blocked it has released it or is
    /// gone.
    /// </summary>
    public void BlockInput(bool bBlock, Component? by = null)
    {
        Take(m_listBlocker, bBlock, by ?? this);
        if (bBlock || m_listBlocker.Count == 0) ShowBlock(bBlock);
    }

    /// <summary>Blocks or releases only the character's movement.</summary>
    public void BlockMovement(bool bHold, Component by)
    {
        Take(m_listHolder, bHold, by);
        if (bHold) Pc?.MoveStop(bForceStop: false);
    }

    /// <summary>Releases the blocks of components that are destroyed or inactive. When the connection is lost, all blocks are released.</summary>
    public void ReleaseInactiveBlocks()
    {
        bool lost = UIManager.Instance?.IsOpenUI(eUI_TYPE.MsgBoxNetworkError) == true, breaks = lost && !m_bLost;
        m_bLost = lost;
        if (m_listHolder.Count + m_listBlocker.Count > 0) LetGo(breaks);
    }

    void LetGo(bool breaks)
    {
        m_listHolder.RemoveAll(by => breaks || IsGone(by));
        if (m_listBlocker.RemoveAll(by => breaks || IsGone(by)) > 0 && m_listBlocker.Count == 0) ShowBlock(false);
    }

    /// <summary>Restarts the time until sleep mode with the setting of the options.</summary>
    public void SetSleepModeOption()
    {
        m_sysOptionData = DataManager.Instance.Access<SystemOption>();
        ResetSleepModeTime();
    }

    /// <summary>Restarts the time until sleep mode, because the player has done something.</summary>
    public void ResetSleepModeTime()
    {
        if (m_sysOptionData is { } options) m_fSleepModeSeconds = options.SleepModeTime;
    }

    /// <summary>
    /// Called in each frame without input. Starts sleep mode after the chosen time, if auto-play is possible and nothing needs the player's attention.
    /// </summary>
    public void SetSleepMode()
    {
        if (Pc is null || m_sysOptionData is not { SleepMode: true }) return;
        // In matches and mini-games other players depend on this player, so sleep mode doesn't start there.
        if (DataManager.Instance.Access<Data.World>() is not { ZoneMetaData.Auto_play: true } world || !(world.IsFieldOrTown || world.IsDungeon)) return;
        m_fSleepModeSeconds -= Clock.Delta;
        if (m_fSleepModeSeconds < 0 && UIManager.Instance is { } windows && windows.GetOpenWindow(eUI_TYPE.SleepMode) is null && !SleepModeUI.NeedsPlayer)
            windows.Open<IWindow, UIEmptyParam>(eUI_TYPE.SleepMode, default);
    }

    /// <summary>Applies the options in case they were read before this component existed.</summary>
    protected override void Start()
    {
        if (DataManager.Instance.Known<SystemOption>() is not null) SetSleepModeOption();
    }

    static bool IsGone(Component by) => by.Live() is not { Node.ActiveInTree: true };

    static void Take(List<Component> holders, bool holds, Component by)
    {
        holders.Remove(by);
        if (holds) holders.Add(by);
    }

    void ShowBlock(bool bBlock)
    {
        GetMoveStick()?.SetBlockMove(bBlock);
        bInputBlock = bBlock;
        // A character who is running would otherwise run on while input is blocked.
        if (bBlock) Pc?.MoveStop(bForceStop: false);
        if (UIManager.Instance is not { } windows) return;
        windows.BlockInput(bBlock);
        windows.SetBackButtonActive(!bBlock);
        m_objBlockInput = m_objBlockInput.Live() ?? MakeBlock(windows.UIRepository2D.Node);
        m_objBlockInput.Active = bBlock;
    }

    /// <summary>Creates an invisible widget above all windows. It also blocks touches if other code enables the windows again.</summary>
    static Node MakeBlock(Node windows)
    {
        Node block = new("ui_block_input", windows), box = new("box", block);
        block.SetLayer("UI");
        block.Add<Panel>().Depth = UIManager.CUSTOM_PANEL_DEPTH_BLOCK_UI;
        Widget cover = box.Add<Widget>();
        cover.Depth = 1;
        cover.SetSize(BLOCK_SIZE, BLOCK_SIZE);
        box.Add<Engine.TouchArea>();
        return block;
    }
}
