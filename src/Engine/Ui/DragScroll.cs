namespace Ardo.Engine;

/// <summary>Hands presses, drags and the wheel from its object to a list; switched off, the list stays still under it.</summary>
public sealed class DragScroll : Component, IPress, IDrag, IScroll
{
    ScrollView? _given, _held;

    /// <summary>The list around the object, unless another one is set.</summary>
    public ScrollView? ScrollView { get => _given.Live() ?? Node.GetAbove<ScrollView>(); set => _given = value; }

    public void OnPress(bool pressed)
    {
        if (pressed)
            _held = ScrollView;
        _held.Live()?.Press(pressed);
    }

    public void OnDrag(Vector2 delta) => _held.Live()?.Drag();

    public void OnScroll(float delta) => ScrollView?.Scroll(delta);
}
