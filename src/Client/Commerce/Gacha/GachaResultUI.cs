/*
 * Leads the window through the stages of a draw. Set calls Prepare, which resets the buttons and
 * fills the hidden cards, and then starts coProgress, which plays the effect and lets the cards
 * open. OnSkipProgress jumps to the cards at once. When the message about opened cards reports the
 * end, OnOpenCard shows the closing buttons. Opened boxes also go through Prepare, but never start
 * the coroutine. All stages rely on m_isOnce, which selects the view for one card or for several.
 */
using Ardo.Assets;
using Ardo.Data;
using Ardo.Ui;
using Ardo.Wire;
using ardo_define;
using money_meta;
using store_meta;

namespace Ardo.Commerce;

/// <summary>Shows the result of a gacha draw: an introduction, then the cards, then a button for another draw.</summary>
public sealed partial class GachaResultUI : UIBase2D, IUIParam<GachaResultUI.Param>
{
    const int BAG_IS_FULL = 22548, NO_MORE = 900980576, TOO_DEAR = 1009;

    /// <summary>Seconds until the introduction can be skipped.</summary>
    const float SKIP_AFTER = 0.3f;

    /// <summary>Shown during the introduction.</summary>
    public Node m_objProgress = null!;

    /// <summary>Shown with the cards.</summary>
    public Node m_objInfo = null!;

    public GachaResultOnceView m_OnceView = null!;
    public GachaResultMultiView m_MultiView = null!;
    public Button m_btnOneMore = null!;

    /// <summary>Opens another box, which is free.</summary>
    public Button m_btnOneMore_noCost = null!;

    public Button m_btnConfirm = null!;

    /// <summary>The confirm button in the middle, used when there is no other button.</summary>
    public Button m_btnConfirm_center = null!;

    public Sprite m_spCostIcon = null!;
    public Label m_lbCostValue = null!;
    public Button m_btnSkip = null!;
    public Button m_btnNext = null!;

    int m_nProductId, m_nVehicleShortValue;
    bool m_isOnce, m_isGuild;
    Node? m_objEffect;
    VehiclePurchaseButtonItem.VEHICLE_PURCHASE_STATE m_eVehicleState;

    GachaResultView Shown => m_isOnce ? m_OnceView : m_MultiView;

    public override eUI_TYPE GetUIType() => eUI_TYPE.GachaResult;

    public override void Initialize()
    {
        On<Message.StoreOpenGachaCard>(message => OnOpenCard(message.bFinished));
        On<Message.InventoryFull>(() => m_btnOneMore.DisabledReason = m_btnOneMore_noCost.DisabledReason = LocalizeText.Translation(BAG_IS_FULL));
        m_btnNext.Active = m_btnOneMore_noCost.Active = false;
        m_MultiView.Initialize();
    }

    /// <summary>
    /// The effect is created once and reused for further draws, so it is destroyed only with the
    /// window. Clearing the action releases what its caller captured.
    /// </summary>
    public override void Destroy()
    {
        m_objEffect.Live()?.Destroy();
        UIManager.Instance?.Refresh(eUI_TYPE.Vehicle);
        m_oneMoreAction = null;
    }

    /// <summary>The back key first shows all results, and closes the window only then.</summary>
    public override eBACK_TYPE Back()
    {
        // A visible confirm button means that nothing is left to show. With 25 box results, two
        // presses turn to the second and third page, and the third press closes. During a draw's
        // introduction the key does nothing.
        if (m_btnConfirm.Active || m_btnConfirm_center.Active) return base.Back();
        if (m_listRandomResult.Count > 0) OnNext();
        return eBACK_TYPE.FALSE;
    }

    /// <summary>Shows the result of a draw in a shop.</summary>
    public void Set(Param param)
    {
        Prepare(param);
        // Must follow Prepare, whose StopRoutines would end this coroutine again.
        StartRoutine(coProgress());
    }

    void Prepare(Param param)
    {
        // An introduction still running from the previous draw would otherwise reveal the new
        // cards too early.
        StopRoutines();
        m_nProductId = param.nProductId;
        m_listRandomResult = [];
        m_btnNext.Active = m_btnOneMore_noCost.Active = m_objProgress.Active = m_objInfo.Active = false;
        SetProduct(param.nProductId, param.bFree);
        m_isOnce = param.Items.Count < 2;
        // The multi view is for two or more items. An empty list, which boxes pass, resets the
        // single card with id 0; SetResult fills the cards afterwards.
        if (!m_isOnce) m_MultiView.Set(param.Items);
        else if (param.Items is [var item]) m_OnceView.Set(item.Item_meta_id, item.Item_count, item.Item_piece_count);
        else m_OnceView.Set(0, 0, 0);
        (m_OnceView.Node.Active, m_MultiView.Node.Active) = (m_isOnce, !m_isOnce);
        m_btnOneMore.Active = m_btnConfirm.Active = m_btnConfirm_center.Active = false;
        m_btnSkip.Active = true;
    }

    /// <summary>
    /// Shows the price of another draw. The player must have twice the price, because the last draw hasn't been deducted from his balance yet, unless it was
    /// free.
    /// </summary>
    public void SetProduct(int nProductId, bool bFree)
    {
        if (ProductView.Of(nProductId) is not { Row: var row } view)
        {
            m_btnOneMore.isEnabled = false;
            return;
        }
        m_isGuild = MetaTable.Instance.Get<store_data>(row.Store_meta_id)?.Type == store_category_e.guild_metertial;
        bool exchange = TicketSubstitutes.MayBePaid(row);
        // At a price of 300, a balance of 599 is too little after a paid draw, while 300 is enough
        // after a free one. The cast makes the doubling run in 64 bits, so that a high price can't
        // overflow. Products that accept substitutes skip both the limit and the balance.
        bool canOneMore = exchange || (view.Product.Limit != 0 && view.Held >= (long)row.Price1_value * (bFree ? 1 : 2));
        if (exchange) StoreManager.GetVehiclePurchaseState(row, out m_eVehicleState, out m_nVehicleShortValue);
        // Being sold out is named before a lack of money, since more money wouldn't help then.
        m_btnOneMore.DisabledReason = canOneMore ? "" : LocalizeText.Translation(view.Product.Limit == 0 ? NO_MORE : TOO_DEAR);
        m_spCostIcon.SpriteName = canOneMore ? GameDataFunc.GetMoneyImgName(row.Price1_type) : GameDataFunc.GetMoneyDisableTextureName(row.Price1_type);
        m_lbCostValue.Text = UiFormat.Number(row.Price1_value);
        // Later calls keep the effect that exists already; coProgress and OnSkipProgress only
        // switch it on and off.
        if (m_objEffect is not null || string.IsNullOrEmpty(row.Buy_effect)) return;
        m_objEffect = RuntimeObjectManager.Instance?.New<Node>(ConfigData.BundleRootPath + row.Buy_effect, Vector3.Zero,
            Quaternion.Identity, eOBJECT_TYPE.Effect);
        m_objEffect?.SetParent(Node, keepWorld: false);
    }

    /// <summary>Plays the product's introduction, if it has one.</summary>
    IEnumerator coProgress()
    {
        m_objProgress.Active = true;
        m_objEffect?.Active = true;
        if (m_objEffect?.Get<UICutAni>() is { } scene)
        {
            m_btnSkip.isEnabled = false;
            yield return Wait.Seconds(SKIP_AFTER);
            m_btnSkip.isEnabled = true;
            // The two waits add up to the scene's length: 2 seconds are split into 0.3 and 1.7.
            // For a scene shorter than 0.3 seconds, the second wait is 0 instead of negative.
            yield return Wait.Seconds(Math.Max(0, scene.GetLength() - SKIP_AFTER));
            m_objEffect.Active = false;
        }
        m_objInfo.Active = true;
        m_objProgress.Active = false;
        Shown.AutoPlayOpen();
    }

    [Bound]
    void OnSkipProgress()
    {
        if (!m_btnSkip.isEnabled) return;
        // Stops coProgress first, or it would later call AutoPlayOpen on cards that are already
        // open.
        StopRoutines();
        m_objEffect?.Active = false;
        m_objInfo.Active = true;
        m_objProgress.Active = false;
        Shown.SkipOpen();
    }

    void OnOpenCard(bool bFinished)
    {
        if (!bFinished) return;
        m_btnSkip.Active = false;
        // Reads the limit again, because this draw may have used up the last one. Guild products
        // and sold-out ones offer no further draw, so only the middle confirm button appears.
        bool over = m_isGuild || DataManager.Instance.Access<Store>().GetProduct(m_nProductId).Limit == 0;
        m_btnOneMore.Active = m_btnConfirm.Active = !over;
        m_btnConfirm_center.Active = over;
    }

    [Bound]
    void OnOneMore()
    {
        if (ProductView.Of(m_nProductId) is not { Row: var row, Product: var product }) return;
        if (row.Price1_type == money_type_e.vehicle_ticket && TicketSubstitutes.MayBePaid(row))
        {
            // Determined again at the click, because the player's tickets may have changed since
            // SetProduct ran.
            StoreManager.GetVehiclePurchaseState(row, out m_eVehicleState, out m_nVehicleShortValue);
            StoreManager.PurchaseVehicle(m_eVehicleState, row.Price1_type, row.Exchange_type, m_nVehicleShortValue, m_nProductId,
                product.Price, bReSummon: true);
        }
        else StoreManager.Buy(m_nProductId, product.Price);
    }

    /// <param name="bFree">Whether the draw was free.</param>
    public sealed record Param(int nProductId, IReadOnlyList<ItemInfo> Items, bool bFree);
}
