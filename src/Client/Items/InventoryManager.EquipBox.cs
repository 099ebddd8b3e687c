using Ardo.Data;
using item_meta;

namespace Ardo.Items;

public sealed partial class InventoryManager
{
    /// <summary>An item that could be worn in a place, ranked among its rivals.</summary>
    public sealed record EquipBox(long lDbID, item_data itemMeta, int nBasePower, int nReinforcePower)
    {
        static bool IsWorn(long id) => ItemManager.GetElement(id, out Item.Element element) && element.IsEquipped;

        /// <summary>1 when the other one is better. What is worn wins over what is as good.</summary>
        public int CompareTo(EquipBox other) => Rank(other).CompareTo(Rank(this));

        static (int, int, bool, long) Rank(EquipBox box) => (box.nBasePower, box.nReinforcePower, IsWorn(box.lDbID), box.lDbID);
    }
}
