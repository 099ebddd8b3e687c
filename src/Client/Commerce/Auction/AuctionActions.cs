using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_msg;
using ardo_msg_auction;
using money_meta;

namespace Ardo.Commerce;

/// <summary>
/// The player's actions in the auction house. Each action is checked, confirmed by the player and sent to the server. The message to show for the server's
/// answer is prepared in advance.
/// </summary>
public static class AuctionActions
{
    const int NO_PLACE = 51736, BUY = 82420, BUY_THIS = 82421, BOUGHT = 82422, CANCEL = 82423, CANCEL_THIS = 82424, CANCELLED = 82425,
        TAKEN = 82426, EARNED = 82427,
        PLACE = 82428, ONE_MORE = 82429;

    static Auction Model => DataManager.Instance.Access<Auction>();

    public static void Buy(AuctionSelling sale, string name)
    {
        if (Model.IsBuyingItemMaxCount) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NO_PLACE));
        else if (AuctionRules.CheckEnough(money_type_e.auction_diamond, sale.Price))
            AuctionMsgBoxUI_Check.Ask(new(LocalizeText.Translation(BUY), LocalizeText.Translation(BUY_THIS, name), money_type_e.auction_diamond,
                sale.Price, () => Buy(sale, 0)));
    }

    /// <summary>Buys an offer: <paramref name="part"/> is the amount of currency to buy, or 0 for an item.</summary>
    public static void Buy(AuctionSelling sale, int part)
    {
        AuctionMessageManager.Instance?.Add(LocalizeText.Translation(BOUGHT), Id_e.sa_auction_buy, sale.Auction_db_id);
        NetworkManager.Instance?.cq_auction_buy(sale.Auction_db_id, sale.Money_type_diamond ? 0 : part, sale.Money_type_diamond ? part : 0);
    }

    public static void Cancel(AuctionSelling sale) =>
        AuctionMsgBoxUI_Check.Ask(new(LocalizeText.Translation(CANCEL), LocalizeText.Translation(CANCEL_THIS), 0, 0, () =>
    {
        AuctionMessageManager.Instance?.Add(LocalizeText.Translation(CANCELLED), Id_e.sa_auction_cancel, sale.Auction_db_id);
        NetworkManager.Instance?.cq_auction_cancel(sale.Auction_db_id);
    }));

    /// <summary>Collects the proceeds of a sale, or takes back unsold goods.</summary>
    public static void Collect(AuctionSelling sale)
    {
        bool money = AuctionRules.IsMoney(sale);
        int net = AuctionRules.Net(AuctionRules.Gross(sale), money);
        AuctionMessageManager.Instance?.Add(net > 0 ? LocalizeText.Translation(EARNED, UiFormat.Number(net)) : LocalizeText.Translation(TAKEN),
            Id_e.sa_auction_receive, sale.Auction_db_id);
        NetworkManager.Instance?.cq_auction_receive(true, sale.Auction_db_id, money && !sale.Money_type_diamond ? sale.Money : 0,
            money && sale.Money_type_diamond ? sale.Money : 0);
    }

    /// <summary>Collects what was bought, or the price of an item that couldn't be bought.</summary>
    public static void Collect(AuctionBuying purchase)
    {
        int net = AuctionRules.Net(purchase.Money, money: true);
        int refund = purchase is { Money: 0, State: BuyingState_e.Failure } ? purchase.Selling.Price : 0;
        AuctionMessageManager.Instance?.Add(net > 0 ? LocalizeText.Translation(EARNED, UiFormat.Number(net)) : LocalizeText.Translation(TAKEN),
            Id_e.sa_auction_receive, purchase.Selling.Auction_db_id);
        NetworkManager.Instance?.cq_auction_receive(false, purchase.Selling.Auction_db_id, purchase.Selling.Money_type_diamond ? 0 : net,
            purchase.Selling.Money_type_diamond ? net : refund);
    }

    public static void Expand(bool money)
    {
        int price = ConfigManager.Instance.config.auction_register_price;
        if (AuctionRules.CheckEnough(money_type_e.diamond, price))
            AuctionMsgBoxUI_Check.Ask(new(LocalizeText.Translation(PLACE), LocalizeText.Translation(ONE_MORE), money_type_e.diamond, price,
                () => NetworkManager.Instance?.cq_auction_expansion(money)));
    }
}
