namespace Ardo.Auto;

/// <summary>The quest that the character is to follow, and one whose place it visits before; 0 for none.</summary>
public readonly record struct QuestControllerData(int QuestMetaID, int ViaQuestMetaID = 0) : IAutoControllerData
{
    public eAUTO_TYPE GetAutoType() => eAUTO_TYPE.Quest;
}
