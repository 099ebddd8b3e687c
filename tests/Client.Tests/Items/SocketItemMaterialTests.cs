using ardo_define;
using Ardo.Data;
using Ardo.Ui;
using item_meta;
using itemgrowth_meta;

namespace Ardo.Items;

/// <summary>The materials that the client chooses for a socket item, and which socket items count for a set.</summary>
public sealed class SocketItemMaterialTests : GameHost
{
    const int YOUNG = 1, LAST = 2, GROWN = 3, PALE = 10, JEWEL = 100;

    public SocketItemMaterialTests()
        : base(patched: true)
    {
        int[] worth = [0, 100, 500];
        MetaTable.Instance.With(
            new itemgrowth_data { Meta_id = YOUNG, Max_exp = 100, Complete_item_meta_id = LAST },
            new itemgrowth_data { Meta_id = LAST, Max_exp = 150, Gold_value = 1500, Complete_item_meta_id = GROWN, Need_material_item_meta_id = 99 });
        MetaTable.Instance.With(worth.Select(exp => new itemgrowth_data { Meta_id = PALE + exp, Max_exp = 1000, Acc_exp = exp }));
        int[] jewels = [YOUNG, LAST, GROWN, .. worth.Select(exp => PALE + exp)];
        MetaTable.Instance.With(jewels.Select(id => new item_data
        {
            Meta_id = id, Item_type = ItemType_e.SocketItem, EquipgroupType = EquipGroupType_e.Weapon, Grade = ItemGrade_e.Normal, Itemgrowth_meta_id = id,
            Level = (short)id,
        }));
    }

    /// <summary>`LAST` needs 150 experience until its evolution, and `YOUNG` needs 100 more.</summary>
    [Theory]
    [InlineData(LAST, new[] { 100, 500 }, new[] { 500 })]
    [InlineData(LAST, new[] { 0, 100 }, new[] { 100 })]
    [InlineData(LAST, new[] { 100, 100, 100 }, new[] { 100, 100 })]
    [InlineData(YOUNG, new[] { 100, 100, 100, 100 }, new[] { 100, 100, 100 })]
    [InlineData(LAST, new[] { 0 }, new int[0])]
    public void NoJewelGoesInVain(int kind, int[] held, int[] chosen)
    {
        Insert(JEWEL, kind);
        for (int i = 0; i < held.Length; i++) Insert(JEWEL + 1 + i, PALE + held[i]);
        SocketUI window = UIManager.Instance!.Open<SocketUI, SocketUI.SocketParam>(eUI_TYPE.Socket,
            new(SocketUI.ePHASE.SocketUpgrade, m_lSelectSocket: JEWEL))!;
        Step();
        SocketUI_Upgrade form = new(window);
        Assert.True(ItemManager.GetElement(JEWEL, out Item.Element jewel));
        form.Press(jewel);
        form.ChooseAll();
        Assert.Equal(chosen, DataManager.Instance.Access<Item>().Elements.Where(item => item.DbId != JEWEL && form.IsChosen(item))
            .Select(item => item.GetAddExp()).Order());
    }

    [Fact]
    public void OfAStackAsManyGoInAsAreNeeded()
    {
        Insert(JEWEL, LAST);
        Insert(JEWEL + 1, PALE + 100, count: 5);
        SocketUI window = UIManager.Instance!.Open<SocketUI, SocketUI.SocketParam>(eUI_TYPE.Socket,
            new(SocketUI.ePHASE.SocketUpgrade, m_lSelectSocket: JEWEL))!;
        Step();
        SocketUI_Upgrade form = new(window);
        Assert.True(ItemManager.GetElement(JEWEL, out Item.Element jewel));
        form.Press(jewel);
        form.ChooseAll();
        // The price is that for two materials. For a single material it would be 1,000.
        Assert.Equal(1500, form.UpdatePreview().Price);
        // Part of the stack is sold in another window.
        ItemManager.Instance.Decrease(JEWEL + 1, 4, bUsePotion: false);
        Assert.Equal(1000, form.UpdatePreview().Price);
    }

    /// <summary>The player's own awakened socket items don't count for another character's set.</summary>
    [Fact]
    public void AwakenedSetCountsOnlySocketItemsOfTheSameOwner()
    {
        const int WATCH = 5;
        DataManager.Instance.Access<CharacterInfo>().Set(
            new()
            {
                Equipinfo2 = new() { Item_db_ids = new() { [1] = 1, [2] = 2, [3] = 3 } },
                Items =
                [
                    .. new[] { 1, 2, 3 }.SelectMany(id => new ItemInfo[]
                    {
                        new() { Item_db_id = id, Item_meta_id = YOUNG, Item_count = 1, Link_item_db_id = id < 3 ? JEWEL + id : 0 },
                        new() { Item_db_id = JEWEL + id, Item_meta_id = YOUNG, Item_count = 1, Awaken = WATCH },
                    }),
                ],
            }, 0, null);
        Assert.True(ItemManager.GetElementOtherAndMe(JEWEL + 1, out _, out Item.Element others));
        Assert.Equal(2, SocketItems.CountWith(others));
        Insert(JEWEL + 9, YOUNG);
        Assert.True(ItemManager.Change(JEWEL + 9, (ref item) => item.Awaken = WATCH));
        Assert.True(ItemManager.GetElement(JEWEL + 9, out Item.Element own));
        Assert.Equal(0, SocketItems.CountWith(own));
    }

    static void Insert(long id, int kind, int count = 1) =>
        DataManager.Instance.Access<Item>().InsertElement(new() { Item_db_id = id, Item_meta_id = kind, Item_count = count }, bNew: false);
}
