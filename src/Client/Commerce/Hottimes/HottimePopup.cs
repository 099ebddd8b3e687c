/*
 * Shows the active part of the hot times it is given, and links to the page with the full list.
 */
using Ardo.Menus;
using Ardo.Ui;
using ardo_define;

namespace Ardo.Commerce;

/// <summary>Lists the hot times that are active now.</summary>
public sealed class HottimePopup : Component
{
    public RowPool<HottimeData> m_reuseGrid = null!;
    public Button m_btnClose = null!, m_btnDetail = null!;

    /// <summary>
    /// The filter runs only at this call, so the list must be filled again when a hot time begins
    /// or ends.
    /// </summary>
    public void RefreshScroll(IEnumerable<HottimeData> hottimes) => m_reuseGrid.Fill(hottimes.Where(hottime => hottime.CheckIsActive()));

    protected override void OnCreated()
    {
        m_btnClose.Clicked.Add(() => Node.Active = false);
    }

    /// <summary>Opens the page with all hot times.</summary>
    [Bound]
    void OnClick_MoveHottimeDetail()
    {
        MenuManager.MenuOpen(DisplayUIType_e.AccessReward);
        // Must follow the call that opens the menu, because it looks up that window.
        UIManager.Instance?.Get<AccessRewardUI>(eUI_TYPE.AccessReward)?.m_eventCbtLayer.ForceSelectTab(eventType_e.HotTime);
    }
}
