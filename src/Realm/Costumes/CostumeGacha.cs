/*
 * Sells random costumes for tickets and hands out a guaranteed costume once a character has drawn
 * often enough. Draw works only on gachas that Open returns; it takes the price from PriceOf,
 * picks from Contents, raises the count in CostumeState.Draws and stores the costumes. Reward lets
 * the player collect the guaranteed costume, and SendWhatIsLeft mails it on arrival if the gacha
 * has closed meanwhile. Both mark the gacha in CostumeState.Rewarded, so the costume is given out
 * once per gacha.
 */
using ardo_msg_inventory;
using costumegacha_meta;
using money_meta;
using storeproduct_meta;

namespace Ardo.Realm.Costumes;

/// <summary>Random costume draws for tickets. The chances come from the table and are shown by the client.</summary>
public sealed class CostumeGacha(GameServer server) : IFeature
{
    /// <summary>
    /// The number of costumes in a summon_10 draw. Its price is separate and comes from Summon_10
    /// in the table.
    /// </summary>
    const int Many = 10;

    /// <summary>Id of the template for mail with an uncollected guaranteed costume.</summary>
    const int UncollectedMailForm = 2700;

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_costumegacha_product_list>((player, _) => List(player));
        handlers.On<cq_costumegacha_summon>(Draw);
        handlers.On<cq_costumegacha_reward>(Reward);
        server.Arrived += avatar => SendWhatIsLeft(avatar.Character);
    }

    /// <summary>After a gacha has closed, sends its guaranteed costume by mail if the character has earned but not collected it.</summary>
    void SendWhatIsLeft(Character character)
    {
        CostumeState costumeState = character.Get<CostumeState>();
        if (costumeState.Draws.Count == 0)
            return;
        List<costumegacha_data> open = Open();
        foreach ((int id, int draws) in costumeState.Draws)
        {
            // Rewarded.Add comes last because it changes state: it marks the gacha only if a
            // guarantee exists, the count is reached and the gacha is closed. It returns false for
            // one already marked, which prevents a second letter. Open gachas are skipped because
            // the player can still collect there.
            if (server.Data.Find<costumegacha_data>(id) is not { Decusion_count: > 0 } trunk || draws < trunk.Decusion_count || open.Contains(trunk)
                || !costumeState.Rewarded.Add(id))
                continue;
            server.Mail.Send(character, new Social.Letter
            {
                FormId = UncollectedMailForm,
                Rewards = [.. CertainOf(trunk, character).Select(costume => new Social.AssetReward(RewardType_e.costume_meta_id, costume))],
            });
        }
    }

    /// <summary>
    /// Keeps the guaranteed costumes for the character's class and those with class 0, which fit
    /// everyone. The result is evaluated lazily, so callers turn it into a list.
    /// </summary>
    static IEnumerable<int> CertainOf(costumegacha_data trunk, Character character) =>
        (trunk.Decusion_rewards ?? []).Where(piece => CostumeSlots.IsFor(piece.Character_meta_id, character)).Select(piece => piece.Costume_meta_id);

    /// <summary>Returns the costumes that the character can draw.</summary>
    internal static List<CostumeGachaReward> Contents(costumegacha_data trunk, Character character) =>
        (trunk.Rewards ?? []).FindAll(piece => CostumeSlots.IsFor(piece.Character_meta_id, character));

    /// <summary>Returns the price of a draw: the tickets that the character has, and the price of the missing tickets.</summary>
    internal static Price[] PriceOf(costumegacha_data trunk, int tickets, Character character, GameData data)
    {
        // With 10 tickets needed, 7 held and a shop price of 300, the result is 7 tickets plus 900
        // of the shop's currency. With all 10 held it is just the 10 tickets.
        long held = Math.Min(tickets, Wallet.AmountOf(character, trunk.Summon_price_type));
        Price paid = new(trunk.Summon_price_type, held);
        if (held == tickets)
            return [paid];
        // Tickets that the shop doesn't sell can't be replaced by their price, so the character needs the full number.
        return data.Find<storeproduct_data>(TicketFor(trunk.Summon_price_type, data.Config.costume)) is { } ticket
            ? [paid, new(ticket.Price1_type, (long)ticket.Price1_value * (tickets - held))] : [new(trunk.Summon_price_type, tickets)];
    }

    /// <summary>Returns the shop product that sells a ticket.</summary>
    static int TicketFor(money_type_e money, Wire.GameConstants.CostumeValue rules) => money switch
    {
        money_type_e.golden_ticket => rules.costumegacha_ticket_storeproduct_ID,
        money_type_e.wing_ticket => rules.costumegacha_ticket_Wing_storeproduct_ID,
        _ => rules.costumegacha_ticket_Chair_storeproduct_ID,
    };

    /// <summary>Returns the gachas that are open. Only one of the limited gachas is open at a time; it changes every month.</summary>
    List<costumegacha_data> Open()
    {
        // The month picks the limited gacha by remainder: with three of them, May gives 5 % 3 = 2,
        // the third, and December gives 0, the first. The index is evaluated only for a limited
        // row, so the list can't be empty there and the remainder never divides by zero. Adding or
        // hiding a limited row changes which one is open.
        List<costumegacha_data> all = [.. server.Data.Rows<costumegacha_data>().Values.Where(row => row.Visible)];
        List<costumegacha_data> limited = all.FindAll(row => row.Costumegacha_type == costumegacha_type_e.limit);
        return all.FindAll(row => row.Costumegacha_type != costumegacha_type_e.limit || row == limited[server.Now.Month % limited.Count]);
    }

    /// <summary>
    /// Searches open gachas only, which stops draws from a closed one. Reward reads the table
    /// directly instead, so an earned costume can be collected after closing.
    /// </summary>
    costumegacha_data? Find(int id) => Open().Find(row => row.Meta_id == id);

    void List(Player player)
    {
        CostumeState costumeState = player.Session!.Character!.Get<CostumeState>();
        // A limited gacha runs from the first of this month to the first of the next, matching the
        // monthly choice in Open. Other gachas send 0 for both dates.
        DateTime month = new(server.Now.Year, server.Now.Month, 1, 0, 0, 0, DateTimeKind.Utc);
        player.Send(new sa_costumegacha_product_list
        {
            Costumegacha_product_infos =
            [
                .. Open().Select(row => new costumegacha_product_info
                {
                    Costumegacha_meta_id = row.Meta_id,
                    Costumegacha_summon_count = costumeState.Draws.GetValueOrDefault(row.Meta_id),
                    Reward_complete = costumeState.Rewarded.Contains(row.Meta_id),
                    Start_date = row.Costumegacha_type == costumegacha_type_e.limit ? month.Ticks : 0,
                    End_date = row.Costumegacha_type == costumegacha_type_e.limit ? month.AddMonths(1).Ticks : 0,
                }),
            ],
        });
    }

    void Draw(Player player, cq_costumegacha_summon request)
    {
        Character character = player.Session!.Character!;
        bool many = request.Summon_type == costumegacha_summon_type_e.summon_10;
        // An undefined summon type has to be refused here, because the code below would treat it
        // as a single draw. Contents must not be empty, since the draw further down relies on
        // getting a result.
        if (Find(request.Costumegacha_meta_id) is not { } trunk || !Enum.IsDefined(request.Summon_type)
            || Contents(trunk, character) is not { Count: > 0 } contents)
        {
            // Looks in the whole table, not just the open gachas, so that a limited gacha outside
            // its month is reported as a date limit rather than a general error.
            bool over = server.Data.Find<costumegacha_data>(request.Costumegacha_meta_id)?.Costumegacha_type == costumegacha_type_e.limit;
            player.Refuse<sa_costumegacha_summon>(over ? ResultCode_e.COSTUMEGACHA_SUMMON_DATE_LIMIT : ResultCode_e.COSTUMEGACHA_SUMMON_ERROR);
            return;
        }
        // Payment follows all the other checks, so a refused request takes no tickets.
        if (!server.Wallet.Pay(character, PriceOf(trunk, many ? trunk.Summon_10 : trunk.Summon_1, character, server.Data)))
        {
            player.Refuse<sa_costumegacha_summon>(ResultCode_e.NOT_ENOUGH_MONEY);
            return;
        }
        int count = many ? Many : 1;
        // Each pick is made from the full contents, so the same costume can come up several times
        // in one draw, and each copy is counted.
        List<int> drawn = [.. Enumerable.Range(0, count).Select(_ => WeightedChoice.Draw(contents, piece => piece.Rate, server.Random)!.Costume_meta_id)];
        // With a Decusion_count of 50 and 45 draws so far, ten more give 50, not 55. A gacha
        // without a guarantee has 0 and stays at 0.
        CostumeState costumeState = character.Get<CostumeState>();
        // The client offers the guaranteed costume only if the count is exactly Decusion_count, so the count stops there.
        costumeState.Draws[trunk.Meta_id] = Math.Min(trunk.Decusion_count, costumeState.Draws.GetValueOrDefault(trunk.Meta_id) + count);
        // Store is used instead of Give because the reply below already lists the costumes.
        server.Get<CostumeInventory>().Store(character, drawn);
        player.Send(new sa_costumegacha_summon
        {
            Costumegacha_meta_id = trunk.Meta_id, Costumegacha_summon_count = costumeState.Draws[trunk.Meta_id], Costumes = drawn,
        });
    }

    void Reward(Player player, cq_costumegacha_reward request)
    {
        Character character = player.Session!.Character!;
        CostumeState costumeState = character.Get<CostumeState>();
        // The order of the tests decides the result code: no guarantee, too few draws, already
        // received. Rewarded.Add is both the last test and the mark, so it must stay behind the
        // others; otherwise a refused request would use up the reward.
        if (server.Data.Find<costumegacha_data>(request.Costumegacha_meta_id) is not { Decusion_count: > 0 } trunk)
            player.Refuse<sa_costumegacha_reward>(ResultCode_e.COSTUMEGACHA_REWARD_ERROR);
        else if (costumeState.Draws.GetValueOrDefault(trunk.Meta_id) < trunk.Decusion_count)
            player.Refuse<sa_costumegacha_reward>(ResultCode_e.COSTUMEGACHA_REWARD_NOT_YET);
        else if (!costumeState.Rewarded.Add(trunk.Meta_id))
            player.Refuse<sa_costumegacha_reward>(ResultCode_e.COSTUMEGACHA_REWARD_ALREADY);
        else
        {
            List<int> certain = [.. CertainOf(trunk, character)];
            server.Get<CostumeInventory>().Store(character, certain);
            player.Send(new sa_costumegacha_reward { Costumegacha_meta_id = trunk.Meta_id, Reward_complete = true, Costumes = certain });
        }
    }
}
