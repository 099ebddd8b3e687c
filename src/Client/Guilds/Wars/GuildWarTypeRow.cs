using Ardo.Data;
using Ardo.Menus;
using Ardo.Ui;
using ardo_define;
using ardo_define_guild;
using guild_meta;

namespace Ardo.Guilds;

/// <summary>Shows a type of war with the number of players, the duration and the guild level that unlocks it.</summary>
public sealed class GuildWarTypeRow : Row<GuildWarType_e>
{
    const int PEOPLE = 23227, FROM_LEVEL = 51355;

    public Button m_btnSelect = null!;
    public Sprite m_sprIcon = null!;
    public Label m_lbName = null!, m_lbEntryMax = null!, m_lbPlayTime = null!, m_lbLockDesc = null!;
    public Node m_objLock = null!;

    /// <summary>Returns the condition for this type of war that the guild or the player doesn't meet; empty if there is none.</summary>
    public static string LockReason(GuildWarType_e kind) =>
        GuildManager.GetWarMeta(kind, 0) is not { } row || GuildManager.Instance.IsLock(GuildUnlockType_e.GuildWar, row.Meta_id)
            ? LocalizeText.Translation(FROM_LEVEL, GuildManager.GetUnlockLevel(GuildUnlockType_e.GuildWar, GuildManager.GetWarMeta(kind, 0)?.Meta_id ?? 0))
        : kind == GuildWarType_e.Occupation ? ContentsOpenManager.Instance.GetLockReason(DisplayUIType_e.Occupation)
        : "";

    protected override void Show(GuildWarType_e kind)
    {
        m_btnSelect.DisabledReason = GuildManager.GetWarMeta(kind, 0) is null ? LockReason(kind) : "";
        if (GuildManager.GetWarMeta(kind, 0) is not { } row) return;
        m_sprIcon.SpriteName = GuildManager.GetWarIcon(kind);
        m_lbName.Text = row.Title ?? "";
        m_lbEntryMax.Text = LocalizeText.Translation(PEOPLE, row.Match_max_player_count);
        m_lbPlayTime.Text = UiFormat.Minutes(row.Time_play / 1000);
        m_lbLockDesc.Text = LockReason(kind);
        m_objLock.Active = m_lbLockDesc.Text.Length > 0;
    }

    protected override void ShowChosen(bool chosen) => m_btnSelect.normalSprite = chosen ? "card_on" : "card";
}
