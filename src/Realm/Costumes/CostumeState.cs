namespace Ardo.Realm.Costumes;

/// <summary>A character's costumes and everything related to them.</summary>
[StoredAs("Wardrobe")]
public sealed class CostumeState
{
    /// <summary>The number of each costume, worn ones included.</summary>
    public Dictionary<int, int> Owned { get; set; } = [];

    /// <summary>Worn costumes by slot.</summary>
    public Dictionary<int, int> Worn { get; set; } = [];

    public bool HidesHat { get; set; }

    public bool HidesAll { get; set; }

    /// <summary>Extracted abilities by the slot for which they apply.</summary>
    public Dictionary<int, ExtractedAbility> Strengths { get; set; } = [];

    /// <summary>Abilities from an extraction that wait for the player's choice; null for none.</summary>
    public ExtractionOffer? Offer { get; set; }

    /// <summary>Number of draws per gacha. It stops at the number that earns the guaranteed costume.</summary>
    public Dictionary<int, int> Draws { get; set; } = [];

    /// <summary>Gachas whose guaranteed costume was received.</summary>
    public HashSet<int> Rewarded { get; set; } = [];

    /// <summary>All costumes, pets and vehicles that the character has ever owned, for the collections.</summary>
    public HashSet<int> Seen { get; set; } = [];

    /// <summary>Collections whose reward was received.</summary>
    public HashSet<int> Collected { get; set; } = [];

    public int SpareOf(int costume) => Owned.GetValueOrDefault(costume) - (Worn.ContainsValue(costume) ? 1 : 0);

    public void Remove(int costume, int count)
    {
        if ((Owned[costume] -= count) > 0)
            return;
        Owned.Remove(costume);
        // An open extraction of this costume is void.
        if (Offer?.Costume == costume)
            Offer = null;
    }
}

/// <summary>An extracted ability, with the row and list from which it was rolled.</summary>
public sealed record ExtractedAbility(int Extraction, int List, int Ability);

/// <summary>The three abilities that an extraction offers.</summary>
public sealed record ExtractionOffer(int Costume, int Slot, List<int> Abilities);
