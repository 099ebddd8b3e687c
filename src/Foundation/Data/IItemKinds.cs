using item_meta;

namespace Ardo.Data;

/// <summary>Provides the behaviour of each item type.</summary>
public interface IItemKinds : IFeatureService
{
    Item.BaseProcessor GetProcessor(ItemType_e eType);
}
