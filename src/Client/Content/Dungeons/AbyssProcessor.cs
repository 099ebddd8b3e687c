namespace Ardo.Content;

/// <summary>A dungeon for one, or a guild's.</summary>
public sealed class AbyssProcessor : DungeonProcessor
{
    public override void PlayAutoFromPlayerSetting() => DungeonManager.PlayAutoFromState();
}
