/*
 * Decides by membership in one fixed set whether a character's variable may be shown to other
 * players. The set is filled once, when the class is first used, and Holds only reads it.
 */
using Ardo.Wire;

namespace Ardo.Realm.World;

/// <summary>The variables of a character that are sent to other players. All other variables are sent only to the character's own client.</summary>
static class PublicVariables
{
    /// <summary>
    /// Variables that change what others see of a character have to be here, such as UNIT_HP after
    /// a revival, PC_VEHICLE_META_ID when it mounts, and the UNIT_STATE variables and
    /// UNIT_META_ID_DISPLAY that SkillBuffs sets. Pairs such as PC_DB_ID1 and PC_DB_ID2 need both
    /// entries.
    /// </summary>
    static readonly HashSet<SyncVar> s_all =
    [
        SyncVar.UNIT_HP, SyncVar.UNIT_MAXHP, SyncVar.UNIT_META_ID, SyncVar.UNIT_META_ID_DISPLAY, SyncVar.UNIT_INSTANT_ID, SyncVar.UNIT_LEVEL,
        SyncVar.UNIT_GUILD_LEVEL, SyncVar.UNIT_GUILD_DB_ID1, SyncVar.UNIT_GUILD_DB_ID2, SyncVar.UNIT_GUILD_EMBLEM, SyncVar.UNIT_GUILDMEMBER_GRADE,
        SyncVar.UNIT_ALLIANCE_EMBLEM, SyncVar.UNIT_SPAWN_ANI_TYPE, SyncVar.UNIT_BIT_FLAG,
        SyncVar.UNIT_STATE_NO_DAMAGE, SyncVar.UNIT_STATE_FREEZING, SyncVar.UNIT_STATE_STUN, SyncVar.UNIT_STATE_SHOCK, SyncVar.UNIT_STATE_SILENCE,
        SyncVar.UNIT_ATTACKPOWER, SyncVar.UNIT_DEFENSE, SyncVar.UNIT_PENETRATION, SyncVar.UNIT_CRITICAL, SyncVar.UNIT_CRITICAL_RESISTANCE,
        SyncVar.UNIT_CRITICAL_DAMAGE, SyncVar.UNIT_MELEE_DAMAGEDOWN, SyncVar.UNIT_RANGE_DAMAGEDOWN,
        SyncVar.UNIT_STUN_RESIST, SyncVar.UNIT_SILENCE_RESIST, SyncVar.UNIT_FREEZING_RESIST, SyncVar.UNIT_SHOCK_RESIST, SyncVar.UNIT_SLOW_RESIST,
        SyncVar.PC_DB_ID1, SyncVar.PC_DB_ID2, SyncVar.PC_HAIR_COLOR_INDEX, SyncVar.PC_EYE_COLOR_INDEX, SyncVar.PC_SKIN_COLOR_INDEX,
        SyncVar.PC_PROFILE_SEX, SyncVar.PC_PROFILE_AGE, SyncVar.PC_PROFILE_JOB, SyncVar.PC_PROFILE_STYLE, SyncVar.PC_PROFILE_IDEAL_TYPE,
        SyncVar.PC_ROLE, SyncVar.PC_CHANGEJOB_META_ID, SyncVar.PC_COMBAT_POWER, SyncVar.PC_FIGHTING_SPIRIT_STATUS, SyncVar.PC_EQUIP_SOULSKILL_META_ID,
        SyncVar.PC_SKILL_CURRENT_DECK, SyncVar.PC_PARTY_ID1, SyncVar.PC_DUNGEON_REVIVE_CNT, SyncVar.PC_RACING_BOOST_STATUS, SyncVar.PC_DECOY_META_ID,
        SyncVar.PC_SIT_ANI, SyncVar.PC_COSTUME_CHAIR_META_ID, SyncVar.PC_VEHICLE_META_ID, SyncVar.PC_ACTIVE_VEHICLE_DB_ID1, SyncVar.PC_ACTIVE_VEHICLE_DB_ID2,
        SyncVar.PC_PET_META_ID, SyncVar.PC_PET_ITEM_DB_ID1, SyncVar.PC_PET_ITEM_DB_ID2, SyncVar.PC_PREMIUMTICKET_META_ID,
    ];

    /// <summary>
    /// A variable that isn't listed gives false, so a new one stays hidden from other players until
    /// it is added: UNIT_HP gives true, PC_GOLD1 false.
    /// </summary>
    public static bool Holds(SyncVar variable) => s_all.Contains(variable);
}
