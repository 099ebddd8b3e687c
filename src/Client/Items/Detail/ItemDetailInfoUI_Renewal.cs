using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Items;

/// <summary>Shows the details of an item, compared with the worn item of the same slot.</summary>
public partial class ItemDetailInfoUI_Renewal : UIBase2D, IUIParam<ItemDetailParam>
{
    public ItemDetailView m_view = null!;

    ItemDetailParam m_param;

    public override eUI_TYPE GetUIType() => eUI_TYPE.ItemDetail_Renewal;

    public override void Initialize() => On<Message.InventoryUpdateItemList>(OnRefresh);

    public void Set(ItemDetailParam param)
    {
        m_param = param;
        if (param.m_item is { } offered || ItemManager.GetElementOtherAndMe(param.m_id, out _, out offered)) m_view.m_auction?.Set(offered, 0);
        OnRefresh();
    }

    /// <summary>
    /// Closes the window if the item is gone. The message about its removal arrives before the removal itself, so this can't be checked in OnRefresh.
    /// </summary>
    protected override void LateStep()
    {
        base.LateStep();
        if (m_param is { m_id: not 0, m_item: null } && !ItemManager.GetElementOtherAndMe(m_param.m_id, out _, out _)) SelfClose();
    }

    /// <summary>Updates the details, or closes the window if the item was sold or used up.</summary>
    protected override void OnRefresh()
    {
        if (m_param.m_id == 0) return;
        m_view.m_auction?.UpdatePrice();
        if (m_param.m_item is { } offered)
        {
            m_view.Show(offered, ItemManager.FindEquipped(offered), []);
            return;
        }
        if (!ItemManager.GetElementOtherAndMe(m_param.m_id, out bool mine, out Item.Element item))
        {
            SelfClose();
            return;
        }
        bool acts = mine && m_param.m_eButtonSetter != ItemDetailParam.eButtonSetter.None;
        m_view.Show(item, mine ? ItemManager.FindEquipped(item) : null, acts ? ItemActions.Of(item) : []);
    }
}
