/*
 * Fills a row pool with the costume ids of the viewed character and shows a count.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;

namespace Ardo.Progression;

/// <summary>Lists the costumes that the viewed character wears.</summary>
public sealed class CharacterCostumeSetting : Component, ICharacterUISetting
{
    const int COUNT = 85040;

    public RowPool<int> m_clothes = null!;
    public Label m_lbCount = null!;

    public void Initialize()
    {
        CharacterInfo viewed = DataManager.Instance.Access<CharacterInfo>();
        // Missing data gives an empty list. Id 0 is dropped, so the pairs 2→0, 3→9, 1→7 show 7,
        // then 9.
        m_clothes.Fill((viewed.OtherInfo?.Equip_costume?.Costume_equips ?? []).OrderBy(worn => worn.Key).Select(worn => worn.Value).Where(id => id != 0));
        m_lbCount.Text = LocalizeText.Translation(COUNT, viewed.CostumeCount);
    }
}
