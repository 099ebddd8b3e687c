using Ardo.Data;
using spawner_meta;
using unit_meta;

namespace Ardo.Auto;

/// <summary>Parameters for repeatedly fighting one kind of monster at one place.</summary>
public readonly record struct RepeatBattleControllerData(int ZoneMetaId, Vector3 GoalPosition, int TargetMetaId, spawner_data? SpawnerData,
    float Radius) : IAutoControllerData
{
    /// <summary>Whether the character may leave the place, because these monsters have other spawn points. False for a boss.</summary>
    public bool Roams => SpawnerData is not null && MetaTable.Instance.Get<unit_data>(TargetMetaId) is { UnitType: UnitType_e.Monster };

    public eAUTO_TYPE GetAutoType() => eAUTO_TYPE.RepeatBattle;
}
