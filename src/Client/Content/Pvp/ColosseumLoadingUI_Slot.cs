/*
 * Fills one player's card from his match_member_info. The picture needs a detour through the
 * character's meta row, which gives the name of the texture.
 */
using Ardo.Assets;
using Ardo.Data;
using Ardo.People;
using Ardo.Ui;
using ardo_msg_define;
using character_meta;

namespace Ardo.Content;

/// <summary>A player on the loading screen of a match.</summary>
public sealed class ColosseumLoadingUI_Slot : Row<match_member_info>
{
    const int WINS = 52201, POINTS = 52202;

    public TextureWidget m_spCharacter = null!;
    public Sprite m_sprRole = null!, m_sprGuild = null!;
    public Label m_lbName = null!, m_lbGuild = null!, m_lbWin = null!, m_lbPoints = null!;

    protected override void Show(match_member_info member)
    {
        m_lbName.Text = Label.Escape(member.Name ?? "");
        m_lbGuild.Text = Label.Escape(member.Guild_name ?? "");
        // Without a guild id the emblem is hidden and its mark isn't set.
        m_sprGuild.Active = member.Guild_db_id > 0;
        if (m_sprGuild.Active) GuildMarks.SetGuildMark(m_sprGuild, member.Guild_emblem);
        m_sprRole.SpriteName = GameDataFunc.GetRolTypeIcon(member.Role);
        m_lbPoints.Text = LocalizeText.Translation(POINTS, member.Ranking_point, member.Win_count);
        // The cast cuts off decimals, so a rate of 57.9 is shown as 57.
        m_lbWin.Text = $"Lv.{member.Level} · {LocalizeText.Translation(WINS, (int)member.Win_rate)}";
        // If the character has no meta row, the texture stays as it was.
        if (MetaTable.Instance.Get<character_data>(member.Character_meta_id) is { } row)
            m_spCharacter.Texture = RuntimeObjectManager.Instance?.Load<Texture>("bundle/ui/texture/npc/" + GameDataFunc.GetFullBodyImage(row));
    }
}
