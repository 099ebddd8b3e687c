namespace Ardo.Ui;

/// <summary>Part of a world window that always faces the camera.</summary>
public abstract class UIBaseItem3D : Component
{
    Node? m_FollowTarget;

    public abstract void Initialize();

    public abstract void Destroy();

    public virtual void OnUpdate(Node camera) => Node.Forward = camera.Forward;

    public void ChangeFollowTarget(Node? camera) => m_FollowTarget = camera;

    /// <summary>Called every frame by the window for each item in use.</summary>
    public void Action()
    {
        m_FollowTarget = m_FollowTarget.Live() ?? IWorldCamera.Instance?.MainCamera?.Node;
        if (m_FollowTarget is not null) OnUpdate(m_FollowTarget);
    }
}
