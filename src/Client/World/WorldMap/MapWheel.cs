namespace Ardo.World;

/// <summary>Passes on mouse wheel events over the map.</summary>
public sealed class MapWheel : Component, IScroll
{
    public Signal<float> Turned { get; } = new();

    public void OnScroll(float delta) => Turned.Invoke(delta);
}
