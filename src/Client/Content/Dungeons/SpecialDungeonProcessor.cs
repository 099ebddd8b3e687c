namespace Ardo.Content;

/// <summary>Runs a special dungeon, in which the player collects gold or experience within a time limit.</summary>
public sealed class SpecialDungeonProcessor : DungeonProcessor
{
    public override void PlayAutoFromPlayerSetting() => PlayAutoFromState();
}
