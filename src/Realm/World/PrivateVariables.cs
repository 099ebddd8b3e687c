/*
 * Tells whether a variable is among a player's own holdings, such as experience, currencies,
 * tickets and skill points, by looking it up in one fixed set.
 */
using Ardo.Wire;

namespace Ardo.Realm.World;

/// <summary>What a player owns and saves up; nobody else hears of it.</summary>
static class PrivateVariables
{
    /// <summary>
    /// Each variable counts on its own: PC_GOLD1 doesn't cover PC_GOLD2, so both have to be listed.
    /// </summary>
    static readonly HashSet<SyncVar> s_all =
    [
        SyncVar.PC_EXP1, SyncVar.PC_EXP2, SyncVar.PC_TRANSCEND_EXP, SyncVar.PC_ENERGY, SyncVar.PC_MAX_ENERGY_ADD,
        SyncVar.PC_GOLD1, SyncVar.PC_GOLD2, SyncVar.PC_DIAMOND, SyncVar.PC_CASH_DIAMOND, SyncVar.PC_AUCTION_DIAMOND, SyncVar.PC_MAX_AUCTION_MONEY,
        SyncVar.PC_MAX_AUCTION_ITEM,
        SyncVar.PC_POWDER, SyncVar.PC_HONOR_COIN, SyncVar.PC_EVENT_POINT, SyncVar.PC_HIGHMISSION_POINT, SyncVar.PC_COLOSSEUM_POINT,
        SyncVar.PC_SPECIALIZATION_POINT,
        SyncVar.PC_PLATESLOT_OPTIONADD_TICKET, SyncVar.PC_VEHICLE_TICKET, SyncVar.PC_GOLDEN_TICKET, SyncVar.PC_WING_TICKET, SyncVar.PC_CHAIR_TICKET,
        SyncVar.PC_EXPLORE_TICKET,
        SyncVar.PC_DARKLAIR_TIKET, SyncVar.PC_PREMIUMTICKET_META_ID, SyncVar.PC_VEHICLE_UNIVERSAL_PIECE_COUNT, SyncVar.PC_MAX_INVENTORY_ITEM,
        SyncVar.PC_AUTO_RECOVERY_ITEM,
        SyncVar.PC_SKILL_POINT_BASIC, SyncVar.PC_SKILL_POINT_ATTACK, SyncVar.PC_SKILL_POINT_DEFENSE, SyncVar.PC_SKILL_POINT_SUPPORT,
    ];

    /// <summary>
    /// False means only that the variable isn't listed above, not that it is public;
    /// PublicVariables keeps its own set.
    /// </summary>
    public static bool Holds(SyncVar variable) => s_all.Contains(variable);
}
