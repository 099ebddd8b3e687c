/*
 * Moves a fixed set of items from one end of a vertical list to the other during a drag, so that a
 * few items can stand for many entries. OnCreated records the resting position from which
 * scrolling is measured, Initialize then creates the items, and SetMax must follow because
 * Initialize clears the limit. While a drag lasts, coArrange compares the scroll position once per
 * frame and calls MoveDown or MoveUp, then Renumber if something moved. All of them rely on m_list
 * being ordered from top to bottom.
 */
using Ardo.Assets;

namespace Ardo.Ui;

/// <summary>A vertical list that reuses its items while it scrolls.</summary>
[Obsolete(ObsoleteReasons.LIST)]
public sealed class UIRecycleScroll : Component
{
    public ScrollView? scrollView;
    public Vector2 StartPosition;
    public Vector2 CellSize;
    public int MaxRow = 1;

    readonly List<UIScrollItem> m_list = [];
    int m_nMaxCount;
    Vector3 m_vBasePosition;
    Vector2 m_vBasePanelOffset;
    Routine? m_coArrange;

    public int PageIndex { get; private set; }

    public int ContainCount => m_list.Count;

    public int HeadIndex { get; private set; }

    /// <summary>Called after items have moved to the other end.</summary>
    public Action? onChange { get; set; }

    public IReadOnlyList<UIScrollItem> ListItems => m_list;

    public void Initialize(string itemPath) => Initialize(() => RuntimeObjectManager.Instance?.Instantiate<Node>(itemPath, usePatch: true));

    /// <summary>Creates as many items as fit into the view, plus one.</summary>
    public void Initialize(Func<Node?> make)
    {
        if (scrollView is not { } view) return;
        // A view 300 high with cells of 80 gets ceil(3.75) + 1 = 5 items; the spare one fills the
        // view while the items at its edges are partly cut off.
        int count = (int)MathF.Ceiling(view.panel.Height / CellSize.Y) + 1;
        for (int i = 0; i < count; i++)
        {
            if (make() is not { } made || made.Get<UIScrollItem>() is not { } item) break;
            made.SetParent(Node, keepWorld: false);
            made.LocalScale = Vector3.One;
            made.LocalPosition = new(StartPosition.X + (CellSize.X * (i % MaxRow)), StartPosition.Y - ((float)i / MaxRow * CellSize.Y), 0);
            item.Index = i;
            m_list.Add(item);
        }
        view.onDragStarted.Add(OnDragStarted);
        view.onDragFinished.Add(OnDragFinished);
        PageIndex = m_nMaxCount = 0;
    }

    /// <summary>Sets the number of entries. Until this is called, the list is endless.</summary>
    public void SetMax(int nCount)
    {
        m_nMaxCount = nCount;
        for (int i = 0; i < m_list.Count; i++) m_list[i].Node.Active = i < nCount;
        scrollView?.Enabled = nCount >= m_list.Count;
    }

    public void ResetPosition()
    {
        if (scrollView is not { } view) return;
        view.Node.LocalPosition = m_vBasePosition;
        view.panel.ClipOffset = m_vBasePanelOffset;
        for (int i = 0; i < m_list.Count; i++) m_list[i].Node.LocalPosition = new(StartPosition.X, StartPosition.Y - (CellSize.Y * i), 0);
        PageIndex = HeadIndex = 0;
    }

    protected override void OnCreated()
    {
        scrollView ??= Node.Get<ScrollView>();
        m_vBasePosition = scrollView?.Node.LocalPosition ?? default;
        m_vBasePanelOffset = scrollView?.panel.ClipOffset ?? default;
    }

    void OnDragStarted()
    {
        // A routine left over from an earlier drag would move the same items as the new one.
        m_coArrange?.Stop();
        m_coArrange = StartRoutine(coArrange(scrollView!));
    }

    void OnDragFinished() => m_coArrange?.Stop();

    float Scrolled(ScrollView view) => view.Node.LocalPosition.Y - m_vBasePosition.Y;

    IEnumerator coArrange(ScrollView view)
    {
        float last = Scrolled(view);
        while (m_list.Count > 0)
        {
            float now = Scrolled(view);
            // Moving down stops once the last item's index reaches the limit; 0 means no limit.
            // During the stop, last keeps its value, so items move up again only after the
            // position has fallen below it.
            bool atEnd = now > last && m_nMaxCount > 0 && m_list[^1].Index >= m_nMaxCount;
            if (!atEnd)
            {
                if (now > last ? MoveDown(now) : now < last && now > 0 && MoveUp(now, view.panel.Height)) Renumber(now, view.panel.Height);
                last = now;
            }
            yield return null;
        }
    }

    // Moves items that have left the view at the top below the last one.
    bool MoveDown(float scrolled)
    {
        Vector3 end = m_list[^1].Node.LocalPosition;
        bool moved = false;
        for (int k = 0; k < m_list.Count; k++)
        {
            // With cells of 100 and a start of 0, scrolling by 201 moves the items at 0 and -100.
            // If the last of five is at -400, they go to -500 and -600, counted from the end read
            // before the loop.
            if (scrolled + m_list[k].Node.LocalPosition.Y - CellSize.Y <= StartPosition.Y) continue;
            m_list[k].Node.LocalPosition = end - new Vector3(0, CellSize.Y * (k + 1), 0);
            moved = true;
        }
        return moved;
    }

    // Moves items that have left the view at the bottom above the first one.
    bool MoveUp(float scrolled, float height)
    {
        Vector3 top = m_list[0].Node.LocalPosition;
        bool moved = false;
        for (int k = m_list.Count - 1; k >= 1; k--)
        {
            // The extra half cell delays the move: with a height of 300, cells of 100 and a scroll
            // of 100, an item moves once it lies below -450. Item 0 is the anchor and stays.
            if (scrolled + m_list[k].Node.LocalPosition.Y + (CellSize.Y * 0.5f) >= StartPosition.Y - height) continue;
            m_list[k].Node.LocalPosition = top + new Vector3(0, CellSize.Y * (m_list.Count - k), 0);
            moved = true;
        }
        return moved;
    }

    void Renumber(float scrolled, float height)
    {
        // Moved items still have their old places in the list, so sort before numbering from the
        // top.
        m_list.Sort(static (a, b) => b.Node.LocalPosition.Y.CompareTo(a.Node.LocalPosition.Y));
        PageIndex = (int)MathF.Ceiling(scrolled / height);
        // A top item at -300 with cells of 100 and a start of 0 gives 3, so the items become 3, 4,
        // 5 and so on. Items that stayed in place are reset too.
        HeadIndex = (int)(MathF.Abs(m_list[0].Node.LocalPosition.Y - StartPosition.Y) / CellSize.Y);
        for (int k = 0; k < m_list.Count; k++)
        {
            m_list[k].Index = HeadIndex + k;
            m_list[k].Reset();
        }
        onChange?.Invoke();
    }
}
