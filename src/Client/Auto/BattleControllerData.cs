namespace Ardo.Auto;

/// <summary>The character is to fight whatever is near.</summary>
public readonly record struct BattleControllerData : IAutoControllerData
{
    public eAUTO_TYPE GetAutoType() => eAUTO_TYPE.Battle;
}
