using ardo_define;
using Ardo.Wire;
using skill_meta;
using unit_meta;

namespace Ardo.World;

// The unit's conditions, and which units are its enemies.
public sealed partial class UnitData
{
    /// <summary>Whether the unit is transformed into another one.</summary>
    public bool IsTransform => this[SyncVar.UNIT_META_ID_DISPLAY] > 0;

    /// <summary>Whether there is a bounty on this player.</summary>
    public bool IsWanted => HasFlag(unit_bit_flag_e.flag_wanted_player);

    public bool IsFishingState => HasFlag(unit_bit_flag_e.flag_fishing);

    public bool IsPKState => TeamId.IsPK;

    public bool IsFreezing => Suffers(SyncVar.UNIT_STATE_FREEZING, StatType_e.State_Freezing);

    public bool IsStun => Suffers(SyncVar.UNIT_STATE_STUN, StatType_e.State_Stun);

    public bool IsShock => Suffers(SyncVar.UNIT_STATE_SHOCK, StatType_e.State_Shock);

    public bool IsSilence => Suffers(SyncVar.UNIT_STATE_SILENCE, StatType_e.State_Silence);

    /// <summary>Whether the unit is a player's character who is riding a vehicle.</summary>
    public bool IsVehicle() => CharacterMetaData is not null && this[SyncVar.PC_VEHICLE_META_ID] != 0;

    public int getSkillCoolTimeRate(skill_data skill) => (m_Owner as PCController)?.getSkillCoolTimeRate(skill) ?? 0;

    /// <summary>Whether the unit can neither move nor attack.</summary>
    public bool IsParalyse() => IsFreezing || IsStun;

    /// <summary>Whether a skill can be used now. Some skills work even if the unit is frozen, stunned or silenced, but none if it is crystallised.</summary>
    public bool IsPossibleSkillOnLock(skill_data? skill) => !p_BuffInfo.isBuff(StatType_e.State_Crystalize)
        && (skill?.Crowd_controler == true || !(IsParalyse() || (IsSilence && skill is not null and not { SkillType: SkillType_e.Normal })));

    /// <summary>Whether another unit is an enemy. Both players of a duel have the same team id, so by the id alone a unit would be its own enemy.</summary>
    public bool IsEnemy(UnitData other) => other != this && IsEnemy(other.TeamId, other.UnitMetaData.UnitType);

    public bool IsEnemy(TeamId teamId, UnitType_e type) => TeamId.IsEnemy(teamId, type)
        && !(TeamId.IsAlliance && teamId.IsAlliance && FeatureServices.Get<ITerritoryAlliances>().IsTerritoryAllience(TeamId.Value, teamId.Value));

    public bool IsAlly(TeamId teamId, UnitType_e type) => !IsEnemy(teamId, type);

    bool HasFlag(unit_bit_flag_e flag) => (this[SyncVar.UNIT_BIT_FLAG] & (1 << ((int)flag - 1))) != 0;

    bool Suffers(SyncVar variable, StatType_e state) => this[variable] > 0 || p_BuffInfo.isBuff(state);
}
