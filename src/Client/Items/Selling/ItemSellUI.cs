using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Items;

/// <summary>Asks how many items of a stack to sell. The caller sells them.</summary>
public sealed class ItemSellUI : UIBase2D, IUIParam<ItemSellUI.Param>, IKeyPadUser
{
    public ItemSlotUI m_slot = null!;
    public Label m_lbItemName = null!, m_lbPrice = null!, m_lbCount = null!;

    /// <summary>The controls for the count; hidden for a single item.</summary>
    public Node m_objMany = null!;

    public Slider m_slider = null!;
    public Button m_btnConfirm = null!;

    long m_lItem, m_lUnitPrice;
    int m_nHoldingAmount, m_nSelectedAmount;
    Action<int>? m_confirmAction;

    /// <summary>Lets the player sell an item or a part of a stack. For an enhanced item, the player has to confirm first.</summary>
    public static void Sell(long id)
    {
        if (ItemManager.GetElement(id, out Item.Element item))
            ItemEnhancements.ConfirmLoss(item, () => UIManager.Instance?.Open<ItemSellUI, Param>(
                eUI_TYPE.ItemSell, new(id, 1, count => InventoryManager.SellItem(id, count))));
    }

    public override eUI_TYPE GetUIType() => eUI_TYPE.ItemSell;

    public override void Initialize()
    {
        On(m_slider.Changed, OnStackChangeSlider);
        On<Message.InventoryUpdateItemList>(OnRefresh);
    }

    public void Set(Param param)
    {
        if (!ItemManager.GetElement(param.lDbID, out Item.Element item))
        {
            Debug.Log($"[item] invalid item - {param.lDbID}");
            SelfClose();
            return;
        }
        (m_lItem, m_lUnitPrice, m_confirmAction) = (item.DbId, item.AbilityMeta.Sell_price, param.action);
        m_slot.Set(item);
        m_slot.m_tooltip?.Enabled = false;
        (m_lbItemName.Text, m_lbItemName.Color) = (ItemTexts.FullNameOf(item), GameDataFunc.GetItemGradeColor(item.AbilityMeta.Grade));
        m_nSelectedAmount = param.nCount;
        ShowHeap(item.Count);
    }

    public long GetValue() => m_nSelectedAmount;

    /// <summary>Sets the count. All changes go through this method, so that the displayed number and the sold one are always equal.</summary>
    public void OnSetStackCount(long count)
    {
        m_nSelectedAmount = (int)Math.Clamp(count, 0, m_nHoldingAmount);
        m_slider.SetValue((float)m_nSelectedAmount / Math.Max(1, m_nHoldingAmount), notify: false);
        (m_lbCount.Text, m_lbPrice.Text) = (UiFormat.Number(m_nSelectedAmount), UiFormat.Number(m_lUnitPrice * m_nSelectedAmount));
        m_btnConfirm.isEnabled = m_nSelectedAmount > 0;
    }

    /// <summary>Updates the count if some of the stack have been used meanwhile.</summary>
    protected override void OnRefresh()
    {
        if (!ItemManager.GetElement(m_lItem, out Item.Element item)) SelfClose();
        else if (item.Count != m_nHoldingAmount) ShowHeap(item.Count);
    }

    void ShowHeap(int count)
    {
        m_nHoldingAmount = count;
        m_objMany.Active = count > 1;
        m_slider.Steps = count + 1;
        OnSetStackCount(m_nSelectedAmount);
    }

    void OnStackChangeSlider() => OnSetStackCount((long)MathF.Round(m_slider.Value * m_nHoldingAmount));

    [Bound]
    void OnStackIncrease() => OnSetStackCount(m_nSelectedAmount + 1);

    [Bound]
    void OnStackDecrease() => OnSetStackCount(m_nSelectedAmount - 1);

    [Bound]
    void OnStackMax() => OnSetStackCount(m_nHoldingAmount);

    [Bound]
    void OnClickKeyPad() => KeyPadNumber.Toggle(this, GetValue, OnSetStackCount, m_nHoldingAmount, new(380, 0, 0));

    [Bound]
    void OnConfirm()
    {
        (Action<int>? action, m_confirmAction) = (m_confirmAction, null);
        SelfClose();
        action?.Invoke(m_nSelectedAmount);
    }

    /// <summary>The item, its initial count and the action that sells it.</summary>
    public readonly record struct Param(long lDbID, int nCount, Action<int> action);
}
