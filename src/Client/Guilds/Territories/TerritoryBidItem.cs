using Ardo.Data;
using Ardo.People;
using Ardo.Ui;
using ardo_define_guild;

namespace Ardo.Guilds;

/// <summary>A bid for a beacon, or whoever keeps it; later, who was drawn to fight for it.</summary>
public sealed class TerritoryBidItem : Row<TerritoryBidItem.BidData>
{
    const int KEEPS = 52000452;

    public Label m_lbRank = null!, m_lbName = null!, m_lbAlliance = null!, m_lbBid = null!;
    public Sprite m_sprMark = null!;

    /// <param name="BidInfo">Who, and how much.</param>
    /// <param name="IsKeeper">The fire is his.</param>
    public readonly record struct BidData(bid_guild_info BidInfo, bool IsKeeper);

    protected override void Show(BidData data)
    {
        m_lbRank.Text = data.IsKeeper ? "" : $"{data.BidInfo.Ranking}";
        GuildMarks.SetGuildMark(m_sprMark, data.BidInfo.Guild_emblem);
        m_lbName.Text = Label.Escape(data.BidInfo.Guild_name ?? "");
        m_lbAlliance.Text = Label.Escape(data.BidInfo.Alliance_name ?? "");
        m_lbBid.Text = data.IsKeeper ? LocalizeText.Translation(KEEPS) : UiFormat.Number(data.BidInfo.Bid_money);
    }
}
