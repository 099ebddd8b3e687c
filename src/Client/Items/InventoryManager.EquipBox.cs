using item_meta;

namespace Ardo.Items;

public sealed partial class InventoryManager
{
    /// <summary>An item that could be worn in a place, ranked among its rivals as it was when it was last looked at.</summary>
    public sealed record EquipBox(long lDbID, item_data itemMeta, int nBasePower, int nReinforcePower, bool bEquipped)
    {
        /// <summary>1 when the other one is better. What is worn wins over what is as good.</summary>
        public int CompareTo(EquipBox other)
        {
            int order = other.nBasePower.CompareTo(nBasePower);
            if (order == 0) order = other.nReinforcePower.CompareTo(nReinforcePower);
            if (order == 0) order = other.bEquipped.CompareTo(bEquipped);
            return order != 0 ? order : other.lDbID.CompareTo(lDbID);
        }
    }
}
