using dungeon_meta;

namespace Ardo.Ui;

/// <summary>Without a kind and a dungeon the window of dungeons opens on the choice of all.</summary>
public sealed record DungeonParam(DungeonType_e dungeonType = DungeonType_e._BEGIN, int dungeonMetaId = -1);
