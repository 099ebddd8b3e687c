/*
 * Shows the territories of one world at a time and lets the player page through worlds, pick a
 * territory and see its owner and bids. The page's state is the received territory list, the index
 * of the world and the id of the selected territory; Refresh redraws the map and the details from
 * these. Open connects the handlers and then sends the requests. The answers update the list and
 * call Refresh, while the two bid labels are written only by the handler for bid answers.
 */
using Ardo.Assets;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using territory_meta;
using world_meta;

namespace Ardo.Guilds.Pages;

/// <summary>The territory map with the current phase above it and details of the selected territory beside it.</summary>
public sealed class TerritoryWarUI_Detail : GuildBase
{
    const int TERRITORIES = 23204, ALLIANCES_ONLY = 52000450, LEAST = 52000465, BEST = 52000562;

    /// <summary>Tabs for the map, the facilities and the participants.</summary>
    public UIToggleGroup m_tabBtns = null!;

    public Node m_mapLayer = null!;
    public TerritoryWarZoneLayer m_zoneLayer = null!;
    public TerritoryWarBarracksLayer m_barracksLayer = null!;
    public List<TerritoryWarZoneItem> m_zoneItems = [];
    public TextureWidget m_bgWorldMap = null!;
    public Button m_btnPrev = null!, m_btnNext = null!;
    public TerritoryWarPhases m_phases = null!;

    /// <summary>Tabs of the details: the owner with the territory's benefits, and the bids.</summary>
    public UIToggleGroup m_toggleGroup = null!;

    public TerritoryWarMapLayer_Info m_info = null!;
    public TerritoryWarMapLayer_Bidding m_bidding = null!;
    public Label m_lblWorld = null!, m_lblZone = null!;

    /// <summary>The lowest valid bid for the selected territory, and the highest one so far.</summary>
    public Label m_lblLimitBid = null!, m_lblBestBid = null!;

    /// <summary>
    /// Holds the territories of all worlds received so far. Refresh picks those of the current
    /// world, so paging can draw at once from what is already known.
    /// </summary>
    List<TerritoryInfoEx> m_territoryInfos = [];
    /// <summary>
    /// The first is a position in Worlds, not the id of a world. The second is a territory id, with
    /// 0 for no selection.
    /// </summary>
    int m_curWorldIndex, m_chosen;
    /// <summary>
    /// m_canEnter is the value that the last Refresh drew. The repeated check in Open compares it
    /// with the current one.
    /// </summary>
    bool m_ready, m_canEnter;

    public override int Title => TERRITORIES;

    public override DisplayUIType_e Assets => DisplayUIType_e.Guild;

    /// <summary>The worlds with a castle.</summary>
    static List<world_data> Worlds =>
    [
        .. MetaTable.Instance.All<territory_data>().Where(row => row.Territory_type == TerritoryType.Castle)
            .Select(row => TerritoryInfoEx.WorldOf(row.Meta_id)).Distinct().Order().Select(MetaTable.Instance.Get<world_data>).OfType<world_data>(),
    ];

    static bool CanEnter =>
        Guilds.CheckTerritoryWarState(TerritoryWarTimeInfo.TerritoryWarStatus.Progress, TimeManager.Instance.GetCurrentTime(false));

    /// <summary>
    /// Looked up by id on each read, so the selection survives when an answer replaces the list's
    /// objects. Null while the list lacks that id.
    /// </summary>
    TerritoryInfoEx? Chosen => m_territoryInfos.Find(beacon => IdOf(beacon) == m_chosen);

    public override void Refresh()
    {
        // The guild may have left its alliance while the page was open.
        if (Guilds.PCAllianceDbId == 0) m_tabBtns.Check(0);
        // Without any world there is nothing to draw, and the labels keep their previous text.
        if (Worlds.ElementAtOrDefault(m_curWorldIndex) is not { } world) return;
        m_lblWorld.Text = world.WorldName ?? "";
        m_bgWorldMap.mainTexture = RuntimeObjectManager.Instance?.Load<Texture>(ConfigData.IMAGE_WORLDMAP_PATH + world.Worldmap_resourcePath);
        (m_btnPrev.Active, m_btnNext.Active) = (m_curWorldIndex > 0, m_curWorldIndex < Worlds.Count - 1);
        TerritoryInfoEx[] here = [.. m_territoryInfos.Where(beacon => beacon.zoneMeta.World_meta_id == world.Meta_id)];
        // After a change of world, the selection falls to the first territory there. If none is
        // known for this world, the id stays, so one set from a link isn't lost when Refresh runs
        // before the territories arrive.
        if (!here.Contains(Chosen) && here.Length > 0) m_chosen = IdOf(here[0]);
        m_canEnter = CanEnter;
        // Items are filled by position. With 3 territories and 5 items, the last two get null and
        // aren't selected.
        foreach ((int i, TerritoryWarZoneItem item) in m_zoneItems.Index())
            item.Initialize(here.ElementAtOrDefault(i), here.ElementAtOrDefault(i) is { } beacon && beacon == Chosen, m_canEnter);
        if (Chosen is not { } chosen) return;
        m_lblZone.Text = chosen.Name;
        m_info.Set(chosen);
        m_bidding.Set(chosen);
    }

    protected override void ShowFirstTab()
    {
        m_tabBtns.Check(0);
        // The next Refresh that finds territories for the current world selects the first of them.
        m_chosen = 0;
    }

    protected override void Open()
    {
        // The pages and the tab event are set on the first opening only, whereas the handlers
        // below are connected each time Open runs.
        if (!m_ready)
        {
            m_ready = true;
            m_tabBtns.SetPages(m_mapLayer.Get<Widget>()!, m_zoneLayer, m_barracksLayer);
            m_toggleGroup.SetPages(m_info, m_bidding);
            m_tabBtns.SetEvent(CheckTab);
        }
        // The link is read and cleared in one assignment, so it is followed only once. A world
        // that isn't in Worlds gives index -1, which becomes 0, the first world.
        if (Guilds.territoryLinkInfo != 0)
        {
            (m_chosen, Guilds.territoryLinkInfo) = (Guilds.territoryLinkInfo, 0);
            m_tabBtns.Check(0);
            m_curWorldIndex = Math.Max(0, Worlds.FindIndex(world => world.Meta_id == TerritoryInfoEx.WorldOf(m_chosen)));
        }
        foreach (TerritoryWarZoneItem item in m_zoneItems) On(item.Pressed, beacon =>
        {
            // The id must be set before the two calls, because both read the selection through
            // Chosen.
            m_chosen = IdOf(beacon);
            Refresh();
            RequestBids();
        });
        On<Message.TerritoryWorldInfos>(message =>
        {
            m_territoryInfos = [.. message.infos.Select(TerritoryInfoEx.Create).OfType<TerritoryInfoEx>()];
            Refresh();
        });
        On<Message.TerritoryZoneInfos>(message =>
        {
            TerritoryInfoEx[] renewed = [.. message.infos.Select(TerritoryInfoEx.Create).OfType<TerritoryInfoEx>()];
            // Replaces the territories that the answer contains and keeps the others. The renewed
            // ones move to the end: A, B, C with a renewed B becomes A, C, B, and the map items
            // follow that order.
            m_territoryInfos = [.. m_territoryInfos.ExceptBy(renewed.Select(IdOf), IdOf), .. renewed];
            Refresh();
            RequestBids();
        });
        On<Message.RefreshTerritoryBidInfo>(message =>
        {
            // Drops an answer for a territory that is no longer selected, which can arrive after a
            // quick second click.
            if (message.territoryMetaId != m_chosen || Chosen is not { } chosen) return;
            m_lblLimitBid.Text = LocalizeText.Translation(LEAST, UiFormat.Number(chosen.territoryMeta.Min_bid_money));
            // DefaultIfEmpty makes the highest bid 0 when there are no bids; Max alone would throw
            // on an empty list of numbers.
            m_lblBestBid.Text = LocalizeText.Translation(BEST, UiFormat.Number(message.infos.Select(bid => bid.Bid_money).DefaultIfEmpty().Max()));
        });
        On<Message.GuildTerritoryBattleSlotInfos>(Refresh);
        // Later changes are sent by the server without a request.
        On<Message.GuildTerritoryBattleSlotUpdate>(Refresh);
        Repeat(1, () =>
        {
            m_phases.ShowTime();
            // The time is updated on each run, but the whole page is redrawn only when entry opens
            // or closes.
            if (m_canEnter != CanEnter) Refresh();
        });
        if (NetworkManager.Instance is { } network)
        {
            // The answer to this replaces the whole list and the answer to the next one is merged
            // into it, so the requests are sent in this order.
            network.cq_territory_world_info();
            if (Worlds.ElementAtOrDefault(m_curWorldIndex) is { } shown) network.cq_territory_zone_info(shown.Meta_id);
        }
        NetworkManager.Instance?.cq_guildwar_battleslots(Guilds.PCGuildDbId);
    }

    static int IdOf(TerritoryInfoEx beacon) => beacon.info.Territory_meta_id;

    void RequestBids()
    {
        if (Chosen is { } chosen) NetworkManager.Instance?.cq_territory_bid_info(chosen.zoneMeta.Meta_id);
    }

    [Bound]
    void OnClickWorld(int step)
    {
        // With 3 worlds, a step of 1 from index 2 stays at 2. The inner Max keeps the upper bound
        // at 0 when there are no worlds, since Clamp throws if the upper bound is below the lower
        // one.
        m_curWorldIndex = Math.Clamp(m_curWorldIndex + step, 0, Math.Max(0, Worlds.Count - 1));
        Refresh();
        if (Worlds.ElementAtOrDefault(m_curWorldIndex) is { } world) NetworkManager.Instance?.cq_territory_zone_info(world.Meta_id);
    }

    /// <summary>Returns to the map from the other tabs, which are only for guilds with an alliance.</summary>
    void CheckTab(int index, bool on)
    {
        if (!on || index == 0 || Guilds.GetAllianceAccessState() == GuildManager.AllianceAccessState.EXIST) return;
        m_tabBtns.Check(0);
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(ALLIANCES_ONLY));
    }
}
