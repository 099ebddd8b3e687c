using Ardo.Content;
using Ardo.Data;
using Ardo.Ui;
using ardo_msg_guild;
using dungeon_meta;
using dungeon_step_meta;
using guild_meta;

namespace Ardo.Guilds;

/// <summary>Shows a step of a guild raid with its boss, its recommended combat power and its state.</summary>
public sealed class GuildRaidUI_InfoStepItem : Row<GuildRaidUI_InfoStepItem.CellData>
{
    const int STEP = 51356;

    public Button m_btnSelect = null!;
    public Label m_lbStep = null!, m_lbName = null!, m_lbRecommendedCP = null!;
    public Node m_objLock = null!, m_objPlaying = null!, m_objWaiting = null!, m_objCleared = null!;

    protected override void Show(CellData cell)
    {
        m_lbStep.Text = LocalizeText.Translation(STEP, cell.Index + 1);
        m_lbName.Text = cell.Step.Meta_name ?? "";
        m_lbRecommendedCP.Text = DungeonManager.GetRecommendedCP(DungeonManager.Power, cell.Step.Recommended_cp);
        m_objLock.Active = cell.IsLocked;
        m_objPlaying.Active = !cell.IsLocked && cell.IsOpen;
        m_objWaiting.Active = !cell.IsLocked && !cell.IsOpen && !cell.IsCleared;
        m_objCleared.Active = !cell.IsLocked && !cell.IsOpen && cell.IsCleared;
    }

    protected override void ShowChosen(bool chosen) => m_btnSelect.normalSprite = chosen ? "card_on" : Data.IsLocked ? "card_off" : "card";

    /// <summary>A raid step and its index in the raid. Its state comes from the guild's data.</summary>
    public readonly record struct CellData(dungeon_data Dungeon, dungeon_step_data Step, int Index)
    {
        public guild_raid_room_info? Room => GuildManager.Instance.GetRaidRoomInfo(Step.Zone_meta_id);

        public bool IsOpen => Left > TimeSpan.Zero;

        public bool IsCleared => Index < GuildManager.Instance.GetClearedSteps(Dungeon.Meta_id);

        /// <summary>A step is locked until the guild has cleared the previous one.</summary>
        public bool IsLocked => IsGuildTooYoung || Index > GuildManager.Instance.GetClearedSteps(Dungeon.Meta_id);

        public bool IsGuildTooYoung => GuildManager.Instance.IsLock(GuildUnlockType_e.Nest, Dungeon.Meta_id);

        /// <summary>How long members can still enter.</summary>
        public TimeSpan Left => GuildManager.Instance.GetRaidTimeLeft(Dungeon, Step.Zone_meta_id);
    }
}
