namespace Ardo.Auto;

/// <summary>The quest that the character is to follow.</summary>
public readonly record struct QuestControllerData(int QuestMetaID) : IAutoControllerData
{
    public eAUTO_TYPE GetAutoType() => eAUTO_TYPE.Quest;
}
