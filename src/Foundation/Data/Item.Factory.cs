using ardo_define;
using item_meta;

namespace Ardo.Data;

public sealed partial class Item
{
    /// <summary>Creates items from the server's data.</summary>
    public static class Factory
    {
        /// <summary>Creates an item; returns false if it isn't in the tables or hasn't been released yet.</summary>
        public static bool Create(ItemInfo netInfo, out Element element)
        {
            element = default;
            if (MetaTable.Instance.Get<item_data>(netInfo.Item_meta_id) is not { } row)
            {
                Debug.LogError($"[Item] Create Fail : Invalid metaid - {netInfo.Item_meta_id}");
                return false;
            }
            if (!row.Milestone.IsReached()) return false;
            element.Initialize(row, netInfo, FeatureServices.Get<IItemKinds>().GetProcessor(row.Item_type));
            return true;
        }
    }
}
