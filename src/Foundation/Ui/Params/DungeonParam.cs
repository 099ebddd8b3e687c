using dungeon_meta;

namespace Ardo.Ui;

/// <summary>Opens the dungeon window with a dungeon; by default with the selection of all dungeon types.</summary>
public sealed record DungeonParam(DungeonType_e dungeonType = DungeonType_e._BEGIN, int dungeonMetaId = -1);
