using dungeon_meta;

namespace Ardo.Content;

/// <summary>What the window of dungeons opens with.</summary>
public static class DungeonUI
{
    /// <summary>Without a kind and a dungeon it opens on the choice of all.</summary>
    public sealed record Param(DungeonType_e dungeonType = DungeonType_e._BEGIN, int dungeonMetaId = -1);
}
