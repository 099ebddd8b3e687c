using Ardo.Assets;
using Ardo.Data;
using Ardo.Ui;
using dungeon_meta;
using guild_meta;

namespace Ardo.Guilds;

/// <summary>Shows a guild raid and whether one of its steps is open; a locked raid shows the guild level that unlocks it.</summary>
public sealed class GuildRaidUI_SelectItem : Row<dungeon_data>
{
    const int FROM_LEVEL = 51355;

    public TextureWidget m_textureDungeon = null!;
    public Label m_lbName = null!, m_lbLimitLevel = null!;
    public Node m_objWaiting = null!, m_objPlaying = null!, m_objLock = null!;
    public Button m_btnSelect = null!;

    protected override void Show(dungeon_data raid)
    {
        GuildManager guilds = GuildManager.Instance;
        m_lbName.Text = raid.Title ?? "";
        m_textureDungeon.mainTexture = RuntimeObjectManager.Instance?.Load<Texture>(ConfigData.IMAGE_DUNGEON_PATH + raid.Dungeon_image);
        bool isLocked = guilds.IsLock(GuildUnlockType_e.Nest, raid.Meta_id), isPlaying = guilds.HasOpenStep(raid);
        (m_objLock.Active, m_objPlaying.Active, m_objWaiting.Active) = (isLocked, isPlaying, !isLocked && !isPlaying);
        m_lbLimitLevel.Text = isLocked ? LocalizeText.Translation(FROM_LEVEL, GuildManager.GetUnlockLevel(GuildUnlockType_e.Nest, raid.Meta_id)) : "";
        m_btnSelect.DisabledReason = m_lbLimitLevel.Text;
    }

    // Opens the page first, because only an open page receives the message.
    [Bound]
    void OnClickSelect()
    {
        dungeon_data raid = Data;
        MessageSender.Instance.GuildPageChange(new(GuildUI.ePAGE.RaidInfo, GuildManager.Instance.PCGuildDbId));
        MessageSender.Instance.GuildRaidSelectItem(raid, GuildManager.Instance.GetClearedSteps(raid.Meta_id));
    }
}
