/*
 * Looks up the viewed character's title by id, with 0 if there is no data, and shows its sprite
 * and coloured name.
 */
using Ardo.Data;
using Ardo.Items;
using title_meta;

namespace Ardo.Progression;

/// <summary>Shows the title of the viewed character.</summary>
public sealed class CharacterTitle : Component, ICharacterUISetting
{
    const int NO_TITLE = 20921;

    public Sprite m_spriteTitle = null!;
    public Label m_labelTitle = null!;

    public void Initialize()
    {
        title_data? title = MetaTable.Instance.Get<title_data>(DataManager.Instance.Access<CharacterInfo>().OtherInfo?.Title ?? 0);
        m_spriteTitle.SpriteName = title?.Title_resource ?? "";
        // Without a row the label says NO_TITLE; a row without a coloured name leaves it empty.
        m_labelTitle.Text = title is null ? LocalizeText.Translation(NO_TITLE) : Title.GetTitleNameColor(title.Meta_id) ?? "";
    }
}
