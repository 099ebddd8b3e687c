using Ardo.Data;
using Ardo.Menus;
using questInfo_meta;

namespace Ardo.Quests;

// Features that main quests unlock.
public sealed partial class ContentsPreviewManager
{
    const int PLACE = 52585;

    /// <summary>Returns the released chapters of the main quests in order.</summary>
    public static List<questInfo_data> GetChapters() =>
        [.. MetaTable.Instance.All<questInfo_data>().Where(row => row.Zone_type == zonetype_e.Main && row.Milestone.IsReached()).OrderBy(row => row.Group_num)
            .ThenBy(row => row.Chapter_num)];

    /// <summary>Returns the features that the quests of a chapter unlock, each menu once.</summary>
    public static List<MenuContentsPreviewData> GetQuestPreviews(questInfo_data chapter)
    {
        List<MenuContentsPreviewData> previews = [];
        foreach ((int i, quest_list entry) in (chapter.Quest_lists ?? []).Index())
        {
            MenuContentsPreviewData? first = ContentsOpenManager.Instance.GetMenuContentsOpenData(entry.Quest_meta_id);
            for (MenuContentsPreviewData? preview = first; preview is not null; preview = preview.next)
            {
                if (previews.Exists(known => known.menuType == preview.menuType)) continue;
                preview.strQuestSubName = LocalizeText.Translation(PLACE, GetShortTitle(chapter), i + 1);
                previews.Add(preview);
            }
        }
        return previews;
    }

    /// <summary>Returns the title of a chapter without its number.</summary>
    public static string GetShortTitle(questInfo_data chapter) => chapter.Chapter_name?.Split('.') is [_, { Length: > 1 } title, ..] ? title[1..] : "";

    /// <summary>Whether the player has unlocked the feature.</summary>
    public static bool IsOpen(PreviewData preview) => preview is MenuContentsPreviewData menu
        ? ContentsOpenManager.Instance.IsOpenContentsFromUIType(menu.menuType)
        : preview.GetOpenType() == 0 && DataManager.Instance.Player?.Level >= preview.GetConditionValue();
}
