using Ardo.Guilds.Storage;
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Guilds.Pages;

/// <summary>The storages of the guild and of its alliance, and the log of incoming and outgoing items.</summary>
public sealed class GuildStorage : GuildBase
{
    const int STORE_ROOM = 57042;

    public UIToggleGroup m_tab = null!;

    /// <summary>Shows the guild's or the alliance's storage, depending on the tab.</summary>
    public GuildStorage_Inventory m_inventory = null!;

    public GuildStorage_Log m_log = null!;

    public enum eMenu
    {
        Member,
        InLog,
        OutLog,
        Alliance,
    }

    public override int Title => STORE_ROOM;

    public override void Refresh()
    {
        bool allied = Guilds.PCAllianceDbId != 0
            && m_tab.GetToggle((int)eMenu.Alliance)?.Node.Get<MileStoneChecker>()?.m_eTarget.IsReached() != false;
        m_tab.SetActiveToggle((int)eMenu.Alliance, allied);
        if (!allied && m_tab.SelectedIndex == (int)eMenu.Alliance) m_tab.ForceCheck((int)eMenu.Member);
    }

    protected override void OnCreated()
    {
        m_tab.SetEvent((index, on) =>
        {
            if (on) ChangeMenu((eMenu)index);
        });
        m_tab.SetPages(m_inventory, m_log, m_log, m_inventory);
    }

    protected override void Open() => m_tab.ForceCheck((int)eMenu.Member);

    void ChangeMenu(eMenu menu)
    {
        if (menu is eMenu.InLog or eMenu.OutLog) m_log.Show(isInput: menu == eMenu.InLog);
        else m_inventory.Show(isAlliance: menu == eMenu.Alliance);
    }
}
