namespace Ardo.Engine;

/// <summary>An endless strip on a few items: what leaves a scroll view at one end comes back at the other with another index.</summary>
public sealed class WrapContent : Component
{
    /// <summary>From one item to the next, in canvas units.</summary>
    public int itemSize = 100;

    /// <summary>Limits of the index; equal ones mean that there is no end.</summary>
    public int minIndex, maxIndex;

    ScrollView? m_scroll;

    /// <summary>Told which item shows which index now: the object, its place among the children, the index counted from the middle.</summary>
    [NotCopied]
    public Action<Node, int, int>? onInitializeItem { get; set; }

    bool Across => m_scroll?.movement != ScrollView.Movement.Vertical;

    /// <summary>Brings items that left the view to its other end.</summary>
    public void Wrap()
    {
        if (m_scroll.Live() is not { } scroll || itemSize <= 0)
            return;
        Vector2 middle = scroll.panel.FinalClip.Center - new Vector2(Node.LocalPosition.X, Node.LocalPosition.Y);
        float length = itemSize * Node.Children.Count, at = Across ? middle.X : middle.Y;
        for (int i = 0; i < Node.Children.Count; i++)
        {
            Node item = Node.Children[i];
            float place = Across ? item.LocalPosition.X : item.LocalPosition.Y;
            float next = place + length * MathF.Floor((at - place) / length + 0.5f);
            if (next == place)
                continue;
            int index = (int)MathF.Round((Across ? next : -next) / itemSize);
            if (minIndex != maxIndex && (index < minIndex || index > maxIndex))
                continue;
            item.LocalPosition = Across ? item.LocalPosition with { X = next } : item.LocalPosition with { Y = next };
            Tell(item, i);
        }
    }

    protected override void OnCreated()
    {
        m_scroll = Node.GetAbove<ScrollView>();
        if (m_scroll != null && minIndex == maxIndex)
            m_scroll.restrictWithinPanel = false;
    }

    protected override void LateStep() => Wrap();

    void Tell(Node item, int place)
    {
        Vector3 at = item.LocalPosition;
        onInitializeItem?.Invoke(item, place, (int)MathF.Round((Across ? at.X : -at.Y) / itemSize));
    }
}
