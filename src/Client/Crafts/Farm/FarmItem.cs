using Ardo.Data;
using item_meta;

namespace Ardo.Crafts;

/// <summary>A stack of seeds or compost, and whether it can be used on the selected bed.</summary>
public sealed record FarmItem(long DbId, int MetaId, int Count, bool Usable)
{
    public item_data Meta => MetaTable.Instance.Get<item_data>(MetaId)!;
}
