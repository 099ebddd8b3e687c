namespace Ardo.Engine;

/// <summary>Lets a window come a little nearer and clear up when it is shown, and fade when it closes.</summary>
public sealed class OpenMotion : Component, IUiMotion
{
    const float Time = 0.2f, SizeAtFirst = 0.96f;

    Vector3 _size = Vector3.One;
    float _age = Time;

    bool IUiMotion.Move(float seconds)
    {
        _age = Math.Min(Time, _age + seconds);
        Show();
        return _age < Time && Runs;
    }

    protected override void OnCreated() => _size = Node.LocalScale;

    protected override void OnEnabled()
    {
        _age = 0;
        Show();
        App.System<UiMotions>().Add(this);
    }

    protected override void OnDisabled()
    {
        App.System<UiScene>().KeepPicture(Node);
        _age = Time;
        Show();
    }

    void Show()
    {
        float way = Ease.At(EaseType.easeOutCubic, _age / Time);
        Node.LocalScale = _size * (SizeAtFirst + (1 - SizeAtFirst) * way);
        UiRect.RectOn(Node)?.Alpha = way;
    }
}
