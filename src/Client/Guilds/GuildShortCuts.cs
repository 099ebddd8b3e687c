/*
 * Registers the shortcut buttons that lead to the guild window while a raid, guild war or
 * territory battle is open. Conditions and actions are lambdas, so they read the guild's state
 * when they run, not at registration.
 */
using Ardo.Combat;
using Ardo.Data;
using Ardo.Ui;
using static Ardo.Combat.InGameInfoContentManager;

namespace Ardo.Guilds;

sealed class GuildShortCuts : FeatureShortCuts
{
    public GuildShortCuts()
    {
        Offers(E_SHORTCUT_BUTTON_TYPE.E_GUILDRAID, static () => IsFree && Guilds.IsRaidOpen, static () => OpenGuild(GuildUI.ePAGE.RaidSelect));
        // Opens the page of the guild war or territory battle that is open now.
        Offers(E_SHORTCUT_BUTTON_TYPE.E_GUILDWAR, static () => IsFree && Guilds.IsBattleOpen,
            static () => OpenGuild(Guilds.IsWarOpen ? GuildUI.ePAGE.GuildWar : GuildUI.ePAGE.GuildTerritory));
    }

    static GuildManager Guilds => GuildManager.Instance;

    static bool IsFree => DataManager.Instance.Access<Data.World>().IsFieldOrTown;

    /// <summary>
    /// Passes the player's own guild, whose data the page requests itself.
    /// </summary>
    static void OpenGuild(GuildUI.ePAGE page) => UIManager.Instance?.Open(eUI_TYPE.GuildInfo, new GuildUI.GuildParam(page, Guilds.PCGuildDbId));
}
