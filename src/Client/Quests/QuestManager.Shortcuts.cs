using ardo_define;

namespace Ardo.Quests;

// Opens the windows for quests that are done in a window, not in the world.
public sealed partial class QuestManager
{
    /// <summary>Returns the number of the shortcut button for an objective; 0 if it has none.</summary>
    public static int GetShortcutType(QuestCategory_e eCategory, QuestType_e eQuestType) => QuestFunc.GetShortcutType(eCategory, eQuestType);

    /// <summary>Opens the window in which the quest is done. Does nothing if the player doesn't have the quest.</summary>
    public static void ExcuteShortcut(int nMetaId)
    {
        if (Book.GetInfo(nMetaId) is { } quest) QuestFunc.ExcuteShortcut(quest);
    }
}
