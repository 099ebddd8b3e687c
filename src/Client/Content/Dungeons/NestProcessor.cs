namespace Ardo.Content;

/// <summary>Runs a nest, a dungeon for up to four players.</summary>
public sealed class NestProcessor : DungeonProcessor
{
    public override void PlayAutoFromPlayerSetting() => PlayAutoFromState();
}
