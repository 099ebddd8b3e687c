namespace Ardo.World;

/// <summary>Reacts when its node, which is part of a model, is activated or deactivated.</summary>
public abstract class ProbSwitch : Component
{
    protected UnitController? m_Owner;

    public abstract void Excute(bool bEnable);

    public virtual void Release() => m_Owner = null;

    protected override void OnEnabled() => Excute(true);

    protected override void Start() => m_Owner = Node.GetAbove<UnitController>();

    protected override void OnDisabled() => Excute(false);

    protected override void OnDestroyed() => Release();
}
