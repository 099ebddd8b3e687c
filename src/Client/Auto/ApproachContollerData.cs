using Ardo.World;

namespace Ardo.Auto;

/// <summary>Parameters for walking to a unit: either to a certain unit, or to the nearest unit of a kind in a zone.</summary>
public readonly record struct ApproachContollerData(UnitController? TargetObject) : IAutoControllerData
{
    public ApproachContollerData(int nTargUnitID, int nZoneMetaId, eAPPROACH_TYPE eType = eAPPROACH_TYPE.Normal, int nQuestMetaId = 0, int newWarpId = 0)
        : this(null) => (targetUnitId, zoneMetaId, eApproachType, questMetaId, warpId) = (nTargUnitID, nZoneMetaId, eType, nQuestMetaId, newWarpId);

    public int targetUnitId { get; init; }

    public int zoneMetaId { get; init; }

    /// <summary>The quest for which the character visits the unit; 0 for none.</summary>
    public int questMetaId { get; init; }

    public eAPPROACH_TYPE eApproachType { get; init; }

    /// <summary>The travel point to teleport to first; 0 for none.</summary>
    public int warpId { get; init; }

    public eAUTO_TYPE GetAutoType() => eAUTO_TYPE.Approach;
}
