using Ardo.World;
using ardo_msg_dungeon;

namespace Ardo.Content;

/// <summary>What the end of a dungeon is shown with.</summary>
public static class DungeonResultUI
{
    public sealed record Param(bool isSuccess, int playTimeMs, PlayerView? playerView, Camera? camera, sa_dungeon_complete? dungeonComplete, sn_dungeon_vote_info? voteInfo);
}
