using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Items;

/// <summary>Shows the details of an item, compared with the worn item of the same slot.</summary>
public partial class ItemDetailInfoUI_Renewal : UIBase2D, IUIParam<ItemDetailParam>
{
    public ItemDetailView m_view = null!;

    ItemDetailParam m_param;

    /// <summary>Id of the worn item with which the shown one is compared; 0 if there is none.</summary>
    long m_lWorn;

    /// <summary>Id of the shown item; 0 or less if the player doesn't own it.</summary>
    public long ItemId => m_param.m_id;

    public override eUI_TYPE GetUIType() => eUI_TYPE.ItemDetail_Renewal;

    public override void Initialize()
    {
        On<Message.InventoryUpdateItemList>(OnRefresh);
        On<Message.VehicleChange>(OnRefresh);
    }

    public void Set(ItemDetailParam param)
    {
        (m_param, m_lWorn) = (param, 0);
        if (param.m_item is { } offered || ItemManager.GetElementOtherAndMe(param.m_id, out _, out offered)) m_view.m_auction?.Set(offered, 0);
        OnRefresh();
    }

    /// <summary>Updates the details, or closes the window if the item was sold or used up.</summary>
    protected override void OnRefresh()
    {
        if (m_param.m_id == 0)
        {
            if (m_costume?.Node.Active == true) m_costume.Refresh();
            return;
        }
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
        // If the shown item has just replaced the worn one, they change places: the replaced item is shown beside the one that is worn now.
        if (mine && item.IsEquipped && ItemManager.GetElement(m_lWorn, out Item.Element replaced) && !replaced.IsEquipped)
        {
            item = replaced;
            m_param = m_param with { m_id = item.DbId };
            m_view.m_auction?.Set(item, 0);
        }
        Item.Element? worn = mine ? ItemManager.FindEquipped(item) : null;
        m_lWorn = worn?.DbId ?? 0;
        bool acts = mine && m_param.m_eButtonSetter != ItemDetailParam.eButtonSetter.None;
        m_view.Show(item, worn, acts ? ItemActions.Of(item) : []);
    }
}
