using Ardo.Realm.Crafts;

namespace Ardo.Realm.Fishing;

/// <summary>A character's fishing boat.</summary>
[StoredAs("Voyage")]
public sealed class SeaFishingState
{
    /// <summary>The boat's current trip; null while it is in the harbour.</summary>
    public MakingOrder? Out { get; set; }

    /// <summary>The bait of the current trip.</summary>
    public int Bait { get; set; }
}
