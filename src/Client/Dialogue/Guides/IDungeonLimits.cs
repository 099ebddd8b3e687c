namespace Ardo.Dialogue;

/// <summary>The daily limits of dungeons, on which the steps of a guide may depend.</summary>
public interface IDungeonLimits : IFeatureService
{
    /// <summary>Whether the player can't enter the dungeon again today.</summary>
    bool IsUsedUp(int dungeonMetaId);
}
