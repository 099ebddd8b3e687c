/*
 * Tests the item list on its real layout: sorting, filtering, presses and cost. The constructor
 * registers five kinds of item and loads the list under a window. Gain then puts items into the
 * player's inventory, and after a frame or an explicit Fill the list shows them. Tests identify
 * items by database id, which follows from the place in the call to Gain.
 */
using Ardo.Assets;
using Ardo.Data;
using Ardo.Tests;
using Ardo.Ui;
using ardo_define;
using item_meta;

namespace Ardo.Items;

/// <summary>The list of slots in which windows show the player's items.</summary>
public sealed class SlotListTests : GameHost
{
    const int HELMET = 1, SWORD = 2, HERB = 3, JEWEL = 4, KEEPSAKE = 5;

    readonly SlotList m_List;

    public SlotListTests()
        : base(patched: true)
    {
        MetaTable.Instance.With(
            new item_data
            {
                Meta_id = HELMET, Item_type = ItemType_e.EquipNormal, JobType = JobType_e.All, Equip_type = EquipType_e.Helmet, Grade = ItemGrade_e.Normal,
            },
            new item_data
            {
                Meta_id = SWORD, Item_type = ItemType_e.EquipNormal, JobType = JobType_e.All, Equip_type = EquipType_e.Weapon, Grade = ItemGrade_e.Epic,
            },
            new item_data { Meta_id = HERB, Item_type = ItemType_e.EtcAdjurvants, StackCount = 99 },
            new item_data { Meta_id = JEWEL, Item_type = ItemType_e.SocketItem, Grade = ItemGrade_e.Rare },
            new item_data
            {
                Meta_id = KEEPSAKE, Item_type = ItemType_e.EquipNormal, JobType = JobType_e.All, Equip_type = EquipType_e.Helmet, Grade = ItemGrade_e.Rare,
            });
        Node window = new("window", UIManager.Instance!.Node);
        Node list = RuntimeObjectManager.Instance!.Instantiate<Node>("bundle/ui/inventory/slot_list", usePatch: true)!;
        list.SetParent(window, keepWorld: false);
        m_List = list.Get<SlotList>()!;
    }

    [Fact]
    public void ThingsStandByKindThenByGradeThenByAge()
    {
        // The ids are 1 to 7 in this order. Helmets come first, the rare 6 before the normal 2 and
        // 5, then the sword 4, although it is epic, then the jewels 3 and 7 and the herb 1. Equal
        // items stand by rising id, the older one first.
        Gain(HERB, HELMET, JEWEL, SWORD, HELMET, KEEPSAKE, JEWEL);
        Step();
        Assert.Equal([6, 2, 5, 4, 3, 7, 1], m_List.Ids);
        m_List.Filter = item => item.MetaId == HELMET;
        // Setting the filter alone isn't relied on to change the rows: Refresh asks for it, and
        // the ids are read a frame later.
        m_List.Refresh();
        Step();
        Assert.Equal([2, 5], m_List.Ids);
    }

    [Fact]
    public void APressTellsTheThingAndAFingerThatRestsDoesNot()
    {
        Gain(HERB, HELMET);
        Step();
        List<long> pressed = [];
        m_List.Pressed.Add(item => pressed.Add(item.DbId));
        // Row data 1 is the herb, the first item gained, even though the helmet is shown before
        // it.
        SlotCell cell = (SlotCell)m_List.m_slots.Rows.First(row => row.Data == 1);
        Press(cell, seconds: 0.1f);
        // A touch of 0.7 seconds counts as resting, one of 0.1 doesn't, so only the first press
        // may be reported.
        Press(cell, seconds: 0.7f);
        Assert.Equal([1], pressed);

        void Press(SlotCell cell, float seconds)
        {
            ((IPress)cell).OnPress(true);
            Pass(seconds);
            ((IPress)cell).OnPress(false);
            // The click follows the release in both cases, as the long touch ends in a click too.
            // The cell must therefore remember how long it was held and ignore that click.
            cell.Node.Get<Button>()!.OnClick();
        }
    }

    /// <summary>An inventory of 2,000 items is shown quickly, and scrolling it allocates hardly any memory.</summary>
    [Fact]
    public void TwoThousandThingsAreNoBurden()
    {
        DataManager.Instance.Access<Equip>().SetItem(new ardo_msg_inventory.equipInfos());
        // The remainder runs from 0 to 4, so the five kinds take turns and there are 400 items of
        // each.
        Gain([.. Enumerable.Range(0, 2000).Select(i => 1 + (i % 5))]);
        // The first fill creates what later ones can use again, so it is kept out of the
        // measurement.
        m_List.Fill();
        Assert.InRange(CostMeter.Work(m_List.Fill), 0, 50);

        ScrollView view = m_List.m_slots.Node.Get<ScrollView>()!;
        // A first round of scrolling keeps one-time allocations out of the comparison below.
        Frames(40);
        // Frames cost memory even when nothing moves, so the resting list is measured first and
        // subtracted. The difference may be negative, hence the open lower limit; the upper one
        // allows 50 per frame over 100 frames.
        long still = Frames(0), moving = Frames(40);
        Assert.InRange(moving - still, long.MinValue, 5_000);

        long Frames(float way) => CostMeter.Memory(() =>
        {
            for (int i = 0; i < 100; i++)
            {
                view.MoveRelative(new(0, way, 0));
                Step();
            }
        });
    }

    /// <summary>
    /// Ids start at 1 in each call, so a second call in the same test would use ids that are
    /// already taken.
    /// </summary>
    static void Gain(params int[] things)
    {
        Item items = DataManager.Instance.Access<Item>();
        for (int i = 0; i < things.Length; i++)
            items.InsertElement(new ItemInfo { Item_db_id = i + 1, Item_meta_id = things[i], Item_count = 1 }, bNew: false);
    }
}
