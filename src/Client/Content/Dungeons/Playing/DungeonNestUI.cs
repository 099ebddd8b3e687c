/*
 * Writes the run's title and description on the board and, for the type SpecialWyrmhold, passes
 * gauge messages on to the reward item.
 */
using Ardo.Ui;
using dungeon_meta;

namespace Ardo.Content;

/// <summary>The board of nests and raids. Raids also show a gauge for rewards during the run.</summary>
public sealed class DungeonNestUI : DungeonBaseUI
{
    public Label m_lbDungeonName = null!, m_lbMissionTitle = null!;
    public DungeonNestRewardItem m_middleRewardItem = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.DungeonNest;

    public override void Initialize()
    {
        base.Initialize();
        (m_lbDungeonName.Text, m_lbMissionTitle.Text) = (Run.DungeonMeta?.Title ?? "", Run.DungeonMeta?.Desc ?? "");
        On<Message.DungeonUpdateMiddleGauge>(message => m_middleRewardItem.Set(message.nGauge, message.nNextGauge));
        m_middleRewardItem.Node.Active = DungeonManager.IsDungeonType(DungeonType_e.SpecialWyrmhold);
        // Resets the remembered reward index and shows the range up to the first reward, before
        // any gauge message has come.
        if (m_middleRewardItem.Node.Active) m_middleRewardItem.Initialize();
    }
}
