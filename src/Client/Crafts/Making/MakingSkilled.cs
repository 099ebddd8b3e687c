using Ardo.Rankings;
using Ardo.Ui;
using rank_meta;
using recipe_meta;

namespace Ardo.Crafts;

/// <summary>The workshop page with the player's level in each craft.</summary>
public sealed class MakingSkilled : Component
{
    public RowPool<recipe_type_e> m_listCategory = null!;

    public SeasonRankingUI m_seasonRanking = null!;

    /// <summary>The crafts that have levels.</summary>
    public static IReadOnlyList<recipe_type_e> Crafts { get; } =
        [recipe_type_e.equip, recipe_type_e.accessory, recipe_type_e.skillplate, recipe_type_e.potion, recipe_type_e.food];

    public void SetCategoryInfo()
    {
        m_listCategory.Fill(Crafts);
        m_seasonRanking.UpdateInfo(rank_type_e.making, rank_second_type_e.RANK_POINT);
    }
}
