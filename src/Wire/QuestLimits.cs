using ardo_define;

namespace Ardo.Wire;

/// <summary>How many active quests of each type a character can have, and how far he may go from the place of a local quest.</summary>
public static class QuestLimits
{
    /// <summary>Distance in metres from its place beyond which a local quest fails.</summary>
    public const int LocalArea = 30;

    public static int AtOnce(QuestType_e type) => type switch
    {
        QuestType_e.Main or QuestType_e.Local => 1,
        QuestType_e.DailyRandom => 3,
        QuestType_e.Npc or QuestType_e.Maribel => 5,
        _ => int.MaxValue,
    };
}
