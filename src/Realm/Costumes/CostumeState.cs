namespace Ardo.Realm.Costumes;

/// <summary>A character's clothes, and all that it has made of them.</summary>
[StoredAs("Wardrobe")]
public sealed class CostumeState
{
    /// <summary>How many of each it has; those that it wears are among them.</summary>
    public Dictionary<int, int> Owned { get; set; } = [];

    /// <summary>What it wears, by place.</summary>
    public Dictionary<int, int> Worn { get; set; } = [];

    public bool HidesHat { get; set; }

    public bool HidesAll { get; set; }

    /// <summary>The strength that was taken out of clothes, by the place for which it counts.</summary>
    public Dictionary<int, ExtractedAbility> Strengths { get; set; } = [];

    /// <summary>What has come out of a costume, until one of it is kept or all is given up.</summary>
    public ExtractionOffer? Offer { get; set; }

    /// <summary>How often it has reached into each trunk, up to the piece that is certain.</summary>
    public Dictionary<int, int> Draws { get; set; } = [];

    /// <summary>Trunks that have given their certain piece.</summary>
    public HashSet<int> Rewarded { get; set; } = [];

    /// <summary>Clothes, pets and mounts that it has had at any time: the collections remember them.</summary>
    public HashSet<int> Seen { get; set; } = [];

    /// <summary>Collections whose reward was taken.</summary>
    public HashSet<int> Collected { get; set; } = [];

    public int SpareOf(int costume) => Owned.GetValueOrDefault(costume) - (Worn.ContainsValue(costume) ? 1 : 0);

    public void Remove(int costume, int count)
    {
        if ((Owned[costume] -= count) > 0)
            return;
        Owned.Remove(costume);
        // Nothing can be kept of what is gone.
        if (Offer?.Costume == costume)
            Offer = null;
    }
}

/// <summary>A value that was kept: the row and list that it came out of, and its ability.</summary>
public sealed record ExtractedAbility(int Extraction, int List, int Ability);

/// <summary>The three values that came out of a costume.</summary>
public sealed record ExtractionOffer(int Costume, int Slot, List<int> Abilities);
