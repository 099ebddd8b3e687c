using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using Ardo.Wire;
using money_meta;
using storeproduct_meta;

namespace Ardo.Commerce;

/// <summary>The purchase window that all shops use: asks how many of a product to buy.</summary>
public sealed class StoreMsgBoxUI : UIBase2D, IUIParam<StoreMsgBoxUI.Param>
{
    const int BUY = 82010, BUY_SO_MANY = 82011, OF_SO_MANY = 82012, REAL_MONEY = 82013, NOT_HERE = 82021, HOW_MANY = 72106,
        SHORT_OF_THINGS = 82015, NO_MORE = 900980576;

    /// <summary>Maximum amount per purchase, because the protocol sends the amount as a 16-bit number.</summary>
    const int MOST = short.MaxValue;

    public Sprite m_spFrame = null!;
    public TextureWidget m_texIcon = null!;
    public Label m_lbCount = null!, m_lbName = null!, m_lbDescription = null!;

    /// <summary>Lists the possible results of a gacha draw.</summary>
    public Node m_objChances = null!;

    public Label m_lbChances = null!;
    public ScrollView m_scrollChances = null!;

    /// <summary>Shown for products of which the player can buy several at once.</summary>
    public SetCountUI m_count = null!;

    public Label m_lbAmount = null!, m_lbMost = null!;

    /// <summary>Shown for all prices except real money.</summary>
    public Node m_objPrice = null!;

    public PriceAsset m_price = null!, m_left = null!;
    public Label m_lbInAppPrice = null!, m_lbConfirm = null!;

    public Button m_btnConfirm = null!;

    Param? m_param;

    public override eUI_TYPE GetUIType() => eUI_TYPE.StoreMsgBox;

    public override void Initialize()
    {
        On(m_count.Changed, ShowAmount);
        On<Message.MenuRefreshAsset>(OnRefresh);
        On<Message.MenuRefreshAssetItem>(OnRefresh);
        // A new product list may contain another price, so the displayed price is updated.
        On<Message.StoreUpdateList>(OnRefresh);
    }

    public void Set(Param param)
    {
        m_param = param;
        if (ProductView.Of(param.ProductId) is not { } view)
        {
            SelfClose();
            return;
        }
        m_spFrame.SpriteName = GameDataFunc.GetItemSlotBGSpriteName(view.Grade);
        m_texIcon.mainTexture = view.Picture("_short");
        m_lbCount.Text = view.ItemCount > 1 ? UiFormat.Number(view.ItemCount) : "";
        (m_lbName.Text, m_lbName.Color) = (view.Name, GameDataFunc.GetItemGradeColor(view.Grade));
        m_lbDescription.Text = StoreItemInfo.Shorten(IsShut(view) ? LocalizeText.Translation(REAL_MONEY) : view.Description);
        ShowChances(view.Row);
        // Gacha draws can't be confirmed with the enter key.
        m_btnConfirm.Enter = !view.Row.Gacha;
        (m_objPrice.Active, m_lbInAppPrice.Active) = (!view.IsInApp, view.IsInApp);
        m_lbInAppPrice.Text = view.InAppText;
        m_count.Node.Active = !view.IsInApp && view.Row.Countable && view.Row.Buy_limit_owner_type != BuyLimitOwnerType_e.account;
        m_count.Initialzie(MostOf(view));
    }

    public override eBACK_TYPE Back()
    {
        OnCancel();
        return eBACK_TYPE.TRUE;
    }

    protected override void OnRefresh()
    {
        if (View is { } view) m_count.SetMaxCount(MostOf(view));
    }

    ProductView? View => m_param is { } param ? ProductView.Of(param.ProductId) : null;

    static bool IsShut(ProductView view) => view.IsInApp && !StoreManager.AcceptsRealMoney;

    /// <summary>Shows the amount, which is 0 until the player has typed one, and its price.</summary>
    void ShowAmount()
    {
        if (View is not { } view) return;
        int amount = m_count.GetNowCount();
        long price = Cost(view), left = view.Held - price;
        (m_lbAmount.Text, m_lbMost.Text) = (UiFormat.Number(amount), LocalizeText.Translation(OF_SO_MANY, UiFormat.Number(MostOf(view))));
        ShowPrice(m_price, view, price);
        ShowPrice(m_left, view, Math.Max(0, left));
        m_price.SetCountColor(left < 0 ? ConfigData.UIColor.STAT_DOWN_COLOR : Color.White);
        m_btnConfirm.DisabledReason = IsShut(view) ? LocalizeText.Translation(REAL_MONEY) : view.Product.Limit == 0 ? LocalizeText.Translation(NO_MORE)
            : amount == 0 ? LocalizeText.Translation(HOW_MANY) : "";
        m_lbConfirm.Text = IsShut(view) ? LocalizeText.Translation(NOT_HERE)
            : m_count.Node.Active ? LocalizeText.Translation(BUY_SO_MANY, UiFormat.Number(amount)) : LocalizeText.Translation(BUY);
    }

    /// <summary>Returns how many of the product the player may buy and can pay for, but at least 1.</summary>
    int MostOf(ProductView view)
    {
        if (!m_count.Node.Active) return 1;
        long most = view.Product.Limit < 0 ? MOST : Math.Min(MOST, view.Product.Limit);
        return (int)Math.Max(1, view.Product.Price > 0 ? Math.Min(most, view.Held / view.Product.Price) : most);
    }

    static void ShowPrice(PriceAsset shown, ProductView view, long amount)
    {
        if (view.Row.Price1_type != money_type_e.item) shown.SetType(view.Row.Price1_type);
        else if (MetaTable.Instance.Get<item_meta.item_data>(view.Row.Price_item_meta_id) is { } thing) shown.Set(thing, 0);
        shown.SetCount(UiFormat.Number(amount));
    }

    long Cost(ProductView view) => view.IsFree ? 0 : (long)view.Product.Price * m_count.GetNowCount();

    void ShowChances(storeproduct_data row)
    {
        m_objChances.Active = row.Gacha;
        if (!row.Gacha) return;
        m_lbChances.Text = string.Join('\n', BoxContents.Of(row.Reward_meta_id).Distinct());
        m_scrollChances.ResetPosition();
    }

    /// <summary>Returns whether the player can pay. If not, a message tells him what is missing.</summary>
    static bool CanPay(ProductView view, long cost)
    {
        long missing = cost - view.Held;
        if (missing <= 0) return true;
        string text = view.Row.Price1_type == money_type_e.item ? "" : GameDataFunc.GetShortagePriceMsg(view.Row.Price1_type, cost);
        InGameNoticeUI.ShowFeedbackMessage(text != "" ? text
            : LocalizeText.Translation(SHORT_OF_THINGS, UiFormat.Number(missing),
                GameDataFunc.GetMoneyLocalizeName(view.Row.Price1_type, view.Row.Price_item_meta_id)));
        return false;
    }

    [Bound]
    void OnConfirm()
    {
        if (View is not { } view) return;
        if (view.Product.storePrice is { } price) StoreManager.Instance.RequestInAppPurchase(price.pid, view.Row.Name, view.Row.Meta_id);
        else if (view is { IsFree: false, Row: var row } && TicketSubstitutes.MayBePaid(row) && m_count.GetNowCount() == 1 && view.Held < Cost(view))
        {
            // Missing tickets can be paid in another currency.
            StoreManager.GetVehiclePurchaseState(row, out VehiclePurchaseButtonItem.VEHICLE_PURCHASE_STATE state, out int missing);
            StoreManager.PurchaseVehicle(state, row.Price1_type, row.Exchange_type, missing, view.Product.InstantId, view.Product.Price, bReSummon: false);
        }
        else if (!CanPay(view, Cost(view))) return;
        else StoreManager.Buy(view.Product.InstantId, view.Product.Price, m_count.GetNowCount());
        SelfClose();
        m_param?.OnConfirm?.Invoke();
    }

    [Bound]
    void OnCancel()
    {
        SelfClose();
    }

    [Bound]
    void OnKeyPad()
    {
        // A click right after the window has opened was meant for a product in the shop.
        if (UIManager.Instance?.IsRead == true) m_count.ToggleKeyPad(new(390, 0, 0));
    }

    /// <param name="ProductId">Instance id of the product in the loaded list.</param>
    public sealed record Param(int ProductId, Action? OnConfirm);
}
