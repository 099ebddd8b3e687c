/*
 * Makes random requests to enhance and transcend equipment, to pass these gains on, and to raise
 * potentials, with items chosen from those that BagScreen shows. Take hands the resulting items to
 * BagScreen's ShownItems, so both classes work on one set of items. Only the potential levels are
 * kept here: Enter replaces them, Take updates them and Compare checks them.
 */
using Ardo.Realm.Smelting;
using ardo_define;
using ardo_msg_area;
using ardo_msg_inventory;
using item_meta;
using potential_meta;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>Reinforcement, transcendence and potentials.</summary>
sealed class SmithyScreen(RandomPlayer player) : ScreenPart(player)
{
    Dictionary<int, int> m_potentials = [];

    public override IEnumerable<Deed> Deeds =>
    [
        new(4, Enhance),
        new(2, PassOn),
        new(2, () => new cq_item_transcend { Target_item_dbid = Gear, Use_add_probability = Log.OneIn(2) }),
        new(1, () => new cq_item_transcend_relocate { Target_item_dbid = Gear, Material_item_dbid = IdOf(item => item.Transcend > 0) }),
        new(1, () => new cq_transcend_capsule_make { Capsule_make_count = Log.Random.Next(1, 3) }),
        new(2, Raise),
    ];

    BagScreen Bag => Player.Part<BagScreen>();

    ShownItems Items => Bag.Items;

    long Gear => Id(ItemType_e.EquipNormal);

    public override void Enter(CharacterInfo2 self) => m_potentials = self.Potential_infos.ToDictionary(own => own.Potential_meta_id, own => own.Level);

    public override void Take(Record message)
    {
        switch (message)
        {
            // Update removes an item whose count fell below 1, ignores null, and throws a
            // RandomFault for a released item that the client doesn't know. The cases below rely
            // on the same rules.
            case sa_item_enhance answer:
                Items.Update(answer.ResultItem);
                break;
            case sa_item_relocate answer:
                answer.ResultItems.ForEach(Items.Update);
                break;
            case sa_item_transcend answer:
                Items.Update(answer.Result_item);
                break;
            case sa_item_transcend_relocate answer:
                answer.ResultItems.ForEach(Items.Update);
                break;
            case sa_potential_up answer:
                // The indexer also adds a potential that had no level before.
                m_potentials[answer.Potential_meta_id] = answer.Level;
                break;
        }
    }

    public override IEnumerable<Fact> Compare(Realm.Accounts.Character character, Realm.World.Avatar avatar) =>
        [new("potentials", Fact.Set(m_potentials), Fact.Set(character.Get<PotentialState>().Levels), Seconds: 0)];

    /// <summary>
    /// An id of 0 stands for no fitting item. The request is still made with it, unless the caller
    /// checks first, as Enhance and PassOn do for their material.
    /// </summary>
    long Id(params ItemType_e[] types) => Bag.Any(types)?.Item_db_id ?? 0;

    long IdOf(Func<ItemInfo, bool> which) => Bag.Any(which)?.Item_db_id ?? 0;

    /// <summary>
    /// The stone is chosen first, because it limits the target: a stone of group 0 fits all
    /// equipment, others only their own group. Without a stone there is no request.
    /// </summary>
    cq_item_enhance? Enhance() => Bag.Any(ItemType_e.reinforceMaterial) is not { } stone ? null : new()
    {
        Targetitemdbid = IdOf(item => Items.RowOf(item) is { Item_type: ItemType_e.EquipNormal } row
            && (Items.RowOf(stone).EquipgroupType == 0 || Items.RowOf(stone).EquipgroupType == row.EquipgroupType)),
        Material_item_dbid = stone.Item_db_id, Protect_item_dbid = Log.OneIn(3) ? Id(ItemType_e.ReinforceProtector) : 0,
    };

    cq_item_relocate? PassOn()
    {
        // The source must have a reinforcement to pass on and must not be worn, since it is the
        // material.
        if (Bag.Any(item => item.Item_reinforce_level > 0 && !Bag.IsWorn(item) && Items.RowOf(item).Item_type == ItemType_e.EquipNormal) is not { } from)
            return null;
        // The target only has to share the Equip_type of the source.
        return new()
        {
            Material_item_dbid = from.Item_db_id, Target_item_dbid = IdOf(item => Items.RowOf(item).Equip_type == Items.RowOf(from).Equip_type),
        };
    }

    /// <summary>
    /// The materials are things that aren't worn, either Reinforcepower or equipment. The list is
    /// empty if nothing fits.
    /// </summary>
    cq_potential_up Raise() => new()
    {
        Potential_meta_id = Log.Pick(Play.Game.Data.Rows<potential_data>().Keys.Order()),
        Materialitemdbids = [.. Bag.Some(3, item => !Bag.IsWorn(item) && Items.RowOf(item).Item_type is ItemType_e.Reinforcepower or ItemType_e.EquipNormal)
            .Select(item => item.Itemdbid)],
    };
}
