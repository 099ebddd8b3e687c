namespace Ardo.Engine;

/// <summary>An endless list with few items: an item that leaves the scroll view at one end is reused at the other end for another index.</summary>
public sealed class WrapContent : Component
{
    /// <summary>Distance from one item to the next in canvas units.</summary>
    public int itemSize = 100;

    /// <summary>The first and last index; equal values mean that the list has no ends.</summary>
    public int minIndex, maxIndex;

    ScrollView? m_scroll;

    /// <summary>Called when an item shows another index, with the item, its position among the children and the new index.</summary>
    [NotCopied]
    public Action<Node, int, int>? onInitializeItem { get; set; }

    bool Across => m_scroll?.movement != ScrollView.Movement.Vertical;

    /// <summary>Moves items that have left the scroll view at one end to the other end.</summary>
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
