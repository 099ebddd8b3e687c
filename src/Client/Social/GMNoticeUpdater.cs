namespace Ardo.Social;

/// <summary>Updates the announcements by game masters once per second while the game screen exists.</summary>
public sealed class GMNoticeUpdater : Component
{
    protected override void OnCreated() => Every(1, GMNoticeManager.Instance.Update, realTime: true);
}
