using Ardo.Data;
using Ardo.Menus;
using Ardo.Quests;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using dungeon_meta;
using item_meta;
using money_meta;
using recipe_meta;
using reward_meta;
using spawner_meta;
using store_meta;
using storeproduct_meta;
using taking_meta;
using trade_meta;
using unit_meta;

namespace Ardo.Items;

/// <summary>Finds the sources of items: recipes, shops, gathering and monsters.</summary>
public static class ItemSources
{
    const int WORKSHOP = 78072, GARDEN = 78073, SHOP = 78074, OFTEN = 78075, NEW_FRIENDS = 81003, OFFERS = 81502;

    /// <summary>Maximum number of places where an item drops, because some equipment drops almost everywhere.</summary>
    const int MOST = 8;

    static Data.World World => DataManager.Instance.Access<Data.World>();

    /// <summary>Returns the sources of an item: those that its row names, then those that other tables contain, the most reliable ones first.</summary>
    public static List<ItemSource> Of(item_data item)
    {
        List<ItemSource> found = [.. Found(item.Meta_id).Take(MOST)];
        return [.. Named(item.Taking_meta_id), .. Made(item.Meta_id), .. Sold(item.Meta_id), .. AtHome(item.Item_type), .. found.Count > 0 ? found : Led(item)];
    }

    /// <summary>Returns the names of the first sources in one line, but at least all that the item's row names; empty if none is known.</summary>
    public static string NamesOf(item_data item, int most) => string.Join(", ",
        Of(item).Take(Math.Max(most, Named(item.Taking_meta_id).Count()))
            .Select(source => source.Name == item.ItemName ? source.Place : source.Name).Distinct());

    /// <summary>Returns the name of the shop that accepts an item as currency, even while that shop is closed; empty if there is none.</summary>
    public static string CurrencyShopOf(int item) => MetaTable.Instance.All<storeproduct_data>()
        .Where(product => product is { Price1_type: money_type_e.item, Visible: true } && product.Price_item_meta_id == item
            && product.Milestone.IsReached())
        .Select(product => MetaTable.Instance.Get<store_data>(product.Store_meta_id)?.Store_infos is [{ Shop_title: { } title }, ..] ? title : "")
        .FirstOrDefault("");

    /// <summary>Returns the unlocked sources in a row of the table "taking", which lists sources that no other table contains.</summary>
    static IEnumerable<ItemSource> Named(int taking) => (MetaTable.Instance.Get<taking_data>(taking)?.Taking_list ?? [])
        .Where(source => source.Milestone.IsReached())
        .Select(source => new ItemSource("sign_finds", LocalizeText.Translation(source.TakingName_localkey), "", null));

    /// <summary>
    /// Returns the place that an item's row names: that of another item or an NPC, or a dungeon. Used for items that nothing in the world drops.
    /// </summary>
    static IEnumerable<ItemSource> Led(item_data item)
    {
        if (item.Navi_type == Navi_Type_e.dungeon && MetaTable.Instance.Get<dungeon_data>(item.Navi_meta_id) is { } dungeon)
            return [new("sign_skull", dungeon.Meta_name, "",
                () => UIManager.Instance?.Open(eUI_TYPE.DungeonUI, new DungeonParam(dungeon.Type, dungeon.Meta_id)))];
        Data.World.ItemSpawnData spot = item.Navi_type switch
        {
            Navi_Type_e.item => World.GetFindResourceItemSpawnerData(item.Navi_meta_id),
            Navi_Type_e.spawner => World.GetFindNPCSpawnerData(item.Navi_meta_id),
            _ => default,
        };
        if (spot.spawnMeta is not { } place) return [];
        string? name = item.Navi_type == Navi_Type_e.item ? MetaTable.Instance.Get<item_data>(item.Navi_meta_id)?.ItemName : UnitOf(place)?.Meta_name;
        return [new("sign_map", name ?? "", ZoneName(spot.nZoneMetaId), () => GoTo(spot.nZoneMetaId, place))];
    }

    static IEnumerable<ItemSource> Made(int item) => MetaTable.Instance.All<recipe_data>()
        .Where(recipe => recipe.Complete_item_meta_id == item && Recipes.IsUnLock(recipe)).Take(1)
        .Select(recipe => recipe.Type == recipe_type_e.crops
            ? new ItemSource("sign_bean", LocalizeText.Translation(GARDEN), Names(recipe), null)
            : new ItemSource("sign_hammer", LocalizeText.Translation(WORKSHOP), Names(recipe), () => GoToWorkshop(recipe)));

    static string Names(recipe_data recipe) =>
        string.Join(", ", (recipe.Need_item_list ?? []).Select(need => MetaTable.Instance.Get<item_data>(need.Item_meta_id)?.ItemName));

    /// <summary>Opens the recipe in the workshop. While the workshop is locked, a message tells what unlocks it.</summary>
    static void GoToWorkshop(recipe_data recipe)
    {
        if (!ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.Making))
        {
            ContentsOpenManager.Instance.ShowNotOpenSystemNotice(DisplayUIType_e.Making, InGameNoticeUI.eNOTICE_TYPE.Feedback);
            return;
        }
        UIManager.Instance?.Close(eUI_TYPE.ItemDetail_Making);
        ItemDetail.Close();
        Recipes.Show(recipe);
    }

    static IEnumerable<ItemSource> Sold(int item)
    {
        HashSet<(string, string)> told = [];
        foreach (storeproduct_data product in MetaTable.Instance.All<storeproduct_data>().Where(product => product.Item_meta_id == item && IsOnSale(product))
            .OrderByDescending(product => product.Price1_type == money_type_e.gold).ThenBy(product => product.Price1_value))
        {
            if (MetaTable.Instance.Get<store_data>(product.Store_meta_id) is not { Store_infos: [{ Npc_name.Length: > 0 } info, ..] } store) continue;
            (int zone, spawner_data? place) =
                Places(unit => unit.UnitType == UnitType_e.Npc && unit.Meta_name == info.Npc_name && Sells(unit.Meta_id, store.Type)).FirstOrDefault();
            // Some shops only show an NPC's portrait, and are opened from a menu.
            string seller = place is null ? info.Shop_title : info.Npc_name;
            string money = GameDataFunc.GetMoneyLocalizeName(product.Price1_type, product.Price_item_meta_id);
            if (!told.Add((seller, money))) continue;
            yield return new("sign_shop", seller,
                LocalizeText.Translation(SHOP, product.Price1_type == money_type_e.item
                    ? $"{money} × {UiFormat.Number(product.Price1_value)}" : UiFormat.Amount(product.Price1_type, product.Price1_value)),
                place is null ? null : () => GoTo(zone, place));
        }
    }

    /// <summary>Whether an NPC opens this type of shop. The event shop belongs to the NPC of the event.</summary>
    static bool Sells(int person, store_category_e shelf) => shelf == store_category_e.event_group1
        ? AccessReward.GetEventMeta(eventType_e.LOMARA_Event1)?.Npc_unit_meta_id == person
        : MetaTable.Instance.Get<trade_data>(person)?.Shelf == shelf;

    /// <summary>Returns the source of a pet or a vehicle, which is the window for pets or for vehicles; empty for other items.</summary>
    static IEnumerable<ItemSource> AtHome(ItemType_e kind) => kind switch
    {
        ItemType_e.PetBaby or ItemType_e.PetDog or ItemType_e.PetCat => [Home("sign_paw", eUI_TYPE.Pet, NEW_FRIENDS, DisplayUIType_e.StorePet)],
        ItemType_e.Vehicle or ItemType_e.Piece => [Home("sign_horse", eUI_TYPE.Vehicle, OFFERS, DisplayUIType_e.StoreVehicle)],
        _ => [],
    };

    static ItemSource Home(string sign, eUI_TYPE window, int page, DisplayUIType_e menu) =>
        new(sign, UIManager.GetMenuTitle(window), LocalizeText.Translation(page), () =>
        {
            UIManager.Instance?.Close(eUI_TYPE.ItemDetail_Making);
            ItemDetail.Close();
            // If the window is open behind the costume window, the latter is closed, so that the shop becomes visible.
            if (UIManager.Instance?.IsOpenUI(window) == true) UIManager.Instance.Close(eUI_TYPE.Costume);
            MenuManager.OpenByKey(menu);
        }, ContentsOpenManager.Instance.GetLockReason(menu));

    /// <summary>Whether a shop sells the product now. An event shop sells only during its event, and only for the event's currency.</summary>
    static bool IsOnSale(storeproduct_data product) => product.Visible && product.Milestone.IsReached()
        && (MetaTable.Instance.Get<store_data>(product.Store_meta_id)?.Type != store_category_e.event_group1
            || (AccessReward.GetEventMeta(eventType_e.LOMARA_Event1) is { } festival && AccessReward.IsValidEvent(festival)
                && MetaTable.Instance.Get<reward_data>(festival.Reward_meta_id)?.Reward_type_value_list is [var coin, ..]
                && coin.Value == product.Price_item_meta_id));

    /// <summary>Returns the units that drop an item, once for each zone, sorted by drop rate.</summary>
    static IEnumerable<ItemSource> Found(int item) =>
        from place in Places(unit => unit.UnitType is UnitType_e.Gimmick or UnitType_e.Monster or UnitType_e.Boss or UnitType_e.Prop)
        let unit = UnitOf(place.Place)!
        let chance = BoxContents.Draws(unit.Reward_meta_id).Where(draw => draw.Item == item).Sum(draw => draw.Chance)
        where chance > 0
        orderby chance descending
        select new ItemSource(
            unit.UnitType == UnitType_e.Gimmick ? "sign_pick" : "sign_skull", unit.Meta_name,
            // For fish, no drop rate is shown, because it depends on the bait.
            chance >= 1 || QuestAims.IsWater(unit.Meta_id) ? ZoneName(place.Zone)
                : LocalizeText.Translation(OFTEN, ZoneName(place.Zone), $"{chance * 100:0.##}"),
            () => GoTo(place.Zone, place.Place));

    static IEnumerable<(int Zone, spawner_data Place)> Places(Func<unit_data, bool> match) =>
        World.WorldList.SelectMany(world => world.Zone_infos ?? []).Select(zone => zone.Zone_meta_link)
            .SelectMany(zone => World.GetMapSpawnerList(zone).Where(place => UnitOf(place) is { } unit && match(unit)).DistinctBy(place => place.Unit_meta_id)
                .Select(place => (zone, place)));

    static unit_data? UnitOf(spawner_data place) => MetaTable.Instance.Get<unit_data>(place.Unit_meta_id);

    static string ZoneName(int zone) => MetaTable.Instance.Get<zone_meta.zone_data>(zone)?.ZoneName ?? "";

    static void GoTo(int zone, spawner_data place) => UIManager.Instance?.Open<WorldMapUI, WorldMapUI.FieldParam>(eUI_TYPE.WorldMap, new(zone, place));
}
