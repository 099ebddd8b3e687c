using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using Ardo.Wire;
using ardo_msg_auction;
using item_meta;
using money_meta;

namespace Ardo.Commerce;

/// <summary>Calculates prices and fees for auction offers.</summary>
public static class AuctionRules
{
    public const int MONEY_STEP = AuctionPrices.MoneyStep;

    const int NOT_ENOUGH_MONEY = 82015, FROM_LEVEL = 82497;

    /// <summary>Returns why the player can't use the auction house yet; empty if he can.</summary>
    public static string AccessProblem =>
        DataManager.Instance.Player?.Level < AuctionPrices.LeastLevel ? LocalizeText.Translation(FROM_LEVEL, AuctionPrices.LeastLevel) : "";

    public static bool IsMoney(AuctionSelling sale) => sale.Money != 0;

    public static int Left(AuctionSelling sale) => sale.Money - sale.Sold_money;

    /// <summary>Returns the currency on offer. Only valid for offers of currency.</summary>
    public static money_type_e MoneyOf(AuctionSelling sale) => sale.Money_type_diamond ? money_type_e.auction_diamond : money_type_e.gold;

    /// <summary>Returns the currency in which an offer is paid.</summary>
    public static money_type_e PaidIn(AuctionSelling sale) => IsMoney(sale) && sale.Money_type_diamond ? money_type_e.gold : money_type_e.auction_diamond;

    public static int PricePer100(AuctionSelling sale) => (int)Math.Round(100.0 * sale.Price / Math.Max(1, sale.Money), MidpointRounding.AwayFromZero);

    /// <summary>Returns the price of a part of the offered currency.</summary>
    public static int PriceOf(AuctionSelling sale, int part) => AuctionPrices.PriceOf(part, sale.Money, sale.Price);

    /// <summary>Returns the price of an amount of currency, for a given price per 100 units.</summary>
    public static int PriceOf(int amount, int per100) => (int)Math.Min(int.MaxValue, (long)amount * per100 / MONEY_STEP);

    public static bool CanBuy(AuctionSelling sale, int part) => AuctionPrices.IsPart(part, Left(sale), sale.Money, sale.Price, gold: !sale.Money_type_diamond);

    /// <summary>Returns what the buyers have paid so far.</summary>
    public static int Gross(AuctionSelling sale) => !IsMoney(sale) ? sale.State == SellingState_e.Sold ? sale.Price : 0 : PriceOf(sale, sale.Sold_money);

    /// <summary>Returns the proceeds after the fee, which the player's premium ticket may reduce.</summary>
    public static int Net(int gross, bool money) => AuctionPrices.Net(gross, money, (int)Math.Round(Auction.GetDiscountCommision() * 10_000));

    /// <summary>Returns the item's name. Several levels of a socket item share a name, so theirs includes the level.</summary>
    public static string NameOf(item_data row) =>
        row.ItemName.Replace("%n", "") + (row.Item_type == ItemType_e.SocketItem ? $" {ItemManager.GetStrTier(row)}" : "");

    /// <summary>Returns whether the player can pay a price. If not, a message shows how much is missing.</summary>
    public static bool CheckEnough(money_type_e type, long price)
    {
        long missing = GameDataFunc.GetShortagePrice(type, price);
        if (missing > 0)
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NOT_ENOUGH_MONEY, UiFormat.Number(missing),
                GameDataFunc.GetMoneyLocalizeName(type, 0)));
        return missing <= 0;
    }
}
