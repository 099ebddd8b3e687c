using Ardo.Combat;
using Ardo.CutScenes;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Runs;

/// <summary>
/// Presents one run of a dungeon, match, mini-game or war on the client. The server decides on its steps. This class contains what all kinds have in common;
/// their settings are in <see cref="RunKind"/>.
/// </summary>
public abstract class RunProcessor : Component
{
    const float DARK = 1, LEAVE_DARK = 0.5f, LEAVE = 1;

    readonly List<IDisposable> m_listKept = [];

    bool m_bReleased, m_bLeaves;
    ScreenFade? m_dark;

    static RunProcessor() => App.Reset.Add(static () => Current = null);

    /// <summary>The current run; null outside of runs. Members that differ between kinds are virtual, so callers don't have to check for the kind.</summary>
    public static RunProcessor? Current { get => field.Live(); private set; }

    /// <summary>Whether the current run is a mini-game.</summary>
    public static bool IsGame => Current is { IsMiniGame: true };

    public RunKind Kind { get; private set; } = null!;

    /// <summary>Whether the run is a mini-game. Characters have no health bars there.</summary>
    public virtual bool IsMiniGame => false;

    /// <summary>Whether usable objects show their icons although the run is a mini-game. In other runs they always do.</summary>
    public bool ShowsObjectIcons { get; set; }

    public virtual bool CanUseObjects => true;

    /// <summary>
    /// Prepares the player's character for using an object that it has reached. Called in each frame until it returns true (the character is ready) or null (it
    /// can't use the object).
    /// </summary>
    public virtual bool? PrepareUse(PCController pc) => true;

    /// <summary>Instance ids of the usable objects that are marked on the map.</summary>
    public virtual IReadOnlyCollection<int> MarkedObjects => [];

    /// <summary>The virtual pad of the run's own screen; null if the normal one is used.</summary>
    public virtual VirtualPad? MoveStick => null;

    /// <summary>Whether the result is on display, so that the game behind it must not become visible again.</summary>
    public virtual bool HidesGame => false;

    /// <summary>Ends the previous run and creates the next one, which the caller has to initialise. Returns null for kinds without a processor.</summary>
    public static T? Next<T>(T? before, RunKind? kind)
        where T : RunProcessor
    {
        before?.End();
        if (GameManager.Instance is not { } game || kind?.Play?.Invoke(game.Node) is not T next) return null;
        next.Kind = kind;
        return next;
    }

    /// <summary>Opens the windows that are shown during the run.</summary>
    public virtual void Initialize() => InitUI();

    public virtual void InitUI()
    {
        if (Kind.HasRoles) GameManager.Open(eUI_TYPE.RoleSkill);
        foreach (eUI_TYPE board in Kind.Boards) OpenBoard(board);
        if (Kind.DisablesAutoPlay) MessageSender.Instance.MenuAutoOff(true);
    }

    /// <summary>Closes the run's windows before the result is shown, or when the player leaves.</summary>
    public virtual void HideUI() => CloseBoards();

    /// <summary>Called once when the run is over. Ends its subscriptions, effects and routines.</summary>
    public virtual void Release()
    {
        m_bReleased = true;
        foreach (IDisposable kept in m_listKept) kept.Dispose();
        m_listKept.Clear();
        StopRoutines();
    }

    public void End()
    {
        if (this.Live() is null) return;
        if (!m_bReleased) Release();
        // The component is removed only at the end of this frame, but the next zone starts within the same frame.
        if (Current == this) Current = null;
        Node.Remove(this);
    }

    /// <summary>
    /// Called when the player gives a command by a key or a controller button, and repeatedly while the attack button is held. Returns true if the run has
    /// handled the command itself.
    /// </summary>
    public virtual bool OnKey(Command command) => false;

    /// <summary>Called when an object becomes usable.</summary>
    public virtual void Offer(UnitController thing)
    {
    }

    /// <summary>Called when a cut-scene starts, so that the run can react to its end.</summary>
    public virtual void SetCutSceneFinish(TimelinePlayer cutScene)
    {
    }

    public virtual void SetCutSceneFinish(CutSceneHandler cutScene)
    {
    }

    /// <summary>Called when auto-play is switched on or off.</summary>
    public virtual void SetAutoState(bool isAuto)
    {
    }

    /// <summary>Fades the screen out and leaves the run. Further calls have no effect meanwhile. If the server refuses, the screen fades back in.</summary>
    public void FadeAndLeave()
    {
        if (m_bLeaves) return;
        m_bLeaves = true;
        StartRoutine(coLeave());

        IEnumerator coLeave()
        {
            using ScreenFade dark = new(LEAVE_DARK, LEAVE_DARK);
            yield return Wait.Seconds(LEAVE);
            RunExit.Ask();
            // A positive answer removes this component, which also ends this routine.
            while (RunExit.IsAsked) yield return null;
            m_bLeaves = false;
        }
    }

    /// <summary>Opens one of the run's windows. Overridden for windows that need a parameter.</summary>
    protected virtual void OpenBoard(eUI_TYPE board)
    {
        if (board == eUI_TYPE.Countdown) OpenCountdown();
        else GameManager.Open(board);
    }

    protected void CloseBoards()
    {
        if (Kind is not { } kind) return; // Kind isn't set if the run was never initialised.
        foreach (eUI_TYPE board in kind.Boards) UIManager.Instance?.Close(board);
        // The run may end while the countdown is still open.
        UIManager.Instance?.Close(eUI_TYPE.Countdown);
    }

    /// <summary>Shows a countdown over the whole screen, during which input is blocked.</summary>
    internal void CountDown(float seconds, bool withStart = false)
    {
        OpenCountdown();
        MessageSender.Instance.CountdownCount(seconds, withStart);
    }

    protected void ShowStart() => MessageSender.Instance.CountdownStart(Kind.StartTime, bShake: false);

    /// <summary>Closes the run's windows and fades the screen out until <see cref="ShowResult"/> is called.</summary>
    protected void FadeOutForResult()
    {
        CloseBoards();
        if (m_dark is null) Keep(m_dark = new(DARK, DARK));
    }

    /// <summary>Opens the result window and fades the screen back in.</summary>
    protected void ShowResult<TParam>(TParam param)
    {
        UIManager.Instance?.Open<IWindow, TParam>(Kind.Result, param);
        m_dark?.Dispose();
        m_dark = null;
    }

    /// <summary>Subscribes to a message until the run ends.</summary>
    protected void On<T>(Action<T> action)
        where T : struct, IMessage
    {
        if (MessageManager.Instance is { } messages) Keep(messages.Listen(action));
    }

    protected void Keep(IDisposable subscription) => m_listKept.Add(subscription);

    protected override void OnCreated() => Current = this;

    /// <summary>Releases the run if the scene is destroyed before the run has ended.</summary>
    protected override void OnDestroyed()
    {
        if (!m_bReleased) Release();
    }

    void OpenCountdown() => UIManager.Instance?.Open<CountdownUI, CountdownUI.CountdownParam>(
        eUI_TYPE.Countdown, new(Kind.Count, SelfClose: false, UseBlock: true, endCallback: null));
}
