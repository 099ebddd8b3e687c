namespace Ardo.Ui;

/// <summary>Something of a window in the world that turns to face the camera.</summary>
public abstract class UIBaseItem3D : Component
{
    Node? m_FollowTarget;

    public abstract void Initialize();

    public abstract void Destroy();

    public virtual void OnUpdate(Node camera) => Node.Forward = camera.Forward;

    public void ChangeFollowTarget(Node? camera) => m_FollowTarget = camera;

    /// <summary>Called each frame by the window for every item in use.</summary>
    public void Action()
    {
        m_FollowTarget = m_FollowTarget.Live() ?? IWorldCamera.Instance?.MainCamera?.Node;
        if (m_FollowTarget is not null) OnUpdate(m_FollowTarget);
    }
}
