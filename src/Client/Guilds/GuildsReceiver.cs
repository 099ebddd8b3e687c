using Ardo.Data;
using Ardo.Net;
using Ardo.People;
using Ardo.Ui;
using Ardo.Wire;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_guild;
using result_code;

namespace Ardo.Guilds;

/// <summary>Handles the server's messages about guilds.</summary>
sealed class GuildsReceiver : FeatureReceiver
{
    const int APPLICATION_SENT = 23277, NOT_TAKEN = 23241, WONT_JOIN = 900992487, WILL_JOIN = 900992488, GUILD_INVITED = 900992486;
    const float SECONDS_TO_DECIDE = 30;

    static GuildManager Guilds => GuildManager.Instance;

    public override IEnumerable<(ResultCode_e Code, RefusalReaction Reaction)> Reactions =>
    [
        (ResultCode_e.QUEST_GUILDQUEST_NOT_FOUND, new() { Silent = true, Hide = true, Then = () => MessageSender.Instance.GuildQuestNotFound() }),
        (ResultCode_e.GUILD_PERMISSION, new() { OnlyWith = eUI_TYPE.GuildInfo }),
        (ResultCode_e.GUILD_APPLY_ALREADY, new() { Then = () => MessageSender.Instance.GuildPageRefresh() }),
        (ResultCode_e.GUILD_APPLY_OTHER_GUILD, new() { Silent = true, Hide = true, Then = () => MessageSender.Instance.GuildJoinState() }),
    ];

    /// <summary>Stores how often the guild shop's goods were renewed, which determines the next price. The goods themselves are handled by the shop.</summary>
    void sa_store_product_list(sa_store_product_list answer)
    {
        if (answer.Force_refresh_count == 0) return;
        Guilds.SetGuildStoreCount(answer.Force_refresh_count);
        MessageSender.Instance.GuildPageRefresh();
    }

    /// <summary>Handles the common response to most guild requests, which contains the request's id.</summary>
    void sa_guild_command_result(sa_guild_command_result answer)
    {
        switch ((Id_e)(ushort)answer.MsgId)
        {
            case Id_e.cq_guild_create:
                UIManager.Instance?.Close(eUI_TYPE.CreateGuild);
                // The player enters the new guild with this event.
                NetworkManager.Instance?.WaitFor(Id_e.sn_guild_event);
                break;
            case Id_e.cq_guild_disband:
                UIManager.Instance?.Close(eUI_TYPE.CreateGuild);
                break;
            // The player still has no guild, so the application has to be approved first.
            case Id_e.cq_guild_apply when Guilds.PCGuildDbId == 0:
                MessageSender.Instance.GuildPageRefresh();
                InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(APPLICATION_SENT));
                break;
            case Id_e.cq_guild_accept:
                NetworkManager.Instance?.cq_guild_applicants(0, GuildManager.JOIN_REQUEST_COUNT);
                break;
            case Id_e.cq_guild_manage:
                UIManager.Instance?.Close(eUI_TYPE.CreateGuild);
                Guilds.SetGuildInfo(answer.Guild_info);
                break;
            case Id_e.cq_guild_remove_member or Id_e.cq_guild_set_notice or Id_e.cq_guild_change_member_grade:
                Guilds.SetGuildInfo(answer.Guild_info);
                break;
            case Id_e.cq_guild_donation:
                Guilds.SetGuildInfo(answer.Guild_info);
                MessageSender.Instance.GuildDonationResult();
                break;
            case Id_e.cq_guild_join_invite:
                InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(GUILD_INVITED, Label.Escape(answer.Str ?? "")));
                break;
            case Id_e.cq_guild_refresh_donation_count:
                Guilds.DonationCountRefresh();
                break;
        }
    }

    void sn_guild_event(sn_guild_event notice) => Guilds.GuildEventCompleteNotice(notice);

    void sa_guild_list(sa_guild_list answer) => MessageSender.Instance.GuildSearchResult(answer.Guilds ?? [], answer.Total_count);

    /// <summary>Handles a guild's data. The time when the player left a guild is set first, because the guild's page depends on it.</summary>
    void sa_guild_info(sa_guild_info answer)
    {
        if (answer.Guild_leave_date != 0) Guilds.SetLeaveDate(answer.Guild_leave_date);
        if (answer.Guild_info is { } guild) Guilds.GuildInfoReqComplete(guild, (GuildUI.ePAGE)answer.Request_ui);
    }

    /// <summary>
    /// Leaves the page of a guild that has been disbanded meanwhile. There is no message if the player isn't looking at a guild: when the player's own guild
    /// ends, requests for its data may still be on their way.
    /// </summary>
    void GUILD_NOT_FOUND(ArdoPacket packet)
    {
        if (packet.p_PacketID != (int)Id_e.sa_guild_info || UIManager.Instance?.Get<GuildUI>(eUI_TYPE.GuildInfo)?.LeaveMissing() == true)
            Receiver.ErrorMsg(packet);
    }

    void sa_guild_applicants(sa_guild_applicants answer)
    {
        MessageSender.Instance.GuildApplicantsInfo(answer.Applicants ?? []);
        Badges.BadgeManager.Instance.AddBadgePacket(Badges.eBadgeType.GuildMemberAcceptItem, answer.Applicants);
    }

    /// <summary>Asks the player again, because the other members have left meanwhile, and leaving now disbands the guild.</summary>
    void GUILD_LEAVE_LAST(ArdoPacket packet)
    {
        UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.UI);
        GuildUI_InfoPopup.AskToLeave(isLast: true);
    }

    void sn_guild_apply_reject(sn_guild_apply_reject notice)
    {
        GuildManager.Say(LocalizeText.Translation(NOT_TAKEN, notice.Guild_name));
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NOT_TAKEN, Label.Escape(notice.Guild_name ?? "")));
    }

    void sa_guild_storage(sa_guild_storage answer) => MessageSender.Instance.GuildStorage(answer);

    void sa_guild_storage_log(sa_guild_storage_log answer) => MessageSender.Instance.GuildStorageLog(answer.Is_input, answer.Logs ?? []);

    void sa_guild_storage_expansion(sa_guild_storage_expansion answer) => MessageSender.Instance.GuildStorageExpansion(answer);

    void sa_guild_storage_distributions(sa_guild_storage_distributions answer) => MessageSender.Instance.GuildStorageDistributions(answer);

    void sa_guild_buff_list(sa_guild_buff_list answer) => MessageSender.Instance.GuildBuffList(answer.Buffs ?? [], answer.Guild_db_id);

    void sa_guild_buff_levelup(sa_guild_buff_levelup answer) => MessageSender.Instance.GuildBuffUpdate(answer.Buff_info);

    void sa_guild_buff_use(sa_guild_buff_use answer) => MessageSender.Instance.GuildBuffUpdate(answer.Buff_info);

    /// <summary>Shows another player's invitation to join a guild.</summary>
    void sq_guild_join_invite(sq_guild_join_invite question)
    {
        long guild = question.Guild_db_id;
        RequestBoxUI.OpenRequestWindow(new RequestBoxUI.GuildInvite(
            SECONDS_TO_DECIDE, () => NetworkManager.Instance?.ca_guild_join_invite(true, guild),
            () => NetworkManager.Instance?.ca_guild_join_invite(false, guild),
            question.Guild_name ?? "", question.Guild_emblem, question.User_name ?? ""));
    }

    void sa_guild_join_invite(sa_guild_join_invite answer) =>
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(answer.Yesno ? WILL_JOIN : WONT_JOIN, Label.Escape(answer.Join_user_name ?? "")));
}
