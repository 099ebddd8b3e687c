/*
 * Exercises the general message box, the box for prices, the key pad and the menu frame with its
 * currencies. Callbacks write what happened to m_heard, so a test can tell whether an answer
 * arrived and how often. Ask opens a box and lets one frame pass; later content goes to the same
 * page through Set, which is how leftovers of an earlier request are found. The constructor gives
 * the player 30 diamonds and an amount of gold that does not fit into 32 bits, and the price tests
 * depend on both.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Wire;
using gamegoods_meta;
using money_meta;
using static Ardo.Ui.MsgBoxUI;

namespace Ardo.Ui;

/// <summary>Message boxes and the key pad for numbers.</summary>
public sealed class MsgBoxTests : GameHost
{
    readonly List<string> m_heard = [];

    public MsgBoxTests()
        : base(patched: true)
    {
        MetaTable.Instance.With(new gamegoods_data
        {
            Meta_id = 1, Type = money_type_e.gold, Icon_sprite = "coin", Icon_texture = "coin", Icon_spritedisable = "",
        });
        // Gold comes in two halves of 32 bits: the upper 1 and the lower 5 make 4,294,967,301.
        // Code that reads the lower half alone would see 5.
        DataManager.Instance.Player = new FakePlayerUnit { [SyncVar.PC_GOLD1] = 1, [SyncVar.PC_GOLD2] = 5, [SyncVar.PC_DIAMOND] = 30 };
    }

    [Fact]
    public void ConfirmingCanBeHeldBackForSomeSeconds()
    {
        // The button has to stay grey for 2 seconds: it is still disabled after 1.5 and enabled
        // after 2.5.
        ConfigManager.Instance.config.button_enable_cooltime = 2;
        MsgBoxItem page = Ask(new MsgInfo(eBTN_TYPE.TwoButtonDelayed, "t", "d", () => m_heard.Add("yes"), () => m_heard.Add("no")));
        Button confirm = page.m_TwoButtonDelayed!.btnInfo1.btnObject;
        Pass(1.5f);
        Assert.False(confirm.isEnabled);
        Pass(1);
        Assert.True(confirm.isEnabled);
        Tap(confirm);
        Assert.Equal(["yes"], m_heard);
        // The next message box must not show the countdown of the one before.
        page = Ask(new MsgInfo(eBTN_TYPE.TwoButton, "t", "d"));
        Assert.Equal((true, false), (page.m_TwoButton.objParent.ActiveInTree, page.m_TwoButtonDelayed?.objParent.ActiveInTree ?? false));
    }

    /// <summary>
    /// The player holds 30 diamonds: 30 can be paid and 31 cannot, unless the request turns the
    /// check off. The gold case passes if both halves of the amount are counted.
    /// </summary>
    [Theory]
    [InlineData(money_type_e.diamond, 30, true, true)]
    [InlineData(money_type_e.diamond, 31, true, false)]
    [InlineData(money_type_e.diamond, 31, false, true)]
    [InlineData(money_type_e.gold, int.MaxValue, true, true)]
    public void APriceThatIsTooHighCannotBePaid(money_type_e money, int cost, bool check, bool possible)
    {
        MsgBoxItem page = Ask(new MsgInfo(eBTN_TYPE.MoneyButton, "t", "d") { moneyType = money, costCount = cost, checkAvailable = check, text1 = "x" });
        MsgBoxItem.ButtonInfo pay = page.m_TwoButtonMoney!.btnInfo1;
        Assert.Equal((possible, possible ? ConfigData.UIColor.PRICE_ABLE : ConfigData.UIColor.PRICE_DISABLE), (pay.btnObject.isEnabled, pay.lbText.Color));
    }

    [Fact]
    public void EachRequestShowsItsOwnContentOnly()
    {
        MsgBoxItem page = Ask(new MsgInfo(eBTN_TYPE.TwoBigButton, "t", "d") { ePopUpType = ePOPUP_TYPE.Dismantal, moneyType = money_type_e.gold, text1 = "7" });
        Assert.True(page.m_objBig!.Active && page.m_PopupDisMantal.objDismantal.ActiveInTree && !page.m_objNormal!.Active);
        // The page is deliberately not reopened. Each Set has to hide what the previous request
        // had switched on, here the big layout.
        page.Set(new MsgInfo(eBTN_TYPE.OneButton, "t", "d") { ePopUpType = ePOPUP_TYPE.GuildWarStart });
        Assert.True(!page.m_objBig.Active && page.m_objNormal.Active && page.m_objTip!.Active);
        page.Set(new MsgInfo(eBTN_TYPE.OneButton, "t", "d")
        {
            ePopUpType = ePOPUP_TYPE.PremiumRewardOpen, texItemImgName = new Texture[3], text3 = "1", text4 = "2",
        });
        Assert.True(!page.m_objTip.Active && !page.m_PopUpBase.objParent.Active);
        // The request has room for three pictures but fills text3 and text4 only, so two slots may
        // be visible.
        Assert.Equal(["1", "2"], page.m_PopUpSlot.listSlot.Where(slot => slot.slotObj.ActiveInTree).Select(slot => slot.lbCount.Text));
    }

    /// <summary>A countdown in the text rewrites the message box each second; a click that began before that must still count.</summary>
    [Fact]
    public void AQuestionThatIsRewrittenCanStillBeAnswered()
    {
        MsgInfo question = new(eBTN_TYPE.TwoButton, "t", "2", () => m_heard.Add("yes"));
        MsgBoxItem page = Ask(question);
        Button yes = page.m_TwoButton.btnInfo1.btnObject;
        Devices.Mouse(Place(yes), pressed: true);
        Step();
        // The copy keeps the callback and changes just the text. The mouse went down before the
        // rewrite and comes up after it, so the button must stay the same object and remember the
        // press.
        page.Set(question with { description = "1" });
        Devices.Mouse(Place(yes), pressed: false);
        Step();
        Assert.Equal(["yes"], m_heard);
    }

    [Fact]
    public void TheQuestionThatAnAnswerAsksSurvivesTheBoxBeforeIt()
    {
        // The answer closes all windows, its own box among them, and then opens the next one. The
        // clean-up after the click must not close the new box, which uses the same window type.
        Ask(new MsgInfo(eBTN_TYPE.OneButton, "first", "d", () =>
        {
            UIManager.Instance!.UICloseAllMenu();
            MsgBoxUI.Show("second", "d");
        })).OnClickConfirm();
        Step();
        Assert.Equal("second", UIManager.Instance!.Get<MsgBoxUI>(eUI_TYPE.MsgBox)?.m_msgBoxItem.m_lbTitle.Text);
    }

    [Fact]
    public void AMessageThatWaitsAppearsEvenIfAllWindowsCloseBefore()
    {
        MsgBoxUI.Show("first", "d");
        // The first box is still open, so this one has to wait. Closing all windows ends the first
        // but must not empty the queue.
        MsgBoxUI.Show("second", "d");
        Step();
        UIManager.Instance!.UICloseAllMenu();
        Step();
        Assert.Equal("second", UIManager.Instance.Get<MsgBoxUI>(eUI_TYPE.MsgBox)?.m_msgBoxItem.m_lbTitle.Text);
    }

    [Fact]
    public void APriceIsCheckedWhenThePlayerAgrees()
    {
        // With 30 diamonds held, agreeing to 31 closes the box without running the callback;
        // agreeing to 30 runs it. The box closes in both cases.
        Pay(31);
        Pay(30);
        Assert.Equal(["paid 30"], m_heard);

        void Pay(int price)
        {
            MoneyMsgBoxUI box = UIManager.Instance!.Open<MoneyMsgBoxUI, UIEmptyParam>(eUI_TYPE.MoneyMsgBox, default)!;
            box.Set("t", "d", money_type_e.diamond, price, () => m_heard.Add($"paid {price}"));
            Step();
            Step();
            box.m_btnOk.OnClick();
            Assert.False(UIManager.Instance.IsOpenUI(eUI_TYPE.MoneyMsgBox));
        }
    }

    [Fact]
    public void ItemsThatRefillACurrencyAreChosenOneAtATime()
    {
        const int TONIC = 9;
        item_meta.item_data row = new() { Meta_id = TONIC, Item_type = GameDataFunc.GetItemTypeFromMoneyType(money_type_e.energy, 0) };
        MetaTable.Instance.With(row);
        // Three separate stacks of one kind of item, so that the selection has to go by the
        // stack's own id and not by the item's row.
        foreach (long id in (long[])[1, 2, 3])
            DataManager.Instance.Access<Item>().InsertElement(new() { Item_db_id = id, Item_meta_id = TONIC, Item_count = 1 }, bNew: false);
        MoneyMsgBoxUI.MoneyMsgBoxGoodsParam more = new(new() { Type = money_type_e.energy, Store_meta_id = 1, Item_check = true }, 0);
        MoneyMsgBoxUI box = UIManager.Instance!.Open<MoneyMsgBoxUI, MoneyMsgBoxUI.MoneyMsgBoxParam>(eUI_TYPE.MoneyMsgBox, more)!;
        Pass(0.5f);
        List<MoneyMsgBoxUI_SelectItem> items = box.Node.GetAll<MoneyMsgBoxUI_SelectItem>(below: true);
        // Taps the first and then the third entry. The second tap has to take the selection away
        // from the first.
        foreach (int i in (int[])[0, 2]) Tap(items[i].Node.Get<Widget>()!);
        Assert.Equal([false, false, true], items.Select(item => item.m_objSelect.Active));
        // After a refresh the list keeps the selected item and its scroll position.
        MessageSender.Instance.MenuMoneyMsgBoxItemUsed();
        Pass(0.5f);
        Assert.Equal((true, false), (items[2].m_objSelect.Active, box.m_btnOk.Active));
        // The middle of three entries stands at 0 when the row has not been scrolled.
        Assert.Equal(0, items[1].Node.Position.X, 0.001f);
    }

    [Fact]
    public void TheKeyPadLeavesTheNumberToItsOwner()
    {
        // The pad sends each number to the owner and reads back what the owner made of it. Digits
        // 1, 2, 3 give 123, which the owner cuts to 99; deleting a digit leaves 9; fifty more
        // makes 59. The limit of 80 given to the pad is what the Max button enters.
        Owner owner = new();
        KeyPadUI pad = UIManager.Instance!.Open<KeyPadUI, KeyPadUI.Param>(eUI_TYPE.KeyPad, new(owner.Set, () => m_heard.Add("closed"), owner, maxNum: 80))!;
        foreach (int digit in (ReadOnlySpan<int>)[1, 2, 3]) pad.m_listNumberBtns[digit].OnClick();
        Assert.Equal(99, owner.GetValue());
        pad.OnClickAddNumberBack();
        pad.OnClickAddNumberFifty();
        Assert.Equal(59, owner.GetValue());
        pad.OnClickAddNumberMax();
        Assert.Equal(80, owner.GetValue());
        // Ten times this value plus 9 does not fit into a long. The pad has to stop at the largest
        // long instead of wrapping round to a negative number, which the owner's Math.Min would
        // let through.
        owner.Limit = owner.Value = long.MaxValue - 3;
        owner.Limit = long.MaxValue;
        pad.OnClickNumber(9);
        Assert.Equal(long.MaxValue, owner.GetValue());
        // The first typed digit replaces the number in the field.
        Devices.Type("2");
        Step();
        Devices.Type("0");
        Step();
        Assert.Equal(20, owner.GetValue());
        // The key pad ignores keys while a message box is open, so the confirmed number is the one that is sent.
        MsgBoxUI.ShowTwoButtonMessage("", "Offer 20?");
        Devices.Type("5");
        Step();
        Press("Backspace");
        Assert.Equal(20, owner.GetValue());
        // The close callback has to run once; the keys typed before must not have triggered it.
        pad.m_btnClose.OnClick();
        Assert.Equal(["closed"], m_heard);
    }

    [Fact]
    public void AMenuFrameShowsWhatThePlayerHoldsFromTheRight()
    {
        UIManager ui = UIManager.Instance!;
        ui.SetMenuCommonUI(eUI_TYPE.Skill, "Skills", [new() { Money_type = money_type_e.gold }, new() { Money_type = money_type_e.diamond }]);
        Step();
        MenuCommonFormUI frame = ui.Get<MenuCommonFormUI>(eUI_TYPE.MenuCommonForm)!;
        Assert.Equal(("Skills", eUI_TYPE.Skill), (frame.m_lbTitle.Text, frame.GetSettedUIType));
        // Gold was named first and stands on the right, so read from left to right the diamonds
        // come first.
        Assert.Equal(["30", $"{(1L << 32) + 5:n0}"], Shown());
        MessageSender.Instance.MenuRefreshAsset(money_type_e.diamond, 1030);
        Pass(0.2f);
        // The number counts up from 30 to 1,030: after 0.2 seconds it is somewhere between, and
        // after 0.7 it has arrived.
        Assert.InRange(int.Parse(Shown()[0], System.Globalization.NumberStyles.AllowThousands), 31, 1029);
        Pass(0.5f);
        Assert.Equal("1,030", Shown()[0]);
        ui.ReturnMenuCommonUI();
        Assert.Equal(eUI_TYPE._BEGIN, frame.GetSettedUIType);

        string[] Shown() => [.. frame.m_tableAssets.Cells().OrderBy(cell => cell.Position.X).Select(cell => cell.Get<GoodsComponent>()!.m_lbValue!.Text)];
    }

    /// <summary>
    /// The step after opening lets the box finish its first frame before a test reads or clicks it.
    /// </summary>
    MsgBoxItem Ask(MsgInfo info)
    {
        MsgBoxItem page = MsgBoxUI.Open(info)!.m_msgBoxItem;
        Step();
        return page;
    }

    sealed class Owner : IKeyPadUser
    {
        public long Value, Limit = 99;

        /// <summary>
        /// The limit is applied here and not in the pad, so that a test can see whether the pad
        /// takes over the owner's answer.
        /// </summary>
        public void Set(long value) => Value = Math.Min(value, Limit);

        public long GetValue() => Value;
    }
}
