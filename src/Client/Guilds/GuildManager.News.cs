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

// Handles guild events and the changes of the player's own membership.
public sealed partial class GuildManager
{
    const int JOIN = 23214, SURE = 23215, ASKED_ANOTHER = 23216, JOINED = 23259, LEFT = 23260, REMOVED = 23261, DISBANDED = 23263, GRADE = 23264,
        RULES = 23265, GUILD = 23279, EXPELLED = 900977429, YOU_ARE_IN = 52000321, LEVEL_UP = 52000322,
        SKILL_BEGUN = 52000323, SKILL_RAISED = 52000324, QUEST = 52000325, HANDED_OUT = 52000326, FOR_YOU = 52000327, YOUR_GRADE = 52000330;

    /// <summary>Windows that concern the player's own guild and are closed when the player leaves it.</summary>
    static readonly eUI_TYPE[] s_ownWindows =
    [
        eUI_TYPE.CreateGuild, eUI_TYPE.CreateAlliance, eUI_TYPE.GuildInfoPopup, eUI_TYPE.AllianceInfoPopup, eUI_TYPE.GuildDonation,
        eUI_TYPE.GuildStorageFilterPopup, eUI_TYPE.GuildRaidEnterPopup, eUI_TYPE.GuildWarChallenge, eUI_TYPE.TerritoryBiddingKeyPad,
        eUI_TYPE.GuildMasterQuest,
    ];

    /// <summary>Windows that concern the guild's alliance and are closed when the guild leaves it.</summary>
    static readonly eUI_TYPE[] s_allianceWindows = [eUI_TYPE.CreateAlliance, eUI_TYPE.AllianceInfoPopup];

    MsgBoxUI.MsgInfo? m_joinQuestion;

    /// <summary>The guild to which the player applied last; ApplyGuildAutoJoin says whether it accepts applicants automatically.</summary>
    public long ApplyGuildId { get; private set; }

    public bool ApplyGuildAutoJoin { get; private set; }

    /// <summary>Asks whether to apply to a guild. The question closes if another guild accepts the player before the answer.</summary>
    public void AskToJoin(long db_id, bool isAutoJoin, bool bConfirm) => MsgBoxUI.Open(m_joinQuestion = new(
        MsgBoxUI.eBTN_TYPE.TwoButton, LocalizeText.Translation(JOIN), LocalizeText.Translation(bConfirm ? ASKED_ANOTHER : SURE),
        () => ReqGuildApplyNot(db_id, isAutoJoin, bConfirm)));

    /// <summary>Applies to a guild. <paramref name="bConfirm"/> replaces an earlier application to another guild.</summary>
    public void ReqGuildApplyNot(long db_id, bool isAutoJoin, bool bConfirm)
    {
        (ApplyGuildId, ApplyGuildAutoJoin) = (db_id, isAutoJoin);
        NetworkManager.Instance?.cq_guild_apply(db_id, bConfirm);
    }

    /// <summary>Handles the data of a guild, depending on the page that requested it.</summary>
    public void GuildInfoReqComplete(GuildInfo guild, GuildUI.ePAGE eInfo)
    {
        if (IsMyGuild(guild.Db_id)) TakeOwn(guild);
        switch (eInfo)
        {
            // The request came from outside the guild window, so no page has to be updated. TakeOwn has already announced changes of the player's guild.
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

    /// <summary>Handles changed data of the player's own guild.</summary>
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
        AddChatMessage(TextOf(news));
        if (news.Type == GuildEvent_e.UPDATED_GRADE && news.Player_db_id == OwnId)
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(YOUR_GRADE, GetGuildGradeName(news.New_grade)));
        if (news.Type >= GuildEvent_e.ALLIANCE_JOINED && news.Type <= GuildEvent_e.ALLIANCE_UPDATED) RenewAlliance(news);
        else if (news.Type == GuildEvent_e.SKILL) NetworkManager.Instance?.Unawaited(() => NetworkManager.Instance.cq_guild_buff_list(news.Guild_db_id));
        else if (news.Type == GuildEvent_e.HANDED_OUT) ShowGift(news);
        // A changed grade also changes the player's permissions, which are part of the guild's data.
        else if (news.Player_db_id != OwnId || news.Type == GuildEvent_e.UPDATED_GRADE) Renew();
        else if (news.Type is GuildEvent_e.JOINED or GuildEvent_e.CREATE) Enter(news);
        else if (news.Type is GuildEvent_e.LEFT or GuildEvent_e.REMOVED or GuildEvent_e.DISBANDED) Leave(news.Type);
    }

    /// <summary>Updates the guild's currency, unless the amount is known already.</summary>
    public void UpdateMoney(money_type_e moneyType, long total)
    {
        if (GuildInfo is not { } guild || GameDataFunc.GetMoneyValue(moneyType) == total) return;
        if (moneyType == money_type_e.guild_money_gold) guild.Guild_money_gold = total;
        else guild.Guild_money_key = total;
        MessageSender.Instance.MenuRefreshAsset(moneyType, total);
        MessageSender.Instance.MenuMoneyMsgBoxChangeGoods(moneyType, total);
    }

    /// <summary>Handles the reset of the daily donation limit.</summary>
    public void DonationCountRefresh()
    {
        if (GetMyMemberInfo(GuildInfo) is not { } member) return;
        member.Donation_count = 0;
        member.Donation_reset_count++;
        MessageSender.Instance.GuildDonationCountRefresh();
    }

    /// <summary>Adds a line to the guild chat. Its author is the guild itself, with the portrait and level of the guild master.</summary>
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
        if (guild.Alliance_db_id == 0 && PCAllianceDbId != 0)
            foreach (eUI_TYPE window in s_allianceWindows) UIManager.Instance?.Close(window);
        if (guild.Alliance_db_id == 0 || (AllianceInfo is { } before && before.Db_id != guild.Alliance_db_id))
            (AllianceInfo, AllianceMemeberGuild) = (null, []);
        GuildInfo = guild;
        UIManager.Instance?.Refresh(eUI_TYPE.MenuCommonForm);
        BadgeManager.Instance.UpdateBadge(eBadgeType.GuildDonationItem);
        if (guild.Alliance_db_id == 0 || AllianceInfo is not null || NetworkManager.Instance is not { } network) return;
        network.Unawaited(() =>
        {
            network.cq_alliance_info(guild.Alliance_db_id, GuildUI.ePAGE.AllianceMain);
            network.cq_alliance_member_info(guild.Alliance_db_id);
            network.cq_alliance_applicants(0, JOIN_REQUEST_COUNT);
        });
    }

    /// <summary>Requests the guild's data again.</summary>
    void Renew()
    {
        if (GuildInfo is { } guild && NetworkManager.Instance is { } network)
            network.Unawaited(() => network.cq_guild_info(guild.Db_id, GuildUI.ePAGE.InfoMain));
    }

    /// <summary>Applies the player's guild as it is after a reconnect; it may have changed while the connection was lost.</summary>
    void Belong(long guild)
    {
        if (guild == (GuildInfo?.Db_id ?? 0)) return;
        m_toldGuild = (guild, ShownGuild);
        if (GuildInfo is not null) Forget();
        if (guild != 0) ReqGuildBaseInfos();
    }

    /// <summary>Handles the player's entry into a guild.</summary>
    void Enter(sn_guild_event news)
    {
        m_toldGuild = (news.Guild_db_id, ShownGuild);
        // Another guild may have accepted the player while the window for creating one was open.
        UIManager.Instance?.Close(eUI_TYPE.CreateGuild);
        UIManager.Instance?.Get<MsgBoxUI>(eUI_TYPE.MsgBox)?.Withdraw(m_joinQuestion);
        // Invitations of other guilds are no longer valid.
        UIManager.Instance?.Get<RequestBoxUI>(eUI_TYPE.RequestMsgBox)?.Withdraw(RequestBoxUI.eRequestType.GuildInvite);
        if (news.Type == GuildEvent_e.JOINED) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(YOU_ARE_IN, Label.Escape(news.Guild_name ?? "")));
        MessageSender.Instance.GuildStartPageUpdate(GuildUI.ePAGE.InfoMain, news.Guild_db_id);
        ReqGuildBaseInfos(GuildUI.ePAGE.InfoMain);
    }

    /// <summary>Shows which item the player has got from the guild storage, and from whom.</summary>
    void ShowGift(sn_guild_event news)
    {
        if (news.Player_db_id != OwnId) return;
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(FOR_YOU, Label.Escape(news.By ?? ""), ItemNameOf(news.Value), news.Count));
    }

    static string ItemNameOf(int item) => MetaTable.Instance.Get<item_meta.item_data>(item)?.ItemName ?? "";

    void Leave(GuildEvent_e type)
    {
        if (type == GuildEvent_e.REMOVED) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(EXPELLED));
        m_toldGuild = (0, ShownGuild);
        Forget();
        MessageSender.Instance.GuildStartPageUpdate(GuildUI.ePAGE.InfoSearch, 0);
    }

    /// <summary>Removes all data of the player's former guild, also after a reconnect.</summary>
    void Forget()
    {
        (GuildInfo, AllianceInfo, AllianceMemeberGuild) = (null, null, []);
        foreach (eUI_TYPE window in s_ownWindows) UIManager.Instance?.Close(window);
        // Guild wars and guild raids of the former guild no longer concern the player, except for a territory battle that the player is fighting.
        (BattleSlots, TerritoryBattleSlots) = ([], TerritoryBattleSlots.FindAll(slot => slot.Zone_meta_id == m_nBeaconZone));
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
        GuildEvent_e.HANDED_OUT => LocalizeText.Translation(HANDED_OUT, news.Name, ItemNameOf(news.Value), news.Count),
        >= GuildEvent_e.ALLIANCE_JOINED and <= GuildEvent_e.ALLIANCE_UPDATED => TextOfAlliance(news),
        _ => "",
    };
}
