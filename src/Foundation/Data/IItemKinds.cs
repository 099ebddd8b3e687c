using item_meta;

namespace Ardo.Data;

/// <summary>Knows what the items of each kind do.</summary>
public interface IItemKinds : IFromAbove
{
    Item.BaseProcessor GetProcessor(ItemType_e eType);
}
