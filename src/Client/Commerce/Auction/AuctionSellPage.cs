using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using ardo_msg;
using money_meta;
using reinforce_meta;
using result_code;
using transcend_meta;

namespace Ardo.Commerce;

/// <summary>The page for selling an item or currency. It also shows the prices of similar offers.</summary>
public sealed class AuctionSellPage : Component
{
    const int SELL = 82440, SELL_THIS = 82441, ON_OFFER = 82442, TOO_CHEAP = 82443, TOO_DEAR = 82444, PER_ONE = 82445, PER_100 = 82446, NO_PLACE = 2655,
        AT_ONCE = 82447, MOST = 1_000_000_000;
    const int LEAST_MONEY = 82490, MOST_MONEY = 82491, SO_MUCH = 82492, NOT_IN_TOWN = 82493, TOO_SMALL = 82494, NOTHING = 82495, IN_HUNDREDS = 82498;

    /// <summary>Tabs: items, gold, trade diamonds.</summary>
    public UIToggleGroup m_tgKind = null!;

    public SlotList m_bag = null!;
    public Node m_objBag = null!, m_objForm = null!, m_objHint = null!;
    public ItemSlotUI m_slot = null!;

    /// <summary>Icons of the currency on offer.</summary>
    public List<Sprite> m_listMoney = [];

    public SetCountUI m_amount = null!, m_price = null!;
    public Label m_lbName = null!, m_lbKind = null!, m_lbAmount = null!, m_lbPrice = null!, m_lbEach = null!, m_lbOnSale = null!;
    public PriceAsset m_lowest = null!, m_highest = null!, m_total = null!, m_fee = null!, m_net = null!;
    public Button m_btnLook = null!, m_btnSell = null!;

    long m_lItem;
    int m_nKind;
    Prices m_prices;
    Message.AuctionMoneyPrice? m_moneyPrices;

    static int Level => DataManager.Instance.Player?.Level ?? 1;

    bool IsMoney => m_tgKind.SelectedIndex > 0;

    money_type_e Money => m_tgKind.SelectedIndex == 2 ? money_type_e.auction_diamond : money_type_e.gold;

    money_type_e PaidIn => IsMoney && Money == money_type_e.auction_diamond ? money_type_e.gold : money_type_e.auction_diamond;

    int Step => IsMoney ? AuctionRules.MONEY_STEP : 1;

    long Held => IsMoney ? GameDataFunc.GetMoneyValue(Money) / Step * Step : ItemManager.GetElement(m_lItem, out Item.Element item) ? item.Count : 0;

    int MostAmount => (int)Math.Min(MOST, Held);

    int Amount => m_amount.GetNowCount();

    /// <summary>The price of one item or of 100 units of currency; 0 if none has been suggested or chosen yet.</summary>
    int Price => m_price.GetNowCount();

    int Total => (int)Math.Min(int.MaxValue, IsMoney ? AuctionRules.PriceOf(Amount, Price) : (long)Amount * Price);

    public void Open()
    {
        m_bag.IsSteady = false;
        m_bag.Fill();
        m_bag.IsSteady = true;
        NetworkManager.Instance?.cq_auction_money_price();
        ShowKind();
    }

    /// <summary>Selects an item of the inventory to sell.</summary>
    public void Choose(long id)
    {
        if (!ItemManager.GetElement(id, out Item.Element item) || !AuctionCandidates.CanRegister(item)) return;
        if (IsMoney) m_tgKind.Check(0, bUseEvent: false);
        m_nKind = 0;
        m_prices = default;
        NetworkManager.Instance?.cq_auction_item_price(item.MetaId);
        Begin(id);
    }

    public void ShowPrices(Message.AuctionItemPrice prices)
    {
        if (IsMoney || !ItemManager.GetElement(m_lItem, out Item.Element item) || item.MetaId != prices.ItemMetaId) return;
        m_prices = new(prices.ItemCount, prices.MinPrice, prices.MaxPrice);
        // Suggests the lowest price on offer, but not more than NPC traders pay. If nobody else sells the item, the suggestion is based on the item's NPC
        // price. There is no suggestion for enhanced items, as their prices differ too much.
        if (Price == 0 && !m_price.IsTyped && !ItemEnhancements.IsEnhanced(item))
        {
            int usual = prices.MinPrice > 0 ? prices.MinPrice : item.Meta.Sell_price / 5;
            m_price.SetCount(Wire.AuctionPrices.MostFor(item.Meta, 1, Level) is > 0 and var most ? Math.Min(usual, most) : usual);
        }
        Refresh();
    }

    public void ShowPrices(Message.AuctionMoneyPrice prices)
    {
        m_moneyPrices = prices;
        if (IsMoney) ShowKind();
    }

    /// <summary>Clears the page after an offer was accepted.</summary>
    public void OnSold()
    {
        if (!Node.ActiveInTree) return;
        NetworkManager.Instance?.cq_auction_money_price();
        m_bag.Refresh();
        Begin(0);
    }

    /// <summary>Updates the maxima, or ends the offer if the item has been sold or used up elsewhere.</summary>
    public void Refresh()
    {
        if (!Node.ActiveInTree) return;
        if (m_lItem != 0 && !ItemManager.GetElement(m_lItem, out _))
        {
            Begin(0);
            return;
        }
        m_amount.SetMaxCount(MostAmount);
        m_price.SetMaxCount(MostPrice);
    }

    /// <summary>Shows the offer. The button is disabled while the amount can't be offered, since the player may still be typing.</summary>
    void ShowOffer()
    {
        int total = Total, net = AuctionRules.Net(total, IsMoney);
        m_lbAmount.Text = UiFormat.Number(Amount);
        m_lbPrice.Text = UiFormat.Number(Price);
        m_lbEach.Text = LocalizeText.Translation(IsMoney ? PER_100 : PER_ONE);
        m_lbOnSale.Text = UiFormat.Number(Math.Max(0, m_prices.Count));
        m_lowest.Set(PaidIn, UiFormat.Number(m_prices.Least));
        m_highest.Set(PaidIn, UiFormat.Number(m_prices.Most));
        m_total.Set(PaidIn, UiFormat.Number(total));
        m_fee.Set(PaidIn, UiFormat.Number(total - net));
        m_net.Set(PaidIn, UiFormat.Number(net));
        m_btnSell.DisabledReason = AuctionRules.AccessProblem is { Length: > 0 } tooNew ? tooNew
            : Amount == 0 || total <= 0 ? LocalizeText.Translation(NOTHING)
            : Amount % Step != 0 ? LocalizeText.Translation(IN_HUNDREDS)
            : IsTooSmall ? LocalizeText.Translation(TOO_SMALL) : "";
    }

    protected override void OnCreated()
    {
        m_amount.Changed.Add(ShowOffer);
        m_price.Changed.Add(ShowOffer);
        m_bag.Filter = AuctionCandidates.CanRegister;
        m_bag.MarkSlot = (cell, item) => cell.m_slot.SetSelect(item.DbId == m_lItem);
        m_bag.Pressed.Add(item => Choose(item.DbId));
        m_tgKind.SetEvent((kind, on) =>
        {
            // This event also fires for the initially selected tab, where nothing has to change.
            if (!on || kind == m_nKind) return;
            m_nKind = kind;
            UIManager.Instance?.Close(eUI_TYPE.KeyPad);
            Begin(0);
        });
        m_slot.m_tooltip?.Enabled = false;
    }

    /// <summary>Begins an offer that has no price yet.</summary>
    /// <param name="item">Id of the item on offer; 0 for currency, or if the player has to choose an item first.</param>
    void Begin(long item)
    {
        m_lItem = item;
        m_amount.Step = Step;
        m_amount.Initialzie(MostAmount);
        m_price.Initialzie(0);
        m_price.SetMaxCount(MostPrice);
        ShowKind();
    }

    void ShowKind()
    {
        m_objBag.Active = !IsMoney;
        foreach (Sprite sign in m_listMoney) sign.Active = IsMoney;
        m_slot.Node.Active = m_btnLook.Active = !IsMoney;
        Item.Element item = default;
        bool any = IsMoney || (m_lItem != 0 && ItemManager.GetElement(m_lItem, out item));
        (m_objForm.Active, m_objHint.Active) = (any, !any);
        m_bag.RefreshMarks();
        if (!any) return;
        if (IsMoney) ShowMoney();
        else
        {
            m_slot.Set(item);
            (m_lbName.Text, m_lbName.Color) = (ItemTexts.FullNameOf(item), GameDataFunc.GetItemGradeColor(item.Meta.Grade));
            m_lbKind.Text = ItemTexts.KindOf(item.Meta);
        }
        Refresh();
    }

    void ShowMoney()
    {
        foreach (Sprite sign in m_listMoney) sign.SpriteName = GameDataFunc.GetMoneyImgName(Money);
        (m_lbName.Text, m_lbName.Color) = (GameDataFunc.GetMoneyLocalizeName(Money, 0), Color.White);
        m_lbKind.Text = LocalizeText.Translation(AT_ONCE);
        bool gold = Money == money_type_e.gold;
        if (m_moneyPrices is { } prices)
            m_prices = gold ? new(Known(prices.GoldCount), prices.GoldMinPrice, prices.GoldMaxPrice)
                : new(Known(prices.DiamondCount), prices.DiamondMinPrice, prices.DiamondMaxPrice);
        // A suggested price must not replace what the player is typing, because his next digits would be appended to it.
        if (Price == 0 && !m_price.IsTyped) m_price.SetCount(m_prices.Least > 0 ? m_prices.Least : gold ? 5 : 2000);
        if (Amount == 0 && !m_amount.IsTyped) m_amount.SetCount(Step);

        // A negative amount and long.MaxValue mean that the server doesn't know the amount.
        static long Known(long amount) => amount is < 0 or long.MaxValue ? 0 : amount;
    }

    int MostPrice =>
        !IsMoney && ItemManager.GetElement(m_lItem, out Item.Element item)
            && Wire.AuctionPrices.MaximumOf(item.Meta, MetaTable.Instance.Get<transcend_data>(item.Transcend),
                MetaTable.Instance.Get<reinforce_data>(item.Meta.Reinforce_meta_id), item.ReinforceLevel) is > 0 and var most ? most : MOST;

    [Bound]
    void OnAmountPad() => m_amount.ToggleKeyPad(new(-200, 0, 0), auctionMoney: IsMoney);

    [Bound]
    void OnPricePad() => m_price.ToggleKeyPad(new(-200, 0, 0), auctionPrice: true);

    /// <summary>Shows the details of the selected item and the prices on offer.</summary>
    [Bound]
    void OnLook() => AuctionDetailInfo.Show(new(m_lItem, bDetail: true, 0));

    [Bound]
    void OnSell()
    {
        Auction model = DataManager.Instance.Access<Auction>();
        if (IsMoney ? model.IsSellingMoneyMaxCount : model.IsSellingItemMaxCount)
        {
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NO_PLACE));
            return;
        }
        UIManager.Instance?.Close(eUI_TYPE.KeyPad);
        AuctionMsgBoxUI_Check.Ask(new(LocalizeText.Translation(SELL),
            LocalizeText.Translation(SELL_THIS, UiFormat.Number(Amount), m_lbName.Text) + NpcPriceWarning(), PaidIn, Total, Registering()));
    }

    /// <summary>Whether the item is worth less than one diamond, the lowest possible price. Such items can only be sold to NPC shops.</summary>
    bool IsTooSmall => !IsMoney && ItemManager.GetElement(m_lItem, out Item.Element item) && item.Meta.Sell_price > 0
        && Wire.AuctionPrices.MostFor(item.Meta, 1) == 0;

    /// <summary>
    /// Returns a warning if the price is higher than NPC traders pay; empty otherwise. Without the warning, the player might wait in vain for a buyer.
    /// </summary>
    string NpcPriceWarning() =>
        IsMoney || !ItemManager.GetElement(m_lItem, out Item.Element item)
            || Wire.AuctionPrices.MostFor(item.Meta, Amount, Level) is var most && Total <= most
            ? "" : "\n" + LocalizeText.Translation(NOT_IN_TOWN, UiFormat.Number(most));

    /// <summary>
    /// Returns the messages for a price that the server refuses as too low or too high. Currency has fixed limits; the limits for items depend on the average
    /// price.
    /// </summary>
    (string TooCheap, string TooDear) Bounds()
    {
        ConfigManager.Config config = ConfigManager.Instance.config;
        if (IsMoney)
        {
            (int lowest, int highest) = Money == money_type_e.gold ? (config.auction_100gold_diamond_min, config.auction_100gold_diamond_max)
                : (1, config.auction_100diamond_gold_max);
            return (LocalizeText.Translation(LEAST_MONEY, lowest), LocalizeText.Translation(MOST_MONEY, UiFormat.Number(highest)));
        }
        bool plain = ItemManager.GetElement(m_lItem, out Item.Element item) && !ItemEnhancements.IsEnhanced(item);
        return (LocalizeText.Translation(TOO_CHEAP, (int)(config.auction_price_threshold_min_percent * 100)),
            plain ? LocalizeText.Translation(TOO_DEAR, (int)(config.auction_price_threshold_max_percent * 100)) : LocalizeText.Translation(SO_MUCH));
    }

    /// <summary>
    /// Returns an action that sends the present offer after the player's confirmation. The values are copied now, since they may change before he confirms.
    /// </summary>
    Action Registering()
    {
        (long item, int count, int gold, int diamonds) = !IsMoney ? (m_lItem, Amount, 0, 0)
            : Money == money_type_e.gold ? (0, 0, Amount, 0) : (0L, 0, 0, Amount);
        (int total, (string cheap, string dear)) = (Total, Bounds());
        return () =>
        {
            if (AuctionMessageManager.Instance is { } notices)
            {
                notices.Add(LocalizeText.Translation(ON_OFFER), Id_e.sa_auction_sell);
                notices.Add(cheap, Id_e.sa_auction_sell, error: ResultCode_e.AUCTION_PRICE_MIN);
                notices.Add(dear, Id_e.sa_auction_sell, error: ResultCode_e.AUCTION_PRICE_MAX);
            }
            NetworkManager.Instance?.cq_auction_sell(item, count, total, gold, diamonds);
        };
    }

    readonly record struct Prices(long Count, int Least, int Most);
}
