using ardo_define;

namespace Ardo.Wire;

/// <summary>How many active quests of each type a character can have, and how far it may go from the place of a local quest.</summary>
public static class QuestLimits
{
    /// <summary>A local quest fails if the character stays too long at more than this distance from the quest's place, in metres.</summary>
    public const int LocalArea = 30;

    public static int AtOnce(QuestType_e type) => type switch
    {
        QuestType_e.Main or QuestType_e.Local => 1,
        QuestType_e.DailyRandom => 3,
        QuestType_e.Npc or QuestType_e.Maribel => 5,
        _ => int.MaxValue,
    };
}
