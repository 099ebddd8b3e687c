namespace Ardo.Engine;

public abstract partial class UiRect
{
    Anchor? _left, _bottom, _right, _top;
    Vector4 _placed;
    long _targetStamp;
    int _pass;
    bool _listed, _pending, _placing, _wasRunning;

    public Anchor LeftAnchor => _left ??= new(this, 0);
    public Anchor BottomAnchor => _bottom ??= new(this, 0);
    public Anchor RightAnchor => _right ??= new(this, 1);
    public Anchor TopAnchor => _top ??= new(this, 1);

    public AnchorUpdate AnchorUpdate { get; set; }

    /// <summary>At least one side is tied to a target.</summary>
    public bool Anchored => _listed && (_left?.Target ?? _bottom?.Target ?? _right?.Target ?? _top?.Target) != null;

    internal bool AnchoredAcross => _listed && (_left?.Target ?? _right?.Target) != null;

    internal bool AnchoredUpright => _listed && (_bottom?.Target ?? _top?.Target) != null;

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
    public void ResetAnchors() => _pending = _listed;

    /// <summary>Goes where the anchors ask, at once.</summary>
    public void UpdateAnchors()
    {
        _pending = _listed;
        Settle();
    }

    /// <summary>Another number when the size or the pivot changed.</summary>
    internal int SizeVersion { get; private protected set; }

    /// <summary>Moves the sides that are given, measured in the parent's space.</summary>
    private protected abstract void Place(float? left, float? bottom, float? right, float? top);

    internal void AnchorsChanged()
    {
        _pending = true;
        if (_listed)
            return;
        _listed = true;
        Ui.AddAnchored(this);
    }

    /// <summary>The layout step; false when there is nothing left to follow.</summary>
    internal bool FollowAnchors()
    {
        if (Destroyed || Node == null)
            return false;
        if (!Runs)
        {
            _wasRunning = false;
            return true;
        }
        if (!Anchored)
            return _listed = false;
        if (!_wasRunning && AnchorUpdate == AnchorUpdate.OnEnable)
            _pending = true;
        _wasRunning = true;
        Settle();
        return true;
    }

    /// <summary>Brings place and size up to date, so that reading them right after a change is right.</summary>
    private protected void Settle()
    {
        if (!_listed || _placing || Node == null || (Ui.Pass != 0 && Ui.Pass == _pass && !_pending))
            return;
        _pass = Ui.Pass;
        _placing = true;
        try
        {
            long stamp = Node.Parent?.PoseVersion ?? 0;
            stamp = stamp * 31 + Stamp(_left, null);
            stamp = stamp * 31 + Stamp(_bottom, _left);
            stamp = stamp * 31 + Stamp(_right, _left);
            stamp = stamp * 31 + Stamp(_top, _left);
            if (_pending || (AnchorUpdate == AnchorUpdate.Always && stamp != _targetStamp))
                PlaceSides();
            _targetStamp = stamp;
        }
        finally
        {
            _placing = false;
        }
    }

    static long Stamp(Anchor? side, Anchor? same)
    {
        if (side?.Target is not { } target || ReferenceEquals(target, same?.Target))
            return 0;
        long stamp = target.PoseVersion;
        if (RectOn(target) is not { } rect)
            return stamp;
        rect.Settle();
        return (stamp << 24) + rect.SizeVersion + ((long)rect.InstanceId << 40);
    }

    void PlaceSides()
    {
        float? left = Side(_left, false), bottom = Side(_bottom, true), right = Side(_right, false), top = Side(_top, true);
        Vector4 place = new(left ?? 0, bottom ?? 0, right ?? 0, top ?? 0);
        bool same = !_pending && Vector4.DistanceSquared(place, _placed) < 1e-4f; // then a tween's own moves stay
        _pending = false;
        _placed = place;
        if (!same)
            Place(left, bottom, right, top);
    }

    float? Side(Anchor? side, bool upright)
    {
        if (side?.Target is not { } target)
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
