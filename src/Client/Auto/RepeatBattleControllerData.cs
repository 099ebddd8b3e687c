using spawner_meta;

namespace Ardo.Auto;

/// <summary>The character is to fight one kind of foe at one place, again and again.</summary>
public readonly record struct RepeatBattleControllerData(int ZoneMetaId, Vector3 GoalPosition, int TargetMetaId, spawner_data? SpawnerData,
    float Radius) : IAutoControllerData
{
    public eAUTO_TYPE GetAutoType() => eAUTO_TYPE.RepeatBattle;
}
