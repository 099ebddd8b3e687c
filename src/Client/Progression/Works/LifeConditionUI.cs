using Ardo.Data;
using Ardo.Menus;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using ardo_msg_area;
using ardo_msg_inventory;

namespace Ardo.Progression;

/// <summary>What takes its time, wherever the player is: the works of the workshop, what grows in the beds, and what is in the pools.</summary>
public sealed class LifeConditionUI : UIBase2D
{
    const int BENCHES = 85075, BEDS = 85076;

    static readonly making_type_e[] s_Pages = [making_type_e.making, making_type_e.farm];

    public UIToggleGroup m_tabs = null!;
    public RowPool<making_item> m_list = null!;
    public RowPool<spa_trigger> m_pools = null!;
    public Label m_lbCount = null!;

    /// <summary>Where finished works are taken; nobody reaps from afar.</summary>
    public Button m_btnGo = null!;

    /// <summary>None for the pools.</summary>
    making_type_e Page => s_Pages.ElementAtOrDefault(Math.Max(0, m_tabs.SelectedIndex));

    bool ShowsPools => m_tabs.SelectedIndex == s_Pages.Length;

    public override eUI_TYPE GetUIType() => eUI_TYPE.LifeCondition;

    public override void Initialize()
    {
        m_tabs.SetEvent((_, on) =>
        {
            if (on) Ask();
        });
        m_btnGo.Clicked.Add(() => MenuManager.MenuOpen(DisplayUIType_e.Making_complete));
        On<Message.LifeConditionInfo>(Show);
        On<Message.LifeConditionSpaInfo>(info => m_pools.Fill(info.SpaInfoList));
    }

    /// <summary>From another window back to this one: something may have been taken there.</summary>
    public override void RefreshStack() => Ask();

    protected override void OnOpen()
    {
        base.OnOpen();
        Ask();
        Repeat(1, () =>
        {
            m_list.Refresh();
            m_pools.Refresh();
        });
    }

    void Ask()
    {
        m_btnGo.Active = Page == making_type_e.making && !ShowsPools;
        (m_list.Node.Active, m_pools.Node.Active, m_lbCount.Active) = (!ShowsPools, ShowsPools, !ShowsPools);
        if (ShowsPools) NetworkManager.Instance?.cq_spa_list();
        else NetworkManager.Instance?.cq_making_list(Page);
    }

    void Show(Message.LifeConditionInfo info)
    {
        if (ShowsPools || info.eType != Page) return;
        m_list.Fill([.. info.makingItems.OrderBy(work => work.Complete_time)]);
        m_lbCount.Text = LocalizeText.Translation(info.eType == making_type_e.making ? BENCHES : BEDS, info.makingItems.Count, info.nRoomCount);
    }
}
