namespace Ardo.Realm.Quests;

/// <summary>What a character has to do, and what it has done.</summary>
public sealed class QuestLog
{
    /// <summary>In the order in which they began.</summary>
    public List<ActiveQuest> Running { get; set; } = [];

    public Dictionary<int, DoneQuest> Done { get; set; } = [];

    /// <summary>How often the daily quests were drawn anew, and on which day.</summary>
    public int Redrawn { get; set; }
    [PastDate]
    public DateTime RedrawnAt { get; set; }

    /// <summary>Chains whose greater reward has been taken.</summary>
    [PastDate]
    public Dictionary<int, DateTime> Premium { get; set; } = [];

    /// <summary>Until when the greater rewards of a cycle are open.</summary>
    public DateTime PremiumUntil { get; set; }

    /// <summary>When the character's present cycle of evenings began.</summary>
    [PastDate]
    public DateTime CycleBegan { get; set; }

    /// <summary>Whether the character has ever done a quest.</summary>
    public static bool HasDone(Character character, int quest) => character.DoneQuests.Contains(quest) || character.Get<QuestLog>().Done.ContainsKey(quest);

    public ActiveQuest? Find(int quest) => Running.Find(record => record.Id == quest);
}
