using Ardo.Data;
using ardo_msg_inventory;
using costume_meta;
using costumegacha_meta;

namespace Ardo.Costumes;

/// <summary>One of the possible results of a costume gacha, as shown on the gacha's page.</summary>
/// <param name="ProductInfo">The player's progress in this gacha.</param>
/// <param name="CostumeGachaMetaData">The gacha's table row.</param>
/// <param name="CostumeGachaPreview">The costumes to show.</param>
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

    /// <summary>The number of draws after which the player gets a guaranteed reward; 0 for none.</summary>
    public int Goal => CostumeGachaMetaData.Decusion_count;

    public bool IsRewardReady => Goal > 0 && ProductInfo.Costumegacha_summon_count == Goal && !ProductInfo.Reward_complete;

    // Compares only the preview, so that lists keep their selection when the server sends new progress data.
    public bool Equals(CostumeGachaData? other) => CostumeGachaPreview == other?.CostumeGachaPreview;

    public override int GetHashCode() => CostumeGachaPreview.GetHashCode();
}
