using Ardo.Data;
using guild_meta;

namespace Ardo.Guilds;

/// <summary>Something that a level of the guild opens.</summary>
public sealed class GuildUI_InfoPopupUnlockItem : Ui.Row<GuildUnlock>
{
    static readonly Dictionary<GuildUnlockType_e, int> s_names = new()
    {
        [GuildUnlockType_e.Nest] = 520000024, [GuildUnlockType_e.Alliance] = 520000025, [GuildUnlockType_e.GuildWar] = 520000026,
        [GuildUnlockType_e.Shop] = 520000027,
        [GuildUnlockType_e.Buff] = 520000028, [GuildUnlockType_e.BuffTab] = 520000028, [GuildUnlockType_e.Dungeon] = 520000029,
        [GuildUnlockType_e.LordWar] = 520000030,
    };

    public Label m_lbType = null!, m_lbNote = null!;

    protected override void Show(GuildUnlock unlock) =>
        (m_lbType.Text, m_lbNote.Text) = (LocalizeText.Translation(s_names[unlock.Type]), LocalizeText.Translation(unlock.Local_key));
}
