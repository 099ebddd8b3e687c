using Ardo.Realm.Crafts;

namespace Ardo.Realm.Fishing;

/// <summary>A character's boat.</summary>
[StoredAs("Voyage")]
public sealed class SeaFishingState
{
    /// <summary>Where it is and until when; null while it lies in the harbour.</summary>
    public MakingOrder? Out { get; set; }

    /// <summary>What it took along.</summary>
    public int Bait { get; set; }
}
