/*
 * Draws a guild's main page from several sources that arrive separately: the guild itself, its
 * buffs, its alliance and its war slots. Open resets the page's own copies, subscribes to the
 * messages and sends the requests; each handler stores its part and redraws that section, or the
 * whole page through Refresh. A timer calls ShowTimes every second for countdowns and the waiting
 * state. IsMine decides which nodes, buttons and requests apply.
 */
using Ardo.Data;
using Ardo.Menus;
using Ardo.Net;
using Ardo.People;
using Ardo.Ui;
using ardo_define;
using ardo_define_guild;
using ardo_msg_guild;

namespace Ardo.Guilds.Pages;

/// <summary>Main page of a guild with its notice, next guild war and active skills. Members see more than others.</summary>
public sealed class GuildInfo : GuildInfoBase
{
    const int LEVEL = 52000210, PEOPLE = 52000211, OTHERS = 23203, RANK = 52000213, UNRANKED = 22101, BEGUN = 900950077,
        MAY_JOIN = 52000214, HAS_GUILD = 52000215, WITH = 52000217;

    /// <summary>
    /// ShowTimes uses s_ahead while the war's start is in the future and s_begun from the start
    /// time on.
    /// </summary>
    static readonly Color s_ahead = new(1, 0xF3 / 255f, 0xD6 / 255f), s_begun = new(1, 0x7A / 255f, 0x5E / 255f);

    /// <summary>Nodes that are visible only to members, and nodes that are visible only to players outside the guild.</summary>
    public List<Node> m_listMyInfos = [], m_listOtherInfos = [];

    public Label m_lbOtherNotice = null!;
    public Sprite m_sprMark = null!, m_sprAllianceMark = null!, m_sprWarIcon = null!;
    public Label m_lbGuildName = null!, m_lbGuildRank = null!, m_lbGuildMemberCount = null!, m_lbGuildMasterName = null!, m_lbGuildLevel = null!,
        m_lbGuildScore = null!;
    public Bar m_barGuildExp = null!;
    public Button m_btnJoin = null!, m_btnAdmin = null!, m_btnDonation = null!, m_btnChangeGuildName = null!, m_btnWarShortcut = null!,
        m_btnSkillShortcut = null!;
    public Label m_lbJoinText = null!, m_lbAllianceName = null!, m_lbAllianceGuilds = null!, m_lbGold = null!, m_lbKeys = null!, m_lbWarTitle = null!,
        m_lbWarOpponent = null!, m_lbWarTime = null!, m_lbWaitTime = null!;
    /// <summary>Shows the guild's alliance and opens its page.</summary>
    public Button m_btnAlliance = null!;
    public Node m_objEmptyAlliance = null!, m_objWarNone = null!, m_objWarinfo = null!, m_objWaitState = null!;
    /// <summary>Shown while alliances aren't open to the player.</summary>
    public Label m_objNotUpdate = null!;
    public RowPool<GuildSkillItem.BuffItem> m_gridSkillBuffs = null!;

    /// <summary>
    /// War picks from this list the slot with the earliest start among those whose state is above
    /// EMPTY and at most Game. With matching slots starting at 100 and 200, it returns the one at
    /// 100.
    /// </summary>
    List<BattleSlotInfo> m_listBattleSlots = [];
    List<guild_buff> m_listBuffs = [];
    ardo_define_guild.AllianceInfo? m_allianceInfo;

    /// <summary>The guild's next or current guild war; null if there is none.</summary>
    BattleSlotInfo? War =>
        m_listBattleSlots.Where(slot => slot.Battle_slot_state is > BattleSlotState_e.EMPTY and <= BattleSlotState_e.Game).MinBy(slot => slot.Start_time);

    public override int Title => IsMine ? base.Title : OTHERS;

    protected override string? Notice => Guild?.Notice;

    protected override int ForbiddenWordsText => 20025;

    public override void Refresh()
    {
        m_objRoot.Active = Guild is not null;
        if (Guild is not { } guild) return;
        foreach (Node mine in m_listMyInfos) mine.Active = IsMine;
        foreach (Node other in m_listOtherInfos) other.Active = !IsMine;
        GuildMarks.SetGuildMark(m_sprMark, guild.Emblem);
        m_lbGuildName.Text = Label.Escape(guild.Name);
        ShowLevel(guild);
        // The square brackets around the grade are escaped together with its name, because the
        // label's colour codes are written in brackets too.
        if (GuildManager.GetMaster(guild) is { } master)
            m_lbGuildMasterName.Text = $"[f2c85e]{Label.Escape($"[{GuildManager.GetGuildGradeName(master.Grade)}]")}[-] {Label.Escape(master.Name)}";
        // Rank 0 means that the guild has no rank yet, so a text replaces the number.
        m_lbGuildRank.Text = guild.Guild_rank == 0 ? LocalizeText.Translation(UNRANKED) : LocalizeText.Translation(RANK, UiFormat.Number(guild.Guild_rank));
        m_lbGuildScore.Text = GuildManager.GetGuildWinRateText(guild);
        m_lbGold.Text = UiFormat.Number(guild.Guild_money_gold);
        m_lbKeys.Text = UiFormat.Number(guild.Guild_money_key);
        ShowNotice(guild.Notice ?? "");
        // Players outside the guild see the introduction when the notice is null or empty.
        m_lbOtherNotice.Text = Label.Escape((string.IsNullOrEmpty(guild.Notice) ? guild.Introduce : guild.Notice) ?? "");
        // ShowButtons has to run before ShowWar. ShowWar can call ShowTimes, which compares the
        // current waiting state with the one ShowButtons stored in m_objWaitState; in the other
        // order, a changed state would request a page refresh in the middle of this one.
        ShowButtons();
        ShowSkills();
        ShowAlliance(guild);
        ShowWar();
    }

    protected override void Open()
    {
        base.Open();
        (m_listBattleSlots, m_listBuffs, m_allianceInfo) = ([], [], Param.allianceInfo);
        On<Message.GuildBuffList>(message =>
        {
            // Buffs of any guild other than the one this page was opened for are ignored.
            if (message.guildDbId != Param.lGuildID) return;
            m_listBuffs = message.listBuffInfos;
            ShowSkills();
        });
        On<Message.AllianceInfoUpdate>(message =>
        {
            // The alliance is stored without checking its id, because ShowAlliance compares it
            // with the guild's alliance before using it.
            m_allianceInfo = message.allianceInfo;
            Refresh();
        });
        On<Message.GuildWarBattleSlotInfos>(message =>
        {
            // Copies the slots into a list of the page's own, since the update handler below
            // removes and adds entries in place.
            m_listBattleSlots = [.. message.listBattleSlotInfos];
            ShowWar();
        });
        On<Message.GuildWarBattleSlotUpdate>(message =>
        {
            // Removing the slot with the same id before adding makes this a replacement. Without
            // it, War could still choose the outdated entry. A slot not yet in the list is simply
            // added.
            m_listBattleSlots.RemoveAll(slot => slot.Battleslotinfo_db_id == message.battleSlotInfo.Battleslotinfo_db_id);
            m_listBattleSlots.Add(message.battleSlotInfo);
            ShowWar();
        });
        Repeat(1, ShowTimes);
        if (NetworkManager.Instance is not { } network) return;
        network.cq_guild_info(Param.lGuildID, GuildUI.ePAGE.InfoMain);
        network.cq_guild_buff_list(Param.lGuildID);
        // The remaining requests are sent only for the player's own guild; the applicants
        // additionally need a grade that counts as semi-master.
        if (!IsMine) return;
        network.cq_guildwar_battleslots(Param.lGuildID);
        network.cq_guild_quest_list();
        if (GuildManager.IsSemiMaster(GuildManager.GetMyMemberInfo(Guilds.GuildInfo)?.Grade ?? 0))
            network.cq_guild_applicants(0, GuildManager.JOIN_REQUEST_COUNT);
    }

    protected override void SaveNotice(string notice) => NetworkManager.Instance?.cq_guild_set_notice(notice);

    /// <summary>
    /// The bar shows experience as a fraction of what the level needs: 250 of 1000 gives 0.25. The
    /// cast to float comes before the division so that the fraction isn't cut off. Unknown levels
    /// also get a full bar, and their member limit is shown as 0.
    /// </summary>
    void ShowLevel(ardo_define_guild.GuildInfo guild)
    {
        guild_meta.GuildLevelInfo? level = GuildManager.GetMetaLevelInfo(guild.Level);
        m_lbGuildLevel.Text = LocalizeText.Translation(LEVEL, guild.Level);
        // The highest level needs no more experience, so its bar is full.
        m_barGuildExp.Value = level is { Need_exp: > 0 } ? (float)guild.Exp / level.Need_exp : 1;
        m_lbGuildMemberCount.Text = LocalizeText.Translation(PEOPLE, guild.Members?.Count ?? 0, level?.Max_member ?? 0);
    }

    void ShowButtons()
    {
        // Outsiders, and a player missing from the member list, get grade 0 for the checks below.
        GuildMemberGrade_e grade = IsMine ? GuildManager.GetMyMemberInfo(Guild)?.Grade ?? 0 : 0;
        m_btnAdmin.Active = m_btnNoticeModify.Active = GuildManager.IsSemiMaster(grade);
        m_btnChangeGuildName.Active = GuildManager.IsMaster(grade);
        m_btnSkillShortcut.Active = IsMine;
        bool free = Guilds.PCGuildDbId == 0;
        // The reason is worked out from the guild's minimum level for joining, with 0 while no
        // guild is loaded.
        m_btnJoin.DisabledReason = SearchGuildItem.JoinProblem(Guild?.Join_min_level ?? 0);
        m_lbJoinText.Text = LocalizeText.Translation(free ? MAY_JOIN : HAS_GUILD);
        m_objWaitState.Active = Guilds.IsContentsWaitState();
    }

    void ShowAlliance(ardo_define_guild.GuildInfo guild)
    {
        // The own guild's alliance comes from GuildManager. For another guild, the stored alliance
        // counts only if its id matches the guild's, so an alliance from an unrelated message
        // isn't shown.
        ardo_define_guild.AllianceInfo? alliance = IsMine ? Guilds.AllianceInfo : m_allianceInfo?.Db_id == guild.Alliance_db_id ? m_allianceInfo : null;
        m_objNotUpdate.Text = ContentsOpenManager.Instance.GetLockReason(DisplayUIType_e.Alliance);
        m_btnAlliance.Active = alliance is not null && m_objNotUpdate.Text.Length == 0;
        // At most one of the alliance button and the empty node is visible, and neither is while a
        // lock reason is shown.
        m_objEmptyAlliance.Active = alliance is null && m_objNotUpdate.Text.Length == 0;
        if (alliance is null)
        {
            // Requests the alliance only if the guild has one and the stored copy isn't it. The
            // stored id also prevents a loop: the update handler calls Refresh, which comes back
            // here, and a matching id then stops another request.
            if (guild.Alliance_db_id != 0 && m_allianceInfo?.Db_id != guild.Alliance_db_id)
                NetworkManager.Instance?.cq_alliance_info(guild.Alliance_db_id, GuildUI.ePAGE.InfoMain);
            return;
        }
        GuildMarks.SetAllianceMark(m_sprAllianceMark, alliance.Emblem);
        m_lbAllianceName.Text = Label.Escape(alliance.Name);
        m_lbAllianceGuilds.Text = LocalizeText.Translation(WITH, alliance.Guild_count);
    }

    void ShowSkills() => m_gridSkillBuffs.Fill(GuildSkillItem.BuffItem.All(m_listBuffs, Guild?.Level ?? 0));

    void ShowWar()
    {
        BattleSlotInfo? war = War;
        m_objWarNone.Active = war is null;
        m_objWarinfo.Active = war is not null;
        // The shortcut needs a war, a guild war entry in the surrounding window's menu, and guild
        // wars being open to the player.
        m_btnWarShortcut.Active = war is not null && Node.GetAbove<GuildUI>()?.m_menus.ContainsKey(GuildUI.ePAGE.GuildWar) == true
            && ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.GuildWar);
        if (war is null) return;
        m_sprWarIcon.SpriteName = GuildManager.GetWarIcon(war.Guildwar_type);
        m_lbWarTitle.Text = GuildManager.GetWarName(war.Guildwar_type);
        m_lbWarOpponent.Text = Label.Escape(war.Other_guild_info?.Name ?? "");
        ShowTimes();
    }

    /// <summary>
    /// Runs every second and also from ShowWar, so a new war gets its time at once. The buffs are
    /// refreshed and the waiting text is set even without a war.
    /// </summary>
    void ShowTimes()
    {
        m_gridSkillBuffs.Refresh();
        m_lbWaitTime.Text = Guilds.WaitText;
        // When the waiting time ends, the buttons and the menu entries appear again.
        if (m_objWaitState.Active != Guilds.IsContentsWaitState()) MessageSender.Instance.GuildPageRefresh();
        if (War is not { } war) return;
        // With 90 seconds left the clock is shown; at exactly zero or below, the text for a war
        // that has begun replaces it.
        TimeSpan left = TimeManager.GetRemainTimeSpan(new(war.Start_time));
        m_lbWarTime.Text = left > TimeSpan.Zero ? UiFormat.LongClock(left) : LocalizeText.Translation(BEGUN);
        m_lbWarTime.Color = left > TimeSpan.Zero ? s_ahead : s_begun;
    }

    [Bound]
    void OnClickGuildAdmin() => UIManager.Instance?.Open<CreateGuildUI, CreateGuildBaseUI.Param>(eUI_TYPE.CreateGuild,
        new(CreateGuildBaseUI.ePOPUP_TYPE.Admin));

    [Bound]
    void OnClickGuildJoin()
    {
        if (Guild is { } guild) Guilds.AskToJoin(guild.Db_id, guild.Automatic_join_approval, bConfirm: false);
    }

    [Bound]
    void OnClickAlliance()
    {
        // The alliance is checked first, so a guild without one causes neither a waiting message
        // nor a request.
        if (Guild is { Alliance_db_id: not 0 and var alliance } && GuildManager.CheckWaitAndShowMessage())
            NetworkManager.Instance?.cq_alliance_info(alliance, GuildUI.ePAGE.AllianceSearch);
    }

    [Bound]
    void OnClickInfo() => UIManager.Instance?.Open<GuildUI_InfoPopup, UIEmptyParam>(eUI_TYPE.GuildInfoPopup, default);

    [Bound]
    void OnClickDonation()
    {
        if (GuildManager.CheckWaitAndShowMessage()) UIManager.Instance?.Open<GuildDonation, UIEmptyParam>(eUI_TYPE.GuildDonation, default);
    }

    [Bound]
    void OnClickWarShortcut()
    {
        // A territory war has its own page, which also requires the territory level check. Other
        // types, and no war at all, lead to the guild war page without that check.
        GuildUI.ePAGE page = War?.Guildwar_type == GuildWarType_e.TerritoryWar ? GuildUI.ePAGE.GuildTerritory : GuildUI.ePAGE.GuildWar;
        if (GuildManager.CheckWaitAndShowMessage() && (page == GuildUI.ePAGE.GuildWar || GuildUI.CheckTerritoryLevel()))
            MessageSender.Instance.GuildPageChange(new(page, Param.lGuildID));
    }

    [Bound]
    void OnClickShortcutSkill() => Node.GetAbove<GuildUI>()?.OnClickMenu(GuildUI.ePAGE.InfoSkill);

    [Bound]
    void OnClickChangeGuildName() => UIManager.Instance?.Open(eUI_TYPE.NameChangePopup, new ChangeNameParam(ChangeNameType.GUILD));
}
