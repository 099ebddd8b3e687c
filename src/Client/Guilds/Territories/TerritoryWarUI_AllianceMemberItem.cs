using Ardo.People;
using Ardo.Ui;
using ardo_define;
using ardo_define_guild;

namespace Ardo.Guilds;

/// <summary>Shows a member of the alliance with the combat power, and the territory for which the member's guild fights.</summary>
public sealed class TerritoryWarUI_AllianceMemberItem : Row<TerritoryWarUI_AllianceMemberItem.MemberData>
{
    public Sprite m_sprGuildMark = null!, m_sprAccess = null!;
    public Label m_lbLevel = null!, m_lbName = null!, m_lbGuildName = null!, m_lbCombatPower = null!;

    /// <summary>Shown for the member who leads the guild in the battle.</summary>
    public Node m_objCommander = null!;

    public Node m_objCheck = null!;

    /// <param name="Member">A member of a guild in the alliance.</param>
    /// <param name="IsPlaced">Whether the member takes part in the selected battle.</param>
    public readonly record struct MemberData(alliance_member_mini_info Member, bool IsPlaced);

    protected override void Show(MemberData data)
    {
        alliance_member_mini_info member = data.Member;
        m_objCheck.Active = data.IsPlaced;
        guild_mini_info? guild = GuildManager.Instance.AllianceMembersGuilds.Find(one => one.Guild_db_id == member.Guild_db_id);
        GuildMarks.SetGuildMark(m_sprGuildMark, guild?.Guild_emblem ?? 0);
        string territory = TerritoryInfoEx.NameOf(member.Territory_meta_id);
        m_lbGuildName.Text = Label.Escape(guild?.Guild_name ?? "") + (territory.Length > 0 ? $"\n[8FB8A8]{territory}[-]" : "");
        m_objCommander.Active = member.Twar_pos > TwarPosition.Soldier;
        m_lbLevel.Text = $"Lv.{member.Level}";
        m_lbName.Text = Label.Escape(member.Name ?? "");
        m_lbCombatPower.Text = UiFormat.Number(member.Cp);
        m_sprAccess.SpriteName = member.Status == social_status.online ? "map_icon_06" : "map_icon_05";
    }
}
