using spawner_meta;

namespace Ardo.Auto;

/// <summary>Parameters for repeatedly fighting one kind of monster at one place.</summary>
public readonly record struct RepeatBattleControllerData(int ZoneMetaId, Vector3 GoalPosition, int TargetMetaId, spawner_data? SpawnerData,
    float Radius) : IAutoControllerData
{
    public eAUTO_TYPE GetAutoType() => eAUTO_TYPE.RepeatBattle;
}
