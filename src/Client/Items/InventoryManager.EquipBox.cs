using item_meta;

namespace Ardo.Items;

public sealed partial class InventoryManager
{
    /// <summary>An entry in the ranking of equipment, with the values that the item had when it was added.</summary>
    public sealed record EquipBox(long lDbID, item_data itemMeta, int nBasePower, int nReinforcePower, bool bEquipped)
    {
        /// <summary>Returns 1 if the other item ranks higher. Of equally strong items, a worn one ranks higher.</summary>
        public int CompareTo(EquipBox other)
        {
            int order = other.nBasePower.CompareTo(nBasePower);
            if (order == 0) order = other.nReinforcePower.CompareTo(nReinforcePower);
            if (order == 0) order = other.bEquipped.CompareTo(bEquipped);
            return order != 0 ? order : other.lDbID.CompareTo(lDbID);
        }
    }
}
