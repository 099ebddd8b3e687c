namespace Ardo.Auto;

/// <summary>Parameters for fighting everything nearby.</summary>
public readonly record struct BattleControllerData : IAutoControllerData
{
    public eAUTO_TYPE GetAutoType() => eAUTO_TYPE.Battle;
}
