using Ardo.Auto;
using Ardo.Combat;
using Ardo.Data;
using Ardo.Dialogue;
using Ardo.Menus;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;
using ardo_define;
using ardo_msg_area;
using ardo_msg_inventory;
using buff_meta;
using hotspot_meta;
using spawner_meta;
using unit_meta;

namespace Ardo.Progression;

/// <summary>
/// Lists everything that takes time to finish: items in the workshop, crops on the farm, the fishing boat's voyage, and the buffs of the hot spots.
/// </summary>
public sealed class LifeConditionUI : UIBase2D
{
    const int TODAY = 61002;

    /// <summary>The pages before the one with the hot spots, with the texts for the number of items and for the button.</summary>
    static readonly (making_type_e Type, int Count, int Go)[] s_Pages =
        [(making_type_e.making, 85075, 85069), (making_type_e.farm, 85076, 73904), (making_type_e.seafish, 61000, 61001)];

    public UIToggleGroup m_tabs = null!;
    public RowPool<making_item> m_list = null!;
    public RowPool<spa_trigger> m_pools = null!;
    public Label m_lbCount = null!;

    /// <summary>The buff that the hot spots give today.</summary>
    public Label m_lbToday = null!;

    /// <summary>Opens the workshop or the sea map, or leads the player to the farm, since crops can be harvested only there.</summary>
    public UIButtonMultiWidget m_btnGo = null!;

    static Data.World World => DataManager.Instance.Access<Data.World>();

    /// <summary>The type of production to list. Ignored while the hot spots are shown.</summary>
    (making_type_e Type, int Count, int Go) Page => s_Pages.ElementAtOrDefault(Math.Max(0, m_tabs.SelectedIndex));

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
            if (Page.Type == making_type_e.farm) WalkToBeds();
            else MenuManager.MenuOpen(Page.Type == making_type_e.making ? DisplayUIType_e.Making_complete : DisplayUIType_e.SeaFishing);
        });
        On<Message.LifeConditionInfo>(Show);
        On<Message.LifeConditionSpaInfo>(info => m_pools.Fill(info.SpaInfoList.Where(pool => pool.End_time != 0).OrderByDescending(pool => pool.End_time)
            .Take(ConfigManager.Instance.config.bath.hotspot_trigger_max_count)));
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
        (m_list.Node.Active, m_pools.Node.Active, m_lbCount.Active, m_lbToday.Active) = (!ShowsPools, ShowsPools, !ShowsPools, ShowsPools);
        if (ShowsPools)
        {
            m_lbToday.Text = Today();
            NetworkManager.Instance?.WaitFor(ardo_msg.Id_e.sa_spa_list);
            NetworkManager.Instance?.cq_spa_list();
            return;
        }
        m_btnGo.Text = LocalizeText.Translation(Page.Go);
        m_btnGo.DisabledReason = Page.Type == making_type_e.farm ? World.LeaveRunMessage : "";
        NetworkManager.Instance?.cq_making_list(Page.Type);
    }

    /// <summary>Describes today's buff of the hot spots for the player's class.</summary>
    static string Today()
    {
        hotspot_data? spot = MetaTable.Instance.Get<hotspot_data>(ConfigManager.Instance.config.hotspot.hotspot_meta_id);
        hotspot_skill? entry = HotSpotBuffs.EntryOf(spot, TimeManager.Today.DayOfWeek, DataManager.Instance.Player?.JobType ?? 0);
        if (entry?.Hotspot_buff_note is { Length: > 0 } note) return note;
        return MetaTable.Instance.Get<buff_data>(entry?.Buff_meta_id ?? 0) is { } buff
            ? LocalizeText.Translation(TODAY, buff.BuffName ?? "", BuffManager.GetBuffDescription(buff, nLevel: 1)) : "";
    }

    /// <summary>The farm's beds with the zone in which they are.</summary>
    static IEnumerable<(spawner_data Bed, int Zone)> Beds =>
        from zone in World.WorldList.SelectMany(world => world.Zone_infos ?? []).Select(zone => zone.Zone_meta_link).Distinct()
        from place in World.GetMapSpawnerList(zone)
        where MetaTable.Instance.Get<unit_data>(place.Unit_meta_id)?.UnitType == UnitType_e.Crops
        select (place, zone);

    void WalkToBeds()
    {
        if (Beds.FirstOrDefault() is not { Bed: { } bed, Zone: var zone }) return;
        SelfClose();
        UIManager.Instance?.UICloseAllMenu();
        SpawnerMoveControllerData walk = new(bed, zone);
        WorldMapUI_Mini.Walk(walk);
        EmptyBed.WalkThereAfter(walk);
    }

    void Show(Message.LifeConditionInfo info)
    {
        if (ShowsPools || info.eType != Page.Type) return;
        m_list.Fill([.. info.makingItems.OrderBy(work => work.Complete_time)]);
        m_lbCount.Text = LocalizeText.Translation(Page.Count, info.makingItems.Count,
            info.eType == making_type_e.farm ? Beds.Sum(place => place.Bed.Unit_count) : info.nRoomCount);
    }
}
