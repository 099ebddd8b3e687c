using Ardo.Ui;

namespace Ardo.Items;

/// <summary>A small slot for one of several selected materials. A click removes the material.</summary>
public sealed class WorkbenchFoodRow : Row<WorkbenchMaterial>
{
    public ItemSlotUI m_slot = null!;

    protected override void OnCreated() => m_slot.m_tooltip?.Enabled = false;

    protected override void Show(WorkbenchMaterial good)
    {
        m_slot.Set(good.MaterialItem);
        m_slot.SetCount(good.Needed > 1 ? good.Needed : 0);
    }

    [Bound]
    void OnPress() => Data.Press?.Invoke();
}
