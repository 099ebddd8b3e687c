namespace Ardo.Engine;

/// <summary>Scales its node so that everything below it is measured in canvas units.</summary>
public sealed class UiRoot : Component
{
    /// <summary>Height of the canvas in canvas units.</summary>
    public float ActiveHeight => Canvas.Height;

    protected override void OnCreated()
    {
        App.System<UiScene>().Add(this);
        Fit();
    }

    protected override void OnDestroyed() => App.System<UiScene>().Remove(this);

    internal void Fit() => Node.LocalScale = new(2 / Canvas.Height);
}
