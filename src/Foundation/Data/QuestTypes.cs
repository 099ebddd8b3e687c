using ardo_define;

namespace Ardo.Data;

/// <summary>What quests of the same type have in common.</summary>
public static class QuestTypes
{
    /// <summary>The types of quests that begin and end with a dialogue, the story first.</summary>
    public static IReadOnlyList<QuestType_e> Told { get; } =
        [QuestType_e.Main, QuestType_e.Local, QuestType_e.Npc, QuestType_e.DailyRandom, QuestType_e.Maribel];

    extension(QuestType_e type)
    {
        public bool IsTold => Told.Contains(type);

        /// <summary>Whether the player accepts quests of this type, and can give them up.</summary>
        public bool IsErrand => type is QuestType_e.Npc or QuestType_e.DailyRandom or QuestType_e.Maribel;

        /// <summary>Whether the reward comes by itself after the closing dialogue. Maribel's rewards have to be taken in her window.</summary>
        public bool PaysByItself => type.IsTold && type != QuestType_e.Maribel;
    }
}
