/*
 * Handles the requests about plate pages: listing them, switching the active one, buying another
 * and drawing a random option for a slot. All of them read or change the character's PlateState,
 * in which the page numbers start at 1 and options are kept by equipment slot. Changing requests
 * check first, then pay if there is a price, and only then change the state, so a refusal leaves
 * the pages as they were. Turn and AddOption end by recalculating the stats through Renew, because
 * PlateBonus depends on the active page and its options.
 */
using ardo_msg_define;
using ardo_msg_inventory;
using plateslotrate_meta;

namespace Ardo.Realm.Plates;

/// <summary>Manages the plate pages: which one is active, how many the character has, and the random options of their slots.</summary>
public sealed class PlateSlotManagement(GameServer server) : IFeature
{
    Wire.GameConstants.Plate Rules => server.Data.Config.plate;

    /// <summary>Row IDs of the tables from which the options are drawn, by the slot's position in its page.</summary>
    int[] Rates =>
    [
        Rules.plateslot_rate_meta_id_slot_1, Rules.plateslot_rate_meta_id_slot_2, Rules.plateslot_rate_meta_id_slot_3,
        Rules.plateslot_rate_meta_id_slot_4, Rules.plateslot_rate_meta_id_slot_5, Rules.plateslot_rate_meta_id_slot_6,
    ];

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_plateslot_optionadd_list>((player, _) => List(player));
        handlers.On<cq_plate_mod_page>(Turn);
        handlers.On<cq_plateslot_expansion>((player, _) => Open(player));
        handlers.On<cq_plateslot_optionadd>(AddOption);
    }

    /// <summary>Whether the character may wear a plate in this slot.</summary>
    public static bool IsOpen(Character character, int slot) => PlateSlots.Is(slot) && PlateSlots.PageOf(slot) <= character.Get<PlateState>().Opened;

    /// <summary>Draws an option for a slot by the rates of the table. Returns its row ID.</summary>
    internal static int Draw(plateslotrate_data row, Random random) =>
        WeightedChoice.Draw(row.Ratelist ?? [], lot => lot.Rate, random)?.Plateslotoption_meta_id ?? 0;

    static void List(Player player)
    {
        PlateState pages = player.Session!.Character!.Get<PlateState>();
        player.Send(new sa_plateslot_optionadd_list
        {
            Pageno = pages.Page,
            Platepagecount = pages.Opened,
            Infos = pages.Carvings.ToDictionary(carving => carving.Key, carving => Info(carving.Key, carving.Value)),
        });
    }

    /// <summary>
    /// Switches the active page. Plates stay in their slots; only which six slots count changes, so
    /// page 2 uses the slots at offsets 6 to 11 from the first plate slot.
    /// </summary>
    void Turn(Player player, cq_plate_mod_page request)
    {
        PlateState pages = player.Session!.Character!.Get<PlateState>();
        // Page numbers run from 1 to Opened, both included. This check keeps Page within the pages
        // the character has.
        if (request.Pageno < 1 || request.Pageno > pages.Opened)
        {
            player.Refuse<sa_plate_mod_page>(ResultCode_e.PLATE_INVALID_PAGE);
            return;
        }
        pages.Page = request.Pageno;
        player.Send(new sa_plate_mod_page { Pageno = pages.Page });
        Renew(player);
    }

    /// <summary>
    /// Buys one more page. It doesn't switch to it, so the stats stay the same and Renew isn't
    /// called.
    /// </summary>
    void Open(Player player)
    {
        Character character = player.Session!.Character!;
        PlateState pages = character.Get<PlateState>();
        // The price list starts with the second page: with 1 page open, index 0 is read, with 2
        // open, index 1. Past the end of the list there is no price, which is how the maximum
        // number of pages is enforced.
        if (Rules.listPageCost.ElementAtOrDefault(pages.Opened - 1) is not { } cost)
        {
            player.Refuse<sa_plateslot_expansion>(ResultCode_e.PLATE_INVALID_PAGE);
            return;
        }
        if (!server.Wallet.Pay(character, Price.Diamond(cost.cost_add_page)))
        {
            player.Refuse<sa_plateslot_expansion>(ResultCode_e.NOT_ENOUGH_MONEY);
            return;
        }
        pages.Opened++;
        player.Send(new sa_plateslot_expansion { Plateslot_page = pages.Opened });
    }

    void AddOption(Player player, cq_plateslot_optionadd request)
    {
        Character character = player.Session!.Character!;
        // IsOpen must come first: it rejects slots outside the plate range, for which PlaceOf
        // could give an index outside the six entries of Rates. The place repeats on each page, so
        // the first slot of page 1 and that of page 2 (offsets 0 and 6) share a table.
        if (!IsOpen(character, request.Slot) || server.Data.Find<plateslotrate_data>(Rates[PlateSlots.PlaceOf(request.Slot)]) is not { } row)
        {
            player.Refuse<sa_plateslot_optionadd>(ResultCode_e.PLATESLOT_INVALID_SLOT);
            return;
        }
        if (!server.Wallet.Pay(character, new Price(row.Cost_Type, row.Cost_value)))
        {
            player.Refuse<sa_plateslot_optionadd>(ResultCode_e.NOT_ENOUGH_MONEY);
            return;
        }
        // The new option replaces the one the slot had, whether or not it is better. If the draw
        // finds nothing, 0 is stored.
        int carving = character.Get<PlateState>().Carvings[request.Slot] = Draw(row, server.Random);
        player.Send(new sa_plateslot_optionadd { Info = Info(request.Slot, carving) });
        // This runs for a slot on an inactive page too, where the new option has no effect until
        // the player turns to that page.
        Renew(player);
        if (player.Avatar is { } avatar)
            server.ReportDeed(avatar, QuestCategory_e.PlateSlotOptionadd, carving, 1);
    }

    /// <summary>
    /// Without an avatar there are no live stats to update, so only the stored state has changed.
    /// </summary>
    void Renew(Player player)
    {
        if (player.Avatar is { } avatar)
            Stats.Update(avatar, server.Data);
    }

    static plateslot_optionadd_info Info(int slot, int carving) => new() { Slot = slot, Option_meta_id = carving };
}
