using Ardo.Options;
using ardo_define;
using quest_meta;

namespace Ardo.Quests;

// Parts of the story that have music of their own.
public sealed partial class QuestManager
{
    public static void StartQuestSound(int nQuestMetaId)
    {
        if (Book.GetQuestInfo(nQuestMetaId) is { IsAbleQuest: true, MetaData: { Type: QuestType_e.Main, Quest_bgm_path: { Length: > 0 } music } })
            SoundManager.Instance?.PlayMainAudio(music, MainAudioType.Quest, usePatch: true);
    }

    public static void EndQuestSound(quest_data row)
    {
        if (row.Quest_bgm_path is { Length: > 0 }) SoundManager.Instance?.StopMainAudio(MainAudioType.Quest);
    }
}
