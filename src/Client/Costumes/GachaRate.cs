using Ardo.Data;
using ardo_define;
using ardo_msg_inventory;
using costume_meta;
using costumegacha_meta;

namespace Ardo.Costumes;

/// <summary>A line in the list of chances: a category, a grade or a costume.</summary>
/// <param name="Name">The name of the category, grade or costume.</param>
/// <param name="Percent">The chance in percent.</param>
/// <param name="Grade">The grade, which decides the colour.</param>
/// <param name="IsGrade">Whether the line is a heading for the costumes below.</param>
public readonly record struct GachaRate(string Name, double Percent, ItemGrade_e Grade, bool IsGrade)
{
    const int WEAPONS = 80101, CLOTHES = 80102, WINGS = 80103, CHAIRS = 80104;

    static readonly int[] s_kinds = [WEAPONS, CLOTHES, WINGS, CHAIRS];

    /// <summary>Whether the line is a category, above its grades.</summary>
    public bool IsKind { get; init; }

    /// <summary>Whether costumes of the category can't be drawn at present.</summary>
    public bool IsLocked { get; init; }

    /// <summary>Returns the chances of a gacha, from the same table that the server uses. The lowest grade comes first.</summary>
    public static List<GachaRate> Of(costumegacha_data trunk, int character)
    {
        List<(CostumeData Piece, int Rate)> pieces =
        [
            .. (trunk.Rewards ?? []).Where(reward => CostumeData.IsFor(reward.Character_meta_id, character))
                .Select(reward => (MetaTable.Instance.Get<costume_data>(reward.Costume_meta_id), reward.Rate))
                .Where(piece => piece.Item1 is not null).Select(piece => (new CostumeData([piece.Item1!]), piece.Rate)),
        ];
        double total = pieces.Sum(piece => piece.Rate);
        List<GachaRate> lines = [];
        ILookup<int, (CostumeData Piece, int Rate)> kinds = pieces.ToLookup(piece => KindOf(piece.Piece));
        // Gachas for wings or chairs need no heading for the category.
        bool mixed = trunk.Costumegacha_type is not (costumegacha_type_e.wing or costumegacha_type_e.chair);
        foreach (int kind in s_kinds)
        {
            double share = total == 0 ? 0 : kinds[kind].Sum(piece => piece.Rate) * 100 / total;
            bool isLocked = kind == CHAIRS && !CostumeUI.IsOpenChair();
            if (mixed) lines.Add(new(LocalizeText.Translation(kind), share, 0, IsGrade: true) { IsKind = true, IsLocked = isLocked });
            foreach (IGrouping<ItemGrade_e, (CostumeData Piece, int Rate)> grade in kinds[kind].GroupBy(piece => piece.Piece.Grade)
                .OrderBy(group => group.Key))
            {
                lines.Add(new(GameDataFunc.GetItemGradeString(grade.Key), grade.Sum(piece => piece.Rate) * 100 / total, grade.Key, IsGrade: true));
                lines.AddRange(grade.Select(piece => new GachaRate(piece.Piece.Name, piece.Rate * 100 / total, grade.Key, IsGrade: false)));
            }
        }
        return lines;
    }

    /// <summary>Returns the text id of a costume's category.</summary>
    static int KindOf(CostumeData piece) => CostumeLookups.GetCostumeTypeFromCostumeMeta(piece.First) switch
    {
        costume_equip_index_e.COSTUME_MAIN_WEAPON_INDEX_1 or costume_equip_index_e.COSTUME_MAIN_WEAPON_INDEX_2 => WEAPONS,
        costume_equip_index_e.COSTUME_WING_INDEX => WINGS,
        costume_equip_index_e.COSTUME_CHAIR_INDEX => CHAIRS,
        _ => CLOTHES,
    };
}
