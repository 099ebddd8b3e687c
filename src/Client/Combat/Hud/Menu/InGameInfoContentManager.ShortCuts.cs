using Ardo.Auto;
using Ardo.Data;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Runs;
using Ardo.Ui;
using Ardo.World;
using ardo_define;

namespace Ardo.Combat;

// The shortcut buttons below the menu: when each button is visible, and what a click does.
public sealed partial class InGameInfoContentManager
{
    static readonly Dictionary<E_SHORTCUT_BUTTON_TYPE, (Func<bool> Shows, Action Open)> s_ShortCuts =
        new(FeatureServices.All<FeatureShortCuts>().SelectMany(feature => feature.Buttons))
    {
        [E_SHORTCUT_BUTTON_TYPE.E_SUMMONBOSS] = (static () => GameManager.Instance is { SummonBossId: not 0 }, OnOpenSummonWarp),
        [E_SHORTCUT_BUTTON_TYPE.E_QUEST_EXIT] = (static () => Attempt is not null, OnExitQuest),
        [E_SHORTCUT_BUTTON_TYPE.E_DUNGEON_EXIT] = (static () => IsInstance, OnDungeonStop),
        [E_SHORTCUT_BUTTON_TYPE.E_DUNGEON_OPTION] = (static () => IsInstance, OnOpenDungeonOption),
        [E_SHORTCUT_BUTTON_TYPE.E_MARIBEL_QUEST] = (static () => UIManager.Instance?.HasWindow(eUI_TYPE.QuestEventPopup) == true, OnClickMaribel),
    };

    readonly Dictionary<E_SHORTCUT_BUTTON_TYPE, ShortCutMenuButton> m_dicShortCutMenuButton = [];

    /// <summary>Buttons whose speech bubble the player hasn't closed yet.</summary>
    readonly HashSet<E_SHORTCUT_BUTTON_TYPE> m_listNotice = [];

    public enum E_SHORTCUT_BUTTON_TYPE
    {
        E_ALARM = 0,
        E_MISSION = 1,
        E_STORE = 2,
        E_SKILL = 3,
        E_INVENTORY = 4,
        E_GUILDWAR = 5,
        E_GUILDRAID = 6,
        E_HOTSPOT = 7,
        E_SUMMONBOSS = 8,
        E_STATUS_BOARD = 9,
        E_QUEST_EXIT = 10,
        E_DUNGEON_EXIT = 11,
        E_EVENT = 12,
        E_MARIBEL_QUEST = 13,
        E_DUNGEON_OPTION = 14,
        E_DONATION = 15,
        E_MAX = 16,
    }

    /// <summary>The current main quest, if leaving the zone would restart it; null otherwise.</summary>
    static Quest.QuestElement? Attempt =>
        QuestHandler.GetFirstQuestByType(QuestType_e.Main) is { Fail: false, IsAbleQuest: true, MetaData.Retry_type: not 0 } quest ? quest : null;

    /// <summary>Whether the player is in an instance, such as a dungeon or a match, that can be left.</summary>
    static bool IsInstance => RunKind.Current is not null;

    public void AddShortCutMenuRegist(ShortCutMenuButton pButton) => m_dicShortCutMenuButton[pButton.ShortCutType] = pButton;

    public void RemoveShortCutMenuRegist(ShortCutMenuButton pButton)
    {
        if (m_dicShortCutMenuButton.GetValueOrDefault(pButton.ShortCutType) == pButton) m_dicShortCutMenuButton.Remove(pButton.ShortCutType);
    }

    /// <summary>Updates a button after the condition for its visibility may have changed.</summary>
    public void UpdateShortCutButton(E_SHORTCUT_BUTTON_TYPE eType) => m_dicShortCutMenuButton.GetValueOrDefault(eType)?.UpdateButton();

    /// <summary>Enables or disables the shortcut buttons that open this feature's window; 0 stands for all features.</summary>
    public void SetMenuEnable(DisplayUIType_e eType, bool bEnable)
    {
        foreach (ShortCutMenuButton button in m_dicShortCutMenuButton.Values)
            if (button.m_Type != 0 && (eType == 0 || button.m_Type == eType)) button.Node.Get<Button>()?.isEnabled = bEnable;
    }

    /// <summary>Shows or hides the speech bubble that explains a button.</summary>
    public void SetNotice(E_SHORTCUT_BUTTON_TYPE eType, bool bShow)
    {
        if (bShow) m_listNotice.Add(eType);
        else m_listNotice.Remove(eType);
        UpdateShortCutButton(eType);
    }

    public bool HasNotice(E_SHORTCUT_BUTTON_TYPE eType) => m_listNotice.Contains(eType);

    public static bool IsOffered(E_SHORTCUT_BUTTON_TYPE eType) => !s_ShortCuts.TryGetValue(eType, out var shortCut) || shortCut.Shows();

    public static void OpenShortCutMenu(E_SHORTCUT_BUTTON_TYPE eType)
    {
        if (s_ShortCuts.TryGetValue(eType, out var shortCut)) shortCut.Open();
    }

    /// <summary>Asks for confirmation before the player leaves the instance.</summary>
    public static void OnDungeonStop() => RunKind.Current?.AskToLeave();

    /// <summary>Travels to Cresthollow. Asks first if the journey would restart the current main quest.</summary>
    public static void OpenCresthollow()
    {
        // The journey is checked first, so that the player doesn't give up a quest for a journey that isn't possible.
        if (Ui.UIManager.CanOpen(eUI_TYPE.Cresthollow)) QuestManager.CheckExitQuestAsk(OnClickCrestHollow);
    }

    static void OnClickCrestHollow()
    {
        AutoPlayManager.Instance.BeginTravel();
        NetworkManager.Instance?.cq_zone_enter(0, 0, 0);
    }

    static void OnOpenDungeonOption() => UIManager.Instance?.Open<IWindow, UIEmptyParam>(eUI_TYPE.DungeonOption, default);

    static void OnOpenSummonWarp() => UIManager.Instance?.Open<IWindow, UIEmptyParam>(eUI_TYPE.BossSummonWarp, default);

    static void OnClickMaribel() =>
        UIManager.Instance?.Open<IWindow, EventQuestUI.eUIType>(eUI_TYPE.QuestEventPopup, EventQuestUI.eUIType.Popup);

    static void OnExitQuest()
    {
        if (Attempt is not null) QuestManager.CheckExitQuestAsk(() => Instance.UpdateShortCutButton(E_SHORTCUT_BUTTON_TYPE.E_QUEST_EXIT));
    }
}
