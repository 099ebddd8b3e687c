/*
 * Reads the category's sets from the CollectionBook model each time CollectionBookUI shows the
 * sets tab, and keeps no copy, so a refresh is enough to show changed progress.
 */
using Ardo.Data;
using Ardo.Ui;
using ardo_msg_define;

namespace Ardo.Items;

/// <summary>Lists the sets of a category.</summary>
public sealed class CollectionBookSetLayer : Component
{
    const int COMPLETE = 79060;

    public RowPool<CollectionBook.SetData> m_grid = null!;
    public Label m_lbCount = null!;

    public void Set(bookcategory_e eType)
    {
        IReadOnlyList<CollectionBook.SetData> sets = DataManager.Instance.Access<CollectionBook>().GetSetDataByType(eType);
        m_lbCount.Text = LocalizeText.Translation(COMPLETE, sets.Count(set => set.bComplete), sets.Count);
        m_grid.Fill(sets);
    }
}
