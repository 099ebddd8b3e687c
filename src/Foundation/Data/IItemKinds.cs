using item_meta;

namespace Ardo.Data;

/// <summary>Knows what the items of each kind do.</summary>
public interface IItemKinds : IFeatureService
{
    Item.BaseProcessor GetProcessor(ItemType_e eType);
}
