using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;
using ardo_define_guild;
using ardo_msg_guild;

namespace Ardo.Guilds;

// The alliance of the player's guild.
public sealed partial class GuildManager
{
    static readonly Dictionary<GuildGrade_e, int> s_allianceGrades = new()
    {
        [GuildGrade_e.Master] = 900984854, [GuildGrade_e.SemiMaster] = 900984871, [GuildGrade_e.Normal] = 900982815,
    };

    /// <summary>Ids of the texts for alliance events: about another guild, and about the player's guild.</summary>
    static readonly Dictionary<GuildEvent_e, (int Other, int Own)> s_allianceNews = new()
    {
        [GuildEvent_e.ALLIANCE_JOINED] = (52000331, 52000332), [GuildEvent_e.ALLIANCE_LEFT] = (52000333, 52000334),
        [GuildEvent_e.ALLIANCE_REMOVED] = (52000335, 52000336),
        [GuildEvent_e.ALLIANCE_GRADE] = (52000337, 52000338), [GuildEvent_e.ALLIANCE_APPLIED] = (52000339, 52000339),
        [GuildEvent_e.ALLIANCE_REJECTED] = (52000340, 52000340),
    };

    /// <summary>Whether the player's guild has an alliance or meets the conditions for one.</summary>
    public enum AllianceAccessState
    {
        NOTHING_GUILD,
        NEED_LEV,
        NONE,
        EXIST,
    }

    /// <summary>Id of the alliance; 0 if the player's guild has none.</summary>
    public long PCAllianceDbId => GuildInfo?.Alliance_db_id ?? 0;

    /// <summary>The player's alliance as last sent by the server; null if unknown.</summary>
    public AllianceInfo? AllianceInfo { get; private set; }

    /// <summary>The guilds in the player's alliance.</summary>
    public List<alliance_guild_info> AllianceMemeberGuild { get; private set; } = [];

    /// <summary>Whether the alliance has accepted the last application automatically.</summary>
    public bool ApplyAllianceAutoJoin { get; private set; }

    public void ReqAllianceApply(string strAllianceName)
    {
        ApplyAllianceAutoJoin = false;
        NetworkManager.Instance?.cq_alliance_apply(strAllianceName, false);
    }

    public bool IsMyAlliance(long allianceDbId) => allianceDbId != 0 && allianceDbId == PCAllianceDbId;

    public static string GetAllianceGradeName(GuildGrade_e eGrade) => s_allianceGrades.TryGetValue(eGrade, out int text) ? LocalizeText.Translation(text) : "-";

    /// <summary>Whether the player is the master of the alliance's leading guild.</summary>
    public bool IsAllianceMaster(AllianceInfo? allianceInfo) =>
        allianceInfo is not null && IsMyAlliance(allianceInfo.Db_id) && allianceInfo.Master_guild_dbid == PCGuildDbId
        && CheckPermission(GuildMemberGrade_e.Master);

    public AllianceAccessState GetAllianceAccessState() =>
        GuildInfo is not { } guild ? AllianceAccessState.NOTHING_GUILD
        : IsMyAlliance(AllianceInfo?.Db_id ?? 0) ? AllianceAccessState.EXIST
        : guild.Level < ConfigManager.Instance.config.alliance.create_level ? AllianceAccessState.NEED_LEV
        : AllianceAccessState.NONE;

    /// <summary>Handles the data of an alliance. After a request from the search page, the alliance's page opens.</summary>
    public void AllianceInfoReqComplete(AllianceInfo alliance, GuildUI.ePAGE eInfo)
    {
        if (IsMyAlliance(alliance.Db_id))
        {
            AllianceInfo = alliance;
            if (UnitManager.Instance?.PC?.p_UnitData is { } player) player.AllianceName = alliance.Name ?? "";
            MessageSender.Instance.GameUpdateStatusGuild();
        }
        if (eInfo == GuildUI.ePAGE.AllianceSearch) MessageSender.Instance.GuildPageChange(new(GuildUI.ePAGE.AllianceMain, PCGuildDbId, GuildInfo, alliance));
        else MessageSender.Instance.AllianceInfoUpdate(alliance, []);
    }

    public void SetAllianceMemberInfo(sa_alliance_member_info info)
    {
        if (IsMyAlliance(info.Alliance_db_id)) AllianceMemeberGuild = info.Infos ?? [];
        MessageSender.Instance.AllianceStorageMember(info.Infos ?? []);
    }

    static string TextOfAlliance(sn_guild_event news) => s_allianceNews.TryGetValue(news.Type, out (int Other, int Own) text)
        ? LocalizeText.Translation(news.Player_db_id == news.Guild_db_id ? text.Own : text.Other, news.Guild_name, news.By,
            GetAllianceGradeName((GuildGrade_e)news.Value)) : "";

    /// <summary>Handles an alliance event: notifies the player and requests the data again.</summary>
    void RenewAlliance(sn_guild_event news)
    {
        bool isAsked = news.Type is GuildEvent_e.ALLIANCE_APPLIED or GuildEvent_e.ALLIANCE_REJECTED;
        // Events about the player's guild get a notice in addition to the line in the chat.
        if (isAsked || news.Player_db_id == news.Guild_db_id) InGameNoticeUI.ShowFeedbackMessage(TextOfAlliance(news));
        if (isAsked) return;
        ApplyAllianceAutoJoin |= news.Type == GuildEvent_e.ALLIANCE_JOINED && news.Player_db_id == news.Guild_db_id;
        // The old data is cleared, because the guild may no longer have an alliance. The guild data that Renew requests contains the current one.
        AllianceInfo = null;
        Renew();
    }

    /// <summary>Sets the alliance after the player's guild has created, joined or left one; 0 means none.</summary>
    public void SetAllianceMyDBID(long allianceDBID)
    {
        (AllianceInfo, AllianceMemeberGuild) = (null, []);
        GuildInfo?.Alliance_db_id = allianceDBID;
        if (allianceDBID != 0) NetworkManager.Instance?.cq_alliance_info(allianceDBID, GuildUI.ePAGE.AllianceSearch);
        else MessageSender.Instance.GuildStartPageUpdate(GuildUI.ePAGE.AllianceSearch, PCGuildDbId);
    }
}
