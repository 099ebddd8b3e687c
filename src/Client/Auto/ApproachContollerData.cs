using Ardo.World;

namespace Ardo.Auto;

/// <summary>Whom the character is to walk up to.</summary>
public readonly record struct ApproachContollerData(UnitController TargetObject) : IAutoControllerData
{
    public eAUTO_TYPE GetAutoType() => eAUTO_TYPE.Approach;
}
