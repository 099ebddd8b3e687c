namespace Ardo.Engine;

public abstract partial class UiRect
{
    AnchorSet? _anchors;
    Vector4 _placed;
    long _targetStamp;
    int _pass;
    bool _pending, _placing, _wasRunning;

    /// <summary>None as long as nobody asked for one.</summary>
    public AnchorSet? Anchors
    {
        get => _anchors;
        set
        {
            if (_anchors == null && value != null)
                Ui.AddAnchored(this);
            _anchors = value;
            _pending = true;
        }
    }

    public Anchor LeftAnchor => (Anchors ??= new()).Left;
    public Anchor BottomAnchor => (Anchors ??= new()).Bottom;
    public Anchor RightAnchor => (Anchors ??= new()).Right;
    public Anchor TopAnchor => (Anchors ??= new()).Top;

    public AnchorUpdate AnchorUpdate { get; set; }

    /// <summary>At least one side is tied to a target.</summary>
    public bool Anchored => AnchoredAcross || AnchoredUpright;

    internal bool AnchoredAcross => _anchors != null && (_anchors.Left.Target.Live() ?? _anchors.Right.Target.Live()) != null;

    internal bool AnchoredUpright => _anchors != null && (_anchors.Bottom.Target.Live() ?? _anchors.Top.Target.Live()) != null;

    /// <summary>Ties all four sides to one target, or frees them with none; shares and offsets stay.</summary>
    public void AnchorTo(Node? target)
    {
        LeftAnchor.Target = BottomAnchor.Target = RightAnchor.Target = TopAnchor.Target = target;
        UpdateAnchors();
    }

    /// <summary>Ties all four sides to the same sides of one target, this far from them.</summary>
    public void AnchorTo(Node target, int left, int bottom, int right, int top)
    {
        LeftAnchor.Set(target, 0, left);
        BottomAnchor.Set(target, 0, bottom);
        RightAnchor.Set(target, 1, right);
        TopAnchor.Set(target, 1, top);
        UpdateAnchors();
    }

    /// <summary>Looks at all targets anew at the next chance, whatever was found before.</summary>
    public void ResetAnchors() => _pending = true;

    /// <summary>Goes where the anchors ask, at once.</summary>
    public void UpdateAnchors()
    {
        _pending = true;
        Settle();
    }

    /// <summary>Another number when the size or the pivot changed.</summary>
    internal int SizeVersion { get; private protected set; }

    /// <summary>Moves the sides that are given, measured in the parent's space.</summary>
    private protected abstract void Place(float? left, float? bottom, float? right, float? top);

    /// <summary>The layout step; false when there is nothing left to follow.</summary>
    internal bool FollowAnchors()
    {
        if (Destroyed || Node == null || _anchors == null)
            return false;
        if (!Runs)
        {
            _wasRunning = false;
            return true;
        }
        if (!_wasRunning && AnchorUpdate == AnchorUpdate.OnEnable)
            _pending = true;
        _wasRunning = true;
        Settle();
        return true;
    }

    /// <summary>Brings place and size up to date, so that reading them right after a change is right.</summary>
    private protected void Settle()
    {
        if (_anchors is not { } anchors || _placing || Node == null || (Ui.Pass != 0 && Ui.Pass == _pass && !_pending))
            return;
        _pass = Ui.Pass;
        _placing = true;
        try
        {
            long stamp = Node.Parent?.PoseVersion ?? 0;
            stamp = stamp * 31 + Stamp(anchors.Left, null);
            stamp = stamp * 31 + Stamp(anchors.Bottom, anchors.Left.Target);
            stamp = stamp * 31 + Stamp(anchors.Right, anchors.Left.Target);
            stamp = stamp * 31 + Stamp(anchors.Top, anchors.Left.Target);
            if (_pending || (AnchorUpdate == AnchorUpdate.Always && stamp != _targetStamp))
                PlaceSides(anchors);
            _targetStamp = stamp;
        }
        finally
        {
            _placing = false;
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
        bool same = !_pending && Vector4.DistanceSquared(place, _placed) < 1e-4f; // then a tween's own moves stay
        _pending = false;
        _placed = place;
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
