using Ardo.Data;
using Ardo.Menus;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;

namespace Ardo.Items;

/// <summary>Shows an item's price in the auction house below its details: the price of the offer, or the usual price.</summary>
public sealed class AuctionDetailInfo : Component
{
    const int ASKED = 82520, USUALLY = 82521, NOBODY = 82522, TRADES = 82523, WAITS = 900975244, NOT_TRADED = 900975245;

    public Label m_lbName = null!, m_lbAuctionPrice = null!, m_lbRegistCount = null!;
    public Sprite m_spMoney = null!;

    static readonly Color s_waiting = new(0xA6 / 255f, 0x94 / 255f, 0x68 / 255f), s_impossible = new(0xE8 / 255f, 0x22 / 255f, 0x22 / 255f);

    int m_nItem, m_nPrice;

    /// <summary>Whether the item can still be traded.</summary>
    bool m_bTraded;

    static Auction Model => DataManager.Instance.Access<Auction>();

    public static void Show(ItemDetailInfoParam_Auction param) =>
        UIManager.Instance?.Open<ItemDetailInfoUI_Renewal, ItemDetailInfoParam_Auction>(eUI_TYPE.ItemDetail_Renewal, param);

    /// <summary>Finds the item for the details. Returns false if it no longer exists.</summary>
    public static bool Find(ItemDetailInfoParam_Auction param, out Item.Element item) => param.bDetail
        ? Model.GetElement(param.AuctionItemId, out item) || ItemManager.GetElement(param.AuctionItemId, out item)
        : Item.Factory.Create(new() { Item_db_id = -1, Item_meta_id = (int)param.AuctionItemId, Item_count = 1 }, out item);

    /// <summary>Shows the price of the offer or, if <paramref name="price"/> is 0, requests the usual one.</summary>
    public void Set(Item.Element item, int price)
    {
        (m_nItem, m_nPrice, m_bTraded) = (item.MetaId, price, AuctionCandidates.IsTraded(item));
        int trades = item.Meta.Tradable_count;
        Node.Active = ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.Exchange);
        if (!Node.Active) return;
        m_lbName.Text = LocalizeText.Translation(price > 0 ? ASKED : USUALLY);
        m_lbRegistCount.Text = trades > 0 ? LocalizeText.Translation(TRADES, Math.Max(0, trades - item.TradeCount), trades) : "";
        ShowPrice(m_bTraded ? WAITS : NOT_TRADED, price);
        if (price == 0 && m_bTraded) NetworkManager.Instance?.cq_auction_item_price(m_nItem);
    }

    /// <summary>
    /// Shows the usual price once the server has sent it. Requesting the price here would start an endless loop, because the response calls this method.
    /// </summary>
    public void UpdatePrice()
    {
        if (Node.Active && m_bTraded && m_nPrice == 0 && Model.HasAuctionPrice(m_nItem)) ShowPrice(NOBODY, Model.GetAuctionPrice(m_nItem));
    }

    /// <param name="instead">Id of the text to show if there is no price.</param>
    /// <param name="price">The price in trade diamonds; 0 if there is none.</param>
    void ShowPrice(int instead, int price)
    {
        m_spMoney.Active = price > 0;
        m_lbAuctionPrice.Text = price > 0 ? UiFormat.Number(price) : LocalizeText.Translation(instead);
        m_lbAuctionPrice.Color = price > 0 ? ConfigData.UIColor.PRICE_ABLE : instead == NOT_TRADED ? s_impossible : s_waiting;
    }
}
