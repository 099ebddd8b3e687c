/*
 * Draws one trade and decides what its button does. Show splits on the sale's id: zero or below is
 * a slot, drawn by ShowPlace, while a positive id is a real trade, drawn by ShowWhat and given its
 * button by DeedOf. Both paths leave their action in m_do, which OnDo runs on a click. Actions
 * either go straight to AuctionActions or open the money history popup through Reckon.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using ardo_msg_auction;
using item_meta;

namespace Ardo.Commerce;

/// <summary>One of the player's trades, with a button for what he can do next, such as cancel it or collect the proceeds.</summary>
public sealed class AuctionTradeRow : Row<AuctionTrade>
{
    /// <summary>
    /// STATES is the base of a run of text ids: the numeric value of SellingState_e is added to it,
    /// so renumbering that enum changes the texts. BOUGHT is STATES + 7 and SOLD_SO_FAR is STATES +
    /// 8.
    /// </summary>
    const int FREE = 82460, LOCKED = 82461, OPEN = 82462, CANCEL = 82463, COLLECT = 82464, TAKE_BACK = 82465, STATES = 82470,
        BOUGHT = 82477, SOLD_SO_FAR = 82478;

    public ItemSlotUI m_slot = null!;
    public Sprite m_spMoney = null!;
    public Label m_lbName = null!, m_lbState = null!, m_lbTime = null!, m_lbDo = null!;
    public PriceAsset m_price = null!;
    public Button m_btnDo = null!;

    /// <summary>
    /// Null means that nothing can be done, and hides the button. Both branches of Show must assign
    /// it, or a row filled again would keep the action of its previous trade.
    /// </summary>
    Action? m_do;

    protected override void OnCreated() => m_slot.m_tooltip?.Enabled = false;

    protected override void Show(AuctionTrade trade)
    {
        AuctionSelling sale = trade.Sale;
        bool real = sale.Auction_db_id > 0;
        m_slot.Node.Active = real && !AuctionRules.IsMoney(sale);
        m_spMoney.Active = real && AuctionRules.IsMoney(sale);
        m_price.SetVisible(real);
        // Only the player's own sale that is still selling has a countdown; purchases, slots and
        // finished sales show none.
        m_lbTime.Text = real && trade.Purchase is null && sale.State == SellingState_e.Selling ? AuctionTexts.Remaining(sale.End_time) : "";
        if (!real) ShowPlace(sale.Auction_db_id < 0);
        else
        {
            ShowWhat(trade);
            (int word, m_do) = DeedOf(trade);
            m_lbDo.Text = word == 0 ? "" : LocalizeText.Translation(word);
        }
        m_btnDo.Active = m_do is not null;
    }

    void ShowPlace(bool locked)
    {
        m_lbName.Text = LocalizeText.Translation(locked ? LOCKED : FREE);
        m_lbName.Color = AuctionTexts.Soft;
        m_lbState.Text = "";
        m_lbDo.Text = LocalizeText.Translation(OPEN);
        m_do = locked ? () => AuctionActions.Expand(Data.IsMoney) : null;
    }

    void ShowWhat(AuctionTrade trade)
    {
        AuctionSelling sale = trade.Sale;
        if (AuctionRules.IsMoney(sale))
        {
            m_spMoney.SpriteName = GameDataFunc.GetMoneyImgName(AuctionRules.MoneyOf(sale));
            // A purchase shows its own amount, even if that is 0; the sale's amount is used only
            // when there is no purchase.
            m_lbName.Text = $"{UiFormat.Number(trade.Purchase?.Money ?? sale.Money)} {GameDataFunc.GetMoneyLocalizeName(AuctionRules.MoneyOf(sale), 0)}";
            m_lbName.Color = Color.White;
        }
        else if (MetaTable.Instance.Get<item_data>(sale.Item_info.Item_meta_id) is { } row)
        {
            m_slot.Set(row, row.Grade, sale.Item_info.Transcend, sale.Item_info.Item_count);
            (m_lbName.Text,
                m_lbName.Color) = (AuctionRules.NameOf(row) + (sale.Item_info.Item_reinforce_level > 0 ? $" +{sale.Item_info.Item_reinforce_level}" : ""),
                    GameDataFunc.GetItemGradeColor(row.Grade));
        }
        // A purchase of part of a currency offer shows the price of that part, worked out by
        // PriceOf. Without a positive purchased amount, the whole sale's price is shown.
        m_price.Set(AuctionRules.PaidIn(sale), UiFormat.Number(trade.Purchase is { Money: > 0 } part ? AuctionRules.PriceOf(sale, part.Money) : sale.Price));
        m_lbState.Text = trade.Purchase is not null ? LocalizeText.Translation(BOUGHT)
            : sale is { State: SellingState_e.Selling, Sold_money: > 0 } ? LocalizeText.Translation(SOLD_SO_FAR, UiFormat.Number(sale.Sold_money))
            : LocalizeText.Translation(STATES + (int)sale.State);
    }

    /// <summary>Returns the button's text id and action for a trade; the default value if nothing can be done.</summary>
    static (int Word, Action? Do) DeedOf(AuctionTrade trade)
    {
        AuctionSelling sale = trade.Sale;
        // Purchases are settled first, so the sale's state never decides their button. Bought
        // currency opens the popup whatever the purchase's state; anything else can be collected
        // once it is neither Waiting nor None.
        if (trade.Purchase is { } purchase)
            return purchase.Money > 0 ? (COLLECT, () => Reckon(new(null, purchase))) : purchase.State is BuyingState_e.Waiting or BuyingState_e.None ? default
                : (COLLECT, () => AuctionActions.Collect(purchase));
        // The order of the arms matters: an ended sale that sold 300 before its timeout must reach
        // the popup, so the Sold_money test stands before the plain TAKE_BACK arm. A currency sale
        // in WaitingSale falls through to default and gets no button.
        return sale.State switch
        {
            SellingState_e.Selling or SellingState_e.Waiting => (CANCEL, () => AuctionActions.Cancel(sale)),
            SellingState_e.WaitingSale when !AuctionRules.IsMoney(sale) => (CANCEL, () => AuctionActions.Cancel(sale)),
            SellingState_e.Sold => (COLLECT, () => Reckon(new(sale))),
            SellingState_e.Timeout or SellingState_e.Cancelled when sale.Sold_money > 0 => (COLLECT, () => Reckon(new(sale))),
            SellingState_e.Timeout or SellingState_e.Cancelled => (TAKE_BACK, () => AuctionActions.Collect(sale)),
            _ => default,
        };
    }

    static void Reckon(AuctionMsgBoxUI_History.AuctionMsgBoxUI_HistoryParam param) =>
        UIManager.Instance?.Open<AuctionMsgBoxUI_History, AuctionMsgBoxUI_History.AuctionMsgBoxUI_HistoryParam>(eUI_TYPE.AuctionPopupHistoryMoney, param);

    [Bound]
    void OnDo() => m_do?.Invoke();
}
