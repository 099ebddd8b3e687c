namespace Ardo.Ui;

/// <summary>Hands presses, drags and the wheel from a cell to its list.</summary>
public sealed class UIReuseDragScrollView : Component, IPress, IDrag, IScroll
{
    /// <summary>The list around the object when the template names none, under either name.</summary>
    public UIReuseScrollView? scrollView, draggablePanel;

    /// <summary>The list that was found last; one that somebody put in its place stays.</summary>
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

    // Cells are made outside of their lists, and some go from one list to another.
    void FindScrollView()
    {
        if (scrollView != mScroll) mAutoFind = false;
        if (mAutoFind) scrollView = Node.GetAbove<UIReuseScrollView>();
        mScroll = scrollView;
    }
}
