namespace Ardo.Items;

/// <summary>Parameters for the details of an item.</summary>
/// <param name="m_id">Id of an item that belongs to the player or to the viewed character.</param>
/// <param name="m_eButtonSetter">Whether the item's actions are shown.</param>
/// <param name="m_item">An item that nobody owns, such as an item in a shop; shown instead of the item with the id.</param>
public readonly record struct ItemDetailParam(long m_id, ItemDetailParam.eButtonSetter m_eButtonSetter, Data.Item.Element? m_item = null)
{
    public enum eButtonSetter
    {
        None,
        Normal,
    }
}
