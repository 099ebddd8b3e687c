using ardo_define;

namespace Ardo.Wire;

/// <summary>How many active quests of each type a character can have.</summary>
public static class QuestLimits
{
    public static int AtOnce(QuestType_e type) => type switch
    {
        QuestType_e.Main or QuestType_e.Local => 1,
        QuestType_e.DailyRandom => 3,
        QuestType_e.Npc or QuestType_e.Maribel => 5,
        _ => int.MaxValue,
    };
}
