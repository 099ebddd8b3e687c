using recipe_meta;

namespace Ardo.Realm.Crafts;

/// <summary>A character's crafting orders and its experience in each craft.</summary>
[StoredAs("Bench")]
public sealed class MakingState
{
    public List<MakingOrder> Orders { get; set; } = [];

    /// <summary>Order slots that the character has bought.</summary>
    public int MoreRooms { get; set; }

    /// <summary>Total experience in each craft.</summary>
    public Dictionary<recipe_type_e, int> Learned { get; set; } = [];

    public List<int> Bookmarks { get; set; } = [];

    /// <summary>Recipes that the character has learnt. Those that are open to everyone aren't in the list.</summary>
    public List<int> Recipes { get; set; } = [];
}
