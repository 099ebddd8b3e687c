using Ardo.Data;

namespace Ardo.Guilds;

/// <summary>A tab of the guild shop or of the guild skills; a locked one shows the guild level that unlocks it.</summary>
public sealed class GuildMenuTabItem : Ui.Row<GuildMenuTabItem.Category>
{
    const int CLOSED = 52000308, FROM_LEVEL = 51355;

    public Label m_lbNames = null!;
    public Node m_objLock = null!;

    /// <param name="Value">The shop's category or the group of skills.</param>
    /// <param name="UnlockLevel">The guild level that unlocks the category; 0 if it is unlocked.</param>
    public sealed record Category(int Value, string Name, int UnlockLevel);

    protected override void Show(Category category)
    {
        m_lbNames.Text = category.UnlockLevel > 0 ? LocalizeText.Translation(CLOSED, category.Name, category.UnlockLevel) : category.Name;
        m_objLock.Active = category.UnlockLevel > 0;
        // Locked tabs can't be selected; clicking them shows the guild level that unlocks them.
        Node.Get<Toggle>()!.DisabledReason = category.UnlockLevel == 0 ? "" : LocalizeText.Translation(FROM_LEVEL, category.UnlockLevel);
    }
}
