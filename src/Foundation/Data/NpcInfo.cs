using System.Globalization;
using npc_meta;
using npclike_meta;
using unit_meta;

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

    /// <summary>As it is shown, and as lines of talk ask for it.</summary>
    public int Percent => (int)FavorPercent;

    /// <summary>What the next step of friendship brings; nothing once all are reached.</summary>
    public like_reward? NextReward => NpcLikeData.Like_rewards?.Find(reward => reward.Like_num > FavorPercent);

    /// <summary>The step that comes next, from 0; the last one stays.</summary>
    public int Level => NextReward is { } next ? NpcLikeData.Like_rewards.IndexOf(next) : 2;

    public unit_data? Unit => MetaTable.Instance.Get<unit_data>(int.Parse(NpcLikeData.Npc_unit_meta_id, CultureInfo.InvariantCulture));

    public npc_data? Npc => MetaTable.Instance.Get<npc_data>(Unit?.Unit_ex_meta_id ?? 0);

    /// <summary>The player has met it.</summary>
    public bool IsAcquire { get; set; }

    public int ArtworkFlag { get; set; }

    public void Clear() => (FavoriteValue, FavorPercent, IsAcquire, ArtworkFlag) = (0, 0, false, 0);
}
