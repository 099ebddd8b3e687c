using Ardo.Data;
using Ardo.Ui;
using dungeon_meta;
using dungeon_step_meta;

namespace Ardo.Content;

/// <summary>The dungeons of one type, with details of the selected dungeon.</summary>
public sealed class DungeonUI_List : Component
{
    public RowPool<DungeonUI_ListItem.CellData> m_reuseGrid = null!;
    public DungeonUI_Info m_dungeonInfo = null!;

    public DungeonType_e Type { get; private set; }

    public void Initialize()
    {
        m_dungeonInfo.Initialize();
        m_reuseGrid.Chosen.Add(cell => m_dungeonInfo.SetInfo(cell.dungeonMeta.Meta_id, useTicket: false));
        Node.GetAbove<UIBase2D>()?.On<Message.DungeonInfoChangeDifficulty>(message => OnDungeonInfoChangeDifficulty(message.dungeonStepMetaId));
    }

    /// <summary>Fills the list and selects the first dungeon.</summary>
    public void UpdateInfo(DungeonType_e dungeonType)
    {
        Type = dungeonType;
        DungeonUI_ListItem.CellData[] cells =
        [
            .. GetDungeonMetaList(dungeonType).Select(row => (row, Step: DungeonManager.GetStep(row))).Where(pair => pair.Step is not null)
                .Select(pair => new DungeonUI_ListItem.CellData(pair.row, pair.Step!)),
        ];
        // The list is cleared first, so that the selection fires its event again: the number of entries may have changed.
        m_reuseGrid.Fill([]);
        m_reuseGrid.Fill(cells);
        m_reuseGrid.Choose(_ => true);
        if (cells.Length == 0) m_dungeonInfo.SetInfo(0, useTicket: false);
    }

    public void SelectDungeon(int dungeonMetaId)
    {
        if (m_reuseGrid.Data.Any(cell => cell.dungeonMeta.Meta_id == dungeonMetaId)) m_reuseGrid.Choose(cell => cell.dungeonMeta.Meta_id == dungeonMetaId);
    }

    public void OnDungeonInfoRefresh()
    {
        m_reuseGrid.Refresh();
        m_dungeonInfo.OnDungeonInfoRefresh();
    }

    public void Refresh() => m_dungeonInfo.Refresh();

    public void UpdateFullPartyReward(int dungeonMetaId, int rewardStep) => m_dungeonInfo.UpdateFullPartyReward(dungeonMetaId, rewardStep);

    /// <summary>Returns the dungeons of a type. Special wyrmholds are left out, because they have their own schedule.</summary>
    static IEnumerable<dungeon_data> GetDungeonMetaList(DungeonType_e type) => MetaTable.Instance.All<dungeon_data>()
        .Where(row => row.Type == type && type != DungeonType_e.SpecialWyrmhold && ArdoEx.CheckMilestone(row, bChkStep: false))
        .OrderBy(row => row.Dungeon_list_index);

    /// <summary>
    /// Shows the recommended combat power of each dungeon. The selected dungeon shows the value of its displayed step; all others show the value of the step
    /// that suits the player's level.
    /// </summary>
    void OnDungeonInfoChangeDifficulty(int dungeonStepMetaId)
    {
        dungeon_step_data? step = MetaTable.Instance.Get<dungeon_step_data>(dungeonStepMetaId);
        foreach (Row<DungeonUI_ListItem.CellData> row in m_reuseGrid.Rows)
            ((DungeonUI_ListItem)row).SetInfo(row.Data == m_reuseGrid.ChosenData ? step : row.Data.recommendStepMeta);
    }
}
