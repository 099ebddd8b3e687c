/*
 * Plays with pets, their explorations, meetings between pets, and vehicles, while following the
 * results as a client would. Prepare gives the character its pets before play, Begin asks for the
 * running explorations, and Deeds then sends requests with items chosen from the bag. Take applies
 * the answers to two places: items go to the bag shown by BagScreen, explorations to m_trips. A
 * question from another player's pet is parked in m_answer until the Answer deed replies to it.
 * Compare checks the explorations against the character's state.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Companions;
using Ardo.Realm.World;
using ardo_define;
using ardo_msg_inventory;
using item_meta;
using petbaby_meta;
using petexplore_meta;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>Pets, their explorations and meetings with the pets of other players, and vehicles.</summary>
sealed class CompanionScreen(RandomPlayer player) : ScreenPart(player)
{
    const int Pets = 2, Level = 10;

    /// <summary>
    /// Explorations under way as the client knows them; Db_id identifies one.
    /// </summary>
    List<making_item> m_trips = [];
    /// <summary>
    /// Builds the reply to the latest pet question; null while there is none to answer. A newer
    /// question replaces an older one.
    /// </summary>
    Func<Record>? m_answer;

    /// <summary>
    /// The numbers weigh the deeds against one another. Collecting an exploration weighs as much as
    /// there are trips, so with none it weighs 0, and a waiting question lifts Answer from 0 to 30,
    /// far above the rest.
    /// </summary>
    public override IEnumerable<Deed> Deeds =>
    [
        new(3, () => new cq_pet_naming { Pet_item_db_id = Pet, Item_sub_name = $"Pet{(char)Log.Random.Next('a', 'z')}{(char)Log.Random.Next('a', 'z')}" }),
        new(2, () => new cq_pet_equip { Pet_item_db_id = Pet }),
        new(2, () => new cq_pet_grow { Pet_item_db_id = Pet, Materials = Food(Extra_Type_e.Pet_AddExp) }),
        new(2, Raise),
        new(3, () => new cq_pet_explore_add { Pet_db_id = Pet, Zone_meta_id = Log.Pick(Places)!.Zone_meta_Id }),
        new(m_trips.Count, () => new cq_pet_explore_get { Explore_db_id = Log.Pick(m_trips)!.Db_id, Just = Log.OneIn(2) }),
        new(2, () => new cq_pet_mating_ask { Target_instant_id = Play.AnyPlayer().Unit }),
        new(2, () => new cq_pet_play_ask { Target_instant_id = Play.AnyPlayer().Unit, Pet_play_item_db_id = Log.OneIn(2) ? Id(ItemType_e.PetPlay) : 0 }),
        new(1, () => Log.OneIn(2) ? new cq_pet_mating_ask_cancel() : new cq_pet_play_ask_cancel()),
        new(m_answer is null ? 0 : 30, Answer),
        new(1, () => new cq_vehicle_change { Vehicle_item_dbid = Log.OneIn(3) ? 0 : Vehicle }),
        new(2, () => new cq_vehicle_enhance { Targetitemdbid = Vehicle, Materials = Food(Extra_Type_e.Vehicle_AddExp) }),
        new(2, () => new cq_vehicle_summon { Vehicle_piece_item_db_id = Id(ItemType_e.Piece) }),
        new(1, () => new cq_vehicle_upgrade { Vehicle_item_db_id = Vehicle }),
        new(2, () => Bag.Any(ItemType_e.Vehicle, ItemType_e.Piece) is { } item ? new cq_vehicle_universal_piece_use
        {
            Vehicle_item_db_id = item.Item_db_id, Vehicle_meta_id = Items.RowOf(item).Extra_value, Use_piece_count = Log.Random.Next(1, 30),
        } : null),
    ];

    /// <summary>
    /// The bag belongs to another screen of the same player, so changes made here show up there as
    /// well.
    /// </summary>
    BagScreen Bag => Player.Part<BagScreen>();

    ShownItems Items => Bag.Items;

    /// <summary>
    /// Sorted by id, so that a pick does not depend on the order of the table.
    /// </summary>
    IEnumerable<petexplore_data> Places => Play.Game.Data.Rows<petexplore_data>().Values.OrderBy(row => row.Meta_id);

    long Pet => Id(ItemType_e.PetDog, ItemType_e.PetCat);

    long Vehicle => Id(ItemType_e.Vehicle);

    /// <summary>Gives the character pets that can meet others.</summary>
    public override void Prepare(Character character)
    {
        // Takes the two dogs with the lowest ids among those below milestone M999.
        foreach (int kind in Play.Game.Data.Rows<item_data>().Values.Where(row => row is { Item_type: ItemType_e.PetDog, Milestone: < Milestone.M999 })
            .Select(row => row.Meta_id).Order().Take(Pets))
        {
            // The new id serves both as the item's id and as the character's PetId. Each pass
            // overwrites PetId, so the last pet given stays the current one.
            character.PetId = Play.Game.Accounts.NextId();
            Play.Game.Inventory.Give(character, new Item { Id = character.PetId, MetaId = kind, ReinforceLevel = Level, SubName = "Fido" });
        }
    }

    public override void Begin() => Player.Send(new cq_pet_explore_list());

    /// <summary>
    /// A question does not outlive the stay in the world; without this, Answer would reply to one
    /// asked before.
    /// </summary>
    public override void Leave() => m_answer = null;

    public override void Reconnect() => m_answer = null;

    public override void Take(Record message)
    {
        switch (message)
        {
            case sa_pet_naming answer:
                Items.Update(answer.Pet_item_info);
                break;
            case sa_pet_grow answer:
                // The food used up is taken from the shown bag here, since this answer lists it as
                // materials rather than as changed items.
                answer.Materials.ForEach(food => Items.Decrease(food.Itemdbid, food.ItemCount));
                Items.Update(answer.Pet_item_info);
                break;
            // Inserts the grown pet only if the bag does not show it yet and its row is a dog or a
            // cat, which keeps a pet from being entered twice.
            case sa_pet_upgrade { Pet_item_info: { } grown } when Items.Find(grown.Item_db_id) is null
                && Play.Game.Data.Find<item_data>(grown.Item_meta_id) is { Item_type: ItemType_e.PetDog or ItemType_e.PetCat }:
                Items.Insert(grown);
                break;
            case sa_pet_explore_list list:
                // The list replaces what was known, and a missing list counts as no trips.
                m_trips = list.Making_item_list ?? [];
                break;
            case sa_pet_explore_add { Item: { } trip }:
                m_trips.Add(trip);
                break;
            case sa_pet_explore_get answer:
                m_trips.RemoveAll(trip => trip.Db_id == answer.Explore_db_id);
                break;
            case sn_pet_mating_ask:
                // Whether to accept is drawn when the reply is built, not when the question
                // arrives.
                m_answer = () => new cq_pet_mating_response { Accept = !Log.OneIn(4) };
                break;
            case sn_pet_play_ask:
                m_answer = () => new cq_pet_play_response { Accept = !Log.OneIn(4) };
                break;
            // Skipped as a whole, materials included, when the bag does not show the vehicle.
            case sa_vehicle_enhance { ResultItem: { } mount } answer when Items.Find(mount.Item_db_id) is not null:
                answer.Materials.ForEach(food => Items.Decrease(food.Itemdbid, food.ItemCount));
                Items.Update(mount);
                break;
            case sa_vehicle_upgrade { Vehicle_item_info: { } mount }:
                Items.Insert(mount);
                break;
            case sa_vehicle_universal_piece_use { Vehicle_item_info: { } mountOrPieces }:
                Items.Insert(mountOrPieces);
                break;
        }
    }

    /// <summary>
    /// The first fact compares client and game. The second compares the game with itself: the items
    /// marked with an ExploreId must be the pets named by the running explorations.
    /// </summary>
    public override IEnumerable<Fact> Compare(Character character, Avatar avatar)
    {
        List<PetExploration> trips = character.Get<PetExplorationState>().Out;
        return
        [
            new("explorations", Fact.Set(m_trips.Select(trip => trip.Db_id)), Fact.Set(trips.Select(trip => trip.Id))),
            new("pets on their way", Fact.Set(character.Items.Where(item => item.ExploreId != 0).Select(item => item.Id)),
                Fact.Set(trips.Select(trip => trip.Pet))),
        ];
    }

    /// <summary>
    /// Gives 0 when the bag has no item of these types, so a request can also go out without a real
    /// item.
    /// </summary>
    long Id(params ItemType_e[] types) => Bag.Any(types)?.Item_db_id ?? 0;

    List<Material_Item_Info> Food(Extra_Type_e kind) => Bag.Some(2, item => Items.RowOf(item).Extra_type == kind);

    /// <summary>
    /// Follows the baby's Extra_value to its petbaby row and looks up the upgrade cost through the
    /// bag before building the request. Without a baby there is no request; without a row the
    /// request still goes out.
    /// </summary>
    cq_pet_upgrade? Raise()
    {
        if (Bag.Any(ItemType_e.PetBaby) is not { } baby)
            return null;
        if (Play.Game.Data.Find<petbaby_data>(Items.RowOf(baby).Extra_value) is { } row)
            Bag.Find((row.Upgrade_cost_id, row.Upgrade_cost_count));
        return new() { Petbaby_item_db_id = baby.Item_db_id };
    }

    Record Answer()
    {
        // Relies on Deeds giving this a weight of 0 while m_answer is null. Clearing it afterwards
        // makes one question get one reply.
        Record answer = m_answer!();
        m_answer = null;
        return answer;
    }
}
