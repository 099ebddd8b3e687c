namespace Ardo.Realm.Mounts;

/// <summary>Which of its mounts a character rides.</summary>
public sealed class Saddled
{
    /// <summary>0 for somebody who walks; null for somebody who has never chosen, and rides the first one.</summary>
    public long? Mount { get; set; }
}
