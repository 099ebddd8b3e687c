namespace Ardo.Auto;

/// <summary>Lets automatic play go on from frame to frame, and from zone to zone.</summary>
sealed class AutoPlayUpdater : Component
{
    protected override void Update() => AutoPlayManager.Instance.Update();
}
