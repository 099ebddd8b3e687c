namespace Ardo.World;

/// <summary>Tells the map of the mouse wheel over it.</summary>
public sealed class MapWheel : Component, IScroll
{
    public Signal<float> Turned { get; } = new();

    public void OnScroll(float delta) => Turned.Invoke(delta);
}
