using Ardo.Auto;
using Ardo.Data;
using Ardo.Menus;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_msg_area;
using ardo_msg_inventory;
using spawner_meta;
using unit_meta;
using world_meta;

namespace Ardo.Progression;

/// <summary>Lists everything that takes time to finish: items in the workshop, crops on the farm, and the buffs of the hot spots.</summary>
public sealed class LifeConditionUI : UIBase2D
{
    const int BENCHES = 85075, BEDS = 85076, TO_WORKSHOP = 85069, TO_BEDS = 73904;

    static readonly making_type_e[] s_Pages = [making_type_e.making, making_type_e.farm];

    public UIToggleGroup m_tabs = null!;
    public RowPool<making_item> m_list = null!;
    public RowPool<spa_trigger> m_pools = null!;
    public Label m_lbCount = null!;

    /// <summary>Opens the workshop, or leads the player to the farm, since crops can be harvested only there.</summary>
    public UIButtonMultiWidget m_btnGo = null!;

    static Data.World World => DataManager.Instance.Access<Data.World>();

    /// <summary>The type of production to list. Ignored while the hot spots are shown.</summary>
    making_type_e Page => s_Pages.ElementAtOrDefault(Math.Max(0, m_tabs.SelectedIndex));

    bool ShowsPools => m_tabs.SelectedIndex == s_Pages.Length;

    public override eUI_TYPE GetUIType() => eUI_TYPE.LifeCondition;

    public override void Initialize()
    {
        m_tabs.SetEvent((_, on) =>
        {
            if (on) Ask();
        });
        m_btnGo.Clicked.Add(() =>
        {
            if (Page == making_type_e.making) MenuManager.MenuOpen(DisplayUIType_e.Making_complete);
            else WalkToBeds();
        });
        On<Message.LifeConditionInfo>(Show);
        On<Message.LifeConditionSpaInfo>(info => m_pools.Fill(info.SpaInfoList));
    }

    /// <summary>Requests the list again after another window was open, since something may have been collected there.</summary>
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
        m_btnGo.Active = !ShowsPools;
        m_btnGo.Text = LocalizeText.Translation(Page == making_type_e.making ? TO_WORKSHOP : TO_BEDS);
        m_btnGo.DisabledReason = Page == making_type_e.making ? "" : World.LeaveRunMessage;
        (m_list.Node.Active, m_pools.Node.Active, m_lbCount.Active) = (!ShowsPools, ShowsPools, !ShowsPools);
        if (ShowsPools) NetworkManager.Instance?.cq_spa_list();
        else NetworkManager.Instance?.cq_making_list(Page);
    }

    void WalkToBeds()
    {
        foreach (zone_info zone in World.WorldList.SelectMany(world => world.Zone_infos ?? []))
            if (World.GetMapSpawnerList(zone.Zone_meta_link).FirstOrDefault(IsBed) is { } bed)
            {
                SelfClose();
                UIManager.Instance?.UICloseAllMenu();
                WorldMapUI_Mini.Walk(new SpawnerMoveControllerData(bed, zone.Zone_meta_link));
                return;
            }

        static bool IsBed(spawner_data place) => MetaTable.Instance.Get<unit_data>(place.Unit_meta_id)?.UnitType == UnitType_e.Crops;
    }

    void Show(Message.LifeConditionInfo info)
    {
        if (ShowsPools || info.eType != Page) return;
        m_list.Fill([.. info.makingItems.OrderBy(work => work.Complete_time)]);
        m_lbCount.Text = LocalizeText.Translation(info.eType == making_type_e.making ? BENCHES : BEDS, info.makingItems.Count, info.nRoomCount);
    }
}
