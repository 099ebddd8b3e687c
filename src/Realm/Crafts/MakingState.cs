using recipe_meta;

namespace Ardo.Realm.Crafts;

/// <summary>What a character is having made, and how well it knows each craft.</summary>
[StoredAs("Bench")]
public sealed class MakingState
{
    public List<MakingOrder> Orders { get; set; } = [];

    /// <summary>Rooms that it has bought.</summary>
    public int MoreRooms { get; set; }

    /// <summary>Everything that was learned in each craft.</summary>
    public Dictionary<recipe_type_e, int> Learned { get; set; } = [];

    public List<int> Bookmarks { get; set; } = [];

    /// <summary>Recipes that aren't known to everybody.</summary>
    public List<int> Recipes { get; set; } = [];
}
