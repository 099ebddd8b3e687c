/*
 * Picks a name colour from the unit's kind and its relation to the player's own unit. Of separates
 * the player's own unit, other players, monsters and NPCs, and passes all but the first to a
 * helper of their own. Each helper tests its cases in order and the first match wins, so moving a
 * line changes colours. Nothing is cached: party, guild, PK and zone state are read on each call.
 */
using Ardo.Data;
using Ardo.Wire;
using Ardo.World;
using ardo_define;
using mobileunit_meta;
using premiumticket_meta;
using unit_meta;
using static Ardo.Core.ConfigData;

namespace Ardo.Combat;

/// <summary>Chooses the colour of a unit's name by its relation to the player: party, guild, ally or enemy.</summary>
public static class UnitNameColor
{
    static UnitData? Mine => UnitManager.Instance?.PC?.p_UnitData;

    public static Color Of(UnitController unit)
    {
        UnitData data = unit.p_UnitData;
        if (UnitManager.Instance!.IsPc(data.InstantID))
            return IsPartyMember(data) ? UIColor.UNIT_NAME_PARTY_MEMBER : Premium(data) ?? UIColor.UNIT_NAME_PC;
        if (unit.GetControllerType() == UnitController.eControllerType.PLAYER) return OfPlayer(data);
        return data.UnitMetaData.UnitType switch
        {
            UnitType_e.Boss or UnitType_e.Monster or UnitType_e.Prop => OfMonster(data.UnitMetaData),
            UnitType_e.Npc or UnitType_e.BattleNpc or UnitType_e.MoveNpc or UnitType_e.WithNpc => OfNpc(data),
            _ => Color.White,
        };
    }

    /// <summary>
    /// False while the player has no unit, so others then count as enemies.
    /// </summary>
    public static bool IsAlly(UnitData data) => Mine is { } mine && !mine.IsEnemy(data);

    /// <summary>Whether the player and this unit both have PK mode on, in a PK zone.</summary>
    public static bool IsFieldPk(UnitData data) => World.ZoneMetaData?.Pk_zone == true && BothPk(data);

    static Data.World World => DataManager.Instance.Access<Data.World>();

    /// <summary>
    /// With PK mode on for both, a guild member skips the guild colour; if he is no enemy and the
    /// zone allows PK, he gets the field PK colour instead.
    /// </summary>
    static Color OfPlayer(UnitData data)
    {
        if (IsPartyMember(data)) return UIColor.UNIT_NAME_PARTY_MEMBER;
        if (IsGuildMember(data) && !World.IsColosseum && !BothPk(data)) return UIColor.UNIT_NAME_GUILD_MEMBER;
        if (!IsAlly(data) && !World.IsMiniGame) return UIColor.UNIT_NAME_PVP;
        if (IsFieldPk(data)) return UIColor.UNIT_NAME_FIELD_PK;
        // A ticket without a usable name colour gives white, not the colour of players without a
        // ticket.
        return data[SyncVar.PC_PREMIUMTICKET_META_ID] != 0 ? Premium(data) ?? Color.White : UIColor.UNIT_NAME_OTHER_MEMBER;
    }

    static Color OfMonster(unit_data row)
    {
        if (row.ExceptionType == UnitExceptionType_e.FieldBoss) return UIColor.UNIT_NAME_FIELD_BOSS_MONSTER;
        if (row.ExceptionType == UnitExceptionType_e.EliteUnit) return UIColor.UNIT_NAME_ELITE_MONSTER;
        // A monster without a mobileunit row is coloured like one that attacks actively.
        return MetaTable.Instance.Get<mobileunit_data>(row.Mobileunit_meta_id)?.AttackType switch
        {
            null or UnitAttackType_e.ActiveAttack => UIColor.UNIT_NAME_MONSTER_ACTIVE,
            UnitAttackType_e.PassiveAttack => UIColor.UNIT_NAME_MONSTER_PASSIVE,
            _ => Color.White,
        };
    }

    /// <summary>Returns the colour of an NPC's name. A summoned NPC gets the colour of its summoner's side.</summary>
    static Color OfNpc(UnitData data)
    {
        int summoner = data[SyncVar.CREATURE_SUMMONER_INSTANT_ID];
        if (summoner == 0) return UIColor.UNIT_NAME_NPC;
        if (UnitManager.Instance!.IsPc(summoner)) return UIColor.UNIT_NAME_PC;
        // A summoner that can't be found gives the same colour as an allied one.
        if (UnitManager.Instance.GetUnit(summoner)?.p_UnitData is not { } master) return UIColor.UNIT_NAME_OTHER_MEMBER;
        if (IsPartyMember(master)) return UIColor.UNIT_NAME_PARTY_MEMBER;
        if (IsGuildMember(master)) return UIColor.UNIT_NAME_GUILD_MEMBER;
        // Unlike for players, PK mode, colosseum and mini-game make no difference here.
        return IsAlly(master) ? UIColor.UNIT_NAME_OTHER_MEMBER : UIColor.UNIT_NAME_PVP;
    }

    static bool IsPartyMember(UnitData data) => DataManager.Instance.Access<Party>().GetPartyMemberState(data.PcDbId) == Party.eMEMBER_STATE.Joined;

    /// <summary>
    /// Guild id 0 is ruled out first, so two units without a guild don't count as members of the
    /// same one.
    /// </summary>
    static bool IsGuildMember(UnitData data) =>
        data.GetData64(SyncVar.UNIT_GUILD_DB_ID1) is not 0 and var guild && Mine?.GetData64(SyncVar.UNIT_GUILD_DB_ID1) == guild;

    static bool BothPk(UnitData data) => Mine?.IsPKState == true && data.IsPKState;

    /// <summary>Returns the name colour that the unit's premium ticket grants; null for none.</summary>
    internal static Color? Premium(UnitData data)
    {
        // A missing ticket row, reward list or name_color entry each ends in null, as does a
        // colour code that can't be parsed, so callers supply the fallback.
        PremiumRewardInfo? reward = MetaTable.Instance.Get<premiumticket_data>(data[SyncVar.PC_PREMIUMTICKET_META_ID])?.Premium_Reward_list?
            .Find(reward => reward.Premium_reward_type == PremiumRewardType_e.name_color);
        return reward is not null && Color.TryParse(reward.Color_code, out Color color) ? color : null;
    }
}
