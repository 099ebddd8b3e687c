using Ardo.Combat;

namespace Ardo.World;

/// <summary>Base of the components that make up a unit. They are on the same node as its controller.</summary>
public abstract class UnitComponet : Component
{
    static readonly BattleSetting s_Defaults = new();

    /// <summary>The unit's controller; null for models that are only shown in a window or in the lobby.</summary>
    protected UnitController? m_Owner;

    /// <summary>Settings for the effects of hits and deaths.</summary>
    protected static BattleSetting HitSettings => BattleSetting.Instance ?? s_Defaults;

    /// <summary>Whether the unit still exists.</summary>
    public bool isAlive => m_Owner.Live() is not null;

    public virtual void Initialize() => m_Owner = Node.Get<UnitController>();

    public virtual void Release()
    {
        m_Owner = null;
        StopRoutines();
    }

    public int GetOwnerInstanceId() => m_Owner?.Node.InstanceId ?? 0;
}
