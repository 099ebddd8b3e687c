using Ardo.Data;
using store_meta;

namespace Ardo.Guilds;

/// <summary>A shelf of the guild's shop; from which level on there is one, when it is closed.</summary>
public sealed class GuildMenuTabItem : Ui.Row<GuildMenuTabItem.Shelf>
{
    const int CLOSED = 52000308;

    public Label m_lbNames = null!;
    public Node m_objLock = null!;

    /// <param name="UnlockLevel">0 for one that is open.</param>
    public sealed record Shelf(store_data Store, int UnlockLevel);

    protected override void Show(Shelf shelf)
    {
        m_lbNames.Text = shelf.UnlockLevel > 0 ? LocalizeText.Translation(CLOSED, shelf.Store.Category_name, shelf.UnlockLevel) : shelf.Store.Category_name;
        m_objLock.Active = shelf.UnlockLevel > 0;
    }
}
