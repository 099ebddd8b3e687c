using Ardo.Data;
using Ardo.Quests;
using ardo_define;
using ardo_msg;
using quest_meta;

namespace Ardo.DevTools;

// Quests of the story that a load test can't complete, because they ask for a counter or wake-up skill at the right moment.
public sealed partial class JmeterManager
{
    /// <summary>Whether a quest belongs to the story and asks for a counter or wake-up skill.</summary>
    internal static bool is_main_skill_quest(int nMetaId) => MetaTable.Instance.Get<quest_data>(nMetaId) is { Type: QuestType_e.Main } row
        && (IsSkill(row.Objective_type1) || IsSkill(row.Objective_type2));

    static bool IsSkill(QuestCategory_e eCategory) =>
        eCategory is QuestCategory_e.SpecialCounterSkill or QuestCategory_e.CounterSkill or QuestCategory_e.WakeUpSkill;

    /// <summary>
    /// Lets the server complete a story quest that asks for a counter or wake-up skill, once it starts or is listed. The check is posted, so that the client
    /// knows the quest by then.
    /// </summary>
    static void preprocess_packet_quest(PacketLogger.LogInfo info)
    {
        if (JmeterOnline && info is { ePacketType: PacketLogger.ePACKET_TYPE.Receive, nPacketId: Id_e.sn_quest_list or Id_e.sn_quest_start })
            App.Post(SkipSkillQuest);
    }

    static void SkipSkillQuest()
    {
        if (QuestManager.Instance.GetQuestHandler.GetQuestProgress(QuestType_e.Main).Any(is_main_skill_quest))
            DevCommandHandler.SendCommand("skip_skill_quest");
    }
}
