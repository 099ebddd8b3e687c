namespace Ardo.Ui;

/// <summary>Hands presses, drags and the wheel from a cell to its list.</summary>
public sealed class UIReuseDragScrollView : Component, IPress, IDrag, IScroll
{
    /// <summary>The list around the object when the template names none.</summary>
    public UIReuseScrollView? scrollView;

    UIReuseScrollView? m_held;

    UIReuseScrollView? Target => scrollView.Live() ?? Node.GetAbove<UIReuseScrollView>();

    public void SetScrollView(UIReuseScrollView? scroll)
    {
        if (scroll is null) Debug.LogWarning("scroll == null");
        else scrollView = scroll;
    }

    public void OnPress(bool pressed)
    {
        if (pressed) m_held = Target;
        m_held.Live()?.Press(pressed);
    }

    public void OnDrag(Vector2 delta) => m_held.Live()?.Drag();

    public void OnScroll(float delta) => Target?.Scroll(delta);
}
