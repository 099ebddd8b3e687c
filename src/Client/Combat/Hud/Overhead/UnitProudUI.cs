using Ardo.Ui;

namespace Ardo.Combat;

/// <summary>The things that players hold up for everybody to see.</summary>
public sealed class UnitProudUI : UnitHudLayer<UnitProudItem>, IUIParam<UnitProudUI.UnitProudParam>
{
    /// <summary>Item 0 takes the unit's bubble away.</summary>
    public readonly record struct UnitProudParam(int UnitInstantId, int ItemMetaId);

    protected override bool ClosesWhenEmpty => true;

    public override eUI_TYPE GetUIType() => eUI_TYPE.UnitProud;

    public void Set(UnitProudParam param) => SetParam(param.UnitInstantId, param.ItemMetaId);

    public void SetParam(int nUnitInstantId, int nItemMetaId)
    {
        if (nItemMetaId == 0) m_unitHudItemSet.Release(m_unitHudItemSet.GetUseItem(nUnitInstantId));
        else m_unitHudItemSet.GetItem(nUnitInstantId)?.Set(nUnitInstantId, nItemMetaId);
        SortAtOnce();
    }

    /// <summary>The button of a bubble that lies under a point of the screen.</summary>
    public static WorldButton? TouchAt(Vector2 pos) => UIManager.Instance?.Get<UnitProudUI>(eUI_TYPE.UnitProud) is { View: { } camera } ui
        ? ui.m_unitHudItemSet.listUseItem.SelectMany(item => (WorldButton[])[item.m_btnClose, item.m_btnProudInfo])
            .FirstOrDefault(button => button.Covers(camera, pos))
        : null;
}
