using System.Reflection;

namespace Ardo.Engine;

/// <summary>Base of everything that is placed on a node. An exception in a hook is logged and ends that hook only.</summary>
public abstract class Component : EngineObject
{
    readonly Hook m_hooks;
    Life m_life;
    bool m_enabled = true, m_running, m_started;

    protected Component() => m_hooks = Hooks.Of(GetType());

    enum Life { Asleep, Waking, Awake, Over }

    public Node Node { get; internal set; } = null!;

    /// <summary>The component's own switch; its hooks run while the object is active too.</summary>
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

    /// <summary>Enabled, on an active object, and not destroyed.</summary>
    internal bool Runs => m_running;

    /// <summary>How many routines that sleep or end with the object it has.</summary>
    internal int RoutineCount;

    internal string FullName => Node == null ? GetType().Name : $"{Node.Path} ({GetType().Name})";

    /// <summary>Inside the call that makes the object; on an inactive object at its first activation.</summary>
    protected virtual void OnCreated()
    {
    }

    /// <summary>Right after <see cref="OnCreated"/>, then at each activation.</summary>
    protected virtual void OnEnabled()
    {
    }

    /// <summary>Once, before the first step, never inside the call that makes the object.</summary>
    protected virtual void Start()
    {
    }

    /// <summary>Every 0.02 s of real time, whatever the time scale.</summary>
    protected virtual void FixedStep()
    {
    }

    protected virtual void Update()
    {
    }

    /// <summary>After all routines and tweens of the frame.</summary>
    protected virtual void LateStep()
    {
    }

    protected virtual void OnDisabled()
    {
    }

    protected virtual void OnDestroyed()
    {
    }

    /// <summary>The loop stood still, as in a sleeping system, or goes on again.</summary>
    protected virtual void OnPaused(bool paused)
    {
    }

    protected virtual void OnQuit()
    {
    }

    /// <summary>This object, or one above it, has another parent.</summary>
    protected internal virtual void OnParentChanged()
    {
    }

    /// <summary>A child came, left or changed its place (this object only).</summary>
    protected internal virtual void OnChildrenChanged()
    {
    }

    /// <summary>
    /// Runs the steps up to their first wait, then on from frame to frame. With <paramref name="keep"/>
    /// they sleep while the object is inactive instead of ending.
    /// </summary>
    public Routine StartRoutine(IEnumerator steps, bool keep = false) => App.System<Routines>().Start(this, steps, keep);

    /// <summary>Ends the component's routines of this iterator method.</summary>
    public void StopRoutine(string name) => App.System<Routines>().StopAll(this, name);

    /// <summary>
    /// Ends all routines of the component, and what it has begun with <see cref="After"/> and <see cref="Every"/>; its tweens and watches go on.
    /// </summary>
    public void StopRoutines() => App.System<Routines>().StopAll(this);

    /// <summary>Calls once after a time, also while the object is inactive; ends with the component.</summary>
    public Routine After(float seconds, Action action, bool realTime = false) =>
        App.System<Routines>().Add(new Timer(this, seconds, action, realTime, repeated: false));

    /// <summary>Calls again and again, as often in a frame as the time asks; ends with the component.</summary>
    public Routine Every(float seconds, Action action, bool realTime = false) =>
        App.System<Routines>().Add(new Timer(this, seconds, action, realTime, repeated: true));

    /// <summary>Looks at a value now and once a frame and tells each change, until the component ends.</summary>
    public IDisposable Watch<T>(Func<T> value, Action<T> changed, bool skipFirst = false) =>
        App.System<Routines>().Add(new ValueWatch<T>(this, value, changed, skipFirst));

    /// <summary>Brings the hooks that were called in line with what is switched on.</summary>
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

    /// <summary>The object is gone: the last hook, once.</summary>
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

    /// <summary>Calls a public method by its name, if there is one.</summary>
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
