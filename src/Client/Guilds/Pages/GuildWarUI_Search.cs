using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using ardo_define_guild;

namespace Ardo.Guilds.Pages;

/// <summary>Lists guilds of similar strength that can be challenged.</summary>
public sealed class GuildWarUI_Search : GuildBase
{
    const int WAR = 57049;

    /// <summary>The player's own guild for comparison.</summary>
    public GuildWarOpponent m_own = null!;

    public RowPool<GuildInfoMinimal> m_reuseGrid = null!;

    public override int Title => WAR;

    public override DisplayUIType_e Assets => DisplayUIType_e.GuildWar;

    public override void Refresh()
    {
        if (Guilds.GuildInfo is { } own) m_own.Set(GuildManager.GetShort(own));
        m_reuseGrid.Refresh();
    }

    protected override void Open()
    {
        Refresh();
        On<Message.GuildWarRecommand>(message => m_reuseGrid.Fill(message.listGuilds));
        // After a challenge, the page with the guild's wars shows the new war.
        On<Message.GuildWarChallenged>(_ => MessageSender.Instance.GuildPageChange(new(GuildUI.ePAGE.GuildWar, Guilds.PCGuildDbId)));
        NetworkManager.Instance?.cq_guildwar_recommand_guilds(GuildManager.SEARCH_GUILD_LIST_COUNT);
    }
}
