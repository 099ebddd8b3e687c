using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using Ardo.Wire;
using item_meta;

namespace Ardo.Commerce;

/// <summary>The page for selling in the auction house.</summary>
public sealed class AuctionSellTests() : GameHost(patched: true)
{
    const int CROWN = 1, NOT_IN_TOWN = 82493;

    /// <summary>
    /// NPC buyers pay 22 % of an item's shop price, rounded down, but at level 10 not more than 325 diamonds. The player then asks for one diamond more than
    /// suggested.
    /// </summary>
    [Theory]
    [InlineData(9, 2, "1", true)]
    [InlineData(1000, 200, "200", false)]
    [InlineData(2000, 400, "325", true)]
    public void PriceThatNobodyInTownPaysIsNotSuggestedOrThePlayerIsWarned(int worth, int offered, string suggested, bool warned)
    {
        MetaTable.Instance.With(new item_data { Meta_id = CROWN, Sell_price = worth, Tradable_count = -1 });
        DataManager.Instance.Player = new FakePlayerUnit { [SyncVar.UNIT_LEVEL] = 10, [SyncVar.PC_MAX_AUCTION_ITEM] = 5 };
        DataManager.Instance.Access<Item>().InsertElement(new() { Item_db_id = 5, Item_meta_id = CROWN, Item_count = 1 }, bNew: false);
        AuctionUI house = UIManager.Instance!.Open<AuctionUI, AuctionParam>(eUI_TYPE.Auction, new(5))!;
        MessageSender.Instance.AuctionItemPrice(CROWN, 1, offered, offered, offered);
        Step();
        Assert.Equal(suggested, house.m_sell.m_lbPrice.Text);
        house.m_sell.m_price.m_btnIncrease!.OnClick();
        house.m_sell.m_btnSell.OnClick();
        string question = UIManager.Instance.Get<AuctionMsgBoxUI_Check>(eUI_TYPE.AuctionPopupCheck)!.m_lbText.Text;
        Assert.Equal(warned, question.Contains($"{NOT_IN_TOWN}", StringComparison.Ordinal));
    }

    /// <summary>While the player thinks about the price, automatic play uses up some of the items, and then the last ones.</summary>
    [Fact]
    public void OnlyWhatIsStillInTheInventoryCanBeOffered()
    {
        MetaTable.Instance.With(new item_data { Meta_id = CROWN, Tradable_count = -1 });
        DataManager.Instance.Access<Item>().InsertElement(new() { Item_db_id = 5, Item_meta_id = CROWN, Item_count = 9 }, bNew: false);
        AuctionSellPage page = UIManager.Instance!.Open<AuctionUI, AuctionParam>(eUI_TYPE.Auction, new(5))!.m_sell;
        page.m_amount.SetCount(9);
        ItemManager.Instance.Decrease(5, 7, bUsePotion: false);
        Step();
        Assert.Equal("2", page.m_lbAmount.Text);
        ItemManager.Instance.Remove([5]);
        Step();
        Assert.Equal((false, true), (page.m_objForm.Active, page.m_objHint.Active));
    }
}
