using Ardo.Data;
using Ardo.People;
using Ardo.Ui;
using ardo_define_guild;

namespace Ardo.Guilds;

/// <summary>Shows a guild's bid for a territory, or the territory's owner.</summary>
public sealed class TerritoryBidItem : Row<TerritoryBidItem.BidData>
{
    const int KEEPS = 52000452, NO_BID = 52000523, SIGNS = 3;

    static readonly Color s_ours = new(0x77 / 255f, 0xEC / 255f, 0x83 / 255f), s_plain = new(1, 0xF3 / 255f, 0xD6 / 255f);

    public Label m_lbRank = null!, m_lbName = null!, m_lbAlliance = null!, m_lbBid = null!, m_lbPercent = null!;

    /// <summary>Shown instead of the rank: the icon of the territory's owner or, after the bidding, of one of the attackers.</summary>
    public Sprite m_sprRank = null!;

    public Sprite m_sprMark = null!;

    /// <param name="BidInfo">The guild and its bid; a bid of 0 stands for none.</param>
    /// <param name="IsOwner">Whether the guild owns the territory.</param>
    /// <param name="Total">The sum of all bids for the territory.</param>
    /// <param name="IsResult">Whether the bidding is over.</param>
    public readonly record struct BidData(bid_guild_info BidInfo, bool IsOwner, long Total, bool IsResult);

    protected override void Show(BidData data)
    {
        int rank = data.BidInfo.Ranking;
        m_sprRank.Active = data.IsOwner || (data.IsResult && rank is > 0 and <= SIGNS);
        m_sprRank.SpriteName = data.IsOwner ? "icon_team_defender" : $"icon_team_siege{rank}";
        m_lbRank.Text = m_sprRank.Active || rank == 0 ? "" : $"{rank}";
        GuildMarks.SetGuildMark(m_sprMark, data.BidInfo.Guild_emblem);
        m_lbName.Text = Label.Escape(data.BidInfo.Guild_name ?? "");
        m_lbAlliance.Text = Label.Escape(data.BidInfo.Alliance_name ?? "");
        m_lbName.Color = GuildManager.Instance.IsMyAlliance(data.BidInfo.Alliance_db_id) ? s_ours : s_plain;
        m_lbBid.Text = data.IsOwner ? LocalizeText.Translation(KEEPS)
            : data.BidInfo.Bid_money > 0 ? UiFormat.Number(data.BidInfo.Bid_money) : LocalizeText.Translation(NO_BID);
        m_lbPercent.Text = data.IsOwner ? "" : $"{(rank == 1 ? 100 : data.Total == 0 ? 0 : 100f * data.BidInfo.Bid_money / data.Total):0}%";
    }
}
