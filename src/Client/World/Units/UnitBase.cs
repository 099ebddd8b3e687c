using Ardo.Options;

namespace Ardo.World;

/// <summary>What stands in the world as a unit, or belongs to one.</summary>
public abstract class UnitBase : Component
{
    /// <summary>The unit's place and facing.</summary>
    public Node p_Transform => Node;

    public virtual void Release() => StopRoutines();

    /// <summary>Ends the effects that still belong to the unit.</summary>
    public void RestoreActionEffects() => EffectManager.Instance?.ForceRestoreEffect(Node.InstanceId);
}
