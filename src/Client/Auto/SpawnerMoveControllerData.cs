/*
 * Supplies a walking goal whose position is read from the spawner row on each access, while the
 * caller passes the zone.
 */
using Ardo.Data;
using spawner_meta;

namespace Ardo.Auto;

/// <summary>Parameters for walking to a spawn point.</summary>
public readonly record struct SpawnerMoveControllerData(spawner_data SpawnerData, int ZoneMetaId) : IWalkData
{
    public int GoalZone => ZoneMetaId;

    public Vector3 GoalPosition => SpawnerData.MapPlace;

    public eAUTO_TYPE GetAutoType() => eAUTO_TYPE.SpawnerMove;
}
