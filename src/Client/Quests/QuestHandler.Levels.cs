using quest_meta;
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Quests;

// What a new level means for quests.
public sealed partial class QuestHandler
{
    /// <summary>Quests that waited for this level go on, and people may have new ones to give.</summary>
    public void CheckLevelUp()
    {
        // Nobody speaks of the next part inside of a dungeon: it is asked again under the open sky.
        if (!IsQuestProgressableZone()) return;
        foreach (Quest.QuestElement quest in QuestData.GetInfoIter().OfType<Quest.QuestElement>())
        {
            if (!quest.WaitLevelUp || quest.MetaData is not { } row || Level < row.Min_level) continue;
            quest.WaitLevelUp = false;
            // A great part asks at its place first, and begins with the player's yes.
            if (row.Retry_type == RetryType_e.Retry_and_popup) quest.Fail = true;
            else AddEventQueue(new(eEVENT.New, row));
        }
        SetNPCQuestList();
        SendChanged();
        UIManager.Instance?.Refresh(eUI_TYPE.QuestMainAsk);
    }
}
