using Ardo.Auto;
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.World;

// When the player does nothing, or may do nothing.
public sealed partial class InputManager
{
    /// <summary>The seconds before sleep that the options offer.</summary>
    public const int SLEEPMODE_TIME_ONE = 60, SLEEPMODE_TIME_FIVE = 300, SLEEPMODE_TIME_TEN = 600;

    const int BLOCK_SIZE = 5000;

    SystemOption? m_sysOptionData;
    Node? m_objBlockInput;
    float m_fSleepModeSeconds;

    /// <summary>Who keeps all input back now, and who only keeps the character in his place.</summary>
    readonly List<Component> m_listBlocker = [], m_listHolder = [];

    bool m_bLost;

    /// <summary>All touches are swallowed.</summary>
    public bool bInputBlock { get; private set; }

    /// <summary>Whatever the player pushes, the character stays where he is; the buttons work on.</summary>
    public bool IsHeld => m_listHolder.Count > 0;

    /// <summary>
    /// Keeps touches, the pad, keys and the back key from working until whoever asked for it lets go or is gone. What somebody else
    /// keeps back stays so.
    /// </summary>
    public void BlockInput(bool bBlock, Component? by = null)
    {
        Take(m_listBlocker, bBlock, by ?? this);
        if (bBlock || m_listBlocker.Count == 0) ShowBlock(bBlock);
    }

    /// <summary>The same for the character's steps alone.</summary>
    public void BlockMovement(bool bHold, Component by)
    {
        Take(m_listHolder, bHold, by);
        if (bHold) Pc?.MoveStop(bForceStop: false);
    }

    /// <summary>Whoever is gone or out of the game holds nothing back any more, and after a lost line everything begins anew.</summary>
    public void ReleaseGone()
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

    /// <summary>The options were read: the time to sleep begins anew.</summary>
    public void SetSleepModeOption()
    {
        m_sysOptionData = DataManager.Instance.Access<SystemOption>();
        ResetSleepModeTime();
    }

    /// <summary>The player is there.</summary>
    public void ResetSleepModeTime()
    {
        if (m_sysOptionData is { } options) m_fSleepModeSeconds = options.SleepModeTime;
    }

    /// <summary>
    /// A frame in which the player did nothing: after enough of them the game saves power, where the character can play by itself and nothing is for
    /// the player's eyes.
    /// </summary>
    public void SetSleepMode()
    {
        if (Pc is null || m_sysOptionData is not { SleepMode: true }) return;
        // Whoever sleeps through a match or a game lets others down.
        if (DataManager.Instance.Access<Data.World>() is not { ZoneMetaData.Auto_play: true } world || !(world.IsFieldOrTown || world.IsDungeon)) return;
        m_fSleepModeSeconds -= Clock.Delta;
        if (m_fSleepModeSeconds < 0 && UIManager.Instance is { } windows && windows.GetOpenWindow(eUI_TYPE.SleepMode) is null && !SleepModeUI.NeedsPlayer)
            windows.Open<IWindow, UIEmptyParam>(eUI_TYPE.SleepMode, default);
    }

    /// <summary>The options may have been read before there was anybody to tell.</summary>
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
        // Whoever was running would run on.
        if (bBlock) Pc?.MoveStop(bForceStop: false);
        if (UIManager.Instance is not { } windows) return;
        windows.BlockInput(bBlock);
        windows.SetBackButtonActive(!bBlock);
        m_objBlockInput = m_objBlockInput.Live() ?? MakeBlock(windows.UIRepository2D.Node);
        m_objBlockInput.Active = bBlock;
    }

    /// <summary>Lies over the windows, also when somebody else lets them take touches again.</summary>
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
