using Ardo.Data;
using Ardo.Options;
using ardo_define;
using quest_meta;

namespace Ardo.Quests;

// Main quests with music of their own.
public sealed partial class QuestManager
{
    /// <summary>Plays the quest's music while the quest is active, and stops it when the quest has failed or waits.</summary>
    public static void FollowQuestSound(Quest.QuestElement quest)
    {
        if (quest.IsAbleQuest) StartQuestSound(quest.MetaId);
        else if (quest.MetaData is { } row) EndQuestSound(row);
    }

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
