using Ardo.Ui;
using ardo_define;
using ardo_define_guild;

namespace Ardo.Guilds;

/// <summary>
/// A page of the guild's house. <see cref="Open"/> listens and asks, <see cref="Refresh"/> shows all that is known; it is called again after
/// each change of the guild.
/// </summary>
public abstract class GuildBase : Page
{
    const int GUILD = 23200;

    /// <summary>Whose page it is, and what was known of it when it opened.</summary>
    protected GuildUI.GuildParam Param { get; private set; }

    /// <summary>Stands above the page.</summary>
    public virtual int Title => GUILD;

    /// <summary>Says which money stands beside the title.</summary>
    public virtual DisplayUIType_e Assets => DisplayUIType_e.Guild;

    protected static GuildManager Guilds => GuildManager.Instance;

    protected bool IsMine => Guilds.IsMyGuild(Param.lGuildID);

    /// <summary>The guild of this page as far as it is known.</summary>
    protected GuildInfo? Guild => IsMine ? Guilds.GuildInfo : Param.guildInfo;

    /// <summary>It is about a guild of which nothing is known.</summary>
    internal bool IsOfNobody => Param.lGuildID != 0 && Guild is null;

    public void Show(GuildUI.GuildParam param)
    {
        // The same page may come again for another guild.
        Node.Active = false;
        Param = param;
        Node.Active = true;
    }

    public abstract void Refresh();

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
        Open();
        Refresh();
    }
}
