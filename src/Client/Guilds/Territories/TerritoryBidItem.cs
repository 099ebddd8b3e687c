using Ardo.Data;
using Ardo.People;
using Ardo.Ui;
using ardo_define_guild;

namespace Ardo.Guilds;

/// <summary>Shows a guild's bid for a territory, or the territory's owner.</summary>
public sealed class TerritoryBidItem : Row<TerritoryBidItem.BidData>
{
    const int KEEPS = 52000452;

    public Label m_lbRank = null!, m_lbName = null!, m_lbAlliance = null!, m_lbBid = null!;
    public Sprite m_sprMark = null!;

    /// <param name="BidInfo">The guild and its bid.</param>
    /// <param name="IsOwner">Whether the guild owns the territory.</param>
    public readonly record struct BidData(bid_guild_info BidInfo, bool IsOwner);

    protected override void Show(BidData data)
    {
        m_lbRank.Text = data.IsOwner ? "" : $"{data.BidInfo.Ranking}";
        GuildMarks.SetGuildMark(m_sprMark, data.BidInfo.Guild_emblem);
        m_lbName.Text = Label.Escape(data.BidInfo.Guild_name ?? "");
        m_lbAlliance.Text = Label.Escape(data.BidInfo.Alliance_name ?? "");
        m_lbBid.Text = data.IsOwner ? LocalizeText.Translation(KEEPS) : UiFormat.Number(data.BidInfo.Bid_money);
    }
}
