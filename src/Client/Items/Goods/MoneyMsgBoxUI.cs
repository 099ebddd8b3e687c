/*
 * Shows a price, a ticket purchase or an offer of more currency, and reports the answer through
 * callbacks. The Set overload with a parameter object chooses the layout by the object's type; the
 * others take a price directly. Both kinds store the callbacks that OnApply and OnCancel run after
 * closing the box. If goods with a store are set, OnApply opens the store instead of checking a
 * price.
 */
using Ardo.Ui;
using ardo_define;
using gamegoods_meta;
using money_meta;

namespace Ardo.Items;

/// <summary>Asks the player to confirm a payment, or offers more of a currency.</summary>
public sealed partial class MoneyMsgBoxUI : UIBase2D, IUIParam<MoneyMsgBoxUI.MoneyMsgBoxParam>
{
    const int NOTICE = 20106, MORE = 57344, CHOOSE = 80107;

    public Label m_lbTitle = null!;
    public Label m_lbMessage = null!;
    public Label? m_lbMessage2;

    /// <summary>Amount that the selected item would add; always empty at present.</summary>
    public Label? m_lbAddGoodsValue;

    public GoodsComponent m_goodsMine = null!;
    public GoodsComponent m_goods = null!;
    public PriceAsset m_Price = null!;
    public Button m_btnOk = null!;
    public Button m_btnCancel = null!;
    public Button m_btnPurchase = null!;
    public Label m_lbOk = null!;

    /// <summary>Shown instead of a disabled button if the template has a separate look for it.</summary>
    public Node? m_objOKDisable, m_objPurchaseDisable;

    public Label? m_lbOkDisable;
    public Label m_lbCancel = null!;
    public List<Label> m_lbPurchase = [];
    public List<Sprite> m_spPurchaseIcon = [];
    public Node m_objItemUse = null!;
    public ScrollView m_scrollItems = null!;
    public Node m_transRootItems = null!;
    public MoneyMsgBoxUI_SelectItem m_objItemPrefab = null!;
    public int m_itemGapX = 110;
    public Button m_btnItemUse = null!;

    readonly eUI_TYPE m_uiType = eUI_TYPE.MoneyMsgBox;
    readonly List<MoneyMsgBoxUI_SelectItem> m_listItems = [];
    Action? m_onOK;
    Action? m_onCancel;
    /// <summary>
    /// Together with m_nCount the price that OnApply checks, stored by the Set overload that takes
    /// a currency and an amount.
    /// </summary>
    money_type_e m_eMoneyType;
    int m_nCount;
    /// <summary>
    /// Set by SetGoods. With a store id above 0 it turns OK into the way to the store.
    /// </summary>
    gamegoods_data? m_gamegoodsMeta;
    long m_selectedItemDbId;

    public override eUI_TYPE GetUIType() => m_uiType;

    public override void Initialize()
    {
        foreach (GoodsComponent goods in (ReadOnlySpan<GoodsComponent>)[m_goodsMine, m_goods])
        {
            goods.Initialize();
            // Hidden until GoodsComponent.Set activates the one that a layout needs.
            goods.Node.Active = false;
        }
        m_lbAddGoodsValue?.Text = "";
        m_objItemUse.Active = m_objItemPrefab.Node.Active = m_Price.Node.Active = false;
        On<Message.MenuMoneyMsgBoxSelectItem>(message => Select(message.itemDbId));
        // Using an item may change or empty the list, so it is built again.
        On<Message.MenuMoneyMsgBoxItemUsed>(SetGoodsData);
        On<Message.MenuMoneyMsgBoxChangeGoods>(message => m_goods.ChangeGoodsValue(message.moneyType, 0, message.value));
    }

    /// <summary>
    /// Drops the callbacks, so that the box doesn't keep the callers' objects alive.
    /// </summary>
    public override void Destroy() => (m_onOK, m_onCancel) = (null, null);

    public void Set(MoneyMsgBoxParam? param)
    {
        // Default buttons, set before the null check, so they apply without a parameter too. The
        // goods and ticket layouts change them afterwards.
        m_btnPurchase.Active = false;
        m_btnOk.Active = true;
        if (param is null) return;
        (m_onOK, m_onCancel) = (param.onOK, param.onCancel);
        // MoneyMsgBoxMoneyWithHaveParam derives from MoneyMsgBoxMoneyParam, so it lands in the
        // first case and is told apart there. The ticket parameter derives from the base class and
        // needs its own case. For other types only the callbacks are stored.
        switch (param)
        {
            case MoneyMsgBoxMoneyParam money:
                SetMessage(money.Title, money.Message);
                ShowPrice(money.eType, money.nCount);
                if (money is MoneyMsgBoxMoneyWithHaveParam) m_goodsMine.Set(money.eType);
                break;
            case MoneyMsgBoxGoodsParam goods:
                SetGoods(goods.gamegoodsMeta);
                break;
            case MoneyMsgBoxMoneyTicektParam ticket:
                SetTicketData(ticket);
                break;
        }
    }

    /// <summary>Asks for confirmation of a payment. Whether the player has enough is checked only after that.</summary>
    public void Set(string strTitle, string strMessage, money_type_e eType, int nCount, Action? onOK, Action? onCancel = null)
    {
        (m_eMoneyType, m_nCount, m_onOK, m_onCancel) = (eType, nCount, onOK, onCancel);
        SetMessage(strTitle, strMessage);
        ShowPrice(eType, nCount);
    }

    public void Set(string strTitle, string strMessage, RewardType_e eType, int nCount, Action? onOK, Action? onCancel = null)
    {
        // Stores the reward as a currency for the check in OnApply, and shows its price that way.
        // SetPriceValue has to follow, so that the price ends up displayed as the reward type.
        Set(strTitle, strMessage, GameDataFunc.ToMoneyType(eType), nCount, onOK, onCancel);
        SetPriceValue(eType, nCount);
    }

    public void SetDialogTitle(string title) => m_lbTitle.Text = title;

    /// <summary>
    /// Also shows the label again, which SetGoodsData hides while it lists items.
    /// </summary>
    public void SetMessage(string text) => (m_lbMessage.Text, m_lbMessage.Active) = (text, true);

    public void SetMessage2(string text)
    {
        m_lbMessage2?.Active = true;
        m_lbMessage2?.Text = text;
    }

    public void SetOkButtonName(string name)
    {
        m_lbOk.Text = name;
        // The node that replaces the disabled button has its own label, which needs the same text.
        m_lbOkDisable?.Text = name;
    }

    public void SetCancelButtonName(string name) => m_lbCancel.Text = name;

    public void SetPurchaseButtonName(string name) => m_lbPurchase.ForEach(label => label.Text = name);

    public void SetOkButtonEnabled(bool bEnabled) => SetEnabled(m_btnOk, m_objOKDisable, bEnabled);

    public void SetPurchaseButtonEnabled(bool bEnabled) => SetEnabled(m_btnPurchase, m_objPurchaseDisable, bEnabled);

    public void SetCancelButtonEnabled(bool bEnabled) => m_btnCancel.isEnabled = bEnabled;

    public void SetPriceColor(Color color) => m_Price.SetCountColor(color);

    public void SetPriceValue(RewardType_e eType, int nCount) => m_Price.Set(eType, nCount);

    public override eBACK_TYPE Back()
    {
        // Going back counts as cancelling, so the cancel callback runs as well.
        OnCancel();
        return eBACK_TYPE.TRUE;
    }

    /// <summary>Enables or disables a button. A disabled button is replaced by <paramref name="cover"/>, unless that is null.</summary>
    static void SetEnabled(Button button, Node? cover, bool enabled)
    {
        button.isEnabled = enabled;
        if (cover is null) return;
        cover.Active = !enabled;
        button.Active = enabled;
    }

    void SetMessage(string title, string message)
    {
        SetDialogTitle(title);
        SetMessage(message);
    }

    void ShowPrice(money_type_e type, int count)
    {
        // The price is hidden by Initialize and SetGoods, so it has to be activated here.
        m_Price.Node.Active = true;
        m_Price.Set(type, count);
    }

    void SetTicketData(MoneyMsgBoxMoneyTicektParam ticket)
    {
        SetMessage(ticket.Title, ticket.Message);
        m_goods.Set(ticket.eType);
        // Has to come after m_goods.Set, which writes the player's own amount into the same label.
        m_goods.SetValueText(ticket.CountMessage);
        SetPurchaseButtonName(UiFormat.Number(ticket.nCount));
        m_objPurchaseDisable?.Active = false;
        // Either the purchase button with the price or the OK button is visible, never both.
        m_btnPurchase.Active = ticket.m_Purchase;
        m_btnOk.Active = !ticket.m_Purchase;
        foreach (Sprite icon in m_spPurchaseIcon) icon.SpriteName = GameDataFunc.GetMoneyImgName(ticket.eType);
    }

    [Bound]
    void OnApply()
    {
        // Copied before closing, because Destroy clears the field.
        Action? ok = m_onOK;
        // The store way skips the price check and still runs the callback. Otherwise the price is
        // checked, but only if there is a callback; if the check fails, the callback is dropped
        // and the box just closes.
        if (m_gamegoodsMeta is { Store_meta_id: > 0 and var store })
        {
            UIManager.Instance?.Open(eUI_TYPE.Store, new StoreParam(0, store));
            UIManager.Instance?.Close(eUI_TYPE.StoreCommon);
        }
        else if (ok is not null && !InventoryManager.CheckPriceAndShowMessage(m_eMoneyType, m_nCount)) ok = null;
        // Closes before the callback runs, so that a callback which opens this box again doesn't
        // have it closed right afterwards.
        SelfClose();
        ok?.Invoke();
    }

    [Bound]
    void OnCancel()
    {
        // Same order as in OnApply: copy the callback, close, then call it.
        Action? cancel = m_onCancel;
        SelfClose();
        cancel?.Invoke();
    }
}
