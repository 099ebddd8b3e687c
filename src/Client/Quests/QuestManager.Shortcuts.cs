using ardo_define;

namespace Ardo.Quests;

// Short ways from a quest to the window in which it goes on.
public sealed partial class QuestManager
{
    /// <summary>Which window a deed is done in; 0 for those without a button.</summary>
    public static int GetShortcutType(QuestCategory_e eCategory, QuestType_e eQuestType) => QuestFunc.GetShortcutType(eCategory, eQuestType);

    /// <summary>Opens it; nothing for a quest that the player doesn't have.</summary>
    public static void ExcuteShortcut(int nMetaId)
    {
        if (Book.GetInfo(nMetaId) is { } quest) QuestFunc.ExcuteShortcut(quest);
    }
}
