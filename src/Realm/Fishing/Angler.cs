namespace Ardo.Realm.Fishing;

/// <summary>How far a player is who stands by the water.</summary>
sealed class Angler
{
    /// <summary>The character that stands there; a step into another zone brings a new one.</summary>
    public Avatar? Avatar { get; set; }

    /// <summary>The water before it; none away from all water.</summary>
    public Creature? Spot { get; set; }

    /// <summary>The rod is in the hand.</summary>
    public bool Fishes { get; set; }

    /// <summary>When the line is out; none between casts.</summary>
    public DateTime? LineOutAt { get; set; }

    /// <summary>When the fish of this cast bites.</summary>
    public Wire.GameConstants.Fishing.fishingpoint? Bite { get; set; }

    /// <summary>Nobody throws again before that.</summary>
    public DateTime Ready { get; set; }
}
