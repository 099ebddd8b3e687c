using Ardo.Data;
using Ardo.People;
using unit_meta;

namespace Ardo.Social;

/// <summary>Sorts the lists of the friend window.</summary>
public static class FriendList
{
    public enum eSort
    {
        /// <summary>Online players first, then the others by their last logout, latest first.</summary>
        Contact,
        Level,
        _End,
    }

    /// <summary>Returns the sorted list. Players whose unit isn't in the client's tables are left out.</summary>
    public static List<Person> MakeList(FriendUI.eFRIEND_TYPE eFriendType, eSort eSortType, IEnumerable<Friend.FriendInfo> friends) =>
    [
        .. Sort(friends, eSortType).Where(friend => MetaTable.Instance.Get<unit_data>(friend.nMetaId) is not null)
            .Select(friend => FriendItemInfo.Of(friend, eFriendType)),
    ];

    static IEnumerable<Friend.FriendInfo> Sort(IEnumerable<Friend.FriendInfo> friends, eSort eSortType) => eSortType switch
    {
        eSort.Contact => friends.OrderByDescending(friend => friend.bContact).ThenByDescending(friend => friend.nLastLogOut),
        eSort.Level => friends.OrderByDescending(friend => friend.nCharLevel),
        _ => friends,
    };
}
