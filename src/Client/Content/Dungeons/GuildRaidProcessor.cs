namespace Ardo.Content;

/// <summary>Runs a guild raid, where auto-play isn't allowed.</summary>
public sealed class GuildRaidProcessor : DungeonProcessor
{
    public override void Initialize()
    {
        base.Initialize();
        MessageSender.Instance.MenuAutoLock(true);
    }
}
