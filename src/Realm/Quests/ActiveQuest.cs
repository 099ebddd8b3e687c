namespace Ardo.Realm.Quests;

/// <summary>A quest that is in progress, has failed, or whose reward hasn't been taken yet.</summary>
public sealed class ActiveQuest
{
    public int Id { get; set; }

    /// <summary>The progress of each objective.</summary>
    public List<int> Counts { get; set; } = [];

    /// <summary>Positions of the objects that the character has already used for the quest. Each object counts only once.</summary>
    public HashSet<string> Touched { get; set; } = [];

    [PastDate]
    public DateTime Began { get; set; }

    /// <summary>When the time limit ends; null for a quest without one.</summary>
    public DateTime? Due { get; set; }

    /// <summary>The time until which the character has to guard an NPC or hold a place; null before the character has begun.</summary>
    public DateTime? Until { get; set; }

    /// <summary>Whether the quest has failed. It can be tried again.</summary>
    public bool Failed { get; set; }

    /// <summary>Whether all objectives are complete and the reward can be taken.</summary>
    public bool Rewardable { get; set; }

    /// <summary>Whether the character can still work on the quest: it has neither failed nor is it complete.</summary>
    public bool IsInProgress => !Failed && !Rewardable;

    /// <summary>Whether the player still has to hear the opening dialogue to its end.</summary>
    public bool Unheard { get; set; }
}
