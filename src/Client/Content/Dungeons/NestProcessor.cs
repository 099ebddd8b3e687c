namespace Ardo.Content;

/// <summary>A dungeon for four.</summary>
public sealed class NestProcessor : DungeonProcessor
{
    public override void PlayAutoFromPlayerSetting() => DungeonManager.PlayAutoFromState();
}
