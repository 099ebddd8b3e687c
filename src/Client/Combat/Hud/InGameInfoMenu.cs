using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;

namespace Ardo.Combat;

/// <summary>The row of round buttons that lead to the contents.</summary>
public sealed class InGameInfoMenu : Component
{
    public Grid m_grid = null!;
    public Button m_btnChannel = null!;

    List<QuickMenuItem> m_listItem = [];

    public void Initialize()
    {
        m_listItem = m_grid.Node.GetAll<QuickMenuItem>(below: true, inactive: true);
        m_listItem.ForEach(item => item.Initialize());
        m_btnChannel.Clicked.Add(OnClickChannel);
        SetArea();
        m_grid.Reposition();
    }

    /// <summary>Inside of dungeons and matches nobody leaves for a menu.</summary>
    public void SetArea()
    {
        Data.World world = DataManager.Instance.Access<Data.World>();
        Node.Active = !(world.IsDungeon || world.IsGuildWar || world.IsColosseum);
        m_btnChannel.Node.Active = world.IsChangeChannel;
    }

    public void SetActiveMenu(DisplayUIType_e eMenu, bool bActive)
    {
        GetMenu(eMenu)?.SetActive(bActive);
        m_grid.Reposition();
    }

    public void SetUIButtonEnable(DisplayUIType_e eMenu, bool bEnable) => GetMenu(eMenu)?.m_Button.isEnabled = bEnable;

    public void SetUIAllButtonEnable(bool bEnable) => m_listItem.ForEach(item => item.m_Button.isEnabled = bEnable);

    static void OnClickChannel()
    {
        if (UIManager.Instance?.IsOpenUI(eUI_TYPE.ChannelChangePopup) == false) NetworkManager.Instance?.cq_local_channel_list();
    }

    QuickMenuItem? GetMenu(DisplayUIType_e eMenu) => m_listItem.Find(item => item.m_Type == eMenu);
}
