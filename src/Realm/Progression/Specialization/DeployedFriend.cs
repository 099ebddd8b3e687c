namespace Ardo.Realm.Progression;

/// <summary>Somebody at one of a character's places.</summary>
public sealed class DeployedFriend
{
    /// <summary>The friend; 0 while the place is free.</summary>
    public long Id { get; set; }

    public int Level { get; set; }

    /// <summary>By how much the days that were counted last have changed the level.</summary>
    public int Change { get; set; }
}
