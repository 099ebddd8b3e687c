using Ardo.Data;
using Ardo.Items;
using costume_meta;

namespace Ardo.Costumes;

/// <summary>Name, type and combat power of the selected costume, compared with the equipped costume.</summary>
public sealed class CostumeInfo : Component
{
    const int KIND = 80040, PIECES = 80041;

    public Label m_labelName = null!, m_labelKind = null!, m_labelPower = null!, m_labelChange = null!;
    public Sprite m_way = null!;

    CostumeData? m_data;

    /// <param name="data">The costume or costumes to show; null for none.</param>
    /// <param name="character">Id of the character on which the costume is shown; 0 for the player's own.</param>
    /// <param name="others">The costumes to compare with; null for the equipped costumes that would be replaced.</param>
    public void Set(CostumeData? data, int character = 0, IEnumerable<costume_data>? others = null)
    {
        m_data = data;
        Node.Active = data is not null;
        if (data is null) return;
        (m_labelName.Text, m_labelName.Color) = (data.Name, GameDataFunc.GetItemGradeColor(data.Grade));
        m_labelKind.Text = KindOf(data, character);
        int power = CostumeStats.PowerOf(data.Costumes.Select(row => row.Ability_meta_id));
        others ??= data.Costumes.SelectMany(CostumeStats.ReplacedCostumes).Distinct();
        int change = power - CostumeStats.PowerOf(others.Select(row => row.Ability_meta_id));
        m_labelPower.Text = UiFormat.Number(power);
        m_way.Active = m_labelChange.Active = change != 0;
        m_way.SpriteName = StatArrow.GetArrowSpriteName(change);
        m_labelChange.Text = UiFormat.Number(Math.Abs(change));
        m_labelChange.Color = change < 0 ? ConfigData.UIColor.STAT_DOWN_COLOR : ConfigData.UIColor.STAT_UP_COLOR;
    }

    [Bound]
    void OnClickDetail()
    {
        if (Node.GetAbove<CostumeUI_Shop>() is null) CostumeDetailInfo.Show(m_data!.First.Meta_id);
        else CostumeDetailInfo.ShowPreview(m_data!.First.Meta_id);
    }

    /// <summary>Returns the costume's grade and type as text, such as "Unique costume".</summary>
    public static string KindOf(CostumeData data, int character = 0) => data.Costumes.Count > 1 ? LocalizeText.Translation(PIECES, data.Costumes.Count)
        : LocalizeText.Translation(KIND, GameDataFunc.GetItemGradeString(data.Grade),
            LocalizeText.Translation(80030 + (int)CostumeUI_ItemList.KindOf(data.First, character)));
}
