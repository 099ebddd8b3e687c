/*
 * Filters an NPC's quests into rows and sends the request to start the one chosen.
 * NpcQuestBoardItem calls AcceptQuestItem, which does nothing until m_nUnitInstnatId is set.
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using quest_meta;

namespace Ardo.Quests;

/// <summary>The quests that an NPC offers, listed beside his dialogue.</summary>
public sealed class NpcQuestBoard : Component
{
    const int QUEST_LIMIT = 52599, FIRST_END_ONE = 52600, ALL_RIGHT = 52557;

    public RowPool<quest_data> m_grid = null!;

    /// <summary>Instance id of the NPC.</summary>
    public int m_nUnitInstnatId { get; set; }

    public void SetList(IReadOnlyList<quest_data> rows)
    {
        // Completed quests and those whose prior quest or level condition fails get no row;
        // running ones stay, and their row marks them as in progress.
        m_grid.Fill(
            rows.Where(row => !QuestManager.IsComplete(row.Meta_id) && QuestHandler.IsPriorQuest(row.Quest_meta_prior)
                && QuestHandler.IsPlayableLevel(row.Meta_id)));
        // Read after Fill, so that a board with no rows left is hidden.
        Node.Active = m_grid.Data.Count > 0;
    }

    public void Refresh() => m_grid.Refresh();

    public void AcceptQuestItem(quest_data row)
    {
        if (m_nUnitInstnatId == 0) return;
        if (!QuestManager.IsFull(QuestType_e.Npc)) NetworkManager.Instance?.cq_start_quest_at_menu(m_nUnitInstnatId, row.Meta_id);
        else MsgBoxUI.Open(new(MsgBoxUI.eBTN_TYPE.OneButton, LocalizeText.Translation(QUEST_LIMIT), LocalizeText.Translation(FIRST_END_ONE)))
            ?.SetOneButtonName(LocalizeText.Translation(ALL_RIGHT));
    }
}
