using Ardo.Ui;

namespace Ardo.Combat;

/// <summary>Shows the items that players present to others, above their heads.</summary>
public sealed class UnitProudUI : UnitHudLayer<UnitProudItem>, IUIParam<UnitProudUI.UnitProudParam>
{
    /// <summary>A unit and the item that it shows; item 0 removes the bubble.</summary>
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

    /// <summary>Returns the button of a bubble at this screen position; null for none.</summary>
    public static WorldButton? TouchAt(Vector2 pos) => UIManager.Instance?.Get<UnitProudUI>(eUI_TYPE.UnitProud) is { View: { } camera } ui
        ? ui.m_unitHudItemSet.listUseItem.SelectMany(item => (WorldButton[])[item.m_btnClose, item.m_btnProudInfo])
            .FirstOrDefault(button => button.Covers(camera, pos))
        : null;
}
