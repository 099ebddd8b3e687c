/*
 * Fills one list row for a guild unlock: the unlock's type selects a name text and a sign sprite
 * from a fixed table, while the note comes from the text key that the unlock itself carries.
 */
using Ardo.Data;
using Ardo.Ui;
using guild_meta;

namespace Ardo.Guilds;

/// <summary>Shows a feature that a guild level unlocks.</summary>
public sealed class GuildUI_InfoPopupUnlockItem : Row<GuildUnlock>
{
    /// <summary>
    /// Show indexes this table directly, so a type without an entry throws KeyNotFoundException.
    /// </summary>
    static readonly Dictionary<GuildUnlockType_e, (int Name, string Sign)> s_kinds = new()
    {
        [GuildUnlockType_e.Nest] = (520000024, "sign_stairs"), [GuildUnlockType_e.Alliance] = (520000025, "sign_people"),
        [GuildUnlockType_e.GuildWar] = (520000026, "sign_sword"), [GuildUnlockType_e.Shop] = (520000027, "sign_shop"),
        [GuildUnlockType_e.Buff] = (520000028, "sign_book"), [GuildUnlockType_e.BuffTab] = (520000028, "sign_book"),
        [GuildUnlockType_e.Dungeon] = (520000029, "sign_stairs"), [GuildUnlockType_e.LordWar] = (520000030, "sign_beacon"),
    };

    public Sprite m_sprType = null!;
    public Label m_lbType = null!, m_lbNote = null!;

    protected override void Show(GuildUnlock unlock)
    {
        (int name, m_sprType.SpriteName) = s_kinds[unlock.Type];
        (m_lbType.Text, m_lbNote.Text) = (LocalizeText.Translation(name), LocalizeText.Translation(unlock.Local_key));
    }
}
