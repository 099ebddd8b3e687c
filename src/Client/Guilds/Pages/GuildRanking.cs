/*
 * Requests the guild's main info on opening and leaves the drawing to the season ranking widget,
 * which Refresh updates with the guild's rank points.
 */
using Ardo.Net;
using Ardo.Rankings;
using rank_meta;

namespace Ardo.Guilds.Pages;

/// <summary>Shows the guild's rank in this season.</summary>
public sealed class GuildRanking : GuildBase
{
    public SeasonRankingUI m_seasonRanking = null!;

    protected override void Open() => NetworkManager.Instance?.cq_guild_info(Guilds.PCGuildDbId, GuildUI.ePAGE.InfoMain);

    public override void Refresh() => m_seasonRanking.UpdateInfo(rank_type_e.guild, rank_second_type_e.RANK_POINT);
}
