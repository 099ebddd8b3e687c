namespace Ardo.Realm.Social;

/// <summary>Whom a character knows, by their numbers. What stands here of somebody else stands in his book too.</summary>
[StoredAs("FriendBook")]
public sealed class FriendList
{
    public List<long> Friends { get; set; } = [];

    /// <summary>Who would like to be a friend, the oldest wish first.</summary>
    public List<long> Asked { get; set; } = [];

    /// <summary>Whose answer the character waits for.</summary>
    public List<long> Waiting { get; set; } = [];

    /// <summary>Since when; nothing for those who are friends longer than that is written down.</summary>
    [PastDate]
    public Dictionary<long, DateTime> Since { get; set; } = [];

    internal bool Knows(long other) => Friends.Contains(other) || Asked.Contains(other) || Waiting.Contains(other);

    internal bool Forget(long other) => Friends.Remove(other) | Asked.Remove(other) | Waiting.Remove(other) | Since.Remove(other);
}
