namespace Ardo.Engine;

/// <summary>Passes presses, drags and wheel turns on its node to a scroll view, as long as the component is enabled.</summary>
public sealed class DragScroll : Component, IPress, IDrag, IScroll
{
    ScrollView? m_given, m_held;

    /// <summary>The scroll view: the nearest one above this node, unless another one is set.</summary>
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
