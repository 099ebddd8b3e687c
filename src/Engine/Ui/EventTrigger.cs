/*
 * Turns each touch callback on its node into a signal without arguments, splitting the press,
 * select and hover callbacks by their bool into two signals.
 */
namespace Ardo.Engine;

/// <summary>Offers the touch events of any node as signals.</summary>
public sealed class EventTrigger : Component, IClick, IPress, IDoubleClick, ISelect, IDrag, IHover, IConditionalHandler
{
    public Signal Clicked { get; } = new();
    public Signal Pressed { get; } = new();
    public Signal Released { get; } = new();
    public Signal DoubleClicked { get; } = new();
    public Signal Selected { get; } = new();
    public Signal Deselected { get; } = new();
    public Signal Dragged { get; } = new();
    public Signal HoverBegan { get; } = new();
    public Signal HoverEnded { get; } = new();

    void IClick.OnClick() => Clicked.Invoke();

    void IPress.OnPress(bool pressed) => (pressed ? Pressed : Released).Invoke();

    void IDoubleClick.OnDoubleClick() => DoubleClicked.Invoke();

    void ISelect.OnSelect(bool selected) => (selected ? Selected : Deselected).Invoke();

    /// <summary>
    /// The delta is dropped here, so handlers learn only that a drag step happened.
    /// </summary>
    void IDrag.OnDrag(Vector2 delta) => Dragged.Invoke();

    void IHover.OnHover(bool over) => (over ? HoverBegan : HoverEnded).Invoke();

    /// <summary>
    /// Select is heard if either of its two signals has a handler: 0 on Selected and 1 on
    /// Deselected gives true.
    /// </summary>
    bool IConditionalHandler.Hears<T>() =>
        typeof(T) == typeof(IDrag) ? Dragged.Count > 0 : typeof(T) != typeof(ISelect) || Selected.Count + Deselected.Count > 0;
}
