namespace Ardo.Realm.Progression;

/// <summary>The titles of a character.</summary>
[StoredAs("OwnTitles")]
public sealed class TitleState
{
    /// <summary>When each title was earned and when it expires, in seconds since 1970; 0 for a title that never expires.</summary>
    public Dictionary<int, (long Got, long Ends)> All { get; set; } = [];

    /// <summary>By type: the title whose stat bonuses count.</summary>
    public Dictionary<TitleType_e, int> Active { get; set; } = [];

    /// <summary>The title shown over the character's head; 0 for none.</summary>
    public int Worn { get; set; }

    public bool Has(int title, long now) => All.TryGetValue(title, out (long Got, long Ends) own) && (own.Ends == 0 || own.Ends > now);
}
