namespace Ardo.Content;

/// <summary>A dungeon in which gold or experience is gathered against the clock.</summary>
public sealed class SpecialDungeonProcessor : DungeonProcessor
{
    public override void PlayAutoFromPlayerSetting() => PlayAutoFromState();
}
