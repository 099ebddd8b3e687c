namespace Ardo.Core;

/// <summary>A singleton component. Instance is the component that was created last, or null; reading it never creates one.</summary>
public abstract class SingletonMB<T> : Component
    where T : Component
{
    static T? m_Instance;

    static SingletonMB()
    {
        App.Reset.Add(static () => m_Instance = null);
        Managers.Add(typeof(T), static () => m_Instance.Live());
    }

    public static T? Instance
    {
        get => m_Instance.Live();
        set
        {
            if (m_Instance is not null) throw new InvalidOperationException("An instance was created duplicate!");
            m_Instance = value;
        }
    }

    protected override void OnCreated() => m_Instance = Node.Get<T>();
}
