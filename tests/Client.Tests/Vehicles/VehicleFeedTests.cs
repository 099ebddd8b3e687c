/*
 * Checks how the inventory and an item cell treat a mount and its feed. The first test sends a
 * server's answer through the receiver and reads the inventory afterwards; the second puts two
 * items into the inventory and lets a VehicleItemSlot show one of them by its id. Both rely on the
 * item types that the constructor adds to the MetaTable.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Schema;
using Ardo.Wire;
using ardo_define;
using ardo_msg;
using ardo_msg_inventory;
using item_meta;

namespace Ardo.Vehicles;

public sealed class VehicleFeedTests : GameHost
{
    const int STAG = 1, OATS = 2;

    public VehicleFeedTests()
        : base(patched: true) => MetaTable.Instance.With(
            new item_data { Meta_id = STAG, Item_type = ItemType_e.Vehicle },
            new item_data { Meta_id = OATS, Item_type = ItemType_e.UseEtc, StackCount = 99 });

    /// <summary>
    /// The answer names 3 of the 9 oats as eaten, which leaves 6. If the mount isn't in the
    /// inventory, the answer neither adds it nor takes any oats.
    /// </summary>
    [Theory]
    [InlineData(true, 6)]
    [InlineData(false, 9)]
    public void OnlyAMountThatIsThereEatsAnything(bool there, int left)
    {
        Item items = DataManager.Instance.Access<Item>();
        ItemInfo stag = new() { Item_db_id = 1, Item_meta_id = STAG, Item_count = 1, Item_reinforce_level = 1 };
        if (there) items.InsertElement(stag, bNew: false);
        items.InsertElement(new() { Item_db_id = 2, Item_meta_id = OATS, Item_count = 9 }, bNew: false);
        Receiver receiver = NetworkManager.Instance!.Receiver!;
        sa_vehicle_enhance answer = new() { ResultItem = stag, Materials = [new() { Itemdbid = 2, ItemCount = 3 }] };
        receiver.Notify(new ArdoPacket((ushort)Id_e.sa_vehicle_enhance, answer.ToBytes(), 0));
        // The packet is handled here, so the inventory may be read only after this call.
        receiver.processMessage();
        Assert.Equal((there, left), (ItemManager.GetElement(1, out _), ItemManager.GetItemTotalCount(OATS)));
    }

    /// <summary>
    /// Item 1 is a vehicle and shows its level, item 2 is a stack and shows its count, and no item
    /// has the id 3, so the cell hides.
    /// </summary>
    [Theory]
    [InlineData(1, true, true, false)]
    [InlineData(2, true, false, true)]
    [InlineData(3, false, false, false)]
    public void ACellShowsTheLevelOrTheCountOfWhatIsThere(long id, bool shown, bool level, bool count)
    {
        Item items = DataManager.Instance.Access<Item>();
        items.InsertElement(new() { Item_db_id = 1, Item_meta_id = STAG, Item_count = 1, Item_reinforce_level = 7 }, bNew: false);
        items.InsertElement(new() { Item_db_id = 2, Item_meta_id = OATS, Item_count = 9 }, bNew: true);
        VehicleItemSlot cell = new Node("cell").GetOrAddComponent<VehicleItemSlot>();
        // Makes a child of the cell with the wanted component, for the fields that Set works with.
        T Part<T>(string name)
            where T : Component, new()
        {
            Node part = new(name);
            part.SetParent(cell.Node, keepWorld: false);
            return part.GetOrAddComponent<T>();
        }
        (cell.m_spBg, cell.m_texItem, cell.m_lbCount, cell.m_lbLevel) =
            (Part<Sprite>("frame"), Part<TextureWidget>("icon"), Part<Label>("count"), Part<Label>("level"));
        cell.m_objNew = Part<Sprite>("new").Node;
        cell.Set(id);
        Assert.Equal(shown, cell.Node.Active);
        if (!shown) return;
        Assert.Equal((id, level, count, id == 2), (cell.ItemDbId, cell.m_lbLevel.Active, cell.m_lbCount.Active, cell.m_objNew.Active));
        Assert.Equal(level ? "7" : "9", (level ? cell.m_lbLevel : cell.m_lbCount).Text);
    }
}
