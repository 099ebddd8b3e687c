namespace Ardo.Realm.Quests;

/// <summary>A quest that goes on, or whose reward waits.</summary>
public sealed class ActiveQuest
{
    public int Id { get; set; }

    /// <summary>How far each of its aims is.</summary>
    public List<int> Counts { get; set; } = [];

    /// <summary>Where things stand that have counted for it, and count once.</summary>
    public HashSet<string> Touched { get; set; } = [];

    [PastDate]
    public DateTime Began { get; set; }

    /// <summary>When its time is up; none for a quest that has all the time.</summary>
    public DateTime? Due { get; set; }

    /// <summary>How long somebody has to be guarded, or a place held; none before that has begun.</summary>
    public DateTime? Until { get; set; }

    /// <summary>It can be tried again.</summary>
    public bool Failed { get; set; }

    /// <summary>Everything is done, and the reward waits to be taken.</summary>
    public bool Rewardable { get; set; }

    /// <summary>The player hasn't heard yet, to the end, how it begins.</summary>
    public bool Unheard { get; set; }
}
