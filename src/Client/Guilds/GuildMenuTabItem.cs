using Ardo.Data;
using store_meta;

namespace Ardo.Guilds;

/// <summary>Shows a category of the guild shop; a locked one shows the guild level that unlocks it.</summary>
public sealed class GuildMenuTabItem : Ui.Row<GuildMenuTabItem.Category>
{
    const int CLOSED = 52000308;

    public Label m_lbNames = null!;
    public Node m_objLock = null!;

    /// <param name="UnlockLevel">The guild level that unlocks the category; 0 if it is unlocked.</param>
    public sealed record Category(store_data Store, int UnlockLevel);

    protected override void Show(Category category)
    {
        m_lbNames.Text = category.UnlockLevel > 0 ? LocalizeText.Translation(CLOSED, category.Store.Category_name, category.UnlockLevel)
            : category.Store.Category_name;
        m_objLock.Active = category.UnlockLevel > 0;
    }
}
