using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using ardo_msg_auction;
using item_meta;
using money_meta;

namespace Ardo.Commerce;

/// <summary>How the auction house reckons. Windows only show it, and the realm reckons in the same way.</summary>
public static class AuctionRules
{
    public const int MONEY_STEP = 100;

    const int THING_FEE = 10, MONEY_FEE = 5, SHORT_OF = 82015;

    public static bool IsMoney(AuctionSelling sale) => sale.Money != 0;

    public static int Left(AuctionSelling sale) => sale.Money - sale.Sold_money;

    /// <summary>What is on offer, when it is money.</summary>
    public static money_type_e MoneyOf(AuctionSelling sale) => sale.Money_type_diamond ? money_type_e.auction_diamond : money_type_e.gold;

    /// <summary>In what an offer is paid.</summary>
    public static money_type_e PaidIn(AuctionSelling sale) => IsMoney(sale) && sale.Money_type_diamond ? money_type_e.gold : money_type_e.auction_diamond;

    public static int PricePer100(AuctionSelling sale) => (int)Math.Round(100.0 * sale.Price / Math.Max(1, sale.Money), MidpointRounding.AwayFromZero);

    /// <summary>What a part of the money costs, rounded half up.</summary>
    public static int PriceOf(AuctionSelling sale, int part) => (int)(((2L * sale.Price * part) + sale.Money) / (2L * Math.Max(1, sale.Money)));

    /// <summary>The whole price of money at so much for a hundred.</summary>
    public static int PriceOf(int amount, int per100) => (int)Math.Min(int.MaxValue, (long)amount * per100 / MONEY_STEP);

    /// <summary>Small parts of gold can't be bought, and none that would cost next to nothing.</summary>
    public static bool CanBuy(AuctionSelling sale, int part) =>
        part >= 2 && part <= Left(sale) && (sale.Money_type_diamond || part % MONEY_STEP == 0) && (PriceOf(sale, part) > 1 || part == Left(sale));

    /// <summary>What the buyers have paid.</summary>
    public static int Gross(AuctionSelling sale) => !IsMoney(sale) ? sale.State == SellingState_e.Sold ? sale.Price : 0 : PriceOf(sale, sale.Sold_money);

    /// <summary>What is left of proceeds after the fee, rounded as the house does; a ticket gives back a share of that.</summary>
    public static int Net(int gross, bool money)
    {
        int net = (int)((((long)gross * (100 - (money ? MONEY_FEE : THING_FEE))) + 50) / 100);
        return net + (int)((gross - net) * (double)Auction.GetDiscountCommision());
    }

    /// <summary>Whether the player may offer this thing now.</summary>
    public static bool CanRegister(Item.Element item) =>
        IsTraded(item) && !item.IsEquipped && !item.Lock && item.LinkDbId == 0 && !item.IsActive;

    /// <summary>Whether things like this may be offered at all, and this one often enough.</summary>
    public static bool IsTraded(Item.Element item) => item.Meta is { Tradable_count: not 0 and var count } && (count < 0 || item.TradeCount < count);

    public static string NameOf(item_data row) => row.ItemName.Replace("%n", "");

    /// <summary>Whether the player can pay; if not, he is told what is missing.</summary>
    public static bool CheckEnough(money_type_e type, long price)
    {
        long missing = InventoryManager.GetShortagePrice(type, price);
        if (missing > 0) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(SHORT_OF, missing.ToString("n0"), GameDataFunc.GetMoneyLocalizeName(type, 0)));
        return missing <= 0;
    }
}
