/*
 * Checks the buying page in two respects: the search by name over the item metadata, and the list
 * of offers that arrives from the server in parts. Both tests register their items before they
 * open the window, and then read the data behind the page's grids.
 */
using Ardo.Data;
using Ardo.Ui;
using ardo_msg_auction;
using item_meta;

namespace Ardo.Commerce;

/// <summary>The page for buying in the auction house.</summary>
public sealed class AuctionGoodsTests() : GameHost(patched: true)
{
    [Fact]
    public void TheSearchFindsEachLevelOfAJewel()
    {
        const int NAME = 82400;
        // The two rows share one name and differ in level, so a search that stopped at the first
        // match or kept one row per name would lose the second.
        MetaTable.Instance.With(new[] { 1, 2 }.Select(level => new item_data
        {
            Meta_id = level, Level = level, ItemName_localkey = NAME, Item_type = ItemType_e.SocketItem, Auction_category = 4, Auction_sub_category = 1,
            Tradable_count = -1,
        }));
        AuctionGoodsPage page = UIManager.Instance!.Open<AuctionUI, UIEmptyParam>(eUI_TYPE.Auction, default)!.m_goods;
        page.m_search.Value = LocalizeText.Translation(NAME);
        Assert.Equal([1, 2], page.m_hits.Data.Select(row => row.Meta_id));
    }

    [Fact]
    public void TheNextPartOfALongListLeavesThePlayerWhereHeHasScrolledTo()
    {
        MetaTable.Instance.With(Enumerable.Range(1, 60).Select(id => new item_data { Meta_id = id }));
        AuctionGoodsPage page = UIManager.Instance!.Open<AuctionUI, UIEmptyParam>(eUI_TYPE.Auction, default)!.m_goods;
        Receive(1, 50);
        ScrollView view = page.m_groups.Node.Get<ScrollView>()!;
        // The list is scrolled to its end before the second part arrives, because at the top a
        // jump back to the start wouldn't be noticed.
        view.SetDragAmount(0, 1, updateScrollbars: false);
        Step();
        float place = view.Node.LocalPosition.Y;
        Receive(51, 10);
        // The second part is added to the first, 50 + 10 = 60, and neither the chosen item nor the
        // scroll position may change.
        Assert.Equal((60, 1, place), (page.m_groups.Data.Count, page.m_groups.ChosenData?.Item_meta_id, view.Node.LocalPosition.Y));

        void Receive(int first, int count)
        {
            MessageSender.Instance.AuctionTransactionList(60, [], 0, 0,
                [.. Enumerable.Range(first, count).Select(id => new AuctionGroup { Item_meta_id = id })]);
            Step();
        }
    }
}
