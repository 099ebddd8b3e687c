/*
 * Turns the server's auction answers, notices and refusals into updates of the model, the badges,
 * the prepared messages and, through MessageSender, the pages. An accepted cancellation or
 * collection shows the loading image and requests a list again; the arriving list hides it. A
 * prepared message is shown when its answer arrives and has to be dropped when the request is
 * refused, or it would stay for a later answer. The methods ending in _refused drop messages by
 * answer id, while those named after a result code handle that one error.
 */
using ardo_msg;
using ardo_msg_auction;
using Ardo.Badges;
using Ardo.Data;
using Ardo.Net;
using Ardo.Schema;
using Ardo.Ui;
using Ardo.Wire;
using result_code;

namespace Ardo.Commerce;

/// <summary>Handles the server's messages about the auction house.</summary>
sealed class AuctionReceiver : FeatureReceiver
{
    const int AUCTION_SOLD = 22061, AUCTION_NO_PLACE = 51736;

    public override IEnumerable<(ResultCode_e Code, RefusalReaction Reaction)> Reactions =>
    [
        (ResultCode_e.AUCTION_OWN_ITEM, new() { Silent = true, Hide = true }),
        (ResultCode_e.AUCTION_PRICE_MIN, new() { Silent = true }),
        (ResultCode_e.AUCTION_PRICE_MAX, new() { Silent = true }),
        (ResultCode_e.AUCTION_BUY_ALEADY, new() { Silent = true, Hide = true }),
    ];

    void sa_auction_list(sa_auction_list answer) =>
        MessageSender.Instance.AuctionTransactionList(answer.Total_count, answer.Entries ?? [], answer.Min_price, answer.Max_price, answer.Groups ?? []);

    void sa_auction_selling_list(sa_auction_selling_list answer)
    {
        List<AuctionSelling> sales = answer.Entries ?? [];
        UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.UI);
        MessageSender.Instance.AuctionHistorySellList(sales);
        // Passes null for the purchases, which this answer doesn't contain; sa_auction_buying_list
        // does the reverse.
        Model<Auction>().SetSellCount(sales, null);
        BadgeManager badges = BadgeManager.Instance;
        badges.RemoveBadge(eBadgeType.MenuExchange, 0);
        foreach (AuctionSelling sale in sales)
        {
            // Currency can be sold in parts, so there is something to collect after the first
            // sale: 300 sold of 1,000 is enough for a badge while the offer still runs. Unsold
            // currency counts once the time has run out.
            if (sale.Sold_money != 0 || sale is { State: SellingState_e.Timeout, Money: not 0 })
                badges.AddBadgeData(eBadgeType.ExchangeMoneySell, sale.Auction_db_id);
            // An item is sold whole, so its state decides: the player collects the proceeds if it
            // was sold, or the item itself after a timeout.
            if (sale is { State: SellingState_e.Sold or SellingState_e.Timeout, Item_info.Item_meta_id: not 0 })
                badges.AddBadgeData(eBadgeType.ExchangeItemSell, sale.Auction_db_id);
        }
    }

    void sa_auction_sell(sa_auction_sell answer)
    {
        UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.UI);
        // This also removes the messages prepared for a price that is too low or too high, since
        // they share the answer id and auction 0 with the success message.
        AuctionMessageManager.Instance?.ReceiveWaitingId(Id_e.sa_auction_sell);
        Model<Auction>().SetSellCount(answer.Sell_item_count, answer.Sell_asset_count);
        MessageSender.Instance.AuctionSellItem();
        MessageSender.Instance.AuctionSellMoney();
    }

    void sa_auction_cancel(sa_auction_cancel answer)
    {
        UIManager.Instance?.showWaitImage(UIManager.eLoadingType.UI);
        // The cancelled offer is still in the displayed list until the new one arrives, which also
        // hides the loading image.
        NetworkManager.Instance?.cq_auction_selling_list();
        AuctionMessageManager.Instance?.ReceiveWaitingId(Id_e.sa_auction_cancel);
    }

    void sa_auction_buy(sa_auction_buy answer)
    {
        UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.UI);
        MessageSender.Instance.AuctionBuyItem();
        MessageSender.Instance.AuctionBuyMoney();
        AuctionMessageManager.Instance?.ReceiveWaitingId(Id_e.sa_auction_buy);
    }

    void sn_auction_sell(sn_auction_sell notice)
    {
        Feedback(AUCTION_SOLD);
        // Refreshes the list of sales if the auction window is open.
        if (UIManager.Instance?.IsOpenUI(eUI_TYPE.Auction) == true)
            NetworkManager.Instance?.Unawaited(static () => NetworkManager.Instance.cq_auction_selling_list());
        // An item id of 0 means that currency was sold. The badge gets an invented id here,
        // whereas sa_auction_selling_list uses the ids of the offers.
        BadgeManager.Instance.AddBadgeData(
            notice.Item_meta_id != 0 ? eBadgeType.ExchangeItemSell : eBadgeType.ExchangeMoneySell, BadgeManager.Instance.InventId());
    }

    void sa_auction_item_price(sa_auction_item_price answer)
    {
        // Stores the average before the pages and the item details are told to update, so that
        // they find the new value in the model.
        Model<Auction>().AddAuctionPrice(answer.Item_meta_id, answer.Ave_price);
        MessageSender.Instance.AuctionItemPrice(answer.Item_meta_id, answer.Item_count, answer.Min_price, answer.Max_price, answer.Ave_price);
        UIManager.Instance?.Refresh(eUI_TYPE.ItemDetail_Renewal);
        UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.UI);
    }

    void sa_auction_expansion(sa_auction_expansion answer) => MessageSender.Instance.AuctionExpansion();

    void sa_auction_money_price(sa_auction_money_price answer) => MessageSender.Instance.AuctionMoneyPrice(answer);

    void sa_auction_buying_list(sa_auction_buying_list answer)
    {
        List<AuctionBuying> purchases = answer.Buying_records ?? [];
        UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.UI);
        MessageSender.Instance.AuctionHistoryBuyList(purchases);
        Model<Auction>().SetSellCount(null, purchases);
    }

    /// <summary>
    /// Reloads the list of sales or purchases, depending on where the player has collected something. The loading image disappears when the list arrives.
    /// </summary>
    void sa_auction_receive(sa_auction_receive answer)
    {
        UIManager.Instance?.showWaitImage(UIManager.eLoadingType.UI);
        if (answer.From_selling) NetworkManager.Instance?.cq_auction_selling_list();
        else NetworkManager.Instance?.cq_auction_buying_list();
        AuctionMessageManager.Instance?.ReceiveWaitingId(Id_e.sa_auction_receive);
    }

    void sa_auction_sell_refused(ArdoPacket packet)
    {
        // Keeps the messages for the two price limits, because AUCTION_PRICE_MIN and
        // AUCTION_PRICE_MAX look them up through ReceiveErrorId, which shows the matching one and
        // then removes the whole group. Other errors have no prepared message, so everything for
        // the request is dropped.
        if ((ResultCode_e)packet.p_ResultCode is not (ResultCode_e.AUCTION_PRICE_MIN or ResultCode_e.AUCTION_PRICE_MAX))
            AuctionMessageManager.Instance?.Forget(Id_e.sa_auction_sell);
    }

    void sa_auction_receive_refused(ArdoPacket packet) => AuctionMessageManager.Instance?.Forget(Id_e.sa_auction_receive);

    /// <summary>Requests the player's offers again: the offer has been sold, or its time has run out.</summary>
    void sa_auction_cancel_refused(ArdoPacket packet)
    {
        AuctionMessageManager.Instance?.Forget(Id_e.sa_auction_cancel);
        NetworkManager.Instance?.cq_auction_selling_list();
    }

    /// <summary>Requests the offers again, because the displayed offers are outdated.</summary>
    void sa_auction_buy_refused(ArdoPacket packet)
    {
        AuctionMessageManager.Instance?.Forget(Id_e.sa_auction_buy);
        // Sends the same signal as a successful purchase of currency.
        MessageSender.Instance.AuctionBuyMoney();
    }

    void AUCTION_OWN_ITEM(ArdoPacket packet)
    {
        if (ForgetPurchase(packet)) Feedback((int)ResultCode_e.AUCTION_OWN_ITEM);
    }

    void AUCTION_PRICE_MIN(ArdoPacket packet) => AuctionMessageManager.Instance?.ReceiveErrorId(ResultCode_e.AUCTION_PRICE_MIN);

    void AUCTION_PRICE_MAX(ArdoPacket packet) => AuctionMessageManager.Instance?.ReceiveErrorId(ResultCode_e.AUCTION_PRICE_MAX);

    void AUCTION_BUY_ALEADY(ArdoPacket packet)
    {
        if (ForgetPurchase(packet)) MsgBoxUI.Show(LocalizeText.Translation(ATTENTION), LocalizeText.Translation((int)ResultCode_e.AUCTION_BUY_ALEADY));
    }

    void AUCTION_BUY_SLOT_MAX(ArdoPacket packet)
    {
        if (ForgetPurchase(packet)) Feedback(AUCTION_NO_PLACE);
        // Runs even if the auction window is closed, so that the model's purchases are brought up
        // to date.
        NetworkManager.Instance?.cq_auction_buying_list();
    }

    /// <summary>Removes the prepared message of a purchase that was refused. Returns false if the auction window isn't open.</summary>
    static bool ForgetPurchase(ArdoPacket packet)
    {
        UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.UI);
        if (AuctionMessageManager.Instance is not { } manager) return false;
        // The refused packet's body is read as sa_auction_buy to get the auction's id, so messages
        // for other auctions stay. With an empty body nothing is removed here, but the result is
        // still true and the caller reports the error.
        if (packet.m_byPacketBody is { Length: > 0 } body) manager.RemoveMessageFromAuctionDbID(Records.Read<sa_auction_buy>(body).Auction_db_id);
        return true;
    }
}
