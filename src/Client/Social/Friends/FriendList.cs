using Ardo.Data;
using Ardo.People;
using unit_meta;

namespace Ardo.Social;

/// <summary>In which order people stand in a list.</summary>
public static class FriendList
{
    public enum eSort
    {
        /// <summary>Who is there, then who was there last.</summary>
        Contact,
        Level,
        _End,
    }

    /// <summary>Leaves out whose kind this game doesn't know.</summary>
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
