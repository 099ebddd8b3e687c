using Ardo.Data;
using Ardo.Ui;
using Ardo.Wire;
using money_meta;

namespace Ardo.Commerce;

/// <summary>A gacha draw or product in the vehicle window. Some draws are free at certain times, and missing tickets can be paid in another currency.</summary>
public sealed partial class VehiclePurchaseButtonItem : PurchaseButtonItem
{
    const int FREE_IN = 900973500, SOLD_OUT = 54083, NO_MORE = 900980576;

    static readonly Color s_affordable = new(0.984f, 0.996f, 0.678f), s_tooDear = new(0.729f, 0.729f, 0.729f);

    public Button m_btnFreeGacha = null!;
    public Label m_lbFreeTime = null!;

    /// <summary>The text beside the price.</summary>
    public Label m_lbPriceName = null!;

    public Label m_lbName = null!, m_lbDescription = null!;
    public TextureWidget m_texIcon = null!;

    /// <summary>Opens a window with the draw's chances.</summary>
    public Button m_btnShowDetail = null!;

    bool m_bCanDrawByMoney;
    long m_lFreeTime;
    float m_fTick;

    public override void Set(int nProductId)
    {
        base.Set(nProductId);
        m_objPrice.Active = false;
        if (ProductView.Of(nProductId) is not { Row: var row } view)
        {
            Debug.Log($"###### storeProductData is Null : {nProductId}");
            return;
        }
        (m_lbName.Text, m_lbDescription.Text, m_texIcon.mainTexture) = (view.Name, view.Description, view.Picture(""));
        m_bCanDrawByMoney = TicketSubstitutes.MayBePaid(row);
        bool some = view.Product.Limit != 0;
        SetButton(row.Price1_type, row.Price1_value,
            !some ? LocalizeText.Translation(NO_MORE) : m_bCanDrawByMoney ? "" : GameDataFunc.GetShortagePriceMsg(row.Price1_type, row.Price1_value));
        m_lbPriceName.Text = some ? "" : LocalizeText.Translation(SOLD_OUT);
        SetFreeGacha(row.Meta_id);
    }

    /// <summary>Shows whether the draw is free. Resets everything first, because the button may have shown another product with a free draw.</summary>
    public override void SetFreeGacha(int nStoreProductMetaId)
    {
        SetActiveFreeButton(bFree: false);
        m_lFreeTime = StoreManager.Instance.GetFreeGachaInfo(nStoreProductMetaId)?.Free_buy_time ?? 0;
        m_fTick = 0;
        m_lbFreeTime.Text = "";
        ShowFreeTime();
    }

    public void Reset() => m_btnBuy.isEnabled = false;

    protected override void OnCreated()
    {
        base.OnCreated();
        m_btnShowDetail.Clicked.Add(() => StoreManager.Instance.PurchaseProduct(productID));
    }

    protected override void Update()
    {
        if (m_lFreeTime != 0 && (m_fTick -= Clock.RealDelta) <= 0) ShowFreeTime();
    }

    [Bound]
    protected override void OnPurchase()
    {
        if (!m_bCanDrawByMoney || isFree) base.OnPurchase();
        else if (ProductView.Of(productID) is { Row: var row } view)
        {
            // Calculated again, because the player's currencies may have changed since the price was shown.
            StoreManager.GetVehiclePurchaseState(row, out VEHICLE_PURCHASE_STATE state, out int missing);
            StoreManager.PurchaseVehicle(state, row.Price1_type, row.Exchange_type, missing, productID, view.Product.Price, bReSummon: false);
        }
    }

    void SetButton(money_type_e eType, int nPrice, string why)
    {
        bool bEnough = why.Length == 0;
        m_btnBuy.DisabledReason = why;
        m_sprPrice.SpriteName = bEnough ? GameDataFunc.GetMoneyImgName(eType) : GameDataFunc.GetMoneyDisableTextureName(eType);
        m_lPrice.Text = UiFormat.Number(nPrice);
        m_lPrice.Lead(m_sprPrice.Node);
        m_lPrice.Color = m_lbPriceName.Color = bEnough ? s_affordable : s_tooDear;
    }

    void SetActiveFreeButton(bool bFree)
    {
        isFree = m_btnFreeGacha.Active = bFree;
        m_btnBuy.Active = !bFree;
    }

    /// <summary>Shows the time until the next free draw; updated each second.</summary>
    void ShowFreeTime()
    {
        if (m_lFreeTime == 0) return;
        m_fTick = 1;
        TimeSpan left = TimeSpan.FromTicks(Math.Max(0, m_lFreeTime - TimeManager.ServerTicks));
        m_lbFreeTime.Text = left > TimeSpan.Zero ? LocalizeText.Translation(FREE_IN, UiFormat.LongClock(left)) : "";
        if (left > TimeSpan.Zero) return;
        m_lFreeTime = 0;
        SetActiveFreeButton(bFree: true);
    }
}
