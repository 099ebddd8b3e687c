using spawner_meta;

namespace Ardo.Auto;

/// <summary>Parameters for walking to a spawn point.</summary>
public readonly record struct SpawnerMoveControllerData(spawner_data SpawnerData, int ZoneMetaId) : IWalkData
{
    public int GoalZone => ZoneMetaId;

    /// <summary>The position of the icon on the map, or of the spawn point if there is no icon.</summary>
    public Vector3 GoalPosition => SpawnerData is { Map_icon_x: 0, Map_icon_z: 0 }
        ? new((float)SpawnerData.X, (float)SpawnerData.Y, (float)SpawnerData.Z)
        : new((float)SpawnerData.Map_icon_x, (float)SpawnerData.Y, (float)SpawnerData.Map_icon_z);

    public eAUTO_TYPE GetAutoType() => eAUTO_TYPE.SpawnerMove;
}
