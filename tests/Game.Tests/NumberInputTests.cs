/*
 * Compares the numbers typed in the client with the amounts that change on the server, in shops,
 * bag, donation, auction and stable. `Write` is the common path: for each of `s_numbers` it opens
 * a window, types, confirms and measures how far an amount has grown, and `Buy` adapts it to shop
 * shelves. Wrong results gather in `m_wrong` and are asserted at the end. The sections share one
 * character and depend on their order: `Furnish` comes first, and `Offer` sells whetstones that
 * were bought from the guild's shelf.
 */
using Ardo.Commerce;
using Ardo.Guilds;
using Ardo.Items;
using Ardo.Rankings;
using Ardo.Realm.Accounts;
using Ardo.Realm.Commerce.Auction;
using Ardo.Realm.Guilds;
using Ardo.Realm.Net;
using Ardo.Realm.Rules;
using Ardo.Ui;
using Ardo.Vehicles;
using ardo_define;
using ardo_define_guild;
using money_meta;
using Inventory = Ardo.Realm.Rules.Inventory;

namespace Ardo;

/// <summary>All number fields: the server receives the number that the player has typed, and further keys don't send another number.</summary>
public sealed class NumberInputTests : FighterPlayer
{
    const int RED_DRAUGHT = 30000001, DEEP_RED_DRAUGHT = 30000002, WHETSTONE = 30000702, BEAN = 30000300, TUSKER = 30000115, SLIPPER = 30000121;

    /// <summary>The numbers to type. The last one is larger than any amount that the player owns.</summary>
    static readonly string[] s_numbers = ["7", "12", "", "987654"];

    /// <summary>With this number the player clicks the button while the key pad is still open, instead of pressing Enter.</summary>
    const string BY_MOUSE = "12";

    /// <summary>With this number the player reaches the key pad by Tab and Enter, without the mouse.</summary>
    const string BY_KEYS = "987654";

    /// <summary>
    /// Collects messages instead of asserting at once, so that one run can report wrong numbers
    /// from several windows.
    /// </summary>
    readonly List<string> m_wrong = [];
    Character m_fighter = null!;

    [Fact]
    public void The_number_typed_is_the_number_sent()
    {
        m_fighter = Begin();
        Realm.Game!.Do(Furnish);
        // `Furnish` creates the guild on the server. The client has to hold it at level 6 before
        // the test goes on.
        Await("our house", () => GuildManager.Instance.GuildInfo?.Level == 6);

        PressMenu("the shop", DisplayUIType_e.Store);
        Shown<StoreUI>(eUI_TYPE.Store)!.m_tgTab.Check((int)StoreUI.eTAB.SUPPLIES);
        // The gold given is 30 times 48, to match the limit of 30, so the draughts are bought
        // before the purse adds more gold.
        Buy("Red draught", 30, () => Inventory.CountOf(m_fighter, RED_DRAUGHT));
        Shown<StoreUI>(eUI_TYPE.Store)!.m_tgTab.Check((int)StoreUI.eTAB.MONEY);
        // Counts purses in whole thousands of gold; the integer division drops any remainder.
        Buy("A purse of gold", 30, () => m_fighter.Gold / 1000);
        Leave(eUI_TYPE.Store);

        PressMenu("the Round", DisplayUIType_e.Colosseum);
        Press("its shelf", () => Find(eUI_TYPE.Colosseum, "shop"));
        // The typed number counts purchases, not draughts: a 7 has to bring 35 of them, and the
        // division by 5 turns these back into 7.
        Buy("Deep red draughts", 30, () => Inventory.CountOf(m_fighter, DEEP_RED_DRAUGHT) / 5);
        Leave(eUI_TYPE.StoreCommon);
        Leave(eUI_TYPE.Colosseum);

        PressMenu("the guild", DisplayUIType_e.Guild);
        Press("its shelf", () => Shown<GuildUI>(eUI_TYPE.GuildInfo)?.m_listMenuBtns.Find(entry => entry.m_ePage == GuildUI.ePAGE.InfoStore));
        Buy("Ansel’s whetstone", 20, () => Inventory.CountOf(m_fighter, WHETSTONE));
        Leave(eUI_TYPE.GuildInfo);

        PressMenu("the bag", DisplayUIType_e.Inventory);
        Shown<InventoryUI>(eUI_TYPE.Inventory)!.ChangeTab(0);
        Press("the beans", () => Ui.Node.GetAll<SlotCell>(below: true).Find(cell => cell.Node.ActiveInTree && cell.m_slot.MetaID == BEAN));
        // Selling takes beans away, so the amount is counted as what is missing from the 30 given.
        // It then grows, as `Write` expects; the donation does the same with its currency.
        Write(eUI_TYPE.ItemSell, () => Shown<InventoryUI>(eUI_TYPE.Inventory)!.m_page.m_second, "pad", 30, () => 30 - Inventory.CountOf(m_fighter, BEAN));
        Leave(eUI_TYPE.Inventory);

        Ui.Open<DonationUI, UIEmptyParam>(eUI_TYPE.Donation, default);
        Write(eUI_TYPE.DonationPopup, () => Shown<DonationUI>(eUI_TYPE.Donation)?.m_btnDonationNow, "pad", 30,
            () => 30 - Wallet.AmountOf(m_fighter, money_type_e.auction_diamond));
        Leave(eUI_TYPE.Donation);

        PressMenu("the auction", DisplayUIType_e.Exchange);
        Press("money", () => House.m_tgTab.GetToggle(1));
        // `Data[0]` is read while the arguments of the next call are evaluated, so the list must
        // be filled before `Write` begins.
        Await("offers", () => House.m_money.m_sales.Data.Count > 0);
        Write(eUI_TYPE.AuctionPopupBuyMoney, () => House.m_money.m_sales.Rows.Cast<AuctionMoneyRow>().FirstOrDefault()?.m_btnBuy, "pad",
            AuctionRules.Left(House.m_money.m_sales.Data[0]), () => m_fighter.Get<AuctionState>().Purchases.Sum(auctionPurchase => auctionPurchase.Money));
        Offer();
        Leave(eUI_TYPE.Auction);

        PressMenu("the stable", DisplayUIType_e.Vehicle);
        Press("the Tusker", () => Ui.Node.GetAll<VehicleReuseSlot>(below: true).Find(row => row.Data.Row.Item_meta_link == TUSKER)?.Node.Get<Button>());
        Write(eUI_TYPE.VehiclePieceChange, () => Shown<VehicleUI>(eUI_TYPE.Vehicle)?.m_vehicleItemLayer.m_btnPieceChange, "m_inputPieceCount", 20,
            () => Inventory.CountOf(m_fighter, SLIPPER));
        Assert.True(m_wrong.Count == 0, string.Join('\n', m_wrong));
    }

    /// <summary>
    /// Several amounts are 30 times a factor, to match the limit of 30 passed to `Write`. Whoever
    /// changes one of them also changes what the last, too large number can buy.
    /// </summary>
    void Furnish()
    {
        GameServer game = Realm.Game!;
        game.Wallet.Earn(m_fighter, money_type_e.gold, 30 * 48);
        game.Wallet.Earn(m_fighter, money_type_e.diamond, 30 * 2);
        game.Wallet.Earn(m_fighter, money_type_e.colosseum_point, 30 * 5);
        game.Wallet.Earn(m_fighter, money_type_e.guild_point, 100 * 2);
        game.Wallet.Earn(m_fighter, money_type_e.auction_diamond, 30);
        game.Wallet.Earn(m_fighter, money_type_e.vehicle_piece, 30);
        game.Inventory.Give(m_fighter, BEAN, 30);
        Realm.Guilds.Guild guild = game.Get<GuildRegistry>().Add("Latelamps");
        guild.Level = 6;
        game.Get<GuildMembers>().Join(guild, m_fighter);
        guild.Find(m_fighter.Id)!.Grade = GuildMemberGrade_e.Master;
    }

    /// <summary>
    /// Returns null while the window has no such button. Hidden buttons are found too, as
    /// `ActiveInTree` is not checked here.
    /// </summary>
    static Button? Find(eUI_TYPE window, string name) =>
        (Ui.GetUI(window) as Component)?.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == name);

    /// <summary>
    /// `most` is the limit for all four numbers together, not for each one.
    /// </summary>
    void Buy(string product, int most, Func<long> has) => Write(eUI_TYPE.StoreMsgBox,
        () => Ui.Node.GetAll<StoreItemInfo>(below: true).Find(cell => cell.Node.ActiveInTree && cell.m_lbName.Text == product)?.m_btnPurchase,
        "pad", most, has);

    static AuctionUI House => Shown<AuctionUI>(eUI_TYPE.Auction)!;

    /// <summary>
    /// Offers an item in the auction house, where the page has two number fields. A click on the second one has to end the input in the first.
    /// </summary>
    void Offer()
    {
        Press("sell", () => House.m_tgTab.GetToggle(2));
        Press("the whetstones", () => House.m_sell.m_bag.Node.GetAll<SlotCell>(below: true).Find(cell => cell.m_slot.MetaID == WHETSTONE));
        Press("how many", () => Find(eUI_TYPE.Auction, "pad"));
        Type("7");
        Press("for how much", () => Find(eUI_TYPE.Auction, "pricepad"));
        // The server's answer with the usual price comes late and must not replace the typed one.
        House.m_sell.ShowPrices(new Message.AuctionItemPrice(WHETSTONE, 5, 20, 30, 25));
        Press("3", () => Shown<KeyPadUI>(eUI_TYPE.KeyPad)?.m_listNumberBtns[3]);
        Press("offer them", () => House.m_sell.m_btnSell);
        Pass(1);
        // Once the confirmation is open, further digits must not change the offer.
        Press("Backspace");
        Type("2");
        Press("Enter");
        PressAtOnce("Enter");
        Await("they are on offer", () => m_fighter.Get<AuctionState>().Sales.Count > 0);
        // The price is that of the whole lot: 7 pieces at the typed 3 make 21. A digit that slips
        // into either field, or a price taken over from the late answer, would break this pair.
        Assert.Equal((7, 21), (m_fighter.Get<AuctionState>().Sales[0].Item?.Count, m_fighter.Get<AuctionState>().Sales[0].Price));
    }

    /// <summary>Opens the window, types each number, and presses Enter once more than needed. `has` returns the amount on the server.</summary>
    void Write(eUI_TYPE window, Func<Component?> way, string field, long most, Func<long> has)
    {
        // The character may own some already, so all rounds are measured from this amount.
        long first = has();
        foreach (string number in s_numbers)
        {
            string what = $"{window}, {number}";
            Press(what, way);
            Await(what, () => Ui.IsOpenUI(window));
            Pass(1);
            long before = has();
            // Looks the control up again on each call, because the window is opened anew for each
            // number.
            Control Field() => ((Component)Ui.GetUI(window)!).Node.GetAll<Control>(below: true).Find(control => control.Node.Name == field)!;
            if (number == BY_KEYS && Field() is Button) PressByKeys(Field(), Ui.m_keyFrame!);
            else Press(what, Field);
            // A field may also take digits without the key pad; the checks of the pad are then
            // skipped.
            bool pad = Ui.IsOpenUI(eUI_TYPE.KeyPad);
            // For the empty number a digit is typed and deleted, so the field has really been
            // emptied and not just left alone.
            Type(number == "" ? "7" : number);
            if (number == "") Press("Backspace");
            Pass(1);
            if (pad && number != BY_MOUSE)
            {
                Press("Enter");
                PressAtOnce("Enter");
                Pass(0.2f);
                // The first Enter may only close the pad. The second follows at once and must not
                // reach the window behind, so that window is still open and nothing has been sent.
                if (Ui.IsOpenUI(eUI_TYPE.KeyPad) || !Ui.IsOpenUI(window) || has() != before) m_wrong.Add($"{what}: Enter on the pad");
                Pass(1);
            }
            if (number == BY_MOUSE) Press(what, () => ((Component)Ui.GetUI(window)!).Node.GetAll<Button>(below: true).Find(button => button.Enter));
            else
            {
                Press("Enter");
                PressAtOnce("Enter");
            }
            Pass(3);
            // With `most` at 30 the rounds expect 7, 12, 0 and, of 987654, the remaining 30 - 19 =
            // 11; with 20 the last is 1. The amounts really taken before are subtracted, so one
            // wrong round does not spoil the next.
            long sent = has() - before, expected = number == "" ? 0 : Math.Min(long.Parse(number), most - (before - first));
            if (sent != expected) m_wrong.Add($"{what}: {sent} instead of {expected}");
            if (Ui.IsOpenUI(eUI_TYPE.KeyPad)) m_wrong.Add($"{what}: the pad stays");
            // After an empty number the window may stay open. After any other number that is an
            // error, but the window is closed all the same, so that the next round can open it
            // again.
            if (!Ui.IsOpenUI(window)) continue;
            if (number != "") m_wrong.Add($"{what}: {window} stays");
            Leave(window);
        }
    }
}
