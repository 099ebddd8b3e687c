namespace Ardo.DevTools;

/// <summary>An action of the interface that begins when its component is enabled, and ends when it is disabled.</summary>
public abstract class UIAction : Component
{
    public virtual void Begin()
    {
    }

    public virtual void End()
    {
    }

    public void SetEnable(bool bEnable) => Enabled = bEnable;

    protected override void OnEnabled() => Begin();

    protected override void OnDisabled() => End();
}
