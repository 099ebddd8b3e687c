namespace Ardo.Core;

/// <summary>A singleton component that is found or created at its first use. It survives scene changes; disabling it resets the instance.</summary>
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

    /// <summary>Called once after the component has been created.</summary>
    protected virtual void initial()
    {
    }

    protected override void OnCreated()
    {
        Node.Keep();
        // Set before initial() is called, since initial() may access Instance, which would otherwise create a second instance.
        m_Instance ??= this as T;
        initial();
    }

    protected override void OnQuit() => m_Instance = null;

    protected override void OnDisabled() => m_Instance = null;
}
