using Ardo.Data;
using Ardo.Ui;
using ardo_define;
using ardo_msg_matching;
using character_meta;

namespace Ardo.Content;

/// <summary>A member of the matched team, lit once he has confirmed.</summary>
public sealed class DungeonMatchingIcon : Row<TeamMember?>
{
    static readonly Color s_waits = new(0.604f, 0.651f, 0.643f, 1);

    public Sprite m_spJobIcon = null!;
    public Node m_objAccept = null!, m_objLight = null!;

    protected override void Show(TeamMember? member)
    {
        bool comes = member?.Vote == MatchingTeamMemberVote_e.Yes;
        m_objAccept.Active = m_objLight.Active = comes;
        m_spJobIcon.SpriteName = MetaTable.Instance.Get<character_data>(member?.Character_meta_id ?? 0) is { } row
            ? GameDataFunc.GetClassIconName(row.JobType) : "disc_night";
        m_spJobIcon.Color = comes ? Color.White : s_waits;
    }
}
