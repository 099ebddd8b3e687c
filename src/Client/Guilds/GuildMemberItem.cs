/*
 * Turns a guild member or an allied guild into one row format, so that the same component serves
 * both. The two MemberInfo.Of methods build the data, and its IsGuild flag then chooses texts,
 * pictures and requests throughout. Show fills the widgets and ends with UpdateManagement, which
 * uses the player's own grade and that of the row to decide which buttons appear. Grade changes
 * and removals are sent only after a confirmation, and the click handlers leave the row itself
 * unchanged.
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.People;
using Ardo.Ui;
using ardo_define_guild;
using unit_meta;

namespace Ardo.Guilds;

/// <summary>Shows a guild member, or a guild of an alliance: in the list, and in the detail view with the buttons to manage it.</summary>
public sealed class GuildMemberItem : Row<GuildMemberItem.MemberInfo>
{
    const int GRADE = 23281, BECOMES = 23282, LEADS = 23283, PUT_OUT = 23284, SURE = 23285, SINCE = 52000222, OWN_GRADE = 23275, POINTS = 23229;

    /// <summary>These grades have the same values for players and for guilds.</summary>
    const int MASTER = (int)GuildMemberGrade_e.Master, DEPUTY = (int)GuildMemberGrade_e.SemiMaster;

    public Sprite m_sprCharImg = null!;
    public Label m_lbName = null!, m_lbGrade = null!, m_lbPower = null!;
    /// <summary>
    /// A view without one of these widgets leaves it null; Show then skips the assignment along
    /// with working out its value.
    /// </summary>
    public Label? m_lbLevel, m_lbNow, m_lbBefore, m_lbAccess, m_lbDate;
    public Sprite? m_sprAccessIcon;

    /// <summary>Visible for the player's own entry.</summary>
    public Node? m_objMine;

    /// <summary>A button for each grade that the master can assign.</summary>
    public List<Button> m_btnGradeList = [];
    public Button? m_btnDeport;

    /// <param name="Grade">Smaller numbers are higher grades.</param>
    public sealed record MemberInfo(long DbId, bool IsGuild, string Name, int Level, int Grade, int Power, int Now, int Before, bool Online,
        long Seen, long Joined)
    {
        public int Unit { get; init; }

        public int Emblem { get; init; }

        public int People { get; init; }

        /// <summary>
        /// Worked out on every read, so a stored row follows a change of the player's guild.
        /// </summary>
        public bool IsMine => IsGuild ? GuildManager.Instance.IsMyGuild(DbId) : DbId == DataManager.Instance.Access<Data.Account>().CharacterDbID;

        public static MemberInfo Of(GuildMemberInfo member) => new(member.Player_db_id, false, member.Name ?? "", member.Level, (int)member.Grade, member.Cp,
            member.This_week_contribution, member.Contribution, member.Online, member.Last_login_date, member.Join_date) { Unit = member.Unit_meta_id };

        /// <summary>
        /// Reuses the member's columns: Now takes the territory count and Before the contribution.
        /// No login time is given for a guild, so Online is fixed to true and Seen to 0.
        /// </summary>
        public static MemberInfo Of(alliance_guild_info guild) => new(guild.Guild_db_id, true, guild.Name ?? "", guild.Level, (int)guild.Grade, guild.Total_cp,
            guild.Territory_count, guild.Contribute, true, 0, guild.Join_date) { Emblem = guild.Emblem, People = guild.Member_count };

        /// <summary>
        /// Only id and kind count, so a row with a new level or grade still equals the old one;
        /// compare the fields to detect such changes. Member 7 and guild 7 differ although they
        /// share a hash code.
        /// </summary>
        public bool Equals(MemberInfo? other) => other?.DbId == DbId && other.IsGuild == IsGuild;

        public override int GetHashCode() => DbId.GetHashCode();
    }

    /// <summary>The player's own grade among the listed members; 0 if the player has no rights over them.</summary>
    int OwnGrade => Data.IsGuild
        ? GuildManager.Instance.CheckPermission(GuildMemberGrade_e.Master)
            ? (int)(GuildManager.Instance.AllianceMemeberGuild.Find(guild => GuildManager.Instance.IsMyGuild(guild.Guild_db_id))?.Grade ?? 0) : 0
        : (int)(GuildManager.GetMemberInfo(GuildManager.Instance.GuildInfo, Data.DbId) is null
            ? 0 : GuildManager.GetMyMemberInfo(GuildManager.Instance.GuildInfo)?.Grade ?? 0);

    protected override void Show(MemberInfo data)
    {
        if (data.IsGuild) GuildMarks.SetGuildMark(m_sprCharImg, data.Emblem);
        else m_sprCharImg.SpriteName = CharacterThumbnails.OfUnit(MetaTable.Instance.Get<unit_data>(data.Unit));
        m_lbName.Text = Label.Escape(data.Name);
        m_lbLevel?.Text = $"Lv.{data.Level}";
        m_lbGrade.Text = data.IsGuild ? GuildManager.GetAllianceGradeName((GuildGrade_e)data.Grade)
            : GuildManager.GetGuildGradeName((GuildMemberGrade_e)data.Grade);
        m_lbPower.Text = UiFormat.Number(data.Power);
        // For a guild, the first column contains the number of its territories.
        m_lbNow?.Text = data.IsGuild ? UiFormat.Number(data.Now) : LocalizeText.Translation(POINTS, UiFormat.Number(data.Now));
        m_lbBefore?.Text = LocalizeText.Translation(POINTS, UiFormat.Number(data.Before));
        m_lbAccess?.Text = data.IsGuild ? UiFormat.Number(data.People) : TimeManager.GetConnectTimeText(data.Online, data.Seen);
        m_lbDate?.Text = LocalizeText.Translation(SINCE, UiFormat.Date(UiFormat.Local(data.Joined), "yyyy.M.d"));
        m_sprAccessIcon?.SpriteName = data.Online ? "map_icon_06" : "map_icon_05";
        m_objMine?.Active = data.IsMine;
        UpdateManagement(data, OwnGrade);
    }

    /// <summary>Shows the management buttons. Masters assign grades; masters and deputies can remove everyone except for the master.</summary>
    void UpdateManagement(MemberInfo data, int own)
    {
        // An own grade of 0 means no rights, hence the lower bound: without it, 0 would pass as a
        // grade above the master.
        bool leads = own is > 0 and <= MASTER, rules = own is > 0 and <= DEPUTY;
        // Button i stands for grade MASTER + i, so the list's order must match the grades. The
        // button of the present grade is hidden: at MASTER + 1, button 1 disappears and the others
        // stay. Grades below MASTER count as MASTER.
        for (int i = 0; i < m_btnGradeList.Count; i++) m_btnGradeList[i].Active = leads && Math.Max(MASTER, data.Grade) != MASTER + i;
        // The player's own entry has no such button, and the strict comparison leaves out the
        // master.
        m_btnDeport?.Active = rules && !data.IsMine && data.Grade > MASTER;
    }

    /// <summary>Opens the guild's page or the character's information.</summary>
    [Bound]
    void OnClickCharImg()
    {
        if (Data.IsGuild) MessageSender.Instance.GuildPageChange(new(GuildUI.ePAGE.InfoMain, Data.DbId));
        else NetworkManager.Instance?.cq_zone_other_character_info(0, Data.DbId);
    }

    /// <summary>
    /// The grade buttons also appear on the master's own entry, where a click ends with a notice
    /// and sends nothing.
    /// </summary>
    [Bound]
    void OnClickGrade(int grade)
    {
        // Keeps the entry that was clicked, so that the answer applies to it even if the row shows
        // another one by then.
        MemberInfo data = Data;
        if (data.IsMine)
        {
            MsgBoxUI.Show("", LocalizeText.Translation(OWN_GRADE));
            return;
        }
        string name = data.IsGuild ? GuildManager.GetAllianceGradeName((GuildGrade_e)grade) : GuildManager.GetGuildGradeName((GuildMemberGrade_e)grade);
        MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(GRADE),
            LocalizeText.Translation(grade == MASTER ? LEADS : BECOMES, Label.Escape(data.Name), name), () =>
        {
            if (data.IsGuild) NetworkManager.Instance?.cq_alliance_change_member_grade(data.DbId, (GuildGrade_e)grade);
            else NetworkManager.Instance?.cq_guild_change_member_grade(data.DbId, (GuildMemberGrade_e)grade);
        });
    }

    [Bound]
    void OnClickDePort()
    {
        // Held for the callback, as in OnClickGrade.
        MemberInfo data = Data;
        MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(PUT_OUT), LocalizeText.Translation(SURE, Label.Escape(data.Name)), () =>
        {
            if (data.IsGuild) NetworkManager.Instance?.cq_alliance_remove(data.DbId);
            else NetworkManager.Instance?.cq_guild_remove_member(data.DbId, false);
        });
    }
}
