namespace Ardo.Realm.Progression;

/// <summary>A friend who is deployed in one of a character's slots.</summary>
public sealed class DeployedFriend
{
    /// <summary>The friend's character ID; 0 while the slot is free.</summary>
    public long Id { get; set; }

    public int Level { get; set; }

    /// <summary>By how much the last daily update has changed the level.</summary>
    public int Change { get; set; }
}
