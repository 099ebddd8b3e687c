using Ardo.Data;
using Ardo.Menus;
using questInfo_meta;

namespace Ardo.Quests;

// What the story opens, chapter by chapter.
public sealed partial class ContentsPreviewManager
{
    const int PLACE = 52585;

    /// <summary>The chapters of the story that the servers have released, in their order.</summary>
    public static List<questInfo_data> GetChapters() =>
        [.. MetaTable.Instance.All<questInfo_data>().Where(row => row.Zone_type == zonetype_e.Main && row.Milestone.IsReached()).OrderBy(row => row.Group_num)
            .ThenBy(row => row.Chapter_num)];

    /// <summary>What the quests of a chapter open, each menu once.</summary>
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

    /// <summary>A chapter's title without its number.</summary>
    public static string GetShortTitle(questInfo_data chapter) => chapter.Chapter_name?.Split('.') is [_, { Length: > 1 } title, ..] ? title[1..] : "";

    /// <summary>Whether the player has come as far as that.</summary>
    public static bool IsOpen(PreviewData preview) => preview is MenuContentsPreviewData menu
        ? ContentsOpenManager.Instance.IsOpenContentsFromUIType(menu.menuType)
        : preview.GetOpenType() == 0 && DataManager.Instance.Player?.Level >= preview.GetConditionValue();
}
