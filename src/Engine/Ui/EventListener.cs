/*
 * Forwards each touch callback on its node to a signal that carries the node or the new state, so
 * one handler can serve several nodes.
 */
namespace Ardo.Engine;

/// <summary>Tells others of the touches of any object, with the object or the state.</summary>
public sealed class EventListener : Component, IClick, IPress, IDoubleClick, ISelect, IDrag, IHover, IMaybeHears
{
    public Signal<Node> Clicked { get; } = new();
    public Signal<bool> Pressed { get; } = new();
    public Signal<Node> DoubleClicked { get; } = new();
    public Signal<bool> Selected { get; } = new();
    public Signal<Vector2> Dragged { get; } = new();
    public Signal<bool> Hovered { get; } = new();

    void IClick.OnClick() => Clicked.Invoke(Node);

    void IPress.OnPress(bool pressed) => Pressed.Invoke(pressed);

    void IDoubleClick.OnDoubleClick() => DoubleClicked.Invoke(Node);

    void ISelect.OnSelect(bool selected) => Selected.Invoke(selected);

    void IDrag.OnDrag(Vector2 delta) => Dragged.Invoke(delta);

    void IHover.OnHover(bool over) => Hovered.Invoke(over);

    /// <summary>
    /// Drag and select count as heard only while their signal has handlers; every other type is
    /// heard even without one. With no handlers, IDrag gives false and IClick true.
    /// </summary>
    bool IMaybeHears.Hears<T>() => typeof(T) == typeof(IDrag) ? Dragged.Count > 0 : typeof(T) != typeof(ISelect) || Selected.Count > 0;
}
