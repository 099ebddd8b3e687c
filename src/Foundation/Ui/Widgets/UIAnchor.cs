namespace Ardo.Ui;

/// <summary>Keeps a node at a side or corner of a widget, a panel or the screen.</summary>
public sealed class UIAnchor : Component
{
    /// <summary>
    /// A hidden window is moved up by HIDDEN units. A node that is positioned while its window is hidden ends up too low by that distance, so nodes below
    /// LOWEST are moved up again.
    /// </summary>
    const float HIDDEN = 3000, LOWEST = -2000;

    /// <summary>The camera whose view is used; null for the user interface's camera.</summary>
    public Camera? uiCamera;

    /// <summary>The widget or panel whose rectangle is used; null for the camera's view.</summary>
    public Node? container;

    public Side side = Side.Center;

    /// <summary>Whether the node is positioned only when it is activated and when the screen size changes, instead of every frame.</summary>
    public bool runOnlyOnce = true;

    /// <summary>Offset as a fraction of the rectangle's width and height.</summary>
    public Vector2 relativeOffset;

    public Vector2 pixelOffset;

    /// <summary>Used as the container if <see cref="container"/> isn't set.</summary>
    public Widget? widgetContainer;

    /// <summary>An invisible widget that covers the parent's rectangle. Other elements can be anchored to it.</summary>
    public UIWidgetCustom? widget;

    /// <summary>Whether the widget is updated only at its start, instead of at each activation.</summary>
    public bool WidgetStartUpdateAnchor;

    Node? mTrans;
    ClipPlayer? mAnim;
    UiRoot? mRoot;
    bool mStarted;

    public enum Side
    {
        BottomLeft = 0,
        Left = 1,
        TopLeft = 2,
        Top = 3,
        TopRight = 4,
        Right = 5,
        BottomRight = 6,
        Bottom = 7,
        Center = 8,
    }

    bool IsLeft => side is Side.BottomLeft or Side.Left or Side.TopLeft;

    bool IsRight => side is Side.TopRight or Side.Right or Side.BottomRight;

    public void ScreenSizeChanged()
    {
        if (mStarted && runOnlyOnce) Place();
    }

    /// <summary>Moves nodes at the left or right side out of the screen's unsafe area.</summary>
    public void IOSSettingAnchor()
    {
        float inset = ScreenArea.IOSXSafeX();
        pixelOffset.X = IsRight ? -inset : IsLeft ? inset : 0;
    }

    public void ResetPos()
    {
        if (ScreenArea.IOSXCheck()) IOSSettingAnchor();
        else pixelOffset.X = 0;
        UpdateSet();
    }

    public void UpdateSet()
    {
        Place();
        Vector3 place = Node.LocalPosition;
        if (place.Y <= LOWEST) Node.LocalPosition = place with { Y = place.Y + HIDDEN };
    }

    /// <summary>Removes the widget and positions the node again, after a change of the screen size.</summary>
    public void ClearWidget()
    {
        if (widget.Live() is { } old) Node.Remove(old);
        widget = null;
        ResetPos();
        UpdateSet();
    }

    /// <summary>Creates the widget again after a change of the screen size.</summary>
    public IEnumerator AddWidget()
    {
        if (!ScreenArea.IOSXCheck())
        {
            UpdateSet();
            yield return Wait.EndOfFrame;
            CoverParent();
        }
        yield return Wait.EndOfFrame;
    }

    protected override void OnCreated()
    {
        if (!ScreenArea.IOSXCheck()) CoverParent();
    }

    protected override void OnEnabled()
    {
        (mTrans, mAnim) = (Node, Node.Get<ClipPlayer>());
        UiCamera.Resized.Add(ScreenSizeChanged);
        if (ScreenArea.IOSXCheck()) IOSSettingAnchor();
        if (!mStarted) return;
        if (!WidgetStartUpdateAnchor) widget.Live()?.UpdateAnchors();
        UpdateSet();
    }

    protected override void Start()
    {
        if (container is null && widgetContainer is not null) (container, widgetContainer) = (widgetContainer.Node, null);
        mRoot = Node.GetAbove<UiRoot>();
        uiCamera ??= UIManager.Instance?.p_UICamera ?? Node.Find<UiCamera>()?.Camera;
        UpdateSet();
        mStarted = true;
    }

    protected override void Update()
    {
        if (!runOnlyOnce) Place();
    }

    protected override void OnDisabled() => UiCamera.Resized.Remove(ScreenSizeChanged);

    void CoverParent()
    {
        if (Node.Parent is not { } parent) return;
        widget ??= Node.Add<UIWidgetCustom>();
        widget.AnchorUpdate = AnchorUpdate.OnStart;
        widget.AnchorTo(parent, 0, 0, 0, 0);
    }

    void Place()
    {
        // A node that was never active has no transform yet; it is positioned in Start.
        if (mTrans is null || (mAnim.Live() is { Enabled: true } animation && animation.IsPlaying())) return;
        if (Rectangle(out Node? space) is not { } rect) return;
        float x = IsRight ? rect.Right : IsLeft ? rect.X : rect.Center.X;
        float y = side is Side.TopLeft or Side.Top or Side.TopRight ? rect.Top
            : side is Side.BottomLeft or Side.Bottom or Side.BottomRight ? rect.Y
            : rect.Center.Y;
        Vector2 offset = pixelOffset + (relativeOffset * new Vector2(rect.Width, rect.Height));
        Vector3 place = new(x + offset.X, y + offset.Y, 0);
        // With a perspective camera, units don't match pixels, so the position isn't rounded.
        bool free = container is null && !uiCamera!.Orthographic;
        if (!free) place = new(SpaceMath.Round(place.X), SpaceMath.Round(place.Y), 0);
        if (container is null)
        {
            place = uiCamera!.ToWorld(place with { Z = uiCamera.ToScreen(mTrans.Position).Z });
            if (!free && mTrans.Parent is { } parent)
            {
                place = parent.ToLocal(place);
                mTrans.LocalPosition = new(SpaceMath.Round(place.X), SpaceMath.Round(place.Y), place.Z);
                return;
            }
        }
        else if (space is not null) place = space.ToWorld(place);
        mTrans.Position = place with { Z = mTrans.Position.Z };
    }

    /// <summary>
    /// Returns the rectangle to which the node is anchored; null without a camera. Its coordinates are local to space, or those of the screen or world if space
    /// is null.
    /// </summary>
    Rect? Rectangle(out Node? space)
    {
        space = container?.Parent;
        if (container is null)
        {
            if (uiCamera.Live() is not { } camera) return null;
            Vector2 screen = Device.ScreenSize;
            return new(camera.Rect.X * screen.X, camera.Rect.Y * screen.Y, camera.Rect.Width * screen.X, camera.Rect.Height * screen.Y);
        }
        if (container.Get<Widget>() is { } around) return Flat(around.In(space ?? container));
        if (container.Get<Panel>() is { } panel)
        {
            space = container;
            Vector2 size = Device.ScreenSize * (mRoot is null ? 1 : mRoot.ActiveHeight / Device.ScreenSize.Y);
            return panel.Clips ? panel.FinalClip : new(-size.X / 2, -size.Y / 2, size.X, size.Y);
        }
        return Flat(UiBounds.Of(container, space));
    }

    static Rect Flat(Bounds bounds) => new(bounds.Min.X, bounds.Min.Y, bounds.Size.X, bounds.Size.Y);
}
