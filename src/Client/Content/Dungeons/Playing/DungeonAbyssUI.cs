/*
 * Writes the run's title and description once on opening, or empty texts without dungeon data;
 * DungeonBaseUI handles timer, start sign and boss gauge.
 */
using Ardo.Ui;

namespace Ardo.Content;

/// <summary>The board of abyss and guild dungeons.</summary>
public sealed class DungeonAbyssUI : DungeonBaseUI
{
    public Label m_lbDungeonName = null!, m_lbMissionTitle = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.DungeonAbyss;

    public override void Initialize()
    {
        base.Initialize();
        (m_lbDungeonName.Text, m_lbMissionTitle.Text) = (Run.DungeonMeta?.Title ?? "", Run.DungeonMeta?.Desc ?? "");
    }
}
