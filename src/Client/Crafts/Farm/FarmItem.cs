using Ardo.Data;
using item_meta;

namespace Ardo.Crafts;

/// <summary>A stack of seeds or of compost, and whether the bed in front of the player can take it.</summary>
public sealed record FarmItem(long DbId, int MetaId, int Count, bool Usable)
{
    public item_data Meta => MetaTable.Instance.Get<item_data>(MetaId)!;
}
