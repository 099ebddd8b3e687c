using Ardo.Ui;

namespace Ardo.Combat;

/// <summary>Base of the windows that show one kind of item above units: moves the items each frame and resolves overlaps every half second.</summary>
public abstract class UnitHudLayer<T> : UIBase3D
    where T : UnitHudItem
{
    const float SORT_TIME = 0.5f;

    /// <summary>The template that each item is copied from.</summary>
    public T m_objItem = null!;

    /// <summary>The number of items that are created in advance.</summary>
    public int m_nReserve;

    protected readonly UnitHudItemSet<T> m_unitHudItemSet = new();

    float m_fTimer;

    /// <summary>Whether the window closes when it has no items left.</summary>
    protected virtual bool ClosesWhenEmpty => false;

    public override void Initialize() => m_unitHudItemSet.InitItem(m_objItem, Node, m_nReserve);

    public override void Destroy() => m_unitHudItemSet.Destroy();

    /// <summary>Makes the next frame sort all items, so that a new item gets its place at once.</summary>
    protected void SortAtOnce() => m_fTimer = SORT_TIME;

    /// <summary>Runs late in the frame, after units and camera have moved.</summary>
    protected override void LateStep()
    {
        if (View is not { } camera) return;
        m_unitHudItemSet.ChangeTargetCam(camera.Node);
        m_unitHudItemSet.UpdateItem();
        m_fTimer += Clock.Delta;
        if (m_fTimer < SORT_TIME) return;
        m_fTimer %= SORT_TIME;
        m_unitHudItemSet.UpdateDepth(camera.Node.Position);
        m_unitHudItemSet.ResolveOverlaps();
        if (ClosesWhenEmpty && !m_unitHudItemSet.IsUseItem) SelfClose();
    }
}
