namespace Ardo.Realm.Social;

/// <summary>A character's friends and friend requests, by character ID. Each entry has a counterpart in the other character's list.</summary>
[StoredAs("FriendBook")]
public sealed class FriendList
{
    public List<long> Friends { get; set; } = [];

    /// <summary>Characters who have sent this one a friend request, the oldest request first.</summary>
    public List<long> Asked { get; set; } = [];

    /// <summary>Characters to whom this one has sent a friend request.</summary>
    public List<long> Waiting { get; set; } = [];

    /// <summary>When each friendship began. Old friendships have no entry.</summary>
    [PastDate]
    public Dictionary<long, DateTime> Since { get; set; } = [];

    /// <summary>All characters in the lists.</summary>
    internal IEnumerable<long> Known => [.. Friends, .. Asked, .. Waiting];

    internal bool Knows(long other) => Known.Contains(other);

    internal bool Forget(long other) => Friends.Remove(other) | Asked.Remove(other) | Waiting.Remove(other) | Since.Remove(other);
}
