using Ardo.Data;
using store_meta;

namespace Ardo.Guilds;

/// <summary>Shows a category of the guild shop; a locked one shows the guild level that unlocks it.</summary>
public sealed class GuildMenuTabItem : Ui.Row<GuildMenuTabItem.Shelf>
{
    const int CLOSED = 52000308;

    public Label m_lbNames = null!;
    public Node m_objLock = null!;

    /// <param name="UnlockLevel">The guild level that unlocks the category; 0 if it is unlocked.</param>
    public sealed record Shelf(store_data Store, int UnlockLevel);

    protected override void Show(Shelf shelf)
    {
        m_lbNames.Text = shelf.UnlockLevel > 0 ? LocalizeText.Translation(CLOSED, shelf.Store.Category_name, shelf.UnlockLevel) : shelf.Store.Category_name;
        m_objLock.Active = shelf.UnlockLevel > 0;
    }
}
