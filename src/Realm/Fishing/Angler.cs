namespace Ardo.Realm.Fishing;

/// <summary>A player's fishing state.</summary>
sealed class Angler
{
    /// <summary>The player's avatar at the last check. A player who has entered a zone since then has another one.</summary>
    public Avatar? Avatar { get; set; }

    /// <summary>The fishing spot in front of the player; null if there is none.</summary>
    public Creature? Spot { get; set; }

    /// <summary>Whether the player holds the fishing rod.</summary>
    public bool Fishes { get; set; }

    /// <summary>When the line was cast; null between casts.</summary>
    public DateTime? LineOutAt { get; set; }

    /// <summary>When the fish of the current cast bites.</summary>
    public Wire.GameConstants.Fishing.fishingpoint? Bite { get; set; }

    /// <summary>When the player can cast again.</summary>
    public DateTime Ready { get; set; }
}
