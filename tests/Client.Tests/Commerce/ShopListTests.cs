/*
 * Checks the shop's static helpers with fixed inputs: line length, sort order, purchase limit
 * texts and shortened descriptions. For sorting, the products first go into the `Store` that
 * `DataManager` hands out.
 */
using Ardo.Data;
using Ardo.Ui;
using storeproduct_meta;

namespace Ardo.Commerce;

/// <summary>The labels and the layout of the products in a shop.</summary>
public sealed class ShopListTests : GameHost
{
    /// <summary>
    /// Two lines need half the products each, rounded up, but a line never gets shorter than what
    /// is in sight: 7 products give 4, while 4 products give 3 and not 2.
    /// </summary>
    [Theory]
    [InlineData(3, 7, 4)]
    [InlineData(3, 6, 3)]
    [InlineData(3, 4, 3)]
    [InlineData(4, 21, 11)]
    public void TwoLinesHoldEverything(int inSight, int count, int line) => Assert.Equal(line, StoreBaseLayer.MaxPerLine(inSight, count));

    [Fact]
    public void GoodsStandByOrderThenByNumber()
    {
        Store store = DataManager.Instance.Access<Store>();
        // The cells carry just an index and a product id, so the orders have to be in the store
        // before the sort. 60 and 70 tie at order 1, and the lower id goes first.
        foreach ((int id, short order) in (ReadOnlySpan<(int, short)>)[(50, 2), (70, 1), (60, 1)])
            store.AddProduct(new() { Instance_id = id, Storeproduct_meta_id = id, Order = order });
        List<IReuseCellData> cells = [.. new[] { 50, 70, 60 }.Select((id, i) => new StoreItemInfo.CellData(i, id))];
        cells.Sort(StoreBaseLayer.SortByManagementTool);
        Assert.Equal([60, 70, 50], cells.Cast<StoreItemInfo.CellData>().Select(cell => cell.ProductId));
    }

    /// <summary>
    /// A negative rest yields no text, and an unlimited product gets its text without the count
    /// `2/5`.
    /// </summary>
    [Theory]
    [InlineData(BuyLimitType_e.day, BuyLimitOwnerType_e.pc, 2, "54256 2/5")]
    [InlineData(BuyLimitType_e.day, BuyLimitOwnerType_e.pc, -1, "")]
    [InlineData(BuyLimitType_e.infinity, BuyLimitOwnerType_e.pc, 2, "900974378")]
    [InlineData(BuyLimitType_e.week, BuyLimitOwnerType_e.account, 2, "51735")]
    [InlineData(BuyLimitType_e.week, BuyLimitOwnerType_e.guild, 2, "")]
    [InlineData(BuyLimitType_e.term, BuyLimitOwnerType_e.pc, 1, "")]
    [InlineData(BuyLimitType_e._BEGIN, BuyLimitOwnerType_e.pc, 2, "")]
    public void LimitsAreSaidInWords(BuyLimitType_e type, BuyLimitOwnerType_e owner, int left, string text) =>
        Assert.Equal(text, BuyLimitTexts.Of(new() { Buy_limit_type = type, Buy_limit_owner_type = owner, Buy_limit_count = 5 }, left));

    [Fact]
    public void LongDescriptionsEndInDots()
    {
        Assert.Equal("1\n2\n3\n4", StoreItemInfo.Shorten("1%n2%n3%n4"));
        // Of six lines the first four stay, and the dots take a line of their own.
        Assert.Equal("1\n2\n3\n4\n...", StoreItemInfo.Shorten("1%n2%n3%n4%n5%n6"));
    }
}
