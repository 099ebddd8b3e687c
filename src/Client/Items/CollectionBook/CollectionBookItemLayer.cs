using Ardo.Data;
using Ardo.Ui;
using ardo_msg_define;

namespace Ardo.Items;

/// <summary>A page of the collection book with its items, details of the selected one, and the progress.</summary>
public sealed class CollectionBookItemLayer : Component
{
    public Label m_lbCount = null!;
    public RowPool<CollectionBook.FoundItem> m_grid = null!;
    public CollectionBookItemInfo m_itemInfo = null!;
    public CollectionBookReward m_collectionReward = null!;

    (bookcategory_e Type, int Page) m_shown;

    public void Set(bookcategory_e eType, int nSubIndex)
    {
        if (DataManager.Instance.Access<CollectionBook>().GetItemDataByType(eType, nSubIndex) is not { } page) return;
        // Items that can be registered now come first.
        m_grid.Fill(page.itemList.OrderByDescending(item => item.bFound));
        if (m_shown != (eType, nSubIndex)) m_grid.ScrollToStart();
        if (m_shown != (eType, nSubIndex) || !m_grid.HasChosen) m_grid.Choose(_ => true);
        m_shown = (eType, nSubIndex);
        int added = page.itemList.Count(item => item.bAdded);
        m_lbCount.Text = $"{added}/{page.itemList.Count}";
        if (m_grid.ChosenData is { } item) m_itemInfo.Set(item);
        m_collectionReward.UpdateData(page, added);
    }

    protected override void OnCreated()
    {
        m_grid.Chosen.Add(m_itemInfo.Set);
        // A registered item moves to the end of the list, so the first one is selected instead.
        Node.GetAbove<UIBase2D>()?.On<Message.CollectionBookItemAdd>(_ => m_shown = default);
    }
}
