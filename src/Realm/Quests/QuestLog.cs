namespace Ardo.Realm.Quests;

/// <summary>A character's active and completed quests.</summary>
public sealed class QuestLog
{
    /// <summary>The active quests, in the order in which they were started.</summary>
    public List<ActiveQuest> Running { get; set; } = [];

    public Dictionary<int, DoneQuest> Done { get; set; } = [];

    /// <summary>How many times the daily quests were redrawn on the day in <see cref="RedrawnAt"/>.</summary>
    public int Redrawn { get; set; }
    [PastDate]
    public DateTime RedrawnAt { get; set; }

    /// <summary>When the better reward of a quest chain was last taken, by quest ID.</summary>
    [PastDate]
    public Dictionary<int, DateTime> Premium { get; set; } = [];

    /// <summary>Until when the better rewards of the seven-day quest chain are unlocked.</summary>
    public DateTime PremiumUntil { get; set; }

    /// <summary>When the character's current cycle of the seven-day quest chain began.</summary>
    [PastDate]
    public DateTime CycleBegan { get; set; }

    /// <summary>Whether the character has ever completed the quest.</summary>
    public static bool HasDone(Character character, int quest) => character.DoneQuests.Contains(quest) || character.Get<QuestLog>().Done.ContainsKey(quest);

    public ActiveQuest? Find(int quest) => Running.Find(record => record.Id == quest);
}
