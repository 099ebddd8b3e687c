using item_meta;

namespace Ardo.Items;

public sealed partial class InventoryManager
{
    /// <summary>An entry in the ranking of equipment, with the values that the item had when it was added.</summary>
    /// <param name="bMatchJob">For plates, whether all abilities suit the player's class; otherwise true.</param>
    /// <param name="bEquipped">Whether the item is worn; for plates, on the active page.</param>
    public sealed record EquipBox(long lDbID, item_data itemMeta, int nBasePower, int nReinforcePower, bool bMatchJob, bool bEquipped)
    {
        /// <summary>Returns 1 if the other item ranks higher. Of equally strong items, one for the player's class ranks higher, then a worn one.</summary>
        public int CompareTo(EquipBox other)
        {
            int order = other.nBasePower.CompareTo(nBasePower);
            if (order == 0) order = other.nReinforcePower.CompareTo(nReinforcePower);
            if (order == 0) order = other.bMatchJob.CompareTo(bMatchJob);
            if (order == 0) order = other.bEquipped.CompareTo(bEquipped);
            return order != 0 ? order : other.lDbID.CompareTo(lDbID);
        }
    }
}
