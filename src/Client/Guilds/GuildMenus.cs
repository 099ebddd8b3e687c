/*
 * Binds the guild's menu entries to pages of the guild window. War and raid pass the waiting check
 * first, which opens nothing and tells the player while the waiting lasts.
 */
using Ardo.Menus;
using Menu = ardo_define.DisplayUIType_e;

namespace Ardo.Guilds;

sealed class GuildMenus : FeatureMenus
{
    public GuildMenus()
    {
        // Without a guild the id is 0, which leads to the search page.
        RunsAction(Menu.Guild, static () => OpenGuild(PCGuild < 1 ? GuildUI.ePAGE.InfoSearch : GuildUI.ePAGE.InfoMain));
        RunsAction(Menu.GuildWar, static () => OpenFights(GuildUI.ePAGE.GuildWar));
        RunsAction(Menu.GuildRaid, static () => OpenFights(GuildUI.ePAGE.RaidSelect));
        // A player who joins a guild before reaching the required level sees the menu, too.
        ShowsEarly(Menu.Guild, static () => PCGuild != 0);
    }

    static long PCGuild => GuildManager.Instance.PCGuildDbId;

    static void OpenFights(GuildUI.ePAGE page)
    {
        if (GuildManager.CheckWaitAndShowMessage()) OpenGuild(page);
    }

    static void OpenGuild(GuildUI.ePAGE page) => Open(Menu.Guild, new GuildUI.GuildParam(page, PCGuild));
}
