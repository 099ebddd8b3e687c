using ardo_define_guild;

namespace Ardo.Guilds;

public sealed partial class GuildUI
{
    /// <summary>
    /// The pages of the guild window. Requests send the page along, so that the response is handled by the page that asked. Values from 100 on stand for other
    /// windows.
    /// </summary>
    public enum ePAGE
    {
        _Begin,
        InfoMain,
        InfoSearch,
        InfoMember,
        GuildWar,
        WarTerritory,
        WarSearch,
        TerritoryView,
        InfoSkill,
        InfoGuildQuest,
        InfoGuildMission,
        InfoStore,
        RaidMain,
        RaidSelect,
        RaidInfo,
        DungeonInfo,
        Storage,
        InfoRanking,
        GuildTerritory,
        AllianceMain,
        AllianceSearch,
        AllianceMember,
        AllianceLodgment,
        AllianceRewardHistory,
        AllianceStorage,
        TerritoryDetail,
        _Max,
        PartyInvite = 100,
        Specialization,
        ChatWhisper,
    }

    /// <summary>The page to open, and the guild or alliance that it shows. Data that is null is requested by the page.</summary>
    public readonly record struct GuildParam(ePAGE ePage, long lGuildID, GuildInfo? guildInfo = null, AllianceInfo? allianceInfo = null);
}
