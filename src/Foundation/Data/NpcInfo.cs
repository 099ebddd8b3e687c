using System.Globalization;
using npc_meta;
using npclike_meta;
using unit_meta;

namespace Ardo.Data;

/// <summary>The player's favour with an NPC.</summary>
public sealed class NpcInfo(npclike_data row)
{
    /// <summary>The number of the NPC's card. NPC lists are sorted by this number.</summary>
    public int Index => NpcLikeData.Card_number;

    public npclike_data NpcLikeData { get; } = row;

    public int FavoriteValue { get; set; }

    /// <summary>Share of the maximum favour in percent, at most 100.</summary>
    public float FavorPercent { get; set; }

    /// <summary>The favour in percent as an integer, for display and for dialogue conditions.</summary>
    public int Percent => (int)FavorPercent;

    /// <summary>The next reward for favour; null if all have been received.</summary>
    public like_reward? NextReward => NpcLikeData.Like_rewards?.Find(reward => reward.Like_num > FavorPercent);

    /// <summary>Index of the next reward; 2 if all have been received.</summary>
    public int Level => NextReward is { } next ? NpcLikeData.Like_rewards.IndexOf(next) : 2;

    public unit_data? Unit => MetaTable.Instance.Get<unit_data>(int.Parse(NpcLikeData.Npc_unit_meta_id, CultureInfo.InvariantCulture));

    public npc_data? Npc => MetaTable.Instance.Get<npc_data>(Unit?.Unit_ex_meta_id ?? 0);

    /// <summary>Whether the player has met the NPC.</summary>
    public bool IsAcquire { get; set; }

    public int ArtworkFlag { get; set; }

    public void Clear() => (FavoriteValue, FavorPercent, IsAcquire, ArtworkFlag) = (0, 0, false, 0);
}
