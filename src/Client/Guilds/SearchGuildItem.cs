/*
 * Fills one entry for a guild or an alliance and handles the clicks on its mark and its join
 * button. Both kinds of server data are first converted to a GuildItem by Of, so Show and the
 * click handlers work with one type and branch on IsAlliance. The reasons against joining are
 * worked out from the player's and the guild's state when Show runs, so an entry must be shown
 * again to reflect a later change.
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.People;
using Ardo.Ui;
using ardo_define_guild;
using guild_meta;

namespace Ardo.Guilds;

/// <summary>Shows a guild or an alliance in the search list or in the details beside it. Fields that are null aren't in the template.</summary>
public sealed class SearchGuildItem : Row<SearchGuildItem.GuildItem>
{
    const int JOIN_ALLIANCE = 900984856, SURE_ALLIANCE = 52000260, ASKS_FIRST = 23225, TAKES_ALL = 23226, PEOPLE = 23227,
        GUILDS = 50256, RANK = 23228, UNRANKED = 22101,
        FROM_LEVEL = 52000218, KEPT_BY_LEVEL = 52000344, BEACONS = 52000345,
        HAS_GUILD = 52000215, WAITS = 52000216, HAS_ALLIANCE = 52000347, MASTERS_ONLY = 52000341, TOO_YOUNG = 52000223, FULL = 52000346,
        GUILD_LEVEL = 57179;

    public Sprite m_sprMarkImg = null!;
    public Label m_lbName = null!;
    public Label? m_lbLevel, m_lbMaster, m_lbMembers, m_lbRank, m_lbIntro, m_lbJoinState, m_lbLevelLimit;
    public Button? m_btnJoin;

    /// <param name="Members">Number of players in a guild, or of guilds in an alliance.</param>
    /// <param name="Rank">Null for alliances, which have no rank.</param>
    /// <param name="MasterLevel">Level of the guild master or of the alliance's master.</param>
    /// <param name="Beacons">Number of territories that an alliance owns.</param>
    public sealed record GuildItem(long DbId, bool IsAlliance, int Emblem, string Name, int Level, string Master, int Members, int? Rank, string Intro,
        bool TakesAll, int LeastLevel, int MasterLevel, int Beacons = 0)
    {
        /// <summary>
        /// Missing texts become empty here, so Show needs no null checks for them. The rank is
        /// copied even if it is 0, which Show displays as unranked.
        /// </summary>
        public static GuildItem Of(GuildInfoMinimal guild) =>
            new(guild.Db_id, false, guild.Emblem, guild.Name ?? "", guild.Level, guild.Guild_master_name ?? "",
            guild.Guild_member_count, guild.Guild_rank, guild.Introduce ?? "", guild.Automatic_join_approval, guild.Join_min_level, guild.Guild_master_level);

        /// <summary>
        /// The level 0 is only a filler, as Show leaves the level blank for alliances. The null
        /// rank leads Show to the number of territories instead.
        /// </summary>
        public static GuildItem Of(AllianceInfoMinimal alliance) =>
            new(alliance.Db_id, true, alliance.Emblem, alliance.Name ?? "", 0, alliance.Master_pc_name ?? "",
            alliance.Guild_count, null, alliance.Introduce ?? "", alliance.Automatic_join_approval, alliance.Join_min_level, alliance.Master_pc_level,
                alliance.Territory_count);
    }

    static GuildManager Guilds => GuildManager.Instance;

    protected override void Show(GuildItem data)
    {
        if (data.IsAlliance) GuildMarks.SetAllianceMark(m_sprMarkImg, data.Emblem);
        else GuildMarks.SetGuildMark(m_sprMarkImg, data.Emblem);
        m_lbName.Text = Label.Escape(data.Name);
        // An assignment through ?. doesn't evaluate its right side when the label is null, so a
        // template without a label also skips building its text. The same goes for the join button
        // and its check below.
        m_lbLevel?.Text = data.IsAlliance ? "" : $"Lv.{data.Level}";
        m_lbMaster?.Text = LocalizeText.Translation(KEPT_BY_LEVEL, Label.Escape(data.Master), data.MasterLevel);
        m_lbMembers?.Text = LocalizeText.Translation(data.IsAlliance ? GUILDS : PEOPLE, data.Members);
        // A rank of 12 is shown as such. Both 0 and null fail the comparison: an alliance then
        // shows its territories, for example 0 or 3, and a guild the text for having no rank.
        m_lbRank?.Text = data.Rank is > 0 and var rank ? LocalizeText.Translation(RANK, rank)
            : data.IsAlliance ? LocalizeText.Translation(BEACONS, data.Beacons) : LocalizeText.Translation(UNRANKED);
        m_lbIntro?.Text = Label.Escape(data.Intro);
        m_lbJoinState?.Text = LocalizeText.Translation(data.TakesAll ? TAKES_ALL : ASKS_FIRST);
        m_lbLevelLimit?.Text = LocalizeText.Translation(FROM_LEVEL, data.LeastLevel);
        // The two checks differ because a player joins a guild alone, while an alliance is joined
        // by the whole guild through its master.
        m_btnJoin?.DisabledReason = data.IsAlliance ? AllianceJoinProblem(data) : JoinProblem(data.LeastLevel);
    }

    /// <summary>Returns why the player can't apply to a guild; empty if that is possible.</summary>
    internal static string JoinProblem(int leastLevel) =>
        Guilds.PCGuildDbId != 0 ? LocalizeText.Translation(HAS_GUILD)
        : Guilds.IsContentsWaitState() ? LocalizeText.Translation(WAITS, TimeManager.GetDefaultTimeText(TimeManager.GetRemainTimeSpan(Guilds.m_leaveDate)))
        : DataManager.Instance.Player?.Level < leastLevel ? LocalizeText.Translation(TOO_YOUNG, leastLevel)
        : "";

    /// <summary>Returns why the player's guild can't join or create any alliance; empty if that is possible.</summary>
    internal static string AllianceProblem() =>
        !Guilds.CheckPermission(GuildMemberGrade_e.Master) ? LocalizeText.Translation(MASTERS_ONLY)
        : Guilds.IsLock(GuildUnlockType_e.Alliance, 1) ? LocalizeText.Translation(GUILD_LEVEL, GuildManager.GetUnlockLevel(GuildUnlockType_e.Alliance, 1))
        : "";

    /// <summary>
    /// Returns the first reason that applies, starting with those that hold for every alliance. An
    /// alliance is full as soon as its number of guilds equals the limit. A least level of 40 stops
    /// a player of level 39 but not one of level 40. While there is no player, the comparison with
    /// null is false, so the level isn't given as a reason.
    /// </summary>
    static string AllianceJoinProblem(GuildItem alliance) =>
        AllianceProblem() is { Length: > 0 } why ? why
        : Guilds.PCAllianceDbId != 0 ? LocalizeText.Translation(HAS_ALLIANCE)
        : alliance.Members >= Wire.GuildLimits.MostAllied ? LocalizeText.Translation(FULL)
        : DataManager.Instance.Player?.Level < alliance.LeastLevel ? LocalizeText.Translation(TOO_YOUNG, alliance.LeastLevel)
        : "";

    [Bound]
    void OnClickMark()
    {
        // The details of an alliance are requested from the server, together with the page they
        // are meant for. For a guild, only a page change with its id is sent within the client.
        if (Data.IsAlliance) NetworkManager.Instance?.cq_alliance_info(Data.DbId, GuildUI.ePAGE.AllianceSearch);
        else MessageSender.Instance.GuildPageChange(new(GuildUI.ePAGE.InfoMain, Data.DbId));
    }

    [Bound]
    void OnClickJoinBtn()
    {
        // Keeps the entry that was clicked. The confirmation runs later, and if it read Data then,
        // an entry refilled in the meantime would send the application to another alliance.
        GuildItem data = Data;
        // Alliances are applied to by name and only after the player confirms here. Guilds are
        // passed on by id, with TakesAll telling whether they accept applicants automatically.
        if (data.IsAlliance)
            MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(JOIN_ALLIANCE), LocalizeText.Translation(SURE_ALLIANCE),
                () => Guilds.ReqAllianceApply(data.Name));
        else
            Guilds.AskToJoin(data.DbId, data.TakesAll, bConfirm: false);
    }
}
