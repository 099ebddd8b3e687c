using Ardo.Realm.Crafts;
using Ardo.Wire;
using ardo_msg_area;
using money_meta;

namespace Ardo.Realm.Rules;

/// <summary>Changes the amounts of a character's currencies, and sends them to the player's client.</summary>
public sealed class Wallet(GameServer server)
{
    // The variable in which the client gets each currency. Gold is a 64-bit number and takes two variables.
    static readonly Dictionary<money_type_e, SyncVar> s_variables = new()
    {
        [money_type_e.gold] = SyncVar.PC_GOLD1,
        [money_type_e.diamond] = SyncVar.PC_DIAMOND,
        [money_type_e.auction_diamond] = SyncVar.PC_AUCTION_DIAMOND,
        [money_type_e.guild_point] = SyncVar.UNIT_GUILD_POINT,
        [money_type_e.skillpoint_basic] = SyncVar.PC_SKILL_POINT_BASIC,
        [money_type_e.skillpoint_attack] = SyncVar.PC_SKILL_POINT_ATTACK,
        [money_type_e.skillpoint_defense] = SyncVar.PC_SKILL_POINT_DEFENSE,
        [money_type_e.skillpoint_support] = SyncVar.PC_SKILL_POINT_SUPPORT,
        [money_type_e.colosseum_point] = SyncVar.PC_COLOSSEUM_POINT,
        [money_type_e.energy] = SyncVar.PC_ENERGY,
        [money_type_e.eventpoint] = SyncVar.PC_EVENT_POINT,
        [money_type_e.vehicle_piece] = SyncVar.PC_VEHICLE_UNIVERSAL_PIECE_COUNT,
        [money_type_e.plateslot_optionadd_ticket] = SyncVar.PC_PLATESLOT_OPTIONADD_TICKET,
        [money_type_e.vehicle_ticket] = SyncVar.PC_VEHICLE_TICKET,
        [money_type_e.golden_ticket] = SyncVar.PC_GOLDEN_TICKET,
        [money_type_e.powder] = SyncVar.PC_POWDER,
        [money_type_e.cash_diamond] = SyncVar.PC_CASH_DIAMOND,
        [money_type_e.wing_ticket] = SyncVar.PC_WING_TICKET,
        [money_type_e.chair_ticket] = SyncVar.PC_CHAIR_TICKET,
        [money_type_e.specialization_point] = SyncVar.PC_SPECIALIZATION_POINT,
        [money_type_e.highmission_point] = SyncVar.PC_HIGHMISSION_POINT,
        [money_type_e.explore_ticket] = SyncVar.PC_EXPLORE_TICKET,
        [money_type_e.honor_coin] = SyncVar.PC_HONOR_COIN,
        [money_type_e.darklair_ticket] = SyncVar.PC_DARKLAIR_TIKET,
    };

    /// <summary>Whether characters can have this currency. Some belong to guilds, for example.</summary>
    public static bool IsOfCharacters(money_type_e type) => s_variables.ContainsKey(type);

    /// <summary>Returns a character's amount of a currency; 0 for currencies that characters don't have, such as the money of a guild.</summary>
    public static long AmountOf(Character character, money_type_e type) => type switch
    {
        money_type_e.gold => character.Gold,
        money_type_e.diamond => character.Diamond,
        money_type_e.energy => character.Energy,
        _ => character.Get<Currencies>().Amounts.GetValueOrDefault(type),
    };

    /// <summary>Whether the character can pay all prices together.</summary>
    public static bool CanPay(Character character, params ReadOnlySpan<Price> prices)
    {
        foreach (Price price in prices)
        {
            Int128 whole = 0;
            foreach (Price other in prices)
            {
                if (other.Type == price.Type && other.Item == price.Item)
                    whole += other.Amount;
            }
            if (price.Amount < 0 || whole > (price.Type == money_type_e.item ? Inventory.CountOf(character, price.Item) : AmountOf(character, price.Type)))
                return false;
        }
        return true;
    }

    /// <summary>Pays all prices, or returns false and pays none of them.</summary>
    public bool Pay(Character character, params ReadOnlySpan<Price> prices)
    {
        if (!CanPay(character, prices))
            return false;
        foreach (Price price in prices)
        {
            if (price.Type == money_type_e.item)
                server.Inventory.Take(character, price.Item, price.Amount);
            else
                Set(character, price.Type, AmountOf(character, price.Type) - price.Amount);
            if (price.Type == money_type_e.gold && server.PlayerOf(character)?.Avatar is { } avatar)
                server.ReportDeed(avatar, QuestCategory_e.SpendGold, 0, (int)Math.Min(int.MaxValue, price.Amount));
        }
        return true;
    }

    /// <summary>Adds an amount of a currency. What exceeds the maximum is lost.</summary>
    /// <exception cref="ArgumentOutOfRangeException">The amount is negative, or characters don't have this currency.</exception>
    public void Earn(Character character, money_type_e type, long amount)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(amount);
        long now = AmountOf(character, type);
        long max = type switch
        {
            money_type_e.gold => long.MaxValue,
            money_type_e.energy => Math.Max(now, Energy.MaxOf(character, server.Data)),
            _ => int.MaxValue,
        };
        Set(character, type, amount > max - now ? max : now + amount);
        if (type == money_type_e.gold && amount > 0 && server.PlayerOf(character)?.Avatar is { } avatar)
            server.ReportDeed(avatar, QuestCategory_e.Gold, 0, (int)Math.Min(int.MaxValue, amount));
    }

    /// <summary>Refunds prices that the character has paid.</summary>
    public void GiveBack(Character character, IEnumerable<Price> prices)
    {
        foreach (Price price in prices)
        {
            if (price.Type == money_type_e.item)
                server.Inventory.GiveBack(character, price.Item, price.Amount);
            else
                Earn(character, price.Type, price.Amount);
        }
    }

    /// <summary>Writes all amounts into the variables that the client gets when it loads the character.</summary>
    internal static void Show(Character character, IDictionary<SyncVar, int> variables)
    {
        foreach (money_type_e type in s_variables.Keys)
            Show(character, type, variables);
    }

    static void Show(Character character, money_type_e type, IDictionary<SyncVar, int> variables)
    {
        long amount = AmountOf(character, type);
        SyncVar variable = s_variables[type];
        if (type == money_type_e.gold)
            variables[variable++] = (int)(amount >> 32);
        variables[variable] = (int)amount;
    }

    void Set(Character character, money_type_e type, long amount)
    {
        if (!IsOfCharacters(type))
            throw new ArgumentOutOfRangeException(nameof(type), type, "No character has this kind of money.");
        if (type == money_type_e.gold)
            character.Gold = amount;
        else if (type == money_type_e.diamond)
            character.Diamond = (int)amount;
        else if (type == money_type_e.energy)
            character.Energy = (int)amount;
        else
            character.Get<Currencies>().Amounts[type] = (int)amount;
        if (server.PlayerOf(character)?.Avatar is not { } avatar)
            return;
        Tell(avatar, type);
    }

    // Sent only to the character's own client.
    static void Tell(Avatar avatar, money_type_e type)
    {
        Dictionary<SyncVar, int> changes = [];
        Show(avatar.Character, type, changes);
        foreach ((SyncVar variable, int value) in changes)
            avatar.Variables[variable] = value;
        (byte[] mask, byte[] values) = SyncVars.Encode(changes);
        avatar.Player.Send(new sn_zone_update_unit
        {
            Unit_instant_id = avatar.Id, Sync_var_size = SyncVars.Size, Sync_var_mask = mask, Sync_var_values = values,
        });
    }
}
