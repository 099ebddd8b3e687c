/*
 * Runs crafting orders from payment to pickup, and is the entry point for the requests that
 * crafting shares with the farm and sea fishing. List, Add and Get pass those on by request type;
 * Open passes on only the farm's. For crafting, Add checks the recipe, calls Pay and stores an
 * order in the character's MakingState; later Get removes it and hands out the items through Hand
 * and Give, or Cancel removes it and returns materials. A timer runs NotifyFinishedOrders, which
 * only informs clients and leaves the orders in place.
 */
using Ardo.Realm.Rankings;
using Ardo.Wire;
using ardo_msg_define;
using ardo_msg_inventory;
using money_meta;
using recipe_meta;

namespace Ardo.Realm.Crafts;

/// <summary>
/// Crafting. An order is paid when it is placed and kept until the player collects the result. Only its end time is stored, so the work goes on while the
/// player is offline.
/// </summary>
public sealed class Making(GameServer server) : IFeature
{
    const int MaxBookmarks = 10;

    /// <summary>
    /// A client can learn of a finished order about this much late; Get itself compares with the
    /// current time and doesn't wait for the timer.
    /// </summary>
    static readonly TimeSpan s_looksAgain = TimeSpan.FromSeconds(5);

    /// <summary>The quest objective for a new level in each craft.</summary>
    static readonly Dictionary<recipe_type_e, QuestCategory_e> s_levels = new()
    {
        [recipe_type_e.equip] = QuestCategory_e.MakingLevelUpBlackSmith, [recipe_type_e.accessory] = QuestCategory_e.MakingLevelUpAccessory,
        [recipe_type_e.skillplate] = QuestCategory_e.MakingLevelUpSkillPlate, [recipe_type_e.potion] = QuestCategory_e.MakingLevelUpAlchemy,
        [recipe_type_e.food] = QuestCategory_e.MakingLevelUpCooking,
    };

    // The stat variables that shorten the crafting time, in hundredths of a percent.
    static readonly Dictionary<recipe_type_e, SyncVar> s_haste = new()
    {
        [recipe_type_e.equip] = SyncVar.UNIT_CRAFT_EQUIP_TIME_REDUCE_RATE,
        [recipe_type_e.accessory] = SyncVar.UNIT_CRAFT_ACCESSORY_TIME_REDUCE_RATE,
        [recipe_type_e.skillplate] = SyncVar.UNIT_CRAFT_SKILLPLATE_TIME_REDUCE_RATE,
        [recipe_type_e.potion] = SyncVar.UNIT_CRAFT_POTION_TIME_REDUCE_RATE,
        [recipe_type_e.food] = SyncVar.UNIT_CRAFT_FOOD_TIME_REDUCE_RATE,
    };

    /// <summary>Clients have been notified of all orders that were finished before this time.</summary>
    DateTime m_looked = server.Now;

    Wire.GameConstants.Making Rules => server.Data.Config.making;

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_making_list>(List);
        handlers.On<cq_making_add>(Add);
        handlers.On<cq_making_get>(Get);
        handlers.On<cq_making_cancel>(Cancel);
        handlers.On<cq_making_room>(Open);
        handlers.On<cq_making_recipe>((player, _) =>
            player.Send(new sa_making_recipe { Recipes = [.. StateOf(player).Recipes] }));
        handlers.On<cq_making_bookmarklist>((player, _) =>
            player.Send(new sa_making_bookmarklist { Bookmark_list = [.. StateOf(player).Bookmarks] }));
        server.Scheduler.Every(s_looksAgain, NotifyFinishedOrders);
        handlers.On<cq_making_add_bookmark>(Mark);
        handlers.On<cq_making_del_bookmark>(Unmark);
    }

    /// <summary>
    /// Needs a session with a chosen character; the handlers here don't check for one.
    /// </summary>
    static MakingState StateOf(Player player) => player.Session!.Character!.Get<MakingState>();

    /// <summary>
    /// Bought rooms add to the default up to the maximum. With a default of 3 and a maximum of 8, 2
    /// bought rooms give 5, and 7 would give 8.
    /// </summary>
    int RoomsOf(MakingState makingState) => Math.Min(Rules.max_room_count, Rules.default_room_count + makingState.MoreRooms);

    /// <summary>Sends the player's orders and crafting levels.</summary>
    public void Tell(Player player)
    {
        MakingState makingState = StateOf(player);
        player.Send(new sa_making_list
        {
            Type = making_type_e.making, Room_count = RoomsOf(makingState), Max_room_count = Rules.max_room_count, Time_diamond = Rules.time_diamond,
            Making_item_list = [.. makingState.Orders.Select(order => order.Info())], Makinglevel_info_list = MakingLevels.All(makingState, server.Data),
        });
    }

    /// <summary>Sends an update to players with newly finished orders, since clients don't notice by themselves that an order is ready.</summary>
    void NotifyFinishedOrders()
    {
        (long since, m_looked) = (m_looked.Ticks, server.Now);
        // The assignment above reads the old m_looked before replacing it, so each look starts
        // exactly where the last one ended.
        foreach (Avatar avatar in server.Avatars)
        {
            // The start is excluded and the end included, so no order falls into two looks: with
            // looks at 10 and 15 seconds, an order ending at 10 belongs to the first. A new order
            // lasts at least a second, so it ends after the latest look.
            if (StateOf(avatar.Player).Orders.Exists(order => order.End > since && order.End <= m_looked.Ticks))
                Tell(avatar.Player);
        }
    }

    void List(Player player, cq_making_list request)
    {
        // An unknown type gets an empty list instead of a refusal.
        if (request.Type == making_type_e.making)
            Tell(player);
        else if (request.Type == making_type_e.farm)
            server.Get<Farm>().List(player);
        else if (request.Type == making_type_e.seafish)
            Fishing.SeaFishing.List(player);
        else
            player.Send(new sa_making_list { Type = request.Type, Making_item_list = [] });
    }

    void Add(Player player, cq_making_add request)
    {
        Character character = player.Session!.Character!;
        MakingState makingState = character.Get<MakingState>();
        // The recipe may be null for the types that are passed on, so it is checked only after
        // them. In the chain below, s_haste also decides which recipe types can be crafted here,
        // and Pay must stay the last condition because it takes the price: a refusal before it
        // costs nothing.
        recipe_data? recipe = server.Data.Find<recipe_data>(request.Recipe_meta_id);
        if (request.Type == making_type_e.farm)
            server.Get<Farm>().Sow(player, request);
        else if (request.Type == making_type_e.seafish)
            server.Get<Fishing.SeaFishing>().Sail(player, request);
        else if (request.Type != making_type_e.making)
            player.Refuse<sa_making_add>(ResultCode_e.MAKING_ROOM_TYPE);
        else if (recipe is null || !s_haste.ContainsKey(recipe.Type) || !(recipe.Unlock || makingState.Recipes.Contains(recipe.Meta_id)))
            player.Refuse<sa_making_add>(ResultCode_e.MAKING_INVALID_RECIPE_META_ID);
        else if (MakingLevels.LevelOf(makingState, recipe.Type, server.Data) < recipe.Making_level)
            player.Refuse<sa_making_add>(ResultCode_e.MAKING_MAKINGLEVEL_LEVEL_LIMIT);
        else if (makingState.Orders.Count >= RoomsOf(makingState))
            player.Refuse<sa_making_add>(ResultCode_e.MAKING_INVALID_ROOM);
        else if (Pay(character, recipe) is not ResultCode_e.SUCCESS and var missing)
            player.Refuse<sa_making_add>(missing);
        else
        {
            // The reduction is limited to 90 percent and is 0 without an avatar. A value of 2500
            // gives 0.25, so a recipe of 600 seconds takes 450.
            double haste = Math.Clamp(player.Avatar?.Variables.GetValueOrDefault(s_haste[recipe.Type]) ?? 0, 0, 9000) / 10_000.0;
            long now = server.Now.Ticks;
            // The end is fixed here, so a later change of the character's stats doesn't affect a
            // running order.
            MakingOrder order = new(server.Accounts.NextId(), recipe.Meta_id, now, now + TimeSpan.FromSeconds(Math.Max(1, recipe.Making_time * (1 - haste)))
                .Ticks);
            makingState.Orders.Add(order);
            player.Send(new sa_making_add { Item = order.Info() });
        }
    }

    /// <summary>
    /// Takes the whole price, or returns the code for what is missing: items first, then gold, then
    /// energy.
    /// </summary>
    ResultCode_e Pay(Character character, recipe_data recipe)
    {
        Price gold = Price.Gold(recipe.Need_gold), energy = new(money_type_e.energy, recipe.NeedEnergyPoint);
        Price[] things = [.. (recipe.Need_item_list ?? []).Select(need => Price.Of(need.Item_meta_id, need.Count))];
        // A recipe whose item list is null can't be crafted, while an empty list passes.
        if (recipe.Need_item_list is null || !Wallet.CanPay(character, things))
            return ResultCode_e.MAKING_NEED_ITEM;
        if (!Wallet.CanPay(character, gold))
            return ResultCode_e.MAKING_NEED_GOLD;
        // Items and gold were checked above, so a failure here is reported as missing energy.
        return server.Wallet.Pay(character, [gold, energy, .. things]) ? ResultCode_e.SUCCESS : ResultCode_e.MAKING_NEED_ENERGY;
    }

    /// <summary>Hands out a finished order, or an unfinished one if the player pays to skip the rest of the time.</summary>
    void Get(Player player, cq_making_get request)
    {
        if (request.Type == making_type_e.farm)
        {
            server.Get<Farm>().Reap(player, request);
            return;
        }
        if (request.Type == making_type_e.seafish)
        {
            server.Get<Fishing.SeaFishing>().Land(player, request);
            return;
        }
        Character character = player.Session!.Character!;
        MakingState makingState = character.Get<MakingState>();
        if (request.Type != making_type_e.making || makingState.Orders.Find(order => order.Id == request.Db_id) is not { } order)
        {
            // The client has missed the end of this order, so send the current list.
            Tell(player);
            player.Refuse<sa_making_get>(ResultCode_e.MAKING_INVALID_DB_ID);
            return;
        }
        // Zero or negative once the order is finished.
        TimeSpan wait = new(order.End - server.Now.Ticks);
        if (wait > TimeSpan.Zero && !request.Just)
        {
            player.Refuse<sa_making_get>(ResultCode_e.MAKING_INVALID_TIMING);
            return;
        }
        // The price depends on the remaining time. A finished order skips this payment, even if
        // the request has Just set.
        if (wait > TimeSpan.Zero && !server.Wallet.Pay(character, Price.Diamond(Wire.SpeedUpPrice.PriceOf(wait, Rules.time_diamond))))
        {
            player.Refuse<sa_making_get>(ResultCode_e.MAKING_DIAMOND);
            return;
        }
        // Removing the order before anything is handed out means that a repeated request no longer
        // finds it. An order whose recipe has left the data is removed too, but yields no items.
        makingState.Orders.Remove(order);
        recipe_data? recipe = server.Data.Find<recipe_data>(order.Recipe);
        server.Get<Rankings.Rankings>().PayRewards();
        // The board counts the same Making_acc_exp that Learn receives below, or 0 without a
        // recipe.
        MakingBoard.Count(character, Season.At(server.Now), recipe?.Making_acc_exp ?? 0);
        List<ItemInfo> made = recipe is null ? [] : Hand(character, recipe);
        // Quest progress needs an avatar, while items and experience are given without one.
        // ItemMake counts one per order, but ItemMakeGrade counts the pieces: an order for 5
        // potions reports 1 and 5.
        if (player.Avatar is { } avatar)
        {
            server.ReportDeed(avatar, QuestCategory_e.ItemMake, order.Recipe, 1);
            foreach (ItemInfo item in made)
                server.ReportDeed(avatar, QuestCategory_e.ItemMakeGrade, (int)(server.Data.Find<item_meta.item_data>(item.Item_meta_id)?.Grade ?? 0),
                    item.Item_count);
        }
        List<makinglevel_info> learned = recipe is null ? [] : MakingLevels.Learn(makingState, recipe.Type, recipe.Making_acc_exp, server.Data);
        player.Send(new sa_making_get { Db_id = order.Id, Just = request.Just, Type = request.Type, Making_items = made, Makinglevel_info_list = learned });
        // The level reports follow the answer and use the entries that Learn returned; with an
        // empty list nothing is reported.
        if (player.Avatar is { } maker && recipe is not null && s_levels.TryGetValue(recipe.Type, out QuestCategory_e level))
            learned.ForEach(craft => server.ReportDeed(maker, level, craft.Makinglevel_level, 1));
    }

    List<ItemInfo> Hand(Character character, recipe_data recipe)
    {
        // A recipe either names a fixed result or rolls its rewards, of which only items are kept.
        // A count below 1 becomes 1.
        IEnumerable<(int Item, int Count)> things = recipe.Complete_item_meta_id > 0
            ? [(recipe.Complete_item_meta_id, Math.Max(1, recipe.Complete_item_num))]
            : RewardRolls.Roll(recipe.Reward_meta_id, character, server.Data, server.Random)
                .Where(prize => prize.Type == RewardType_e.item_meta_id).Select(prize => (prize.Value, Math.Max(1, prize.Count)));
        List<ItemInfo> made = [];
        // ToArray completes the roll query before the first item changes the inventory.
        foreach ((int item, int count) in things.ToArray())
        {
            // The count before giving shows whether everything fitted: with 3 held and 2 made,
            // only a count of 5 afterwards lets the answer carry an item id.
            long held = Inventory.CountOf(character, item);
            Give(character, item, count);
            // Items for which the inventory had no room were sent by mail, so they have no id in the answer.
            bool lies = Inventory.CountOf(character, item) == held + count;
            made.Add(new() { Item_db_id = lies ? character.Items.Find(thing => thing.MetaId == item)!.Id : 0, Item_meta_id = item, Item_count = count });
        }
        return made;
    }

    /// <summary>Gives a crafted item to the character. If it can't be stacked, the item stores the id of the character as its maker.</summary>
    void Give(Character character, int item, int count)
    {
        // An item without a data row also takes this branch, so it is given by count and without a
        // maker.
        if (server.Data.Find<item_meta.item_data>(item) is not { StackCount: <= 1 })
            server.Inventory.Give(character, item, count, GetItemPlace_e.GetItemPlace_Making);
        else
        {
            // Each piece is an item of its own with a new id, so 3 swords become 3 items.
            for (int i = 0; i < count; i++)
                server.Inventory.Give(character, new Item { Id = server.Accounts.NextId(), MetaId = item, MakerId = character.Id },
                    GetItemPlace_e.GetItemPlace_Making);
        }
    }

    /// <summary>Cancels an order and returns its materials, but neither the gold nor the energy.</summary>
    void Cancel(Player player, cq_making_cancel request)
    {
        Character character = player.Session!.Character!;
        MakingState makingState = character.Get<MakingState>();
        // Only crafting orders are searched, so the id of a farm crop is refused here.
        if (makingState.Orders.Find(order => order.Id == request.Db_id) is not { } order)
        {
            player.Refuse<sa_making_cancel>(ResultCode_e.MAKING_INVALID_DB_ID);
            return;
        }
        // A finished order can only be collected; it can't be turned back into materials.
        if (order.End <= server.Now.Ticks)
        {
            player.Refuse<sa_making_cancel>(ResultCode_e.MAKING_INVALID_DB_ID);
            return;
        }
        makingState.Orders.Remove(order);
        // The materials are read from the recipe's current data, since the order keeps only the
        // recipe id. If the recipe is gone, the order is cancelled with nothing returned.
        foreach (need_item need in server.Data.Find<recipe_data>(order.Recipe)?.Need_item_list ?? [])
            server.Inventory.GiveBack(character, need.Item_meta_id, need.Count, GetItemPlace_e.GetItemPlace_Making);
        player.Send(new sa_making_cancel { Db_id = order.Id });
    }

    void Open(Player player, cq_making_room request)
    {
        // The checks below end with the payment, so an unsupported type or a full set of rooms
        // costs nothing.
        MakingState makingState = StateOf(player);
        if (request.Type == making_type_e.farm)
            server.Get<Farm>().Open(player, request);
        else if (request.Type != making_type_e.making)
            player.Refuse<sa_making_room>(ResultCode_e.MAKING_ROOM_TYPE);
        else if (RoomsOf(makingState) >= Rules.max_room_count)
            player.Refuse<sa_making_room>(ResultCode_e.MAKING_MAX_ROOM_COUNT);
        else if (!server.Wallet.Pay(player.Session!.Character!, Price.Diamond(Rules.room_diamond)))
            player.Refuse<sa_making_room>(ResultCode_e.MAKING_DIAMOND);
        else
        {
            // RoomsOf was below the maximum, so this purchase adds exactly one usable room.
            makingState.MoreRooms++;
            player.Send(new sa_making_room { Type = request.Type, Room_count = RoomsOf(makingState) });
        }
    }

    void Mark(Player player, cq_making_add_bookmark request)
    {
        // This is the character's own list, so adding to it changes the saved state directly.
        List<int> marks = StateOf(player).Bookmarks;
        // The duplicate check precedes the limit, so a recipe that is already marked gets the
        // overlap code even when the list is full.
        if (server.Data.Find<recipe_data>(request.Recipe_meta_id) is null)
            player.Refuse<sa_making_add_bookmark>(ResultCode_e.MAKING_INVALID_RECIPE_META_ID);
        else if (marks.Contains(request.Recipe_meta_id))
            player.Refuse<sa_making_add_bookmark>(ResultCode_e.MAKING_BOOKMARK_OVERLAP);
        else if (marks.Count >= MaxBookmarks)
            player.Refuse<sa_making_add_bookmark>(ResultCode_e.MAKING_BOOKMARK_FULL);
        else
        {
            marks.Add(request.Recipe_meta_id);
            player.Send(new sa_making_add_bookmark { Recipe_meta_id = request.Recipe_meta_id });
        }
    }

    void Unmark(Player player, cq_making_del_bookmark request)
    {
        // The recipe isn't looked up, so a bookmark can be removed even after its recipe has left
        // the data.
        if (StateOf(player).Bookmarks.Remove(request.Recipe_meta_id))
            player.Send(new sa_making_del_bookmark { Recipe_meta_id = request.Recipe_meta_id });
        else
            player.Refuse<sa_making_del_bookmark>(ResultCode_e.MAKING_NOT_FIND_BOOKMARK);
    }
}
