using System.Reflection;

namespace Ardo.Engine;

/// <summary>Base class of everything that is attached to a node. An exception in a hook is logged and ends only that call.</summary>
public abstract class Component : EngineObject
{
    readonly Hook m_hooks;
    Life m_life;
    bool m_enabled = true, m_running, m_started;

    protected Component() => m_hooks = Hooks.Of(GetType());

    enum Life { Asleep, Waking, Awake, Over }

    public Node Node { get; internal set; } = null!;

    /// <summary>Whether the component itself is switched on. Its hooks only run while its node is active, too.</summary>
    public bool Enabled
    {
        get => m_enabled && !Destroyed;
        set
        {
            m_enabled = value;
            if (m_life == Life.Awake)
                RefreshHooks();
        }
    }

    /// <summary>Whether the component is enabled, not destroyed, and on an active node.</summary>
    internal bool Runs => m_running;

    /// <summary>The number of the component's routines that are running or paused.</summary>
    internal int RoutineCount;

    internal string FullName => Node == null ? GetType().Name : $"{Node.Path} ({GetType().Name})";

    /// <summary>
    /// Called once, inside the call that adds the component or copies its node. If the node is inactive, called at its first activation instead.
    /// </summary>
    protected virtual void OnCreated()
    {
    }

    /// <summary>Called right after <see cref="OnCreated"/>, and again at each activation.</summary>
    protected virtual void OnEnabled()
    {
    }

    /// <summary>Called once before the first update, never inside the call that creates the node.</summary>
    protected virtual void Start()
    {
    }

    /// <summary>Called every 0.02 s of real time, independent of the time scale.</summary>
    protected virtual void FixedStep()
    {
    }

    protected virtual void Update()
    {
    }

    /// <summary>Called each frame, after all routines and tweens.</summary>
    protected virtual void LateStep()
    {
    }

    protected virtual void OnDisabled()
    {
    }

    protected virtual void OnDestroyed()
    {
    }

    /// <summary>Called with true when the game was suspended, for example by the system's sleep mode, and with false when it continues.</summary>
    protected virtual void OnPaused(bool paused)
    {
    }

    protected virtual void OnQuit()
    {
    }

    /// <summary>Called when this node, or one above it, gets another parent.</summary>
    protected internal virtual void OnParentChanged()
    {
    }

    /// <summary>Called when a child of this node is added, removed or reordered.</summary>
    protected internal virtual void OnChildrenChanged()
    {
    }

    /// <summary>
    /// Starts a routine: runs it up to its first wait, then continues it from frame to frame. When the node becomes inactive the routine ends, or pauses if
    /// <paramref name="keep"/> is true.
    /// </summary>
    public Routine StartRoutine(IEnumerator steps, bool keep = false) => App.System<Routines>().Start(this, steps, keep);

    /// <summary>Stops the component's routines that were created by the iterator method of this name.</summary>
    public void StopRoutine(string name) => App.System<Routines>().StopAll(this, name);

    /// <summary>Stops the component's routines, and the timers of <see cref="After"/> and <see cref="Every"/>. Tweens and watches go on.</summary>
    public void StopRoutines() => App.System<Routines>().StopAll(this);

    /// <summary>Calls the action once after some seconds, also while the node is inactive, unless the component is destroyed before.</summary>
    public Routine After(float seconds, Action action, bool realTime = false) =>
        App.System<Routines>().Add(new Timer(this, seconds, action, realTime, repeated: false));

    /// <summary>Calls the action at an interval, several times a frame if the interval is shorter than a frame. Ends when the component is destroyed.</summary>
    public Routine Every(float seconds, Action action, bool realTime = false) =>
        App.System<Routines>().Add(new Timer(this, seconds, action, realTime, repeated: true));

    /// <summary>Checks a value now and once a frame, and calls changed with each new value. Ends when the component is destroyed.</summary>
    public IDisposable Watch<T>(Func<T> value, Action<T> changed, bool skipFirst = false) =>
        App.System<Routines>().Add(new ValueWatch<T>(this, value, changed, skipFirst));

    /// <summary>Calls the hooks that are due after a change of Enabled or of the node's active state.</summary>
    internal void RefreshHooks()
    {
        if (m_life is Life.Waking or Life.Over)
            return;
        if (m_life == Life.Asleep)
        {
            if (!Node.ActiveInTree)
                return;
            m_life = Life.Waking;
            if (!CallHook(Hook.Created))
                m_enabled = false;
            if (m_life == Life.Over)
                return;
            m_life = Life.Awake;
        }
        if (!Node.ActiveInTree && RoutineCount > 0)
            App.System<Routines>().NodeLeft(this);
        bool run = m_enabled && Node.ActiveInTree;
        if (run != m_running)
            SetRunning(run);
    }

    void SetRunning(bool run)
    {
        m_running = run;
        if (run)
        {
            if (m_started)
                App.System<Steps>().Add(this, m_hooks);
            else
                App.System<Steps>().AddStart(this);
            CallHook(Hook.Enabled);
        }
        else
        {
            if (m_started)
                App.System<Steps>().Remove(this, m_hooks);
            CallHook(Hook.Disabled);
        }
    }

    /// <summary>Stops the component's routines and calls OnDisabled and OnDestroyed, once.</summary>
    internal void EndHooks()
    {
        if (m_life == Life.Over)
            return;
        bool known = m_life is Life.Awake or Life.Waking;
        if (RoutineCount > 0)
            App.System<Routines>().StopAll(this);
        m_life = Life.Over;
        if (m_running)
            SetRunning(false);
        if (known)
            CallHook(Hook.Destroyed);
    }

    /// <summary>Calls a public method by its name, if the component has it.</summary>
    internal void ReceiveCall(string method, object? argument)
    {
        if (Destroyed || GetType().GetMember(method, MemberTypes.Method, BindingFlags.Instance | BindingFlags.Public) is not [MethodInfo found, ..])
            return;
        try
        {
            found.Invoke(this, BindingFlags.DoNotWrapExceptions, null, found.GetParameters().Length == 0 ? null : [argument], null);
        }
        catch (Exception e)
        {
            Log.Fault(e, this, method);
        }
    }

    internal void CallStart()
    {
        if (!m_running || m_started)
            return;
        m_started = true;
        CallHook(Hook.Start);
        if (m_running)
            App.System<Steps>().Add(this, m_hooks);
    }

    internal bool CallHook(Hook hook, bool paused = false)
    {
        if ((m_hooks & hook) == 0)
            return true;
        try
        {
            switch (hook)
            {
                case Hook.Created: OnCreated(); break;
                case Hook.Enabled: OnEnabled(); break;
                case Hook.Start: Start(); break;
                case Hook.FixedStep: FixedStep(); break;
                case Hook.Update: Update(); break;
                case Hook.LateStep: LateStep(); break;
                case Hook.Disabled: OnDisabled(); break;
                case Hook.Destroyed: OnDestroyed(); break;
                case Hook.Paused: OnPaused(paused); break;
                case Hook.Quit: OnQuit(); break;
                case Hook.ParentChanged: OnParentChanged(); break;
                case Hook.ChildrenChanged: OnChildrenChanged(); break;
            }
            return true;
        }
        catch (Exception e)
        {
            Log.Fault(e, this, hook.ToString());
            return false;
        }
    }
}
