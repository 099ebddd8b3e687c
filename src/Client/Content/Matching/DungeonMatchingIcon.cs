/*
 * Draws one place of the team list from a member or from null: the vote sets light and colour, the
 * character's table row sets the pictures.
 */
using Ardo.Data;
using Ardo.Ui;
using ardo_define;
using ardo_msg_matching;
using character_meta;

namespace Ardo.Content;

/// <summary>A member of the matched team, with portrait and class, lit once he has confirmed.</summary>
public sealed class DungeonMatchingIcon : Row<TeamMember?>
{
    static readonly Color s_waits = new(0.604f, 0.651f, 0.643f, 1);

    public Sprite m_spPortrait = null!, m_spJobIcon = null!;
    public Node m_objAccept = null!, m_objLight = null!;

    protected override void Show(TeamMember? member)
    {
        // Null never equals Yes, so an empty place stays as dim as a member who hasn't confirmed.
        bool comes = member?.Vote == MatchingTeamMemberVote_e.Yes;
        m_objAccept.Active = m_objLight.Active = comes;
        // Without a row, a fixed portrait is shown and the class icon hidden.
        character_data? row = MetaTable.Instance.Get<character_data>(member?.Character_meta_id ?? 0);
        m_spPortrait.SpriteName = row is null ? "disc_night" : GameDataFunc.GetPortrait(row);
        m_spJobIcon.Active = row is not null;
        if (row is not null) m_spJobIcon.SpriteName = GameDataFunc.GetClassIconName(row.JobType);
        m_spPortrait.Color = m_spJobIcon.Color = comes ? Color.White : s_waits;
    }
}
