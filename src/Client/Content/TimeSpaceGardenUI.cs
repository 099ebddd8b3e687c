using ardo_msg_define;
using dungeon_meta;

namespace Ardo.Content;

/// <summary>What the time-space garden opens with.</summary>
public static class TimeSpaceGardenUI
{
    /// <summary>The room of the player, or else the tab of a kind of dungeons.</summary>
    public sealed record Param(room_info? roomInfo = null, DungeonType_e dungeonType = DungeonType_e.Darknest);
}
