using Ardo.Data;
using Ardo.Ui;
using ardo_define;
using contentsmilestone_meta;
using quest_meta;

namespace Ardo.Menus;

// What the player is told about contents that have opened, or haven't yet.
public sealed partial class ContentsOpenManager
{
    const int QUEST = 52572, QUEST_FROM_LEVEL = 52573, LEVEL = 52574;

    /// <summary>What somebody in town does for everybody before the menu knows it, and who.</summary>
    static readonly Dictionary<DisplayUIType_e, int> s_inTown = new() { [DisplayUIType_e.Making] = 52576, [DisplayUIType_e.Farm] = 52577 };

    /// <summary>A new level, or what it opens, is being celebrated.</summary>
    public bool IsContentsOpenActionPlaying() =>
        UIManager.Instance is { } ui && (ui.IsOpenUI(eUI_TYPE.LevelUp) || ui.IsOpenUI(eUI_TYPE.ContentsOpen));

    /// <summary>Says what opens a content; empty when nothing does.</summary>
    public string GetNotContentsOpenMessage(DisplayUIType_e type) => GetContentsMilestoneData(type).Row switch
    {
        { Open_type: open_type_e.quest } row when MetaTable.Instance.Get<quest_data>(row.Open_value) is { } quest =>
            LocalizeText.Translation(quest.Min_level > DataManager.Instance.Player?.Level ? QUEST_FROM_LEVEL : QUEST, quest.Meta_name ?? "", quest.Min_level),
        { Open_type: open_type_e.character_level } row => LocalizeText.Translation(LEVEL, row.Open_value),
        _ => "",
    };

    public void ShowNotOpenSystemNotice(DisplayUIType_e type, InGameNoticeUI.eNOTICE_TYPE eNoticeType)
    {
        if (GetNotContentsOpenMessage(type) is { Length: > 0 } message)
            InGameNoticeUI.ShowNotice(new() { NoticeType = eNoticeType, Notice1 = message, Notice2 = GetHelpInTown(type) });
    }

    /// <summary>Who does it for the player until then; empty when nobody does.</summary>
    public static string GetHelpInTown(DisplayUIType_e type) => s_inTown.TryGetValue(type, out int text) ? LocalizeText.Translation(text) : "";

    /// <summary>The menu that a content belongs to: its name's first part, when there is a menu of that name.</summary>
    public static DisplayUIType_e GetMenuTypeFromDisplayUIType(DisplayUIType_e type) =>
        type.ToString().Split('_') is [{ Length: > 0 } menu, _, ..] && Enum.TryParse(menu, out DisplayUIType_e found) ? found : type;

    /// <summary>Nobody is told of a content whose window doesn't exist; one without any window plays on the screen itself.</summary>
    public static bool HasWindow(DisplayUIType_e type)
    {
        eUI_TYPE window = UIManager.GetMenuWindow(type);
        return window == 0 || UIManager.Instance?.HasWindow(window) == true;
    }
}
