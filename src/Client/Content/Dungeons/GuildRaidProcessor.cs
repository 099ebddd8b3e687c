namespace Ardo.Content;

/// <summary>The cellar of a guild. Everybody fights there with his own hands.</summary>
public sealed class GuildRaidProcessor : DungeonProcessor
{
    public override void Initialize()
    {
        base.Initialize();
        MessageSender.Instance.MenuAutoLock(true);
    }
}
