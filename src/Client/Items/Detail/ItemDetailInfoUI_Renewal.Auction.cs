/*
 * Resolves an auction entry to an item and shows it through the shared OnRefresh, without action
 * buttons.
 */
using Ardo.Ui;

namespace Ardo.Items;

// Details of items in the auction house.
public partial class ItemDetailInfoUI_Renewal : IUIParam<ItemDetailInfoParam_Auction>
{
    public void Set(ItemDetailInfoParam_Auction param)
    {
        if (!AuctionDetailInfo.Find(param, out Data.Item.Element item))
        {
            SelfClose();
            return;
        }
        // The id is -1 because OnRefresh takes 0 for a costume.
        m_param = new(-1, ItemDetailParam.eButtonSetter.None, item);
        m_view.m_auction?.Set(item, param.AuctionPrice);
        OnRefresh();
    }
}
