using Ardo.Badges;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_define_guild;
using ardo_msg_chatting;
using ardo_msg_guild;
using money_meta;
using unit_meta;

namespace Ardo.Guilds;

// What happens in guilds, and what it changes for the player.
public sealed partial class GuildManager
{
    const int JOINED = 23259, LEFT = 23260, REMOVED = 23261, DISBANDED = 23263, GRADE = 23264, RULES = 23265, GUILD = 23279, YOU_ARE_OUT = 900977429;

    /// <summary>The guild that the player asked last, and whether it takes in whoever asks.</summary>
    public long ApplyGuildId { get; private set; }

    public bool ApplyGuildAutoJoin { get; private set; }

    /// <summary>Asks a guild to take the player in; whoever has asked another one must say that he means it.</summary>
    public void ReqGuildApplyNot(long db_id, bool isAutoJoin, bool bConfirm)
    {
        (ApplyGuildId, ApplyGuildAutoJoin) = (db_id, isAutoJoin);
        NetworkManager.Instance?.cq_guild_apply(db_id, bConfirm);
    }

    /// <summary>A guild was asked about; who wanted to know gets it.</summary>
    public void GuildInfoReqComplete(GuildInfo guild, GuildUI.ePAGE eInfo)
    {
        if (IsMyGuild(guild.Db_id)) TakeOwn(guild);
        switch (eInfo)
        {
            case GuildUI.ePAGE._Begin or GuildUI.ePAGE._Max:
                break;
            case GuildUI.ePAGE.Specialization:
                MessageSender.Instance.SpecializationSocialRefresh(Progression.SpecializationSocialPopup.eTab.Guild, null);
                break;
            case GuildUI.ePAGE.ChatWhisper:
                MessageSender.Instance.CommunityGuildChat();
                break;
            case GuildUI.ePAGE.InfoMain or GuildUI.ePAGE.InfoMember or GuildUI.ePAGE.Storage or GuildUI.ePAGE.PartyInvite:
                MessageSender.Instance.GuildInfoUpdate(guild);
                break;
            default:
                MessageSender.Instance.GuildPageChange(new(GuildUI.ePAGE.InfoMain, guild.Db_id, guild));
                break;
        }
    }

    /// <summary>The own guild has changed.</summary>
    public void SetGuildInfo(GuildInfo? guild)
    {
        if (guild is null) return;
        TakeOwn(guild);
        MessageSender.Instance.GuildPageRefresh();
    }

    public void GuildEventCompleteNotice(sn_guild_event news)
    {
        if (news.Type == GuildEvent_e.UPDATED_MONEY)
        {
            UpdateMoney(money_type_e.guild_money_gold, news.Guild_money_gold);
            UpdateMoney(money_type_e.guild_money_key, news.Guild_money_key);
        }
        if (news.Type is GuildEvent_e.JOINED or GuildEvent_e.LEFT or GuildEvent_e.REMOVED or GuildEvent_e.DISBANDED) MessageSender.Instance.GameUpdateUnitNameColor();
        AddChatMessage(TextOf(news));
        // Whoever has another grade may do other things.
        if (news.Player_db_id != OwnId || news.Type == GuildEvent_e.UPDATED_GRADE) Renew();
        else if (news.Type is GuildEvent_e.JOINED or GuildEvent_e.CREATE) Enter(news.Guild_db_id);
        else if (news.Type is GuildEvent_e.LEFT or GuildEvent_e.REMOVED or GuildEvent_e.DISBANDED) Leave(news.Type);
    }

    /// <summary>Another total of the guild's money; what is known already is no news.</summary>
    public void UpdateMoney(money_type_e moneyType, long total)
    {
        if (GuildInfo is not { } guild || GameDataFunc.GetMoneyValue(moneyType) == total) return;
        if (moneyType == money_type_e.guild_money_gold) guild.Guild_money_gold = total;
        else guild.Guild_money_key = total;
        MessageSender.Instance.MenuRefreshAsset(moneyType, total);
    }

    /// <summary>The player may give anew.</summary>
    public void DonationCountRefresh()
    {
        if (GetMyMemberInfo(GuildInfo) is not { } member) return;
        member.Donation_count = 0;
        member.Donation_reset_count++;
        MessageSender.Instance.GuildDonationCountRefresh();
    }

    /// <summary>Puts a line into the guild's chat, as if the master had said it.</summary>
    public void AddChatMessage(string strText)
    {
        if (strText.Length == 0 || GuildInfo is not { } guild) return;
        GuildMemberInfo? master = GetMaster(guild);
        Say(strText, MetaTable.Instance.Get<unit_data>(master?.Unit_meta_id ?? 0)?.Unit_ex_meta_id ?? 0, master?.Level ?? 0);
    }

    public static void Say(string strText, int character = 0, int level = 0)
    {
        DataManager.Instance.Access<Chat>().Add(ChattingType_e.Guild, new()
        {
            eType = ChattingType_e.Guild, strAuthor = LocalizeText.Translation(GUILD), strTarget = "", strContent = strText, CharMetaID = character, Level = level,
            languageType = SystemLanguage.Unknown, Color_ = "", BoxColor = "",
        });
        MessageSender.Instance.CommunityPushChat();
    }

    void TakeOwn(GuildInfo guild)
    {
        if (AllianceInfo is not null && AllianceInfo.Db_id != guild.Alliance_db_id) (AllianceInfo, AllianceMemeberGuild) = (null, []);
        GuildInfo = guild;
        BadgeManager.Instance.UpdateBadge(eBadgeType.GuildDonationItem);
        if (guild.Alliance_db_id == 0 || AllianceInfo is not null || NetworkManager.Instance is not { } network) return;
        network.Unawaited(() =>
        {
            network.cq_alliance_info(guild.Alliance_db_id, GuildUI.ePAGE.AllianceMain);
            network.cq_alliance_member_info(guild.Alliance_db_id);
        });
    }

    /// <summary>Something has changed about the others.</summary>
    void Renew()
    {
        if (GuildInfo is { } guild && NetworkManager.Instance is { } network) network.Unawaited(() => network.cq_guild_info(guild.Db_id, GuildUI.ePAGE.InfoMain));
    }

    void Enter(long guild)
    {
        m_nToldGuild = guild;
        MessageSender.Instance.GuildStartPageUpdate(GuildUI.ePAGE.InfoMain, guild);
        NetworkManager.Instance?.cq_guild_info(guild, GuildUI.ePAGE.InfoMain);
    }

    void Leave(GuildEvent_e type)
    {
        if (type == GuildEvent_e.REMOVED) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(YOU_ARE_OUT));
        (m_nToldGuild, GuildInfo, AllianceInfo, AllianceMemeberGuild) = (0, null, null, []);
        // Its wars and its cellar are nothing to the player any more.
        (BattleSlots, TerritoryBattleSlots) = ([], []);
        CheckAndSendGuildWarMenu();
        SetRaidRoomInfos(null, null);
        BadgeManager.Instance.RemoveBadge(eBadgeType.MenuGuild, 0);
        DataManager.Instance.Access<Quest>().ClearGuildQuestInfo();
        DataManager.Instance.Access<Chat>().RemoveGuildChat();
        MessageSender.Instance.GuildStartPageUpdate(GuildUI.ePAGE.InfoSearch, 0);
    }

    static string TextOf(sn_guild_event news) => news.Type switch
    {
        GuildEvent_e.JOINED => LocalizeText.Translation(JOINED, news.Name),
        GuildEvent_e.LEFT => LocalizeText.Translation(LEFT, news.Name),
        GuildEvent_e.REMOVED => LocalizeText.Translation(REMOVED, news.Name),
        GuildEvent_e.DISBANDED => LocalizeText.Translation(DISBANDED),
        GuildEvent_e.UPDATED_GRADE => LocalizeText.Translation(GRADE, news.Name, GetGuildGradeName(news.Old_grade), GetGuildGradeName(news.New_grade)),
        GuildEvent_e.UPDATED_GUILD_INFO => LocalizeText.Translation(RULES),
        _ => "",
    };
}
