using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;
using ardo_define;

namespace Ardo.Combat;

/// <summary>The row of round buttons that lead to the contents.</summary>
public sealed class InGameInfoMenu : Component
{
    public Grid m_grid = null!;
    public Button m_btnChannel = null!;

    /// <summary>Leads to a boss that somebody has called, while there is one.</summary>
    public Button m_btnSummonBoss = null!;

    List<QuickMenuItem> m_listItem = [];

    public void Initialize()
    {
        m_listItem = m_grid.Node.GetAll<QuickMenuItem>(below: true, inactive: true);
        m_listItem.ForEach(item => item.Initialize());
        m_btnChannel.Clicked.Add(OnClickChannel);
        m_btnSummonBoss.Clicked.Add(static () => UIManager.Instance?.Open<IWindow, UIEmptyParam>(eUI_TYPE.BossSummonWarp, default));
        LayOut();
    }

    /// <summary>Inside of dungeons and matches nobody leaves for a menu.</summary>
    public void SetArea(AreaType_e eArea)
    {
        Node.Active = eArea is not (AreaType_e.Dungeon or AreaType_e.GuildWar or AreaType_e.TerritoryWar or AreaType_e.Colosseum);
        m_btnChannel.Node.Active = DataManager.Instance.Access<Data.World>().IsChangeChannel;
    }

    /// <summary>A content has been opened for the player, and its announcement waits for the button to show it.</summary>
    public void OnMenuContentsOpen(DisplayUIType_e eMenu) => StartRoutine(OnMenuContentsOpenCotask(eMenu));

    public void SetActiveMenu(DisplayUIType_e eMenu, bool bActive)
    {
        GetMenu(eMenu)?.SetActive(bActive);
        LayOut();
    }

    public void SetUIButtonEnable(DisplayUIType_e eMenu, bool bEnable) => GetMenu(eMenu)?.m_Button.isEnabled = bEnable;

    public void SetUIAllButtonEnable(bool bEnable) => m_listItem.ForEach(item => item.m_Button.isEnabled = bEnable);

    protected override void Update() => m_btnSummonBoss.Active = GameManager.Instance is { SummonBossId: not 0 };

    static void OnClickChannel()
    {
        if (UIManager.Instance?.IsOpenUI(eUI_TYPE.ChannelChangePopup) == false) NetworkManager.Instance?.cq_local_channel_list();
    }

    IEnumerator OnMenuContentsOpenCotask(DisplayUIType_e eMenu)
    {
        if (GetMenu(eMenu) is { } item)
        {
            SetActiveMenu(eMenu, bActive: true);
            yield return item.OnContentsOpen();
        }
        MessageSender.Instance.CloseContentsOpenPopup();
    }

    /// <summary>The row ends beside the map, however many buttons it has.</summary>
    void LayOut()
    {
        m_grid.Width = m_grid.Cells().Count * m_grid.CellWidth;
        m_grid.Reposition();
    }

    QuickMenuItem? GetMenu(DisplayUIType_e eMenu) => m_listItem.Find(item => item.m_Type == eMenu);
}
