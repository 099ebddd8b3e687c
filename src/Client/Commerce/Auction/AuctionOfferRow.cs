/*
 * Shows an offer's stack size or enhancement level, remaining time and price, and reports its
 * index to the page above.
 */
using Ardo.Data;
using Ardo.Ui;
using ardo_msg_auction;

namespace Ardo.Commerce;

/// <summary>One offer of the selected item.</summary>
public sealed class AuctionOfferRow : Row<AuctionSelling>
{
    const int SO_MANY = 82416;

    public Label m_lbPlus = null!, m_lbTime = null!, m_lbPrice = null!;

    protected override void Show(AuctionSelling sale)
    {
        // A stack size above 1 takes precedence; a single item at level 7 shows "+7", at level 0
        // nothing.
        m_lbPlus.Text = sale.Item_info.Item_count > 1 ? LocalizeText.Translation(SO_MANY, UiFormat.Number(sale.Item_info.Item_count))
            : sale.Item_info.Item_reinforce_level > 0 ? $"+{sale.Item_info.Item_reinforce_level}" : "";
        m_lbTime.Text = AuctionTexts.Remaining(sale.End_time);
        m_lbPrice.Text = UiFormat.Number(sale.Price);
        Node.GetAbove<AuctionGoodsPage>()?.ShowMoreOffers(Index);
    }
}
