using quest_meta;

namespace Ardo.Quests;

/// <summary>Marks a quest that the player has to do alone, without automatic play, or with enough combat power.</summary>
public sealed class MainQuestAskUI_Hurdle : Component
{
    public Grid m_grid = null!;
    public Node m_objStory = null!, m_objManual = null!, m_objHard = null!;

    public void SetQuest(quest_data row)
    {
        (m_objStory.Active, m_objManual.Active, m_objHard.Active) = (row.Use_phase, !row.Auto_play, row.Quest_start_recommended > 0);
        m_grid.Reposition();
    }
}
