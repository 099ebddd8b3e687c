/*
 * Supplies the parts that several reports share, as extension methods that add to a VoLogBase and
 * return it, so that calls can be chained. Common looks up each key in a table of functions and
 * runs them at that moment, so a report holds the values at the time of its creation. Assets and
 * Stats walk through fixed lists and insert one entry per currency or stat into an array field.
 * Character and account data are read from the UnitController and DataManager; nothing is cached
 * here.
 */
using System.Globalization;
using Ardo.Data;
using Ardo.Platform;
using Ardo.Wire;
using money_meta;

namespace Ardo.World;

/// <summary>Adds fields about the player's character that most reports contain.</summary>
public static class VoLogTools
{
    /// <summary>The currencies with their categories, in the order of the report.</summary>
    static readonly (string Category, money_type_e Type)[] s_assets =
    [
        ("100", money_type_e.cash_diamond), ("300", money_type_e.diamond), ("300", money_type_e.gold), ("400", money_type_e.energy),
        ("300", money_type_e.auction_diamond),
        ("500", money_type_e.guild_point), ("500", money_type_e.colosseum_point), ("500", money_type_e.eventpoint), ("500", money_type_e.guild_money_gold),
        ("500", money_type_e.guild_money_key), ("500", money_type_e.plateslot_optionadd_ticket), ("500", money_type_e.vehicle_ticket),
        ("500", money_type_e.unionpoint),
        ("500", money_type_e.golden_ticket), ("500", money_type_e.wing_ticket), ("500", money_type_e.powder), ("500", money_type_e.chair_ticket),
    ];

    /// <summary>
    /// The order here is the order of the entries in charstat.
    /// </summary>
    static readonly SyncVar[] s_stats =
    [
        SyncVar.UNIT_ATTACKPOWER, SyncVar.UNIT_DEFENSE, SyncVar.UNIT_MAXHP, SyncVar.UNIT_CRITICAL, SyncVar.UNIT_CRITICAL_DAMAGE, SyncVar.UNIT_PENETRATION,
        SyncVar.UNIT_CRITICAL_RESISTANCE, SyncVar.UNIT_MELEE_DAMAGEDOWN, SyncVar.UNIT_RANGE_DAMAGEDOWN, SyncVar.UNIT_STUN_RESIST, SyncVar.UNIT_SILENCE_RESIST,
        SyncVar.UNIT_FREEZING_RESIST, SyncVar.UNIT_SHOCK_RESIST, SyncVar.UNIT_SLOW_RESIST,
    ];

    /// <summary>
    /// Maps the key of a field to the function that reads its value. Database and zone ids go
    /// through Write and become text, while level and experience stay numbers; a new entry should
    /// keep to the type that the report needs.
    /// </summary>
    static readonly Dictionary<string, Func<UnitController, object?>> s_common = new()
    {
        ["actionid"] = static _ => GetActionID(0),
        ["charid"] = static _ => Write(MyAccount.CharacterDbID),
        ["charlevel"] = static pc => pc.p_UnitData.Level,
        ["charname"] = static pc => pc.p_UnitData.UnitName,
        ["class"] = static pc => pc.p_UnitData.OriginJobType.ToString(),
        ["gender"] = static pc => pc.p_UnitData.OriginSex.ToString(),
        ["fieldid"] = static _ => Write(DataManager.Instance.Access<Data.World>().ZoneMetaID),
        ["guildid"] = static pc => Write(pc.p_UnitData.GuildDbId),
        ["guildname"] = static pc => pc.p_UnitData.GuildName,
        ["posxyz"] = static pc => GetPosXYZ(pc.p_Transform.Position),
        ["combatpower"] = static pc => (double)pc.p_UnitData[SyncVar.PC_COMBAT_POWER],
        ["exp"] = static pc => pc.p_UnitData.Experience,
        ["accessip"] = static _ => TheGlobal.strMyIp,
    };

    /// <summary>
    /// Looked up at each use, so that ids follow the account data that DataManager holds at that
    /// moment.
    /// </summary>
    static Data.Account MyAccount => DataManager.Instance.Access<Data.Account>();

    /// <summary>Returns an id for an action, made of the current time and the acting character; 0 stands for the player's own.</summary>
    public static string GetActionID(long uuid) => $"{Write(Clock.UtcNow.Ticks)}-{Write(uuid == 0 ? MyAccount.CharacterDbID : uuid)}";

    /// <summary>
    /// The invariant culture keeps the text independent of the player's system, whose settings
    /// could otherwise change the minus sign of a negative number.
    /// </summary>
    public static string Write(long number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>Adds the common fields with these keys, in this order.</summary>
    public static VoLogBase Common(this VoLogBase log, UnitController pc, params ReadOnlySpan<string> keys)
    {
        // A key that isn't in s_common throws a KeyNotFoundException, so add new keys there first.
        // Common(pc, "charid", "class") adds exactly these two fields, charid first.
        foreach (string key in keys) log.Set(key, s_common[key](pc));
        return log;
    }

    /// <summary>Adds the player's balance of each currency.</summary>
    public static VoLogBase Assets(this VoLogBase log)
    {
        // Currencies with a balance of 0 are listed too, so the array has the same entries in each
        // report.
        foreach ((string category, money_type_e type) in s_assets)
            log.Insert("assetarray", ("assetcategory", category), ("assettype", type.ToString()), ("cnt", GameDataFunc.GetMoneyValue(type)));
        return log;
    }

    /// <summary>Adds the character's stats.</summary>
    public static VoLogBase Stats(this VoLogBase log, UnitController pc)
    {
        // Each stat is written with its name, the number of its SyncVar as text and its value as a
        // whole number. Renaming or renumbering a SyncVar therefore changes the report.
        foreach (SyncVar stat in s_stats)
            log.Insert("charstat", ("type", stat.ToString()), ("id", Write((int)stat)), ("val", (long)pc.p_UnitData[stat]));
        return log;
    }

    /// <summary>
    /// Returns one nested value with three fields, because posxyz is a single key in s_common.
    /// </summary>
    static object GetPosXYZ(Vector3 place) => VoLogBase.Fields([("x", (double)place.X), ("y", (double)place.Y), ("z", (double)place.Z)]);
}
