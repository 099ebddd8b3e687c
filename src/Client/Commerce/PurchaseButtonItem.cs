using Ardo.Data;
using Ardo.Platform;
using Ardo.Ui;

namespace Ardo.Commerce;

/// <summary>A button that shows the price of a product. A click buys the product, or calls the window's own handler.</summary>
public class PurchaseButtonItem : Component
{
    const int SOLD_OUT = 54083, NOT_SOLD = 54084, ALL_SOLD = 900980576, NOT_HERE = 57218;

    public UIButtonMultiWidget m_btnBuy = null!;
    public Sprite m_sprPrice = null!;
    public Label m_lPrice = null!, m_lbDisableText = null!;
    public Sprite m_sprDisable = null!;

    /// <summary>The price in grey, shown when the player can't pay it.</summary>
    public Node m_objPrice = null!;

    public Label m_lbPrice = null!;

    PressDebounce m_press;

    protected int productID { get; private set; }

    protected bool bCheckCost { get; private set; }

    /// <summary>Whether the product is a gacha draw that is free now.</summary>
    protected bool isFree { get; set; }

    protected Action<int>? onClickEvent { get; private set; }

    /// <param name="callback">Gets the product's id at a click; if null, a click buys the product.</param>
    public void Initialize(Action<int>? callback)
    {
        onClickEvent = callback;
        m_btnBuy.isEnabled = false;
    }

    /// <summary>Shows the product's price.</summary>
    public virtual void Set(int nProductId)
    {
        if (ProductView.Of(nProductId) is not { Row: var row }) return;
        (productID, bCheckCost) = (nProductId, StoreManager.CheckCost(nProductId));
        m_sprPrice.Active = m_lPrice.Active = true;
        m_sprPrice.SpriteName = m_sprDisable.SpriteName = GameDataFunc.GetMoneyImgName(row.Price1_type);
        m_lPrice.Text = m_lbPrice.Text = UiFormat.Number(row.Price1_value);
        m_lPrice.Lead(m_sprPrice.Node);
        m_lbPrice.Lead(m_sprDisable.Node);
        m_btnBuy.isEnabled = bCheckCost;
        m_objPrice.Active = !bCheckCost;
        m_lbDisableText.Active = false;
        if (!bCheckCost) m_btnBuy.SetLocalString(GameDataFunc.GetShortagePriceMsg(row.Price1_type, row.Price1_value));
    }

    /// <summary>Shows the price, or why the product isn't for sale. An id of -1 stands for no product.</summary>
    public void Set(bool bSoldOut, int nProductId)
    {
        m_objPrice.Active = false;
        m_lbDisableText.Active = true;
        if (bSoldOut) Close(SOLD_OUT, ALL_SOLD);
        else if (nProductId == -1) Close(NOT_SOLD, NOT_HERE);
        else Set(nProductId);
    }

    public void HideAllButttons() => m_btnBuy.Active = false;

    /// <summary>Shows whether a gacha draw is free. The base class does nothing, because only vehicles have free draws.</summary>
    public virtual void SetFreeGacha(int nStoreProductMetaId)
    {
    }

    /// <summary>Buys one unit of the product without asking for confirmation.</summary>
    protected virtual void OnPurchase()
    {
        if (DataManager.Instance.Access<Store>().GetProduct(productID) is not { IsValid: true } product) return;
        StoreManager.Buy(productID, product.Price);
        if (isFree) ServiceManager.Instance.GetServiceProvider().GetAnalytics().SendEvent(eEventTrackerType.Tapjoy, "02_Mount Shop free purchased");
    }

    protected override void OnDestroyed() => onClickEvent = null;

    [Bound]
    void OnPurchaseMsgBox()
    {
        if (onClickEvent is { } owner) owner(productID);
        else if (m_press.Take()) OnPurchase();
    }

    void Close(int text, int pressed)
    {
        m_btnBuy.isEnabled = m_sprPrice.Active = m_lPrice.Active = false;
        m_lbDisableText.Text = LocalizeText.Translation(text);
        m_btnBuy.SetLocalKey(pressed);
    }
}
