using ardo_define;
using Ardo.Wire;
using character_meta;
using unit_meta;

namespace Ardo.Data;

/// <summary>The player's own unit, with the properties that data models need.</summary>
public interface IPlayerUnit
{
    unit_data UnitMetaData { get; }

    string UnitName { get; }

    /// <summary>Id of the title above the character's head; 0 for none.</summary>
    int Title { get; }

    int this[SyncVar variable] { get; }

    /// <summary>Returns a 64-bit value that is stored in two consecutive variables, the upper half first.</summary>
    long GetData64(SyncVar first) => ((long)this[first] << 32) | (uint)this[first + 1];

    /// <summary>Returns by how much a skill's cool-down is reduced, in ten-thousandths.</summary>
    int getSkillCoolTimeRate(skill_meta.skill_data skill) => CoolTimes.ReductionFor(skill.SkillType, variable => this[variable], isBurning: false);

    int InstantID => this[SyncVar.UNIT_INSTANT_ID];

    int Level => this[SyncVar.UNIT_LEVEL];

    long PcDbId => GetData64(SyncVar.PC_DB_ID1);

    character_data? CharacterMetaData => MetaTable.Instance.Get<character_data>(UnitMetaData.Unit_ex_meta_id);

    JobType_e JobType => CharacterMetaData?.JobType ?? 0;
}
