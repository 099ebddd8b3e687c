namespace Ardo.Engine;

/// <summary>Scales its object so that what lies below it is measured in canvas units.</summary>
public sealed class UiRoot : Component
{
    /// <summary>Height of the canvas.</summary>
    public float ActiveHeight => Canvas.Height;

    protected override void OnCreated()
    {
        App.System<UiScene>().Add(this);
        Fit();
    }

    protected override void OnDestroyed() => App.System<UiScene>().Remove(this);

    internal void Fit() => Node.LocalScale = new(2 / Canvas.Height);
}
