using Ardo.Options;

namespace Ardo.World;

/// <summary>Base of units, and of models that accompany them.</summary>
public abstract class UnitBase : Component
{
    /// <summary>The node with the unit's position and rotation.</summary>
    public Node p_Transform => Node;

    public virtual void Release() => StopRoutines();

    /// <summary>Ends all effects that belong to the unit.</summary>
    public void RestoreActionEffects() => EffectManager.Instance?.ForceRestoreEffect(Node.InstanceId);
}
