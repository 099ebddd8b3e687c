using npclike_meta;

namespace Ardo.Data;

/// <summary>How much a person of the world likes the player.</summary>
public sealed class NpcInfo(npclike_data row)
{
    /// <summary>The number of its card.</summary>
    public int Index => NpcLikeData.Card_number;

    public npclike_data NpcLikeData { get; } = row;

    public int FavoriteValue { get; set; }

    /// <summary>Of the value that makes a friend, at most 100.</summary>
    public float FavorPercent { get; set; }

    /// <summary>The player has met it.</summary>
    public bool IsAcquire { get; set; }

    public int ArtworkFlag { get; set; }

    public void Clear() => (FavoriteValue, FavorPercent, IsAcquire, ArtworkFlag) = (0, 0, false, 0);
}
