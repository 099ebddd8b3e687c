/*
 * Trades costumes for the powder currency and back. Both directions check the whole request before
 * they change anything, so one bad entry refuses all of it. IsSold decides what is on offer, for
 * the list as well as for a purchase, and the pieces themselves are kept in the character's
 * CostumeState.
 */
using ardo_msg_inventory;
using costume_meta;
using money_meta;

namespace Ardo.Realm.Costumes;

/// <summary>Turns costumes into star dust, and sells costumes for star dust.</summary>
public sealed class CostumeExchange(GameServer server) : IFeature
{
    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_costumegacha_disassemble>(Dismantle);
        handlers.On<cq_costumegacha_buy_list>((player, _) => player.Send(new sa_costumegacha_buy_list
        {
            Costumes = [.. server.Data.Rows<costume_data>().Values.Where(row => IsSold(row, player.Session!.Character!)).Select(row => row.Meta_id)],
        }));
        handlers.On<cq_costumegacha_buy>(Buy);
    }

    /// <summary>
    /// The list may include costumes that the character owns already; only Buy turns those down.
    /// </summary>
    static bool IsSold(costume_data row, Character character) =>
        row is { Sellable: true, Money_type: money_type_e.powder } && CostumeSlots.IsFor(row.Character_meta_id, character);

    /// <summary>Dismantles costumes, except for the pieces that the character is wearing.</summary>
    void Dismantle(Player player, cq_costumegacha_disassemble request)
    {
        Character character = player.Session!.Character!;
        CostumeState costumeState = character.Get<CostumeState>();
        Dictionary<int, int> gone = request.Disassemble_costumes ?? [];
        // Each count must be at least 1 and no more than SpareOf allows: with 2 to spare, asking
        // for 3 refuses the entire request.
        if (gone.Count == 0 || gone.Any(pile => pile.Value < 1 || pile.Value > costumeState.SpareOf(pile.Key)))
        {
            player.Refuse<sa_costumegacha_disassemble>(ResultCode_e.COSTUMEGACHA_DISASSEMBLE_ERROR);
            return;
        }
        foreach ((int costume, int count) in gone)
        {
            costumeState.Remove(costume, count);
            // The cast comes before the multiplication, so large piles can't overflow an int:
            // 50,000 times 50,000 is already too much for one.
            server.Wallet.Earn(character, money_type_e.powder, (long)(server.Data.Find<costume_data>(costume)?.Disassemble_value ?? 0) * count);
        }
        player.Send(new sa_costumegacha_disassemble { Disassemble_costumes = gone });
        // Stats depend on how many different costumes are owned, so losing the last copy of one
        // can end a bonus.
        if (player.Avatar is { } avatar)
            Stats.Update(avatar, server.Data);
    }

    void Buy(Player player, cq_costumegacha_buy request)
    {
        Character character = player.Session!.Character!;
        CostumeState costumeState = character.Get<CostumeState>();
        List<costume_data?> wanted = [.. (request.Costumes ?? []).Select(server.Data.Find<costume_data>)];
        // Rejects an empty request, unknown IDs, which are null here, costumes not for sale or
        // already owned, and the same costume listed twice.
        bool good = wanted.Count > 0 && wanted.Distinct().Count() == wanted.Count
            && wanted.TrueForAll(row => row is not null && IsSold(row, character) && !costumeState.Owned.ContainsKey(row.Meta_id));
        if (!good)
            player.Refuse<sa_costumegacha_buy>(ResultCode_e.COSTUMEGACHA_BUY_ERROR);
        else if (!server.Wallet.Pay(character, new Price(money_type_e.powder, wanted.Sum(row => (long)row!.Money_value))))
            player.Refuse<sa_costumegacha_buy>(ResultCode_e.NOT_ENOUGH_MONEY);
        else
        {
            // Reached only after the total price has been paid in one sum. The list can't be null,
            // since an empty one was refused above.
            server.Get<CostumeInventory>().Store(character, request.Costumes!);
            player.Send(new sa_costumegacha_buy { Costumes = request.Costumes });
        }
    }
}
