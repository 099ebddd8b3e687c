using Ardo.Badges;
using Ardo.Data;
using Ardo.Net;
using Ardo.People;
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
    const int JOINED = 23259, LEFT = 23260, REMOVED = 23261, DISBANDED = 23263, GRADE = 23264, RULES = 23265, GUILD = 23279, YOU_ARE_OUT = 900977429,
        YOU_ARE_IN = 52000321, LEVEL_UP = 52000322,
        SKILL_BEGUN = 52000323, SKILL_RAISED = 52000324, QUEST = 52000325, HANDED_OUT = 52000326, FOR_YOU = 52000327, YOUR_GRADE = 52000330;

    /// <summary>What is settled there is settled for the own guild.</summary>
    static readonly eUI_TYPE[] s_ownWindows =
    [
        eUI_TYPE.CreateGuild, eUI_TYPE.CreateAlliance, eUI_TYPE.GuildInfoPopup, eUI_TYPE.AllianceInfoPopup, eUI_TYPE.GuildDonation,
        eUI_TYPE.GuildStorageFilterPopup, eUI_TYPE.GuildRaidEnterPopup, eUI_TYPE.GuildWarChallenge, eUI_TYPE.TerritoryBiddingKeyPad,
        eUI_TYPE.GuildMasterQuest,
    ];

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
            // Other windows hear it when the own guild has changed.
            case GuildUI.ePAGE._Begin or >= GuildUI.ePAGE._Max:
                break;
            case GuildUI.ePAGE.InfoMain or GuildUI.ePAGE.InfoMember or GuildUI.ePAGE.Storage:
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
        if (news.Type == GuildEvent_e.BELONGS)
        {
            m_leaveDate = new DateTime(TimeManager.ServerTicks).AddSeconds(news.Value);
            Belong(news.Guild_db_id);
            return;
        }
        if (news.Type == GuildEvent_e.UPDATED_MONEY)
        {
            UpdateMoney(money_type_e.guild_money_gold, news.Guild_money_gold);
            UpdateMoney(money_type_e.guild_money_key, news.Guild_money_key);
        }
        if (news.Type is GuildEvent_e.JOINED or GuildEvent_e.LEFT or GuildEvent_e.REMOVED or GuildEvent_e.DISBANDED)
            MessageSender.Instance.GameUpdateUnitNameColor();
        AddChatMessage(TextOf(news));
        if (news.Type == GuildEvent_e.UPDATED_GRADE && news.Player_db_id == OwnId)
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(YOUR_GRADE, GetGuildGradeName(news.New_grade)));
        if (news.Type >= GuildEvent_e.ALLIANCE_JOINED && news.Type <= GuildEvent_e.ALLIANCE_UPDATED) RenewAlliance(news);
        else if (news.Type == GuildEvent_e.SKILL) NetworkManager.Instance?.Unawaited(() => NetworkManager.Instance.cq_guild_buff_list(news.Guild_db_id));
        else if (news.Type == GuildEvent_e.HANDED_OUT) ShowGift(news);
        // Whoever has another grade may do other things.
        else if (news.Player_db_id != OwnId || news.Type == GuildEvent_e.UPDATED_GRADE) Renew();
        else if (news.Type is GuildEvent_e.JOINED or GuildEvent_e.CREATE) Enter(news);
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
            eType = ChattingType_e.Guild, strAuthor = LocalizeText.Translation(GUILD), strTarget = "", strContent = strText,
            CharMetaID = character, Level = level,
            languageType = SystemLanguage.Unknown, Color_ = "", BoxColor = "",
        });
        MessageSender.Instance.CommunityPushChat();
    }

    void TakeOwn(GuildInfo guild)
    {
        if (guild.Alliance_db_id == 0 || (AllianceInfo is { } before && before.Db_id != guild.Alliance_db_id))
            (AllianceInfo, AllianceMemeberGuild) = (null, []);
        GuildInfo = guild;
        BadgeManager.Instance.UpdateBadge(eBadgeType.GuildDonationItem);
        if (guild.Alliance_db_id == 0 || AllianceInfo is not null || NetworkManager.Instance is not { } network) return;
        network.Unawaited(() =>
        {
            network.cq_alliance_info(guild.Alliance_db_id, GuildUI.ePAGE.AllianceMain);
            network.cq_alliance_member_info(guild.Alliance_db_id);
            network.cq_alliance_applicants(0, JOIN_REQUEST_COUNT);
        });
    }

    /// <summary>Something has changed about the others.</summary>
    void Renew()
    {
        if (GuildInfo is { } guild && NetworkManager.Instance is { } network)
            network.Unawaited(() => network.cq_guild_info(guild.Db_id, GuildUI.ePAGE.InfoMain));
    }

    /// <summary>What has changed while the line was broken: the game has the guild that the player has.</summary>
    void Belong(long guild)
    {
        if (guild == (GuildInfo?.Db_id ?? 0)) return;
        m_toldGuild = (guild, ShownGuild);
        if (GuildInfo is not null) Forget();
        if (guild != 0) ReqGuildBaseInfos();
    }

    /// <summary>The player belongs to a guild from now on, and has all that is open there.</summary>
    void Enter(sn_guild_event news)
    {
        m_toldGuild = (news.Guild_db_id, ShownGuild);
        // Somebody may have taken him in while he wrote down the rules of his own.
        UIManager.Instance?.Close(eUI_TYPE.CreateGuild);
        // Others have asked him in vain.
        UIManager.Instance?.Get<RequestBoxUI>(eUI_TYPE.RequestMsgBox)?.Withdraw(RequestBoxUI.eRequestType.GuildInvite);
        if (news.Type == GuildEvent_e.JOINED) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(YOU_ARE_IN, Label.Escape(news.Guild_name ?? "")));
        MessageSender.Instance.GuildStartPageUpdate(GuildUI.ePAGE.InfoMain, news.Guild_db_id);
        ReqGuildBaseInfos(GuildUI.ePAGE.InfoMain);
    }

    /// <summary>Things of the store room have a new owner; he reads from whom they are.</summary>
    void ShowGift(sn_guild_event news)
    {
        if (news.Player_db_id != OwnId) return;
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(FOR_YOU, Label.Escape(news.By ?? ""), NameOfThing(news.Value), news.Count));
    }

    static string NameOfThing(int item) => MetaTable.Instance.Get<item_meta.item_data>(item)?.ItemName ?? "";

    void Leave(GuildEvent_e type)
    {
        if (type == GuildEvent_e.REMOVED) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(YOU_ARE_OUT));
        m_toldGuild = (0, ShownGuild);
        Forget();
        MessageSender.Instance.GuildStartPageUpdate(GuildUI.ePAGE.InfoSearch, 0);
    }

    /// <summary>Nothing of a guild is left in the game, also when it was left while the line was broken.</summary>
    void Forget()
    {
        (GuildInfo, AllianceInfo, AllianceMemeberGuild) = (null, null, []);
        foreach (eUI_TYPE window in s_ownWindows) UIManager.Instance?.Close(window);
        // Its wars and its cellar are nothing to the player any more.
        (BattleSlots, TerritoryBattleSlots) = ([], []);
        CheckAndSendGuildWarMenu();
        SetRaidRoomInfos(null, null);
        BadgeManager.Instance.RemoveBadge(eBadgeType.MenuGuild, 0);
        DataManager.Instance.Access<Quest>().ClearGuildQuestInfo();
        DataManager.Instance.Access<Chat>().RemoveGuildChat();
    }

    static string TextOf(sn_guild_event news) => news.Type switch
    {
        GuildEvent_e.JOINED => LocalizeText.Translation(JOINED, news.Name),
        GuildEvent_e.LEFT => LocalizeText.Translation(LEFT, news.Name),
        GuildEvent_e.REMOVED => LocalizeText.Translation(REMOVED, news.Name),
        GuildEvent_e.DISBANDED => LocalizeText.Translation(DISBANDED),
        GuildEvent_e.UPDATED_GRADE => LocalizeText.Translation(GRADE, news.Name, GetGuildGradeName(news.Old_grade), GetGuildGradeName(news.New_grade)),
        GuildEvent_e.UPDATED_GUILD_INFO => LocalizeText.Translation(RULES),
        GuildEvent_e.LEVEL_UP => LocalizeText.Translation(LEVEL_UP, news.Value),
        GuildEvent_e.SKILL when MetaTable.Instance.Get<buff_meta.buff_data>(news.Value) is { } skill =>
            news.Count == 0 ? LocalizeText.Translation(SKILL_BEGUN, skill.BuffName) : LocalizeText.Translation(SKILL_RAISED, skill.BuffName, news.Count),
        GuildEvent_e.QUEST => LocalizeText.Translation(QUEST, news.By, MetaTable.Instance.Get<guildQuest_meta.guildQuest_data>(news.Value)?.Title),
        GuildEvent_e.HANDED_OUT => LocalizeText.Translation(HANDED_OUT, news.Name, NameOfThing(news.Value), news.Count),
        >= GuildEvent_e.ALLIANCE_JOINED and <= GuildEvent_e.ALLIANCE_UPDATED => TextOfAlliance(news),
        _ => "",
    };
}
