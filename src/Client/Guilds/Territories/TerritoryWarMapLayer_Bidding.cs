/*
 * Shows the bids for the territory passed to Set and lets the player open the bidding popup.
 * OnShow requests the bids; the answer arrives as a message, is kept in m_bids and
 * m_lTotalBidCost, and makes Show rebuild the list and the own bid. ShowDeed updates only the
 * gold, the countdown and the reason against bidding, so it can run on a timer without refilling
 * the list. Problem supplies that reason to both the button and the click handler.
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_define_guild;
using static Ardo.Guilds.TerritoryWarTimeInfo;

namespace Ardo.Guilds;

/// <summary>Lists the bids for a territory. While the guilds fight for it, its owner heads the list.</summary>
public sealed class TerritoryWarMapLayer_Bidding : Page
{
    const int NO_ALLIANCE = 52000460, BID_STANDS = 52000461, MASTERS_ONLY = 52000462, NOT_NOW = 52000463, OWN_FIRE = 52000464, GUILD_LEVEL = 57179,
        TIME_LEFT = 52000498, LEADERS_ONLY = 52000503;

    public RowPool<TerritoryBidItem.BidData> m_listGrid = null!;

    /// <summary>The bid of the player's alliance; without a bid, only the player's guild.</summary>
    public TerritoryBidItem m_myBid = null!;

    public Label m_lbGold = null!, m_labelBiddingEndRemainTime = null!, m_labelImpossible = null!;
    public Button m_btnBid = null!;

    TerritoryInfoEx? m_beacon;
    List<bid_guild_info> m_bids = [];
    long m_lTotalBidCost;

    static GuildManager Guilds => GuildManager.Instance;

    /// <summary>
    /// Matches by alliance, so this can be a bid that another guild of the alliance has placed.
    /// </summary>
    bid_guild_info? Own => m_bids.Find(bid => Guilds.IsMyAlliance(bid.Alliance_db_id));

    public void Set(TerritoryInfoEx beacon)
    {
        // Drops the bids of the previous territory so that they don't appear under the new one;
        // setting the same territory again keeps them.
        if (m_beacon?.info.Territory_meta_id != beacon.info.Territory_meta_id) m_bids = [];
        m_beacon = beacon;
        if (IsShown) Show();
    }

    protected override void OnShow()
    {
        On<Message.RefreshTerritoryBidInfo>(message =>
        {
            // An answer for a territory that was selected earlier can arrive late and must not
            // replace the current bids. The request names the zone, but the answer is matched by
            // territory.
            if (message.territoryMetaId != m_beacon?.info.Territory_meta_id) return;
            (m_bids, m_lTotalBidCost) = (message.infos, message.totalBidMoney);
            Show();
        });
        Repeat(1, ShowDeed);
        if (m_beacon is not { } beacon) return;
        NetworkManager.Instance?.cq_territory_bid_info(beacon.zoneMeta.Meta_id);
        Show();
    }

    void Show()
    {
        if (m_beacon is not { info: var info }) return;
        DateTime now = TimeManager.Instance.GetCurrentTime(false);
        bool open = Guilds.CheckTerritoryWarState(TerritoryWarStatus.Bidding, now);
        // The owner's row needs both an owner and the Progress state; otherwise the list holds
        // just the bids.
        TerritoryBidItem.BidData[] keeper = info.Owner_guild_db_id == 0 || !Guilds.CheckTerritoryWarState(TerritoryWarStatus.Progress, now) ? [] :
        [
            Of(new()
            {
                Guild_db_id = info.Owner_guild_db_id, Guild_name = info.Owner_guild_name, Guild_emblem = info.Owner_guild_emblem,
                Alliance_db_id = info.Owner_alliance_db_id, Alliance_name = info.Owner_alliance_name,
            }, isOwner: true),
        ];
        m_listGrid.Fill(keeper.Concat(m_bids.Select(bid => Of(bid))));
        // Without a bid of the alliance, a substitute with the player's guild and a bid of 0 is
        // shown.
        m_myBid.Set(Of(Own ?? new()
        {
            Guild_db_id = Guilds.PCGuildDbId, Guild_name = Guilds.GuildInfo?.Name, Guild_emblem = Guilds.GuildInfo?.Emblem ?? 0,
            Alliance_db_id = Guilds.PCAllianceDbId, Alliance_name = Guilds.AllianceInfo?.Name,
        }, isOwner: Guilds.IsMyAlliance(info.Owner_alliance_db_id)));
        ShowDeed();

        // The total serves for the percentage in the row: 300 of 1200 gives 25%, but rank 1 shows
        // 100% and an owner none.
        TerritoryBidItem.BidData Of(bid_guild_info bid, bool isOwner = false) => new(bid, isOwner, m_lTotalBidCost, IsResult: !open);
    }

    void ShowDeed()
    {
        m_lbGold.Text = UiFormat.Number(Guilds.GetGuildMoneyGold());
        string problem = Problem;
        m_btnBid.DisabledReason = problem;
        // Without schedule data the subtraction gives null and thus a zero time span, which leaves
        // the label empty.
        TimeSpan left = Guilds.territoryWarTimeInfo?.biddingEndTime - TimeManager.Instance.GetCurrentTime(false) ?? default;
        m_labelBiddingEndRemainTime.Text = left > TimeSpan.Zero ? LocalizeText.Translation(TIME_LEFT, UiFormat.LongClock(left)) : "";
        m_labelImpossible.Text = problem;
    }

    /// <summary>Returns why the player can't bid; empty if that is possible. The server checks the conditions again.</summary>
    string Problem
    {
        get
        {
            if (m_beacon is not { } beacon || Guilds.GuildInfo is not { } guild) return "";
            int level = GuildManager.GetUnlockLevel(guild_meta.GuildUnlockType_e.LordWar, 1);
            // The first condition that applies supplies the text, so the order decides which
            // reason the player sees. A bid by the player's own guild doesn't block another one.
            // In the last check a larger grade number is refused: with a required grade of 2,
            // grade 3 fails and 2 passes. If either grade is missing, the comparison is false and
            // doesn't block.
            return !Guilds.CheckTerritoryWarState(TerritoryWarStatus.Bidding, TimeManager.Instance.GetCurrentTime(false)) ? LocalizeText.Translation(NOT_NOW)
                : Guilds.PCAllianceDbId == 0 ? LocalizeText.Translation(NO_ALLIANCE)
                : guild.Level < level ? LocalizeText.Translation(GUILD_LEVEL, level)
                : Guilds.IsMyAlliance(beacon.info.Owner_alliance_db_id) ? LocalizeText.Translation(OWN_FIRE)
                : Own is { } bid && !Guilds.IsMyGuild(bid.Guild_db_id) ? LocalizeText.Translation(BID_STANDS)
                : !GuildManager.IsMaster(GuildManager.GetMyMemberInfo(guild)?.Grade ?? 0) ? LocalizeText.Translation(MASTERS_ONLY)
                : Guilds.AllianceMemeberGuild.Find(one => Guilds.IsMyGuild(one.Guild_db_id))?.Grade > Guilds.AllianceInfo?.Territorywar_req_grade
                    ? LocalizeText.Translation(LEADERS_ONLY)
                : "";
        }
    }

    [Bound]
    void OnClickBidRefresh()
    {
        if (m_beacon is { } beacon) NetworkManager.Instance?.cq_territory_bid_info(beacon.zoneMeta.Meta_id);
    }

    [Bound]
    void OnClickBid()
    {
        // Evaluates the conditions again at the click, because the button's state dates from the
        // last timer run. The popup gets the alliance's current bid, or 0 if there is none.
        if (m_beacon is { } beacon && Problem.Length == 0)
            UIManager.Instance?.Open<TerritoryWarUI_BiddingPopup, TerritoryWarUI_BiddingPopup.Param>(eUI_TYPE.TerritoryBiddingKeyPad,
                new(beacon, Own?.Bid_money ?? 0, Guilds.GetGuildMoneyGold()));
    }
}
