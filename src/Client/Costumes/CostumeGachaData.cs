using Ardo.Data;
using ardo_msg_inventory;
using costume_meta;
using costumegacha_meta;

namespace Ardo.Costumes;

/// <summary>Something that a trunk may bring, as its page shows it: one trunk has several of them.</summary>
/// <param name="ProductInfo">How far the player has come with the trunk.</param>
/// <param name="CostumeGachaMetaData">The trunk.</param>
/// <param name="CostumeGachaPreview">What is shown of it.</param>
public sealed record CostumeGachaData(costumegacha_product_info ProductInfo, costumegacha_data CostumeGachaMetaData, CostumeGachaPreview CostumeGachaPreview)
{
    public List<costume_data> CosutmeMetas { get; } =
    [
        .. new[]
        {
            CostumeGachaPreview.Costume_weapon_1, CostumeGachaPreview.Costume_weapon_2, CostumeGachaPreview.Costume_helmet, CostumeGachaPreview.Costume_armour,
            CostumeGachaPreview.Costume_shoes, CostumeGachaPreview.Costume_wing, CostumeGachaPreview.Costume_chair,
        }.Select(MetaTable.Instance.Get<costume_data>).OfType<costume_data>(),
    ];

    /// <summary>The draws after which a piece is certain; 0 when none is.</summary>
    public int Goal => CostumeGachaMetaData.Decusion_count;

    public bool IsRewardReady => Goal > 0 && ProductInfo.Costumegacha_summon_count == Goal && !ProductInfo.Reward_complete;

    // The server's record is replaced by each answer; the choice stays.
    public bool Equals(CostumeGachaData? other) => CostumeGachaPreview == other?.CostumeGachaPreview;

    public override int GetHashCode() => CostumeGachaPreview.GetHashCode();
}
