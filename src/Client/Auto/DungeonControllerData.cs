namespace Ardo.Auto;

/// <summary>The character is to clear the dungeon in which it stands.</summary>
public readonly record struct DungeonControllerData : IAutoControllerData
{
    public eAUTO_TYPE GetAutoType() => eAUTO_TYPE.Dungeon;
}
