namespace Ardo.Social;

/// <summary>Says on the screen of the game what those who run the realm have to say.</summary>
public sealed class GMNoticeUpdater : Component
{
    protected override void OnCreated() => Every(1, GMNoticeManager.Instance.Update, realTime: true);
}
