using Ardo.Data;
using Ardo.Net;
using Ardo.Schema;
using Ardo.Ui;
using Ardo.Wire;
using ardo_define;
using ardo_msg;
using ardo_msg_inventory;
using item_meta;
using money_meta;
using reinforce_meta;
using result_code;
using transcend_meta;

namespace Ardo.Items;

/// <summary>The smelting window by clicks: the choice of items, the results, and what remains after an interruption.</summary>
public sealed class SmeltingTests : GameHost
{
    const int SWORD = 1, STONE = 2;

    readonly SmeltingUI m_Window;

    public SmeltingTests()
        : base(patched: true)
    {
        levelinfo step = new() { Success_rate = 6700, Material_count = 2, Money_type = money_type_e.gold, Relocate_money_type = money_type_e.gold };
        MetaTable.Instance.With(
            new item_data { Meta_id = SWORD, Item_type = ItemType_e.EquipNormal, Equip_type = EquipType_e.Weapon, Reinforce_meta_id = 1 },
            new item_data { Meta_id = STONE, Item_type = ItemType_e.reinforceMaterial, StackCount = 99 },
            new reinforce_data { Meta_id = 1, Levelinfos = [.. Enumerable.Repeat(step, 9)] },
            new transcend_data { Meta_id = 1, Probability = 60 },
            new transcend_data { Meta_id = 2, Probability = 50 });
        foreach (ItemInfo thing in (ItemInfo[])[Thing(10, SWORD, 6), Thing(11, SWORD, 2), Thing(20, STONE)])
            DataManager.Instance.Access<Item>().InsertElement(thing, bNew: false);
        m_Window = UIManager.Instance!.Open<SmeltingUI, SmeltingUI.SmeltingParam>(eUI_TYPE.Smelting, new(SmeltingUI.ePHASE.Upgrade))!;
        m_Window.m_btnAllView.Value = true;
        Step();
    }

    [Theory]
    [InlineData(7, eUI_TYPE.ItemUpgradeSuccess, "+6", "+7")]
    [InlineData(6, eUI_TYPE.ItemUpgradeFail, "", "")]
    public void ReinforcingEndsWellOrNotAndTheBenchShowsIt(int level, eUI_TYPE expected, string from, string to)
    {
        Dare(10);
        Assert.True(EnhanceAttempt.IsRunning);
        Answer(Id_e.sa_item_enhance, new sa_item_enhance { ResultItem = Thing(10, SWORD, level) });
        ItemUpgradeResultUI result = UIManager.Instance!.Get<ItemUpgradeResultUI>(expected)!;
        Assert.False(result.m_stage.m_after.Active);

        // The back key closes the result, but not before the animation has ended.
        result.Back();
        Assert.False(result.m_stage.m_after.Active);
        Pass(1.5f);
        Assert.True(result.m_stage.m_after.Active);
        Assert.Equal((from, to), (result.m_stage.m_from.Text, result.m_stage.m_to.Text));
        Pass(0.5f);
        result.Back();
        Step();
        Assert.False(EnhanceAttempt.IsRunning);
        Assert.False(UIManager.Instance.IsOpenUI(expected));
        Assert.Equal($"+{level}", m_Window.m_bench.m_from.Text);
    }

    [Fact]
    public void EvolvedEquipmentIsShownWithItsOldAndNewGrade()
    {
        MessageSender.Instance.SmeltingShowEvolveResult(10, 2);
        Step();
        Assert.True(UIManager.Instance!.IsOpenUI(eUI_TYPE.ItemUpgrading));
        Pass(4.1f);
        ItemEvolveResultUI result = UIManager.Instance.Get<ItemEvolveResultUI>(eUI_TYPE.ItemEvolveResult)!;
        Assert.False(UIManager.Instance.IsOpenUI(eUI_TYPE.ItemUpgrading));
        Assert.Equal((GameDataFunc.GetItemGradeString(ItemGrade_e.Magic), "LV.6"), (result.m_lbBefore.Text, result.m_card.m_lbLevel!.Text));
    }

    /// <summary>The automatic choice of materials rounds the chance of each item, and takes one item too many rather than too few.</summary>
    [Theory]
    [InlineData(60, 200, 30, 29)]
    [InlineData(128, 256, 50, 50)]
    [InlineData(1, 200, 0, 0)]
    public void AThingBringsItsShareOfAPotential(int worth, int need, int chance, int chosen)
    {
        Item.Element thing = new() { Meta = new() { Potential_acc_exp = worth } };
        potential_meta.PotentialLevelData level = new() { Exp = need };
        Assert.Equal((chance, chosen), (Potentials.ChanceOf(thing, level), Potentials.ShareOf(thing, level)));
    }

    [Fact]
    public void InterruptedEnhancementShowsNoResult()
    {
        Dare(10);
        Answer(Id_e.sa_item_enhance, new sa_item_enhance(), ResultCode_e.ITEM_ENHANCE);
        Step();
        Step();
        Assert.False(EnhanceAttempt.IsRunning);
        UIManager.Instance!.Close(eUI_TYPE.MsgBox, bImmediate: true, bDestroy: false);

        // The window is closed before the answer arrives. The answer then changes the sword, but no result is shown.
        Yes();
        Assert.True(EnhanceAttempt.IsRunning);
        UIManager.Instance.Close(eUI_TYPE.Smelting, bImmediate: true, bDestroy: false);
        Assert.False(EnhanceAttempt.IsRunning);
        Answer(Id_e.sa_item_enhance, new sa_item_enhance { ResultItem = Thing(10, SWORD, 7) });
        Assert.False(UIManager.Instance.IsOpenUI(eUI_TYPE.ItemUpgradeSuccess));
        Assert.True(ItemManager.GetElement(10, out Item.Element sword));
        Assert.Equal(7, sword.ReinforceLevel);
    }

    [Fact]
    public void SuccessionMovesTheReinforcementToTheOtherItem()
    {
        m_Window.ChangePhase(SmeltingUI.ePHASE.Successive);
        Dare(10, 11);
        Answer(Id_e.sa_item_relocate, new sa_item_relocate { ResultItems = [Thing(11, SWORD, 6), Thing(10, SWORD, 0)] });
        Assert.Equal(10, UIManager.Instance!.Get<ItemUpgradeResultUI>(eUI_TYPE.ItemUpgradeSuccess)!.m_stage.m_material.DbID);
        Assert.Equal("+2", Seen(eUI_TYPE.ItemUpgradeSuccess).m_from.Text);
        Assert.False(m_Window.m_bench.m_thing.Node.Active);
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(0, 1)]
    public void TranscendingEndsWellOrNot(int stars, int failures)
    {
        m_Window.ChangePhase(SmeltingUI.ePHASE.Transcend);
        Dare(10);
        Answer(Id_e.sa_item_transcend, new sa_item_transcend
        {
            Result_item = new ItemInfo { Item_db_id = 10, Item_meta_id = SWORD, Item_count = 1, Transcend = stars }, Transcend_fail_num = failures,
        });
        Assert.Equal(stars > 0, Seen(eUI_TYPE.ItemTranscendResult).m_to.Text != "");
    }

    /// <summary>An item with the highest level leaves the bench. A notice says why, so that the player isn't only asked to choose an item.</summary>
    [Fact]
    public void FullyReinforcedItemLeavesTheBenchAndSaysWhy()
    {
        new Node("Main").Add<Main>().Enabled = false;
        Dare(10);
        Assert.Equal(1, m_Window.List);
        Answer(Id_e.sa_item_enhance, new sa_item_enhance { ResultItem = Thing(10, SWORD, 8) });
        Seen(eUI_TYPE.ItemUpgradeSuccess);
        Assert.Equal((0, 0), (m_Window.m_bench.m_thing.DbID, m_Window.List));
        Assert.Contains("78274", string.Join(' ', UIManager.Instance!.Node.GetAll<Label>(below: true).Select(label => label.Text)));
    }

    [Fact]
    public void BetterStonesAreOnlyUsedIfThePlayerSelectsThem()
    {
        const int BETTER = 3;
        MetaTable.Instance.With(new item_data { Meta_id = BETTER, Item_type = ItemType_e.reinforceMaterial, Grade = ItemGrade_e.Rare, StackCount = 99 });
        DataManager.Instance.Access<Item>().InsertElement(Thing(21, BETTER), bNew: false);
        Press(10);
        Assert.Equal(20, Stone());
        // If the plain ones aren't enough, a press shows the others.
        DataManager.Instance.Access<Item>().UpdateElement(new() { Item_db_id = 20, Item_meta_id = STONE, Item_count = 1 });
        m_Window.Preview!.Materials[0].Press!();
        Assert.Equal(1, m_Window.List);
        ItemManager.Instance.Remove([20]);
        Assert.Equal(0, Stone());
        Press(21);
        Assert.Equal(21, Stone());

        long Stone() => m_Window.Preview!.Materials[0].MaterialItem.DbId;
    }

    /// <summary>Protection asks when it is switched on, and switches itself off when it has run out.</summary>
    [Fact]
    public void ProtectionIsUsedAfterAQuestionAndOnlyWhileItLasts()
    {
        const int STRAW = 3;
        MetaTable.Instance.With(new item_data { Meta_id = STRAW, Item_type = ItemType_e.ReinforceProtector, StackCount = 99 });
        levelinfo step = MetaTable.Instance.Get<reinforce_data>(1)!.Levelinfos[0];
        (step.Protection_item_meta_id, step.Protection_item_count) = (STRAW, 1);
        DataManager.Instance.Access<Item>().InsertElement(Thing(30, STRAW), bNew: false);
        Press(10);
        m_Window.Preview!.Materials[1].Press!();
        Assert.False(m_Window.Preview!.Materials[1].Used);
        UIManager.Instance!.Get<MsgBoxUI>(eUI_TYPE.MsgBox)!.m_msgBoxItem.OnClickConfirm();
        Assert.True(m_Window.Preview!.Materials[1].Used);
        ItemManager.Instance.Remove([30]);
        Assert.False(m_Window.Preview!.Materials[1].Used);
    }

    /// <summary>The selected item stays selected when new items arrive.</summary>
    [Fact]
    public void NewLootLeavesTheBenchAsItIs()
    {
        Press(10);
        DataManager.Instance.Access<Item>().InsertElement(Thing(12, SWORD, 0), bNew: false);
        MessageSender.Instance.InventoryUpdateItemList();
        Step();
        Assert.Equal(10, m_Window.m_bench.m_thing.DbID);
    }

    static ItemInfo Thing(long id, int kind, int level = 0) =>
        new() { Item_db_id = id, Item_meta_id = kind, Item_count = kind == STONE ? 9 : 1, Item_reinforce_level = level };

    static void Answer<T>(Id_e id, T answer, ResultCode_e result = 0)
        where T : Schema.Record
    {
        Receiver receiver = NetworkManager.Instance!.Receiver!;
        receiver.Notify(new ArdoPacket((ushort)id, answer.ToBytes(), (ushort)result));
        receiver.processMessage();
    }

    /// <summary>Waits for the end of an attempt's animation, and closes the result.</summary>
    ChanceWheel Seen(eUI_TYPE type)
    {
        ItemUpgradeResultUI result = UIManager.Instance!.Get<ItemUpgradeResultUI>(type)!;
        Pass(2);
        Assert.True(result.m_stage.m_after.Active);
        result.m_stage.Pressed.Invoke();
        Step();
        Assert.False(EnhanceAttempt.IsRunning);
        return result.m_stage;
    }

    void Press(long id)
    {
        Assert.True(ItemManager.GetElement(id, out Item.Element item));
        m_Window.m_things.Pressed.Invoke(item);
    }

    void Dare(params long[] chosen)
    {
        foreach (long id in chosen) Press(id);
        Yes();
    }

    void Yes()
    {
        // There is no server, so each request causes a connection error. It is reset here, before the next request.
        NetworkManager.Instance!.p_ConnectError = 0;
        m_Window.m_bench.Confirmed.Invoke();
        UIManager.Instance!.Get<MsgBoxUI>(eUI_TYPE.MsgBox)!.m_msgBoxItem.OnClickConfirm();
        Step();
    }
}
