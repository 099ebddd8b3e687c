using ardo_msg_define;

namespace Ardo.Content;

/// <summary>The room of the time-space garden in which the player waits for others.</summary>
public sealed class RoomManager : Singleton<RoomManager>
{
    public room_info? roomInfo { get; set; }

    /// <summary>The player has put the room away to go on playing while it fills.</summary>
    public bool bHideUI { get; set; }

    public bool bexistRoom => roomInfo is not null;
}
