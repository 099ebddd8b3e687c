using Ardo.Data;
using Ardo.People;
using unit_meta;

namespace Ardo.Social;

/// <summary>Actions that many lists of players offer.</summary>
static class FriendActions
{
    const int WHISPER = 21001, ASK = 21002;

    /// <summary>Returns the action that opens a conversation with another player. It is disabled while that player is offline.</summary>
    public static PersonAction Whisper(Person person) =>
        new(WHISPER, who => ChatUI.Whisper(who.Name, 0, who.Level, CharacterThumbnails.OfUnit(MetaTable.Instance.Get<unit_data>(who.UnitMetaId))),
            person.IsOnline);

    public static PersonAction Befriend() => new(ASK, who => CommunityManager.Instance.SendRequestFriend(who.DbId, 0, who.Name));
}
