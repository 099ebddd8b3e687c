namespace Ardo.Core;

/// <summary>A component that is found or created on first use, survives scene changes and forgets itself when disabled.</summary>
public abstract class AutoSingletonMB<T> : Component
    where T : Component, new()
{
    static T? m_Instance;

    static AutoSingletonMB()
    {
        App.Reset.Add(static () => m_Instance = null);
        Managers.Add(typeof(T), static () => m_Instance.Live());
    }

    public static T Instance => m_Instance ??= Node.Find<T>() ?? new Node(typeof(T).Name).Add<T>();

    /// <summary>The manager's own set-up.</summary>
    protected virtual void initial()
    {
    }

    protected override void OnCreated()
    {
        Node.Keep();
        // Known before its set-up, so that a set-up that asks for the instance does not make another one.
        m_Instance ??= this as T;
        initial();
    }

    protected override void OnQuit() => m_Instance = null;

    protected override void OnDisabled() => m_Instance = null;
}
