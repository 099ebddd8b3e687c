namespace Ardo.Ui;

/// <summary>Passes presses, drags and mouse wheel events from a cell to its scroll view.</summary>
public sealed class UIReuseDragScrollView : Component, IPress, IDrag, IScroll
{
    /// <summary>The scroll view. Templates use either field name; if both are empty, the nearest one above this node is used.</summary>
    public UIReuseScrollView? scrollView, draggablePanel;

    /// <summary>The scroll view that this component found last. If scrollView has another value, other code has set it, and the value is kept.</summary>
    UIReuseScrollView? mScroll;

    bool mAutoFind;

    public void SetScrollView(UIReuseScrollView? scroll)
    {
        if (scroll is null) Debug.LogWarning("scroll == null");
        else (scrollView, mScroll, mAutoFind) = (scroll, scroll, false);
    }

    public void OnPress(bool pressed)
    {
        if (pressed) FindScrollView();
        scrollView.Live()?.Press(pressed);
    }

    public void OnDrag(Vector2 delta) => scrollView.Live()?.Drag();

    public void OnScroll(float delta)
    {
        FindScrollView();
        scrollView.Live()?.Scroll(delta);
    }

    protected override void OnEnabled()
    {
        scrollView ??= draggablePanel;
        mAutoFind |= scrollView is null || scrollView == Node.GetAbove<UIReuseScrollView>();
        mScroll = scrollView;
        FindScrollView();
    }

    // The scroll view is searched for at each press, since cells are created outside of their lists and can move between lists.
    void FindScrollView()
    {
        if (scrollView != mScroll) mAutoFind = false;
        if (mAutoFind) scrollView = Node.GetAbove<UIReuseScrollView>();
        mScroll = scrollView;
    }
}
