using Ardo.Ui;
using ardo_define;
using ardo_define_guild;

namespace Ardo.Guilds;

/// <summary>
/// Base of the pages in the guild window. <see cref="Open"/> registers message handlers and requests data, <see cref="Refresh"/> shows the known data and is
/// called again after each change of the guild.
/// </summary>
public abstract class GuildBase : Page
{
    const int GUILD = 23200;

    bool m_isNew;

    /// <summary>The guild that the page is about, with the data that was known when the page was opened.</summary>
    protected GuildUI.GuildParam Param { get; private set; }

    /// <summary>Text id of the page's title.</summary>
    public virtual int Title => GUILD;

    /// <summary>Determines which currencies are shown beside the title.</summary>
    public virtual DisplayUIType_e Assets => DisplayUIType_e.Guild;

    protected static GuildManager Guilds => GuildManager.Instance;

    protected bool IsMine => Guilds.IsMyGuild(Param.lGuildID);

    /// <summary>Data of the page's guild; null if it isn't known yet.</summary>
    protected GuildInfo? Guild => IsMine ? Guilds.GuildInfo : Param.guildInfo;

    /// <summary>Whether the page is for a guild whose data hasn't arrived. For a disbanded guild it never arrives.</summary>
    internal bool IsGuildMissing => Param.lGuildID != 0 && Guild is null;

    public void Show(GuildUI.GuildParam param)
    {
        m_isNew = true;
        // The page may already be open for another guild. It is deactivated first, so that it opens again with the new guild.
        Node.Active = false;
        Param = param;
        Node.Active = true;
    }

    public abstract void Refresh();

    /// <summary>
    /// Selects the page's first tab. Called before <see cref="Open"/>, but not when the page becomes visible again because a window above it was closed.
    /// </summary>
    protected virtual void ShowFirstTab()
    {
    }

    protected virtual void Open()
    {
    }

    protected sealed override void OnShow()
    {
        On<Message.GuildPageRefresh>(Refresh);
        On<Message.GuildInfoUpdate>(message =>
        {
            if (message.guildInfo.Db_id != Param.lGuildID) return;
            Param = Param with { guildInfo = message.guildInfo };
            Refresh();
        });
        if (m_isNew) ShowFirstTab();
        m_isNew = false;
        Open();
        Refresh();
    }
}
