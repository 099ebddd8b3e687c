namespace Ardo.Auto;

/// <summary>Parameters for following a quest. ViaQuestMetaID is another quest whose place is visited first; 0 for none.</summary>
public readonly record struct QuestControllerData(int QuestMetaID, int ViaQuestMetaID = 0) : IAutoControllerData
{
    public eAUTO_TYPE GetAutoType() => eAUTO_TYPE.Quest;
}
