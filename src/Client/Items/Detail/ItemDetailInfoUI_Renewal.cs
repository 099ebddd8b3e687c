using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Items;

/// <summary>All about one thing, beside the one that is worn in its place.</summary>
public class ItemDetailInfoUI_Renewal : UIBase2D, IUIParam<ItemDetailParam>
{
    public ItemPage m_page = null!;

    /// <summary>What is worn now; hidden when nothing is, or when it is the thing itself.</summary>
    public ItemPage m_worn = null!;

    /// <summary>What leads elsewhere.</summary>
    public RowPool<ItemAction> m_ways = null!;

    ItemDetailParam m_param;

    public override eUI_TYPE GetUIType() => eUI_TYPE.ItemDetail_Renewal;

    public override void Initialize() => On<Message.InventoryUpdateItemList>(OnRefresh);

    public void Set(ItemDetailParam param)
    {
        m_param = param;
        OnRefresh();
    }

    /// <summary>A thing that was sold or used up takes its window along.</summary>
    protected override void OnRefresh()
    {
        if (m_param.m_id == 0) return;
        if (!ItemManager.GetElementOtherAndMe(m_param.m_id, out bool mine, out Item.Element item))
        {
            SelfClose();
            return;
        }
        bool acts = mine && m_param.m_eButtonSetter != ItemDetailParam.eButtonSetter.None;
        List<ItemAction> actions = acts ? ItemActions.Of(item) : [];
        Item.Element? worn = mine ? ItemManager.FindWorn(item) : null;
        m_page.Show(item, worn, actions);
        m_ways.Fill(actions.Where(action => action.IsWay));
        m_worn.Node.Active = worn is not null;
        if (worn is { } other) m_worn.Show(other, null, []);
    }
}
