namespace Ardo.Auto;

/// <summary>Updates <see cref="AutoPlayManager"/> every frame.</summary>
sealed class AutoPlayUpdater : Component
{
    protected override void Update() => AutoPlayManager.Instance.Update();
}
