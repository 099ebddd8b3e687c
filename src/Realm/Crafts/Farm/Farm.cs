/*
 * Lets characters grow crops on shared town plots by keeping the crops per character in FarmState
 * and sending each player its own view of a plot. Making receives the list, sow, harvest and
 * unlock requests and calls List, Sow, Reap and Open; only compost requests are registered here.
 * These actions, apart from List, first get the plot from Find and turn it into the index that
 * Crops and Bought use with Key, and after a change they call Show. A timer runs Look, which shows
 * plots that come into view, remembers them in m_shown and lets Welcome give the first seeds.
 */
using Ardo.Wire;
using ardo_msg_area;
using ardo_msg_define;
using ardo_msg_inventory;
using item_meta;
using recipe_meta;
using spawner_meta;
using unit_meta;

namespace Ardo.Realm.Crafts;

/// <summary>The farm: plots in town that each character uses for itself.</summary>
public sealed class Farm(GameServer server) : IFeature
{
    const int FreeBeds = 2, FirstSeed = 30000300, FirstSeeds = 3;
    /// <summary>
    /// The greatest distance to a plot at which Find accepts a request and Welcome gives the seeds.
    /// </summary>
    const double Reach = 6;

    static readonly TimeSpan s_look = TimeSpan.FromMilliseconds(250);

    /// <summary>For each player, the visible plots whose state the client has already been sent.</summary>
    readonly RollbackDictionary<Avatar, HashSet<Unit>> m_shown = [];

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_use_compost_item>(Feed);
        server.Scheduler.Every(s_look, Look);
    }

    public void List(Player player)
    {
        FarmState farmState = player.Session!.Character!.Get<FarmState>();
        // The open list holds plot indexes, not unit ids: with plot 4 bought it is 0, 1, 4.
        player.Send(new sa_making_list
        {
            Type = making_type_e.farm, Time_diamond = server.Data.Config.making.time_diamond,
            Farm_open_slot_list = [.. Enumerable.Range(0, FreeBeds), .. farmState.Bought],
            Making_item_list = [.. farmState.Crops.Values.Select(crop => crop.Info(making_type_e.farm))],
        });
    }

    public void Sow(Player player, cq_making_add request)
    {
        FarmState farmState = player.Session!.Character!.Get<FarmState>();
        // Key counts the crop units whose spawner id is lower. With spawners 501, 502 and 503, the
        // plot of 503 has index 2, the first one that must be bought.
        if (Find(player, request.Crops_instant_id) is not { } bed || !IsOpen(farmState, Key(player.Avatar!, bed))
            || farmState.Crops.ContainsKey(Key(player.Avatar!, bed)))
        {
            player.Refuse<sa_making_add>(ResultCode_e.FARM_CROPS_INSTANT_ID);
            return;
        }
        // A recipe without needed items is refused here, so it can't be sown for nothing.
        if (server.Data.Find<recipe_data>(request.Recipe_meta_id) is not { Type: recipe_type_e.crops, Need_item_list.Count: > 0 } recipe)
        {
            player.Refuse<sa_making_add>(ResultCode_e.MAKING_INVALID_RECIPE_META_ID);
            return;
        }
        // Paying comes after the other checks because it takes the items; a request refused
        // earlier costs nothing.
        if (!server.Wallet.Pay(player.Session.Character, [.. recipe.Need_item_list.Select(need => Price.Of(need.Item_meta_id, need.Count))]))
        {
            player.Refuse<sa_making_add>(ResultCode_e.MAKING_NEED_ITEM);
            return;
        }
        long now = server.Now.Ticks;
        // Start and end are stored as ticks, so growing needs no timer. A recipe time of 0 still
        // gives one second.
        MakingOrder crop = new(server.Accounts.NextId(), recipe.Meta_id, now, now + TimeSpan.FromSeconds(Math.Max(1, recipe.Making_time)).Ticks);
        farmState.Crops[Key(player.Avatar!, bed)] = crop;
        player.Send(new sa_making_add { Item = crop.Info(making_type_e.farm) });
        Show(player.Avatar!, bed);
    }

    public void Reap(Player player, cq_making_get request)
    {
        Character character = player.Session!.Character!;
        FarmState farmState = character.Get<FarmState>();
        if (Find(player, request.Crops_instant_id) is not { } bed || !farmState.Crops.TryGetValue(Key(player.Avatar!, bed), out MakingOrder? crop))
        {
            player.Refuse<sa_making_get>(ResultCode_e.FARM_CROPS_INSTANT_ID);
            return;
        }
        // The crop is ripe from the exact tick of its end.
        if (crop.End > server.Now.Ticks)
        {
            player.Refuse<sa_making_get>(ResultCode_e.MAKING_INVALID_TIMING);
            return;
        }
        // The crop goes first, so a repeated request finds an empty plot. If the recipe is no
        // longer in the data, the plot is still freed, with an empty harvest.
        farmState.Crops.Remove(Key(player.Avatar!, bed));
        List<ItemInfo> reaped = [];
        if (server.Data.Find<recipe_data>(crop.Recipe) is { } recipe)
        {
            reaped.Add(new() { Item_meta_id = recipe.Complete_item_meta_id, Item_count = Math.Max(1, recipe.Complete_item_num) });
            // The harvest includes new seeds, sometimes of another plant.
            reaped.AddRange(RewardRolls.Roll(recipe.Reward_meta_id, character, server.Data, server.Random)
                .Where(prize => prize.Type == RewardType_e.item_meta_id)
                .Select(prize => new ItemInfo { Item_meta_id = prize.Value, Item_count = Math.Max(1, prize.Count) }));
        }
        foreach (ItemInfo item in reaped)
            server.Inventory.Give(character, item.Item_meta_id, item.Item_count, GetItemPlace_e.GetItemPlace_Farm);
        server.ReportDeed(player.Avatar!, QuestCategory_e.Cultivation, crop.Recipe, 1);
        player.Send(new sa_making_get
        {
            Db_id = crop.Id, Type = making_type_e.farm, Crops_instant_id = bed.Id, Making_items = reaped, Makinglevel_info_list = [],
        });
        // The crop is gone now, so this sends zeros and clears the plot on the client.
        Show(player.Avatar!, bed);
    }

    public void Open(Player player, cq_making_room request)
    {
        FarmState farmState = player.Session!.Character!.Get<FarmState>();
        // With a Unit_count of 12, indexes 0 to 11 can be bought. Without a spawner row there is
        // no upper limit.
        int most = server.Data.Find<spawner_data>(server.Data.Config.farm.crops_spawn_meta_id)?.Unit_count ?? int.MaxValue;
        if (Find(player, request.Crops_instant_id) is not { } bed || Key(player.Avatar!, bed) >= most)
            player.Refuse<sa_making_room>(ResultCode_e.FARM_CROPS_INSTANT_ID);
        else if (IsOpen(farmState, Key(player.Avatar!, bed)))
            player.Refuse<sa_making_room>(ResultCode_e.FARM_CROPS_OPENED);
        else if (!server.Wallet.Pay(player.Session.Character, Price.Diamond(server.Data.Config.farm.open_diamond)))
            player.Refuse<sa_making_room>(ResultCode_e.MAKING_DIAMOND);
        else
        {
            farmState.Bought.Add(Key(player.Avatar!, bed));
            // This number leaves out the free plots.
            player.Send(new sa_making_room { Type = making_type_e.farm, Room_count = farmState.Bought.Count });
            Show(player.Avatar!, bed);
        }
    }

    /// <summary>
    /// Fertilises a crop: shortens its total growing time by a fixed time or by a percentage. Percentages refer to the already shortened time.
    /// </summary>
    void Feed(Player player, cq_use_compost_item request)
    {
        Character character = player.Session!.Character!;
        FarmState farmState = character.Get<FarmState>();
        // A ripe crop is refused too, so that no compost is used up on it.
        if (Find(player, request.Crop_instant_id) is not { } bed || !farmState.Crops.TryGetValue(Key(player.Avatar!, bed), out MakingOrder? crop)
            || crop.End <= server.Now.Ticks)
        {
            player.Refuse<sa_use_compost_item>(ResultCode_e.FARM_CROPS_INSTANT_ID);
            return;
        }
        if (character.Items.Find(request.Compost_item_db_id) is not { } compost
            || server.Data.Find<item_data>(compost.MetaId) is not { Item_type: ItemType_e.Compost } row)
        {
            player.Refuse<sa_use_compost_item>(ResultCode_e.MAKING_NEED_ITEM);
            return;
        }
        server.Inventory.Take(character, compost, 1);
        // Any type other than CompostTime counts as a percentage from 1 to 100. For a crop of 60
        // minutes, 10 percent saves 6 minutes; a second one then saves 10 percent of 54, which is
        // 5.4 minutes.
        long saved = row.Extra_type == Extra_Type_e.CompostTime ? row.Extra_value * TimeSpan.TicksPerMillisecond
            : (crop.End - crop.Start) * Math.Clamp(row.Extra_value, 1, 100) / 100;
        // The end is never moved before the present, and Reap accepts a crop that ends now. Start
        // stays as it is, so End minus Start is the shortened time for the next compost.
        crop = crop with { End = Math.Max(server.Now.Ticks, crop.End - saved) };
        farmState.Crops[Key(player.Avatar!, bed)] = crop;
        player.Send(new sa_use_compost_item { Crop_instant_id = bed.Id, Compost_item_meta_id = row.Meta_id, Item = crop.Info(making_type_e.farm) });
        Show(player.Avatar!, bed);
    }

    /// <summary>Returns a plot's index among all plots of the zone. It doesn't change when NPCs are added to the town.</summary>
    static int Key(Avatar avatar, Creature bed) =>
        avatar.Zone.Creatures.Count(other => other.Row.UnitType == UnitType_e.Crops && other.Spawner.Row.Meta_id < bed.Spawner.Row.Meta_id);

    /// <summary>
    /// Returns null without a living avatar, for a unit that isn't a plot, or beyond Reach. A
    /// result therefore also means that player.Avatar is set, which the callers rely on.
    /// </summary>
    static Creature? Find(Player player, int id) =>
        player.Avatar is { IsDead: false } avatar && avatar.Zone.Find(id) is Creature { Row.UnitType: UnitType_e.Crops } bed
            && bed.Position.DistanceTo(avatar.Position) <= Reach ? bed : null;

    /// <summary>Whether the character can use a plot: the first ones are free, the others must be bought.</summary>
    static bool IsOpen(FarmState farmState, int bed) => bed < FreeBeds || farmState.Bought.Contains(bed);

    void Look()
    {
        // An avatar that is no longer its player's current one is dropped. ToList makes a copy,
        // since the loop removes entries from the dictionary it reads.
        foreach (Avatar gone in m_shown.Keys.Where(avatar => avatar.Player.Avatar != avatar).ToList())
            m_shown.Remove(gone);
        foreach (Player player in server.Players)
        {
            if (player.Avatar is not { IsReady: true } avatar)
                continue;
            Welcome(avatar);
            HashSet<Unit>? shown = m_shown.GetValueOrDefault(avatar);
            // Plots that went out of sight are forgotten, so their state is sent again when they
            // come back into view.
            shown?.IntersectWith(avatar.VisibleUnits);
            // The filter reads shown, which the loop body replaces and extends, so ToList must
            // finish the query first.
            foreach (Creature bed in avatar.VisibleUnits.OfType<Creature>()
                .Where(unit => unit.Row.UnitType == UnitType_e.Crops && shown?.Contains(unit) != true).ToList())
            {
                if (!m_shown.TryGetValue(avatar, out shown))
                    m_shown[avatar] = shown = [];
                shown.Add(bed);
                Show(avatar, bed);
            }
        }
    }

    /// <summary>Gives a character some seeds on its first visit to the farm.</summary>
    void Welcome(Avatar avatar)
    {
        FarmState farmState = avatar.Character.Get<FarmState>();
        // Without the seed in the data, Begun stays false and a later look tries again.
        if (farmState.Begun || !avatar.VisibleUnits.Any(unit => unit is Creature { Row.UnitType: UnitType_e.Crops }
            && unit.Position.DistanceTo(avatar.Position) <= Reach)
            || server.Data.Find<item_data>(FirstSeed) is null)
            return;
        farmState.Begun = true;
        server.Inventory.Give(avatar.Character, FirstSeed, FirstSeeds, GetItemPlace_e.GetItemPlace_Farm);
    }

    /// <summary>Sends the state of the player's own crop on this plot.</summary>
    void Show(Avatar avatar, Creature bed)
    {
        FarmState farmState = avatar.Character.Get<FarmState>();
        MakingOrder? crop = farmState.Crops.GetValueOrDefault(Key(avatar, bed));
        // Each time is a 64-bit tick count split over two 32-bit variables, high half first:
        // 0x0000000500000007 is sent as 5 and 7. Without a crop the recipe and both times are 0.
        Dictionary<SyncVar, int> values = new()
        {
            [SyncVar.CROPS_RECIPE_META_ID] = crop?.Recipe ?? 0,
            [SyncVar.CROPS_START_TIME1] = (int)((crop?.Start ?? 0) >> 32), [SyncVar.CROPS_START_TIME1 + 1] = (int)(crop?.Start ?? 0),
            [SyncVar.CROPS_COMPLETE_TIME1] = (int)((crop?.End ?? 0) >> 32), [SyncVar.CROPS_COMPLETE_TIME1 + 1] = (int)(crop?.End ?? 0),
            [SyncVar.CROPS_SLOT_OPEN] = IsOpen(farmState, Key(avatar, bed)) ? 1 : 0,
        };
        (byte[] mask, byte[] bytes) = SyncVars.Encode(values);
        // This goes only to the one player, since the same unit looks different to others.
        avatar.Player.Send(new sn_zone_update_unit { Unit_instant_id = bed.Id, Sync_var_size = SyncVars.Size, Sync_var_mask = mask, Sync_var_values = bytes });
    }
}
