using ardo_define_guild;

namespace Ardo.Guilds;

public sealed partial class GuildUI
{
    /// <summary>Also travels with requests, where it says who asked; from 100 on these are other windows.</summary>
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

    /// <summary>A page asks the server for the records that don't come with it.</summary>
    public readonly record struct GuildParam(ePAGE ePage, long lGuildID, GuildInfo? guildInfo = null, AllianceInfo? allianceInfo = null);
}
