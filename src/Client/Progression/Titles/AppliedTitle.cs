/*
 * Draws the active title for m_eType by looking up its id in the Title data and then its row.
 * Nothing here listens for changes, so Refresh has to be called again after another title becomes
 * active.
 */
using Ardo.Data;
using ardo_define;
using title_meta;

namespace Ardo.Progression;

/// <summary>Shows the active title of one type.</summary>
public sealed class AppliedTitle : Component
{
    const int CAPTION = 53027;

    public TitleType_e m_eType;
    public Sprite m_sprTitleBackground = null!;
    public Label m_lbTitle = null!, m_lTitleName = null!;
    public Node m_objNoTitle = null!, m_objTitle = null!;

    public void Refresh()
    {
        Title titles = DataManager.Instance.Access<Title>();
        m_lbTitle.Text = LocalizeText.Translation(CAPTION, Title.GetTitleTypeName(m_eType));
        title_data? row = MetaTable.Instance.Get<title_data>(titles.GetActiveTitleByType(m_eType));
        (m_objTitle.Active, m_objNoTitle.Active) = (row is not null, row is null);
        // Without a title the name and background aren't touched, since there is no row to read
        // them from.
        if (row is null) return;
        m_sprTitleBackground.SpriteName = row.Title_resource;
        m_lTitleName.Text = Title.GetTitleNameColor(row.Meta_id) ?? "";
    }

    [Bound]
    void ChangeTab() => MessageSender.Instance.TitleChangeTabOutside(m_eType);
}
