namespace Ardo.Realm.Progression;

/// <summary>The titles of a character.</summary>
[StoredAs("OwnTitles")]
public sealed class TitleState
{
    /// <summary>When each was earned and when it ends, in seconds since 1970; an end of 0 never comes.</summary>
    public Dictionary<int, (long Got, long Ends)> All { get; set; } = [];

    /// <summary>Of each kind the one whose strength counts.</summary>
    public Dictionary<TitleType_e, int> Active { get; set; } = [];

    /// <summary>The one over the head; 0 for none.</summary>
    public int Worn { get; set; }

    public bool Has(int title, long now) => All.TryGetValue(title, out (long Got, long Ends) own) && (own.Ends == 0 || own.Ends > now);
}
