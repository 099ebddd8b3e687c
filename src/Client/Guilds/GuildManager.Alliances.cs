using Ardo.Data;
using Ardo.Net;
using Ardo.World;
using ardo_define_guild;
using ardo_msg_guild;

namespace Ardo.Guilds;

// The alliance that the player's guild belongs to.
public sealed partial class GuildManager
{
    static readonly Dictionary<GuildGrade_e, int> s_allianceGrades = new()
    {
        [GuildGrade_e.Master] = 900984854, [GuildGrade_e.SemiMaster] = 900984871, [GuildGrade_e.Normal] = 900982815,
    };

    /// <summary>How near the player's guild is to an alliance.</summary>
    public enum AllianceAccessState
    {
        NOTHING_GUILD,
        NEED_LEV,
        NONE,
        EXIST,
    }

    /// <summary>0 while the player's guild stands alone.</summary>
    public long PCAllianceDbId => GuildInfo?.Alliance_db_id ?? 0;

    /// <summary>The own alliance as the server has last told of it.</summary>
    public AllianceInfo? AllianceInfo { get; private set; }

    /// <summary>The guilds of the own alliance.</summary>
    public List<alliance_guild_info> AllianceMemeberGuild { get; private set; } = [];

    /// <summary>The alliance that the guild asked last takes in whoever asks.</summary>
    public bool ApplyAllianceAutoJoin { get; private set; }

    public void ReqAllianceApply(string strAllianceName, bool isAutoJoin)
    {
        ApplyAllianceAutoJoin = isAutoJoin;
        NetworkManager.Instance?.cq_alliance_apply(strAllianceName, false);
    }

    public bool IsMyAlliance(long allianceDbId) => allianceDbId != 0 && allianceDbId == PCAllianceDbId;

    public static string GetAllianceGradeName(GuildGrade_e eGrade) => s_allianceGrades.TryGetValue(eGrade, out int text) ? LocalizeText.Translation(text) : "-";

    /// <summary>Whether the player leads the guild that leads this alliance.</summary>
    public bool IsAllianceMaster(AllianceInfo? allianceInfo) =>
        allianceInfo is not null && IsMyAlliance(allianceInfo.Db_id) && allianceInfo.Master_guild_dbid == PCGuildDbId && CheckPermission(GuildMemberGrade_e.Master);

    public AllianceAccessState GetAllianceAccessState() =>
        GuildInfo is not { } guild ? AllianceAccessState.NOTHING_GUILD
        : IsMyAlliance(AllianceInfo?.Db_id ?? 0) ? AllianceAccessState.EXIST
        : guild.Level < ConfigManager.Instance.config.alliance.create_level ? AllianceAccessState.NEED_LEV
        : AllianceAccessState.NONE;

    /// <summary>Another window than the one that asked takes it to the alliance's own page.</summary>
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

    /// <summary>The guild has founded or joined one, or left it.</summary>
    public void SetAllianceMyDBID(long allianceDBID)
    {
        (AllianceInfo, AllianceMemeberGuild) = (null, []);
        GuildInfo?.Alliance_db_id = allianceDBID;
        if (allianceDBID != 0) NetworkManager.Instance?.cq_alliance_info(allianceDBID, GuildUI.ePAGE.AllianceSearch);
        else MessageSender.Instance.GuildStartPageUpdate(GuildUI.ePAGE.AllianceSearch, PCGuildDbId);
    }
}
