namespace Ardo.Engine;

public abstract partial class UiRect
{
    AnchorSet? m_anchors;
    Vector4 m_placed;
    long m_targetStamp;
    int m_pass;
    bool m_pending, m_placing, m_wasRunning;

    /// <summary>Whether <see cref="FollowAnchors"/> is called in each layout phase.</summary>
    bool m_follows;

    /// <summary>The anchors of all four sides; null if none has been set.</summary>
    public AnchorSet? Anchors
    {
        get => m_anchors;
        set
        {
            m_anchors = value;
            m_pending = true;
            StartFollowing();
        }
    }

    public Anchor LeftAnchor => (Anchors ??= new()).Left;
    public Anchor BottomAnchor => (Anchors ??= new()).Bottom;
    public Anchor RightAnchor => (Anchors ??= new()).Right;
    public Anchor TopAnchor => (Anchors ??= new()).Top;

    public AnchorUpdate AnchorUpdate { get; set; }

    /// <summary>Whether at least one side is anchored.</summary>
    public bool Anchored => AnchoredAcross || AnchoredUpright;

    internal bool AnchoredAcross => m_anchors != null && (m_anchors.Left.Target.Live() ?? m_anchors.Right.Target.Live()) != null;

    internal bool AnchoredUpright => m_anchors != null && (m_anchors.Bottom.Target.Live() ?? m_anchors.Top.Target.Live()) != null;

    /// <summary>Anchors all four sides to a target, or removes the anchors if it is null. Their relative positions and offsets stay.</summary>
    public void AnchorTo(Node? target)
    {
        LeftAnchor.Target = BottomAnchor.Target = RightAnchor.Target = TopAnchor.Target = target;
        UpdateAnchors();
    }

    /// <summary>Anchors each side to the same side of a target, with an offset.</summary>
    public void AnchorTo(Node target, int left, int bottom, int right, int top)
    {
        LeftAnchor.Set(target, 0, left);
        BottomAnchor.Set(target, 0, bottom);
        RightAnchor.Set(target, 1, right);
        TopAnchor.Set(target, 1, top);
        UpdateAnchors();
    }

    /// <summary>
    /// Marks position and size as out of date. They are calculated from the anchors again when they are next read, even if no anchor target has changed.
    /// </summary>
    public void ResetAnchors() => m_pending = true;

    /// <summary>Updates position and size from the anchors at once.</summary>
    public void UpdateAnchors()
    {
        m_pending = true;
        Settle();
    }

    /// <summary>Changes with each change of the size or pivot.</summary>
    internal int SizeVersion { get; private protected set; }

    /// <summary>Moves the given sides to positions in the parent's local space. Null leaves a side free.</summary>
    private protected abstract void Place(float? left, float? bottom, float? right, float? top);

    /// <summary>Only active rectangles follow their anchors, since most anchored ones belong to closed windows.</summary>
    void StartFollowing()
    {
        if (m_follows || m_anchors == null || !Runs)
            return;
        m_follows = true;
        Ui.AddAnchored(this);
    }

    /// <summary>Called in each layout phase until it returns false, because the rectangle is inactive or has no anchors.</summary>
    internal bool FollowAnchors()
    {
        if (m_anchors == null || !Runs)
            return m_follows = m_wasRunning = false;
        if (!m_wasRunning && AnchorUpdate == AnchorUpdate.OnEnable)
            m_pending = true;
        m_wasRunning = true;
        Settle();
        return true;
    }

    /// <summary>Updates position and size from the anchors if necessary. Called before they are read, so that they are correct right after a change.</summary>
    private protected void Settle()
    {
        if (m_anchors is not { } anchors || m_placing || Node == null || (Ui.Pass != 0 && Ui.Pass == m_pass && !m_pending))
            return;
        m_pass = Ui.Pass;
        m_placing = true;
        try
        {
            long stamp = Node.Parent?.PoseVersion ?? 0;
            stamp = stamp * 31 + Stamp(anchors.Left, null);
            stamp = stamp * 31 + Stamp(anchors.Bottom, anchors.Left.Target);
            stamp = stamp * 31 + Stamp(anchors.Right, anchors.Left.Target);
            stamp = stamp * 31 + Stamp(anchors.Top, anchors.Left.Target);
            if (m_pending || (AnchorUpdate == AnchorUpdate.Always && stamp != m_targetStamp))
                PlaceSides(anchors);
            m_targetStamp = stamp;
        }
        finally
        {
            m_placing = false;
        }
    }

    static long Stamp(Anchor side, Node? known)
    {
        if (side.Target.Live() is not { } target)
            return 0;
        long stamp = side.Absolute + ((long)BitConverter.SingleToInt32Bits(side.Relative) << 20);
        if (ReferenceEquals(target, known))
            return stamp;
        stamp = stamp * 31 + target.PoseVersion;
        if (RectOn(target) is not { } rect)
            return stamp;
        rect.Settle();
        return stamp * 31 + rect.SizeVersion + ((long)rect.InstanceId << 32);
    }

    void PlaceSides(AnchorSet anchors)
    {
        float? left = Side(anchors.Left, false), bottom = Side(anchors.Bottom, true), right = Side(anchors.Right, false), top = Side(anchors.Top, true);
        Vector4 place = new(left ?? 0, bottom ?? 0, right ?? 0, top ?? 0);
        // While no target moves, the widget isn't placed again, so that a tween can move it away from its anchored position.
        bool same = !m_pending && Vector4.DistanceSquared(place, m_placed) < 1e-4f;
        m_pending = false;
        m_placed = place;
        if (!same)
            Place(left, bottom, right, top);
    }

    float? Side(Anchor side, bool upright)
    {
        if (side.Target.Live() is not { } target)
            return null;
        Rect area = RectOn(target)?.Area ?? default;
        Vector3 low = new(area.X, area.Y, 0), high = new(area.X + area.Width, area.Y + area.Height, 0);
        if (!ReferenceEquals(target, Node.Parent))
        {
            (low, high) = (target.ToWorld(low), target.ToWorld(high));
            if (Node.Parent is { } parent)
                (low, high) = (parent.ToLocal(low), parent.ToLocal(high));
        }
        float from = upright ? low.Y : low.X, to = upright ? high.Y : high.X;
        return from + (to - from) * side.Relative + side.Absolute;
    }
}
