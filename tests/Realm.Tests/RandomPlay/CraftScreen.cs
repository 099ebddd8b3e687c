/*
 * Crafts, farms, sends out the fishing boat and fills the collection book, following the answers
 * as a client would. Prepare places the character by a farm bed, and Begin requests the lists that
 * fill the fields. Deeds draws requests from those fields, from the bag of BagScreen and from the
 * game's data; Take applies the answers. Crafting, crops and fishing share one kind of order, kept
 * by type in m_orders, and Compare checks each type against its own state in the game.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Crafts;
using Ardo.Realm.Fishing;
using Ardo.Realm.Items;
using Ardo.Realm.Rules;
using Ardo.Realm.World;
using ardo_msg_inventory;
using collectionbook_meta;
using item_meta;
using recipe_meta;
using seafishing_meta;
using spawner_meta;
using spawnerList_meta;
using unit_meta;
using zone_meta;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>Crafting, the farm, the fishing boat and the collection book.</summary>
sealed class CraftScreen(RandomPlayer player) : ScreenPart(player)
{
    /// <summary>
    /// Bookmark deeds draw from the first 12 unlocked recipes only, so they come back to the same
    /// ones and both add and remove bookmarks.
    /// </summary>
    const int Bookmarks = 12;

    static readonly making_type_e[] s_types = [making_type_e.making, making_type_e.farm, making_type_e.seafish];

    /// <summary>
    /// Has a list for each type in s_types from the start, so Take and Shown can index it before a
    /// list has arrived. A type outside s_types would throw.
    /// </summary>
    readonly Dictionary<making_type_e, List<making_item>> m_orders = s_types.ToDictionary(type => type, _ => new List<making_item>());
    List<int> m_bookmarks = [], m_recipes = [];
    HashSet<int> m_collected = [];

    /// <summary>
    /// The bookmark deed is a toggle: it removes the drawn recipe if m_bookmarks has it and adds it
    /// otherwise. Deeds that find no order or item yield null instead of a request.
    /// </summary>
    public override IEnumerable<Deed> Deeds =>
    [
        new(3, Make),
        new(3, () => Collect(making_type_e.making)),
        new(1, () => AnyOrder(making_type_e.making) is { } order ? new cq_making_cancel { Db_id = order } : null),
        new(1, () => new cq_making_room { Type = Log.Pick(s_types), Crops_instant_id = Bed }),
        new(1, () => Recipes().ElementAt(Log.Random.Next(Bookmarks)).Meta_id is var recipe && m_bookmarks.Contains(recipe)
            ? new cq_making_del_bookmark { Recipe_meta_id = recipe } : new cq_making_add_bookmark { Recipe_meta_id = recipe }),
        new(2, Sow),
        new(2, () => new cq_making_get { Type = making_type_e.farm, Crops_instant_id = Bed }),
        new(1, () => new cq_use_compost_item { Compost_item_db_id = Bag.Any(ItemType_e.Compost)?.Item_db_id ?? 0, Crop_instant_id = Bed }),
        new(1, () => new cq_making_add { Type = making_type_e.seafish, Bait_item_db_id = Bag.Any(ItemType_e.SeaDecoy)?.Item_db_id ?? 0,
            Recipe_meta_id = Log.Pick(Play.Game.Data.Rows<seafishing_data>().Keys.Order()) }),
        new(1, () => Collect(making_type_e.seafish)),
        new(2, () => Bag.Any() is { } item ? new cq_collectionbook_add { Item_dbid = item.Item_db_id } : null),
        new(1, () => new cq_collectionbook_recv_reward { Collection_meta_id = Log.Pick(Play.Game.Data.Rows<collectionbook_data>().Keys.Order()) }),
    ];

    BagScreen Bag => Player.Part<BagScreen>();

    /// <summary>The unit id of one of the farm's beds within reach; 0 if there is none.</summary>
    int Bed => Log.Pick(Play.Game.Read(() => Play.Game.PlayerOf(Player.Character)?.Avatar is { } avatar ? avatar.Zone.Creatures
        .Where(unit => unit.Row.UnitType == UnitType_e.Crops && unit.Position.DistanceTo(avatar.Position) < 6).Select(unit => unit.Id).Order().ToArray() : []));

    /// <summary>Puts the character next to a bed of the farm, where the players also meet.</summary>
    public override void Prepare(Character character)
    {
        // Walks the zones by id and their spawners in order, and takes the first whose unit is a
        // crop bed. Missing spawner lists and rows are passed over. First throws when no zone has
        // a bed. The fixed order leads different characters to the same bed.
        GameData data = Play.Game.Data;
        (int Zone, spawner_data Bed) farm = data.Rows<zone_data>().Values.OrderBy(zone => zone.Meta_id)
            .SelectMany(zone => data.Find<spawnerList_data>(zone.SpawnerList_meta_id)?.Spawners ?? [],
                (zone, spawner) => (zone.Meta_id, data.Find<spawner_data>(spawner.Spawner_meta_id)!))
            .First(place => data.Find<unit_data>(place.Item2?.Unit_meta_id ?? 0)?.UnitType == UnitType_e.Crops);
        character.MoveTo(farm.Zone, new(farm.Bed.X, farm.Bed.Y, farm.Bed.Z, 0));
    }

    public override void Begin()
    {
        // One request per type, since each list answer fills only the list of its own type.
        foreach (making_type_e type in s_types)
            Player.Send(new cq_making_list { Type = type });
        Player.Send(new cq_making_bookmarklist());
        Player.Send(new cq_making_recipe());
        Player.Send(new cq_collectionbook_list());
    }

    public override void Take(Record message)
    {
        switch (message)
        {
            case sa_making_list list:
                m_orders[list.Type] = list.Making_item_list ?? [];
                break;
            case sa_making_add { Item: { } order }:
                // An order already known under this id is replaced, so an answer about an existing
                // order does not list it twice.
                m_orders[order.Type].RemoveAll(other => other.Db_id == order.Db_id);
                m_orders[order.Type].Add(order);
                break;
            case sa_making_get answer:
                m_orders[answer.Type].RemoveAll(order => order.Db_id == answer.Db_id);
                break;
            case sa_making_cancel answer:
                // The answer to a cancel is matched by id alone, and only crafting orders are
                // cancelled here.
                m_orders[making_type_e.making].RemoveAll(order => order.Db_id == answer.Db_id);
                break;
            case sa_making_bookmarklist list:
                m_bookmarks = list.Bookmark_list ?? [];
                break;
            case sa_making_add_bookmark answer:
                m_bookmarks.Add(answer.Recipe_meta_id);
                break;
            case sa_making_del_bookmark answer:
                m_bookmarks.Remove(answer.Recipe_meta_id);
                break;
            case sa_making_recipe list:
                m_recipes = list.Recipes ?? [];
                break;
            case sn_making_add_recipe learnt:
                m_recipes.Add(learnt.Recipe_meta_id);
                break;
            case sa_collectionbook_list list:
                // Flattens the books into one set of item ids; a book without a Normal part adds
                // nothing.
                m_collected = [.. list.Collectionbooks.SelectMany(book => book.Normal?.Collections ?? [])];
                break;
            case sa_collectionbook_add answer:
                m_collected.Add(answer.Item_meta_id);
                break;
        }
    }

    public override IEnumerable<Fact> Compare(Character character, Avatar avatar)
    {
        // Crafting orders and crops are compared as sets of ids, the fishing boat as a single id,
        // because the game holds at most one trip in Out.
        MakingState making = character.Get<MakingState>();
        return
        [
            new("orders", Shown(making_type_e.making), Fact.Set(making.Orders.Select(order => order.Id))),
            new("crops", Shown(making_type_e.farm), Fact.Set(character.Get<FarmState>().Crops.Values.Select(order => order.Id))),
            new("fishing boat", Shown(making_type_e.seafish), $"{character.Get<SeaFishingState>().Out?.Id}"),
            new("bookmarks", Fact.Set(m_bookmarks), Fact.Set(making.Bookmarks)),
            new("recipes", Fact.Set(m_recipes), Fact.Set(making.Recipes)),
            new("collection book", Fact.Set(m_collected), Fact.Set(character.Get<CollectionBookState>().Items)),
        ];
    }

    string Shown(making_type_e type) => Fact.Set(m_orders[type].Select(order => order.Db_id));

    /// <summary>
    /// Null when there is no order of this type, which lets Collect and the cancel deed send
    /// nothing.
    /// </summary>
    long? AnyOrder(making_type_e type) => Log.Pick(m_orders[type])?.Db_id;

    cq_making_get? Collect(making_type_e type) => AnyOrder(type) is { } order ? new() { Type = type, Db_id = order, Just = Log.OneIn(2) } : null;

    /// <summary>
    /// Sorted by id so that an index means the same recipe on each call. The bookmark deed uses
    /// indexes 0 to 11, so the data needs at least 12 unlocked recipes; with fewer, ElementAt can
    /// throw.
    /// </summary>
    IEnumerable<recipe_data> Recipes() => Play.Game.Data.Rows<recipe_data>().Values.Where(recipe => recipe.Unlock).OrderBy(recipe => recipe.Meta_id);

    cq_making_add Make()
    {
        // Narrows the recipes to types up to food, level 1 at most, with a list of needs. The data
        // must hold at least one such recipe, as the result is used without a null check.
        recipe_data recipe = Log.Pick(Recipes().Where(recipe => recipe is { Type: <= recipe_type_e.food, Making_level: <= 1, Need_item_list: not null }))!;
        // Passes the ingredients and their counts to the bag before the request is built.
        Bag.Find(recipe.Need_item_list.Select(need => (need.Item_meta_id, need.Count)));
        return new() { Type = making_type_e.making, Recipe_meta_id = recipe.Meta_id };
    }

    cq_making_add Sow()
    {
        // Like Make, but for crops with at least one ingredient. The bed is looked up last, and
        // its id is 0 when none is within reach.
        recipe_data recipe = Log.Pick(Recipes().Where(recipe => recipe is { Type: recipe_type_e.crops, Need_item_list.Count: > 0 }))!;
        Bag.Find(recipe.Need_item_list.Select(need => (need.Item_meta_id, need.Count)));
        return new() { Type = making_type_e.farm, Recipe_meta_id = recipe.Meta_id, Crops_instant_id = Bed };
    }
}
