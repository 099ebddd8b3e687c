/*
 * Plays a client's handling of socket items and plates for a random player. Deeds offers the
 * requests, built from what the player's BagScreen shows, and Take applies the realm's answers.
 * Changes to items go into the ShownItems that belong to BagScreen, while the plates are kept here
 * in m_plates. Enter has to ask for the plate list first, because later plate answers only patch
 * it. Compare then sets m_plates against the character's PlateState.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Plates;
using Ardo.Realm.World;
using ardo_define;
using ardo_msg_inventory;
using item_meta;
using itemgrind_meta;
using itemgrowth_meta;
using socketitem_meta;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>Socket items and plates.</summary>
sealed class JewelScreen(RandomPlayer player) : ScreenPart(player)
{
    /// <summary>
    /// The highest page that a request names. Random.Next excludes its upper bound, so Pages + 1
    /// gives pages 1 to 3, whether or not Platepagecount says that they are open.
    /// </summary>
    const int Pages = 3;

    /// <summary>
    /// Replaced as a whole when the list arrives, then changed piece by piece by the other plate
    /// answers. Until then it is an empty record, which is why Compare allows for missing Infos.
    /// </summary>
    sa_plateslot_optionadd_list m_plates = new();

    /// <summary>
    /// Where the bag has nothing suitable, several of these requests still go out with the id 0.
    /// Plate runs a new lookup at each use, so a composition can name the same plate more than
    /// once.
    /// </summary>
    public override IEnumerable<Deed> Deeds =>
    [
        new(4, Fit),
        new(2, Awaken),
        new(4, Feed),
        new(2, () => new cq_item_growth { Item_db_id = Grown(row => row.Itemgrowth_meta_id) }),
        new(2, () => new cq_item_fabricating { Item_db_id = Grown(row => row.Itemgrowth_meta_fabricating_id) }),
        new(2, Grind),
        new(2, () => new cq_grind_option { Item_db_id = Bag.Any(item => item.Working_options.Count > 0)?.Item_db_id ?? 0, Apply = Log.OneIn(2) }),
        new(1, () => new cq_plate_mod_page { Pageno = Log.Random.Next(1, Pages + 1) }),
        new(1, () => Log.OneIn(4) ? new cq_plateslot_expansion()
            : new cq_plateslot_optionadd { Slot = Log.Random.Next((int)EquipSlot_e.BeginPlate, (int)EquipSlot_e.EndPlate) }),
        new(1, () => new cq_plate_compose { Materials = [Plate, Plate, Plate, .. Log.OneIn(3) ? new[] { Id(ItemType_e.plate_compose_key) } : []] }),
    ];

    BagScreen Bag => Player.Part<BagScreen>();

    ShownItems Items => Bag.Items;

    long Jewel => Id(ItemType_e.SocketItem);

    long Plate => Id(ItemType_e.Plate, ItemType_e.SpecialPlate);

    public override void Enter(ardo_msg_area.CharacterInfo2 self) => Player.Send(new cq_plateslot_optionadd_list());

    public override void Take(Record message)
    {
        switch (message)
        {
            case sa_socketitem_equip answer:
                answer.Infos.ForEach(info => Items.Connect(info.Socketitemdbid, info.Targetitemdbid));
                break;
            case sa_socketitem_awaken answer:
                Use(answer.Material_iteminfos);
                Items.Find(answer.Item_db_id)?.Awaken = answer.Awaken_itemset_meta_id;
                break;
            case sa_item_growth_add_exp answer:
                Use(answer.Materials);
                // An id of 0 or the kind already shown means that the item stays what it is, and
                // only its experience is set.
                if (answer.Item_meta_id != 0 && Items.Find(answer.Item_db_id)?.Item_meta_id != answer.Item_meta_id)
                    Items.Become(answer.Item_db_id, answer.Item_meta_id);
                Items.Find(answer.Item_db_id)?.Item_exp = answer.Item_exp;
                break;
            case sa_item_growth answer:
                Become(answer.Item_db_id, answer.New_item_meta_id, answer.Material_item_db_id, answer.Remain_material_item_count);
                break;
            case sa_item_fabricating answer:
                Become(answer.Item_db_id, answer.New_item_meta_id, answer.Material_item_db_id, answer.Remain_material_item_count);
                break;
            case sa_plateslot_optionadd_list list:
                m_plates = list;
                break;
            case sa_plateslot_optionadd answer:
                m_plates.Infos[answer.Info.Slot] = answer.Info;
                break;
            case sa_plate_mod_page answer:
                m_plates.Pageno = answer.Pageno;
                break;
            case sa_plateslot_expansion answer:
                m_plates.Platepagecount = answer.Plateslot_page;
                break;
        }
    }

    public override IEnumerable<Fact> Compare(Character character, Avatar avatar)
    {
        PlateState plates = character.Get<PlateState>();
        return
        [
            new("plate page", (m_plates.Pageno, m_plates.Platepagecount), (plates.Page, plates.Opened)),
            new("plate options", Fact.Set(m_plates.Infos?.Select(slot => (slot.Key, slot.Value.Option_meta_id))),
                Fact.Set(plates.Carvings.Select(slot => (slot.Key, slot.Value)))),
        ];
    }

    /// <summary>
    /// Returns 0 if the bag shows no item of these types, so callers can send a request that names
    /// no item.
    /// </summary>
    long Id(params ItemType_e[] types) => Bag.Any(types)?.Item_db_id ?? 0;

    /// <summary>
    /// These answers say how much was used, unlike those for Become, which say how much is left.
    /// </summary>
    void Use(List<Material_Item_Info>? materials) => materials?.ForEach(material => Items.Decrease(material.Itemdbid, material.ItemCount));

    /// <summary>
    /// Turns the remaining count into a decrease: a stack of 10 with 7 left loses 3. If the
    /// material is no longer shown, only the item changes its kind.
    /// </summary>
    void Become(long item, int kind, long material, int left)
    {
        if (Items.Find(material) is { } stack)
            Items.Decrease(material, stack.Item_count - left);
        Items.Become(item, kind);
    }

    /// <summary>Returns the socket item with the most experience, and finds what its next step takes.</summary>
    long Grown(Func<item_data, int> step)
    {
        // The id breaks ties, so equal experience still gives the same choice each time. Without
        // any socket item the result is 0.
        if (Items.All.Where(item => Items.RowOf(item).Item_type == ItemType_e.SocketItem).MaxBy(item => (item.Item_exp, item.Item_db_id)) is not { } jewel)
            return 0;
        // The step picks which growth row applies, for growing or for fabricating. Without such a
        // row nothing is looked for, but the jewel is still returned.
        if (Play.Game.Data.Find<itemgrowth_data>(step(Items.RowOf(jewel))) is { } growth)
            Bag.Find((growth.Need_material_item_meta_id, growth.Need_material_item_count));
        return jewel.Item_db_id;
    }

    cq_socketitem_awaken? Awaken()
    {
        // The socket item's Extra_value leads to the row that lists its materials. Without a jewel
        // or a list there is nothing to send.
        if (Bag.Any(ItemType_e.SocketItem) is not { } jewel
            || Play.Game.Data.Find<socketitem_data>(Items.RowOf(jewel).Extra_value)?.Awakenitem_material_items is not { Count: > 0 } materials)
            return null;
        // One item of any listed kind is enough to send the request; its count isn't compared with
        // what the row asks for.
        if (Bag.Any(item => materials.Exists(material => material.Item_meta_id == item.Item_meta_id)) is { } stone)
            return new() { Item_db_id = jewel.Item_db_id, Material_item_db_ids = [stone.Item_db_id] };
        // With no material at hand, this turn only has the bag look for the whole list and sends
        // nothing.
        Bag.Find(materials.Select(material => (material.Item_meta_id, material.Item_count)));
        return null;
    }

    cq_grind? Grind()
    {
        // Only socket items above the normal grade are ground.
        if (Bag.Any(item => Items.RowOf(item) is { Item_type: ItemType_e.SocketItem, Grade: > ItemGrade_e.Normal }) is not { } jewel)
            return null;
        if (Play.Game.Data.Find<itemgrind_data>(Items.RowOf(jewel).Extra_value2) is { } grind)
            Bag.Find((grind.Need_item_meta_id, grind.Need_item_count), (Play.Game.Data.Config.grind_lock_item_meta_id, 1));
        // A lock is asked for only if the jewel has random options, and then half the time. The
        // lock item itself isn't checked here.
        return new() { Item_db_id = jewel.Item_db_id, Lock_slots = jewel.Random_options.Count > 0 && Log.OneIn(2) ? [ItemGrade_e.Magic] : [] };
    }

    /// <summary>
    /// The target is 0 in one case out of four, and also when the bag shows no normal equipment.
    /// </summary>
    cq_socketitem_equip Fit() => new()
    {
        Infos = [new() { Socketitemdbid = Jewel, Targetitemdbid = Log.OneIn(4) ? 0 : Id(ItemType_e.EquipNormal) }],
    };

    /// <summary>Feeds a socket item with others of its group. The client names each used item, so a stack can occur several times.</summary>
    cq_item_growth_add_exp? Feed()
    {
        // The player usually goes on with the one that has got the most already.
        ItemInfo? jewel = Log.OneIn(3) ? Bag.Any(ItemType_e.SocketItem) : Items.Find(Grown(_ => 0));
        // Grown returns 0 when there is no socket item, which leads here as well.
        if (jewel is null)
            return null;
        // Leaves out the jewel itself and whatever is fitted into equipment or locked. The rest
        // must share the jewel's equipment group, growstones included.
        List<Material_Item_Info> food = Bag.Some(4, item => item != jewel && item.Link_item_db_id == 0 && !item.Is_lock
            && Items.RowOf(item) is { Item_type: ItemType_e.SocketItem or ItemType_e.Dragonjewel_growstone } row
            && row.EquipgroupType == Items.RowOf(jewel).EquipgroupType);
        // A stack of 3 becomes three entries with the same id and a count of 1 each. If nothing
        // suits as food, the list is empty and the request is sent all the same.
        return new()
        {
            Item_db_id = jewel.Item_db_id,
            Materials = [.. food.SelectMany(item => Enumerable.Repeat(item.Itemdbid, item.ItemCount))
                .Select(id => new Material_Item_Info { Itemdbid = id, ItemCount = 1 })],
        };
    }
}
