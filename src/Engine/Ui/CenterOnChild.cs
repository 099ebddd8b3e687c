namespace Ardo.Engine;

/// <summary>Makes a scroll view stop with one of its items at the centre.</summary>
public sealed class CenterOnChild : Component
{
    public float springStrength = 8;

    ScrollView? m_scroll;

    /// <summary>Called with the item that moves to the centre.</summary>
    [NotCopied]
    public Action<Node>? onCenter { get; set; }

    /// <summary>The item that is at the centre or moving there.</summary>
    [NotCopied]
    public Node? centeredObject { get; private set; }

    /// <summary>Centres the item that is closest to where scrolling would stop.</summary>
    public void Recenter()
    {
        if (m_scroll.Live() is not { } scroll || Node.Children.Count == 0)
            return;
        Vector3 momentum = scroll.currentMomentum;
        Vector3 way = Spring.Dampen(ref momentum, ScrollView.Dampening, 1); // In world space.
        Vector2 middle = scroll.panel.FinalClip.Center;
        Vector3 target = scroll.Node.ToWorld(new(middle, 0)) - way;
        Node? best = null;
        float least = float.MaxValue;
        foreach (Node item in Node.Children)
            if (item.ActiveInTree && Vector3.DistanceSquared(item.Position, target) is var distance && distance < least)
                (best, least) = (item, distance);
        if (best != null)
            CenterOn(best);
    }

    /// <summary>Scrolls smoothly until this item is at the centre.</summary>
    public void CenterOn(Node item)
    {
        if (m_scroll.Live() is not { } scroll)
            return;
        Vector3 place = scroll.Node.ToLocal(item.Position);
        Vector2 middle = scroll.panel.FinalClip.Center;
        Vector3 way = new(scroll.canMoveHorizontally ? middle.X - place.X : 0, scroll.canMoveVertically ? middle.Y - place.Y : 0, 0);
        scroll.currentMomentum = Vector3.Zero;
        scroll.SpringTo(scroll.Node.LocalPosition + way, springStrength);
        bool same = ReferenceEquals(centeredObject, item);
        centeredObject = item;
        if (!same)
            onCenter?.Invoke(item);
    }

    protected override void OnCreated()
    {
        m_scroll = Node.GetAbove<ScrollView>();
        m_scroll?.onDragFinished.Add(Recenter);
    }

    protected override void OnDestroyed() => m_scroll?.onDragFinished.Remove(Recenter);
}
