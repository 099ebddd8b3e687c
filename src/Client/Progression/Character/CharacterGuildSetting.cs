/*
 * Fills emblem, level, name and grade from the viewed character's stats and hides what has no
 * value. The emblem depends on the guild id, the level and the "no guild" node on the level, and
 * the name on its own length.
 */
using Ardo.Data;
using Ardo.Guilds;
using Ardo.Items;
using Ardo.People;
using Ardo.Wire;
using ardo_define_guild;

namespace Ardo.Progression;

/// <summary>Shows the guild of the viewed character.</summary>
public sealed class CharacterGuildSetting : Component, ICharacterUISetting
{
    const string DEFAULT = "guild_mark00";

    public Sprite m_spriteGuild = null!;

    /// <summary>Whether characters without a guild have a default emblem.</summary>
    public bool m_bUseDefaultGuildSprite;

    /// <summary>Visible if the character has no guild.</summary>
    public Node m_objNoneGuild = null!;

    public Label m_labelGuildLevel = null!, m_labelGuildName = null!, m_labelGuildGrade = null!;

    static CharacterInfo Viewed => DataManager.Instance.Access<CharacterInfo>();

    public void Initialize()
    {
        int level = Viewed.GetStat(SyncVar.UNIT_GUILD_LEVEL);
        string name = Viewed.OtherInfo?.Guild_name ?? "";
        // Without a guild id, m_bUseDefaultGuildSprite chooses between the default emblem and
        // none. With one, an emblem that has no row gives an empty name, which hides the sprite
        // below.
        m_spriteGuild.SpriteName = Viewed.GetData64(SyncVar.UNIT_GUILD_DB_ID1) == 0 ? m_bUseDefaultGuildSprite ? DEFAULT : ""
            : GuildMarks.GetMetaEmblemInfo(Viewed.GetStat(SyncVar.UNIT_GUILD_EMBLEM))?.Path ?? "";
        m_spriteGuild.Active = m_spriteGuild.SpriteName.Length > 0;
        m_labelGuildLevel.Active = level >= 1;
        m_labelGuildLevel.Text = $"Lv. {level}";
        m_labelGuildName.Active = name.Length > 0;
        m_labelGuildName.Text = Label.Escape(name);
        int grade = Viewed.GetStat(SyncVar.UNIT_GUILDMEMBER_GRADE);
        m_labelGuildGrade.Text = grade == 0 ? "" : Label.Escape($"[{GuildManager.GetGuildGradeName((GuildMemberGrade_e)grade)}]");
        // The exact opposite of the level label: level 0 shows this node, level 1 the label.
        m_objNoneGuild.Active = level < 1;
    }
}
