using ardo_define;
using Ardo.Wire;
using skill_meta;
using unit_meta;

namespace Ardo.World;

// In what state the unit is, and on whose side.
public sealed partial class UnitData
{
    /// <summary>It is seen as another unit.</summary>
    public bool IsTransform => this[SyncVar.UNIT_META_ID_DISPLAY] > 0;

    /// <summary>There is a price on the head of this player.</summary>
    public bool IsWanted => HasFlag(unit_bit_flag_e.flag_wanted_player);

    public bool IsFishingState => HasFlag(unit_bit_flag_e.flag_fishing);

    public bool IsPKState => TeamId.IsPK;

    public bool IsFreezing => Suffers(SyncVar.UNIT_STATE_FREEZING, StatType_e.State_Freezing);

    public bool IsStun => Suffers(SyncVar.UNIT_STATE_STUN, StatType_e.State_Stun);

    public bool IsShock => Suffers(SyncVar.UNIT_STATE_SHOCK, StatType_e.State_Shock);

    public bool IsSilence => Suffers(SyncVar.UNIT_STATE_SILENCE, StatType_e.State_Silence);

    /// <summary>A player's character that rides.</summary>
    public bool IsVehicle() => CharacterMetaData is not null && this[SyncVar.PC_VEHICLE_META_ID] != 0;

    /// <summary>It can neither walk nor strike.</summary>
    public bool IsParalyse() => IsFreezing || IsStun;

    /// <summary>Some skills help who is frozen, stunned or silenced.</summary>
    public bool IsPossibleSkillOnLock(skill_data? skill) =>
        skill?.Crowd_controler == true || !(IsParalyse() || (IsSilence && skill is not null and not { SkillType: SkillType_e.Normal }));

    /// <summary>Nobody is his own enemy, though both who fight a duel have one number.</summary>
    public bool IsEnemy(UnitData other) => other != this && IsEnemy(other.TeamId, other.UnitMetaData.UnitType);

    public bool IsEnemy(TeamId teamId, UnitType_e type) => TeamId.IsEnemy(teamId, type);

    public bool IsAlly(TeamId teamId, UnitType_e type) => !IsEnemy(teamId, type);

    bool HasFlag(unit_bit_flag_e flag) => (this[SyncVar.UNIT_BIT_FLAG] & (1 << ((int)flag - 1))) != 0;

    bool Suffers(SyncVar variable, StatType_e state) => this[variable] > 0 || p_BuffInfo.isBuff(state);
}
