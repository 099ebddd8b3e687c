using dungeon_meta;

namespace Ardo.Content;

/// <summary>Runs a nest, a dungeon for up to four players.</summary>
public sealed class NestProcessor : DungeonProcessor
{
    /// <summary>Starts the run. If the player repeats the nest automatically, auto-play doesn't wait for the boss.</summary>
    public override void DungeonStart(int targetInstanceId, int playTimeMs, int remainTimeMs)
    {
        base.DungeonStart(targetInstanceId, playTimeMs, remainTimeMs);
        if (dungeonData.GetAutoPlayDungeonFlag(DungeonType_e.Nest)) PlayAutoFromPlayerSetting();
    }

    public override void PlayAutoFromPlayerSetting() => PlayAutoFromState();
}
