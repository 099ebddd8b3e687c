using Ardo.Data;
using quest_meta;

namespace Ardo.Auto;

/// <summary>Parameters for walking to the place where a quest begins.</summary>
public readonly record struct NpcQuestControllerData(int QuestMetaID) : IWalkData
{
    public int GoalZone => Row?.StartZone ?? 0;

    public Vector3 GoalPosition => Row is { } row ? new(row.StartPos_X, row.StartPos_Y, row.StartPos_Z) : default;

    quest_data? Row => MetaTable.Instance.Get<quest_data>(QuestMetaID);

    public eAUTO_TYPE GetAutoType() => eAUTO_TYPE.NpcQuestShortCut;
}
