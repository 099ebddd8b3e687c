using quest_meta;
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Quests;

// The effects of a new level on quests.
public sealed partial class QuestHandler
{
    /// <summary>Starts quests that were waiting for this level, and updates what NPCs offer.</summary>
    public void CheckLevelUp()
    {
        // No quest starts in a dungeon. This method is called again when the player has left the dungeon.
        if (!IsQuestProgressableZone()) return;
        foreach (Quest.QuestElement quest in QuestData.GetInfoIter().OfType<Quest.QuestElement>())
        {
            if (!quest.WaitLevelUp || quest.MetaData is not { } row || Level < row.Min_level) continue;
            quest.WaitLevelUp = false;
            // A quest with a confirmation window doesn't start by itself: it counts as failed, so that the player is asked at its starting place.
            if (row.Retry_type == RetryType_e.Retry_and_popup) quest.Fail = true;
            else AddEventQueue(new(eEVENT.New, row));
        }
        SetNPCQuestList();
        SendChanged();
        UIManager.Instance?.Refresh(eUI_TYPE.QuestMainAsk);
    }
}
