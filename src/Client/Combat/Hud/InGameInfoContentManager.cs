/*
 * Opens the window behind a shortcut button: the Maribel quest type leads to the event quest
 * window as a popup, and nothing opens while there is no UIManager.
 */
using Ardo.Quests;
using Ardo.Ui;

namespace Ardo.Combat;

/// <summary>What the shortcut buttons of the game's screen lead to.</summary>
public sealed partial class InGameInfoContentManager : Singleton<InGameInfoContentManager>
{
    public enum E_SHORTCUT_BUTTON_TYPE
    {
        E_MARIBEL_QUEST = 13,
    }

    public void OpenShortCutMenu(E_SHORTCUT_BUTTON_TYPE eType)
    {
        if (eType == E_SHORTCUT_BUTTON_TYPE.E_MARIBEL_QUEST) OnClickMaribel();
    }

    public static void OnClickMaribel() =>
        UIManager.Instance?.Open<IWindow, EventQuestUI.eUIType>(eUI_TYPE.QuestEventPopup, EventQuestUI.eUIType.Popup);
}
