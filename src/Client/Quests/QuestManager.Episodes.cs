using ardo_define;
using Ardo.Data;
using Ardo.Ui;
using questInfo_meta;
using quest_meta;

namespace Ardo.Quests;

// The title cards of the main story, and the summary of the story so far.
public sealed partial class QuestManager
{
    const int PICTURES = 1000, THE_END = 77221, FIRST = 52571;

    /// <summary>Shows a title card if this quest begins a chapter of the main story.</summary>
    public static void CheckOpenEpisode(quest_data row)
    {
        if (!OpensEpisode(row) || ChapterOf(row.Meta_id) is not { } chapter) return;
        (string name, string episode) = (QuestRewardBaseView.ChapterTitle(chapter.Chapter_name), chapter.Group_name ?? "");
        // The first chapter also begins the episode, so the episode's name is the title. For later chapters, the chapter's name is the title.
        if (Instance.GetMainJournalDataList().GetValueOrDefault(chapter.Group_num)?.listChapterData is [var first, ..] && first.MetaId == chapter.Meta_id)
            ShowCard(eUI_TYPE.QuestEpisodeOpen, episode, chapter, name);
        else ShowCard(eUI_TYPE.QuestEpisodeOpen, name, chapter, episode);
    }

    public static bool OpensEpisode(quest_data row) =>
        row.Type == QuestType_e.Main && ChapterOf(row.Meta_id) is { Quest_lists: [var first, ..] } && first.Quest_meta_id == row.Meta_id;

    public static void ShowEndEpisode(int nQuestMetaId)
    {
        if (ChapterOf(nQuestMetaId) is { } chapter) ShowCard(eUI_TYPE.QuestEpisodeEnd, LocalizeText.Translation(THE_END), chapter, chapter.Group_name ?? "");
    }

    /// <summary>Saves the current episode, whose picture the login screen shows.</summary>
    public static void SaveLastEpisode(int nQuestMetaId)
    {
        if (ChapterOf(nQuestMetaId) is { } chapter) DataManager.Instance.Access<Data.Account>().SetLastEpisode(chapter.Group_num % PICTURES);
    }

    /// <summary>Shows a summary of the finished chapters of this quest's episode. If there are none, tells the player which chapter to finish first.</summary>
    public static void ShowStory(int nQuestMetaId)
    {
        if (ChapterOf(nQuestMetaId) is not { } last) return;
        questInfo_data[] chapters = [.. MetaTable.Instance.All<questInfo_data>()
            .Where(row => row.Zone_type == last.Zone_type && row.Group_num == last.Group_num).OrderBy(row => row.Chapter_num)];
        string[] told = [.. chapters.Where(IsFinished).Select(row => row.Chapter_story ?? "").Where(story => story.Length > 0)];
        if (told.Length == 0)
        {
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(FIRST, QuestRewardBaseView.ChapterTitle(chapters[0].Chapter_name)));
            return;
        }
        UIManager.Instance?.Open<IWindow, QuestStoryViewPopup.QuestStoryParam>(eUI_TYPE.QuestEpisodeStory,
            new(last.Group_name ?? "", string.Join("\n\n", told)));
    }

    static bool IsFinished(questInfo_data chapter) => chapter.Quest_lists?.TrueForAll(entry =>
        MetaTable.Instance.Get<quest_data>(entry.Quest_meta_id) is not { } row || JournalList.StateOf(row) == QuestJournalUI.eQuestState.Complete) == true;

    static void ShowCard(eUI_TYPE card, string title, questInfo_data chapter, string above) =>
        UIManager.Instance?.Open<IWindow, QuestOpenEpisodeUI.QuestOpenEpisodeParam>(card, new(title, chapter.Group_num % PICTURES, above));

    internal static questInfo_data? ChapterOf(int quest) => MetaTable.Instance.All<questInfo_data>()
        .FirstOrDefault(row => row.Zone_type == zonetype_e.Main && row.Quest_lists?.Any(entry => entry.Quest_meta_id == quest) == true);
}
