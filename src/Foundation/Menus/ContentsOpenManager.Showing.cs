using Ardo.Data;
using Ardo.Ui;
using ardo_define;
using contentsmilestone_meta;
using quest_meta;

namespace Ardo.Menus;

// The messages about contents that have opened or are still closed.
public sealed partial class ContentsOpenManager
{
    const int QUEST = 52572, QUEST_FROM_LEVEL = 52573, LEVEL = 52574;

    /// <summary>Text ids by menu. While the menu is still closed, the text says where in town the player can do the same.</summary>
    static readonly Dictionary<DisplayUIType_e, int> s_inTown = new() { [DisplayUIType_e.Farm] = 52577 };

    /// <summary>Whether the window for a new level or for newly opened content is on screen.</summary>
    public bool IsContentsOpenActionPlaying() =>
        UIManager.Instance is { } ui && (ui.IsOpenUI(eUI_TYPE.LevelUp) || ui.IsOpenUI(eUI_TYPE.ContentsOpen));

    /// <summary>Returns a message about the condition that opens a content; empty if there is none.</summary>
    public string GetNotContentsOpenMessage(DisplayUIType_e type) => GetContentsMilestoneData(type).Row switch
    {
        { Open_type: open_type_e.quest } row when MetaTable.Instance.Get<quest_data>(row.Open_value) is { } quest =>
            LocalizeText.Translation(quest.Min_level > DataManager.Instance.Player?.Level ? QUEST_FROM_LEVEL : QUEST, quest.Meta_name ?? "", quest.Min_level),
        { Open_type: open_type_e.character_level } row => LocalizeText.Translation(LEVEL, row.Open_value),
        _ => "",
    };

    /// <summary>Returns the message about the condition that opens a closed content; empty if the content is open.</summary>
    public string GetLockReason(DisplayUIType_e type) => IsOpenContentsFromUIType(type) ? "" : GetNotContentsOpenMessage(type);

    public void ShowNotOpenSystemNotice(DisplayUIType_e type, InGameNoticeUI.eNOTICE_TYPE eNoticeType)
    {
        if (GetNotContentsOpenMessage(type) is { Length: > 0 } message)
            InGameNoticeUI.ShowNotice(new() { NoticeType = eNoticeType, Notice1 = message, Notice2 = GetHelpInTown(type) });
    }

    /// <summary>For a closed menu, returns a text that says where in town the player can do the same; empty if there is no such place.</summary>
    public static string GetHelpInTown(DisplayUIType_e type) => s_inTown.TryGetValue(type, out int text) ? LocalizeText.Translation(text) : "";

    /// <summary>
    /// Returns the menu to which a content belongs. Its name is the part of the content's name before the first underscore. Without such a menu, returns the
    /// content itself.
    /// </summary>
    public static DisplayUIType_e GetMenuTypeFromDisplayUIType(DisplayUIType_e type) =>
        type.ToString().Split('_') is [{ Length: > 0 } menu, _, ..] && Enum.TryParse(menu, out DisplayUIType_e found) ? found : type;

    /// <summary>Whether the content's window exists. Always true for contents without a window of their own, which run on the main screen.</summary>
    public static bool HasWindow(DisplayUIType_e type)
    {
        eUI_TYPE window = UIManager.GetMenuWindow(type);
        return window == 0 || UIManager.Instance?.HasWindow(window) == true;
    }
}
