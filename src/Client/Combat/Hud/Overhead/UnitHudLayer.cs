using Ardo.Ui;

namespace Ardo.Combat;

/// <summary>Base of the windows that hang one kind of item over units: it moves them in each frame and sorts them now and then.</summary>
public abstract class UnitHudLayer<T> : UIBase3D
    where T : UnitHudItem
{
    const float SORT_TIME = 0.5f;

    /// <summary>What each item is copied from.</summary>
    public T m_objItem = null!;

    /// <summary>How many are made in advance.</summary>
    public int m_nReserve;

    protected readonly UnitHudItemSet<T> m_unitHudItemSet = new();

    float m_fTimer;

    /// <summary>The window is open only while it has something to show.</summary>
    protected virtual bool ClosesWhenEmpty => false;

    public override void Initialize() => m_unitHudItemSet.InitItem(m_objItem, Node, m_nReserve);

    public override void Destroy() => m_unitHudItemSet.Destroy();

    /// <summary>What is new finds its place among the others in the next frame.</summary>
    protected void SortAtOnce() => m_fTimer = SORT_TIME;

    /// <summary>After the units and the camera have moved.</summary>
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
