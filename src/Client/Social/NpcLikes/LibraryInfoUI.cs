/*
 * Fills both lists and the counter from the Favorability model in Refresh, and shows one list at a
 * time. OnChangeTab, registered with the tab group on creation, switches the lists and then
 * updates the counter, which goes by the page that is visible. SetRewardSelect switches to the
 * gift tab before it picks a collection.
 */
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Social;

/// <summary>Two tabs: the cards of the NPCs, and the gift collections.</summary>
public sealed class LibraryInfoUI : Component
{
    public UIToggleGroup m_tabGroup = null!;
    public Label m_lbCount = null!;
    public RowPool<NpcInfo> m_pNPCLibraryPage = null!;
    public RowPool<GiftPack> m_pGiftLibraryPage = null!;

    public enum eTAB
    {
        None = -1,
        NPC = 0,
        GIFT = 1,
    }

    static Favorability Model => DataManager.Instance.Access<Favorability>();

    public void ChangeTab(eTAB tab) => m_tabGroup.ForceCheck((int)tab);

    public void Refresh()
    {
        m_pNPCLibraryPage.Fill(Model.GetNpcInfoList());
        m_pGiftLibraryPage.Fill(Model.GetGiftPackList());
        ShowCount();
    }

    /// <summary>Shows the collection that contains a gift. The gift is marked in it.</summary>
    public void SetRewardSelect(int nGiftMetaId)
    {
        ChangeTab(eTAB.GIFT);
        m_pGiftLibraryPage.Choose(pack => pack.ListGiftPack.Exists(gift => gift.GiftMetaID == nGiftMetaId));
    }

    protected override void OnCreated() => m_tabGroup.SetEvent(OnChangeTab);

    void OnChangeTab(int nIndex, bool bValue)
    {
        if (!bValue) return;
        bool people = nIndex == (int)eTAB.NPC;
        // Clears the marked gift. GiftPackItem compares its own gift with this id when it is
        // drawn, so the id has to be 0 before the gift list is refreshed below.
        if (people) Model.GiftMetaId = 0;
        m_pNPCLibraryPage.Node.Active = people;
        m_pGiftLibraryPage.Node.Active = !people;
        m_pGiftLibraryPage.Refresh();
        m_pNPCLibraryPage.ScrollToStart();
        m_pGiftLibraryPage.ScrollToStart();
        ShowCount();
    }

    void ShowCount() => m_lbCount.Text = m_pNPCLibraryPage.Node.Active ? $"{Model.GetAcquireNpcCount()}/{Model.GetAcquireNpcMaxCount()}"
        : $"{Model.GetAcquireGiftCount()}/{Model.GetAcquireGiftMaxCount()}";
}
