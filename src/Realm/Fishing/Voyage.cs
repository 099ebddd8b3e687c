using Ardo.Realm.Crafts;

namespace Ardo.Realm.Fishing;

/// <summary>A character's boat.</summary>
public sealed class Voyage
{
    /// <summary>Where it is and until when; null while it lies in the harbour.</summary>
    public Order? Out { get; set; }

    /// <summary>What it took along.</summary>
    public int Bait { get; set; }
}
