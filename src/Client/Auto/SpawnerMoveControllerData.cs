using spawner_meta;

namespace Ardo.Auto;

/// <summary>Whose place the character is to walk to.</summary>
public readonly record struct SpawnerMoveControllerData(spawner_data SpawnerData, int ZoneMetaId) : IWalkData
{
    public int GoalZone => ZoneMetaId;

    /// <summary>Where the map shows it, else where it appears.</summary>
    public Vector3 GoalPosition => SpawnerData is { Map_icon_x: 0, Map_icon_z: 0 }
        ? new((float)SpawnerData.X, (float)SpawnerData.Y, (float)SpawnerData.Z)
        : new((float)SpawnerData.Map_icon_x, (float)SpawnerData.Y, (float)SpawnerData.Map_icon_z);

    public eAUTO_TYPE GetAutoType() => eAUTO_TYPE.SpawnerMove;
}
