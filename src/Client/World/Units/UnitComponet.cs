using Ardo.Combat;

namespace Ardo.World;

/// <summary>One side of a unit, on the same object as its controller.</summary>
public abstract class UnitComponet : Component
{
    static readonly BattleSetting s_Defaults = new();

    /// <summary>Missing on figures that only a window or the lobby shows.</summary>
    protected UnitController? m_Owner;

    /// <summary>How blows and deaths feel.</summary>
    protected static BattleSetting Feel => BattleSetting.Instance ?? s_Defaults;

    /// <summary>It still has its unit.</summary>
    public bool isAlive => m_Owner.Live() is not null;

    public virtual void Initialize() => m_Owner = Node.Get<UnitController>();

    public virtual void Release()
    {
        m_Owner = null;
        StopRoutines();
    }

    public int GetOwnerInstanceId() => m_Owner?.Node.InstanceId ?? 0;
}
