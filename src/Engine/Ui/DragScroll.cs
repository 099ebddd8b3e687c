namespace Ardo.Engine;

/// <summary>Hands presses, drags and the wheel from its object to a list; switched off, the list stays still under it.</summary>
public sealed class DragScroll : Component, IPress, IDrag, IScroll
{
    ScrollView? m_given, m_held;

    /// <summary>The list around the object, unless another one is set.</summary>
    public ScrollView? ScrollView { get => m_given.Live() ?? Node.GetAbove<ScrollView>(); set => m_given = value; }

    public void OnPress(bool pressed)
    {
        if (pressed)
            m_held = ScrollView;
        m_held.Live()?.Press(pressed);
    }

    public void OnDrag(Vector2 delta) => m_held.Live()?.Drag();

    public void OnScroll(float delta) => ScrollView?.Scroll(delta);
}
