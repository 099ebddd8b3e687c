using Ardo.Combat;
using Ardo.CutScenes;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Runs;

/// <summary>
/// What the screen does during one run of a dungeon, a match, a game or a war. The server leads it from step to step; here
/// stands what all of them do, by the row of their kind.
/// </summary>
public abstract class RunProcessor : Component
{
    const float DARK = 1, LEAVE_DARK = 0.5f, LEAVE = 1;

    readonly List<IDisposable> m_listKept = [];

    bool m_bReleased, m_bLeaves;
    ScreenFade? m_dark;

    static RunProcessor() => App.Reset.Add(static () => Current = null);

    /// <summary>The run that goes on where the player is. Whoever asks for it knows no kinds: what is different in one stands below.</summary>
    public static RunProcessor? Current { get => field.Live(); private set; }

    /// <summary>A small game goes on.</summary>
    public static bool IsGame => Current is { IsMiniGame: true };

    public RunKind Kind { get; private set; } = null!;

    /// <summary>A small game, in which nobody has health to show.</summary>
    public virtual bool IsMiniGame => false;

    /// <summary>Things to use have their signs in a small game, too.</summary>
    public bool HasSigns { get; set; }

    /// <summary>Whether the player has any use for things.</summary>
    public virtual bool UsesThings => true;

    /// <summary>Things that are marked on the map, by their instance ids.</summary>
    public virtual IReadOnlyCollection<int> MarkedThings => [];

    /// <summary>The pad of its own screen, where the usual one isn't there.</summary>
    public virtual VirtualPad? MoveStick => null;

    /// <summary>Its result stands where the signs of the game were.</summary>
    public virtual bool HidesGame => false;

    /// <summary>Ends the run before and makes the next one, which its owner initialises; none for a kind that nobody plays.</summary>
    public static T? Next<T>(T? before, RunKind? kind)
        where T : RunProcessor
    {
        before?.End();
        if (GameManager.Instance is not { } game || kind?.Play?.Invoke(game.Node) is not T next) return null;
        next.Kind = kind;
        return next;
    }

    /// <summary>Opens what lies over the game while it runs.</summary>
    public virtual void Initialize() => InitUI();

    public virtual void InitUI()
    {
        if (Kind.HasRoles) GameManager.Open(eUI_TYPE.RoleSkill);
        foreach (eUI_TYPE board in Kind.Boards) OpenBoard(board);
        if (Kind.IsByHand) MessageSender.Instance.MenuAutoOff(true);
    }

    /// <summary>Takes the run's windows away before its result, or on the way out.</summary>
    public virtual void HideUI() => CloseBoards();

    /// <summary>Once, when the run is over: what it heard and what it did in the meantime ends.</summary>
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
        // It is gone only after this frame, and the next zone begins in it.
        if (Current == this) Current = null;
        Node.Remove(this);
    }

    /// <summary>
    /// A button of the controller, or its key; held, the attack comes again and again. True when it means something else here than in the fields.
    /// </summary>
    public virtual bool OnKey(int button) => false;

    /// <summary>A thing can be used from now on.</summary>
    public virtual void Offer(UnitController thing)
    {
    }

    /// <summary>A scene begins that may lead somebody in.</summary>
    public virtual void SetCutSceneFinish(TimelinePlayer cutScene)
    {
    }

    public virtual void SetCutSceneFinish(CutSceneHandler cutScene)
    {
    }

    /// <summary>The player lets himself be led from now on, or no more.</summary>
    public virtual void SetAutoState(bool isAuto)
    {
    }

    /// <summary>Darkens the screen and leaves then; a second press changes nothing. Whoever can't get out sees the run again.</summary>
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
            // With the answer the run is over, and so is this.
            while (RunExit.IsAsked) yield return null;
            m_bLeaves = false;
        }
    }

    /// <summary>Boards that open with something to show override this.</summary>
    protected virtual void OpenBoard(eUI_TYPE board)
    {
        if (board == eUI_TYPE.Countdown) OpenCountdown();
        else GameManager.Open(board);
    }

    protected void CloseBoards()
    {
        if (Kind is not { } kind) return; // it never began
        foreach (eUI_TYPE board in kind.Boards) UIManager.Instance?.Close(board);
        // It may be over before it has begun.
        UIManager.Instance?.Close(eUI_TYPE.Countdown);
    }

    /// <summary>Counts down over everything; nobody moves meanwhile.</summary>
    internal void CountDown(float seconds, bool withStart = false)
    {
        OpenCountdown();
        MessageSender.Instance.CountdownCount(seconds, withStart);
    }

    protected void ShowStart() => MessageSender.Instance.CountdownStart(Kind.StartTime, bShake: false);

    /// <summary>The boards go, and the screen is dark until <see cref="ShowResult"/>.</summary>
    protected void EndInTheDark()
    {
        CloseBoards();
        if (m_dark is null) Keep(m_dark = new(DARK, DARK));
    }

    /// <summary>Opens the window that says how it went, with what it shows, and lets the light back in.</summary>
    protected void ShowResult<TParam>(TParam param)
    {
        UIManager.Instance?.Open<IWindow, TParam>(Kind.Result, param);
        m_dark?.Dispose();
        m_dark = null;
    }

    /// <summary>Hears a message of the game for as long as the run lasts.</summary>
    protected void On<T>(Action<T> action)
        where T : struct, IMessage
    {
        if (MessageManager.Instance is { } messages) Keep(messages.Listen(action));
    }

    protected void Keep(IDisposable subscription) => m_listKept.Add(subscription);

    protected override void OnCreated() => Current = this;

    /// <summary>The scene may go before anybody ends the run.</summary>
    protected override void OnDestroyed()
    {
        if (!m_bReleased) Release();
    }

    void OpenCountdown() => UIManager.Instance?.Open<CountdownUI, CountdownUI.CountdownParam>(
        eUI_TYPE.Countdown, new(Kind.Count, SelfClose: false, UseBlock: true, endCallback: null));
}
