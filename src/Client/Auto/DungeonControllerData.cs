namespace Ardo.Auto;

/// <summary>Parameters for clearing the current dungeon.</summary>
public readonly record struct DungeonControllerData : IAutoControllerData
{
    public eAUTO_TYPE GetAutoType() => eAUTO_TYPE.Dungeon;
}
