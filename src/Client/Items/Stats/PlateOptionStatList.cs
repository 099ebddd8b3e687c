using Ardo.Data;
using item_meta;

namespace Ardo.Items;

/// <summary>A list for a plate of the player that stays empty, because plates have no options of their own.</summary>
public sealed class PlateOptionStatList : ItemStatList
{
    long m_itemDbID;

    public long ItemDBId
    {
        set
        {
            m_itemDbID = value;
            if (ItemManager.GetElement(value, out Item.Element plate)) ItemMeta = plate.Meta;
        }
    }

    public int ItemMetaID { set => ItemMeta = MetaTable.Instance.Get<item_data>(value); }

    public override bool Verification() => base.Verification() && Verification(m_itemDbID > 0, "invalid item dbid");

    public override void RecollectClassifications() => Verification();
}
