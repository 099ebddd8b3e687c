/*
 * Shows items with their stats, an item set, plates and carvings, with data that it partly makes
 * up itself. Buff and Plate write entries to the shared tables and return ids, which Start puts
 * straight into the set and the equipment.
 */
using abilitypackage_meta;
using ardo_define;
using Ardo.Data;
using Ardo.Items;
using buff_meta;
using item_meta;

namespace Ardo.Gallery.Sheets;

/// <summary>Items with their stats.</summary>
[Needs(typeof(Panel))]
public sealed class Values : Component
{
    public List<ValuesItem> m_items = [];
    public DragonJewelSetStatListBase m_set = null!;
    public SkillPlateStatList m_plates = null!;
    public RowPool<PlateUI_Carving_ItemSlot.CarvingItemSlot> m_carvings = null!;

    protected override void Start()
    {
        // The function turns a value of the shown item into the one to compare it with: 40 becomes
        // 20 in the second call and 80 in the third, and null leaves out the comparison.
        m_items[0].Show(21010401, "Worn", (_, _) => null);
        m_items[1].Show(21010403, "Better than what is worn", (_, value) => value / 2);
        m_items[2].Show(21010402, "Worse than what is worn", (_, value) => value * 2);
        m_set.ItemSetData = new() { ItemsetSkills = [1, 2, 3, 4], Itemset_buff_ids = [.. new[] { 701, 704, 702, 705 }.Select(Buff)] };
        m_set.SetLevel = 2;
        m_set.Refresh();
        ardo_msg_inventory.equipInfos worn = new() { Plate_item_db_ids = new() { [1] = Plate(701, 702), [2] = Plate(706, 0) } };
        // Refresh takes no arguments, so the equipment has to be stored before it. The plates are
        // in the item store by now, as Plate ran while worn was built.
        DataManager.Instance.Access<Equip>().SetItem(worn);
        m_plates.Refresh();
        m_carvings.Fill([new(701, ItemGrade_e.Magic), new(702, ItemGrade_e.Epic), new(0, ItemGrade_e.Normal)]);
    }

    /// <summary>
    /// Registers a buff with a single ability under the negated number, so 701 gives -701. Its name
    /// is borrowed from one of two items, which must be in the table already.
    /// </summary>
    static int Buff(int ability)
    {
        MetaTable.Instance.With(new buff_data
        {
            Meta_id = -ability, BuffName_localkey = MetaTable.Instance.Get<item_data>(ability == 701 ? 21010402 : 21020402)!.ItemName_localkey,
            Level_data_list = [new() { Ability_meta_id = ability }],
        });
        return -ability;
    }

    /// <summary>
    /// Registers a package and a plate under the id from Buff and adds one such item, with the
    /// ability as its database id: Plate(701, 702) returns 701 for item -701. Two plates with the
    /// same ability would share that id.
    /// </summary>
    static long Plate(int ability, int special)
    {
        int id = Buff(ability);
        MetaTable.Instance.With(
            new abilitypackage_data { Meta_id = id, Ability_meta_id = ability, S_ability_meta_id = special },
            new item_data { Meta_id = id, Item_type = ItemType_e.Plate, Extra_value = id });
        DataManager.Instance.Access<Item>().InsertElement(new ItemInfo { Item_db_id = ability, Item_meta_id = id, Item_count = 1 }, bNew: false);
        return ability;
    }
}
