/*
 * Puts mini games and raids into one list and shows the details panel that fits the selected
 * entry. A click on a row sends Message.MiniGameSelectItem, SelectMiniGame chooses the entry in
 * the grid, and the grid's Chosen event calls SetInfo. Initialize connects these steps, so it has
 * to run before UpdateInfo makes the first selection.
 */
using Ardo.Data;
using Ardo.Ui;
using dungeon_meta;
using minigame_meta;

namespace Ardo.Content;

/// <summary>The list of mini games and special wyrmholds, with details of the selected entry.</summary>
public sealed class MiniGameUI_List : Component
{
    public RowPool<MiniGameUI_ListItem.CellData> m_reuseGrid = null!;
    public MiniGameUI_Info m_uiInfo = null!;
    public MiniGameUI_InfoDefence m_uiInfoDefence = null!;

    public void Initialize()
    {
        m_reuseGrid.Chosen.Add(_ => SetInfo());
        Node.GetAbove<UIBase2D>()!.On<Message.MiniGameSelectItem>(message => SelectMiniGame(message.type, message.miniGameMetaId));
    }

    /// <summary>Fills the list and selects the entry with this ID, or the first entry if there is none.</summary>
    public void UpdateInfo(int metaId)
    {
        // Emptying the grid first drops the old selection, which Refresh keeps by calling Fill
        // alone.
        m_reuseGrid.Fill([]);
        Fill();
        if (!m_reuseGrid.Choose(cell => cell.metaId == metaId)) m_reuseGrid.Choose(_ => true);
    }

    /// <summary>Updates the list and the details; the selection stays.</summary>
    public void Refresh()
    {
        Fill();
        if (m_reuseGrid.HasChosen) SetInfo();
        else m_reuseGrid.Choose(_ => true);
    }

    /// <summary>
    /// Mini games are listed even without a known opening period, as long as their type is set. A
    /// raid is listed only if the zone of its first step has a period that is running or still to
    /// come.
    /// </summary>
    void Fill() => m_reuseGrid.Fill(
        [
            .. MetaTable.Instance.All<minigame_data>().Where(row => row.Type != default)
                .Select(row => new MiniGameUI_ListItem.CellData(MiniGameManager.eUIType.MiniGame, row.Meta_id)),
            .. MetaTable.Instance.All<dungeon_data>()
                .Where(row => row.Type == DungeonType_e.SpecialWyrmhold
                    && MiniGameManager.Instance.GetActiveInfo(MiniGameUI_ListItem.StepOf(row)?.Zone_meta_id ?? 0) is not null)
                .Select(row => new MiniGameUI_ListItem.CellData(MiniGameManager.eUIType.Dungeon, row.Meta_id)),
        ]);

    void SelectMiniGame(MiniGameManager.eUIType type, int miniGameMetaId)
    {
        // Falls back to the first entry if the requested one isn't in the list, for example a raid
        // whose periods are over.
        if (!m_reuseGrid.Choose(cell => cell.type == type && cell.metaId == miniGameMetaId)) m_reuseGrid.Choose(_ => true);
    }

    void SetInfo()
    {
        // Only the panel that matches the type is active and gets filled; the hidden one keeps its
        // old contents until its own SetInfo runs.
        MiniGameUI_ListItem.CellData chosen = m_reuseGrid.ChosenData;
        (m_uiInfo.Node.Active, m_uiInfoDefence.Node.Active) = (chosen.type == MiniGameManager.eUIType.MiniGame, chosen.type == MiniGameManager.eUIType.Dungeon);
        if (m_uiInfo.Node.Active) m_uiInfo.SetInfo(chosen.metaId);
        if (m_uiInfoDefence.Node.Active) m_uiInfoDefence.SetInfo(chosen.metaId);
    }
}
